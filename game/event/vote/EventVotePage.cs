using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Each day a vote for one of several heroes, with a present for it, and a page on which it can be told to others.</summary>
public abstract class EventVotePage<TSelf, TEvent> : EventPage<TSelf> where TSelf : ViewBase where TEvent : Commands.IVoteEvent
{
    const long NotShared = 1;

    [Scene] SceneObject eventCards;
    [Scene] EventVoteCard cardTemplate;
    [Scene] Text statusText;
    [Scene] Button detailButton, tweetButton;

    List<VoteCard> cardList = [];
    VoteItem itemData;
    bool canVote, isReceived;
    long tweetStatus;
    string visitAt = "";

    /// <summary>Whether the answer says that the player may vote. The events write it differently.</summary>
    protected abstract bool ReadMayVote(JsonDictionary voteStatus);
    protected abstract void OpenDetail();
    protected abstract void OpenSharePage(string visitAt);
    protected abstract ViewContext CheckContext(VoteCard card, Action onDecisionEvent);
    protected abstract ViewContext CompleteContext(VoteResult result);
    /// <summary>Waits while the player tells others.</summary>
    protected virtual string ShareNotice => "EventCommonTweetPopUp";
    /// <summary>A vote only counts on the day on which the page was opened.</summary>
    protected virtual bool KeepsDay => false;
    protected virtual bool CanShare(long tweetStatus) => tweetStatus == NotShared;
    protected virtual RpcCommand Vote(long cardId, string visitAt) => TEvent.Vote(cardId, visitAt);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        yield return base.OnViewDidLoad(viewLoadEvent);
        detailButton.Clicked += OpenDetail;
        tweetButton.Clicked += Share;
        tweetButton.Object.Active = false;
        NewDay.On(this, () =>
        {
            visitAt = "";
            Refresh();
        });
        yield return Refresh(data => Explains = data.GetValue("is_first_access", false) ? OpenDetail : null);
    }

    void Refresh() => Run(Refresh(null), nameof(Refresh));

    IEnumerator Refresh(Action<JsonDictionary> then) => Fetch(TEvent.GetVoteData(), body =>
    {
        var data = body.dictionary;
        if (data.GetValue("error", "") is { Length: > 0 } error) ErrorService.Instance.ShowError(ErrorCode.Default, error);
        cardList = [.. data.GetObject("cards").Objects().Select(card => new VoteCard(card))];
        if (visitAt == "" || !KeepsDay) visitAt = data.GetValue("visit_date", "");
        var status = data.GetObject("vote_status")?.dictionary;
        canVote = status != null && ReadMayVote(status);
        isReceived = status?.GetValue("prize_received", false) ?? false;
        tweetStatus = status?.GetValue("tweet_status", 0L) ?? 0;
        statusText.Value = canVote ? "応援する英傑を、ひとり選んでください" : data.GetValue("is_period", true) ? "今日の投票は済みました。また明日どうぞ" : "投票は、催しのあいだにできます";
        Show();
        then?.Invoke(data);
    }, "300384");

    void Show()
    {
        Rows.Fill(eventCards, cardTemplate, cardList, (widget, card) => widget.Setup(card, canVote, () => ViewService.Instance.AddModalView(CheckContext(card, () => Run(Vote(card), nameof(Vote))))));
        tweetButton.Object.Active = CanShare(tweetStatus);
    }

    IEnumerator Vote(VoteCard card) => Fetch(Vote(card.cardId, visitAt), body => OnVoted(card, body), lost: Refresh);

    void OnVoted(VoteCard card, JsonObject body)
    {
        // A bare truth says that the day has changed.
        if (body.IsPrimitive)
        {
            ViewService.Instance.OpenModalView("EventCommonTimeLimitPopUp", () => ViewService.Instance.ChangeView(new HomeView.Context()));
            return;
        }
        if (body.dictionary.GetValue("error", "") is { Length: > 0 } error)
        {
            ViewService.Instance.AddModalView(new MessageBoxView.Context { message = error, callback = Refresh });
            return;
        }
        if (body.dictionary.GetObject("items")?.collection is { Count: > 0 } items) itemData = new(items[0].dictionary);
        tweetStatus = body.dictionary.GetValue("tweet_status", 0L);
        card.voteCount++;
        canVote = false;
        Show();
        ViewService.Instance.AddModalView(CompleteContext(new(itemData, isReceived, tweetStatus == NotShared, Share, Refresh)));
    }

    // The server learns of it from the page itself.
    void Share()
    {
        OpenSharePage(visitAt);
        if (tweetStatus == NotShared) ViewService.Instance.OpenModalView(ShareNotice, Refresh);
    }
}

/// <summary>What the day's vote has brought, and where one can go from there.</summary>
public record VoteResult(VoteItem Item, bool WasReceived, bool CanShare, Action Share, Action Then);

/// <summary>One of the heroes, and how many have voted for them.</summary>
public class EventVoteCard : Component
{
    [Scene] Button charaButton;
    [Scene] Image charaImage;
    [Scene] Text nameText, voteCount;

    public void Setup(VoteCard card, bool canVote, Action onClickEvent)
    {
        charaImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconMPath(card.cardId, card.rarity, card.colorType, 1)) ?? charaImage.Sprite;
        (nameText.Value, voteCount.Value) = (card.cardName, $"{card.voteCount}");
        charaButton.Usable = canVote;
        charaButton.Clicked += onClickEvent;
    }
}
