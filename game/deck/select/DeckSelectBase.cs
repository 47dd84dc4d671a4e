using Tarnesk.Models;
using static Tarnesk.Models.Card.Constants;
using static Tarnesk.SoundService.AudioSourceChannel;

namespace Tarnesk;

/// <summary>A screen on which a deck is chosen for something. It checks the deck after every change, and the boxes before the start.</summary>
public abstract class DeckSelectBase : ViewBase
{
    const long Departure = 10090001, Again = 10100006;

    [Scene] protected DeckSelectCommon deckSelectCommon;

    bool isStarting;

    protected Deck Deck => deckSelectCommon.SelectDeck;
    protected virtual long LeaderVoice => IsRetry ? Again : Departure;
    protected abstract bool IsRetry { get; }

    protected IEnumerator SetupDecks(string titleId, int deckIndex) =>
        deckSelectCommon.Setup(long.Parse(titleId, CultureInfo.InvariantCulture), deckIndex, IsRetry, OnClickCloseButton, OnClickStartButton, _ => OnDeckChanged());

    protected static int LastDeck => (int)SaveDataService.Instance.GetValue(SaveDataKeys.SelectKeyDeckSelectTab);

    protected virtual void OnDeckChanged() => CheckButton();

    /// <summary>Heroes may have been healed, money spent.</summary>
    public override IEnumerator OnViewInFront()
    {
        yield return deckSelectCommon.Renew();
        CheckButton();
    }

    // Text ids; what a kind of quest asks for stands between what all of them do.
    protected virtual string AwayWarning => "300606";
    protected virtual string FirstWarning() => null;
    protected virtual string HeroWarning() => null;
    protected virtual string ConditionsWarning() => null;
    /// <summary>Something to think about that does not keep the deck back.</summary>
    protected virtual string Advice() => null;

    protected bool IsHeldBack => Warning() != null;

    string Warning()
    {
        // In the order of what is said first.
        bool Has(params int[] locations) => Deck.cards.Exists(card => locations.Contains((int)card.location));
        if (FirstWarning() is { } first) return first;
        if (Deck.IsAway()) return AwayWarning;
        if (Deck.cards.Count == 0) return "300599";
        return HeroWarning()
            ?? (Deck.cards.Exists(card => card.soul <= 0) ? "300600"
            : Has(LocationTypeHospital) ? "300601"
            : Has(LocationTypeAssignSmithy, LocationTypeAssignGarden) ? "300602"
            : ConditionsWarning() ?? (Has(LocationTypeOniwabanSmithy, LocationTypeOniwabanGarden) ? "300603" : null));
    }

    public void CheckButton()
    {
        var warning = Warning();
        var advice = warning == null ? Advice() : null;
        deckSelectCommon.SetWarning(StrHelper.ConvertStr(warning ?? advice ?? "300604"), (warning ?? advice) != null, advice != null);
        deckSelectCommon.SetActive(warning == null, Deck.IsAway());
    }

    void OnClickStartButton()
    {
        if (isStarting) return;
        if (DeckErrorDialog.FullBox() is { } box)
        {
            ViewService.Instance.AddView(new DeckErrorDialog.Context { dialogType = box, onCloseEvent = OnErrorClosed });
            return;
        }
        isStarting = true;
        if (Deck.cards.Find(card => card.leader) is { } leader) SoundService.Instance.LoadAndPlay_Voice(leader.cardId, LeaderVoice, VOICE_01);
        Run(StartAndFree());
        TutorialService.Instance?.OnCheckPoint();
    }

    IEnumerator StartAndFree()
    {
        yield return Start();
        isStarting = false;
    }

    protected virtual void OnErrorClosed() { }

    /// <summary>Asks the server and goes on.</summary>
    protected abstract IEnumerator Start();
    protected abstract void OnClickCloseButton();

    /// <summary>Into the story, or straight to the result when the battle was passed over. The leader may finish speaking.</summary>
    protected IEnumerator EnterQuest(JsonObject reply, QuestStage stage, bool isStorySkipped)
    {
        yield return SoundService.Instance.WaitFinishPlayingSoundEffect(VOICE_01);
        SoundService.Instance.StopVoice(VOICE_01);
        SoundService.Instance.Stop("", 1);
        int deck = deckSelectCommon.SelectDeckIndex;
        bool isBattleSkipped = reply.dictionary.GetValue("battle_skip", false);
        var shared = isBattleSkipped ? new() { Skip = isStorySkipped, SelectDeckIndex = deck } : new QuestShared(reply.dictionary, isStorySkipped, deck, null);
        (shared.QuestTitle, shared.QuestType, shared.QuestId) = (stage.questName, stage.questType, stage.questId);
        if (isBattleSkipped) ViewService.Instance.ChangeView(new QuestResultView.Context { resultInfo = reply, shared = shared });
        else ViewService.Instance.ChangeView(new Talk3View.Context(shared));
    }
}
