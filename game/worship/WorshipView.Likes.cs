namespace Tarnesk;

// Opening the own rooms to others, liking theirs, and remembering whose they are.
public partial class WorshipView
{
    void UpdateFavorite()
    {
        if (IsMyRoom) favoriteFrame.UpdateFavorite(publishingStatus);
        else favoriteFrame.UpdateFavorite(friendData.userAppendix == null ? null : friendData.publishingStatus, friendData.userAppendix, publishingStatus?.likeRemain ?? 0);
    }

    void OnFavoriteClick()
    {
        if (!IsMyRoom) Run(GoodSend());
        else if (publishingStatus.status)
            ViewService.Instance.AddModalView(new WorshipCheckPopUp.Context { windowType = WorshipCheckPopUp.Constants.TypeWindowPrivate, onConfirmEvent = body => Publish(false, body) });
        else Run(Do(Commands.Palace.SetPublishingStatus(1), body => Publish(true, body)));
    }

    // The answer may leave out what it has changed.
    void Publish(bool isOpen, JsonObject body)
    {
        publishingStatus.status = isOpen;
        SetPublishingStatus(body);
    }

    void SetPublishingStatus(JsonObject body)
    {
        if (body.dictionary?.GetObject("publishing_status")?.dictionary is { } status) publishingStatus = new(status);
        worshipTransition.Setup(IsMyRoom, publishingStatus);
        UpdateFavorite();
    }

    IEnumerator GoodSend() => Fetch(Commands.Palace.AddLike(friendData.userAppendix.targetUserId, friendData.userAppendix.division), body =>
    {
        friendData.userAppendix.likeFlag = true;
        friendData.UpdateLike(body.dictionary?.GetObject("rewards")?.dictionary);
        SetPublishingStatus(body);
        ViewService.Instance.AddModalView(new WorshipGetItemPopUp.Context { status = friendData.publishingStatus });
    }, refused: () => Tell(WorshipCheckPopUp.Constants.TypeWindowZanFalse));

    // Each day brings new ones, also for who is being visited.
    IEnumerator GetLikes()
    {
        yield return Fetch(Commands.Palace.GetMapSettings(), SetPublishingStatus);
        if (friendData?.userAppendix is not { } host) yield break;
        yield return Fetch(Commands.Palace.GetTargetInfo(host.targetUserId, host.division), body =>
        {
            host.likeFlag = (bool)body.GetObject("user_appendix")?.GetObject("like_flag");
            UpdateFavorite();
        });
    }

    void OnClickFavorite(bool isFavorite)
    {
        var host = friendData.userAppendix;
        void Set(bool isFavorite, JsonObject body)
        {
            host.favoriteFlag = isFavorite;
            SoundService.Instance.isFavoriteLimit = (bool)body.dictionary?.GetObject("limit_flag");
            UpdateFavorite();
        }

        if (isFavorite)
            ViewService.Instance.AddModalView(new WorshipCheckPopUp.Context
            {
                windowType = WorshipCheckPopUp.Constants.TypeWindowFavorite, targetUserId = host.targetUserId, onConfirmEvent = body => Set(false, body),
            });
        else if (SoundService.Instance.isFavoriteLimit) Tell(WorshipCheckPopUp.Constants.TypeWindowLimit);
        else Run(Fetch(Commands.Palace.AddFavoriteUser(host.targetUserId, host.division), body => Set(true, body), refused: () => Tell(WorshipCheckPopUp.Constants.TypeWindowFalse)));
    }

    static void Tell(int windowType) => ViewService.Instance.AddModalView(new WorshipCheckPopUp.Context { windowType = windowType });
}
