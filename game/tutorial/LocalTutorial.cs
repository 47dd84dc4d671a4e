namespace Tarnesk.Tutorial;

/// <summary>Holds a list of tutorial commands for <see cref="TutorialService.LoadLocalTutorial"/>. Whoever plays one fills it.</summary>
public class LocalTutorial : Singleton<LocalTutorial>
{
    readonly string _fileName = "scenario010711";

    public JsonObject TutorialData { get; set; }
    public JsonCollection JsonData { get; set; }

    public void Init() { }

    /// <summary>Reads the list that ships with the bundles, if there is one.</summary>
    public void ReadJsonData()
    {
        if (AssetBundleService.Instance?.LoadAsset<string>($"Common/Tutorial/{_fileName}.txt") is not { } text) return;
        TutorialData = Json.Deserialize(text);
        JsonData = TutorialData.collection ?? TutorialData.GetObject("commands")?.collection;
    }
}
