using System.Numerics;

namespace Tests;

/// <summary>Plays as somebody who has never seen the game: does what the guide says, or else whatever leads on.</summary>
[Collection("game")]
public class NewPlayerTests
{
    const int FramesBetweenTaps = 20, MostTaps = 1000;

    int taps, tapsOnMap;

    [Fact]
    public void From_the_prologue_to_the_first_victory()
    {
        using var game = new Game(newPlayer: true);
        game.Enter();
        Play(game, () => game.Shown == "GachaAnimationView");
        // Who leaves in the middle comes back to where the lesson was.
        game.StartAgain();
        game.Enter();
        Assert.Equal("GachaSelectGenerationContinuityView", game.Shown);
        Play(game, () => game.Shown == "QuestResultDeckView");
        Play(game, () => game.Shown == "QuestView" && !TutorialService.Instance.already);
        Assert.Empty(UserService.Instance.status.tutorialIds);
        Assert.Equal(Name, game.Text("nameText"));
    }

    [Fact]
    public void A_lesson_goes_with_the_screen_it_began_on()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Profile.Tutorials[2] = 1);
        // Before the map loads, while it loads, and when it is there.
        foreach (int frames in new[] { 0, 4, 60 })
        {
            ViewService.Instance.ChangeView("HomeView");
            game.Until(() => UserService.Instance.status.tutorialIds.Count == 1 && game.Shown == "HomeView" && game.Play.IsIdle, "the home screen");
            ViewService.Instance.ChangeView(new QuestView.Context());
            for (int i = 0; i < frames; i++) game.Play.Step();
            ViewService.Instance.ChangeView("HomeView");
            game.Until(() => game.Shown == "HomeView" && game.Play.IsIdle, "the home screen again");
            game.Play.Rest(0.5);
            Assert.False(TutorialService.Instance.already);
        }
        ViewService.Instance.ChangeView(new QuestView.Context());
        game.Until(() => TutorialService.Instance.already, "the lesson");
    }

    void Play(Game game, Func<bool> isThere)
    {
        for (int frame = 0; !(game.Play.IsIdle && isThere()); frame++)
        {
            if (game.Play.IsIdle && frame % FramesBetweenTaps == 0) Tap(game);
            Assert.True(taps < MostTaps, $"no way on from {game.Shown}");
            game.Play.Step();
        }
    }

    void Tap(Game game)
    {
        taps++;
        var world = game.Host.World;
        bool isLesson = TutorialService.Instance.already;
        if (isLesson && (world.Find("areaImage") ?? world.Find("zazuduObject")) is { } pointedAt) game.Host.Click(pointedAt);
        else if (Choices(game, isLesson).FirstOrDefault(thing => thing is { ActiveInTree: true } && thing.Get<Selectable>() is not { Usable: false }) is { } choice) game.Host.Click(choice);
        else game.Host.Click(new Vector2(0, -100));
    }

    const string Name = "霧丸";

    static SceneObject? Named(World world)
    {
        world.Find("codeField")!.Get<TextInput>()!.Value = Name;
        return world.Find("submitButton");
    }

    // On each screen the things that lead on, the best first.
    IEnumerable<SceneObject?> Choices(Game game, bool isLesson)
    {
        var world = game.Host.World;
        SceneObject? Button<T>() where T : Component => world.FindAll<T>().LastOrDefault(thing => thing.Object.GetBelow<Button>() is { Usable: true })?.Object.GetBelow<Button>()!.Object;
        return game.Shown switch
        {
            "ChangeNameView" => [Named(world)],
            "PrologueView" => [world.Find("skipButton")],
            "DialogView" => [world.Find("_confirmBt")],
            "GachaSelectGenerationContinuityView" when world.FindAll<GachaSelectFrame>().Any() =>
                [world.Find("okButton"), world.FindAll<GachaCharFrameGenerationCommon>().First(cell => cell.cardInfo is { isSelect: false }).Object.GetBelow<Button>()!.Object],
            "GachaSelectGenerationContinuityView" => [world.Find("baseButton"), world.Find("charSelect1Button")],
            "GachaCheckDrawView" => [world.Find("startButton")],
            "GachaTutorialDecideView" => [world.Find("okButton")],
            "GachaResultGeneration1View" => [world.Find("retryTutorialNextButton")],
            "HomeView" => [world.FindAll<HomeSubButton>().FirstOrDefault()?.Object, world.Find("button1")],
            // The latest stage, then the way in.
            "QuestView" when !isLesson => [tapsOnMap++ % 2 == 0 ? Button<StageButton>() : null, world.Find("unitButton"), Button<ChapterButton>(), Button<PartButton>()],
            "QuestResultLevelUpView" => [world.Find("closeButton")],
            _ => [world.Find("selectionTrans")?.Children.FirstOrDefault(answer => !answer.IsTemplate), world.Find("nextBottomButton")],
        };
    }
}
