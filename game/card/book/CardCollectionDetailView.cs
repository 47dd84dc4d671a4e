using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One entry of the book: the picture with its faces, what is told of the hero, and the voice.</summary>
public class CardCollectionDetailView : ViewBase
{
    const long WithoutProfile = 2;

    public class Context : ViewContext
    {
        public bool isGeneration1;
        [Needed] public CardBookCard card;
        /// <summary>Those that the player can turn to.</summary>
        public List<CardBookCard> cards;
        /// <summary>The entry is no longer new.</summary>
        public Action<long> resetNewIconAction;
        public bool isShowPagerButtons = true;
    }

    [Scene] CardCollectionDetailCardManager cardManager;
    [Scene] TribeIcon tribeIcon;
    [Scene] JobIcon jobIcon;
    [Scene] Text message, description, illustrator, voiceActor;
    [Scene] Button pagerLeft, pagerRight, zoomButton, voiceButton, messageButton, historyButton, closeButton;
    [Scene] SceneObject detailContent, voiceContent;
    [Scene] ScrollPager voiceScrollPager;
    [Scene] CollectionVoice collectionVoicePrefab;
    [Scene] FlickHandler flick;

    Context context;
    CardBookCard card;
    bool isVoice;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        card = context.card;
        pagerLeft.Object.Active = pagerRight.Object.Active = context.isShowPagerButtons;
        pagerLeft.Clicked += ShowPrevCharacter;
        pagerRight.Clicked += ShowNextCharacter;
        flick.SetLister(param =>
        {
            if (FlickHandler.isLeft(param, 45)) ShowNextCharacter();
            else if (FlickHandler.isRight(param, 45)) ShowPrevCharacter();
        });
        zoomButton.Clicked += cardManager.Zoom;
        closeButton.Clicked += RemoveSelf;
        voiceButton.Clicked += () =>
        {
            isVoice = !isVoice;
            RefreshContent();
        };
        messageButton.Clicked += () => ViewService.Instance.AddModalView(new MessageCollectionView.Context { card = card, upperLevelFlag = cardManager.IsUpperLevel });
        historyButton.Clicked += () => ViewService.Instance.AddModalView(new CardCollectionDetailHistoryView.Context { histories = card.historyList });
        // The written names come in a bundle of their own.
        yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(ImageHelper.GetCollectionCardName(card.cardId, false), null, BundleCacheLevel.MIN, true);
        Initialize();
        yield return Wait.Until(cardManager.CheckLoad);
    }

    void Initialize()
    {
        cardManager.Initialize(card);
        bool isKnown = !CardHelper.IsVarore(card.cardId), hasProfile = card.cardType != WithoutProfile;
        isVoice &= hasProfile;
        tribeIcon.Object.Active = jobIcon.Object.Active = isKnown && hasProfile;
        tribeIcon.ChangeTexture(card.tribe);
        jobIcon.ChangeTexture(card.jobId);
        illustrator.Object.Active = voiceActor.Object.Active = voiceButton.Object.Active = hasProfile;
        historyButton.Object.Active = isKnown && hasProfile;
        historyButton.Usable = !context.isGeneration1 || card.isGetReborn;
        messageButton.Object.Active = hasProfile && card.messageList.Count > 0;
        (message.Value, description.Value) = (card.message, card.description);
        illustrator.Value = StrHelper.ConvertStr("300500") + card.illustrator;
        voiceActor.Value = StrHelper.ConvertStr("300501") + card.voiceActor;
        RefreshContent();
        if (card.isNew && !CardHelper.IsGeneration1(card.cardId)) Run(ResetNewIcon(card));
    }

    IEnumerator ResetNewIcon(CardBookCard card)
    {
        card.isNew = false;
        context.resetNewIconAction?.Invoke(card.cardId);
        yield return Do(Commands.CardBook.ResetNew((int)card.cardId));
    }

    void RefreshContent()
    {
        voiceScrollPager.AllChildDestroy();
        voiceContent.Active = isVoice;
        detailContent.Active = !isVoice;
        voiceButton.Object.GetBelow<Text>().Value = StrHelper.ConvertStr(isVoice ? "309101" : "309102");
        if (isVoice)
            foreach (var voice in card.voiceList) voiceScrollPager.New(collectionVoicePrefab).Initialize(voice, card.cardId);
    }

    // In the order of the book, in a ring.
    public void ShowNextCharacter() => Show(Known.Where(other => other.displayOrder > card.displayOrder).MinBy(Order) ?? Known.MinBy(Order));
    public void ShowPrevCharacter() => Show(Known.Where(other => other.displayOrder < card.displayOrder).MaxBy(Order) ?? Known.MaxBy(Order));

    IEnumerable<CardBookCard> Known => (context.cards ?? []).Where(other => other.isDisp);
    static long Order(CardBookCard card) => card.displayOrder;

    void Show(CardBookCard next)
    {
        if (next == null) return;
        card = next;
        Initialize();
    }
}

