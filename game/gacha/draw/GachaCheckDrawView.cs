using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Asks before a draw: what it costs, and what the player gets besides the heroes.</summary>
public class GachaCheckDrawView : ViewBase
{
    public static class Constants
    {
        public const int SingleCount = 1, MultipleCount = 11;
    }

    const int PrizesOfMany = 10;
    // Of the title and the buttons.
    const float Rim = 176;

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
    /// <summary>The panel grows with the lines it holds.</summary>
    [Scene] SceneObject panel, lines;
    [Scene] Sprite iconMagicSprite;

    Context context;

    bool IsMultiple => context.context is { gachaType: not 0 };

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.closeWindow);
        buyButton.Clicked += () => ViewService.Instance.AddModalView("MagicView");
        buyButton.Usable = TutorialService.Instance is not { already: true };
        startButton.Clicked += () =>
        {
            Close(context.clickStart);
            TutorialService.Instance?.OnCheckPoint();
        };
        SetWindow();
        yield break;
    }

    public override IEnumerator OnViewInFront()
    {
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
            var icon = paysWithItems ? context.etcItem.LoadIcon() : iconMagicSprite;
            long price = paysWithItems ? GachaSelectGenerationContinuityView.Constants.NeedKindlingNum : context.needMagic;
            needIcon.Sprite = changeMagicPanel.Icon = icon;
            needMagicText.Value = $"{price}";
            startButton.Usable = changeMagicPanel.Pay(paysWithItems ? context.gachaGeneration.freeItemQuantity : resource.magic, price);
        }

        changeMoneyPanel.Object.Active = context.isShowDrawCardPrize == 1;
        if (context.isShowDrawCardPrize == 1) changeMoneyPanel.Gain(resource.money, context.drawCardPrize * (IsMultiple ? PrizesOfMany : 1));
        panel.Size = panel.Size with { Y = Rim + lines.Children.Where(line => line.Active).Sum(line => line.Size.Y) };
    }
}
