using Tarnesk.Models;

namespace Tarnesk.Development;

/// <summary>
/// Plays a story that has been read before, or one about a hero's trust, outside of a quest:
/// <code>ViewService.Instance.ChangeView(new CollectionTalk3View.Context { questId = id, type = CollectionType.ScenarioCollectionMain, endCallback = Return });</code>
/// </summary>
public class CollectionTalk3View : ViewBase
{
    public enum CollectionType { CardLove, ScenarioCollectionMain, ScenarioCollectionCardQuest, ScenarioCollectionCouplingQuest, ScenarioCollectionFestival, BranchScenario }

    public class Context : ViewContext
    {
        [Needed] public string questId;
        public CollectionType type;

        /// <summary>Where to go when the story is over.</summary>
        public Action endCallback;

        /// <summary>Only for a story of trust, which returns to the card's screen by itself.</summary>
        public Card card;
        public long partnerId;
        public CardBoxAll cardBoxAll;
        public AllUnitView.CardType cardType;
    }

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        bool isPair = context.type is CollectionType.CardLove or CollectionType.ScenarioCollectionCouplingQuest;
        ViewService.Instance.AddView(new Talk3View.Context(() => Run(InnerPlay(isPair)))
        {
            IsCouplingQuest = isPair, IsCollection = !isPair, IsBranchQuest = context.type == CollectionType.BranchScenario,
        });
        yield break;
    }

    IEnumerator InnerPlay(bool isPair) =>
        Fetch(isPair ? Commands.CouplingQuest.MainEnter(context.questId) : Commands.ScenarioCollection.MainEnter(context.questId), Play, "获取数据失败");

    IEnumerator Play(JsonObject page)
    {
        SoundService.Instance.StopVoice(SoundService.AudioSourceChannel.VOICE_01);
        SoundService.Instance.Stop("", 1);
        var player = ViewService.Instance.GetView<Talk3View>();
        player.Shared.QuestId = context.questId;
        player.engine.endCallback = context.type == CollectionType.CardLove ? EndCallbackForCardLove : () => context.endCallback?.Invoke();
        yield return player.LoadConfig(context.questId);
        player.LoadScripts(page.collection);
        yield return player.LoadResources();
        player.Play();
    }

    public void EndCallbackForCardLove()
    {
        bool isGivenUp = ViewService.Instance.GetView<Talk3View>().Shared.IsGiveUp;
        Run(Fetch(isGivenUp ? Commands.CouplingQuest.GiveUp() : Commands.CouplingQuest.Finish(), Return, refused: () => Return(null)));
    }

    void Return(JsonObject _) => ViewService.Instance.ChangeView(new CardLoveDetailView.Context
    {
        card = context.card, partnerId = context.partnerId, cardBoxAll = context.cardBoxAll, cardType = context.cardType,
    });
}
