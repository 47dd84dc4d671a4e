using Server;

namespace Tests;

[Collection("game")]
public class MailTests
{
    static int Badge(Game game) => int.TryParse(game.Host.Find("mainBoxBadgeObject").GetBelow<Text>()?.Value, out int count) ? count : 0;
    static IEnumerable<string> Subjects(Game game) => game.Host.World.FindAll<Mail2Mod>().Select(row => row.Mail.subject);

    static void Open(Game game, string subject)
    {
        SceneObject? button = null;
        game.Until(() => game.Play.IsIdle && (button = game.Host.World.FindAll<Mail2Mod>().FirstOrDefault(row => row.Mail.subject == subject)?.Object.Find("receiveButton")) != null, subject);
        game.Host.Click(button!);
        game.Play.Rest(0.5);
    }

    [Fact]
    public void AHeroJoinsOutOfALetterThenAPageIsReceivedWithOneTooLate()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me =>
        {
            var post = me.Of<Letters>();
            post.All.Clear();
            post.Post("遅い", "", Goods.Parse("money*5"), Server.Clock.Now.AddHours(-1));
            me.Bag.Items[16010002] = Item.Most;
            post.Post("いっぱい", "", Goods.Parse("16010002"));
            post.Post("お金", "使ってください", Goods.Parse("money*70, coin*3"));
            post.Post("お知らせ", "読むだけ");
            post.Post("英傑", "", Goods.Parse("hero:10612001"));
            post.Post("烏", "", Goods.Parse("crow:2"));
            foreach (var letter in post.All) letter.At = Server.Clock.Now.AddDays(-90);
            return 0;
        });
        int heroes = CacheDataService.Instance.CardList.Count;
        game.Tap("mailBoxButton");
        int crows = CacheDataService.Instance.CrowList.Count;
        Open(game, "烏");
        game.Tap("completeButton", 1);
        Assert.Equal(crows + 1, CacheDataService.Instance.CrowList.Count);
        Assert.Equal(["英傑", "お知らせ", "お金", "お金"], Subjects(game));
        Open(game, "英傑");
        Assert.Equal("MailReceiving2View", game.Shown);
        game.Tap("completeButton", 1);
        Assert.Equal((heroes + 1, 5), (CacheDataService.Instance.CardList.Count, UserService.Instance.status.mailBoxCount.count - UserService.Instance.status.mailBoxCount.receivedCount));
        Open(game, "お知らせ");
        Assert.Equal("読むだけ", game.Text("body"));
        game.Tap("completeButton", 1);

        long money = UserService.Instance.resource.money;
        game.Tap("receiveAllButton");
        game.Tap("okButton");
        // What has stayed, what was too late, what came; then the box shows what is left.
        foreach (var (screen, count) in new[] { ("MailUnreceivingAll2View", 1), ("MailTimeOverMultipleView", 1), ("MailReceivingAll2View", 2) })
        {
            Assert.Equal((screen, count), (game.Shown, game.Host.World.FindAll<MailResult2>().Count()));
            game.Tap("completeButton", 1);
        }
        Assert.Equal(money + 70, UserService.Instance.resource.money);
        Assert.Equal(["いっぱい"], Subjects(game));
        game.Tap("receivedToggle");
        Assert.Equal(4, Subjects(game).Count());
        // Nobody has read yet what was received together.
        game.Host.Click(game.Host.World.FindAll<Mail2Mod>().First(row => row.Mail.subject == "お金").Object.Find("readButton")!);
        game.Play.Rest(0.5);
        Assert.Equal("使ってください", game.Text("body"));
        game.TapOnTop("completeButton");
        // They tell when they were opened, not when they came.
        var longAgo = game.Server.Change(_ => Server.Clock.Now.AddDays(-5));
        Assert.All(game.Host.World.FindAll<Mail2Mod>(), row => Assert.True(DateTime.Parse(row.Mail.updateAt) > longAgo));
        Assert.False(game.Host.Find<Button>("receiveAllButton").Usable);
        game.Tap("closeButton");
        Assert.Equal(("HomeView", 1), (game.Shown, Badge(game)));
    }

    // The server has opened the letters, but nobody hears of it.
    [Fact]
    public void WhatCameWithALostAnswerIsThereAllTheSame()
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me =>
        {
            me.Of<Letters>().All.Clear();
            me.Of<Letters>().Post("お金", "", Goods.Parse("money*70, coin*3"));
            me.Of<Letters>().Post("英傑", "", Goods.Parse("hero:10612001"));
            return 0;
        });
        var (heroes, money) = (CacheDataService.Instance.CardList.Count, UserService.Instance.resource.money);
        game.Tap("mailBoxButton");
        game.Server.Trouble.Next("_c=MailBox.open", Fault.Cut, 4);
        Open(game, "英傑");
        game.Play.Rest(1);
        Assert.Equal(("MailBox2View", heroes + 1), (game.Shown, CacheDataService.Instance.CardList.Count));
        Assert.Equal(["お金", "お金"], Subjects(game));

        game.Server.Trouble.Next("_c=MailBox.open", Fault.Cut, 4);
        game.Tap("receiveAllButton");
        game.Tap("okButton", 1);
        Assert.Equal(("MailBox2View", money + 70), (game.Shown, UserService.Instance.resource.money));
        Assert.Empty(Subjects(game));
    }

    [Fact]
    public void LettersComeOnTheirDayAndAThousandOfThemTurnQuickly()
    {
        using var game = new Game();
        game.Enter();
        Assert.Equal(3, Badge(game));
        game.Server.Clock.Advance(TimeSpan.FromDays(2));
        game.Server.Change(me =>
        {
            Assert.Contains(me.Of<Letters>().All, letter => letter.Subject == "川向こうの千鳥より");
            for (int i = 0; i < 1000; i++) me.Of<Letters>().Post($"{i}", "", Goods.Parse("money"));
            return 0;
        });
        game.Tap("mailBoxButton");
        Assert.Equal("999", Subjects(game).First());
        game.Host.Click(game.Host.Find("pageManager").Find("leftButton")!);
        game.Play.Rest(0.3);
        Assert.Equal("252 / 252", game.Text("pageNumText"));
    }

    [Fact]
    public void EachScreenOpensByItsNameAlone()
    {
        using var game = new Game();
        game.Enter();
        foreach (var screen in new[]
                 {
                     "MailBoxView", "MailReceiveAllConfirm2View", "MailReceiving2View", "MailUnreceiving2View", "MailTimeOverView", "MailReceivingAll2View", "MailUnreceivingAll2View",
                     "MailTimeOverMultipleView", "MailReceiveAllConfirmView", "MailReceivingView", "MailUnreceivingView", "MailReceivingAllView", "MailUnreceivingAllView",
                     "ChangeNameView", "ChangeNamePopUp", "PlayerInfoView", "OptionView", "ContactUsView",
                 })
        {
            ViewService.Instance.AddModalView(screen);
            game.Until(() => game.Shown == screen && game.Play.IsIdle, screen);
            game.Play.Top!.RemoveSelf();
        }
    }
}
