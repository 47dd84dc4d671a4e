using System.Text.RegularExpressions;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The player has reached a new level.</summary>
public class QuestResultLevelUpView : ViewBase
{
    public delegate void OnClickColse();

    public class Context : ViewContext
    {
        [Needed] public QuestFinish.UserLevel userlevelInfo;
        public OnClickColse clickClose;
    }

    [Scene] Button closeButton;
    [Scene] Text levelText, nextLevelText;
    [Scene] SceneObject resourceLimit;
    [Scene] Celebration celebration;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var status = UserService.Instance.status;
        closeButton.Clicked += () => Close(() => context.clickClose?.Invoke());
        levelText.Value = $"{status.level - context.userlevelInfo.diffUserLevel}";
        nextLevelText.Value = $"{status.level}";
        resourceLimit.Active = context.userlevelInfo.isResourceLimit;
        Engine.LsInstance?.RoleLvUp(status.requestAt, (int)status.level);
        yield return celebration.UntilOwnHeroIsThere();
    }
}

/// <summary>A prize for event points, and the next one.</summary>
public class QuestResultGetEventPrizePopup : ViewBase
{
    public delegate void OnCloseEvent();

    [Scene]
    public class EventPrizeField
    {
        public Image eventPrizeField;
        public SceneObject itemIconCommonBase;
        public Text itemText, scenarioText;
    }

    public class Context : ViewContext
    {
        [Needed] public EventPointPrize EventPointPrize;
        public OnCloseEvent OnCloseEvent;
    }

    // Where the icon and its name stand, above a warning and without one.
    static readonly Vector2 itemBasePoisition = new(0, 20), itemBasePoisitionNoWarning = new(0, 10), itemTextPoisition = new(0, -46), itemTextPoisitionNoWarning = new(0, -56);

    [Scene] ItemIconCommon itemIcon, nextItemIcon;
    [Scene] EventPrizeField getEventPrizeField, nextEventPrizeField;
    [Scene] Text titleText, warningText, nowQuantity, nextQuantity, completeText;
    [Scene] SceneObject nextField;
    /// <summary>What the event counts.</summary>
    [Scene] List<Image>? SwitchableIcons;
    [Scene] Button scenarioButton, closeButton;
    [Scene] Text? totalLabel, nextLabel;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += OnClickCloseButton;
        scenarioButton.Clicked += OnClickScenarioButton;
        Initialize(context.EventPointPrize);
        yield break;
    }

    void Initialize(EventPointPrize prize)
    {
        var next = prize.nextEventPointPrize;
        if (!string.IsNullOrEmpty(prize.eventName)) titleText.Value = $"{prize.eventName}の贈りもの";
        SetEventPrizeField(getEventPrizeField, prize, itemIcon);
        completeText.Object.Active = next == null;
        nextField.Active = next != null;
        nextLabel?.Object.Active = next != null;
        if (next != null) SetEventPrizeField(nextEventPrizeField, next, nextItemIcon);

        bool isCard = prize.prizeType == EventPointPrize.Constants.PrizeTypeCard;
        getEventPrizeField.itemIconCommonBase.Position = isCard ? itemBasePoisition : itemBasePoisitionNoWarning;
        getEventPrizeField.itemText.Object.Position = isCard ? itemTextPoisition : itemTextPoisitionNoWarning;
        warningText.Object.Active = isCard;
        warningText.Value = StrHelper.ConvertStr("301287");
        scenarioButton.Object.Active = prize.prizeType == EventPointPrize.Constants.PrizeTypeQuest;
        nowQuantity.Value = prize.GetNowQuantityString();
        nextQuantity.Value = prize.GetNextQuantityString();

        var coin = prize.eventIconId == 0 ? null : ResultPictures.Load(ImageHelper.GetItemIconPath(prize.eventIconId));
        foreach (var icon in SwitchableIcons ?? []) (icon.Sprite, icon.Object.Active) = (coin, coin != null);
        if (prize.eventIconId == 0) totalLabel?.Value = prize.word;
    }

    static void SetEventPrizeField(EventPrizeField field, EventPointPrize prize, ItemIconCommon icon)
    {
        icon.Object.MoveTo(field.itemIconCommonBase);
        icon.Object.Position = default;
        icon.Setup(new() { quantity = prize.GetQuantityString() });
        prize.SetIconSprite(icon);
        bool isQuest = prize.prizeType == EventPointPrize.Constants.PrizeTypeQuest;
        (field.itemText.Value, field.scenarioText.Value) = (prize.GetName(), prize.GetName());
        (field.itemText.Object.Active, field.scenarioText.Object.Active) = (!isQuest, isQuest);
    }

    public void OnClickScenarioButton()
    {
        var quest = context.EventPointPrize.quest;
        ViewService.Instance.ChangeView(new QuestView.Context
        {
            memory = new()
            {
                selectIdType = QuestView.Constants.QuestIdTypeStage, tabId = 2,
                partId = $"{quest.partId}", chapterId = $"{quest.chapterId}", stageId = $"{quest.stageId}", questId = $"{quest.questId}",
            },
        });
    }

    public void OnClickCloseButton() => Close(() => context.OnCloseEvent?.Invoke());
}

