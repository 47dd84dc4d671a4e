namespace Tarnesk;

/// <summary>Shows one full screen and any number of screens stacked above it.</summary>
public partial class ViewService : SingletonComponent<ViewService>
{
    const byte DefaultBackAlpha = 153, StoryLogBackAlpha = 216;
    const int HistoryLength = 5, OrdersPerView = 100, AboveAllViews = 10000;
    const string HomeView = "HomeView", ErrorView = "ErrorPopupView", StoryLogView = "Talk3LogView";

    // Dated event screens that fill the whole window, so that no frame stands beside them.
    static readonly string[] _fullShowViews = ["Event18083199MainPageView", "Event180831991MainPageView"];

    readonly List<ViewParam> open = [];
    readonly List<(string Name, ViewContext Context)> previousViews = [];
    readonly Dictionary<string, Action> whenClosed = [];
    SceneObject Loading;
    ViewContext currentContext;
    int latestChange;

    /// <summary>Builds all screens and templates from their scene files.</summary>
    public static SceneLibrary Library { get => World.Current.Scenes.Library; set => World.Current.Scenes.Library = value; }

    public string CurrentView { get; set; } = "";
    public string CurrentPop { get; set; } = "";
    public string PreviousView => previousViews.LastOrDefault().Name ?? HomeView;

    protected override void OnInitialize()
    {
        // Screens load here, unseen and deaf.
        Loading = new SceneObject(nameof(Loading), Object) { Size = World.Size };
        var group = Loading.Add<Group>();
        (group.Alpha, group.TakesInput) = (0, false);
        World.Current.Pointer.Ignores = IsNew;
    }

    /// <summary>Whether this version of the game has a screen. Opening one that it lacks tells the player so.</summary>
    public static bool Has(string viewName) => !Development.DeveloperView.IsClosed(viewName) && (Library.Has(viewName) || BundleOf(viewName) != null);

    static string BundleOf(string viewName) => Library.FamilyOf(viewName)
        .Select(name => AssetBundleService.Instance?.AssetIndices?.GetABNameFromIndexByViewName($"/{name}.plexa"))
        .FirstOrDefault(name => !string.IsNullOrEmpty(name));

    // The player is told why. A server may name any screen, also one that has nothing to show without what led there.
    static bool IsClosed(string viewName, ViewContext context)
    {
        bool has = Has(viewName);
        if (has && ViewContext.IsEnough(viewName, context)) return false;
        Log.Info(has ? $"{viewName} has nothing to show" : $"there is no screen {viewName}");
        TipsHelper.Instance.OpenTip(StrHelper.ConvertStr(has ? "309640" : "309001"));
        return true;
    }

    /// <summary>Replaces all open screens.</summary>
    public void ChangeView(ViewContext context, Action? onChange = null) => ChangeView(context.GetViewName(), context, onChange);

    public void ChangeView(string viewName, ViewContext? context = null, Action? onChange = null)
    {
        if (IsClosed(viewName, context)) return;
        UpdatePreviousView(viewName);
        StartChange(viewName, context, onChange);
    }

    /// <summary>Returns to the screen before this one, which opens as it did then unless it is told otherwise.</summary>
    public void BackView(ViewContext? context = null, Action? onChange = null)
    {
        var viewName = PreviousView;
        context ??= previousViews.LastOrDefault().Context;
        if (previousViews.Count > 0) previousViews.RemoveAt(previousViews.Count - 1);
        StartChange(viewName, context, onChange);
    }

    /// <summary>Stacks a screen above the open ones.</summary>
    public void AddView(ViewContext context, SceneObject? parent = null) => AddView(context.GetViewName(), context, parent, false, DefaultBackAlpha);

    public void AddView(string viewName, ViewContext? context, SceneObject? parent, bool modal, byte backAlpha)
    {
        if (IsClosed(viewName, context)) return;
        CurrentPop = viewName;
        FilterThenShowSideBarForEventViews(viewName, true);
        // What the player asked for on one screen is not put over the next one. An error concerns both.
        Run(Add(viewName, context, parent, modal ? backAlpha : null, viewName == ErrorView ? null : latestChange, isStacked: true));
    }

