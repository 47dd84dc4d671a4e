using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server.Calls;

sealed class User : CallGroup
{
    const int MostWidth = 16;

    internal override object InUser
    {
        get
        {
            var level = Server.Growth.Level(Me.Profile.Exp);
            var main = Me.Find(Me.Profile.MainCard) ?? Me.Roster.Heroes.FirstOrDefault();
            var hero = main is null ? null : World.Heroes[main.Id];
            return new
            {
                status = new
                {
                    status = 1,
                    Me.Profile.Nickname,
                    deckMax = Me.Decks.Count,
                    deckCostMax = 100,
                    level,
                    Me.Profile.Exp,
                    startExp = Server.Growth.Start(level),
                    nextExp = Server.Growth.Start(level + 1),
                    isAdult = 1,
                    isTrustHome = main is not null && Me.IsLonely(main),
                    requestAt = Clock.Now.Wire(),
                },
                resources = new
                {
                    Me.Purse.Magic,
                    free = Me.Purse.Magic - Me.Purse.PaidMagic,
                    pay = Me.Purse.PaidMagic,
                    Me.Purse.Money,
                    maxMoney = Purse.Most,
                    Me.Purse.BattleCoin,
                    maxBattleCoin = Purse.Most,
                    Me.Purse.LapisLazuli,
                    resource_1 = Me.Purse.Resources[0],
                    resource_2 = Me.Purse.Resources[1],
                    resource_3 = Me.Purse.Resources[2],
                    resource_4 = Me.Purse.Resources[3],
                    max_resource_1 = Purse.MostResource,
                    max_resource_2 = Purse.MostResource,
                    max_resource_3 = Purse.MostResource,
                    max_resource_4 = Purse.MostResource,
                },
                mainCard = new
                {
                    mainCardId = hero?.Id ?? 0,
                    mainCardSeqId = main?.Seq ?? 0,
                    mainCardRarity = hero?.Rarity ?? 0,
                    mainCardColorType = 0,
                    mainCardTrustLevel = main is null ? 0 : Cards.TrustLevel(main),
                    jobRank = main?.Rank ?? 1,
                },
                backgrounds = Me.Of<Backgrounds>().Json,
            };
        }
    }

    internal override object AtHome => new { userOpen = Opened(Me), buildStatus = Buildings(Me) };

    public static object Opened(Player me) => new { isCardQuestOpened = me.IsOpen("stories"), isExpeditionOpened = me.IsOpen("expedition"), isBattleTowerOpened = me.IsOpen("tower"),
        isCardGiftOpened = true };

    /// <summary>Those that are not sent are not open yet.</summary>
    public static object Buildings(Player me) => new[] { "garden", "smithy", "strategy" }.Where(me.IsOpen).ToDictionary(id => id, id =>
    {
        var house = me.Of<Town>().Of(id);
        // What has been raised is open again, also before the player has looked at it in the town.
        return new { house.Level, State = house.IsReady ? "0" : house.State };
    });

    public object SetUserSettings(string settings)
    {
        try
        {
            if (JsonNode.Parse(settings) is not JsonObject) throw new Refusal("the settings are no object");
        }
        catch (JsonException)
        {
            throw new Refusal("the settings are no JSON");
        }
        Me.Profile.Settings = settings;
        Me.Profile.SettingsVersion++;
        return new { updateAt = Me.Profile.SettingsVersion };
    }

    public static JsonObject Settings(Player me)
    {
        var settings = JsonNode.Parse(me.Profile.Settings)!.AsObject();
        settings["update_at"] = me.Profile.SettingsVersion;
        return settings;
    }

    /// <summary>What the side menu shows.</summary>
    public object GetOpenedCleared() => new
    {
        building = Buildings(Me),
        status = Wire.Join(Opened(Me), new { isGardenOpened = Me.IsOpen("garden"), isSmithyOpened = Me.IsOpen("smithy"), isStrategyOpened = Me.IsOpen("strategy") }),
        count = new { mailRemainCount = Me.Of<Letters>().All.Count(letter => !letter.Opened), missionAttainsCount = Server.Mission.Waiting(Me).Count() },
    };

    public object CheckAvailableNickname(string name) => new { resultCode = Fault(name) is null ? 0 : Width(name) > MostWidth ? 2 : 1 };

    public object SetGuestName(string name)
    {
        if (Fault(name) is not null) return new { resultCode = 1 };
        Me.Profile.Nickname = name;
        return new { resultCode = 0 };
    }

    /// <summary>Status 0 asks whether it is good and what it costs, 1 does it. The first lesson asks for a name, and one more is free.</summary>
    public object UpdateNickname(string name, int status)
    {
        const int good = 0, changed = 1, refused = -1, tooLittleMagic = -4;
        var isLesson = Me.Profile.Tutorials.ContainsKey(Tutorial.First);
        var price = Me.Profile.Renamed && !isLesson && name != Me.Profile.Nickname ? World.Price("name") : 0;
        if (Fault(name) is { } fault) return new { code = refused, msg = fault, needMagic = price };
        if (Me.Purse.Magic < price) return new { code = tooLittleMagic, msg = "魔石が足りません。", needMagic = price };
        if (status == 0) return new { code = good, msg = "", needMagic = price };
        // The same name comes again when the first answer was lost.
        if (name != Me.Profile.Nickname)
        {
            Me.Pay(price);
            Me.Profile.Nickname = name;
            Me.Profile.Renamed |= !isLesson;
        }
        return new { code = changed, msg = "", needMagic = price };
    }

    /// <summary>Latin letters are half as wide as Japanese ones.</summary>
    static int Width(string name) => name.EnumerateRunes().Sum(rune => rune.IsAscii ? 1 : 2);

    static string? Fault(string name) => name.Length == 0 ? "名前を入力してください。" : Width(name) > MostWidth ? "名前が長すぎます。短くしてください。"
        : name.EnumerateRunes().Any(rune => System.Text.Rune.IsControl(rune) || System.Text.Rune.IsWhiteSpace(rune) || rune.Value is '<' or '>') ? "使えない文字が入っています。" : null;

    /// <summary>Nobody is asked for papers here.</summary>
    public object CheckRealname(string name, string id, string number) => new { resultCode = 1, message = "" };
}
