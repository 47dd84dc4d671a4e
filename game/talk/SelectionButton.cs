namespace Tarnesk;

/// <summary>A choice in a story, of both players.</summary>
public class SelectionButton : Component
{
    const string Routes = "ABCDEFGH";

    [Scene] Button button;
    [Scene] Text selectionText;

    public string Id { get; private set; }

    /// <summary>1 to 8 for "route_A" to "route_H".</summary>
    public int RouteNum { get; private set; }

    public string JumpId { get; private set; }
    public bool IsRed { get; private set; }

    /// <summary>Reports a route that does not exist, and can then not be chosen.</summary>
    public void Initialize(string text, string id, string route, string jumpId, bool isRed, Action<SelectionButton> onClickEvent)
    {
        (selectionText.Value, Id) = (text, id);
        RouteNum = route is ['r', 'o', 'u', 't', 'e', '_', var letter] ? Routes.IndexOf(letter) + 1 : 0;
        if (RouteNum == 0)
        {
            ErrorService.Instance.ShowError(ErrorCode.Default, StrHelper.ConvertStr("301349"));
            return;
        }
        (JumpId, IsRed) = (jumpId, isRed);
        button.Clicked += () =>
        {
            button.ClearClicked();
            onClickEvent(this);
        };
    }

    /// <summary>"white", "blue" or "red" of a name or code in the script.</summary>
    public static string ColorOf(string color) => color switch
    {
        "blue" or "#0000FF" or "#0000ff" => "blue",
        "red" or "#FF0000" or "#ff0000" => "red",
        _ => "white",
    };
}
