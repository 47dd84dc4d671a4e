namespace Tarnesk;

public partial class AllUnitView
{
    public enum CardType { All, Card, Crow }

    public class Context : ViewContext
    {
        /// <summary>From a screen that returns to the list; the tab below counts only then.</summary>
        public Models.CardBoxAll cardBoxAll;
        public Models.Card selectCard;
        public CardType cardType;
    }
}
