using Tarnesk.Models;

namespace Tarnesk;

// How the quest screen is opened, and what it shows again.
public partial class QuestView
{
    public enum StartWindowType { Quest, Expedition, Lore }

    public static class Constants
    {
        /// <summary>Levels of the map: the parts, the chapters of one part, the stages of one chapter.</summary>
        public const int QuestIdTypePart = 0, QuestIdTypeChapter = 1, QuestIdTypeStage = 2;
    }

    /// <summary><c>new QuestView.Context()</c> opens the quest map where the player left it.</summary>
    public class Context : ViewContext
    {
        public StartWindowType eStartWindow;
        public SelectMemory memory;
        /// <summary>What a deck selection hands back, so that nothing is asked for twice.</summary>
        public QuestData questData;
        public LoreMenuWindow.LoreData loreData;
        public ExpeditionMenuWindow.ExpeditionData expeditionData;
    }

    /// <summary>Back to the stories of one hero.</summary>
    public static Context StoriesOf(string hero, string questId, LoreMenuWindow.LoreData data = null) =>
        new() { eStartWindow = StartWindowType.Lore, memory = new() { loreCardId = hero, questId = questId }, loreData = data };

    /// <summary>The place to return to. Ids are texts, as the maps have them.</summary>
    public class SelectMemory
    {
        public int selectIdType;
        /// <summary>The stage by its id on the main map, by its quest id on the others.</summary>
        public string partId, chapterId, stageId, questId;
        public string loreCardId;
        /// <summary>0 main, 1 weekday, 2 event, -1 the tab that was open last.</summary>
        public int tabId = -1;
    }

    public class QuestData
    {
        public QuestInfo questInfo;
        public WeekInfo weekInfo;
        public FestivalInfo festivalInfo;
        public int badgeQuestType;
    }
}
