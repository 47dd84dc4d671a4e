using Tarnesk.Models;

namespace Tarnesk;

public static class DrawnCards
{
    /// <summary>
    /// Drawn heroes stand in the card box at once, as far as there is room. The reply marks them as changed as well,
    /// so that the next list has all about them.
    /// </summary>
    public static void KeepDrawn(this IEnumerable<Card> cards)
    {
        var box = CacheDataService.Instance;
        foreach (var card in cards)
        {
            if (box.CardCount >= box.MaxCardCount) break;
            box.Add(card);
            CardBoxManager.Instance.Insert(card);
        }
        // Its pages list the heroes that the player has.
        box.gachaDetailData2 = null;
    }
}
