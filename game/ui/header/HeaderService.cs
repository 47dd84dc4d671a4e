namespace Tarnesk;

/// <summary>The header bar and the side menu, and what the open screens do when they are used.</summary>
public class HeaderService : SingletonComponent<HeaderService>
{
    const float FramesPerSecond = 30;
    static readonly Action Nothing = () => { };

    Header header;
    SideMenu sideMenu;
    float headerPlace, sideMenuPlace;

    // What the screens below the top one do, last stacked last.
    readonly List<EventParam> bgEvents = [];
    EventParam current = new();

    // These run for every screen of the stack, bottom first.
    Action playHeaderCloseOptionEvent, playHeaderCloseWindowEvent, playOnCloseEvent;
    Action<JsonObject> playOnUseItemCloseEvent;

    public Action HeaderCloseOptionEvent
    {
        get => current.headerCloseOptionEvent;
        set => Chain(ref playHeaderCloseOptionEvent, ref current.headerCloseOptionEvent, value);
    }

    public Action HeaderCloseWindowEvent
    {
        get => current.headerCloseWindowEvent;
        set => Chain(ref playHeaderCloseWindowEvent, ref current.headerCloseWindowEvent, value);
    }

    public Action OnCloseEvent
    {
        get => current.onCloseEvent;
        set => Chain(ref playOnCloseEvent, ref current.onCloseEvent, value);
    }

    public Action<JsonObject> OnUseItemCloseEvent
    {
        get => current.onUseItemCloseEvent;
        set => Chain(ref playOnUseItemCloseEvent, ref current.onUseItemCloseEvent, value);
    }

    // Of these only the top screen's one runs.
    public Action OnBuyMagicEvent { get => current.onBuyMagicEvent ?? Nothing; set => current.onBuyMagicEvent = value; }
    public Action OnHeaderCloseEvent { get => current.onHeaderCloseEvent ?? Nothing; set => current.onHeaderCloseEvent = value; }
    public Action OnHomeButtonEvent { get => current.onHomeButtonEvent ?? Nothing; set => current.onHomeButtonEvent = value; }

    /// <summary>To be called when the common bundle is there. Until then there is no header.</summary>
    public IEnumerator LoadHeaderAndSideMenu()
    {
        if (header == null) yield return Create<Header>(CreateHeader);
        if (sideMenu == null) yield return Create<SideMenu>(CreateSideMenu);
    }

    public void SetHeader(bool isVisible, bool isPopup, ViewBase.HeaderParam headerParam)
    {
        header?.Object.Active = isVisible;
        if (header == null || !isVisible) return;
        header.SetHeader(isPopup);
        if (headerParam != null) header.SetHeaderParam(headerParam);
    }

    public void SetSidemenu(bool isVisible) => sideMenu?.Object.Active = isVisible;
    public void UpdateSideMenu() => sideMenu?.UpdateSideMenu();
    public void PutSideMenuAway() => sideMenu?.ResetSuperMenu();

    /// <summary>The place of the header in the order of drawing; the side menu comes right above it.</summary>
    public void SetOrder(int order)
    {
        header?.Object.Get<Canvas>().Order = order;
        sideMenu?.Object.Get<Canvas>().Order = order;
    }

    /// <summary>Whether the buttons of the header and of the side menu react.</summary>
    public void SetButtonEnabled(bool isButton)
    {
        header?.SetButtonEnabled(isButton);
        sideMenu?.SetButtonEnabled(isButton);
    }

    public void SetHeaderActive(bool isVisible)
    {
        header?.Object.Active = isVisible;
        SetSidemenu(isVisible);
    }

    /// <summary>Slides the header out of the picture or back again, a step of moveSpeed in each of moveCount frames.</summary>
    public void PlayMove(bool isOutside, float moveSpeed, int moveCount)
    {
        if (header == null) return;
        MoveAway(isOutside ? moveSpeed * moveCount : 0, moveCount / FramesPerSecond);
    }

