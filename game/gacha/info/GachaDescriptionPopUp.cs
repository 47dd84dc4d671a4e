namespace Tarnesk;

/// <summary>How summoning works, page by page.</summary>
public class GachaDescriptionPopUp : View<GachaDescriptionPopUp>
{
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += RemoveSelf;
        yield break;
    }
}
