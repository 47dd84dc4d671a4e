using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// A draw at an altar. One hero appears and leads to the result. Many lie in balls of light that open one after the other;
/// then each of them can be looked at.
/// </summary>
public class GachaAnimationView : SummonStage
{
    const float FallSeconds = 4, RestSeconds = 2, OpenSeconds = 1, TapSeconds = 0.6f;

    public class Context : ViewContext
    {
        public long generationType = 1;
        public GachaDrawInfo gachaDraw;
        public Card selectCard1, selectCard2;
        public DateTime boosterEndTime;
        /// <summary>False when the player comes back from a result: all balls are open then.</summary>
        public bool isAnimation = true;
        public GachaSelectGenerationContinuityView.Context context;
        public Texture CaptureTexture;
    }

    [Scene] Button closeButton, skipButton, multiRetryButton, _captureBt;
    [Scene] SceneObject allOpenObj, touchEffect;
    [Scene] Animator ballAnimation;
    [Scene] GachaDropBall[] dropBall;
    [Scene] Gacha10Share _gachaShare;

    Context context;
    List<GachaDrawInfo.GachaCard> cardList = [];
    bool isSkipped;

    protected override int Altar => (int)context.generationType;
    bool IsMultiple => context.context is { gachaType: GachaSelectGenerationContinuityView.Constants.GachaTypeMultiple };

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        foreach (var thing in new[] { skipButton.Object, allOpenObj, touchEffect, _gachaShare.Object, ballAnimation.Object }) thing.Active = false;
        if (context.gachaDraw?.gachaCards is not { Count: > 0 } cards)
        {
            ViewService.Instance.RemoveEmpty(this);
            yield break;
        }
        cardList = cards;
        BackGroundService.Instance.SetBackGround(Place, false);
        skipButton.Clicked += () => isSkipped = IsTapped = true;
        closeButton.Clicked += () => ViewService.Instance.ChangeView(new GachaView.Context());
        multiRetryButton.Clicked += () => ViewService.Instance.ChangeView(context.context.Again());
        _captureBt.Clicked += () => _gachaShare.OnOpen(context.CaptureTexture, null);
        _captureBt.Object.Active = ConfigService.Instance.General.channel != Configs.General.ChannelEnum.KW;
        foreach (var (i, ball) in dropBall.Index())
        {
            ball.Object.Active = i < cardList.Count;
            if (i >= cardList.Count) continue;
            ball.Setup(cardList[i], !context.isAnimation);
            ball.Clicked += () => { if (allOpenObj.Active) ChangeResultWindow(cardList[i]); };
        }
        if (!context.isAnimation) yield break;
        yield return Enter(context.gachaDraw.messages.message1, context.gachaDraw.messages.message2);
        if (!IsMultiple) yield return character3.SetupWait(cardList[0], false);
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        if (context.isAnimation) Run(Play());
        else
        {
            Sounds.Play(BgmKeys.Gacha);
            context.CaptureTexture = Sounds.cachaGacha10ShareTexture;
            ballAnimation.Object.Active = true;
            ShowAll();
        }
    }

    IEnumerator Play()
    {
        var messages = context.gachaDraw.messages;
        yield return Meet();
        yield return Say(character1, messages.message1);
        yield return Say(character2, messages.message2);
        if (IsMultiple) yield return PlayMany();
        else
        {
            yield return Play(Call(cardList[0]), ShowHero);
            yield return Say(character3, Born(cardList[0]));
            ChangeResultWindow(cardList[0]);
        }
    }

    IEnumerator Call(Card card)
    {
        yield return Merge(context.gachaDraw.specialEffectFlg == 1);
        yield return Burst(CheckRareType(card));
        yield return Appear(CheckRareType(card));
    }

    static GachaDraw.Messages.MessageInfo Born(GachaDrawInfo.GachaCard card) =>
        card.bornMessage is { } born ? new(null) { cardId = born.cardId, message = born.message, openVoiceName = born.openVoiceName } : null;

    IEnumerator PlayMany()
    {
        // The lights promise the best of them.
        yield return Play(Fall(CheckRareType(cardList.MaxBy(card => (card.rarity, card.bgType == 5)))), Clear);
        HideParents();
        Sounds.Play(BgmKeys.Gacha);
        ballAnimation.Object.Active = skipButton.Object.Active = touchEffect.Active = true;
        yield return WaitForTap();
        touchEffect.Active = false;
        foreach (var (ball, card) in dropBall.Zip(cardList))
        {
            if (!isSkipped)
            {
                yield return Play(Open(ball, card), Clear);
                Sounds.Play(BgmKeys.Gacha);
            }
            ball.Open();
            ballAnimation.Object.Active = skipButton.Object.Active = true;
        }
        // The picture to be shared shows the heroes alone, without the ring of the last tap.
        skipButton.Object.Active = nextButton.Object.Active = false;
        yield return Wait.Seconds(TapSeconds);
        yield return CaptureHelper.Instance.GetCaptureTexture(new(default, World.Current.Machine.Pixels),
            texture => context.CaptureTexture = Sounds.cachaGacha10ShareTexture = texture);
        ShowAll();
    }

    IEnumerator Fall(int rareType)
    {
        yield return Merge(context.gachaDraw.specialEffectFlg == 1);
        yield return Burst(rareType);
        ballAnimation.Object.Active = true;
        ballAnimation.Play("fall");
        yield return Wait.Seconds(FallSeconds - 1);
    }

    IEnumerator Open(GachaDropBall ball, GachaDrawInfo.GachaCard card)
    {
        yield return character3.SetupWait(card, false);
        yield return Wait.Seconds(RestSeconds);
        // Whoever comes is heard alone.
        Sounds.Stop("", 1);
        Sounds.StopVoice(SoundService.AudioSourceChannel.VOICE_01);
        ball.ShowEffect();
        Sounds.PlaySe("_10630002");
        yield return Wait.Seconds(OpenSeconds);
        ballAnimation.Object.Active = skipButton.Object.Active = false;
        SetPanel(1);
        yield return Burst(CheckRareType(card));
        yield return Appear(CheckRareType(card));
        yield return Say(character3, Born(card));
    }

    void ShowAll()
    {
        skipButton.Object.Active = nextButton.Object.Active = false;
        allOpenObj.Active = true;
    }

    void ChangeResultWindow(Card card) => GachaResultBaseView.Open(context.generationType, new()
    {
        drawCard = card, selectCard1 = context.selectCard1, selectCard2 = context.selectCard2, boosterEndTime = context.boosterEndTime,
        gachaInfo = context.gachaDraw, context = context.context, isMultiple = IsMultiple,
    });
}

