using System.Text.Json.Nodes;

namespace Server.Calls;

internal sealed class CardGift : CallGroup
{
    /// <summary>On three days of the week gifts count double.</summary>
    private static int Campaign => Clock.Today.DayOfWeek switch { DayOfWeek.Wednesday => 1, DayOfWeek.Friday => 2, DayOfWeek.Sunday => 3, _ => 0 };

    public object GetCampaign() => new object[] { new { userOpen = User.Opened(Me) }, new { campaignType = Campaign } };

    public object GetGift() => World.Items.Values.Where(item => item.Sub == 1601 && Me.Bag.Count(item.Id) > 0).Select(item => new
    {
        itemId = item.Id,
        iconId = item.Icon,
        itemName = item.Name,
        item.Description,
        quantity = Me.Bag.Count(item.Id),
    });

    public object GetPrizeTrustLevel(long seq) => new { prizes = Array.Empty<object>() };

    /// <summary>Everybody likes one gift best and one least: 1 dislikes it, 0 takes it, 2 likes it, 3 loves it.</summary>
    public object GiveGift(long seq, int itemId, int count)
    {
        var owned = Me.Hero(seq);
        if (World.Items.GetValueOrDefault(itemId) is not { Sub: 1601 } item) throw new Refusal("that is no gift");
        Me.Use(itemId, count);
        Me.Count("gifts", count);
        var taste = (owned.Id + itemId) % 4;
        var before = Cards.TrustLevel(owned);
        var joy = (long)item.Price / 5 * count * (taste + 2) / 2 * (Campaign == 0 ? 1 : 2);
        owned.Trust += joy;
        var hearts = new JsonObject();
        Me.Of<Affection>().Add(Me, owned, joy, hearts);
        Me.Changed(seq);
        var after = Cards.TrustLevel(owned);
        return TrustGifts.With(Me, owned, Wire.Join(hearts, new
        {
            giftStatus = 1,
            likesAndDislikes = taste,
            diffTrustLevel = after - before,
            card = Cards.Card(Me, owned),
        }), before);
    }
}
