using Server;

namespace Tests.ServerSide;

public sealed class CampaignTests
{
    [Fact]
    public async Task MuchMagicBoughtInItsWeekIsThankedForOnce()
    {
        await using var game = new TestServer();
        game.Server.Clock.Day = new(2027, 1, 4);
        game.Server.Change(me => me.Profile.BornAt = Server.Clock.Now);
        game.Server.Clock.Day = new(2027, 2, 17);
        await game.Login();
        Assert.False((bool)(await game.Body("Event16122101.is_complete_magic_quantity"))["is_complete"]!);
        var (letters, product) = game.Server.Change(me => (me.Of<Letters>().All.Count(), MagicSales.Products(me.World).MaxBy(one => one.AtOnce)!));
        game.Server.Change(me => me.Of<MagicSales>().Orders["1"] = new() { Product = product.Id, State = MagicSales.Paid });
        for (int i = 0; i < 2; i++)
            Assert.Equal(product.AtOnce, (int)(await game.Body("Event16122101.is_complete_magic_quantity"))["magic_campaign_quantity"]!);
        Assert.Equal(letters + 1, game.Server.Change(me => me.Of<Letters>().All.Count()));
    }
}
