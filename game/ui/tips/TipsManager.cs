/*
 * Turns tips events into one bar that fades in, stays a while and fades out. TipsHelper raises the
 * event with a finished message, TipsManager hears it between Shown and Hidden, and ShowTip fills
 * the bar and starts Fade. Frame builds the bar a single time, when the home screen or the debug
 * menu is first the current view; a message that comes earlier is dropped. TipsWord supplies ready
 * texts by their number.
 */
namespace Tarnesk;

/// <summary>Shows each message of the tips event for three seconds, once the player has been on the home screen, or a developer on the menu.</summary>
public class TipsManager : Component
{
    /// <summary>
    /// ShownSeconds runs from the start of the fade-in, not from its end: 2 seconds that include
    /// the 0.1, then 1 for the fade-out, make 3 in all.
    /// </summary>
    const float FadeInSeconds = 0.1f, ShownSeconds = 2, FadeOutSeconds = 1;

    TipsBar _tipsBar;
    bool _hadLoaded;
    // How many screens there were when the message came.
    int screens;

    static int Screens => ViewService.Instance.GetViews<ViewBase>().Count();

    protected override void Shown() => GlobalEvent.TipsEvent += ShowTip;
    protected override void Hidden() => GlobalEvent.TipsEvent -= ShowTip;

    protected override void Frame()
    {
        // It would hide the title of the next pop-up.
        if (_tipsBar is { Object.Active: true } && Screens > screens) _tipsBar.SetActive(false);
        // Once the bar is built, _hadLoaded ends the method here on later frames, so leaving the
        // home screen does not take the bar away.
        if (_hadLoaded || ViewService.Instance.CurrentView is not ("HomeView" or nameof(Development.DebugMenuView))) return;
        _hadLoaded = true;
        var bar = ViewService.Library.Build(nameof(TipsBar));
        bar.Active = false;
        bar.MoveTo(Object);
        _tipsBar = bar.Get<TipsBar>();
    }

    public void ShowTip(string msg)
    {
        if (_tipsBar == null) return;
        // Counted anew for each message, as Frame compares with it: if 2 screens are there now, a
        // third hides the bar, while closing one leaves it alone.
        screens = Screens;
        _tipsBar.SetActive(true);
        _tipsBar.SetMsg(msg);
        Run(Fade(), nameof(Fade));
    }

    public void SetTipsBarActive(bool active) => _tipsBar?.SetActive(active);

    IEnumerator Fade()
    {
        FadeTo(1, FadeInSeconds);
        // FadeTo only starts the change and returns, so the waiting has to be done here.
        yield return Wait.Seconds(ShownSeconds);
        FadeTo(0, FadeOutSeconds);
        yield return Wait.Seconds(FadeOutSeconds);
        // The bar goes inactive only after the fade-out has had its full time; earlier it would
        // vanish at once.
        _tipsBar.SetActive(false);
    }

    void FadeTo(float alpha, float seconds)
    {
        // Fades the graphics below the bar together, so that words and background keep the same
        // alpha.
        foreach (var graphic in _tipsBar.Object.GetAllBelow<Graphic>()) graphic.FadeTo(alpha, seconds);
    }
}

/// <summary>Raises the messages: <c>TipsHelper.OpenTip(TipsWord.LockIsOk)</c>.</summary>
public class TipsHelper : Singleton<TipsHelper>
{
    public enum ItemType { MingDeng = 1, NormalItem }

    public void OpenTip(string msg) => GlobalEvent.DispatchTipsEvent(msg);

    /// <summary>With the words in the place {0} of the tip.</summary>
    public void OpenTip(string msg, string tip) => OpenTip(string.Format(tip, msg));

    /// <summary>That an item takes effect, if it does.</summary>
    public void OpenTip(long itemId, ItemType type) => OpenTip(UserService.Instance.status.effects, itemId, type);
    public void OpenTip(JsonObject raw, long itemId, ItemType type) => OpenTip(raw.GetObject("item_effects")?.collection, itemId, type);

    void OpenTip(JsonCollection effects, long itemId, ItemType type)
    {
        // Takes the first effect with this item id; the rest of the list is not read after it.
        var item = effects.Objects().Select(effect => new Models.ItemBox(effect)).FirstOrDefault(item => item.itemId == itemId);
        // An item without a running effect raises no tip. NormalItem puts the item's name into
        // text 477, MingDeng into text 476.
        if (item != null) OpenTip(item.itemName, type == ItemType.NormalItem ? TipsWord.ItemUse : TipsWord.ItemStart);
    }
}

/// <summary>The messages that are often used.</summary>
public static class TipsWord
{
    public static string ExpeditionStart => Word(475);
    public static string ItemStart => Word(476);
    public static string ItemUse => Word(477);
    public static string SetMain => Word(478);
    public static string LockIsOk => Word(479);
    public static string UnLockIsOk => Word(480);
    public static string SaleIsOk => Word(481);
    public static string ChangeA => Word(482);
    public static string ChangeE => Word(483);
    public static string ChangeIsOk => Word(484);
    public static string SetIsOk => Word(485);
    public static string UnlockWan => Word(486);
    public static string UnlockLove => Word(487);
    public static string UnlockLevel => Word(488);
    public static string UnlockTime => Word(489);
    public static string UnlockLv => Word(490);
    public static string ShareIsOk => Word(491);
    public static string ShareFailed => Word(492);
    public static string IsProvisional => Word(493);

    /// <summary>
    /// The number is put behind 300, so 475 asks for text "300475". The properties look it up at
    /// each reading and keep nothing.
    /// </summary>
    static string Word(int id) => StrHelper.ConvertStr($"300{id}");
}
