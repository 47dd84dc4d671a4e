using System.Numerics;
using Tarnesk;

namespace Desktop;

/// <summary>Plays as somebody who has never seen the game: does what the guide says, or else whatever leads on.</summary>
public sealed partial class Newcomer(Walker game)
{
    const int FramesBetweenTaps = 20, MostTapsOnAScreen = 400, SkillVitality = 60;

    public const string Name = "霧丸";

    int tapsOnMap, tapsHere;
    string here = "";

    public int Taps { get; private set; }

    /// <summary>Sees every frame, and hears whether a tap comes next.</summary>
    public Action<bool>? Watch { get; init; }

    public void Play(Func<bool> isThere)
    {
        for (int frame = 0; !(game.IsIdle && isThere()); frame++)
        {
            bool taps = game.IsIdle && frame % FramesBetweenTaps == 0;
            Watch?.Invoke(taps);
            if (taps) Tap();
            if (game.Top is ErrorPopupView) throw new InvalidOperationException($"an error screen came: {game.World.Find("textUI")?.Get<Text>()?.Value}");
            if (tapsHere > MostTapsOnAScreen) throw new InvalidOperationException($"no way on from {game.Shown}");
            game.Step();
        }
    }

    void Tap()
    {
        Taps++;
        (here, tapsHere) = (game.Shown, here == game.Shown ? tapsHere + 1 : 0);
        var world = game.World;
        bool isLesson = TutorialService.Instance is { already: true };
        // A question that he hasn't asked for.
        if (world.FindAll<Dialog>().LastOrDefault() is { } dialog) game.Click((dialog.CancelButton.Object.Active ? dialog.CancelButton : dialog.ConfirmButton).Object);
        else if (isLesson && world.Find("_skipDialog") != null) game.Click(world.Find("_cancelBt")!);
        else if ((world.Find("areaImage") ?? (isLesson ? world.Find("zazuduObject") : null)) is { } pointedAt) game.Click(pointedAt);
        else if (world.FindAll<WebViewWindow>().FirstOrDefault()?.Object.Find("closeButton") is { } close) game.Click(close);
        // Whoever has put the controls away gets them back with a tap beside the hero.
        else if (game.Top is HomeView { IsMenuUsable: false }) game.Click(new Vector2(300, 0));
        else if (!isLesson && world.FindAll<SideMenu>().Any(menu => menu.IsOpen)) game.Click(world.Find("sideMenuButton")!);
        else if (Choices(isLesson).FirstOrDefault(thing => thing is { ActiveInTree: true } && thing.Get<Selectable>() is not { Usable: false }) is { } choice) game.Click(choice);
        // What can't be closed yet is looked at.
        else if (game.Shown != "LoginBonusContinueView") game.Click(new Vector2(0, -100));
    }

    SceneObject? Named()
    {
        game.World.Find("codeField")!.Get<TextInput>()!.Value = Name;
        return game.World.Find("submitButton");
    }

    // On each screen the things that lead on, the best first.
    IEnumerable<SceneObject?> Choices(bool isLesson)
    {
        var world = game.World;
        SceneObject? Button<T>() where T : Component => world.FindAll<T>().LastOrDefault(thing => thing.Object.GetBelow<Button>() is { Usable: true })?.Object.GetBelow<Button>()!.Object;
        return game.Shown switch
        {
            "ChangeNameView" => [Named()],
            "TitleView" => [world.Find("startButton")],
            "AgreementView" => [world.Find("_confirmBt")],
            "PrologueView" => [world.Find("skipButton")],
            "DialogView" => [world.Find("_confirmBt")],
            "GachaSelectGenerationContinuityView" when world.FindAll<GachaSelectFrame>().Any() =>
                [world.Find("okButton"), world.FindAll<GachaCharFrameGenerationCommon>().FirstOrDefault(cell => cell.cardInfo is { isSelect: false })?.Object.GetBelow<Button>()!.Object, game.Top?.Object.Find("leftButton")],
            "GachaView" when aim > 0 && visitedAltars < Altars => [world.Find($"altar{++visitedAltars}")],
            // What was drawn has been seen.
            "GachaView" => [world.Find("homeButton")],
            "GachaAnimationView" when world.Find("allOpenObj") != null => [world.Find("closeButton")],
            // Heroes who cost something can wait.
            "GachaSelectGenerationContinuityView" when aim > 0 && !isLesson && Number("needMagicText") > 0 => [world.Find("homeButton")],
            "GachaSelectGenerationContinuityView" => [world.Find("baseButton"), world.Find("charSelect1Button")],
            "GachaCheckDrawView" => [world.Find("startButton")],
            "GachaTutorialDecideView" => [world.Find("okButton")],
            "GachaResultGeneration1View" or "GachaResultGeneration2View" => [world.Find("retryTutorialNextButton"), world.Find("backButton")],
            "HomeView" when aim > 0 && !isLesson => [LookAround()],
            "HomeView" => [world.FindAll<HomeSubButton>().FirstOrDefault()?.Object, world.Find("button1")],
            "MailBox2View" or "MissionView" => [world.Find("receiveAllButton"), world.Find("closeButton")],
            "MailReceiveAllConfirm2View" or "MissionAllConfirmView" => [game.Find("okButton")],
            "AllUnitView" when aim > 0 => [Grow()],
            "SynthesisView" when aim > 0 => [Feed()],
            "SynthesisCheckView" => [game.Find("synthesisButton")],
            // The latest stage, then the way in.
            "QuestView" when !isLesson && (aim > 0 || Tarnesk.FirstSteps.KnowsWay) => [world.Find("homeButton")],
            "QuestView" when !isLesson && world.Find("TabButton1")?.Get<QuestTabBackButton>() is { } main && !main.GetIsButton() => [main.Object.Find("defaultButton")],
            "QuestView" when !isLesson => [tapsOnMap++ % 2 == 0 ? Stage() : null, world.Find("unitButton"), Button<ChapterButton>(), Button<PartButton>()],
            "BattleView" when BattleEngine.Valid && BattleEngine.Instance is { Vitality: >= SkillVitality, IsSpecialSkillUsed: false } => [world.Find("skillButton")],
            "BattleSituationView" => [world.FindAll<SpecialSkillCardIcon>().Select(icon => icon.Object.GetBelow<Button>()).FirstOrDefault(button => button is { Usable: true })?.Object, game.Top?.Object.Find("closeButton")],
            "DeckSelectView" => [isLesson ? world.Find("startButton") : SetOut()],
            "NotClearInformationPopUp" => [world.Find("replayButton")],
            "QuestFailedPopup" => [Lose()],
            "BattleContinueView" => [world.Find("decideButton"), world.Find("cancelButton")],
            "BattleGiveupView" or "BattleTowerBattleGiveupView" or "QuestBranchStoryPopup2" => [game.Find("cancelButton")],
            "QuestResultView" => [Win()],
            "QuestResultLevelUpView" or "QuestResultGetEventPrizePopup" => [world.Find("closeButton")],
            "QuestResultLimitEventView" => [game.Top?.Object.Find("frameNextButton"), game.Top?.Object.Find("closeButton")],
            _ => [world.Find("selectionTrans")?.Children.FirstOrDefault(answer => !answer.IsTemplate), world.Find("nextBottomButton"), game.Top?.Object.Find("closeButton"),
                game.Top?.Object.Find("nextButton"), game.Top?.Object.Find("completeButton"), game.Top?.Object.Find("cancelButton") is { ActiveInTree: true } ? null : game.Top?.Object.Find("okButton"), isLesson ? null : world.Find("homeButton")],
        };
    }
}