    void MoveAway(float way, float seconds)
    {
        header?.Object.TweenY(headerPlace + way, seconds);
        sideMenu?.Object.TweenX(sideMenuPlace - way, seconds);
    }

    public void StopMove()
    {
        header?.Object.TweenY(header.Object.Position.Y, 0);
        sideMenu?.Object.TweenX(sideMenu.Object.Position.X, 0);
    }

    // For the header and the menus: what the player has done there.
    public void OnHeaderCloseOption() => playHeaderCloseOptionEvent?.Invoke();
    public void OnHeaderWindowOption() => playHeaderCloseWindowEvent?.Invoke();
    public void OnMenuClose() => playOnCloseEvent?.Invoke();
    public void OnUseItemClose(JsonObject json) => playOnUseItemCloseEvent?.Invoke(json);

    static void GoHome() => ViewService.Instance.ChangeView("HomeView");

    void CreateHeader(Header created)
    {
        header = created;
        headerPlace = header.Object.Position.Y;
        header.closeOptionEvent += OnHeaderCloseOption;
        header.closeWindowEvent += OnHeaderWindowOption;
        header.onUseItemClose += OnUseItemClose;
        header.onBuyMagicEvent += () => OnBuyMagicEvent();
        header.onCloseEvent += () => OnHeaderCloseEvent();
        // Only screens with something to finish say more about it.
        header.onHomeClickEvent += () => (current.onHomeButtonEvent ?? GoHome)();
    }

    void CreateSideMenu(SideMenu created)
    {
        sideMenu = created;
        sideMenuPlace = sideMenu.Object.Position.X;
        sideMenu.onUseItemClose += OnUseItemClose;
        sideMenu.onCloseEvent += OnMenuClose;
    }

    /// <summary>Clears what the header's buttons do: for a stacked screen (isBg) until SetOldEvent, else for good.</summary>
    public void ResetEvent(bool isBg)
    {
        if (isBg) bgEvents.Add(current);
        else
        {
            bgEvents.Clear();
            playHeaderCloseOptionEvent = playHeaderCloseWindowEvent = playOnCloseEvent = null;
            playOnUseItemCloseEvent = null;
            SetButtonEnabled(true);
            MoveAway(0, 0);
        }
        current = new();
        sideMenu?.ResetSuperMenu();
    }

    /// <summary>The upper screen has closed.</summary>
    public void SetOldEvent()
    {
        if (bgEvents.Count == 0) return;
        Unchain(current);
        current = bgEvents[^1];
        bgEvents.RemoveAt(bgEvents.Count - 1);
    }

    /// <summary>A screen below the top one has closed; the full screen is number 0.</summary>
    public void ForgetOldEvent(int screen)
    {
        if (screen >= bgEvents.Count) return;
        Unchain(bgEvents[screen]);
        bgEvents.RemoveAt(screen);
    }

    void Unchain(EventParam param)
    {
        playHeaderCloseOptionEvent -= param.headerCloseOptionEvent;
        playHeaderCloseWindowEvent -= param.headerCloseWindowEvent;
        playOnCloseEvent -= param.onCloseEvent;
        playOnUseItemCloseEvent -= param.onUseItemCloseEvent;
    }

    IEnumerator Create<T>(Action<T> then) where T : Component
    {
        var building = World.Aside(() => ViewService.Library.Build(typeof(T).Name));
        yield return building;
        var thing = building.Result;
        thing.Active = false;
        thing.MoveTo(Object);
        then(thing.Get<T>());
    }

    static void Chain<T>(ref T chain, ref T own, T value) where T : Delegate
    {
        chain = (T)Delegate.Combine(Delegate.Remove(chain, own), value);
        own = value;
    }

    class EventParam
    {
        public Action headerCloseOptionEvent, headerCloseWindowEvent, onCloseEvent, onBuyMagicEvent, onHeaderCloseEvent, onHomeButtonEvent;
        public Action<JsonObject> onUseItemCloseEvent;
    }
}
