namespace Tarnesk;

/// <summary>Those who leave rise and fade in a shower of petals.</summary>
public abstract class SaleEffect : Component
{
    protected const float FlashFrameRate = 30;

    [Scene] UIVAMPlayer vam;

    Action m_endEffectEvent;

    /// <summary>What fades.</summary>
    protected abstract SceneObject Leaving { get; }

    /// <summary>When it begins to fade, when it is gone, and when all is over, in frames of the movie.</summary>
    protected abstract (int Start, int Gone, int End) Frames { get; }

    public void SetupEndAction(Action end) => m_endEffectEvent = end;
    public virtual void StartEffect() => Run(Leave());

    protected override void Created() => vam.Load(movie =>
    {
        movie?.Stop();
        vam.OnSetVisible(false);
        vam.SetRayCast(false);
    });

    IEnumerator Leave()
    {
        var (start, gone, end) = Frames;
        vam.OnSetVisible(true);
        vam.GotoAndPlay(1);
        yield return Wait.Seconds(start / FlashFrameRate);
        float seconds = (gone - start) / FlashFrameRate;
        Leaving.TweenAlpha(0, seconds);
        Leaving.TweenY(Leaving.Position.Y + gone - start, seconds);
        yield return Wait.Seconds(seconds);
        Leaving.Active = false;
        yield return Wait.Seconds((end - gone) / FlashFrameRate);
        vam.Object.Active = false;
        m_endEffectEvent?.Invoke();
    }
}

/// <summary>One hero says farewell.</summary>
public class CardSaleEffect : SaleEffect
{
    const long Farewell = 10190001, FondFarewell = 10190002;
    const int FondTrust = 50;

    [Scene] CardSaleParameter cardParam;

    protected override SceneObject Leaving => cardParam.Object;
    protected override (int, int, int) Frames => (45, 76, 106);

    public void SetupCardInfo(Models.Card card) => cardParam.Setup(card);

    public override void StartEffect()
    {
        var card = cardParam.cardInfo;
        SoundService.Instance.LoadAndPlay_Voice(card.cardId, card.trustLevel >= FondTrust ? FondFarewell : Farewell);
        base.StartEffect();
    }
}

/// <summary>Many heroes leave together.</summary>
public class CardSaleBulkEffect : SaleEffect
{
    [Scene] SceneObject cardSetGrid;
    [Scene] CardSaleFrame cardPrefab;
    [Scene] SynthesisCardTooltip tooltipCardInfo;

    readonly List<CardSaleFrame> m_cardCloneList = [];

    protected override SceneObject Leaving => cardSetGrid;
    protected override (int, int, int) Frames => (31, 41, 80);

    public void SetupCardInfo(List<Models.Card> cards)
    {
        foreach (var card in cards)
        {
            var frame = cardPrefab.Object.Copy(cardSetGrid).Get<CardSaleFrame>();
            frame.Setup(card);
            tooltipCardInfo.ShowOver(frame);
            m_cardCloneList.Add(frame);
        }
    }

    /// <summary>Once the sale is sent there is nothing more to look up.</summary>
    public void DisableAllCardSaleEvent()
    {
        foreach (var frame in m_cardCloneList) frame.SetEventMouseOver(null);
        tooltipCardInfo.Object.Active = false;
    }
}
