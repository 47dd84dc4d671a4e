namespace Tarnesk;

/// <summary>
/// A page or pop-up of an event. Its class bears the event's number, and so do the event's pictures. Where its buttons lead stands in the scene (<see cref="EventLink"/>),
/// so most pages are one line: <c>public class Event16090101MainPageView : EventPage&lt;Event16090101MainPageView&gt;;</c>
/// </summary>
public abstract class EventPage<TSelf> : View<TSelf>, IEventPage where TSelf : ViewBase
{
    [Scene] Button closeButton;
    [Scene] EventFrame? Festival;
    /// <summary>What the player holds of the event's points. Pages that count them in their own way leave it out.</summary>
    [Scene] EventPointsManager? eventPointsManager;
    /// <summary>Says that it isn't the time of its quests.</summary>
    [Scene] SceneObject? questEndBg;
    [Scene] RestTimeViewer? endTimer;
    /// <summary>Plays while the page is there.</summary>
    [Scene] string? music;

    Action resumeMusic;

    protected static string EventId { get; } = EventFrame.NumberIn(typeof(TSelf).Name);
    /// <summary>What a page opens for whoever is there for the first time, as soon as it can be seen.</summary>
    protected Action Explains { get; set; }
    /// <summary>The event that the page shows, when it isn't that of its name.</summary>
    protected virtual string PictureId => EventId;
    /// <summary>Where the image server has it, if the bundles don't.</summary>
    protected virtual string PictureAddress => null;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        // Before anything can fail.
        closeButton.Clicked += OnClickCloseButton;
        if (eventPointsManager != null)
        {
            Object.Add<UserServiceObserver>().SetListener(ShowPoints);
            ShowPoints();
        }
        OpenQuests(true);
        ShowEnd();
        if (music != null)
        {
            var before = SoundService.Instance.currentBgmName;
            resumeMusic = () => { if (before != "") SoundService.Instance.Play(before); else SoundService.Instance.Play(BgmKeys.MainTheme); };
            SoundService.Instance.Play(music);
        }
        if (Festival != null) yield return Festival.Load(PictureId, PictureAddress);
    }

    /// <summary>The ways to its quests rest out of their time.</summary>
    protected void OpenQuests(bool isPeriod)
    {
        var links = Object.GetAllBelow<EventLink>(hiddenToo: true).Where(link => link.LeadsToFestival).ToArray();
        foreach (var link in links) link.Object.Get<Button>().UsableIf(isPeriod && link.IsOpen, "クエストの期間ではありません");
        questEndBg?.Active = !isPeriod || links.Length > 0 && !links.Any(link => link.IsOpen);
    }

    /// <summary>Pages that count down by themselves don't need it.</summary>
    protected virtual bool TellsEnd => true;

    void ShowEnd()
    {
        var left = CountTimer.SecondsUntil(UserService.Instance?.status?.eventEnds.GetValueOrDefault($"{PictureId}") ?? default);
        if (endTimer == null || !TellsEnd || left <= 0) return;
        endTimer.Object.Active = true;
        endTimer.Format = EventBannerInList.RestTime;
        endTimer.Setup("終了しました", left, () => OpenQuests(false));
    }

    void ShowPoints() => eventPointsManager.Setup(Models.UserStatus.EventPoints.Constants.DispViewIdEventPage, EventId);

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => Explains?.Invoke();

    // A screen that takes the place of this one asks for its own afterwards.
    public override void OnViewWillRemove() => resumeMusic?.Invoke();

    /// <summary>Another picture behind the page.</summary>
    protected void ShowPlace(string pictureId)
    {
        if (Festival != null && pictureId != "") Run(Festival.Load(pictureId), nameof(ShowPlace));
    }

    /// <summary>What a link has opened over the page is closed again.</summary>
    public virtual void OnReturned() { }

    protected virtual void OnClickCloseButton() => Leave();

    /// <summary>It lies over another screen, or has taken its place. A quest's result can't be shown again: from there to the map.</summary>
    protected void Leave()
    {
        var views = ViewService.Instance;
        if (views.GetViews<ViewBase>().Length > 1) RemoveSelf();
        else if (views.PreviousView == nameof(QuestResultDeckView)) views.ChangeView(new QuestView.Context());
        else views.BackView();
    }
}

interface IEventPage { void OnReturned(); }

/// <summary>The picture of the event, its name, and the way out.</summary>
public class EventFrame : Component
{
    [Scene] Image picture;
    [Scene] UICharacter figure;

    /// <summary>The hero who stands there, and in which mood.</summary>
    [Scene] public long hero;
    [Scene] string mood = "joy";

    /// <summary>The event of a screen: the digits of its name.</summary>
    public static string NumberIn(string viewName) => string.Concat(viewName.SkipWhile(c => !char.IsAsciiDigit(c)).TakeWhile(char.IsAsciiDigit));

    // The latest that was asked for.
    string shown;

    internal IEnumerator Load(string eventId, string address = null)
    {
        shown = eventId;
        var standing = hero > 0 ? Run(figure.Load(hero, 1, mood)) : null;
        bool isMissing = false;
        yield return AssetBundleService.Instance.LoadAssetCoroutine<Sprite>(ImageHelper.GetBackground(eventId), place => isMissing = !Show(place));
        if (isMissing && address != null) yield return AssetBundleService.Instance.LoadExternalAsync(address, texture =>
        {
            if (texture != null && Show(AssetBundleService.GetSpriteByExternal(texture))) picture.SetNativeSize();
        });
        while (standing is { IsRunning: true }) yield return null;

        bool Show(Sprite place)
        {
            if (place != null && shown == eventId) picture.Sprite = place;
            return place != null;
        }
    }
}

/// <summary>
/// Where a button of an event's page leads:
/// <code>
/// EventLink red questLink "クエスト" part=50            // the part of the event quests; tab=0 for the main ones
/// EventLink button shopLink "商店" view=ShopView tab=2
/// EventLink button altarLink "召喚" view=GachaView replaces
/// </code>
/// </summary>
public class EventLink : Component
{
    public const int FestivalQuests = 2;

    [Scene] string? view, part;

    /// <summary>Of the quests the event tab, of a shop its own first one, unless the scene says otherwise.</summary>
    [Scene] int tab = -1;

    /// <summary>Of the quests: 0 shows the parts, 2 the stages of this one.</summary>
    [Scene] int level;

    /// <summary>The screen takes the place of the page.</summary>
    [Scene] bool replaces;

    /// <summary>For a page that hears from the server where it leads.</summary>
    public Action Opens { private get; set; }

    public bool LeadsToFestival => part != null && tab is < 0 or FestivalQuests;
    public bool IsOpen => !LeadsToFestival || UserService.Instance?.status?.CanEnterEventPart(part) != false;

    protected override void Created() => Object.Get<Button>().Clicked += Open;

    public void Open()
    {
        var views = ViewService.Instance;
        if (Opens != null) Opens();
        else if (part != null) views.ChangeView(new QuestView.Context { memory = new() { tabId = tab < 0 ? FestivalQuests : tab, partId = part, selectIdType = level } });
        else if (replaces) views.ChangeView(view);
        else views.OpenModalView(view, () => Object.GetAbove<IEventPage>()?.OnReturned(), tab < 0 ? null : ViewContext.Of(view, "TabType", tab));
    }
}