    /// <summary>Stacks a screen and darkens what is below: <c>AddModalView(new MissionView.Context())</c>.</summary>
    public void AddModalView(ViewContext context, byte backAlpha = DefaultBackAlpha) => AddModalView(context.GetViewName(), context, backAlpha);

    public void AddModalView(string viewName, ViewContext? context = null, byte backAlpha = DefaultBackAlpha) =>
        AddView(viewName, context, null, true, backAlpha);

    /// <summary>Stacks a screen and tells when the player has closed it: <c>OpenModalView("MissionView", UpdateBadges)</c>. One that does not open counts as closed.</summary>
    public void OpenModalView(string viewName, Action then, ViewContext? context = null)
    {
        if (IsClosed(viewName, context)) { then(); return; }
        // It may be open already, for somebody else.
        whenClosed[viewName] = whenClosed.GetValueOrDefault(viewName) + then;
        AddModalView(viewName, context);
    }

    /// <summary>
    /// The same for menus and other ways that are there on many screens. What is open already comes to the front: all above it closes.
    /// With a context it begins anew there.
    /// </summary>
    public void GoTo(string viewName, Action then, ViewContext? context = null)
    {
        int at = open.FindIndex(param => param.viewName == viewName);
        bool isThere = at == 0 || at > 0 && context == null;
        if (at >= 0)
            foreach (var view in GetViews<ViewBase>()[(isThere ? at + 1 : at)..].Reverse()) view.RemoveSelf();
        if (isThere) then(); else OpenModalView(viewName, then, context);
    }

    /// <summary>For a routine, which goes on when the player has closed it: <c>yield return views.OpenModalView(context)</c>.</summary>
    public Wait OpenModalView(ViewContext context)
    {
        bool isOpen = true;
        OpenModalView(context.GetViewName(), () => isOpen = false, context);
        return Wait.Until(() => !isOpen);
    }

    /// <summary>Closes one screen. UpdateViewList should follow when it was a stacked one.</summary>
    public void RemoveView(ViewBase view, bool withRelease)
    {
        SaveDataService.Instance?.Sync();
        if (view == null || !view.Object.Exists()) return;
        foreach (var handler in Handlers<IViewWillRemoveHandler>(view)) handler.OnViewWillRemove();
        if (open.Find(other => other.view == view) is not { } param) return;
        open.Remove(param);
        Uncover();
        param.loading?.Stop();
        BackGroundService.Instance?.SetSideAlpa(GetBlackAlpa());
        FilterThenShowSideBarForEventViews(param.viewName, false);
        param.scene.Unload();
    }

    /// <summary>Closes a stacked screen and makes the one below the current one again.</summary>
    public void RemoveViewChildren(ViewBase view, bool withRelease)
    {
        int at = open.FindIndex(param => param.view == view);
        var viewName = open.ElementAtOrDefault(at)?.viewName;
        // One above it may be open still.
        bool isCovered = at < open.Count - 1;
        RemoveView(view, withRelease);
        // One that has gone before leaves everything as it is.
        if (viewName == null) return;
        if (isCovered) HeaderService.Instance?.ForgetOldEvent(at);
        UpdateViewList(isCovered);
        if (whenClosed.Remove(viewName, out var then)) then();
        if (open.Count == 0) Run(LeaveEmptyStage());
    }

    // The only screen has closed itself, and unless somebody opens another the player would look at nothing.
    IEnumerator LeaveEmptyStage()
    {
        yield return null;
        while (ModalService.Instance is { IsWaiting: true }) yield return null;
        if (open.Count == 0 && UserService.Instance is { isLoggedin: true }) BackView();
    }

    /// <summary>Closes a screen that has found nothing to show, and says so.</summary>
    public void RemoveEmpty(ViewBase view)
    {
        TipsHelper.Instance.OpenTip(StrHelper.ConvertStr("309640"));
        RemoveViewChildren(view, true);
    }

    /// <summary>Closes the screen that the object is a part of.</summary>
    public void RemoveViewInParent(SceneObject gameObject)
    {
        if (gameObject != null) RemoveViewChildren(gameObject.GetAbove<ViewBase>(), true);
    }

