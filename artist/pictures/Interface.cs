namespace Artist.Pictures;

/// <summary>The small pictures that screens name, such as "icon/money".</summary>
static class Interface
{
    const string Red = "a83228", Blue = "2c4a8c", Green = "2f7050", Violet = "643c90", Brown = "7a4e2a", Slate = "46506a", Amber = "c08420";

    static Action<SKCanvas> Item(string name) => Icons.All["item"][name];
    static Action<SKCanvas> Arms(string name) => Icons.All["equipment"][name];
    static Action<SKCanvas> Badge(string name) => Icons.All["badge"][name];
    static Action<SKCanvas> Money(string name) => Icons.All["currency"][name];

    static readonly Dictionary<string, Action<SKCanvas>> Signs = new()
    {
        ["icon/money"] = Money("money"), ["icon/magic"] = Money("magic"), ["icon/battleCoin"] = Money("battlecoin"), ["icon/jewel"] = Money("jewel"), ["icon/lapisLazuli"] = Icons.Signs["lapis"],
        ["icon/resource1"] = Money("baibing"), ["icon/resource2"] = Money("rongjiu"), ["icon/resource3"] = Money("qingstone"), ["icon/resource4"] = Money("zhangzi"),
        ["icon/level"] = Icons.Medal(Slate, Icons.Letter("級")), ["icon/kindling"] = Icons.Medal(Red, Item("ember")), ["icon/exp"] = Icons.Medal(Violet, Icons.Signs["star"]),
        ["icon/material"] = Icons.Medal(Brown, Item("hammer")), ["icon/rune"] = Icons.Medal(Blue, Icons.Letter("印")),
        ["icon/time"] = Badge("time"), ["icon/lock"] = Badge("lock"), ["icon/check"] = Badge("check"), ["icon/alert"] = Badge("alert"), ["icon/new"] = Badge("new"),
        ["icon/leader"] = Badge("leader"), ["icon/heart"] = Badge("heart"), ["icon/count"] = Badge("count"), ["icon/star"] = Icons.Signs["star"],
        ["icon/guide"] = WholeBird,
        ["icon/settings"] = Icons.Signs["gear"], ["icon/sound"] = Icons.Signs["speaker"], ["icon/ticket"] = Item("ticket"), ["icon/gift"] = Icons.Signs["gift"],
        ["icon/attack"] = Icons.Signs["swords"], ["icon/defence"] = Arms("iron_cuirass"), ["icon/life"] = Badge("heart"), ["icon/speed"] = Item("feather"), ["icon/soul"] = Money("magic"),

        ["home/home"] = Icons.Medal(Slate, Icons.Signs["house"]), ["home/title"] = Icons.Medal(Violet, Icons.Signs["gate"]),
        ["home/quest"] = Icons.Medal(Red, Icons.Signs["swords"]), ["home/gacha"] = Icons.Medal(Violet, Icons.Signs["circle"]), ["home/unit"] = Icons.Medal(Blue, Icons.Signs["people"]),
        ["home/formation"] = Icons.Medal(Amber, Arms("helmet")), ["home/facility"] = Icons.Medal(Green, Icons.Signs["house"]), ["home/tower"] = Icons.Medal(Brown, Icons.Signs["tower"]),
        ["home/expedition"] = Icons.Medal(Green, Icons.Signs["map"]), ["home/event"] = Icons.Medal(Amber, Item("lantern")), ["home/story"] = Icons.Medal(Blue, Item("book")),
        ["home/news"] = Icons.Medal(Red, Icons.Signs["horn"]), ["home/beginner"] = Icons.Medal("f0e8c8", Icons.Signs["sprout"]), ["home/mission"] = Icons.Medal(Amber, Item("scroll")),
        ["home/inventory"] = Icons.Medal(Blue, Icons.Signs["bag"]), ["home/shop"] = Icons.Medal(Brown, Money("money")), ["home/mail"] = Icons.Medal(Green, Icons.Signs["letter"]),
        ["home/gift"] = Icons.Medal(Violet, Icons.Signs["gift"]), ["home/settings"] = Icons.Medal(Slate, Icons.Signs["gear"]), ["home/login"] = Icons.Medal(Red, Icons.Signs["calendar"]),
        ["home/smithy"] = Icons.Medal(Red, Item("hammer")), ["home/garden"] = Icons.Medal(Green, Item("herb")), ["home/pavilion"] = Icons.Medal(Blue, Item("tea")),
        ["home/worship"] = Icons.Medal(Violet, Item("bell")), ["home/collection"] = Icons.Medal(Brown, Item("book")), ["home/music"] = Icons.Medal(Slate, Arms("pine_lute")),
        ["home/furnish"] = Icons.Medal(Red, Furniture.Sign("table", 2, 2)), ["home/box"] = Icons.Medal(Amber, Furniture.Sign("chest", 2, 1)), ["home/guests"] = Icons.Medal(Blue, Item("book")),
        ["home/visit"] = Icons.Medal(Green, Icons.Signs["gate"]), ["home/view"] = Icons.Medal(Slate, Icons.Signs["eye"]), ["home/share"] = Icons.Medal(Violet, Icons.Signs["painting"]),
        ["home/help"] = Icons.Medal(Blue, Icons.Letter("?")), ["home/friend"] = Icons.Medal(Green, Icons.Signs["people"]),

        ["mission/1"] = Icons.Tile(Red, Icons.Signs["swords"]), ["mission/2"] = Icons.Tile(Violet, Icons.Signs["circle"]), ["mission/3"] = Icons.Tile(Blue, Arms("iron_cuirass")),
        ["mission/4"] = Icons.Tile(Green, Icons.Signs["map"]), ["mission/5"] = Icons.Tile(Violet, Item("herb")), ["mission/6"] = Icons.Tile(Brown, Icons.Signs["calendar"]),
        ["mission/7"] = Icons.Tile(Blue, Icons.Signs["bag"]),
        ["mission/daily"] = Icons.Medal(Red, Icons.Letter("日")), ["mission/weekly"] = Icons.Medal(Blue, Icons.Letter("週")), ["mission/special"] = Icons.Medal(Violet, Icons.Letter("特")),
        ["mission/secret"] = Icons.Medal(Slate, Icons.Letter("秘")), ["mission/event"] = Icons.Medal(Amber, Icons.Letter("祭")),

        ["growth/101"] = Icons.Medal(Amber, Icons.Letter("昇")), ["growth/102"] = Icons.Medal(Violet, Icons.Letter("覚")), ["growth/103"] = Icons.Medal(Red, Icons.Letter("突")),
        ["growth/801"] = Icons.Medal(Slate, Icons.Letter("鏡")), ["growth/998"] = Icons.Medal(Blue, Icons.Letter("縁")), ["growth/999"] = Icons.Medal(Blue, Icons.Letter("縁")),

        ["campaign/1"] = Icons.Medal("d04a78", Icons.Signs["gift"]), ["campaign/2"] = Icons.Medal("e08a30", Icons.Signs["gift"]), ["campaign/3"] = Icons.Medal("8a5ad0", Icons.Signs["gift"]),
        // What letters bring, by the server's words.
        ["mail/book"] = Icons.Signs["letter"], ["mail/zero"] = Icons.Signs["horn"], ["mail/set"] = Icons.Signs["gift"], ["mail/crow"] = Bird,
        ["mail/money"] = Money("money"), ["mail/magic"] = Money("magic"), ["mail/battle_coin"] = Money("battlecoin"), ["mail/lapis_lazuli"] = Icons.Signs["lapis"],
        ["mail/resource_1"] = Money("baibing"), ["mail/resource_2"] = Money("rongjiu"), ["mail/resource_3"] = Money("qingstone"), ["mail/resource_4"] = Money("zhangzi"),
        // The ground of a job of the first rank: a light half and a dark one.
        ["job/holy"] = Half(-60, "f4e2b0"), ["job/dark"] = Half(0, "5a3c8c"), ["job/frame"] = c => { using var rim = Icons.RoundRect(-42, -42, 42, 42, 42); c.Stroke(rim, Rgb("e8b84c"), 6); },
        ["tribe/1"] = Icons.Medal("c8a040", Icons.Letter("天")), ["tribe/2"] = Icons.Medal("7a5a3a", Icons.Letter("地")), ["tribe/3"] = Icons.Medal("a83a34", Icons.Letter("人")),
        ["generation/1"] = Icons.Medal("8a6a3a", Icons.Letter("一")), ["generation/2"] = Icons.Medal("2f7a60", Icons.Letter("二")), ["generation/3"] = Icons.Medal("2c5a9c", Icons.Letter("三")),
        ["generation/4"] = Icons.Medal("6a3a9c", Icons.Letter("四")), ["generation/6"] = Icons.Medal("c04a78", Icons.Letter("縁")),
        ["rank/plum"] = Icons.Medal("c84a6c", Icons.Letter("梅", "ffe8ee")), ["rank/bamboo"] = Icons.Medal("4a8a4c", Icons.Letter("竹", "f0ffe0")), ["rank/pine"] = Icons.Medal("d8a020", Icons.Letter("松", "fff8e0")),

        // What a lamp at the altars does: better heroes.
        ["boost/1"] = Icons.Medal(Violet, Icons.Signs["star"]),
        ["strategy/1"] = Icons.Medal(Slate, Icons.Letter("基")), ["strategy/2"] = Icons.Medal(Red, Icons.Letter("英")), ["strategy/3"] = Icons.Medal(Violet, Icons.Letter("霊")),
        ["strategy/4"] = Icons.Medal(Blue, Icons.Letter("属")), ["strategy/5"] = Icons.Medal(Green, Icons.Letter("異")), ["strategy/6"] = Icons.Medal(Amber, Icons.Letter("能")),
        ["expect/1"] = Icons.Medal(Slate, Icons.Letter("難")), ["expect/2"] = Icons.Medal(Blue, Icons.Letter("並")), ["expect/3"] = Icons.Medal(Green, Icons.Letter("良")),
        ["expect/4"] = Icons.Medal(Amber, Icons.Letter("優")), ["expect/5"] = Icons.Medal(Red, Icons.Letter("極")),
        ["tower/rank1"] = Icons.Medal("d8a020", Icons.Letter("壱", "fff8e0")), ["tower/rank2"] = Icons.Medal("8a98b0", Icons.Letter("弐", "f4f8ff")),
        ["tower/rank3"] = Icons.Medal("a8643c", Icons.Letter("参", "ffe8d0")), ["tower/rank4"] = Icons.Medal(Slate, Icons.Letter("位", "d8e0f0")),
    };

