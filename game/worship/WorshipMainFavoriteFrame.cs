namespace Tarnesk;

/// <summary>
/// How many like the rooms on show. The player opens and closes his own with the button beside it; those of others can be liked once a day and kept as a favourite.
/// </summary>
public class WorshipMainFavoriteFrame : Component
{
    /// <summary>The most likes that have room.</summary>
    public const long MostLikes = 99_999_999;

    [Scene] Text favoriteCountText;
    [Scene] Button visitButton;
    [Scene] WorshipFavoriteButton favoriteButton;

    public Action onClickEvent;
    public Action<bool> onFavoriteClickEvent;

    protected override void Created()
    {
        visitButton.Clicked += () => onClickEvent();
        favoriteButton.onClickFavoriteEvent += isFavorite => onFavoriteClickEvent(isFavorite);
    }

    /// <summary>For the player's own rooms, or for those of a host, with the likes that he can still give.</summary>
    public void UpdateFavorite(WorshipView.PublishingStatus status, WorshipView.UserAppendix host = null, long likesLeft = 0)
    {
        Object.Active = status != null;
        if (status == null) return;
        favoriteCountText.Value = NumberText.Capped(status.beLikedTotal, MostLikes);
        favoriteButton.Object.Active = host != null;
        if (host != null) favoriteButton.Setup(host.favoriteFlag);
        visitButton.Rest(unless: host == null || !host.likeFlag && likesLeft > 0, host is { likeFlag: false } ? "今日のいいねは、もう贈り切りました" : null);
        visitButton.Object.GetBelow<Text>().Value = StrHelper.ConvertStr(host == null ? status.status ? "301390" : "301391" : host.likeFlag ? "301393" : "301392");
    }
}

/// <summary>Adds somebody to the favourites, or removes him.</summary>
public class WorshipFavoriteButton : Component
{
    [Scene] Button button;
    [Scene] Text buttonText;
    [Scene] Image markImage;

    bool isFavorite;

    /// <summary>With what he is now.</summary>
    public event Action<bool> onClickFavoriteEvent;

    protected override void Created() => button.Clicked += () => onClickFavoriteEvent?.Invoke(isFavorite);

    public void Setup(bool isFavorite)
    {
        this.isFavorite = isFavorite;
        buttonText.Value = StrHelper.ConvertStr(isFavorite ? "301409" : "301410");
        markImage.Material = isFavorite ? null : new() { Grey = true };
    }
}
