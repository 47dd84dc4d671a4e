namespace Tarnesk;

// How a screen opens: those before it go, it is built and loaded unseen, and then shown above the others.
public partial class ViewService
{
    void StartChange(string viewName, ViewContext context, Action onChange)
    {
        CurrentPop = "";
        HeaderService.Instance?.ResetEvent(false);
        BackGroundService.Instance?.Reset();
        Run(Change(viewName, context, onChange));
        FilterThenShowSideBarForEventViews(viewName, true);
    }

    IEnumerator Change(string viewName, ViewContext context, Action onChange)
    {
        int change = ++latestChange;
        // The error screen covers the one that failed without taking its place.
        if (viewName != ErrorView) (CurrentView, currentContext) = (viewName, context);
        var before = GetViews<ViewBase>();
        foreach (var view in before)
            foreach (var handler in Handlers<IViewWillChangeHandler>(view)) handler.OnViewWillChange();
        ModalService.Instance?.SetGuard(true);
        whenClosed.Clear();
        foreach (var view in before) RemoveView(view, false);
        Engine.Instance?.PushCountTransferFPS();
        Release();
        yield return null;
        Engine.Instance?.PopCountTransferFPS();

        if (change != latestChange) yield break;
        yield return Add(viewName, context, null, null, change);
        // Another change has come meanwhile, and takes over.
        if (change != latestChange) yield break;
        ModalService.Instance?.SetGuard(false);
        if (GetView<ViewBase>(viewName) is not { } added) yield break;
        foreach (var handler in Handlers<IViewDidChangeHandler>(added)) handler.OnViewDidChange();
        onChange?.Invoke();
    }

    // What nobody shows any more.
    static void Release()
    {
        PictureSprite.ForgetCopies();
        SpriteSheetService.Instance?.Unload();
        SoundService.Instance?.UnloadUnusedAll();
        AssetBundleService.Instance?.Unload(BundleCacheLevel.MIN, "", true);
        ApplicationHelper.CollectAside();
    }

    // All screens that were asked for so far.
    Task built = Task.CompletedTask;

    IEnumerator Add(string viewName, ViewContext context, SceneObject parent, byte? backAlpha, int? change, bool isStacked = false)
    {
        ModalService.Instance?.OpenLoadingLight();
        yield return LoadViewAsset(viewName);
        var building = World.Aside(() => Library.Build(viewName));
        // A large screen may take longer than one that was asked for after it, and still comes before that.
        var earlier = built = Task.WhenAll(built, building);
        while (!earlier.IsCompleted) yield return null;
        if ((change == null || change == latestChange) && Load(viewName, building) is { } param)
        {
            if (isStacked) HeaderService.Instance?.ResetEvent(true);
            (param.index, param.blackAlpha) = (open.Count, backAlpha ?? 0);
            open.Add(param);
            param.view.Object.MoveTo(Loading);
            // What it waits for may end together with it.
            param.loading = Run(LoadAndShow(param, new(context), parent));
            while (param.loading.IsRunning && open.Contains(param)) yield return null;
            // It may have closed itself or failed, or another screen has come meanwhile.
            if (!open.Contains(param)) param.loading.Stop();
            else if (!param.loading.IsDone)
            {
                RemoveViewChildren(param.view, true);
                // All others lead home, which would fail again and again.
                if (viewName == HomeView) ErrorService.Instance?.ShowError(ErrorCode.Default, StrHelper.ConvertStr("300363") + viewName);
            }
        }
        ModalService.Instance?.CloseLoadingLight();
    }

    IEnumerator LoadAndShow(ViewParam param, ViewLoadEvent viewLoadEvent, SceneObject parent)
    {
        yield return param.view.OnViewDidLoad(viewLoadEvent);
        yield return Ahead.Paint(param.view.Object);
        if (!open.Contains(param)) yield break;
        if (open.Count == 1) BackGroundService.Instance?.Settle();
        param.scene.Take(param.view.Object);
        if (parent != null) param.view.Object.MoveTo(parent);
        if (param.blackAlpha > 0)
        {
            AddBackdrop(param, param.blackAlpha);
            BackGroundService.Instance?.SetPopupSide(!IsDatedEvent(param.viewName), GetBlackAlpa());
        }
        // What lies below a pop-up is not for taps, seen as it may be.
        else if (param.index > 0 && param.view.viewParam.isPopup) AddBackdrop(param, 0);
        SortCanvas();
        // It has just asked for all it shows.
        param.heard = news;
        Run(Listen(param));
        foreach (var handler in Handlers<IViewDidAddHandler>(param.view)) handler.OnViewDidAdd(viewLoadEvent);
    }

    /// <summary>Loads the bundle that holds a screen. Screens that ship with the program have none.</summary>
    public IEnumerator LoadViewAsset(string viewName, Action? onDone = null)
    {
        if (BundleOf(viewName) is { } bundle) yield return AssetBundleService.Instance.LoadAssetBundleCoroutine(bundle);
        onDone?.Invoke();
    }

    // Nothing when it cannot be shown, which has been reported then.
    ViewParam Load(string viewName, Task<SceneObject> building)
    {
        // Menus above the screens can ask for one that is there already. That must not end the game.
        if (open.Exists(param => param.viewName == viewName))
        {
            Log.Info($"view is already exists. view name: {viewName}");
            return null;
        }
        string error = null;
        Scene scene = null;
        try { scene = World.Current.Scenes.Add(viewName, building.GetAwaiter().GetResult()); }
        catch (SceneException e) { error = e.Message; }
        if (scene?.Root.Get<ViewBase>() is { } view) return new() { view = view, viewName = viewName, scene = scene };

        scene?.Unload();
        ErrorService.Instance?.ShowError(ErrorCode.Default, error ?? StrHelper.ConvertStr("300363") + viewName);
        return null;
    }

    static void AddBackdrop(ViewParam param, byte alpha)
    {
        param.hasBackdrop = true;
        var backdrop = new SceneObject("Backdrop", param.view.Object) { Size = World.Size, Touch = Touch.Block };
        if (alpha > 0) backdrop.Add<Image>().Color = Color.Black with { A = alpha / 255f };
        backdrop.ToBack();
    }

    // How dark all backdrops together make the picture.
    byte GetBlackAlpa()
    {
        float light = 1;
        foreach (var param in open) light *= (255 - param.blackAlpha) / 255f;
        return light == 1 ? (byte)255 : (byte)((1 - light) * 255);
    }
}
