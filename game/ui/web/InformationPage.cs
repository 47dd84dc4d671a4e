namespace Tarnesk;

/// <summary>
/// Lets a button open one of the information pages of the game's web server, by its id; without an id there is no button:
/// <code>
/// button 130x42 "きまり"
///   +InformationPage informationId=17092802
/// </code>
/// </summary>
public class InformationPage : Component
{
    [Scene] string? informationId;

    protected override void Created()
    {
        Object.Active = !string.IsNullOrEmpty(informationId);
        Object.Get<Button>().Clicked += () => WebViewWindow.Open(WebViewWindow.GetPageUrl("information/detail/" + informationId), Object.GetAbove<ViewBase>().Object);
    }
}
