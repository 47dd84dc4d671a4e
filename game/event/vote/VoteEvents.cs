using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The vote for the favourite of the village, in two seasons.</summary>
public abstract class FavouriteVotePage<TSelf, TSeason> : EventVotePage<TSelf, TSeason> where TSelf : ViewBase where TSeason : Commands.IVoteEvent
{
    protected override bool ReadMayVote(JsonDictionary voteStatus) => !voteStatus.GetValue("voted", false);
    protected override RpcCommand Vote(long cardId, string visitAt) => Commands.EventSignatureBoard.Vote(EventId, cardId, visitAt);
    protected override void OpenDetail() => ViewService.Instance.AddModalView($"Event{EventId}Poster");
    protected override ViewContext CheckContext(VoteCard card, Action onDecisionEvent) => new Event17072702ApplicationPopUp.Context { eventCard = card, OnDecisionEvent = onDecisionEvent };
    protected override ViewContext CompleteContext(VoteResult result) => new Event17072702CompletePopUp.Context { result = result };

    protected override void OpenSharePage(string visitAt) =>
        PlayerPage.Open(PlayerPage.SharePage, "param_sb", ("event_id", EventId), ("vote_date", visitAt));
}

public class Event17072702MainPageView : FavouriteVotePage<Event17072702MainPageView, Commands.Event17072702>;
public class Event17080304MainPageView : FavouriteVotePage<Event17080304MainPageView, Commands.Event17080304>;
public class Event17072702ApplicationPopUp : VoteCheckView<Event17072702ApplicationPopUp>;
public class Event17072702CompletePopUp : VoteCompleteView<Event17072702CompletePopUp>;

/// <summary>How the votes of a season go.</summary>
public abstract class EventVotePoster<TSelf> : EventPage<TSelf> where TSelf : ViewBase;

public class Event17072702Poster : EventVotePoster<Event17072702Poster>;
public class Event17080304Poster : EventVotePoster<Event17080304Poster>;

/// <summary>The vote of the first of April.</summary>
public class Event18040201MainPageView : EventVotePage<Event18040201MainPageView, Commands.Event18040201>
{
    const string CampaignId = "18040101", InfoPage = "information/detail/2353";

    [Scene] Button gachaButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        gachaButton.Clicked += GachaView.OpenSummons;
        return base.OnViewDidLoad(viewLoadEvent);
    }

    // Without a word about it nobody may vote.
    protected override bool ReadMayVote(JsonDictionary voteStatus) => voteStatus.GetValue("voted", 1L) == 0;
    protected override void OpenDetail() => WebViewWindow.Open(WebViewWindow.GetPageUrl(InfoPage), Object);
    protected override ViewContext CheckContext(VoteCard card, Action onDecisionEvent) => new Event18040201ApplicationCheckPopup.Context { eventCard = card, OnDecisionEvent = onDecisionEvent };
    protected override ViewContext CompleteContext(VoteResult result) => new Event18040101ApplicationCompletePopup.Context { result = result };
    protected override void OpenSharePage(string visitAt) => PlayerPage.Open(PlayerPage.SharePage, "param_sb", ("vote_date", CampaignId));

    protected override bool KeepsDay => true;

    // Who has told others may do so again. The server says whether it has heard of it.
    protected override bool CanShare(long tweetStatus) => tweetStatus != 0;
    protected override string ShareNotice => nameof(Event18040101TweetPopup);
    protected override void OnClickCloseButton() => ViewService.Instance.ChangeView(new HomeView.Context());
}

public class Event18040201ApplicationCheckPopup : VoteCheckView<Event18040201ApplicationCheckPopup>;
public class Event18040101ApplicationCompletePopup : VoteCompleteView<Event18040101ApplicationCompletePopup>
{
    protected override string Present(string name) => $"本日の応募プレゼント: {name}";
    protected override string Money => "この世界の一般的な通貨。\n英傑を遠征に派遣したり、\n陰陽転身などにも使用できる。";
    protected override string BattleCoin => "この世界のもうひとつの通貨。\n八百屋で貴重な道具と交換することができる。";
}
