using Tarnesk.Models;

namespace Tarnesk;

// What the screens that let a hero grow are opened with.

public partial class SynthesisView
{
    /// <summary>Where its way back leads.</summary>
    public enum eBackView { AllUnitView, AllunitInfoView }

    public class Context : ViewContext
    {
        public Card cardInfo;
        public CardBoxAll cardBoxAll;
        public AllUnitView.CardType cardType = AllUnitView.CardType.Card;
        public eBackView backView = eBackView.AllunitInfoView;
    }
}

public partial class ClassUpView
{
    public class Context : ViewContext
    {
        public Card cardInfo;
        public CardBoxAll cardBoxAll;
        public AllUnitView.CardType cardType;
    }
}

public partial class RarityUpView
{
    public class Context : ViewContext
    {
        public Card cardInfo;
        public CardBoxAll cardBoxAll;
        public AllUnitView.CardType cardType;
    }
}

public partial class UpperLevelView
{
    public class Context : ViewContext
    {
        public Card cardInfo;
        public CardBoxAll cardBoxAll;
        public AllUnitView.CardType cardType;
    }
}
