namespace Tarnesk;

/// <summary>A message with one button.</summary>
public abstract class DeckSelectWarning<TSelf> : ViewBase where TSelf : ViewBase
{
    public delegate void OnClickConfirmEvent();

    public class Context : ViewContext { public OnClickConfirmEvent onClickConfirmEvent; }

    [Scene] Button confirmButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        confirmButton.Clicked += () => Close(() => context.onClickConfirmEvent?.Invoke());
        yield break;
    }
}

/// <summary>All jewels are there; none can be bought.</summary>
public class DeckSelectFullRecoveryWarningPopUp : DeckSelectWarning<DeckSelectFullRecoveryWarningPopUp>;

/// <summary>A jewel has come back by itself meanwhile.</summary>
public class DeckSelectRecoveryWarningPopUp : DeckSelectWarning<DeckSelectRecoveryWarningPopUp>;
public class DeckSelectRecoveryLimitWarningPopUp : DeckSelectWarning<DeckSelectRecoveryLimitWarningPopUp>;

/// <summary>The price is not the one that was shown.</summary>
public class DeckSelectChangeNeedMagicWarningPopUp : PriceChangedWarning<DeckSelectChangeNeedMagicWarningPopUp>;

/// <summary>The quest has closed while the player chose a deck.</summary>
public class DeckErrorWeekDialog : ViewBase
{
    public delegate void OnCloseEvent();

    public class Context : ViewContext { public OnCloseEvent onCloseEvent; }

    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(() => context.onCloseEvent?.Invoke());
        yield break;
    }
}
