using Commands = Tarnesk.Commands;

namespace Tests;

[Collection("game")]
public class LoveTests
{
    [Fact]
    public void AHeroHasFriendsAndStoriesWithThem()
    {
        using var game = new Game();
        game.Enter();
        game.Open("CollectionView");
        game.Server.Change(me =>
        {
            var hero = me.Roster.Heroes.First(hero => hero.Id == 10114002);
            me.Changed(hero.Seq);
            return hero.Exp = 1L << 40;
        });
        game.Play.Ask(Commands.Home.Get(true));
        game.Tap("cardLoveButton");
        game.Until(() => game.Shown == "CardLoveView" && game.Play.IsIdle, "the heroes");
        var icon = game.Play.Top!.Object.GetAllBelow<CardIcon1>().First(icon => icon.cardInfo?.cardName == "朱里");
        Assert.Equal(icon.cardInfo.maxLevel, icon.cardInfo.level);
        game.Host.Click(icon.Object);
        game.Tap("confirmButton");
        game.Until(() => game.Shown == "CardLoveDetailView" && game.Play.IsIdle, "the trust");

        // Only one friend has a story; without the tick all are there.
        Assert.Equal(["朱里", "玄蔵"], Names());
        Assert.Equal("50", game.Text("orvalithdo"));
        Assert.Null(game.Host.World.Find("characterPagerRight"));
        game.Tap("checkButton");
        game.Tap("characterPagerLeft");
        Assert.NotEqual("玄蔵", Names()[1]);
        game.Tap("characterPagerRight");
        game.Tap("checkButton");

        // The way back leads to the same hero.
        HeaderService.Instance.OnHeaderCloseEvent();
        game.Until(() => game.Shown == "CardLoveView" && game.Play.IsIdle, "the heroes");
        Assert.Equal("朱里", game.Text("characterName"));
        game.Tap("confirmButton");
        game.Until(() => game.Shown == "CardLoveDetailView" && game.Play.IsIdle, "the trust once more");
        game.Host.Click(game.Play.Top!.Object.GetBelow<CardLoveDetailStory>()!.Object);
        game.Until(() => game.Shown == "Talk3View", "the story");

        string[] Names() => [.. game.Play.Top!.Object.GetAllBelow<CardLoveDetailInfo>().Select(info => info.cardInfo.cardName)];
    }
}
