using static Tarnesk.Development.CollectionTalk3View;

namespace Tarnesk.Development;

/// <summary>Plays a story of the collection, or one about a hero's trust, on the older player.</summary>
public class CollectionTalkView : DeveloperView
{
    public class Context : CollectionTalk3View.Context;

    Context context;
    Action endCallback;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        Initialize();
        ViewService.Instance.AddView(new TalkView.Context(() => Run(InnerPlay())));
        yield break;
    }

    void Initialize()
    {
        TalkView.isChecker = false;
        TalkView.isCouplingQuest = context.type is CollectionType.CardLove or CollectionType.ScenarioCollectionCouplingQuest;
        TalkView.isCollection = context.type != CollectionType.CardLove;
        TalkView.isBranchScenario = context.type == CollectionType.BranchScenario;
        endCallback = context.type == CollectionType.CardLove ? EndCallbackForCardLove : () =>
        {
            TalkView.ResetStaticParam();
            context.endCallback?.Invoke();
        };
    }

    IEnumerator InnerPlay() => Fetch(context.type switch
    {
        CollectionType.CardLove => Commands.CouplingQuest.MainEnter(context.questId),
        CollectionType.BranchScenario => Commands.QuestBranch.Enter(context.questId),
        _ => Commands.ScenarioCollection.MainEnter(context.questId),
    }, Play, "シナリオが取得できませんでした");

    IEnumerator Play(JsonObject page)
    {
        SoundService.Instance.StopVoice(SoundService.AudioSourceChannel.VOICE_01);
        SoundService.Instance.Stop("", 1);
        var player = ViewService.Instance.GetView<TalkView>();
        (player.questId, player.endCallback) = (context.questId, endCallback);
        yield return player.LoadScripts(page.collection);
        player.Play();
    }

    void EndCallbackForCardLove()
    {
        bool isGivenUp = TalkView.isGiveUp;
        TalkView.ResetStaticParam();
        RpcService.Instance.Call(isGivenUp ? Commands.CouplingQuest.GiveUp() : Commands.CouplingQuest.Finish(), null);
        ViewService.Instance.ChangeView(new CardLoveDetailView.Context { card = context.card, partnerId = context.partnerId, cardBoxAll = context.cardBoxAll, cardType = context.cardType });
    }
}
