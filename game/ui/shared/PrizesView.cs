namespace Tarnesk;

/// <summary>
/// Tells what the player has received. <c>PrizesView.Open("受け取りました", prizes, then)</c> is enough for most;
/// screens with a name of their own are a few lines and need no scene file:
/// <code>
/// public class PanelMissionPrizeReceivingView : PrizesViewBase
/// {
///     public class Context : ViewContext { public PanelMissionPrizeInfo prize; public Action onCloseAction; }
///     protected override void Setup(ViewLoadEvent e)
///     {
///         var context = e.GetContext&lt;Context&gt;();
///         Setup("達成しました", context.prize.description, [Prize.Of(context.prize)], context.onCloseAction);
///     }
/// }
/// </code>
/// </summary>
public abstract class PrizesViewBase : ViewBase
{
    [Scene] Text titleText, messageText;
    [Scene] Button closeButton;
    [Scene] SceneObject prizeGrid;
    [Scene] ItemIconCommon prizeTemplate;

    public sealed override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        Setup(viewLoadEvent);
        yield break;
    }

    protected abstract void Setup(ViewLoadEvent viewLoadEvent);

    /// <summary>Words and prizes may be missing.</summary>
    protected void Setup(string title, string? message, IEnumerable<Prize>? prizes, Action? then = null)
    {
        closeButton.Clicked += () => Close(then);
        titleText.Value = title;
        messageText.Object.Active = !string.IsNullOrEmpty(message);
        messageText.Value = message ?? "";
        prizeGrid.Active = Rows.Fill(prizeGrid, prizeTemplate, prizes, (icon, prize) => icon.Show(prize)).Count > 0;
    }
}

public class PrizesView : PrizesViewBase
{
    public class Context : ViewContext
    {
        public string title = "受け取りました", message;
        public List<Prize> prizes;
        public Action onCloseEvent;
    }

    public static void Open(string message, IEnumerable<Prize> prizes, Action? then = null) =>
        ViewService.Instance.AddModalView(new Context { message = message, prizes = [.. prizes], onCloseEvent = then });

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup(context.title, context.message, context.prizes, context.onCloseEvent);
    }
}
