namespace Tarnesk;

/// <summary>A hero has come to trust the player more while they were away.</summary>
public class HomeGetTrustPopUp : TrustUpView<HomeGetTrustPopUp.Context>
{
    public class Context : TrustUpContext;

    protected override void OnClickCloseButton() => AskForReview(OnClose);
}
