using Tarnesk.Models;
using static Tarnesk.CardInfoPanel;

namespace Tarnesk;

/// <summary>One of the windows as a screen of its own. It tells its opener which of the others the player wants next.</summary>
public abstract class AllUnitWindowView : ViewBase
{
    [Scene] Button closeButton;
    [Scene] Button? skillButton, equipmentsButton, runeButton;

    protected IEnumerator Show(AllUnitWindow window, Card card, List<Card> cardAll, Action<List<Card>, Card, eViewType> closeWindow)
    {
        AllUnitChangeView.Context context = new() { selectCard = card, cardAll = cardAll ?? [card] };
        foreach (var (button, next) in new[] { (closeButton, eViewType.TypeNone), (skillButton, eViewType.TypeSkill), (equipmentsButton, eViewType.TypeEquipments), (runeButton, eViewType.TypeRune) })
            button?.Clicked += () => Close(() => closeWindow?.Invoke(context.cardAll, context.selectCard, next));
        return window.Initialized(context);
    }
}

public class AllUnitSkillView : AllUnitWindowView
{
    public class Context : ViewContext
    {
        [Needed] public Card selectCard;
        public Action<Card, eViewType> closeWindow;
        public string bgKey;
    }

    [Scene] AllUnitSkillWindow window;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        return Show(window, context.selectCard, null, (_, card, next) => context.closeWindow?.Invoke(card, next));
    }
}

public class AllUnitEquipmentView : AllUnitWindowView
{
    public class Context : ViewContext
    {
        [Needed] public Card selectCard;
        public List<Card> cardAll;
        public Action<List<Card>, Card, eViewType> closeWindow;
        public string bgKey;
    }

    [Scene] AllUnitEquipmentWindow window;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        return Show(window, context.selectCard, context.cardAll, context.closeWindow);
    }
}

public class AllUnitRuneView : AllUnitWindowView
{
    public class Context : ViewContext
    {
        [Needed] public Card selectCard;
        public Action<Card, eViewType> closeWindow;
        public string bgKey;
    }

    [Scene] AllUnitRuneWindow window;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        return Show(window, context.selectCard, null, (_, card, next) => context.closeWindow?.Invoke(card, next));
    }
}
