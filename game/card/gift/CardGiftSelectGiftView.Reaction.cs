using Tarnesk.Models;

namespace Tarnesk;

// How the hero takes the present: the gauges move, the hero says something, and what has changed is told.
public partial class CardGiftSelectGiftView
{
    const float FlashFrameRate = 30;
    const int SentFrames = 55, GaugeFrames = 36, FadeFrames = 13;
    // How long a hero is seen who says nothing because voices are off, and at least.
    const float SilentSeconds = 4, LeastSeconds = 1.5f;
    const int TutorialLove = 5;

    record Reaction(string Sound, long Voice, string Heart, bool IsSad = false);

    static readonly Dictionary<long, Reaction> reactions = new()
    {
        [GiftGive.Constants.LikeStatusNormal] = new("_10110001", 10160006, "calm"),
        [GiftGive.Constants.LikeStatusNoLike] = new("_10100001", 10160007, "sad", IsSad: true),
        [GiftGive.Constants.LikeStatusLike] = new("_10080001", 10160005, "glad"),
        [GiftGive.Constants.LikeStatusBigLike] = new("_10090001", 10160004, "blissful"),
    };

    /// <summary>Catches taps while a present is on its way.</summary>
    [Scene] SceneObject dummyPanel;
    [Scene] Button animeSkipButton;
    /// <summary>The hero, glad, in the middle of the picture.</summary>
    [Scene] UICharacterUp upCharImage;
    /// <summary>All that is blurred behind a hero who is glad.</summary>
    [Scene] Filter backdrop;
    [Scene] UIVAMPlayer selectVam;
    [Scene] KeyedMovie heartVam;

    bool isSendAnimeFlg, isSkipped;

    IEnumerator Give(CollectionGiftIcon icon, int quantity)
    {
        SetBusy(true);
        GiftGive give = null;
        yield return DoAndShow(Commands.CardGift.GiveGift(cardInfo.cardSeqId, icon.GiftInfo.itemId, quantity), body =>
        {
            give = new(body.dictionary);
            TakeTutorials(body);
        }, "300518", overtaken: GiveNothing);
        if (give == null) yield break;
        SoundService.Instance.PlaySe("_10120001");
        selectVam.Object.WorldPosition = icon.Object.WorldPosition;
        selectVam.Object.Active = true;
        selectVam.Load(_ => selectVam.SetRayCast(false));
        selectVam.GotoAndPlay(1);
        cardInfoPanel.ShowMoved(give.card);

        (isSendAnimeFlg, isSkipped) = (true, false);
        yield return Rest(SentFrames);
        cardInfoPanel.SetupTrust(give.card);
        valentineTrustGuage?.Setup(give.card);
        yield return Rest(GaugeFrames);
        isSendAnimeFlg = false;
        selectVam.Object.Active = false;

        if (reactions.GetValueOrDefault(give.likesAndDislikes) is { } reaction) React(give, reaction);
        yield return WaitEndVoice();
        heartVam.Object.Active = false;
        if (give.eventMessageInfo != null) yield return Until(done => EventMessages.Show(give.eventMessageInfo, done));
        ShowAtRest();
        yield return ShowWhatChanged(give);

        cardInfo = give.card;
        CacheDataService.Instance.Refresh(cardInfo);
        Setup();
        Run(OnViewInFront());
        if (give.diffTrustLevel != 0) TutorialService.Instance?.StartOpen(TutorialLove);
    }

    void GiveNothing()
    {
        SetBusy(false);
        Overtaken();
    }

    void React(GiftGive give, Reaction reaction)
    {
        SoundService.Instance.PlaySe(reaction.Sound);
        SoundService.Instance.LoadAndPlay_Voice(cardInfo.cardId, reaction.Voice);
        bool isMoved = give.giftStatus == GiftGive.Constants.GiftStatusValentine && !reaction.IsSad
            ? (give.card.eventTrustLevel, give.card.eventTrustExp) != (cardInfo.eventTrustLevel, cardInfo.eventTrustExp)
            : (give.card.trustLevel, give.card.trustExp) != (cardInfo.trustLevel, cardInfo.trustExp);
        if (isMoved || !reaction.IsSad)
        {
            heartVam.Object.Active = true;
            heartVam.ChangeAnimation(isMoved ? reaction.Heart : "full", _ => heartVam.VamPlayer.SetRayCast(false));
        }
        if (reaction.IsSad)
        {
            uiCharacter.ChangePattern(UICharacter.Pattern2String(FacePattern.Sorrow));
            return;
        }
        uiCharacter.Object.Active = false;
        HeaderService.Instance.SetHeader(false, false, null);
        backdrop.Blur = 7;
        upCharImage.Object.Active = true;
        upCharImage.Object.TweenAlpha(1, FadeFrames / FlashFrameRate);
    }

