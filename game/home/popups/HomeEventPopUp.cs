using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Announces an event and the heroes who belong to it.</summary>
public class HomeEventPopUp : ViewBase
{
    public delegate void OnCloseEvent();

    public class Context : ViewContext
    {
        public string title;
        public List<UserStatus.EventPopupCard> cardsList;
        public OnCloseEvent onCloseEvent;
    }

    [Scene] Text titleText;
    [Scene] EventCard cardTemplate;
    [Scene] Grid grid;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        titleText.Value = context.title;
        Rows.Fill(grid.Object, cardTemplate, context.cardsList, (frame, card) => frame.Setup(card));
        closeButton.Clicked += () => RpcService.Instance.Call(Commands.Event.ConfirmPopup(), _ => Close(() => context.onCloseEvent?.Invoke()));
        yield break;
    }
}
