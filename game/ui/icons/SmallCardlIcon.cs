namespace Tarnesk;

/// <summary>The small card icon of the growth screens.</summary>
public class SmallCardlIcon : CardIconBase
{
    int line;

    protected override string PictureOf(Models.Card card) => ImageHelper.GetCardIconSPath(card.cardId, card.rarity, card.colorType, card.jobRank);

    public void Setup(Models.Card info, bool isShowJobIcon)
    {
        Setup(info);
        if (!isShowJobIcon) jobIcon?.Setup(null);
    }

    /// <summary>The row of its owner's list.</summary>
    public void SetLine(int line) => this.line = line;
    public int GetLine() => line;
}
