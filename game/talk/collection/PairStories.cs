using Tarnesk.Development;

namespace Tarnesk;

/// <summary>Pairs of heroes who have stories together, in three groups.</summary>
public class ScenarioCollectionSelectCouplingView : CollectionPage<CouplingCardIcon>
{
    static readonly string[] toggleKeys = ["generation_2", "generation_3", "special"];

    public class Context : ViewContext
    {
        public int toggleIndex;

        /// <summary>By group, then by pair.</summary>
        [Needed] public JsonDictionary quests;
    }

    [Scene] ToggleButton[] generationFilters;

    Context context;

    protected override void OnClickBackButton() => ViewService.Instance.ChangeView(new ScenarioCollectionView.Context());

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        foreach (var (i, filter) in generationFilters.Index()) filter.onClickAction = () => Initialize(i);
        Initialize(0);
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        base.OnViewDidAdd(viewLoadEvent);
        generationFilters[context.toggleIndex].SetSelectedStateWithoutSound();
    }

    public void Initialize(int toggleIndex)
    {
        scrollPager.Reset();
        foreach (var coupling in context.quests.GetObject(toggleKeys[toggleIndex])?.dictionary?.Values ?? Enumerable.Empty<JsonObject>())
            NewEntry().Initialize(toggleIndex, coupling.collection, context.quests);
    }
}

/// <summary>Two heroes side by side.</summary>
public class CouplingCardIcon : CollectionEntry
{
    [Scene] ChangeImage bgImage1, bgImage2;
    [Scene] Image cardImage1, cardImage2;
    [Scene] TribeIcon tribeIcon1, tribeIcon2;
    [Scene] Text cardName1, cardName2;

    public void Initialize(int toggleIndex, JsonCollection coupling, JsonDictionary quests)
    {
        var first = coupling[0].dictionary;
        Show(first, 1, bgImage1, cardImage1, tribeIcon1, cardName1);
        Show(first, 2, bgImage2, cardImage2, tribeIcon2, cardName2);
        Open(new ScenarioCollectionSelectCouplingQuestView.Context { toggleIndex = toggleIndex, coupling = coupling, quests = quests });
    }

    static void Show(JsonDictionary pair, int number, ChangeImage background, Image picture, TribeIcon tribe, Text name)
    {
        background.ChangeTexture(pair.GetValue($"bg_type_{number}", 0));
        StoryTitles.Show(picture, ImageHelper.GetCardIconMPath(pair.GetValue($"card_id_{number}", 0), pair.GetValue($"rarity_{number}", 0),
            (int)pair.GetValue($"color_type_{number}", 0), 1));
        tribe.ChangeTexture(pair.GetValue($"tribe_{number}", ""));
        name.Value = pair.GetValue($"card_name_{number}", "");
    }
}

public class ScenarioCollectionSelectCouplingQuestView : CollectionPage<CouplingQuestIcon>
{
    public class Context : ViewContext
    {
        public int toggleIndex;
        public JsonCollection coupling;
        [Needed] public JsonDictionary quests;
    }

    [Scene] Text cardName1, cardName2;
    [Scene] UICharacter figure1, figure2;

    Context context;

    protected override void OnClickBackButton() =>
        ViewService.Instance.ChangeView(new ScenarioCollectionSelectCouplingView.Context { toggleIndex = context.toggleIndex, quests = context.quests });

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        var pair = context.coupling[0].dictionary;
        cardName1.Value = pair.GetValue("card_name_1", "");
        cardName2.Value = pair.GetValue("card_name_2", "");
        for (int i = 0; i < context.coupling.Count; i++) NewEntry().Initialize(i, context.coupling, context.quests);
        yield return figure1.Load(pair.GetValue("card_id_1", 0), 1, "joy");
        yield return figure2.Load(pair.GetValue("card_id_2", 0), 1, "joy");
    }
}

public class CouplingQuestIcon : StoryEntry
{
    public void Initialize(int index, JsonCollection coupling, JsonDictionary quests)
    {
        var story = coupling[index].dictionary;
        Show(story.GetValue("quest_name", ""), story.GetValue("quest_id", ""), CollectionTalk3View.CollectionType.ScenarioCollectionCouplingQuest,
            new ScenarioCollectionSelectCouplingQuestView.Context { coupling = coupling, quests = quests });
    }
}
