namespace Tarnesk;

/// <summary>A message to confirm, or to confirm or cancel: <c>AddModalView(new DialogView.Context { Content = text, OnConfirm = buy })</c>.</summary>
public class DialogView : ViewBase
{
    const int OneButton = 1;

    public class Context : ViewContext
    {
        /// <summary>1 for one button, else confirm and cancel.</summary>
        public int Type;
        public string Content = "";
        public Color TextColor = Palette.Ink;
        public Action OnConfirm, OnClose;
        /// <summary>In place of やめる, where that is what the question asks.</summary>
        public string? No;
    }

    [Scene] Text _content;
    [Scene] Button _confirmBt, _cancleBt;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (!string.IsNullOrEmpty(context.Content)) (_content.Value, _content.Color) = (context.Content, context.TextColor);
        if (context.Type == OneButton) _confirmBt.StandAlone(_cancleBt);
        if (context.No != null) _cancleBt.Object.GetBelow<Text>().Value = context.No;
        _confirmBt.Clicked += () => Close(context.OnConfirm);
        _cancleBt.Clicked += () => Close(context.OnClose);
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => KeepStoryLogDark();
    public override void OnViewWillRemove() => KeepStoryLogDark();

    // The story log below darkens what stands beside the picture more than others do.
    static void KeepStoryLogDark()
    {
        if (World.Current.Find("Talk3LogView") != null) BackGroundService.Instance.SetPopupSide(true, 216);
    }
}
