using Tarnesk.Models;

namespace Tarnesk;

// What the screens that change a hero's things are opened with.

public partial class AllUnitSkillView
{
    public class Context : ViewContext
    {
        public Card selectCard;
        public Action<Card, CardInfoPanel.eViewType> closeWindow;
        public string bgKey;
    }
}

public partial class AllUnitEquipmentView
{
    public class Context : ViewContext
    {
        public Card selectCard;
        public List<Card> cardAll;
        public Action<List<Card>, Card, CardInfoPanel.eViewType> closeWindow;
        public string bgKey;
    }
}

public partial class AllUnitRuneView
{
    public class Context : ViewContext
    {
        public Card selectCard;
        public Action<Card, CardInfoPanel.eViewType> closeWindow;
        public string bgKey;
    }
}
