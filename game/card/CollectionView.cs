namespace Tarnesk;

/// <summary>The way to the book of heroes, the presents, the trust between heroes and their stories.</summary>
public class CollectionView : ViewBase
{
    public class Context : ViewContext;

    [Scene] Sprite bgSprite;
    [Scene] Button cardCollectionButton, cardGiftButton, cardLoveButton, scenarioCollectionButton;
    [Scene] CollectionEventTrustBadge eventTrustBadge;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        int campaignType = 0;
        yield return Fetch(Commands.CardGift.GetCampaign(), body => campaignType = GiftCampaign.Read(body));
        bool isGiftOpen = UserService.Instance.status.isCardGiftOpened;
        cardGiftButton.Usable = isGiftOpen;
        cardGiftButton.Object.SetGray(!isGiftOpen);
        Lead(cardCollectionButton, "CardCollectionView");
        Lead(cardLoveButton, "CardLoveView");
        Lead(scenarioCollectionButton, "ScenarioCollectionView");
        cardGiftButton.Clicked += () =>
        {
            ViewService.Instance.ChangeView(new CardGiftSelectCardView.Context());
            TutorialService.Instance?.OnCheckPoint();
        };
        HeaderService.Instance.OnHeaderCloseEvent = HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView("HomeView");
        eventTrustBadge.Setup(campaignType);
    }

    public override void OnViewDidChange() => SoundService.Instance.Play(BgmKeys.MainTheme);

    static void Lead(Button button, string view) => button.Clicked += () => ViewService.Instance.ChangeView(view);
}
