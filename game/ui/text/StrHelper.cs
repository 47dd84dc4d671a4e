namespace Tarnesk;

/// <summary>The texts that the player reads, by six-digit text ids.</summary>
public static class StrHelper
{
    const string Content = "StrList/StrListContent.json";

    // In the order of the file. Screens are built beside the frames, so it is only ever replaced whole.
    static OrderedDictionary<string, string> texts = [];

    /// <summary>Takes the texts from the bundles.</summary>
    public static void LoadContent()
    {
        if (AssetBundleService.Instance.LoadAsset<string>(Content) is { } json) LoadContent(json);
        else Log.Info(" !!! load str json  is null ");
        ErrorService.UpdateErrorMessages();
        LoadingLogoLight.UpdateStaticPattern();
        AssetBundleService.Instance.UnloadAsset(Content, true);
    }

    /// <summary>[{"strKey": "300363", "strValue": "…"}, …]; the first text of an id counts.</summary>
    public static void LoadContent(string json)
    {
        var read = new OrderedDictionary<string, string>();
        foreach (var entry in Json.Deserialize(json)?.collection ?? [])
            if ((string)entry?.GetObject("strKey") is { } key) read.TryAdd(key, (string)entry.GetObject("strValue"));
        texts = read;
        Log.Info($"StrHelper start LoadContent Done {texts.Count}");
    }

    /// <summary>Null for an id that is unknown.</summary>
    public static string ConvertStr(string key)
    {
        if (key != null && texts.TryGetValue(key, out var text)) return text;
        Log.Info(key == null ? " !!! StrHelper function ConvertStr key is null " : $" !!! StrHelper function ConvertStr key is void {key}");
        return null;
    }

    /// <summary>With the values in the places {0}, {1} … of the text.</summary>
    public static string ConvertFormatStr(string key, params object[] args)
    {
        if (!texts.TryGetValue(key, out var text))
        {
            Log.Info($" !!! StrHelper function ConvertFormatStr key is void {key}");
            return null;
        }
        try { return string.Format(CultureInfo.InvariantCulture, text, args); }
        catch (FormatException) { return text; }
    }

    /// <summary>A player's words in the midst of others: what looks like a mark for colour or size is shown as well.</summary>
    public static string AsWritten(string words) => words?.Replace('<', '＜');

    /// <summary>The id of a text, or the text itself when it has none.</summary>
    public static string GetKeyFromStrValue(string value) => texts.FirstOrDefault(entry => entry.Value == value).Key ?? value;
}
