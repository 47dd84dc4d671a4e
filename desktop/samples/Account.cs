using Tarnesk;
using Tarnesk.Models;
using Server;

namespace Desktop;

public static partial class Samples
{
    static ViewContext ChangeNamePopUp() => new ChangeNamePopUp.Context { name = "霧の渡り鳥", costNeed = 300 };

    /// <summary>Letters of every kind, on three pages.</summary>
    static void MailBox2View(QuickStart game) => game.Server.Change(me =>
    {
        me.Of<Letters>().Post("川向こうの千鳥より", "新しい灯籠を作りました。\nお部屋の隅に、よかったら。", Goods.Parse("40010001"));
        me.Of<Letters>().Post("茶屋の兄より", "団子、多めに作りました。", Goods.Parse("16010002*12, coin*1500, recipe:" + me.World.Equipment.Keys.Last()));
        me.Of<Letters>().Post("旅の途中で", "あなたの噂を聞きました。\nひとり、連れていってください。", Goods.Parse("crow:2, hero:10612001"));
        return 0;
    });

    static Mail Letter => new()
    {
        mailId = 1, subject = "里の菓子屋より", mailText = "英傑のみなさんに、ひとつずつ。\n甘いものは、贈ると信頼が深まります。", obtainType = "item", obtainName = "金平糖",
        obtainNum = "5", obtainCount = 5, iconId = 1018, item_id = 16010001, expireDate = "2030-04-01 12:00:00",
    };
    static Mail Hero => new()
    {
        mailId = 2, subject = "旅の途中で", mailText = "", obtainType = "card", obtainName = "トメ", obtainNum = "1", obtainCount = 1, iconId = 10612001, rarity = 3, jobRank = 1, expireDate = "",
    };

    static ViewContext? MailLetterView(string screen) => ViewContext.Of(screen, "mail", screen.StartsWith("MailUn") ? Hero : Letter);

    static ViewContext? MailListView(string screen)
    {
        var list = (MailListContext?)ViewContext.Of(screen, "mails", new List<Mail> { Letter, Hero });
        var (isPeriod, received) = (screen.Contains("TimeOver") ? 0 : 1, screen.StartsWith("MailReceiving"));
        list?.result = new() { statusList = [new() { mailId = 1, isPeriod = isPeriod, received = received }, new() { mailId = 2, isPeriod = isPeriod, received = received }] };
        return list;
    }
}
