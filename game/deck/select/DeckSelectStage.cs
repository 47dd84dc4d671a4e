using Tarnesk.Models;
using static Tarnesk.SkipBattleButton.Constants;

namespace Tarnesk;

/// <summary>Before a stage that takes quest jewels: stakes, and passing over the battle for some more.</summary>
public abstract class DeckSelectStage : DeckSelectBase
{
    // What a skipped battle counts when the stakes of the last time are laid again.
    const int SkipPrice = 2, AllTargets = 2;

    [Scene] protected DeckSelectJewel deckSelectJewel;
    [Scene] protected SkipStoryButton skipStoryButton;
    [Scene] protected SkipBattleButton skipBattleButton;
    [Scene] protected DeckInformation deckInformation;
    [Scene] protected SceneObject? specialEffectImage;

    protected QuestJewel jewelData;
    bool isBattleSkipSave, _hadClickBuy;

    protected abstract QuestStage Stage { get; }
    protected abstract QuestShared Shared { get; }

    /// <summary>What the last run had staked, and how it is laid again.</summary>
    protected abstract int SavedStake { get; }
    protected abstract void PlaceSavedStake();

    bool HasBattleSkip => skipBattleButton.Object.Active;
    int AverageLevel => Deck.cards.Count == 0 ? 0 : (int)(Deck.cards.Sum(card => card.level) / Deck.cards.Count);

    protected IEnumerator SetupStage()
    {
        deckSelectJewel.onClickBuyEvent += () => Run(CheckBuy());
        deckSelectJewel.onClickRuby += OnStakeChanged;
        deckSelectJewel.OnCallUpdate += () => Run(UpdateJewels());
        deckInformation.JustLvText.Value = StrHelper.ConvertFormatStr("300627", Stage.targetLv < 1 ? StrHelper.ConvertStr("300626") : Stage.targetLv);
        skipStoryButton.Setup(Shared, Stage);
        skipBattleButton.Object.Active = Stage.battleSkipFlag && Stage.targets is { Count: > 0 };
        yield return SetupDecks(Stage.questId, Shared?.SelectDeckIndex ?? LastDeck);
        if (HasBattleSkip)
        {
            skipBattleButton.onSkipEvent += OnBattleSkip;
            skipBattleButton.Setup(Stage.needBattleSkipBet, Stage.needDeckLv);
            skipBattleButton.SetCondition(ConditionScore, Stage.rank != AllTargets);
            CheckJewelSkipButton();
        }
        isBattleSkipSave = IsRetry && Stage.isBattleSkip;
        SetRetrySaveData();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        deckSelectCommon.SetDeckButton(Stage.specialEffects, Stage.questId);
        SoundService.Instance.Play(BgmKeys.Map);
    }

    protected override void OnDeckChanged()
    {
        int level = AverageLevel;
        deckInformation.SetAverageLevelText(Stage, level);
        if (HasBattleSkip) skipBattleButton.SetCondition(ConditionLevel, level < Stage.needDeckLv);
        specialEffectImage?.Active = HasSpecialEffect();
        base.OnDeckChanged();
        SetRetrySaveData();
    }

    protected virtual bool HasSpecialEffect() => Stage.specialEffects.Exists(effect =>
        Deck.cards.Exists(card => card.cardId == effect.CardId && card.specialEffects.Exists(own => own.EffectType == effect.EffectType)));

    protected override string Advice() => Stage.targetLv >= 1 && AverageLevel > Stage.targetLv ? "300613" : null;

    protected virtual void OnStakeChanged() => CheckJewelSkipButton();

    protected IEnumerator UpdateJewels()
    {
        yield return Fetch(Commands.Quest.GetQuestBetStatus(), reply => TakeJewels(reply.dictionary));
        CheckJewelSkipButton();
        CheckButton();
    }

    void TakeJewels(JsonDictionary raw)
    {
        if (jewelData == null) jewelData = new(raw);
        else jewelData.UpdateJewel(raw);
        ShowJewels();
        if (!deckSelectJewel.IsShort) return;
        // The player stakes anew what is left.
        skipBattleButton.Release();
        deckSelectJewel.ResetJewel();
        ShowJewels();
    }

    protected virtual void ShowJewels() => deckSelectJewel.UpdateJewel(jewelData);

    /// <summary>A hero is gone meanwhile, or a jewel.</summary>
    protected void OnOvertaken()
    {
        Overtaken();
        Run(UpdateJewels());
    }

    IEnumerator CheckBuy()
    {
        if (_hadClickBuy) yield break;
        _hadClickBuy = true;
        yield return Fetch(Commands.Quest.GetQuestBetStatus(), reply => TakeJewels(reply.dictionary));
        _hadClickBuy = false;
        if (deckSelectJewel.GetJewelMaxFlag()) ViewService.Instance.AddModalView(new DeckSelectFullRecoveryWarningPopUp.Context());
        else ViewService.Instance.AddView(new BuyRubyPopUp.Context { onCloseEvent = () => Run(UpdateJewels()), onDecisionEvent = OnDecisionClick, data = new(null) });
    }

    void OnDecisionClick(QuestJewel jewels)
    {
        jewelData = jewels;
        ShowJewels();
        CheckJewelSkipButton();
        SetRetrySaveData();
        CheckButton();
    }

    void CheckJewelSkipButton()
    {
        if (HasBattleSkip && !skipBattleButton.CheckJewel()) skipBattleButton.SetCondition(ConditionJewel, deckSelectJewel.GetUseJewel() < Stage.needBattleSkipBet);
    }

    void OnBattleSkip(bool isSkip)
    {
        if (!isSkip) isBattleSkipSave = false;
        skipBattleButton.SetRuby(isSkip);
        if (isSkip) deckSelectJewel.RemoveHaveRubys(Stage.needBattleSkipBet);
        else deckSelectJewel.AddHaveRubys(Stage.needBattleSkipBet);
    }

    // All of it or nothing.
    void SetRetrySaveData()
    {
        if (!IsRetry) return;
        int need = SavedStake, have = deckSelectJewel.GetUseJewel() + deckSelectJewel.GetTotalSetJewelCount();
        bool isSkip = HasBattleSkip && isBattleSkipSave && skipBattleButton.GetBattleButtonState() == ConditionOk;
        if (isSkip) (need, have) = (need + SkipPrice, have + (skipBattleButton.IsSkip ? SkipPrice : 0));
        if (have < need) return;
        if (isSkip) skipBattleButton.SetSaveData(true);
        PlaceSavedStake();
        CheckJewelSkipButton();
    }
}
