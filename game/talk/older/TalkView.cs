using Tarnesk.Models;
using Tarnesk.Talk;
using Tarnesk.Talk.Older;

namespace Tarnesk;

/// <summary>How the older story player moves on.</summary>
public enum TalkPlayMode { Normal, PullOutWaiting, EndWaiting, Auto, Fast, HideWindow }

/// <summary>
/// The older story player, which the development tools use. It plays on the stage of the newer one, with commands of its own where it does
/// things differently. How it plays outlives its screen, and its questions wait for the end of what is going on:
/// <code>
/// TalkView.isChecker = true;
/// ViewService.Instance.AddView(new TalkView.Context(onAdd));   // and in onAdd: yield return view.LoadScripts(page); view.Play();
/// </code>
/// Opened by its name alone it reads the first quest's story again.
/// </summary>
public class TalkView : Talk3View
{
    const string FirstStory = "10010101";
    const float TapSeconds = 0.5f;

    public static bool isGiveUp, isChecker, isCouplingQuest, isCollection, isBranchScenario;
    public static TalkPlayMode playMode;

    double nextTap;
    bool isEmpty;

    public new class Context : Talk3View.Context
    {
        public Context() { }
        public Context(Action onAdd) : base(onAdd) { }
        public Context(QuestShared shared, Action? onAdd = null, bool isDemoCollection = false) : base(shared, onAdd, isDemoCollection) { }
    }

    /// <summary>What the end of a story that a host started leads to; none for a quest.</summary>
    public Action endCallback { get; set => engine.endCallback = field = value; }

    public string questId { get => Shared.QuestId; set => Shared.QuestId = value; }

