using Tarnesk.Models;
using Card = Tarnesk.Models.Event17072001Data.Card;

namespace Tarnesk;

/// <summary>The heroes on offer, one at a time. Whoever is chosen comes at once, with a celebration that leads back here.</summary>
public class Event17072001SelectView : EventPage<Event17072001SelectView>
{
    const long VoiceKey = 10060011;

    public new class Context : ViewContext
    {
        public List<Card> cardList = [];
        public long displayOrder;
        /// <summary>Why nobody can be chosen.</summary>
        public string whyNot;
        /// <summary>The hero who has just come.</summary>
        public ConfirmInfo confirmInfo;
    }

    /// <summary>The hero who comes, the first words, and what could be posted.</summary>
    public class ConfirmInfo(JsonDictionary raw) : OptionalModel(raw)
    {
        public long cardId, cardSeqId;
        public string cardName, cardMessage, twitter;
    }

    [Scene] UICharacter standChar;
    [Scene] Text nameText, messageText, descriptionText, illustratorText, voiceActorText, crowDetailMessage;
    [Scene] TribeIcon tribeIcon;
    [Scene] JobBasisCharIcon jobIcon;
    [Scene] Button okButton, leftButton, rightButton, voiceButton;

    Context context;
    // In the list. The server's own numbers may have gaps.
    int index;

    Card cardInfo => context.cardList.ElementAtOrDefault(index);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        context = viewLoadEvent.GetContext<Context>();
        index = Math.Max(0, context.cardList.FindIndex(card => card.displayOrder == context.displayOrder));
        leftButton.Clicked += () => Turn(-1);
        rightButton.Clicked += () => Turn(1);
        voiceButton.Clicked += () => SoundService.Instance.LoadAndPlay_Voice(cardInfo.cardId, VoiceKey);
        okButton.Clicked += OnClickOkButton;
        voiceButton.Usable = cardInfo != null;
        okButton.UsableIf(cardInfo != null && context.whyNot == null && context.confirmInfo == null, context.whyNot ?? "もう、ひとり迎えました");
        SetCardInfo();
        if (cardInfo != null) yield return Wait.Until(standChar.CheckLoad);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        base.OnViewDidAdd(viewLoadEvent);
        if (context.confirmInfo != null && cardInfo != null)
            ViewService.Instance.AddModalView(new Event17072001ConfirmPopup.Context { cardInfo = cardInfo, confirmInfo = context.confirmInfo, onOkClick = GoHome });
    }

    protected override void OnClickCloseButton()
    {
        StopVoice();
        base.OnClickCloseButton();
    }

    void Turn(int by)
    {
        if (context.cardList.Count == 0) return;
        StopVoice();
        index = (index + by + context.cardList.Count) % context.cardList.Count;
        SetCardInfo();
    }

    void SetCardInfo()
    {
        if (cardInfo is not { } card) return;
        standChar.ShowCharacter(card.cardId, card.jobRank);
        (nameText.Value, messageText.Value, descriptionText.Value, crowDetailMessage.Value) = (card.cardName, card.message, card.description, card.crowDetailMessage);
        illustratorText.Value = StrHelper.ConvertStr("300718") + card.illustrator;
        voiceActorText.Value = StrHelper.ConvertStr("300719") + card.voiceActor;
        tribeIcon.ChangeTexture(card.tribe);
        jobIcon.ChangeTexture(card.jobId);
    }

    void OnClickOkButton()
    {
        StopVoice();
        var card = cardInfo;
        ViewService.Instance.AddModalView(new Event17072001CheckPopup.Context { cardInfo = card, onOkClick = () => Run(Choose(card), nameof(Choose)) });
    }

    IEnumerator Choose(Card card)
    {
        ConfirmInfo info = null;
        bool isLost = false;
        void Read(JsonObject body) => info = body.IsPrimitive ? null : new(body.dictionary);
        yield return Fetch(Commands.Event17072001.Confirm(card.cardId), Read, refused: () => { }, lost: () => isLost = true);
        // Who asks for the same hero again hears the same again.
        if (isLost) yield return Fetch(Commands.Event17072001.Confirm(card.cardId), Read);
        if (info == null)
        {
            ViewService.Instance.AddModalView(new MessageBoxView.Context { message = "いまは、迎えられません。\n英傑は、ひとりだけ選べます。", callback = GoHome });
            yield break;
        }
        if (info.cardSeqId != 0) yield return Fetch(Commands.CardBox.GetCard(info.cardSeqId), body => CacheDataService.Instance.Add(new(body.dictionary)));
        SoundService.Instance.Stop();
        ViewService.Instance.ChangeView(new Event17072001EffectView.Context { displayOrder = card.displayOrder, cardList = context.cardList, confirmInfo = info });
    }

    static void StopVoice() => SoundService.Instance.StopVoice(SoundService.AudioSourceChannel.VOICE_01);
    static void GoHome() => ViewService.Instance.ChangeView(new HomeView.Context());
}

/// <summary>The choice is for good.</summary>
public class Event17072001CheckPopup : ConfirmView
{
    public class Context : ViewContext
    {
        public Card cardInfo;
        public Action onOkClick;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("英傑を迎える", $"{context.cardInfo?.cardName}を迎えますか？\nほかの英傑とは、ここでお別れです。", () => Close(context.onOkClick), RemoveSelf, Portrait(context.cardInfo));
    }

    internal static Sprite Portrait(Card card) =>
        card == null ? null : AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(card.cardId, card.rarity, (int)card.colorType, card.jobRank));
}

/// <summary>The hero is there. It can be told to others where a network for that is set up.</summary>
public class Event17072001ConfirmPopup : ConfirmView
{
    public class Context : ViewContext
    {
        public Event17072001SelectView.ConfirmInfo confirmInfo;
        public Card cardInfo;
        public Action onOkClick;
    }

    [Scene] Button twitterButton;

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("仲間になりました", $"{context.cardInfo?.cardName}が、里に残ります。", () => Close(context.onOkClick), icon: Event17072001CheckPopup.Portrait(context.cardInfo));
        var address = ConfigService.Instance.General.SocialPostUrl;
        twitterButton.Object.Active = address != "" && !string.IsNullOrEmpty(context.confirmInfo?.twitter);
        twitterButton.Clicked += () => World.Current.Machine.Open(address + Uri.EscapeDataString(context.confirmInfo.twitter));
    }
}
