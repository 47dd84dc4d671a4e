using Tarnesk.Models;
using static Tarnesk.GachaSelectGenerationContinuityView.Constants;

namespace Tarnesk;

/// <summary>The half of the altar's screen that draws: the cost, the button, and what can be used for a draw.</summary>
public class GachaTopFrame : Component
{
    const LocalNotificationService.NotificationType Notification = LocalNotificationService.NotificationType.Gacha;

    [Scene] Sprite titleGeneration1Sprite, titleGeneration2Sprite;
    [Scene] Image titleImage;
    [Scene] Text detaileText, needMagicText;
    [Scene] GachaButton gachaButton;
    [Scene] Button boostButton, changeButton;
    [Scene] GachaBooster booster;
    [Scene] GachaEtcItemFrame etcItemFrame;

    GachaSelectGenerationContinuityView.Context context;
    GachaGeneration gachaGeneration;
    long needMagic;

    /// <summary>The player wants to draw.</summary>
    public event Action onStartGachaEvent;
    /// <summary>Between one hero and many.</summary>
    public event Action<GachaSelectGenerationContinuityView.Context> onChangeGachaEvent;

    // For the draw.
    public long GetNeedMagic() => needMagic;
    public ItemBox GetEctItem() => etcItemFrame.GetItemInfo();
    public ItemBox GetBoosterItem() => booster.Item;
    public long GetIsShowDrawCardPrize() => gachaGeneration.gachaData?.isShowDrawCardPrize ?? 0;
    public long GetDrawCardPrize() => gachaGeneration.gachaData?.drawCardPrize ?? 0;
    public DateTime GetEmdEffectTime() => booster.EndTime;

    protected override void Created()
    {
        boostButton.Clicked += () => OpenItemList(true);
        changeButton.Clicked += ChangeType;
        gachaButton.onChangeEvent += ChangeType;
        gachaButton.onClickEvent += () => onStartGachaEvent?.Invoke();
        etcItemFrame.onAdd += () => OpenItemList(false);
        etcItemFrame.onChange += OnItemChanged;
        SetReady(false);
    }

    public void Setup(GachaSelectGenerationContinuityView.Context context, GachaGeneration gachaGeneration)
    {
        (this.context, this.gachaGeneration) = (context, gachaGeneration);
        gachaButton.Setup(context.gachaType);
        etcItemFrame.SetUp(context.gachaType, gachaGeneration.freeItemQuantity);
        bool isFirst = context.generation == 1;
        titleImage.Sprite = isFirst ? titleGeneration1Sprite : titleGeneration2Sprite;
        detaileText.Value = isFirst ? "英傑を二体選択して桜代英傑を生み出しましょう" : "英傑を二体選択して双代英傑を生み出しましょう";
        SetBooster();
        SetGachaData();
        UpdateLocalNotification();
        if (context.isTutorialRetry) DrawOnly();
    }

    /// <summary>In the first lesson one hero comes for nothing.</summary>
    public void DrawOnly()
    {
        boostButton.Usable = false;
        gachaButton.SetSingle();
        changeButton.Object.Active = false;
        etcItemFrame.SetNotActive();
    }

    /// <summary>The older altars call one hero at a time, for magic only.</summary>
    public void SetSingle()
    {
        gachaButton.SetSingle();
        changeButton.Object.Active = etcItemFrame.Object.Active = false;
    }

    public void UpdateGenerationData(GachaGeneration gachaGeneration)
    {
        this.gachaGeneration = gachaGeneration;
        etcItemFrame.Update(gachaGeneration.freeItemQuantity);
        OnItemChanged();
        SetGachaData();
    }

    public void SetReady(bool isReady) => gachaButton.SetButtonActive(isReady);

    /// <summary>It is seen again.</summary>
    public void SetFrame() => gachaButton.ChangeWindow();

    public void SetBooster() => booster.Show(context.generation);

    /// <summary>A lamp has been lit from the menu.</summary>
    public void UseItemBoost(ItemBox item)
    {
        if (item is { IsBooster: true }) SetBooster();
    }

    /// <summary>Asks what the next draw costs.</summary>
    public IEnumerator UpdateNeedMagic(bool isTutorial)
    {
        long item = GetEctItem() is { IsForDraws: true } chosen ? chosen.itemId : 0;
        return Fetch(isTutorial ? Commands.Tutorial.GetNeedMagic(item) : Commands.Gacha.GetMagic(context.generation + 1, item), reply =>
        {
            gachaGeneration.gachaData = new(reply.dictionary);
            SetGachaData();
        }, "必要な通貨数の取得に失敗しました");
    }

    void SetGachaData()
    {
        SetNeedMagic();
        gachaButton.SetTime(gachaGeneration.gachaData);
    }

    void SetNeedMagic()
    {
        if (GetEctItem() != null) needMagic = 0;
        else if (context.gachaType == GachaTypeMultiple) needMagic = gachaGeneration.gachaData?.multipleNeedMagic ?? MagicMultipleNeedNum;
        else if (gachaGeneration.gachaData is { } data) needMagic = data.needMagic;
        needMagicText.Value = needMagic < 0 ? "―" : $"{needMagic}";
        needMagicText.Color = needMagic <= 0 ? Palette.GoldLight : Color.White;
    }

    void OpenItemList(bool isBooster) => ViewService.Instance.AddModalView(new GachaItemListView.Context
    {
        generationType = (int)context.generation, isToumyou = isBooster, onCloseEvent = item =>
        {
            if (item.IsBooster) SetBooster(); else etcItemFrame.SetItem(item);
        },
    });

    void OnItemChanged()
    {
        SetNeedMagic();
        gachaButton.SetEtcItem(context.gachaType == GachaTypeSingle && GetEctItem() != null);
    }

    void ChangeType()
    {
        context.gachaType = (context.gachaType + 1) % GachaTypeMax;
        etcItemFrame.SetUp(context.gachaType, gachaGeneration.freeItemQuantity);
        OnItemChanged();
        gachaButton.StartAnimation(context.gachaType);
        onChangeGachaEvent?.Invoke(context);
    }

    // Tells the player when the altar has rested.
    void UpdateLocalNotification()
    {
        LocalNotificationService.ClearLocalNotification(Notification);
        if (gachaGeneration.gachaData is not { restTime: > 0 and var seconds }) return;
        var title = LocalNotificationService.GACHA_TITLE;
        LocalNotificationService.SetLocalNotification(Notification, title, title, seconds);
    }
}