/// <summary>A hero in a ball of light, which shows by its colour how rare he or she is. Open, it shows the hero.</summary>
public class GachaDropBall : Component
{
    [Scene] MoviePlayer mainEffectObj;
    [Scene] Image charaImage;
    [Scene] SceneObject iconObj;
    [Scene] Button button;

    Card cardInfo;

    public event Action Clicked;
    public Card GetCardInfo() => cardInfo;

    string Colour => SummonStage.CheckRareType(cardInfo) switch
    {
        SummonStage.RareTypeHight or SummonStage.RareTypeBlack => "rainbow", SummonStage.RareTypeRare => "gold", _ => "silver",
    };

    protected override void Created() => button.Clicked += () => Clicked?.Invoke();

    public void Setup(Card cardInfo, bool isOpen)
    {
        this.cardInfo = cardInfo;
        iconObj.Active = false;
        mainEffectObj.Shows = $"Vam/summon:ball_{Colour}";
        if (isOpen) Open();
    }

    /// <summary>It bursts.</summary>
    public void ShowEffect() => mainEffectObj.Shows = $"Vam/summon:ball_open_{Colour}";

    public void Open()
    {
        mainEffectObj.Shows = null;
        iconObj.Active = true;
        charaImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(cardInfo.cardId, cardInfo.rarity, cardInfo.colorType, cardInfo.jobRank));
    }
}
