using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Who gets a present?</summary>
public class CardGiftSelectCardView : ViewBase
{
    public class Context : ViewContext
    {
        public Card selectCard;
        public bool isCardData;
    }

    [Scene] Sprite bgSprite;
    [Scene] CardGrid cardGrid;
    [Scene] CardPanel cardPanel;
    [Scene] UICharacterUp uiCharacter;
    [Scene] Button okButton;
    [Scene] SceneObject selectMessage;
    [Scene] CardGiftEventTrustBadge eventTrustBadge;
    [Scene] Button? valentineGiftButton;
    [Scene] CardGiftTooltipButton? valentineGiftTooltip;
    [Scene] CardGiftValentineTrustGuage? valentineTrustGuage;
    [Scene] SceneObject eventBadgeBase;
    [Scene] CardGiftSelectCardEventBadge eventBadgePrefab;

    Context context;
    int campaignType;
    bool isWeekOfHearts;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        BackGroundService.Instance.SetBackGround(bgSprite);
        context = viewLoadEvent.GetContext<Context>();
        HeaderService.Instance.OnHeaderCloseEvent = HeaderService.Instance.OnHomeButtonEvent = () => ViewService.Instance.ChangeView("HomeView");
        okButton.Clicked += () => Run(ChangeGiftSelectView(), nameof(ChangeGiftSelectView));
        valentineGiftButton?.Clicked += () => Run(Fetch(Commands.Event17020801.GetTrustMaxPrize(cardGrid.Selected.cardSeqId), OnTrustMaxPrize, "300515"));
        cardGrid.Setup(SaveDataKeys.SelectFilterSortCardGift, SelectCard);
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        yield return Fetch(Commands.CardGift.GetCampaign(), body => campaignType = GiftCampaign.Read(body), "キャンペーン情報の取得に失敗しました");
        eventTrustBadge.Object.Active = campaignType != 0;
        eventTrustBadge.Setup(campaignType);
        foreach (var badge in UserService.Instance.status.BadgesOn(UserStatus.EventBadge.Constants.ViewIdGiftCard))
            yield return eventBadgePrefab.Object.Copy(eventBadgeBase).Get<CardGiftSelectCardEventBadge>().Setup(badge);
        ShowCards(context.selectCard);
        if (cardGrid.Selected != null) yield return uiCharacter.UntilLoaded();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.MainTheme);

    public override IEnumerator OnViewInFront()
    {
        yield return CacheDataService.Instance.GetOrCheckCardsAll();
        cardGrid.Renew(CacheDataService.Instance.CardListDeepCopy);
    }

    void ShowCards(Card selected)
    {
        var cards = CacheDataService.Instance.CardListDeepCopy;
        isWeekOfHearts = cards.Exists(card => card.valentineStatus != 0);
        cardGrid.Show(cards, selected);
    }

    void SelectCard(Card card)
    {
        okButton.Usable = cardPanel.Object.Active = uiCharacter.Object.Active = card != null;
        selectMessage.Active = card == null;
        valentineTrustGuage?.Setup(card);
        valentineGiftButton?.Object.Active = isWeekOfHearts && card != null;
        valentineGiftButton?.Usable = card is { valentineStatus: Card.Constants.ValentineStatusMax };
        valentineGiftTooltip?.Setup(card);
        if (card == null) return;
        cardPanel.Setup(card);
        uiCharacter.ShowHero(card);
    }

    // The hero says something first; a tap goes on.
    IEnumerator ChangeGiftSelectView()
    {
        var card = cardGrid.Selected;
        GiftVoices.Greet(card);
        JsonObject gifts = null;
        yield return Fetch(Commands.CardGift.GetGift(), body => gifts = body, "300514");
        if (gifts == null) yield break;
        yield return SoundService.Instance.WaitFinishPlayingSoundEffect(SoundService.AudioSourceChannel.VOICE_01);
        SoundService.Instance.StopVoice(SoundService.AudioSourceChannel.VOICE_01);
        ViewService.Instance.ChangeView(new CardGiftSelectGiftView.Context { cardInfo = card, campaignType = campaignType, getGiftResult = gifts, IsFromSelectCardView = true });
    }

    void OnTrustMaxPrize(JsonObject body)
    {
        var card = cardGrid.Selected;
        var prize = new EventPrize(body.dictionary);
        card.valentineStatus = Card.Constants.ValentineStatusAlready;
        CacheDataService.Instance.Refresh(card);
        SelectCard(card);
        cardGrid.Refresh();
        EventMessages.Show(prize, () => { });
    }
}

public static class GiftVoices
{
    static readonly (int Trust, long Key)[] greetings = [(100, 10160003), (50, 10160002), (0, 10160001)];

    /// <summary>The warmer the more the hero trusts the player.</summary>
    public static void Greet(Card card) => SoundService.Instance.LoadAndPlay_Voice(card.cardId, greetings.First(greeting => card.trustLevel >= greeting.Trust).Key);
}