    IEnumerator ShowWhatChanged(GiftGive give)
    {
        if (give.diffTrustLevel != 0)
        {
            yield return Until(done => ViewService.Instance.AddModalView(new CardGiftLevelUpView.Context { beforeCardInfo = cardInfo, giftGive = give, closeWindow = done }));
            yield break;
        }
        if (give.diffEventTrustLevel == 0) yield break;
        var prizes = give.eventTrustLevelPrizeList ?? [];
        foreach (var prize in prizes) yield return ShowEvnetLevelUp(give, prize);
        if (prizes.Count == 0 || give.maxEventTrustLevelStatus != 0) yield return ShowEvnetLevelUp(give, null);
    }

    // Without a prize it tells that the event's gauge is full.
    IEnumerator ShowEvnetLevelUp(GiftGive give, GiftGive.EventTrustLevelPrize prize) => Until(done => ViewService.Instance.AddModalView(new CardGiftEventLevelUpView.Context
    {
        beforeCardInfo = cardInfo, afterCardInfo = give.card, prize = prize, closeWindow = done,
        maxEventTrustLevelStatus = prize == null ? give.maxEventTrustLevelStatus : 0, maxEventTrustLevelTips = give.MaxEventTrustLevelTips,
    }));

    /// <summary>The player need not watch the present on its way.</summary>
    void OnClickAnimeSkipButton() => isSkipped |= isSendAnimeFlg;

    Wait Rest(int frames)
    {
        float end = World.Current.Clock.Time + frames / FlashFrameRate;
        return Wait.Until(() => isSkipped || World.Current.Clock.Time >= end);
    }

    IEnumerator WaitEndVoice()
    {
        bool isSilent = (float)SaveDataService.Instance.GetValue(SaveDataKeys.VoiceVolume) == 0;
        float end = World.Current.Clock.Time + (isSilent ? SilentSeconds : LeastSeconds);
        const SoundService.AudioSourceChannel Voice = SoundService.AudioSourceChannel.VOICE_01;
        yield return null;
        yield return Wait.Until(() => World.Current.Pointer.WentDown || World.Current.Clock.Time >= end && SoundService.Instance.IsFinishPlayingSoundEffect(Voice));
        SoundService.Instance.StopVoice(Voice);
    }

    void ShowAtRest()
    {
        backdrop.Blur = 0;
        upCharImage.Object.TweenAlpha(0, 0);
        upCharImage.Object.Active = heartVam.Object.Active = selectVam.Object.Active = false;
        uiCharacter.Object.Active = true;
        uiCharacter.ChangePattern(UICharacter.Pattern2String(FacePattern.Normal));
        UpdateViewParam(viewParam);
        SetBusy(false);
    }

    void SetBusy(bool isBusy)
    {
        dummyPanel.Active = isBusy;
        HeaderService.Instance.SetButtonEnabled(!isBusy);
    }

    // A present may open a tutorial.
    static void TakeTutorials(JsonObject body)
    {
        var open = UserService.Instance.status.tutorialIds;
        foreach (var tutorial in body.dictionary.GetObject("tutorial_ids").Objects().Select(raw => new UserStatus.TutorialData(raw)))
            if (!open.Exists(known => (known.tutorialId, known.tutorialStage) == (tutorial.tutorialId, tutorial.tutorialStage))) open.Add(tutorial);
    }

    static IEnumerator Until(Action<Action> open)
    {
        bool isDone = false;
        open(() => isDone = true);
        yield return Wait.Until(() => isDone);
    }
}
