using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One hero in full, whose things can be changed. Whoever opens such a screen gets the changed hero back.</summary>
public abstract class CardDetailBase : ViewBase
{
    [Scene] protected CardInfoPanel cardInfo;
    [Scene] protected UICharacterUp uiCharacter;

    protected Card selectCard { get; private set; }
    protected List<Card> allCardList { get; private set; }
    protected bool isDirty { get; private set; }

    protected void Begin(List<Card> cards, Card card)
    {
        (allCardList, selectCard) = (cards, card);
        cardInfo.ClickAutoEquipmentButtonEvent += () => Change(Commands.CardBox.AutoEquip(selectCard.cardSeqId), EquipFailure);
        cardInfo.ClickUnEquipAllButtonEvent += () => Change(Commands.CardBox.UnequipAll(selectCard.cardSeqId), "300387");
        cardInfo.CloseWindowEvent += (cards, changed, isDirty) =>
        {
            if (!isDirty) return;
            allCardList = cards;
            Take(changed);
        };
        Show(card);
    }

    protected virtual string EquipFailure => "300386";

    /// <summary>Everything that the screen tells about the hero.</summary>
    protected virtual void Show(Card card)
    {
        cardInfo.Setup(allCardList, card);
        uiCharacter.ShowHero(card);
    }

    /// <summary>The hero as changed here, in place of the old one everywhere.</summary>
    protected void Take(Card card)
    {
        (selectCard, isDirty) = (card, true);
        Replace(card);
        Show(card);
    }

    void Replace(Card card)
    {
        int at = allCardList.FindIndex(other => other.cardSeqId == card.cardSeqId);
        if (at >= 0) allCardList[at] = card;
    }

    // The server answers with the hero as dressed now, or with all whose things have changed.
    void Change(RpcCommand command, string failure) => Run(Fetch(command, body =>
    {
        foreach (var card in body.collection == null ? [new(body.dictionary)] : ModelHelper.GetList<Card>(body.collection))
        {
            CacheDataService.Instance.Refresh(card);
            if (card.cardSeqId == selectCard.cardSeqId) Take(card); else Replace(card);
        }
        TipsHelper.Instance.OpenTip(TipsWord.ChangeE);
    }, failure), nameof(Change));
}
