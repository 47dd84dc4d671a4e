using Tarnesk.Models;
using Tarnesk.Talk;

namespace Tarnesk;

/// <summary>
/// Plays a story script. A quest opens it with its <see cref="QuestShared"/>, whose lists survive the trip to a battle:
/// <code>ViewService.Instance.ChangeView(new Talk3View.Context(shared));</code>
/// A host that has the story's page itself stacks it, and then calls LoadConfig, LoadScripts, LoadResources and Play:
/// <code>ViewService.Instance.AddView(new Talk3View.Context(onAdd) { IsCollection = true });</code>
/// </summary>
public partial class Talk3View : ViewBase
{
    const float StepSeconds = 1 / 30f, WindowSeconds = 0.5f, SkipSeconds = 0.5f;

    [Scene] OptionButtonManager optionButtonManagerQuest, optionButtonManagerScenario;

    /// <summary>A choice in a story that is only checked: its route and the record it leads to. The checker finds what follows.</summary>
    public Action<int, string> OnNextCommandEvent = (_, _) => { };

    protected OptionButtonManager optionButtons;
    bool isPlay, isClicked;
    float untilStep;
    /// <summary>What was said last of all that has been skipped.</summary>
    TalkCommandModel lastLine;

    public class Context : ViewContext
    {
        public QuestShared shared;

        /// <summary>Runs instead of loading a script: the host plays.</summary>
        public Action onAdd;

        public bool IsChecker, IsCollection, IsCouplingQuest, IsBranchQuest;

        public Context() => showInfoMenuOnChangeView = false;
        public Context(Action onAdd) : this() => this.onAdd = onAdd;

        public Context(QuestShared shared, Action? onAdd = null, bool isDemoCollection = false) : this(onAdd)
        {
            this.shared = shared;
            if (isDemoCollection) shared.IsDemo = shared.IsDemoCollection = true;
        }
    }

    public TalkEngine engine => TalkEngine.Instance;
    public QuestShared Shared { get => engine.Shared; set => engine.Shared = value; }

    List<TalkCommandModel> commands { get => Shared.CommandList ??= []; set => Shared.CommandList = value; }
    List<TalkCommandModel> removedCommands { get => Shared.RemovedCommandList ??= []; set => Shared.RemovedCommandList = value; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        if (context is { shared: null, onAdd: null })
        {
            ViewService.Instance.RemoveEmpty(this);
            yield break;
        }
        Initialize(context);
        if (context.onAdd != null)
        {
            context.onAdd();
            yield break;
        }
        if (!Shared.Skip) yield return LoadConfig(Shared.QuestId);
        // After a battle the story goes on where it was.
        if (commands.Count == 0) LoadScripts(Shared.Commands ?? []);
        yield return LoadResources();
    }

    public override void OnViewDidChange() => Play();

    public override void OnViewWillRemove()
    {
        ViewService.Instance.GetView<Talk3LogView>()?.Remove();
        ViewService.Instance.GetView<Talk3PullOutView>()?.Remove();
        ViewService.Instance.GetView<Talk3EndView>()?.Remove();
    }

    void Initialize(Context context)
    {
        Shared = context.shared ?? new();
        (Shared.IsChecker, Shared.IsCollection, Shared.IsCouplingQuest, Shared.IsBranchQuest) =
            (context.IsChecker, context.IsCollection, context.IsCouplingQuest, context.IsBranchQuest);

        optionButtons = IsReplay ? optionButtonManagerScenario : optionButtonManagerQuest;
        (IsReplay ? optionButtonManagerQuest : optionButtonManagerScenario).Object.Destroy();
        optionButtons.Initialize(OnSkip);
        engine.clickableArea.Clicked += OnTap;
    }

    /// <summary>Whether one stops reading, and does not leave a quest.</summary>
    protected virtual bool IsReplay => Shared.IsCollection || Shared.IsCouplingQuest || Shared.IsBranchQuest;

    /// <summary>Whether the player wants to leave the quest, or to stop reading.</summary>
    public virtual void AskToPullOut(Action? endCallback = null) => Ask(new Talk3PullOutView.Context { endCallback = endCallback });
    public virtual void AskToEnd() => Ask(new Talk3EndView.Context { endCallback = engine.endCallback });

    // The story stands still from here on, not only when the question is there to see.
    protected void Ask(ViewContext question)
    {
        engine.IsPause = true;
        ViewService.Instance.AddModalView(question);
    }

