using Tarnesk.Models;

namespace Tarnesk;

// While an event of trust is on, heroes have a second gauge, and a prize when it is full.

public class CardGiftValentineTrustGuage : Component, IPointerEnter, IPointerExit
{
    // An empty gauge would lose its rounded end.
    const float AlmostNothing = 0.00001f;

    [Scene] Slider slider;
    [Scene] Text levelText;
    [Scene] SceneObject? tooltip;

    bool isShowTooltip;

    /// <summary>Hidden for heroes who take no part.</summary>
    public void Setup(Card card)
    {
        Object.Active = card is { endEventTrustExp: not 0 };
        if (card != null) SetTrustInfo(card.eventTrustLevel, card.eventTrustExp, card.endEventTrustExp);
    }

    public void SetTrustInfo(long trustLevel, long trustExp, long nextTrustExp)
    {
        levelText.Value = $"{trustLevel:00}";
        slider.Value = trustExp == 0 ? AlmostNothing : (float)trustExp / nextTrustExp;
    }

    public void SetShowTooltip(bool isShowTooltip) => this.isShowTooltip = isShowTooltip;
    public void PointerEnter(PointerEvent e) { if (isShowTooltip) tooltip?.Active = true; }
    public void PointerExit(PointerEvent e) { if (isShowTooltip) tooltip?.Active = false; }
}

/// <summary>Tells why the prize cannot be taken yet.</summary>
public class CardGiftTooltipButton : Component, IPointerEnter, IPointerExit, IPointerUp
{
    [Scene] SceneObject tooltip;
    [Scene] Text messageText;

    bool isActive, isShow;

    public void Setup(Card card)
    {
        int status = card?.valentineStatus ?? 0;
        SetButtonActive(status == Card.Constants.ValentineStatusMax);
        SetEventStatus(status);
        SetShow(card != null && !isActive);
        tooltip.Active = false;
        Object.Active = isShow && status != 0;
    }

    public void SetButtonActive(bool isActive) => this.isActive = isActive;
    public void SetShow(bool isShow) => this.isShow = isShow;

    public void SetEventStatus(int status) => messageText.Value = status switch
    {
        Card.Constants.ValentineStatusBefore => Constants.MessageBefore,
        Card.Constants.ValentineStatusNoMax => Constants.MessageNoMax,
        Card.Constants.ValentineStatusAlready => Constants.MessageAlready,
        _ => messageText.Value,
    };

    public void PointerEnter(PointerEvent e) => Show(true);
    public void PointerExit(PointerEvent e) => Show(false);
    public void PointerUp(PointerEvent e) { if (!World.Current.Pointer.Hovers) Show(false); }

    void Show(bool isShown)
    {
        if (!isActive && isShow) tooltip.Active = isShown;
    }

    public static class Constants
    {
        public static string MessageBefore => StrHelper.ConvertStr("300519");
        public static string MessageNoMax => StrHelper.ConvertStr("300520");
        public static string MessageAlready => StrHelper.ConvertStr("300521");
    }
}

public class CardGiftValentineGiftButtonGray : Component, IPointerEnter, IPointerExit
{
    [Scene] SceneObject tooltip;

    public void PointerEnter(PointerEvent e) => tooltip.Active = true;
    public void PointerExit(PointerEvent e) => tooltip.Active = false;
}

/// <summary>A hero's event trust can grow no more.</summary>
public class CardGiftValentineMaxView : ConfirmView
{
    public class Context : ViewContext { public Action closeWindow; }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("催しの信頼", StrHelper.ConvertStr("300509"), () => Close(context.closeWindow));
    }
}