    public static void ResetStaticParam() => (isGiveUp, isChecker, isCouplingQuest, isCollection, playMode) = (false, false, false, false, TalkPlayMode.Normal);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        isGiveUp = false;
        var context = viewLoadEvent.GetContext<Context>();
        if (context is { shared: null, onAdd: null })
        {
            ResetStaticParam();
            isCollection = true;
            context.onAdd = () => Run(Fetch(Commands.ScenarioCollection.MainEnter(FirstStory), ReadAgain, refused: () => ViewService.Instance.RemoveEmpty(this)));
        }
        context.shared ??= new();
        (context.IsChecker, context.IsCouplingQuest, context.IsCollection) = (isChecker, isCouplingQuest, isCollection);
        (context.shared.IsAuto, context.shared.IsFast) = (playMode == TalkPlayMode.Auto, playMode == TalkPlayMode.Fast);
        engine.Speech = new OlderSpeech();
        yield return base.OnViewDidLoad(viewLoadEvent);
        optionButtons.Reduce();
    }

    IEnumerator ReadAgain(JsonObject page)
    {
        endCallback = () => ViewService.Instance.ChangeView("HomeView");
        yield return LoadScripts(page.collection);
        Play();
    }

    /// <summary>Loads a page and all that it needs. It begins at its top when it has no record to jump to.</summary>
    public new IEnumerator LoadScripts(JsonCollection page, string jumpId = "")
    {
        engine.DestroyAllSelections();
        yield return LoadConfigForDemoBattleScenario(page);
        base.LoadScripts(page, page.Any(record => record?.dictionary?.GetValue("id", "") == jumpId) ? jumpId : "");
        yield return LoadResources();
    }

    // A page that just stops ends the story.
    protected override void Append(JsonCollection page)
    {
        base.Append(page);
        Add(new End(new(new Hashtable { ["id"] = "end", ["command"] = "end" })));
    }

    protected override TalkCommandModel Create(string command, JsonDictionary record)
    {
        TalkCommandModel created = command switch
        {
            "enter_character" => new Entrance(record),
            "exit_character" => new Exit(record),
            "show_background" => new Place(record),
            "hide_background" => new PlaceEnd(record),
            "show_foreground" => new Picture(record),
            "hide_foreground" => new PictureEnd(record),
            "fade_out" => new Darkness(record),
            "change_color" => new Tint(record),
            "reset_color" => new Tint(record) { args = { [1] = "white" } },
            "shake" => new Tremor(record),
            "play_effect" => new Effect(record),
            "stop_effect" => new EffectEnd(record),
            "play_se" => new RepeatedSe(record),
            "play_voice" => new CardVoice(record),
            "battle" => new Fight(record),
            // It never learned the others.
            "stop_se" or "stop_voice" or "fullvoice" or "change_character_scale" => null,
            _ => base.Create(command, record),
        };
        // What has no time takes none.
        if (created is { args: [_, _, _, _, "", ..] } and not Tint) created.args[4] = "0";
        return created;
    }

    protected override string PageFailure => "301350";

    public override void BuildFullVoiceCommand(JsonDictionary record) => Add(new PackVoice(record));

    protected override bool IsSkippable(string command) => TalkCommandHelper.CheckSkippable(command);

    protected override bool IsReplay => Shared.IsCouplingQuest;

    // Words, heroes and waits can be hurried.
    protected override bool HearsTaps(TalkCommandModel command) => command is TextManager or Talk.Wait;

    // Quick taps are one.
    protected override void OnTap()
    {
        if (World.Current.Clock.Time < nextTap) return;
        nextTap = World.Current.Clock.Time + TapSeconds;
        base.OnTap();
    }

    static bool IsAsking => playMode is TalkPlayMode.PullOutWaiting or TalkPlayMode.EndWaiting;

    bool IsBusy => Shared.CommandList?.FirstOrDefault() is { IsInit: true } and not Selection and var current
        && (current is not TextManager { text: not "" } || engine.scriptText.Object.Get<TypewriterText>().IsWriting);

    public override void AskToPullOut(Action? endCallback = null) => AskSoon(TalkPlayMode.PullOutWaiting);
    public override void AskToEnd() => AskSoon(TalkPlayMode.EndWaiting);

    // No line comes to its end while it is hidden.
    void AskSoon(TalkPlayMode question)
    {
        engine.ShowScenarioWindow();
        playMode = question;
        optionButtons.MarkWayOut(true);
    }

    protected override void Frame()
    {
        CatchTapsOnNothing();
        if (!IsAsking || !IsBusy)
        {
            if (IsAsking)
            {
                optionButtons.MarkWayOut(false);
                Ask(playMode == TalkPlayMode.PullOutWaiting
                    ? new PullOutConfirmView.Context { endCallback = endCallback, notEndCallback = GoOn, boxes = Shared.Boxes }
                    : new EndConfirmView.Context { endCallback = endCallback, notEndCallback = GoOn });
            }
            playMode = !engine.scenarioWindow.Active ? TalkPlayMode.HideWindow : Shared.IsAuto ? TalkPlayMode.Auto : Shared.IsFast ? TalkPlayMode.Fast : TalkPlayMode.Normal;
        }
        base.Frame();
    }

    // Before there is a place to see or a line to read, neither the stage nor a button hears any.
    void CatchTapsOnNothing()
    {
        bool wasEmpty = isEmpty;
        isEmpty = engine.backgroundTrans.Children.Count == 0 && Shared.CommandList?.FirstOrDefault() is not TextManager { text: not "" };
        if (isEmpty) engine.CatchTaps(); else if (wasEmpty) engine.LetTapsThrough();
    }

    void GoOn() => engine.IsPause = false;

    protected override void OnEnd()
    {
        if (!isChecker) ResetStaticParam();
    }
}

/// <summary>Ends a story of the older player.</summary>
public class EndConfirmView : ViewBase
{
    public class Context : ViewContext
    {
        public Action notEndCallback, endCallback;
    }

    [Scene] Button EndButton, CloseButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        EndButton.Clicked += () =>
        {
            TalkView.ResetStaticParam();
            TalkView.isGiveUp = true;
            Close(context.endCallback ?? (() => ViewService.Instance.ChangeView(new HomeView.Context())));
        };
        CloseButton.Clicked += () => Close(context.notEndCallback);
        yield break;
    }
}
