using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The stories of single heroes: first the heroes, then the stories of one.</summary>
public class LoreMenuWindow : Component
{
    /// <summary>Travels to the deck selection and back, so that the window opens again without the server.</summary>
    public class LoreData
    {
        public List<Card> cards;
        public List<LoreStage> stageDatas;
        public int totalCardCount;
    }
}