    public void RemoveAllView()
    {
        foreach (var view in GetViews<ViewBase>()) RemoveView(view, true);
    }

    /// <summary>Makes the topmost remaining screen the current one again.</summary>
    public void UpdateViewList() => UpdateViewList(isCovered: false);

    void UpdateViewList(bool isCovered)
    {
        if (open.Count == 0) return;
        int highest = open.Max(param => param.index);
        var top = open[^1].index == highest ? open[^1] : open.Find(param => param.index == highest);
        CurrentPop = open.Count == 1 ? "" : top.viewName;
        // A pop-up may leave the header to a screen further down.
        if (open.FindLast(param => !param.view.viewParam.KeepsHeader) is { } owner && owner != top) owner.view.UpdateViewParam(owner.view.viewParam);
        if (isCovered) top.view.UpdateViewParam(top.view.viewParam); else top.view.UpdateViewBase();
        FilterThenShowSideBarForEventViews(top.viewName, true);
        SortCanvas();
        BackGroundService.Instance?.SetPopupSide(open.Count > 1 && top.blackAlpha > 0, CurrentPop.Contains(StoryLogView) ? StoryLogBackAlpha : DefaultBackAlpha);
    }

    /// <summary>Nothing lies over the screen or is on its way, neither a lesson nor a web page, so that it may speak to the player. Pop-ups of these classes may lie there.</summary>
    public bool IsFree(ViewBase view, params Type[] besides) =>
        !ModalService.Instance.IsWaiting && TutorialService.Instance is not { already: true } && open.LastOrDefault()?.view is { } top
        && (top == view || besides.Contains(top.GetType())) && !World.Current.FindAll<WebViewWindow>().Any();

    /// <summary>It is open, but the player doesn't see it yet.</summary>
    public bool IsLoading(ViewBase view) => view.Object.Parent == Loading;

    /// <summary>In the order in which they were opened.</summary>
    public T[] GetViews<T>() where T : class => [.. open.Select(param => param.view).OfType<T>()];
    public T GetView<T>() where T : class => GetViews<T>().FirstOrDefault();
    public T GetView<T>(string viewName) where T : class => open.Where(param => param.viewName == viewName).Select(param => param.view).OfType<T>().FirstOrDefault();

    /// <summary>Later screens come above earlier ones, and the header right above the screen it belongs to.</summary>
    public void SortCanvas()
    {
        for (int i = 0; i < open.Count; i++)
        {
            var view = open[i].view;
            int first = (i + 1) * OrdersPerView;
            if (view.Object.Get<Canvas>() is { } whole) whole.Rests = open.Skip(i + 1).Any(above => above.hasBackdrop);
            foreach (var canvas in view.Object.GetAllBelow<Canvas>())
                if (canvas.Order < AboveAllViews) canvas.Order = first + (canvas.Object == view.Object ? 0 : canvas.Object.Order);
            if (open[i].blackAlpha > 0) BackGroundService.Instance?.SetPopupOrder(first);
            if (!view.viewParam.KeepsHeader) HeaderService.Instance?.SetOrder(first + OrdersPerView - 1);
        }
    }

    void UpdatePreviousView(string viewName)
    {
        if (viewName == HomeView) { previousViews.Clear(); return; }
        if (previousViews.Count >= HistoryLength) previousViews.RemoveAt(0);
        previousViews.Add((CurrentView, currentContext));
    }

    static bool IsDatedEvent(string name) =>
        name.StartsWith("Event") && name.Length >= 13 && int.TryParse(name.AsSpan(5, 8), CultureInfo.InvariantCulture, out _);

    static void FilterThenShowSideBarForEventViews(string name, bool show)
    {
        if (IsDatedEvent(name) && !_fullShowViews.Contains(name)) BackGroundService.Instance?.SetSideImage(show);
    }

    static T[] Handlers<T>(ViewBase view) where T : class => [.. view.Object.GetAllBelow<T>(hiddenToo: true)];

    class ViewParam
    {
        public ViewBase view;
        public string viewName;
        public Scene scene;
        public Routine loading;
        public byte blackAlpha;
        public int index, heard;
        public bool hasBackdrop;
        public double hearsFrom = double.MaxValue;
    }
}
