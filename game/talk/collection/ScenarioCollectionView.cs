namespace Tarnesk;

/// <summary>The stories that the player has lived through, to be read again: of the main road, of heroes, of festivals and of pairs.</summary>
public class ScenarioCollectionView : ViewBase
{
    const int TutorialId = 22;

    public class Context : ViewContext
    {
        public string scenarioId;
        public List<JsonObject> questRecords;
    }

    [Scene] Sprite bgSprite;
    [Scene] Button mainQuestButton, cardQuestButton, couplingQuestButton, festivalQuestButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        TutorialService.Instance?.StartOpen(TutorialId);
        return Fetch(Commands.ScenarioCollection.GetScenarioCollections(), body => Initialize(body.dictionary ?? []), "300502");
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);

    public void Initialize(JsonDictionary quests)
    {
        var (main, card, pairs) = (quests.GetObject("main_quests")?.dictionary, quests.GetObject("card_quests")?.dictionary, quests.GetObject("coupling_quests")?.dictionary);
        Prepare(mainQuestButton, main != null, () => new ScenarioCollectionMainView.Context { quests = new(main) });
        Prepare(cardQuestButton, card != null, () => new ScenarioCollectionCardQuestView.Context { quests = card });
        Prepare(couplingQuestButton, pairs?.Values.Any(group => group is { IsDictionary: true }) == true, () => new ScenarioCollectionSelectCouplingView.Context { quests = pairs });
        var festivals = quests.GetObject("event_quests")?.collection;
        Prepare(festivalQuestButton, festivals is { Count: > 0 }, () => new FestivalQuestView.Context { quests = festivals });
        HeaderService.Instance.OnHeaderCloseEvent += ChangeHomeView;
        HeaderService.Instance.OnHomeButtonEvent += ChangeHomeView;
    }

    public void ChangeHomeView() => ViewService.Instance.ChangeView(new HomeView.Context());

    static void Prepare(Button button, bool isUsable, Func<ViewContext> page)
    {
        button.Usable = isUsable;
        button.Clicked += () => ViewService.Instance.ChangeView(page());
    }
}
