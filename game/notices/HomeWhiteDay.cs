using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Asks whether to take the present of the white day.</summary>
public class HomeWhiteDayCheckPopup : ViewBase
{
    public class Context : ViewContext { public Action getCallback; }

    [Scene] Button getButton, closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        getButton.Clicked += () => Close(context.getCallback);
        closeButton.Clicked += RemoveSelf;
        yield break;
    }
}

/// <summary>Lists what the present held.</summary>
public class HomeWhiteDayPrizeView : ViewBase
{
    public class Context : ViewContext
    {
        public List<EventPrize.Prize> prizeList = [];
        public Action closeWindow;
    }

    [Scene] Button closeButton;
    [Scene] Text itemNameText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.closeWindow);
        itemNameText.Value = string.Join('\n', context.prizeList.Select(prize => prize.quantity > 1 ? $"{prize.itemName} ×{prize.quantity}" : prize.itemName));
        yield break;
    }
}
