using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Sets out for a quest with the deck that was used last.</summary>
public class DeckSelectView : ViewBase
{
    public class Context : ViewContext
    {
        public QuestView.QuestData questData;
        public QuestStage data;
        /// <summary>The stage just played, once more.</summary>
        public bool isRetry;
        public QuestShared shared;
        public QuestView.SelectMemory selectMemory;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent) => QuestStart.Enter(viewLoadEvent.GetContext<Context>().data);
}

public class DeckSelectWeekView : ViewBase
{
    public delegate void OnCloseEvent();

    public class Context : ViewContext
    {
        public OnCloseEvent onCloseEvent;
        public QuestView.QuestData questData;
        public QuestStage data;
        public bool isRetry;
        public QuestShared shared;
        public QuestView.SelectMemory selectMemory;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent) => QuestStart.Enter(viewLoadEvent.GetContext<Context>().data);
}

public class DeckSelectFestivalView : DeckSelectWeekView;

public class DeckSelectLoreView : ViewBase
{
    public delegate void OnCloseEvent();

    public class Context : ViewContext
    {
        public OnCloseEvent onCloseEvent;
        public LoreMenuWindow.LoreData loreData;
        public LoreStage data;
        public bool isRetry;
        public QuestShared shared;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent) => QuestStart.Enter(viewLoadEvent.GetContext<Context>().data);
}

static class QuestStart
{
    public static IEnumerator Enter(QuestStage stage)
    {
        if (stage == null) yield break;
        int deck = (int)SaveDataService.Instance.GetValue(SaveDataKeys.SelectKeyDeckSelectTab);
        yield return Fetch(InformationWindow.EnterCommand(stage, deck), reply =>
        {
            var shared = new QuestShared(reply.dictionary, false, deck, null) { QuestId = stage.questId, QuestTitle = stage.questName, QuestType = stage.questType };
            ViewService.Instance.ChangeView(new Talk3View.Context(shared));
        });
    }
}
