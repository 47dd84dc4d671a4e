namespace Tarnesk.Talk;

/// <summary>Leaves a quest in the middle of its story, and the boxes won so far.</summary>
public class Talk3PullOutView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>Where to go instead of giving the quest up.</summary>
        public Action endCallback;
        public Action notEndCallback;
    }

    [Scene] Text rare1BoxCount, rare2BoxCount, rare3BoxCount, rare4BoxCount;
    [Scene] Button PullOutButton, CloseButton;

    Context context;

    static TalkEngine Engine => TalkEngine.Instance;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        if (Engine == null)
        {
            ViewService.Instance.RemoveEmpty(this);
            yield break;
        }
        foreach (var (i, label) in new[] { rare1BoxCount, rare2BoxCount, rare3BoxCount, rare4BoxCount }.Index()) label.Value = $"×{Engine.Shared.Boxes[i + 1]:00}";
        PullOutButton.Clicked += PullOut;
        CloseButton.Clicked += Close;
        yield break;
    }

    public void PullOut()
    {
        Engine.Shared.IsGiveUp = true;
        Engine.clickableArea.Usable = false;
        Engine.CatchTaps();
        // The choices lie above that, and the quest is over for the server.
        Engine.selectionTrans.Active = false;
        if (context.endCallback != null) context.endCallback();
        // The engine goes on when this pop-up is gone.
        else Engine.Run(Do(Commands.Quest.GiveUp(), _ => Leave(), overtaken: Leave));
        Remove();

        static void Leave() => Engine.BackHome(() => ViewService.Instance.ChangeView(new HomeView.Context()));
    }

    public void Close()
    {
        Engine.IsPause = false;
        Close(context.notEndCallback);
    }

    public void Remove() => RemoveSelf();
}

/// <summary>Stops reading a story again.</summary>
public class Talk3EndView : ViewBase
{
    public class Context : ViewContext
    {
        public Action notEndCallback, endCallback;
    }

    [Scene] Button endButton, closeButton;

    static TalkEngine Engine => TalkEngine.Instance;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (Engine == null) ViewService.Instance.RemoveEmpty(this);
        endButton.Clicked += () =>
        {
            Engine.BackHome(context.endCallback);
            Remove();
        };
        closeButton.Clicked += () =>
        {
            Engine.IsPause = false;
            Close(context.notEndCallback);
        };
        yield break;
    }

    public void Remove() => RemoveSelf();
}
