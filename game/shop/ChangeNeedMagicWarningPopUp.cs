namespace Tarnesk;

/// <summary>Tells that another amount of magic was charged than had been shown.</summary>
public class ChangeNeedMagicWarningPopUp : PriceChangedWarning<ChangeNeedMagicWarningPopUp>;

public abstract class PriceChangedWarning<TSelf> : DeckSelectWarning<TSelf> where TSelf : ViewBase
{
    public new class Context : DeckSelectWarning<TSelf>.Context
    {
        /// <summary>The server's, in place of the usual words.</summary>
        public string message;
        public int beforeText, afterText;
    }

    [Scene] Text messageText;
    [Scene] BeforeAfter change;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        if (viewLoadEvent.Context is not Context context) yield break;
        change.Show(null, $"{context.beforeText}", $"{context.afterText}");
        if (!string.IsNullOrEmpty(context.message)) messageText.Value = context.message;
    }
}
