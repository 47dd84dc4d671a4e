namespace Tarnesk;

public interface IViewDidAddHandler { void OnViewDidAdd(ViewLoadEvent viewLoadEvent); }
public interface IViewWillRemoveHandler { void OnViewWillRemove(); }
public interface IViewWillChangeHandler { void OnViewWillChange(); }
public interface IViewDidChangeHandler { void OnViewDidChange(); }

/// <summary>For every part of a screen that shows prices, stocks, heroes or anything else that changes elsewhere.</summary>
public interface IViewInFrontHandler
{
    /// <summary>
    /// An answer has changed the player or a hero, in this screen or in one that lay over it (a menu, the bag, a shop, a pop-up), and this one is in front now.
    /// Draws anew what depends on them, and leaves what the player has chosen. Who shows heroes begins with <see cref="DeckEditor.Refresh"/>.
    /// </summary>
    IEnumerator OnViewInFront();
}

/// <summary>The base of every screen: a scene of the same name as its class.</summary>
public abstract class ViewBase : Component, IViewDidAddHandler, IViewWillRemoveHandler, IViewDidChangeHandler, IViewWillChangeHandler, IViewInFrontHandler
{
    [Scene] public ViewParam viewParam = new();

    /// <summary>Runs to its end before the screen is shown.</summary>
    public virtual IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent) { yield break; }

    /// <summary>The screen is in its place and shown.</summary>
    public virtual void OnViewDidAdd(ViewLoadEvent viewLoadEvent) { }

    public virtual void OnViewWillRemove() { }

    /// <summary>On every open screen when another full screen is about to replace them all.</summary>
    public virtual void OnViewWillChange() => GlobalEvent.DispatchMsgEvent(nameof(OnViewWillChange));

    /// <summary>On the new screen when the change is over and input is free again.</summary>
    public virtual void OnViewDidChange() { }

    /// <inheritdoc cref="IViewInFrontHandler.OnViewInFront"/>
    public virtual IEnumerator OnViewInFront() { yield break; }

    // For the mail box and the inventory, which tell every open screen that the player has received or used something.
    public virtual void OnUpdateByMailBox() { }
    public virtual void OnUpdateByInventory() { }

    public void RemoveSelf() => ViewService.Instance.RemoveViewChildren(this, true);

    /// <summary>Closes first and calls back then, so that the callback may open the next one, also of the same kind. A screen that has gone already calls nobody.</summary>
    protected void Close(Action? callback)
    {
        if (!Object.Exists()) return;
        RemoveSelf();
        callback?.Invoke();
    }

    public void UpdateViewParam(ViewParam param)
    {
        viewParam = param;
        ApplyViewParam();
    }

    /// <summary>The screen is the top one again.</summary>
    public void UpdateViewBase()
    {
        ApplyViewParam();
        HeaderService.Instance?.SetOldEvent();
    }

    protected override void Created() => ApplyViewParam();

    void ApplyViewParam()
    {
        // A scene that is looked at alone has no header to set.
        if (!HeaderService.Valid || viewParam.KeepsHeader) return;
        HeaderService.Instance.SetHeader(viewParam.isHeader, viewParam.isPopup, viewParam.headerParam);
        HeaderService.Instance.SetSidemenu(viewParam.isSideMenu);
    }

    // The words after the class in the first line of a scene file.
    protected override bool ReadWord(string word, string value)
    {
        switch (word)
        {
            case "header": viewParam.isHeader = true; return true;
            case "home": viewParam.headerParam.isHomeButton = true; return true;
            case "side": viewParam.isSideMenu = true; return true;
            case "popup": viewParam.isPopup = true; return true;
            case "close": return Enum.TryParse(value, out viewParam.headerParam.eCloseButtonType);
            default: return false;
        }
    }

    [Scene]
    public class ViewParam
    {
        public bool isHeader;
        public HeaderParam headerParam = new();
        public bool isSideMenu, isPopup;

        /// <summary>A pop-up without a header of its own leaves the one below as it is.</summary>
        public bool KeepsHeader => isPopup && !isHeader;
    }

    [Scene]
    public class HeaderParam
    {
        public bool isHomeButton;
        public CloseButtonType eCloseButtonType;
    }

    public enum CloseButtonType { Non, Back, Close }
}
