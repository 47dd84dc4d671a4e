namespace Tarnesk;

/// <summary>A place in a ranking: the first three have a medal, all others their number.</summary>
public class RankSign : Component
{
    [Scene] Sprite[] medals;
    [Scene] Image medal;
    [Scene] Text number;

    /// <summary>Below 1 there is none yet.</summary>
    public void Show(long rank) => Show(rank > 0 && rank <= medals.Length ? medals[rank - 1] : null, StrHelper.ConvertFormatStr("300426", rank > 0 ? rank : "--"));
    public void ShowNone() => Show(null, StrHelper.ConvertStr("300436"));

    void Show(Sprite picture, string words)
    {
        (medal.Object.Active, number.Object.Active) = (picture != null, picture == null);
        (medal.Sprite, number.Value) = (picture, words);
    }
}
