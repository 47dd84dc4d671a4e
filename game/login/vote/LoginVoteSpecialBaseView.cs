using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A question after the login, two heroes who stand for its answers, and a present for taking part.</summary>
public abstract class LoginVoteSpecialBaseView<TSelf> : View<TSelf> where TSelf : ViewBase
{
    const string FirstAnswer = "answer1", SecondAnswer = "answer2";
    const long Open = 0, Counted = 1;
    const float ShownSeconds = 1;
    static readonly Color aside = new(0.4f, 0.4f, 0.4f, 1);

    public new class Context : ViewContext
    {
        public bool isFirstAccess;
        public Action onCloseAction;
    }

    [Scene] Button closeButton, answerButton1, answerButton2;
    [Scene] TypewriterText question;
    [Scene] Text answerText1, answerText2;
    [Scene] ItemIconCommon prize;
    [Scene] SceneObject receivedStamp;
    [Scene] UICharacter character1, character2;

    Context context;
    EventLoginVoteData data;

    protected abstract RpcCommand GetVoteData();
    protected abstract RpcCommand Vote(long voteId, string answerId);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += Leave;
        yield return Load();
        answerButton1.Clicked += () => Run(Answer(FirstAnswer), nameof(Answer));
        answerButton2.Clicked += () => Run(Answer(SecondAnswer), nameof(Answer));
    }

    IEnumerator Load() => Fetch(GetVoteData(), body => Show(new(body.dictionary)), "データの取得に失敗しました");

    void Leave() => Close(context.onCloseAction);

    void Show(EventLoginVoteData data)
    {
        this.data = data;
        question.Show(data.question.Replace("<br>", "\n"));
        (answerText1.Value, answerText2.Value) = (data.answer1, data.answer2);
        prize.Show(LoginVoteCompleteBasePopup.Present(data.prizeType, data.itemId, data.itemName, data.itemQuantity, data.recipeId, data.recipeName));
        character1.ShowCharacter(data.imageId1, 1, () => character1.ChangePattern(data.emotionId1));
        character2.ShowCharacter(data.imageId2, 1, () => character2.ChangePattern(data.emotionId2));
        ShowVoted();
    }

    void ShowVoted()
    {
        bool isVoted = !string.IsNullOrEmpty(data.answerId);
        receivedStamp.Active = isVoted;
        foreach (var button in new[] { answerButton1, answerButton2 })
            button.UsableIf(!isVoted && data.voteStatus == Open, isVoted ? "もう投票しました" : StrHelper.ConvertStr("309551"));
        if (isVoted) (data.answerId == FirstAnswer ? character2 : character1).Tint = aside;
    }

    IEnumerator Answer(string answerId) => Fetch(Vote(data.voteId, answerId), body => Run(Tell(answerId, new(body.dictionary))),
        refused: () => ErrorService.Instance.ShowError(ErrorCode.Default, "投票に失敗しました"),
        // What is on record is shown.
        lost: () => Run(Load()));

    IEnumerator Tell(string answerId, EventLoginVoteResult result)
    {
        if (result.popupStatus != Counted)
        {
            // What else greets the player still comes.
            ViewService.Instance.AddModalView(new MessageBoxView.Context { message = StrHelper.ConvertStr("309551"), callback = Leave });
            yield break;
        }
        data.answerId = answerId;
        answerButton1.Usable = answerButton2.Usable = false;
        var (chosen, other) = answerId == FirstAnswer ? (character1, character2) : (character2, character1);
        chosen.ChangePattern(FacePattern.Joy);
        other.ChangePattern(FacePattern.Sorrow);
        yield return Wait.Seconds(ShownSeconds);
        ShowVoted();
        yield return ViewService.Instance.OpenModalView(new LoginVoteCompleteBasePopup.Context { result = result, data = data, answerId = answerId });
        Leave();
    }
}

/// <summary>Thanks for a vote, with the present for it.</summary>
public class LoginVoteCompleteBasePopup : PrizesViewBase
{
    public class Context : ViewContext
    {
        public EventLoginVoteResult result;
        public EventLoginVoteData data;
        public string answerId;
    }

    [Scene] Button twitterButton;
    /// <summary>The event whose picture goes along with what is shared; else only the words do.</summary>
    [Scene] string? eventIdForImagePosting;

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var result = context.result;
        var address = SharePage(context);
        twitterButton.Object.Active = address != "" && !string.IsNullOrEmpty(result?.twitter);
        twitterButton.Clicked += () => World.Current.Machine.Open(address + Uri.EscapeDataString(result.twitter));
        Setup(result?.title ?? "", result?.description?.Replace("\\n", "\n"), result == null ? null
            : [Present(result.prizeType, result.itemId, result.itemName, context.data?.itemQuantity, result.recipeId, result.itemName)]);
    }

    /// <summary>An item, or else a recipe.</summary>
    internal static Prize Present(long type, long item, string itemName, string quantity, long recipe, string recipeName) =>
        type == 1 ? Prize.Item(item, Prize.CountIn(quantity), itemName) : Prize.Equipment(recipe, recipeName);

    // The words come last, as they are. The game's own server adds the picture.
    string SharePage(Context context) => string.IsNullOrEmpty(eventIdForImagePosting) || context.data == null ? ConfigService.Instance.General.SocialPostUrl
        : PathHelper.Combine(ConfigService.Instance.General.ApiUri, $"/tweet?eventid={eventIdForImagePosting}&voteid={context.data.voteId}&answerid={context.answerId}");
}

public class Event17092802MainPageView : LoginVoteSpecialBaseView<Event17092802MainPageView>
{
    protected override RpcCommand GetVoteData() => Commands.Event17092802.GetVoteData();
    protected override RpcCommand Vote(long voteId, string answerId) => Commands.Event17092802.Vote(voteId, answerId);
}
