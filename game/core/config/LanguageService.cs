namespace Tarnesk;

/// <summary>The few texts that can be switched to another language, shown by <see cref="TextSetter"/>.</summary>
public class LanguageService : SingletonComponent<LanguageService>
{
    const string Table = "Language/LanguageList.csv";

    public readonly string[] LANGUAGE_LSIT = ["jp", "en"];

    // "id@jp" and so on.
    readonly Dictionary<string, string> datas = [];
    string rawData;

    [Scene] public int nativeLanguage;

    public bool LoadedLanguage => rawData != null;
    public string NativeString => LANGUAGE_LSIT[nativeLanguage];

    protected override void Started() => Run(Load());

    IEnumerator Load()
    {
        yield return Wait.Until(() => AssetBundleService.Instance.GetAssetBundleName(Table) != "");
        yield return AssetBundleService.Instance.LoadAssetAsync<string>(Table, Read, BundleCacheLevel.MIN, force: true);
    }

    // The first line holds the ids, every other one a language and its texts.
    void Read(string file)
    {
        rawData = file;
        if (file == null || CSVHelper.Parse(file) is not [var ids, .. var languages]) return;
        foreach (var cells in languages)
            foreach (var (id, text) in ids.Zip(cells).Skip(1)) datas.TryAdd($"{id}@{cells[0]}", text);
        Refresh();
    }

    public string Text(string id) => $"{id}@{NativeString}" is var key && datas.TryGetValue(key, out var text) ? text : $"!key [{key}] is not exist";

    public void SwitchLanguage(int language)
    {
        nativeLanguage = language;
        Refresh();
    }

    static void Refresh()
    {
        foreach (var setter in World.Current.FindAll<TextSetter>()) setter.UpdateText();
    }
}
