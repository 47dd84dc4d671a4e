namespace Tarnesk;

/// <summary>Where the player always comes back to: the main hero and the way to all features.</summary>
public partial class HomeView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>The player comes from the end of the story of April 2018.</summary>
        public bool isFrom18040101EventQuest;
    }

    /// <summary>Until the fifth main quest is done the quest screen points the way.</summary>
    public static bool first_five_main_quest_complete = true;
}
