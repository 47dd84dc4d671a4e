using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The heroes who have stories of their own.</summary>
public class ScenarioCollectionCardQuestView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>By card id, then by stage.</summary>
        [Needed] public JsonDictionary quests;
    }

    [Scene] Sprite bgSprite;
    [Scene] SortFilterButton sortFilterButton;
    [Scene] ScenarioCollectionCard cardPrefab;
    [Scene] Text cardQuantity;
    [Scene] PageManager pager;

    PagedCells<ScenarioCollectionCard> cells;
    List<Card> allCards = [], filteredCards = [];

    /// <summary>The stories that the list was last opened with.</summary>
    public static JsonDictionary AllQuests { get; set; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        HeaderService.Instance.OnHeaderCloseEvent += () => ViewService.Instance.ChangeView(new ScenarioCollectionView.Context());
        HeaderService.Instance.OnHomeButtonEvent += () => ViewService.Instance.ChangeView(new HomeView.Context());
        AllQuests = viewLoadEvent.GetContext<Context>().quests;
        yield return Fetch(Commands.ScenarioCollection.GetCardQuests(), body =>
        {
            allCards = Deduplicate(ModelHelper.GetList<Card>(body.GetObject("cards")?.collection));
            cells = new(pager, cardPrefab, (cell, index) => cell.Setup(filteredCards[index]));
            sortFilterButton.SetupCard(SaveDataKeys.SelectFilterSortLoreCollection, SetSortFilter, SortFilterView.CardShowConditionType.LoreCollection);
            SetSortFilter();
        }, "英傑情報の取得に失敗しました。");
    }

    /// <summary>One card of each kind: the one whose trust is deepest, and the last of equals.</summary>
    public static List<Card> Deduplicate(List<Card> cards) =>
        [.. cards.GroupBy(card => card.cardId).OrderBy(same => same.Key).Select(same => same.OrderBy(card => card.trustLevel).ThenBy(card => card.trustExp).Last())];

    public void SetSortFilter()
    {
        filteredCards = sortFilterButton.Arrange(allCards);
        cardQuantity.Value = StrHelper.ConvertFormatStr("300527", filteredCards.Count, allCards.Count);
        cells.Show(filteredCards.Count);
    }
}

public class ScenarioCollectionCard : CardIconBase
{
    [Scene] Text cardName;

    protected override string PictureOf(Card card) => ImageHelper.GetCardIconMPath(card.cardId, card.rarity, card.colorType, 1);

    protected override void Created()
    {
        base.Created();
        Clicked += card => ViewService.Instance.ChangeView(
            new ScenarioCollectionSelectCardQuestView.Context { card = card, quests = ScenarioCollectionCardQuestView.AllQuests });
    }

    protected override void OnSetupCard() => cardName.Value = cardInfo?.cardName ?? "";
}

/// <summary>The stories of one hero.</summary>
public class ScenarioCollectionSelectCardQuestView : CollectionPage<CardQuestIcon>
{
    public class Context : ViewContext
    {
        public Card card;
        [Needed] public JsonDictionary quests;
    }

    [Scene] UICharacter figure;

    Context context;

    protected override void OnClickBackButton() => ViewService.Instance.ChangeView(new ScenarioCollectionCardQuestView.Context { quests = context.quests });

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        description.Value = StrHelper.ConvertFormatStr("300534", context.card.cardName);
        foreach (var stageId in context.quests.GetObject($"{context.card.cardId}")?.dictionary?.Keys ?? Enumerable.Empty<string>())
            NewEntry().Initialize(stageId, context.card, context.quests);
        yield return figure.Load(context.card.cardId, context.card.jobRank, "joy");
    }
}

public class CardQuestIcon : StoryEntry
{
    public void Initialize(string stageId, Card card, JsonDictionary quests)
    {
        var story = quests[$"{card.cardId}"][stageId].dictionary;
        Show(story.GetValue("quest_name", ""), story.GetValue("quest_id", ""), CollectionTalk3View.CollectionType.ScenarioCollectionCardQuest,
            new ScenarioCollectionSelectCardQuestView.Context { card = card, quests = quests });
    }
}
