namespace Tarnesk;

/// <summary>A small picture of a hero among those to be sold.</summary>
public class CardSaleFrame : CardIconBase
{
    [Scene] RarityFrame? rarityFrame;

    protected override string PictureOf(Models.Card card) => ImageHelper.GetCardIconSPath(card.cardId, card.rarity, card.colorType, card.jobRank);
    protected override void OnSetupCard() => rarityFrame?.Setup(cardInfo, RaritySize.SMALL);

    // All of them are chosen.
    public override void SetSelectFrameActive(bool active) { }

    public void SetCardInfo(Models.Card card) => cardInfo = card;
}

/// <summary>Tells who is under the pointer: name, level and soul, tribes, trust and runes. Of a crow only the first two.</summary>
public class SynthesisCardTooltip : CardPanel
{
    [Scene] SceneObject heroMarks;
    [Scene] CardSlotIcon[] runeIcons;
    /// <summary>What stands above the list of icons stays in sight.</summary>
    [Scene] bool besideList;

    protected override void Created() => Object.Active = false;

    protected override void OnSetup()
    {
        bool isCrow = cardInfo.cardType == Models.Card.Constants.CardTypeSynthesis;
        heroMarks.Active = !isCrow;
        if (isCrow) soul.Value = "";
        foreach (var (i, icon) in runeIcons.Index()) icon.SetupOrHide(cardInfo.runesList?.ElementAtOrDefault(i));
    }

    public void ShowOver(CardIconBase icon)
    {
        icon.SetEventMouseOver((card, over) =>
        {
            Setup(card);
            Object.Active = true;
            Object.StandBeside(over.Object, besideList ? over.Object.Parent : null);
        });
        icon.SetEventMouseOut(() => Object.Active = false);
    }
}

/// <summary>All about the one hero to be sold, with what the hero wears.</summary>
public class CardSaleParameter : Component
{
    [Scene] CardPanel mainCardFrame;
    [Scene] CardSaleFrame smallCardIcon;
    [Scene] Image[] equipmentsIconBase, runeIconBase;

    public Models.Card cardInfo { get; private set; }

    public void Setup(Models.Card card)
    {
        cardInfo = card;
        mainCardFrame.Setup(card);
        smallCardIcon.Setup(card);
        for (int slot = 0; slot < equipmentsIconBase.Length; slot++)
            Show(equipmentsIconBase[slot], cardInfo.equipmentList?.Find(item => item.partSlot == slot) is { } worn ? ImageHelper.GetEquipmentIconPath(worn.iconId) : null);
        for (int index = 0; index < runeIconBase.Length; index++)
            Show(runeIconBase[index], cardInfo.runesList?.ElementAtOrDefault(index) is { } rune && long.TryParse(rune.iconId, out long icon) ? ImageHelper.GetRuneIconPath(icon) : null);
    }

    static void Show(Image image, string path)
    {
        image.Enabled = path != null;
        if (path != null) image.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(path);
    }
}
