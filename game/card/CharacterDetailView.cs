using Tarnesk.Models;

namespace Tarnesk;

/// <summary>One hero in full, above the screen that asks.</summary>
public class CharacterDetailView : ViewBase
{
    public class Context : ViewContext
    {
        public Card card;
        /// <summary>The list that the hero belongs to.</summary>
        public List<Card> cardAll;
        /// <summary>With the hero as changed here.</summary>
        public Action<Card> callback;
    }

    [Scene] CardInfoPanel cardInfo;
    [Scene] UICharacterUp characterImage;
    [Scene] Button closeButton;

    Context context;
    Card selectCard;
    List<Card> cardAll;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        if (context.card == null)
        {
            ErrorService.Instance.ShowError(ErrorCode.Default, StrHelper.ConvertStr("300828"));
            yield break;
        }
        (selectCard, cardAll) = (context.card, context.cardAll ?? [context.card]);
        closeButton.Clicked += () => Close(() => context.callback?.Invoke(selectCard));
        cardInfo.ClickAutoEquipmentButtonEvent += () => Change(Commands.CardBox.AutoEquip(selectCard.cardSeqId));
        cardInfo.ClickUnEquipAllButtonEvent += () => Change(Commands.CardBox.UnequipAll(selectCard.cardSeqId));
        cardInfo.CloseWindowEvent += (cards, card, _) => (cardAll, selectCard) = (cards, card);
        cardInfo.Setup(cardAll, selectCard);
        characterImage.ShowHero(selectCard);
        yield return characterImage.UntilLoaded();
    }

    // The server answers with the hero as dressed now.
    void Change(RpcCommand command) => Run(Fetch(command, body =>
    {
        selectCard = new(body.dictionary);
        CacheDataService.Instance.Refresh(selectCard);
        int at = cardAll.FindIndex(card => card.cardSeqId == selectCard.cardSeqId);
        if (at >= 0) cardAll[at] = selectCard;
        cardInfo.Setup(cardAll, selectCard);
        TipsHelper.Instance.OpenTip(TipsWord.ChangeE);
    }, "300829"));
}
