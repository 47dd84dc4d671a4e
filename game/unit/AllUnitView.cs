namespace Tarnesk;

public partial class AllUnitView
{
    public enum CardType { All, Card, Crow }
}
