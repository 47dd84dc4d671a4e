using Tarnesk.Development;

namespace Tarnesk;

/// <summary>The stories of past events, to be read again: a picture for each event.</summary>
public class FestivalQuestView : CollectionPage<FestivalQuestIcon>
{
    public class Context : ViewContext
    {
        public JsonCollection quests;
        /// <summary>The part to open at; "0" is none.</summary>
        public string selectPartId = "0";
    }

    protected override void OnClickBackButton() => ViewService.Instance.ChangeView(new ScenarioCollectionView.Context());

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var quests = context.quests ?? [];
        var parts = quests.Select(part => int.Parse(part.dictionary.GetValue("part_id", "0"))).ToList();
        foreach (int part in parts) yield return AssetBundleService.Instance.LoadAssetBundleAsync($"QuestTitles2/EventPartImages/3{part:000}", level: BundleCacheLevel.MAX);
        for (int i = 0; i < quests.Count; i++) NewEntry().Initialize(i, quests);
        if (context.selectPartId == "0") yield break;
        int page = parts.FindIndex(part => $"{part}" == context.selectPartId) / scrollPager.horizontalContentSize;
        for (; page > 0; page--) scrollPager.OnClickLeftButton();
    }
}

public class FestivalQuestIcon : CollectionEntry
{
    string partId;

    public string GetPartId() => partId;

    public void Initialize(int dispId, JsonCollection quests)
    {
        partId = quests[dispId].dictionary.GetValue("part_id", "0");
        Button.Face.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetFestivalPartButtonIconPath(int.Parse(partId))) ?? Button.Face.Sprite;
        Button.Clicked += () => OnClickFestivalButton(dispId, quests);
    }

    /// <summary>Some events have a page of their own for their stories.</summary>
    public void OnClickFestivalButton(int dispId, JsonCollection quests)
    {
        var eventId = quests[dispId].dictionary.GetValue("event_id", "0");
        if (eventId == "0") ViewService.Instance.ChangeView(new FestivalQuestSelectStoryView.Context { dispId = dispId, quests = quests });
        else ViewService.Instance.ChangeView($"Event{eventId}StoryView", new QuestBranchMainPageView.Context { fromCollection = true, quests = quests });
    }
}

/// <summary>The stories of one event.</summary>
public class FestivalQuestSelectStoryView : CollectionPage<FestivalStoryIcon>
{
    public class Context : ViewContext
    {
        /// <summary>The place of the event in the list.</summary>
        public int dispId;
        public JsonCollection quests;
    }

    Context context;

    protected override void OnClickBackButton() => ViewService.Instance.ChangeView(new FestivalQuestView.Context { quests = context.quests });

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        if (context.quests?.ElementAtOrDefault(context.dispId)?.dictionary is not { } part) yield break;
        description.Value = part.GetValue("part_name", "");
        foreach (var stageId in (part.GetObject("stages")?.dictionary ?? []).Keys) NewEntry().Initialize(context.dispId, stageId, context.quests);
    }
}

public class FestivalStoryIcon : StoryEntry
{
    public void Initialize(int dispId, string stageId, JsonCollection quests)
    {
        var story = quests[dispId]["stages"][stageId].dictionary;
        Show(story.GetValue("quest_name", ""), story.GetValue("quest_id", ""), CollectionTalk3View.CollectionType.ScenarioCollectionFestival,
            new FestivalQuestSelectStoryView.Context { dispId = dispId, quests = quests });
    }
}
