using System.Text.Json.Nodes;

namespace Server.Calls;

sealed class CardGift : CallGroup
{
    public object GetCampaign() => new object[] { new { userOpen = User.Opened(Me) }, new { campaignType = Taste.Campaign(Clock.Today) } };

    public object GetGift() => World.Items.Values.Where(item => item.Sub == 1601 && Me.Bag.Count(item.Id) > 0).Select(item => new
    {
        itemId = item.Id,
        iconId = item.Icon,
        itemName = item.Name,
        item.Description,
        quantity = Me.Bag.Count(item.Id),
    });

    public object GetPrizeTrustLevel(long seq) => new { prizes = Array.Empty<object>() };

    public object GiveGift(long seq, int itemId, int count)
    {
        var owned = Me.Hero(seq);
        if (World.Items.GetValueOrDefault(itemId) is not { Sub: 1601 } item) throw new Refusal("that is no gift");
        var (before, each) = (Cards.TrustLevel(owned), Taste.Joy(owned.Id, item, Clock.Today));
        // Of many only as many are given as the hero can still be glad of.
        var missing = Math.Max(Trust.Start(Trust.Highest) - owned.Trust, Me.Of<Affection>().Missing(Me, owned));
        if (missing > 0 && each > 0) count = (int)Math.Min(count, (missing + each - 1) / each);
        Me.Use(itemId, count);
        Me.Count("gifts", count);
        var joy = each * count;
        owned.Trust += joy;
        var hearts = new JsonObject();
        var fillsHeart = Me.Of<Affection>().IsFilling(Me, owned);
        Me.Of<Affection>().Add(Me, owned, joy, hearts);
        Me.Changed(seq);
        var after = Cards.TrustLevel(owned);
        return TrustGifts.With(Me, owned, Wire.Join(hearts, new
        {
            giftStatus = fillsHeart ? 2 : 1,
            likesAndDislikes = Taste.Of(owned.Id, itemId),
            diffTrustLevel = after - before,
            eventGetCardInfo = after > before ? Me.Of<Affection>().Company(Me) : null,
            card = Cards.Card(Me, owned),
        }), before);
    }
}