    // The guide's head and shoulders.
    static void Bird(SKCanvas c)
    {
        c.Scale(0.62f);
        foreach (var (part, x, y) in new[] { ("body", 0, 46), ("scarf", 0, 26), ("head", 0, -8), ("eyes_normal", 0, -6), ("beak", 0, 12), ("hat", 0, -52) })
        {
            c.Save();
            c.Translate(x, y);
            Guide.All[part](c);
            c.Restore();
        }
    }

    // The guide as he stands beside news.
    static void WholeBird(SKCanvas c)
    {
        c.Scale(0.47f);
        foreach (int side in new[] { -1, 1 }) Place("wing", side * 41, 46, side * 14, side);
        foreach (var (part, y) in new[] { ("body", 36), ("scarf", 6), ("head", -32), ("eyes_normal", -30), ("beak", -14) }) Place(part, 0, y);
        Place("hat", 4, -76, 5);

        void Place(string part, float x, float y, float turn = 0, int wide = 1)
        {
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(-turn);
            c.Scale(wide, 1);
            Guide.All[part](c);
            c.Restore();
        }
    }

    static Action<SKCanvas> Half(float left, string colour) => c =>
    {
        c.Save();
        c.ClipRect(new(left, -60, left + 60, 60));
        using (var disc = Icons.RoundRect(-40, -40, 40, 40, 40)) c.Fill(disc, Rgb(colour));
        c.Restore();
    };

