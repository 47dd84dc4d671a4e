using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The stories of single heroes: first the heroes, then the stories of one.</summary>
public class LoreMenuWindow : Component
{
    public enum WindowType { CardList, Story }

    /// <summary>Travels to the deck selection and back, so that the window opens again without the server.</summary>
    public class LoreData
    {
        public List<Card> cards;
        public List<LoreStage> stageDatas;
        public int totalCardCount;
    }

    [Scene] LoreCardListWindow listTemplate;
    [Scene] LoreStoryWindow storyTemplate;
    /// <summary>Large, beside the lists.</summary>
    [Scene] Image charaImage;
    [Scene] SceneObject subWindowObject;
    /// <summary>Who looks on while a hero is chosen.</summary>
    [Scene] long topCharacter;

    LoreData data = new() { cards = [] };
    // Which hero's page the list opens on.
    long shownCard;
    long character;
    WindowType eWindowType;
    bool isTransition;

    /// <summary>To open there again; null for the list of heroes.</summary>
    public QuestView.SelectMemory Place => eWindowType == WindowType.Story ? new() { loreCardId = $"{shownCard}" } : null;

    public IEnumerator Setup(Button backButton, QuestView.SelectMemory selectMemory, LoreData loreData)
    {
        if (loreData != null) data = loreData;
        else yield return Fetch(Commands.Quest.GetCardQuestCardsAll(), ReadCards, "300502");

        if (selectMemory?.loreCardId is { } id && data.cards.Find(card => $"{card.cardId}" == id) is { } remembered) yield return ShowStories(remembered);
        else yield return SetCard();
    }

    void ReadCards(JsonObject reply) => data = new()
    {
        totalCardCount = (int)reply.dictionary.GetValue("total_card_count", 0),
        cards = OnePerHero(reply.dictionary.GetObject("cards").Objects().Select(card => new Card(card))),
    };

    /// <summary>Of several copies of a hero the most trusted one tells its stories.</summary>
    public static List<Card> OnePerHero(IEnumerable<Card> cards) =>
        [.. cards.GroupBy(card => card.cardId).OrderBy(copies => copies.Key).Select(copies => copies.OrderByDescending(card => card.trustLevel).ThenByDescending(card => card.trustExp).First())];

    Routine SetCard()
    {
        Clear(WindowType.CardList);
        charaImage.Object.Active = data.cards.Count > 0;
        var list = listTemplate.Object.Copy(subWindowObject).Get<LoreCardListWindow>();
        list.Setup(data.cards, data.totalCardCount);
        list.onClickCardEvent += OnClickCardButton;
        list.ChangeListPage(shownCard);
        return LoadCharacter(topCharacter);
    }

    public void OnClickCardButton(Card card, int index)
    {
        data.stageDatas = null;
        Run(ShowStories(card), nameof(ShowStories));
    }

    IEnumerator ShowStories(Card card)
    {
        isTransition = true;
        shownCard = card.cardId;
        Clear(WindowType.Story);
        charaImage.Object.Active = true;
        LoadCharacter(card.cardId);
        if (data.stageDatas == null) yield return Fetch(Commands.Quest.CardQuests(card.cardId), reply => data.stageDatas = ModelHelper.GetList<LoreStage>(reply.collection), "300502");
        var stories = storyTemplate.Object.Copy(subWindowObject).Get<LoreStoryWindow>();
        stories.onClickFormationSelectEvent += OnClickUnitButton;
        stories.setup(data.stageDatas, null);
        isTransition = false;
    }

    void Clear(WindowType next)
    {
        eWindowType = next;
        foreach (var old in subWindowObject.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
    }

    // The stories do not wait for it.
    Routine LoadCharacter(long cardId)
    {
        character = cardId;
        charaImage.Enabled = false;
        return AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetLoreCharactor(cardId), sprite =>
        {
            // The player may have gone on to another hero meanwhile.
            if (character != cardId || Object.IsDestroyed) return;
            charaImage.Sprite = sprite;
            charaImage.Enabled = sprite != null;
        });
    }

    public void OnClickUnitButton(LoreStage stage) => ViewService.Instance.ChangeView(new DeckSelectLoreView.Context { loreData = data, data = stage });

    /// <summary>True when the player may leave the screen.</summary>
    public bool OnClickBack()
    {
        if (isTransition) return false;
        if (eWindowType == WindowType.CardList) return true;
        data.stageDatas = null;
        SetCard();
        return false;
    }
}
