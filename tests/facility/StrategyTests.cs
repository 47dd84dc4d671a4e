using Desktop;
using Server;

namespace Tests;

[Collection("game")]
public sealed class StrategyTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AFormationIsLearnedAndCanBeSetOnADeck()
    {
        game.Enter();
        game.Server.Change(me => me.Of<Town>().Of("strategy").Level = 2);
        ViewService.Instance.ChangeView("StrategyView");
        game.Tap("strategyAddButton", restSeconds: 1);
        game.TapAt<StrategyListButton>(button => button.Strategy.strategyName == "守りの魚鱗");
        game.Tap("addButton");
        game.Tap("okButton", restSeconds: 1);
        Assert.Equal([101, 102], game.Server.Change(me => me.Of<Town>().Strategies.Order().ToList()));
        // What has been learned is no longer offered, and two points are left.
        game.Tap("cancelButton", restSeconds: 1);
        Assert.Equal("2", game.Text("strategyText"));
        Assert.DoesNotContain(game.Host.World.FindAll<StrategyListButton>(), button => button.Strategy.strategyId == "102");
        game.Open("DeckDetailView");
        game.Tap("changeStrategyButton");
        game.TapAt<StrategyIcon>(icon => icon.strategyInfo.strategyId == "102");
        Assert.Equal(102, game.Server.Change(me => me.Of<Formations>().Decks[0].Strategy));
    }

    [Fact]
    public void TheGuideTeachesTheFirstFormation()
    {
        game.Enter();
        game.Server.Change(me => me.Profile.Tutorials[12] = 1);
        ViewService.Instance.ChangeView("HomeView");
        game.Until(() => game.Play.IsIdle, "the home screen");
        ViewService.Instance.ChangeView("StrategyView");
        new Newcomer(game.Play).Play(() => game.Shown == "StrategyAddStrategyPopUp" && !TutorialService.Instance.already);
        Assert.Equal((2, false), game.Server.Change(me => (me.Of<Town>().Strategies.Count, me.Profile.Tutorials.ContainsKey(12))));
    }

    [Fact]
    public void WhatHasNoPriceOnTheScreenCannotBePaid()
    {
        game.Server.Trouble.Meddle = (call, reply) =>
        {
            if (call != "Facility.get_building") return;
            reply["body"] = reply["body"]!.DeepClone();
            reply["body"]!["strategy_data"]!.AsObject().Remove("need_magic_expand_card");
        };
        game.Enter();
        game.Open("StrategyUpPossessionCardPopUp");
        Assert.False(game.Host.Find<Button>("confirmButton").Usable);
    }

    [Theory]
    [InlineData("haveCharaField", "100", "110")]
    [InlineData("haveUnitField", "3", "4")]
    [InlineData("equipmentField", "200", "210")]
    public void ThereIsMoreRoomForMagic(string field, string before, string after)
    {
        game.Enter();
        ViewService.Instance.ChangeView("StrategyView");
        game.Until(() => game.Shown == "StrategyView" && game.Play.IsIdle, "the hall");
        string Capacity() => game.Host.Find(field).Find("capacityText")!.Get<Text>()!.Value;
        Assert.Equal(before, Capacity());
        game.Host.Click(game.Host.Find(field).Find("expandButton")!);
        game.Play.Rest(0.5);
        game.Tap("confirmButton", restSeconds: 1);
        Assert.Equal(before, game.Text("beforeText"));
        Assert.StartsWith($"{after}(", game.Text("afterText"));
        game.Tap("okButton");
        Assert.Equal((after, "1"), (Capacity(), game.Host.Find(field).Find("expandCountText")!.Get<Text>()!.Value.Split('/')[0]));
        game.Open("FormationView");
        Assert.Equal(field == "haveUnitField" ? 4 : 3, CacheDataService.Instance.decks.Count);
    }
}
