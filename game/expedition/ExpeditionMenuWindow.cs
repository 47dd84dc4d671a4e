using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The expedition tab of the quest screen.</summary>
public class ExpeditionMenuWindow : Component
{
    public class ExpeditionData(int selectTabType, int selectButtonIndex, QuestExpedition questExpedition)
    {
        public int selectTabType = selectTabType, selectButtonIndex = selectButtonIndex;
        public QuestExpedition questExpedition = questExpedition;
    }

    /// <summary>An expedition was received, so the list has to be fetched again.</summary>
    public event Action updateExpeditionEvent = () => { };

    QuestExpedition questExpedition;

    public IEnumerator Setup(QuestExpedition expedition, ExpeditionData expeditionData)
    {
        questExpedition = expedition;
        yield break;
    }

    public void UpdateExpedition(QuestExpedition expedition) => questExpedition = expedition;

    /// <summary>True when there is nothing to close.</summary>
    public bool OnClickBack() => true;
}
