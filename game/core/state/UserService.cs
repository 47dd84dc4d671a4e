using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The player who is logged in, as the server last described them.</summary>
public partial class UserService : SingletonComponent<UserService>
{
    public delegate void OnUpdateUserDelegate();

    /// <summary>Told after every reply that says something about the player; through <see cref="UserServiceObserver"/>.</summary>
    public OnUpdateUserDelegate onUpdateUserDelegate { get; set; }
    public Action onBackgroundChanged;

    public string userId { get; private set; }
    public string sessionId { get; private set; }
    public bool isLoggedin => !string.IsNullOrEmpty(userId) && !string.IsNullOrEmpty(sessionId);

    /// <summary>How the last login ended; 200 is good.</summary>
    public int loginStatusCode { get; set; }

    // Made by the first reply that brings them, then refreshed in place: whoever holds one sees it change.
    public UserStatus status { get; private set; }
    public UserResource resource { get; private set; }
    public UserMainCard mainCard { get; set; }

    public void Login(string userId, string sessionId)
    {
        Log.Info($"UserService Login userId = {userId}");
        (this.userId, this.sessionId) = (userId, sessionId);
    }

    public void Logout()
    {
        StopRoutines();
        Forget();
    }

    void Forget() => (userId, sessionId, status, resource, mainCard) = (null, null, null, null, null);

    /// <summary>Takes over the "user" object of a reply.</summary>
    public void UpdateUser(JsonDictionary raw)
    {
        if (raw == null) return;
        if (raw.GetObject("status")?.dictionary is { } newStatus)
        {
            if (status == null) status = new(newStatus);
            else status.Update(newStatus);
            if (status.commonName is { Length: > 0 } name) PublisherStandIn.UserName = name;
        }
        if (raw.GetObject("resources")?.dictionary is { } resources)
        {
            if (resource == null) resource = new(resources);
            else resource.Update(resources);
        }
        if (raw.GetObject("main_card")?.dictionary is { } card)
        {
            if (mainCard == null) mainCard = new(card);
            else mainCard.Update(card);
        }
        if (status != null)
        {
            if (raw.GetObject("overflow")?.dictionary is { Count: > 0 } overflow) status.UpdateOverFlow(overflow);
            status.UpdateCount(raw);
            if (raw.GetObject("item_effects")?.collection is { } effects) status.effects = effects;
        }
        UpdateBackground(raw.GetObject("backgrounds"));
        onUpdateUserDelegate?.Invoke();
    }

    public void UpdateBackground(JsonObject raw)
    {
        if (SetBackgrounds(raw?.dictionary)) onBackgroundChanged?.Invoke();
    }

    /// <summary>Takes over what using an item has changed.</summary>
    public void UpdateItemEffect(JsonObject raw)
    {
        if (status == null || raw?.dictionary is not { } result) return;
        var effects = result.GetObject("item_effects")?.collection;
        if (effects != null) status.effects = effects;
        if (result.GetObject("backgrounds")?.dictionary is { } backgrounds)
        {
            SetBackgrounds(backgrounds);
            onBackgroundChanged?.Invoke();
        }
        if (effects != null) onUpdateUserDelegate?.Invoke();
    }

    // Whether one of them is new.
    bool SetBackgrounds(JsonDictionary raw)
    {
        if (raw == null || status == null) return false;
        var old = (status.background1, status.background2, status.background3);
        status.background1 = raw.GetValue("background_1", old.background1);
        status.background2 = raw.GetValue("background_2", old.background2);
        status.background3 = raw.GetValue("background_3", old.background3);
        if (raw.ContainsKey("background_1")) CacheDataService.Instance.homeViewLastBackGroundId = status.background1;
        return old != (status.background1, status.background2, status.background3);
    }
}

/// <summary>Tells a widget when the player has changed, as long as the widget lives.</summary>
public class UserServiceObserver : Component
{
    UserService.OnUpdateUserDelegate onUpdateUserDelegate;

    public void SetListener(UserService.OnUpdateUserDelegate onUpdateUserDelegate)
    {
        this.onUpdateUserDelegate = onUpdateUserDelegate;
        UserService.Instance.onUpdateUserDelegate += onUpdateUserDelegate;
    }

    public void RemoveListener()
    {
        if (UserService.Valid) UserService.Instance.onUpdateUserDelegate -= onUpdateUserDelegate;
    }

    protected override void Destroyed() => RemoveListener();
}