    public static IEnumerable<Work> Works() =>
    [
        // Those of the home screen and the guide are seen large.
        .. Signs.Select(sign => PictureBook.Sign("Common/Images/" + sign.Key, sign.Key.StartsWith("home/") || sign.Key == "icon/guide" ? 240 : 96, sign.Value, Writing.Face.FamilyName)),
        .. Icons.All["element"].Keys.Select(name => PictureBook.Sign("Common/Images/element/" + name, 64, Icons.All["element"][name])),
        .. Icons.All["job"].Keys.Select(name => PictureBook.Sign("Common/Images/job/" + name, 64, Icons.Tile("46508c", c => { c.Scale(1.55f); Icons.All["job"][name](c); }))),
        .. Icons.All["chest"].Keys.Select(name => PictureBook.Sign("Common/Images/chest/" + name, 120, Icons.All["chest"][name])),
        .. Enumerable.Range(1, 6).Select(rarity => Stars(rarity)), EmptyCard(),
        // Equipment: how many places for runes it has, and how rare it is.
        .. new[] { "a8643c", "8a98b0", "d8a020" }.Select((colour, i) => PictureBook.Sign($"Common/Images/level/{i + 1}", 48, Icons.Medal(colour, Icons.Letter($"{i + 1}", "fff8e8")), Writing.Face.FamilyName)),
        .. Enumerable.Range(1, 6).Select(rarity => PictureBook.Picture($"Common/Images/quality/{rarity}", 96, 96, c => Icons.Frame(c, rarity, 96, 96))),
        .. "一二三四五六七八九".Select((number, index) => PictureBook.Sign($"Common/Images/squad/{index + 1}", 64, Icons.Tile(Blue, Icons.Letter($"{number}")), Writing.Face.FamilyName)),
        .. new[] { ("red", "d84a5a"), ("yellow", "e8b848"), ("green", "5aa860") }.Select(colour => PictureBook.Picture("Common/Images/bar/" + colour.Item1, 88, 22, c =>
        {
            using var bar = Icons.RoundRect(1, 2, 87, 20, 4);
            c.Form(bar, Rgb(colour.Item2), 1.2f, 5);
        })),
        // The game writes one of the names in its own way.
        .. new[] { ("blonze", "bronze"), ("silver", "silver"), ("gold", "gold"), ("black", "black") }.Select(kind => PictureBook.Sign("Common/Images/treasure/" + kind.Item1, 72, Icons.All["chest"][kind.Item2 + "_closed"])),
    ];

    // A place in a list of heroes that nobody takes.
    static Work EmptyCard() => PictureBook.Picture("Common/Images/card/empty", 176, 246, c =>
    {
        using var field = Icons.RoundRect(5, 5, 171, 241, 12);
        c.Fill(field, Rgb("141a38").Alpha(0.5f));
        c.Stroke(field, Rgb("8fa0d8").Alpha(0.35f), 2);
    });

    static Work Stars(int rarity) => PictureBook.Picture($"Common/Images/rarity/{rarity}", 20 * 6, 24, c =>
    {
        for (int i = 0; i < rarity; i++)
        {
            c.Save();
            c.Translate(60 + (i - (rarity - 1) / 2f) * 19, 12);
            c.Scale(0.23f);
            Icons.Signs["star"](c);
            c.Restore();
        }
    }, scale: 2);
}
