using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The parts of the main story, after the prologue.</summary>
public class ScenarioCollectionMainView : CollectionPage<PartIcon>
{
    public class Context : ViewContext
    {
        [Needed] public ScenarioCollectionMainQuests quests;
    }

    protected override void OnClickBackButton() => ViewService.Instance.ChangeView(new ScenarioCollectionView.Context());

    /// <summary>Comes back after the prologue, with the stories as they are now.</summary>
    public static void Return() => ViewService.Instance.Run(ServerCalls.Fetch(Commands.ScenarioCollection.GetScenarioCollections(),
        body => ViewService.Instance.ChangeView(new Context { quests = new(body.GetObject("main_quests")?.dictionary ?? []) }), "回想中にエラーが発生しました。"));

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var quests = viewLoadEvent.GetContext<Context>().quests;
        NewEntry().Button.Clicked += () => ViewService.Instance.ChangeView(new PrologueView.Context { isDemoCollection = true });
        yield return StoryTitles.Load(quests.parts.Keys.Select(PartIcon.PictureOf));
        foreach (var partId in quests.parts.Keys) NewEntry().Initialize(partId, quests);
    }
}

public class ScenarioCollectionSelectChapterView : CollectionPage<ChapterIcon>
{
    public class Context : ViewContext
    {
        public string partId;
        [Needed] public ScenarioCollectionMainQuests quests;
    }

    Context context;

    protected override void OnClickBackButton() => ViewService.Instance.ChangeView(new ScenarioCollectionMainView.Context { quests = context.quests });

    // The music of the page before goes on.
    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) { }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        if (!context.quests.parts.TryGetValue(context.partId, out var part)) yield break;
        StoryTitles.Describe(description, "300550", context.partId, part.partName);
        yield return StoryTitles.Load(part.chapters.Keys.Select(chapterId => ChapterIcon.PictureOf(context.partId, chapterId)));
        foreach (var chapterId in part.chapters.Keys) NewEntry().Initialize(context.partId, chapterId, context.quests);
    }
}

public class ScenarioCollectionSelectStoryView : CollectionPage<StoryIcon>
{
    public class Context : ViewContext
    {
        public string partId, chapterId;
        [Needed] public ScenarioCollectionMainQuests quests;
    }

    Context context;

    protected override void OnClickBackButton() =>
        ViewService.Instance.ChangeView(new ScenarioCollectionSelectChapterView.Context { partId = context.partId, quests = context.quests });

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        if (!context.quests.parts[context.partId].chapters.TryGetValue(context.chapterId, out var chapter)) yield break;
        StoryTitles.Describe(description, "300566", context.chapterId, chapter.chapterName);
        foreach (var stageId in chapter.stages.Keys) NewEntry().Initialize(context.partId, context.chapterId, stageId, context.quests);
    }
}

public class PartIcon : CollectionEntry
{
    [Scene] Image image;

    public static string PictureOf(string partId) => ImageHelper.GetPartButtonIconPath(int.Parse(partId, CultureInfo.InvariantCulture));

    public void Initialize(string partId, ScenarioCollectionMainQuests quests)
    {
        StoryTitles.Show(image, PictureOf(partId));
        Open(new ScenarioCollectionSelectChapterView.Context { partId = partId, quests = quests });
    }
}

public class ChapterIcon : CollectionEntry
{
    [Scene] Image image;

    public static string PictureOf(string partId, string chapterId) =>
        ImageHelper.GetChapterButtonIconPath(1000000 + 1000 * long.Parse(partId, CultureInfo.InvariantCulture) + long.Parse(chapterId, CultureInfo.InvariantCulture));

    public void Initialize(string partId, string chapterId, ScenarioCollectionMainQuests quests)
    {
        StoryTitles.Show(image, PictureOf(partId, chapterId));
        Open(new ScenarioCollectionSelectStoryView.Context { partId = partId, chapterId = chapterId, quests = quests });
    }
}

public class StoryIcon : StoryEntry
{
    public void Initialize(string partId, string chapterId, string stageId, ScenarioCollectionMainQuests quests)
    {
        var story = quests.parts[partId].chapters[chapterId].stages[stageId];
        Show(story.questName, story.questId, CollectionTalk3View.CollectionType.ScenarioCollectionMain,
            new ScenarioCollectionSelectStoryView.Context { partId = partId, chapterId = chapterId, quests = quests });
    }
}

/// <summary>The pictures and headings of parts and chapters.</summary>
static class StoryTitles
{
    // The texts of the numbers one to fifteen.
    static readonly string[] Numerals =
    [
        "300012", "300013", "300014", "300015", "300016", "300017", "300018", "300019", "300020", "300031",
        "300545", "300546", "300547", "300548", "300549",
    ];

    public static IEnumerator Load(IEnumerable<string> pictures)
    {
        using var loads = new CoroutineUnifier(AssetBundleService.Instance);
        foreach (var path in pictures) loads.Add(AssetBundleService.Instance.LoadAssetAsyncCoroutine<Sprite>(path, null, BundleCacheLevel.MAX, true));
        yield return loads.Wait();
    }

    public static void Show(Image image, string path)
    {
        if (AssetBundleService.Instance.LoadAsset<Sprite>(path) is { } sprite) image.Sprite = sprite;
    }

    public static void Describe(Text description, string textId, string id, string name)
    {
        if (int.TryParse(id, CultureInfo.InvariantCulture, out int number) && number >= 1 && number <= Numerals.Length)
            description.Value = StrHelper.ConvertFormatStr(textId, StrHelper.ConvertStr(Numerals[number - 1]), name);
    }
}
