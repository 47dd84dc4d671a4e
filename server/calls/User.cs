using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server.Calls;

internal sealed class User : CallGroup
{
    private const int LongestName = 12, RenamePrice = 300;

    public static readonly object Opened = new { isCardQuestOpened = true, isExpeditionOpened = true, isBattleTowerOpened = true, isCardGiftOpened = true };
    public static object Buildings(Player me) => new[] { "garden", "smithy", "strategy" }.ToDictionary(id => id, id =>
    {
        var house = me.Of<Town>().Of(id);
        return new { house.Level, house.State };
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
        status = new { isCardQuestOpened = true, isExpeditionOpened = true, isBattleTowerOpened = true, isCardGiftOpened = true, isGardenOpened = true,
            isSmithyOpened = true, isStrategyOpened = true },
        count = new { mailRemainCount = Me.Of<Letters>().All.Count(letter => !letter.Opened), missionAttainsCount = Mission.Attained(Me).Count() },
    };

    public object CheckAvailableNickname(string name) => new { resultCode = Fault(name) is null ? 0 : name.Length > LongestName ? 2 : 1 };

    public object SetGuestName(string name)
    {
        if (Fault(name) is not null) return new { resultCode = 1 };
        Me.Profile.Nickname = name;
        return new { resultCode = 0 };
    }

    /// <summary>Status 0 asks what it would cost, 1 does it. The first new name is free.</summary>
    public object UpdateNickname(string name, int status)
    {
        var price = Me.Profile.Renamed ? RenamePrice : 0;
        var fault = Fault(name) ?? (Me.Purse.Magic < price ? "魔石が足りません。" : null);
        if (fault is not null) return new { code = 0, msg = fault, needMagic = price };
        if (status == 0) return new { code = 1, msg = "", needMagic = price };
        Me.Pay(price);
        (Me.Profile.Nickname, Me.Profile.Renamed) = (name, true);
        return new { code = 1, msg = "", needMagic = price };
    }

    private static string? Fault(string name) => name.Trim().Length == 0 ? "名前を入力してください。" : name.Length > LongestName ? $"名前は{LongestName}文字までです。"
        : name.EnumerateRunes().Any(rune => System.Text.Rune.IsControl(rune) || rune.Value is '<' or '>') ? "使えない文字が入っています。" : null;

    /// <summary>Nobody is asked for papers here.</summary>
    public object CheckRealname(string name, string id, string number) => new { resultCode = 1, message = "" };
}
