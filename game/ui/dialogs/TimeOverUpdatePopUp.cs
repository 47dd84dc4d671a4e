using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Tells that something has come to its end meanwhile, fetches how things stand now, and hands that to the screen that opened it.</summary>
public class TimeOverUpdatePopUp : ViewBase
{
    public delegate void OnClickConfirmEvent(JsonObject json);
    public delegate void OnClickConfirmPavilionEvent(JsonObject json, int roomNumber);

    public enum eWindowType { Pavilion, Facility, Building, Expedition, Garden, Gacha }

    public class Context : ViewContext
    {
        /// <summary>For the pavilion, with the number of the room that the opener named.</summary>
        public OnClickConfirmPavilionEvent onClickConfirmPavilionEvent;
        public OnClickConfirmEvent onClickConfirmEvent;
        /// <summary>For the altars, which fetch for themselves.</summary>
        public Action onCloseAction;
        public eWindowType windowType;
        public FacilityBuilding building;
        public int updateRoomNumber;

        internal RpcCommand Update => windowType switch
        {
            eWindowType.Pavilion => Commands.Facility.GetAllPavilionRooms(),
            eWindowType.Facility => Commands.Facility.GetAllBuildings(),
            eWindowType.Building => Commands.Facility.GetBuilding(building.buildingId),
            eWindowType.Expedition => Commands.Expedition.GetExpeditionList(),
            eWindowType.Garden => Commands.Facility.GetSeedbeds(),
            _ => null,
        };

        internal void Tell(JsonObject json)
        {
            if (windowType == eWindowType.Pavilion) onClickConfirmPavilionEvent?.Invoke(json, updateRoomNumber); else onClickConfirmEvent?.Invoke(json);
        }
    }

    [Scene] Button confirmButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        confirmButton.Clicked += () =>
        {
            if (context.Update is { } update) Run(Fetch(update, body => Close(() => context.Tell(body))), nameof(Context.Update));
            else Close(context.onCloseAction);
        };
        yield break;
    }
}

/// <summary>The same under an older name.</summary>
public class FacilityTimeOverUpdatePopUp : TimeOverUpdatePopUp
{
    public new class Context : TimeOverUpdatePopUp.Context;
}
