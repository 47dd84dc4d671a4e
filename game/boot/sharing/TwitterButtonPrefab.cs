using System.Text;

namespace Tarnesk;

/// <summary>Opens a page of the login server in the browser, where the player posts about a vote.</summary>
public class TwitterButtonPrefab : Component
{
    const int VotedAgain = 1, Voted = 2;

    [Scene] Button twitterButton;
    [Scene] Sprite? voteAgainShareSprite, shareSprite;
    [Scene] string eventId = "", visitAt = "";

    public Action OnClickEvent { get; set; } = () => { };

    protected override void Created() => twitterButton.Clicked += OnClickButton;

    public void SetUpEventStatus(string eventId, string visitAt) => (this.eventId, this.visitAt) = (eventId, visitAt);

    public void SetUpEventStatus(string eventId, string visitAt, int tweetStatus)
    {
        SetUpEventStatus(eventId, visitAt);
        SetSprite(tweetStatus);
    }

    public void SetSprite(int tweetStatus)
    {
        twitterButton.Usable = tweetStatus is VotedAgain or Voted;
        if ((tweetStatus == VotedAgain ? voteAgainShareSprite : shareSprite) is { } sprite) twitterButton.Face.Sprite = sprite;
    }

    void OnClickButton()
    {
        OpenTwitter();
        OnClickEvent();
    }

    // The page knows the player by the session, so the address is never logged.
    void OpenTwitter()
    {
        var user = UserService.Instance;
        var parameters = Json.Serialize(new OrderedDictionary<string, string>
        {
            ["event_id"] = eventId, ["vote_date"] = visitAt, ["user_id"] = user.userId, ["session_id"] = user.sessionId,
        });
        var page = PathHelper.Combine(ChangeHttpUrl(ConfigService.Instance.General.LoginUri), "android", "tweet");
        World.Current.Machine.Open($"{page}?param_sb={Convert.ToBase64String(Encoding.UTF8.GetBytes(parameters))}");
    }

    /// <summary>The same address made safe. This machine's own needs no safety and has none.</summary>
    public static string ChangeHttpUrl(string path) =>
        Uri.TryCreate(path, UriKind.Absolute, out var uri) && uri.Scheme == "http" && !uri.IsLoopback ? "https" + path["http".Length..] : path ?? "";
}
