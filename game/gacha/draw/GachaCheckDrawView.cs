using Tarnesk.Models;
using static Tarnesk.GachaCheckDrawView.Constants;

namespace Tarnesk;

/// <summary>Asks before a draw: what it costs, and what the player gets besides the heroes.</summary>
public class GachaCheckDrawView : ViewBase
{
    public static class Constants
    {
        public const int SingleCount = 1, MultipleCount = 11;
        /// <summary>Of the panel, without and with the line about the items that pay.</summary>
        public const float PanelHeight = 248, Expansion = 82;
    }

    const int PrizesOfMany = 10;

    public class Context : ViewContext
    {
        public Action closeWindow, clickStart;
        public long needMagic;
        public bool isBooster;
        /// <summary>The item that pays for the draw.</summary>
        public ItemBox etcItem;
        /// <summary>1 when drawing brings money, and how much for each hero.</summary>
        public long isShowDrawCardPrize, drawCardPrize;
        public GachaSelectGenerationContinuityView.Context context;
        public GachaGeneration gachaGeneration;
    }

    [Scene] Button buyButton, closeButton, startButton;
    [Scene] Text titleText, needMagicText, warningText;
    [Scene] SceneObject normalPanel, useEffectPanel, multiEtcMesObj, multipleImage;
    [Scene] BalanceLine changeMagicPanel, changeMoneyPanel;
    [Scene] Image needIcon;
    [Scene] Sprite iconMagicSprite;

    Context context;

    bool IsMultiple => context.context is { gachaType: not 0 };

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.closeWindow);
        buyButton.Clicked += () => ViewService.Instance.OpenModalView("MagicView", SetWindow);
        buyButton.Usable = TutorialService.Instance is not { already: true };
        startButton.Clicked += () =>
        {
            Close(context.clickStart);
            TutorialService.Instance?.OnCheckPoint();
        };
        SetWindow();
        yield break;
    }

    void SetWindow()
    {
        var resource = UserService.Instance.resource;
        bool paysWithItems = context.etcItem != null, isFree = !IsMultiple && (paysWithItems || context.needMagic == 0);
        titleText.Value = StrHelper.ConvertStr(!IsMultiple ? "308021" : paysWithItems ? "308022" : "308023");
        (multipleImage.Active, multiEtcMesObj.Active) = (IsMultiple, IsMultiple && paysWithItems);
        (normalPanel.Active, useEffectPanel.Active) = (!isFree, isFree);
        warningText.Object.Active = isFree && paysWithItems && context.isBooster;

        startButton.Usable = true;
        if (!isFree)
        {
            var icon = paysWithItems ? AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(context.etcItem.itemId)) : iconMagicSprite;
            long price = paysWithItems ? GachaSelectGenerationContinuityView.Constants.NeedKindlingNum : context.needMagic;
            needIcon.Sprite = changeMagicPanel.Icon = icon;
            needMagicText.Value = $"{price}";
            startButton.Usable = changeMagicPanel.Pay(paysWithItems ? context.gachaGeneration.freeItemQuantity : resource.magic, price);
        }

        changeMoneyPanel.Object.Active = context.isShowDrawCardPrize == 1;
        if (context.isShowDrawCardPrize == 1) changeMoneyPanel.Gain(resource.money, context.drawCardPrize * (IsMultiple ? PrizesOfMany : 1));
    }
}
