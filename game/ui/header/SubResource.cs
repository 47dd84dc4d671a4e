namespace Tarnesk;

/// <summary>The player's amounts inside a screen of its own layout.</summary>
public class SubResource : Component
{
    [Scene] SubResourcePlatform _headerPlatform;

    public Action onBuyMagicEvent;

    protected override void Created() => _headerPlatform.onBuyMagicEvent += () => onBuyMagicEvent?.Invoke();
}

public class SubResourcePlatform : Component
{
    [Scene] Button buyButton;
    [Scene] ResourcesIndicator resources;
    [Scene] CoinsIndicator? coins;
    [Scene] UserServiceObserver observer;

    public Action onBuyMagicEvent;

    protected override void Created()
    {
        buyButton.Clicked += OnClickBuyButton;
        observer.SetListener(UpdateResource);
        UpdateResource();
    }

    public virtual void UpdateResource()
    {
        if (UserService.Instance?.resource is not { } resource) return;
        resources.Initialize(resource);
        coins?.OnInit(resource);
    }

    public void OnClickBuyButton() => ViewService.Instance.OpenModalView("MagicView", () =>
    {
        UpdateResource();
        onBuyMagicEvent?.Invoke();
    });
}

/// <summary>The button that buys magic, drawn as a movie that plays under the pointer.</summary>
public class HeaderBuyButton : HomeButton;
