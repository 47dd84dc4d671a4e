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

    void OpenTwitter() =>
        PlayerPage.Open(PathHelper.Combine(ConfigService.Instance.General.LoginUri, "android", "tweet"), "param_sb", ("event_id", eventId), ("vote_date", visitAt));
}
