using Tarnesk.Models;
using Tarnesk.Talk;

namespace Tarnesk;

/// <summary>How the older story player moves on.</summary>
public enum TalkPlayMode { Normal, PullOutWaiting, EndWaiting, Auto, Fast, HideWindow }

/// <summary>
/// The older story player, which the development tools use. It plays on the stage of the newer one, but how it plays outlives its screen,
/// its questions wait until the line has been written, and some sounds are its own:
/// <code>
/// TalkView.isChecker = true;
/// ViewService.Instance.AddView(new TalkView.Context(onAdd));   // and in onAdd: yield return view.LoadScripts(page); view.Play();
/// </code>
/// </summary>
public class TalkView : Talk3View
{
    // It never learned the others.
    static readonly string[] unknownCommands = ["stop_se", "stop_voice", "fullvoice", "change_character_scale"];

    public static bool isGiveUp, isChecker, isCouplingQuest, isCollection, isBranchScenario;
    public static TalkPlayMode playMode;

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
        if (context.onAdd != null) context.shared ??= new();
        (context.IsChecker, context.IsCouplingQuest, context.IsCollection) = (isChecker, isCouplingQuest, isCollection);
        if (context.shared == null) return base.OnViewDidLoad(viewLoadEvent);
        (context.shared.IsAuto, context.shared.IsFast) = (playMode == TalkPlayMode.Auto, playMode == TalkPlayMode.Fast);
        return base.OnViewDidLoad(viewLoadEvent);
    }

    /// <summary>Loads a page and all that it needs.</summary>
    public new IEnumerator LoadScripts(JsonCollection page, string jumpId = "")
    {
        yield return LoadConfigForDemoBattleScenario(page);
        base.LoadScripts(page, jumpId);
        yield return LoadResources();
    }

    public override void CreateCommand(JsonObject record)
    {
        var values = record?.dictionary;
        var name = values?.GetValue("command", "");
        if (name == "play_se") Add(new RepeatedSe(values));
        else if (name == "play_voice") Add(new CardVoice(values));
        else if (!unknownCommands.Contains(name)) base.CreateCommand(record);
    }

    protected override string PageFailure => "301350";

    public override void BuildFullVoiceCommand(JsonDictionary record) => Add(new PackVoice(record));

    protected override bool IsSkippable(string command) => TalkCommandHelper.CheckSkippable(command);

    static bool IsAsking => playMode is TalkPlayMode.PullOutWaiting or TalkPlayMode.EndWaiting;

    // A tap has no meaning before there is something to see.
    protected override void OnTap()
    {
        if (!IsAsking && engine.backgroundTrans.Children.Count > 0) base.OnTap();
    }

    public override void AskToPullOut(Action? endCallback = null) => playMode = TalkPlayMode.PullOutWaiting;
    public override void AskToEnd() => playMode = TalkPlayMode.EndWaiting;

    protected override void Frame()
    {
        if (IsAsking)
        {
            if (engine.scriptText.Object.Get<TypewriterText>().IsWriting) return;
            Ask(playMode == TalkPlayMode.PullOutWaiting
                ? new PullOutConfirmView.Context { endCallback = endCallback, notEndCallback = GoOn, boxes = Shared.Boxes }
                : new EndConfirmView.Context { endCallback = endCallback, notEndCallback = GoOn });
        }
        playMode = !engine.scenarioWindow.Active ? TalkPlayMode.HideWindow : Shared.IsAuto ? TalkPlayMode.Auto : Shared.IsFast ? TalkPlayMode.Fast : TalkPlayMode.Normal;
        base.Frame();
    }

    void GoOn() => engine.IsPause = false;

    protected override void OnEnd()
    {
        if (!isChecker) ResetStaticParam();
    }

    /// <summary>Sounds an effect as often as the script wants, one after the other. Nothing waits for it in a hurry.</summary>
    sealed class RepeatedSe(JsonDictionary record) : TalkCommandModel(record)
    {
        int times;

        static bool IsSilent => SoundService.Instance.IsFinishPlayingSoundEffect(SoundService.AudioSourceChannel.VOICE_02);

        protected override void OnInitialize() => times = Shared.IsAuto || Shared.IsFast ? 0 : int.TryParse(args[2], CultureInfo.InvariantCulture, out int count) ? count : 1;

        protected override bool OnUpdate()
        {
            if (!IsSilent) return false;
            if (times-- <= 0) return true;
            SoundService.Instance.LoadAndPlay_ScenarioSE(args[0]);
            return false;
        }

        protected override void OnFinish() => IsFinish = true;
    }

    /// <summary>A call of a hero, by the number of its voice.</summary>
    sealed class CardVoice(JsonDictionary record) : InstantCommand(record)
    {
        protected override void Invoke()
        {
            if (!Shared.IsFast && long.TryParse(characterId, out long cardId) && long.TryParse(args[1], out long key)) Sound.LoadAndPlay_Voice(cardId, key);
        }
    }

    /// <summary>The voice of a line, if the player has its pack.</summary>
    sealed class PackVoice(JsonDictionary record) : InstantCommand(record)
    {
        protected override void Invoke()
        {
            if (!Shared.IsFast && text != "") ScenarioVoiceService.Instance.PlayVoice(scriptId, null);
        }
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
