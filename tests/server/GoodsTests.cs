using System.Text.Json.Nodes;
using Server;

namespace Tests.ServerSide;

public sealed class GoodsTests
{
    [Theory]
    [InlineData("16010001*2, money*500,hero:10123001", "16010001*2, money*500, hero:10123001")]
    [InlineData("resource4*1", "resource4")]
    [InlineData("", "")]
    [InlineData("gold*5", null)]
    [InlineData("money*-5", null)]
    [InlineData("money*5*5", null)]
    [InlineData("hero:", null)]
    public void AreWrittenInOneWay(string text, string? again)
    {
        if (again is null) Assert.Throws<FormatException>(() => Goods.Parse(text));
        else Assert.Equal(again, Goods.Parse(text).ToString());
    }

    [Fact]
    public async Task WhatFindsNoRoomWaitsInALetterThatStaysClosedUntilItFits()
    {
        await using var game = new TestServer();
        await game.Login();
        game.Server.Change(me =>
        {
            me.Bag.Items[16010001] = Item.Most - 1;
            me.Purse.Resources[0] = Purse.MostResource;
            Assert.False(me.HasRoom(Goods.Parse("16010001, 16010001")));
            me.Receive(Goods.Parse("16010001*3, resource1*100, money*5"));
            me.Receive(16010001);
            return 0;
        });
        JsonNode letter = null!;
        async Task Open() => letter = await game.Body("MailBox.open", $"[[{(await game.Body("MailBox.get_subjects")).AsArray()
            .Single(one => (int?)one!["item_id"] == 16010001 && (int)one["obtain_count"]! == 3)!["mail_id"]}]]");
        await Open();
        Assert.Equal((1, 0), ((int)letter["opened_count"]!, (int)letter["received_count"]!));
        game.Server.Change(me => me.Bag.Items[16010001] = 5);
        await Open();
        Assert.Equal(("1", 8), ((string)letter["status_list"]![0]!["received"]!, game.Server.Change(me => me.Bag.Count(16010001))));
        Assert.False((bool)await game.Body("ItemShop.buy", """[101,1,{"magic":50}]"""));
    }

    // Whoever has full stores for months gets back what was kept as soon as some is spent, and one letter holds it all.
    [Fact]
    public async Task ALetterHandsOverAsMuchAsFindsRoom()
    {
        await using var game = new TestServer();
        await game.Login();
        game.Server.Change(me =>
        {
            me.Purse.Resources[0] = Purse.MostResource;
            for (var i = 0; i < 3; i++) me.Receive("resource1", Purse.MostResource);
            return me.Purse.Resources[0] -= 700;
        });
        async Task<(int Amount, int Received, long Has)> Open()
        {
            var letter = (await game.Body("MailBox.get_subjects")).AsArray().Single(one => (string?)one!["obtain_type"] == "resource_1" && (string?)one["opened"] == "0")!;
            return ((int)letter["obtain_count"]!, (int)(await game.Body("MailBox.open", $"[[{letter["mail_id"]}]]"))["received_count"]!, game.Server.Change(me => me.Purse.Resources[0]));
        }
        Assert.Equal((700, 1, Purse.MostResource), await Open());
        Assert.Equal((3 * Purse.MostResource - 700, 0, Purse.MostResource), await Open());
    }

    // A later edition of the world may have given up a thing that still lies in a letter.
    [Fact]
    public async Task WhatWasKeptAndIsUnknownByNowHoldsNothingUp()
    {
        await using var game = new TestServer();
        await game.Login();
        game.Server.Change(me =>
        {
            me.Of<Letters>().Keep(Server.Good.Parse("99999999"));
            return me.Purse.Resources[0] = Purse.MostResource;
        });
        await Assert.ThrowsAsync<SaveFault>(() => game.Restart());
        await game.Restart();
        game.Server.Change(me =>
        {
            me.Receive("resource1", 5);
            return true;
        });
        Assert.Contains((await game.Body("MailBox.get_subjects")).AsArray(), letter => (string?)letter!["obtain_type"] == "resource_1");
    }
}