/// <summary>A quest of an event has opened for a short time: words fly past, then the way there is offered.</summary>
public class QuestResultLimitEventView : ViewBase
{
    public delegate void OnClickColse();
    public enum FrameStatus { AnimationStart, AnimationEnd }

    const string Sound = "_10130001", EventPart = "34";

    public class Context : ViewContext
    {
        public QuestFinish.UserLevel userlevelInfo;
        public OnClickColse clickClose;
    }

    [Scene] Button questButton, closeButton, frameNextButton;
    [Scene] SceneObject frame1, frame2, textFrame, textImage;

    OnClickColse m_onClickClose;
    FrameStatus frame1Status;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        m_onClickClose = viewLoadEvent.GetContext<Context>()?.clickClose;
        frame1.Active = frame2.Active = false;
        questButton.Clicked += OnClickQuestButton;
        closeButton.Clicked += OnClickCloseButton;
        frameNextButton.Clicked += OnClickDisplay;
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => Object.After(0.3f, () =>
    {
        SoundService.Instance.PlaySe(Sound);
        frame1.Active = true;
        frame1Status = FrameStatus.AnimationStart;
        Animation1();
    });

    void Animation1()
    {
        float y = textImage.Position.Y;
        (textFrame.Position, textImage.Position) = (new(1000, y), new(850, y));
        textFrame.TweenX(66, 0.2f);
        textImage.TweenAlpha(0, 0);
        textImage.TweenAlpha(1, 0.2f);
        textImage.TweenX(-11, 0.1f, then: () => textImage.TweenX(-16, 0.8f, then: Animation2));
    }

    void Animation2()
    {
        if (frame1Status == FrameStatus.AnimationEnd) return;
        textFrame.TweenAlpha(0, 0.1f);
        textImage.TweenScale(2, 0.1f);
        textImage.TweenAlpha(0, 0.1f, Ease.ExponentialIn, AnimationAutoEnd);
    }

    void AnimationAutoEnd()
    {
        if (frame1Status != FrameStatus.AnimationEnd) Object.After(0.5f, () =>
        {
            frame1Status = FrameStatus.AnimationEnd;
            OnClickDisplay();
        });
    }

    public void AnimationStop()
    {
        textFrame.Position = textImage.Position = textImage.Position with { X = 66 };
        textImage.Active = false;
        frame1Status = FrameStatus.AnimationEnd;
    }

    public void OnClickDisplay() => (frame1.Active, frame2.Active) = (false, true);

    public void OnClickQuestButton() => ViewService.Instance.ChangeView(new QuestView.Context
    {
        memory = new() { selectIdType = QuestView.Constants.QuestIdTypePart, partId = EventPart, tabId = 2 },
    });

    public void OnClickCloseButton() => Close(() => m_onClickClose?.Invoke());
}

/// <summary>A hero whom the quest has brought.</summary>
public class QuestResultDropCardView : ViewBase
{
    public delegate void OnClickColse();

    public class Context : ViewContext
    {
        [Needed] public DropCard dropCardInfo;
        public OnClickColse clickClose;

        public Context() => showInfoMenuOnChangeView = false;
    }

    [Scene] UICharacter uiCharacter;
    [Scene] Text cardNameText, messageText;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var card = context.dropCardInfo.card;
        uiCharacter.ShowCharacter(card.cardId, card.jobRank);
        (cardNameText.Value, messageText.Value) = (card.cardName, context.dropCardInfo.dropMessage);
        closeButton.Clicked += () => Close(() => context.clickClose?.Invoke());
        while (!uiCharacter.CheckLoad()) yield return null;
    }
}

/// <summary>Tells the name of a thing, as wide as its longest line.</summary>
public partial class QuestResultItemTooltip : Component
{
    public static class Constants
    {
        public const int OneMessageWidth = 15, MessageDefaultWidth = 10;
    }

    [Scene] Text nameText;
    [Scene] SceneObject? messageFrame;

    public void SetItem(string itemName)
    {
        nameText.Value = itemName;
        float width = WidthOf(itemName);
        foreach (var thing in new[] { messageFrame, nameText.Object }) thing?.Size = thing.Size with { X = width };
    }

    /// <summary>Markup takes no room; a line counts with its end.</summary>
    public static float WidthOf(string itemName)
    {
        var lines = Markup().Replace(itemName, "").Split('\n');
        int longest = lines.Index().Max(line => line.Item.Length + (line.Index < lines.Length - 1 ? 1 : 0));
        return longest * Constants.OneMessageWidth + Constants.MessageDefaultWidth;
    }

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();
}
