using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server.Calls;

internal sealed class User : CallGroup
{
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
}
