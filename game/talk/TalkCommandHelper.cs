namespace Tarnesk;

/// <summary>What both story players read out of a script.</summary>
public static class TalkCommandHelper
{
    /// <summary>A page may come as an object; its values are the records.</summary>
    public static JsonCollection Dictionary2Collection(JsonDictionary dictionary) => new(dictionary?.Values);

    /// <summary>Whether the older player passes a command over while it skips.</summary>
    public static bool CheckSkippable(string commandName) =>
        commandName is not ("show_background" or "hide_background" or "selection" or "jump" or "battle" or "end");

    /// <summary>One second when the text tells none.</summary>
    public static float ParseMilliSecToSec(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float milliseconds) ? milliseconds * 0.001f : 1;

    public static float ParseMilliSecToSec(JsonObject value) => value == null ? 0 : (float)value * 0.001f;
}
