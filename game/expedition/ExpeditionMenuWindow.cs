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
}
