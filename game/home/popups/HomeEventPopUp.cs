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
        foreach (var card in context.cardsList ?? []) cardTemplate.Object.Copy(grid.Object).Get<EventCard>().Setup(card);
        closeButton.Clicked += () => RpcService.Instance.Call(Commands.Event.ConfirmPopup(), _ => Close(() => context.onCloseEvent?.Invoke()));
        yield break;
    }
}