    protected virtual void OnTap()
    {
        if (engine.IsPause) return;
        if (engine.scenarioWindow.Active)
        {
            isClicked = true;
            SoundService.Instance.StopVoice(SoundService.AudioSourceChannel.VOICE_01);
            SoundService.Instance.StopVoice(SoundService.AudioSourceChannel.VOICE_02);
            return;
        }
        ShowWindow();
    }

    void ShowWindow()
    {
        engine.ShowScenarioWindow();
        optionButtons.ReleaseHideWindowButton();
    }

    public void Play()
    {
        if (Shared.IsDemo) ModalService.Instance.SetPrologueWindow(engine.DemoFinish);
        if (!Shared.Skip && commands.Exists(command => command.text != "")) engine.FadeScenarioWindow(WindowSeconds);
        isPlay = true;
    }

    // At the same pace on every machine, also when every step counts as a tap.
    protected override void Frame()
    {
        untilStep -= World.Current.Clock.Delta;
        if (untilStep > 0.001f) return;
        untilStep = StepSeconds;
        if (isPlay && TalkEngine.Valid && !engine.IsPause && engine.scenarioWindow.Active) Step();
    }

    void Step()
    {
        if (Shared.Skip) CheckSkippable();
        if (commands.Count == 0)
        {
            isPlay = false;
            return;
        }
        // The choices of a question show together; the last one stays the current command.
        while (commands is [{ command: "selection" }, { command: "selection" }, ..])
        {
            commands[0].Update(false);
            MoveOn();
        }
        var current = commands[0];
        if (current.Update(isClicked && HearsTaps(current)))
        {
            // A jump has changed the lists already.
            if (commands.FirstOrDefault() == current) MoveOn();
            isPlay = current.command is not ("battle" or "end");
            if (current is End) OnEnd();
            if (current.command == "battle")
            {
                StartBattle();
                return;
            }
            if (Shared.Skip) CheckSkippable();
        }
        isClicked = Shared.IsFast;
    }

    protected virtual bool HearsTaps(TalkCommandModel command) => true;

    /// <summary>The story is over, and the next screen has been asked for.</summary>
    protected virtual void OnEnd() { }

    void MoveOn()
    {
        removedCommands.Add(commands[0]);
        commands.RemoveAt(0);
    }

    void CheckSkippable()
    {
        while (commands.Count > 0 && IsSkippable(commands[0].command))
        {
            if (commands[0].text != "") lastLine = commands[0];
            commands[0].MarkRead();
            MoveOn();
        }
        if (lastLine == null || commands.FirstOrDefault() is not Selection) return;
        Run(ShowQuestion(lastLine), nameof(ShowQuestion));
        lastLine = null;
    }

    // Answers need their question, and somebody who asks.
    IEnumerator ShowQuestion(TalkCommandModel line)
    {
        if (line.characterId != "") yield return AssetBundleService.Instance.LoadAssetBundleAsyncCoroutine(CharacterFolder + line.characterId, null, BundleCacheLevel.MIN, true);
        TalkEngine.Clear(engine.characterTrans);
        if (line.characterId != "") StoryCharacters.Show(line.characterId, line.args[2], "c1");
        engine.ShowName(line.characterName);
        engine.scriptText.Object.Get<TypewriterText>().Show(line.PlainText);
        engine.scriptText.Object.Get<TypewriterText>().Complete();
        engine.scenarioWindow.Get<Group>().Alpha = 1;
        engine.fadeImage.Object.TweenAlpha(0, SkipSeconds);
    }

    protected virtual bool IsSkippable(string command) => command is not ("show_background" or "selection" or "jump" or "battle" or "end");

    void OnSkip()
    {
        // Nothing goes on while it is hidden, and from here on no tap brings it back.
        ShowWindow();
        // A question that waits for its answer stays to be read.
        if (commands.FirstOrDefault() is Selection { IsInit: true }) return;
        engine.IsPause = true;
        engine.CatchTaps();
        engine.fadeImage.Object.TweenAlpha(1, SkipSeconds, then: () =>
        {
            engine.IsPause = false;
            isClicked = true;
        });
    }

    void StartBattle()
    {
        if (Shared.IsChecker || Shared.IsCollection || Shared.IsCouplingQuest)
        {
            isPlay = true;
            return;
        }
        SoundService.Instance.StopVoice(SoundService.AudioSourceChannel.VOICE_02);
        if (Shared.IsBattleTower) ViewService.Instance.ChangeView(new BattleTowerBattleView.Context(Shared));
        else ViewService.Instance.ChangeView(new BattleView.Context(Shared));
    }
}
