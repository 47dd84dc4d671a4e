namespace Tarnesk;

/// <summary>Explains how an account is linked with another device.</summary>
public class LinkageDescriptionPopUp : View<LinkageDescriptionPopUp>
{
    [Scene] Button confirmButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        confirmButton.Clicked += OnConfirmClick;
        yield break;
    }

    public void OnConfirmClick() => RemoveSelf();
}
