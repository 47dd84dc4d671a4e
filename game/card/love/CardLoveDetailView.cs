using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How much a hero and another one trust each other, pair by pair, and the stories that come of it.</summary>
public class CardLoveDetailView : ViewBase
{
    const long Fond = 50;
    const float FlickAngle = 30;

    public class Context : ViewContext
    {
        public Card card;
        /// <summary>Whose pair is shown first; 0 for any.</summary>
        public long partnerId;
        public Action<ViewBase> onViewDidAdd;
        public Action onCloseWindow;
        /// <summary>For the list of units. Without it the way back leads to the list of trust.</summary>
        public CardBoxAll cardBoxAll;
        public AllUnitView.CardType cardType;
    }

    [Scene] Sprite bgSprite;
    [Scene] CardLoveDetailInfo leftSide, rightSide;
    [Scene] CheckBoxButton checkButton;
    [Scene] Text orvalithdo, characterCountText;
    [Scene] SceneObject storyBlock, storyContainer, noStoryText;
    [Scene] CardLoveDetailStory storyPrefab;
    [Scene] Button characterPagerLeft, characterPagerRight;
    [Scene] UIVAMPlayer loveVamPlayer;
    [Scene] FlickHandler flick;

    Context context;
    List<CardLove> hasQuestList = [], hasNotQuestList = [];
    int pos;

    List<CardLove> currentList => checkButton.Checked ? hasQuestList : hasNotQuestList;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        context = viewLoadEvent.GetContext<Context>();
        Initialize();
        if (context.card == null) yield break;
        yield return ShowHero();
        yield return Fetch(Commands.CardLove.GetLoveList(context.card.cardId), body => SetUp(body.collection, context.partnerId), "300523");
        yield return leftSide.CharacterImage.UntilLoaded();
        if (rightSide.cardInfo != null) yield return rightSide.CharacterImage.UntilLoaded();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => context.onViewDidAdd?.Invoke(this);

    /// <summary>Letters and stories bring new heroes, and more trust.</summary>
    public override IEnumerator OnViewInFront()
    {
        if (context.card == null) yield break;
        yield return ShowHero();
        yield return Fetch(Commands.CardLove.GetLoveList(context.card.cardId), body => SetUp(body.collection, currentList.ElementAtOrDefault(pos) is { } pair ? PartnerOf(pair) : 0), "300522");
    }

    // Who has led here may have known him longer.
    IEnumerator ShowHero()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        context.card = CacheDataService.Instance.CardList.Find(card => card.cardSeqId == context.card.cardSeqId) ?? context.card;
        leftSide.Setup(context.card);
    }

    void Initialize()
    {
        HeaderService.Instance.OnHeaderCloseEvent = OnClickBackButton;
        HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView("HomeView");
        characterPagerLeft.Clicked += () => Turn(-1);
        characterPagerRight.Clicked += () => Turn(1);
        flick.SetLister(param =>
        {
            if (FlickHandler.isLeft(param, FlickAngle)) Turn(1);
            else if (FlickHandler.isRight(param, FlickAngle)) Turn(-1);
        });
        checkButton.Checked = true;
        checkButton.OnCheckChanged = () =>
        {
            pos = 0;
            SetupStories();
        };
        loveVamPlayer.Load(_ => loveVamPlayer.SetRayCast(false));
    }

    void SetUp(JsonCollection characterStoriesList, long partnerId)
    {
        hasNotQuestList = ModelHelper.GetList<CardLove>(characterStoriesList);
        hasQuestList = hasNotQuestList.FindAll(pair => pair.hasQuest);
        // A hero without stories has friends all the same.
        checkButton.Checked &= hasQuestList.Count > 0;
        if (partnerId != 0) pos = currentList.FindIndex(pair => PartnerOf(pair) == partnerId);
        if (pos < 0 || pos >= currentList.Count) pos = 0;
        SetupStories();
    }

    void Turn(int by)
    {
        if (currentList.Count == 0) return;
        pos = (pos + by + currentList.Count) % currentList.Count;
        SetupStories();
    }

    void SetupStories()
    {
        bool isEmpty = currentList.Count == 0, isMany = currentList.Count > 1;
        checkButton.Text?.Value = StrHelper.ConvertFormatStr("300524", StrHelper.ConvertStr(checkButton.Checked ? "300525" : "300256"));
        storyBlock.Active = !isEmpty;
        rightSide.SetActive(!isEmpty);
        characterPagerLeft.Object.Active = characterPagerRight.Object.Active = characterCountText.Object.Active = isMany;
        characterCountText.Value = StrHelper.ConvertFormatStr("300527", pos + 1, currentList.Count);
        if (isEmpty) return;
        var pair = currentList[pos];
        long partnerId = PartnerOf(pair);
        rightSide.Setup(CacheDataService.Instance.CardList.FindLast(card => card.cardId == partnerId));
        SetUpLove(pair.cardLove);
        foreach (var old in storyContainer.Children.ToArray()) old.Destroy();
        foreach (var quest in pair.questList ?? [])
        {
            var story = storyPrefab.Object.Copy(storyContainer);
            story.ToBack();
            story.Get<CardLoveDetailStory>().Setup(quest, () => OnClickStoryButton(quest, partnerId));
        }
        noStoryText.Active = pair.questList is not { Count: > 0 };
    }

    long PartnerOf(CardLove pair) => pair.cardId1 == context.card.cardId ? pair.cardId2 : pair.cardId1;

    // From half of the full trust on, hearts rise.
    void SetUpLove(long love)
    {
        orvalithdo.Value = $"{love}";
        if (love >= Fond) loveVamPlayer.GotoAndPlay("roop");
        else loveVamPlayer.GotoAndStop("normal");
    }

    void OnClickStoryButton(CardLoveQuest quest, long partnerId) => ViewService.Instance.ChangeView(new CollectionTalk3View.Context
    {
        questId = quest.questId, card = context.card, partnerId = partnerId, type = CollectionTalk3View.CollectionType.CardLove,
        cardBoxAll = context.cardBoxAll, cardType = context.cardType,
    });

    void OnClickBackButton()
    {
        if (context.cardBoxAll == null) ViewService.Instance.ChangeView(new CardLoveView.Context { card = context.card });
        else ViewService.Instance.ChangeView(new AllUnitView.Context { cardBoxAll = context.cardBoxAll, cardType = context.cardType, selectCard = context.card });
    }
}

/// <summary>One of the two.</summary>
public class CardLoveDetailInfo : CardPanel
{
    public void SetActive(bool active) => Object.Active = active;
}

/// <summary>A story of the two, once they trust each other enough.</summary>
public class CardLoveDetailStory : Component, IPointerEnter, IPointerExit
{
    [Scene] Button button, _tipBt;
    [Scene] VerticalText storyName;
    [Scene] SceneObject unreleasedFrame, newIcon, overObject;

    bool isReleased;

    protected override void Created() => overObject.Active = false;

    public void Setup(CardLoveQuest info, Action onClick)
    {
        isReleased = info.isQuestOpened;
        storyName.SetInputText(info.questName);
        newIcon.Active = info.isNew;
        button.Usable = isReleased;
        unreleasedFrame.Active = _tipBt.Object.Active = !isReleased;
        button.Clicked += onClick;
        _tipBt.Clicked += () => TipsHelper.Instance.OpenTip($"{info.needLove}", TipsWord.UnlockWan);
    }

    public void PointerEnter(PointerEvent e) => overObject.Active = isReleased;
    public void PointerExit(PointerEvent e) => overObject.Active = false;
}
