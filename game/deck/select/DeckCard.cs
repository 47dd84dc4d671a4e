using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A member of the deck, or a free place. Those that can't go along are grey.</summary>
public class DeckCard : CardIconBase
{
    [Scene] VerticalText? charaNameText;
    [Scene] Text? soulLabel;
    [Scene] ExpGuage? expGuage;
    [Scene] SceneObject? leaderImage;
    [Scene] SpecialEffect? specialEffect;
    [Scene] StatusText? cardStateText;

    /// <summary>Also without a hero.</summary>
    public event Action<DeckCard> Tapped;
    public int Index { get; set; }

    protected override void Created()
    {
        base.Created();
        emptyImage ??= AssetBundleService.Instance.LoadAsset<Sprite>("Common/Images/Raw/chara/parameter/icon_vacancy_l.png");
        button.Clicked += () => Tapped?.Invoke(this);
    }

    public void Setup(Card info, List<QuestStage.SpecialEffect> specialEffects, List<Card.SpecialEquipmentEffects> equipmentEffect)
    {
        Setup(info);
        button.Usable = true;
        specialEffect?.Setup(specialEffects, equipmentEffect);
    }

    protected override void OnSetupCard()
    {
        charaNameText?.SetInputText(cardInfo?.cardName);
        soulLabel?.Value = cardInfo == null ? "" : StrHelper.ConvertFormatStr("300417", cardInfo.soul, cardInfo.maxSoul);
        // One more fall, and the hero stays behind.
        soulLabel?.Color = cardInfo is { soul: <= 1 } ? Palette.Red : Color.White;
        leaderImage?.Active = cardInfo is { leader: true };
        cardStateText?.SetStatus(cardInfo);
        expGuage?.Object.Active = cardInfo != null;
        if (cardInfo == null) return;
        expGuage?.SetExpInfo(cardInfo.exp - cardInfo.startExp, cardInfo.nextExp - cardInfo.startExp);
        SetGrayOut(!cardInfo.May(Duty.Fight));
    }
}

/// <summary>A hero of the list from which a place of the deck is filled.</summary>
public class DeckCardChangeField : CardIconBase
{
    [Scene] Text? charaNameText, soulText, stateText;
    [Scene] SceneObject? specialObject;

    protected override string PictureOf(Card card) => ImageHelper.GetCardIconSPath(card.cardId, card.rarity, card.colorType, card.jobRank);

    protected override void OnSetupCard()
    {
        charaNameText?.Value = cardInfo?.cardName ?? "";
        soulText?.Value = cardInfo == null ? "" : StrHelper.ConvertFormatStr("300417", cardInfo.soul, cardInfo.maxSoul);
        stateText?.Value = cardInfo is { location: Card.Constants.LocationTypeFormation }
            ? StrHelper.ConvertFormatStr("300586", DeckSelectButtonList.NameOf((int)cardInfo.deckIndex)) : "";
    }

    public void SetSpecialCard(bool isSpecial) => specialObject?.Active = isSpecial;

    /// <summary>Whether a hero may take the place of a member, or a free one. The only member of the first deck can only change places.</summary>
    public static bool MayJoin(Card card, Deck deck, Card member)
    {
        if (card.deckIndex < 0) return true;
        if (deck.Has(card)) return false;
        return member != null || card.deckIndex != 0 || CacheDataService.Instance.decks[0].cards.Count > 1;
    }
}