/// <summary>The picture, in the form that the hero had first or in the highest one, and the written name.</summary>
public class CardCollectionDetailCardManager : Component
{
    [Scene] CardCollectionDetailCard cardImage;
    [Scene] Image cardName;
    /// <summary>For those whose name nobody has written, as for enemies.</summary>
    [Scene] Text nameText;
    [Scene] ToggleButton normalToggle, upperToggle;

    CardBookCard card;

    public bool IsUpperLevel { get; private set; }
    public bool CheckLoad() => cardImage.CheckLoad();
    public void Zoom() => cardImage.Zoom();

    protected override void Created()
    {
        normalToggle.onClickAction = () => Show(false);
        upperToggle.onClickAction = () => Show(true);
    }

    public void Initialize(CardBookCard card)
    {
        this.card = card;
        normalToggle.SetSelectedStateWithoutSound();
        upperToggle.Toggle.Usable = card.upperLevelFlag;
        upperToggle.Object.Active = normalToggle.Object.Active = card.upperLevelFlag;
        Show(false);
    }

    void Show(bool isUpperLevel)
    {
        IsUpperLevel = isUpperLevel;
        cardImage.ShowTexture(card.cardId, card.rarity, isUpperLevel);
        cardName.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCollectionCardName(card.cardId, isUpperLevel));
        cardName.SetNativeSize();
        nameText.Value = cardName.Sprite == null ? card.cardName : "";
    }
}

/// <summary>A tap on the picture changes the hero's face; the lamps tell which one it is.</summary>
public class CardCollectionDetailCard : Component
{
    const long FirstEnemy = 30000001, LastEnemy = 39999999;

    static readonly string[] expressions = ["normal", "joy", "anger", "sorrow", "lose"];

    [Scene] Button button;
    [Scene] Sprite lightOnSprite, lightOffSprite;
    [Scene] Image[] expressionLumps;
    [Scene] UICharacterFull uiCharacter;

    int lighting;
    long cardId;
    bool upperLevelFlag;

    protected override void Created() => button.Clicked += ChangeExpression;

    public bool CheckLoad() => uiCharacter.CheckLoad();
    public string GetExpression() => expressions[lighting];

    public void ShowTexture(long cardId, long rarity, bool upperLevelFlag)
    {
        (this.cardId, this.upperLevelFlag) = (cardId, upperLevelFlag);
        bool hasFaces = cardId is < FirstEnemy or > LastEnemy;
        if (!hasFaces) lighting = 0;
        button.Usable = hasFaces;
        foreach (var lump in expressionLumps) lump.Object.Active = hasFaces;
        uiCharacter.ShowCharacterForCardCollection(cardId, GetExpression(), upperLevelFlag);
        if (rarity >= 3) uiCharacter.PlayEffect(rarity >= 5 ? "rare" : "normal");
        else uiCharacter.StopEffect();
        ShowLumps();
    }

    public void ChangeExpression()
    {
        lighting = (lighting + 1) % expressions.Length;
        uiCharacter.ChangePatternAsyncForCardCollection(GetExpression());
        ShowLumps();
    }

    public void Zoom() => ViewService.Instance.AddModalView(new CardCollectionDetailZoomView.Context { cardId = cardId, expression = GetExpression(), upperLevelFlag = upperLevelFlag });

    void ShowLumps()
    {
        foreach (var (i, lump) in expressionLumps.Index()) lump.Sprite = i == lighting ? lightOnSprite : lightOffSprite;
    }
}
