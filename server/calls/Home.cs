using System.Text.Json.Nodes;

namespace Server.Calls;

sealed class Home : CallGroup
{
    /// <summary>Every area says its part in its own file.</summary>
    public object Get(bool withoutGuide = false)
    {
        if (Tutorial.LeadsToBed(Me))
        {
            // The program has ended on the way there.
            Me.Profile.Tutorials[Tutorial.FirstRest] = 1;
            Me.Rest();
        }
        return Gather(Me, Address, group => group.AtHome);
    }

    /// <summary>How full all boxes are, as the status tells it.</summary>
    JsonNode Boxes => Gather(Me, Address, group => group is CardBox or EquipmentBox or ItemBox ? group.InUser : null)["overflow"]!;

    internal override object AtHome => new
    {
        overInfo = Boxes,
        dayLeft = Clock.Left(Clock.Today.AddDays(1).Begins()),
        mainCardTrustLevel = Me.Find(Me.Profile.MainCard) is { } main ? Cards.TrustLevel(main) : 0,
        bgmPlayerStatus = new[] { new { dispId = 1, bgmFileName = "bgm_001" } },
    };

    /// <summary>The main card is stroked: trust grows a little, once after each longer absence.</summary>
    public object GetTrustHome(long cardId, long seq)
    {
        var owned = Me.Hero(seq);
        var before = Cards.Card(Me, owned);
        var level = Cards.TrustLevel(owned);
        if (Me.IsLonely(owned))
        {
            owned.StrokedAt = Clock.Now;
            owned.Trust += 5;
            Me.Changed(seq);
        }
        var after = Cards.TrustLevel(owned);
        return TrustGifts.With(Me, owned, new
        {
            card = before,
            diffTrustLevel = after - level,
            afterTrustExp = owned.Trust,
            afterStartTrustExp = Trust.Start(after),
            afterNextTrustExp = Trust.Start(after + 1),
            giftStatus = 1,
        }, level);
    }
}
