namespace Tarnesk;

/// <summary>A box is full, so nobody can set out. The player may go home and make room.</summary>
public class DeckErrorDialog : ViewBase
{
    public enum eDialogType { LimitItem, LimitEquipment, LimitCardBox }

    public class Context : ViewContext
    {
        public Action onCloseEvent;
        public eDialogType dialogType;
    }

    [Scene] Button homeButton, closeButton;
    [Scene] Text warningText;

    /// <summary>The first box that is full, or none.</summary>
    public static eDialogType? FullBox() => UserService.Instance.status switch
    {
        { isOverCardBox: true } or { isOverCrowBox: true } => eDialogType.LimitCardBox,
        { isOverMaterialBox: true } or { isOverSupplyBox: true } or { isOverFurnitureBox: true } or { isOverBoosterBox: true } => eDialogType.LimitItem,
        { isOverArmorBox: true } or { isOverWeaponBox: true } or { isOverAccessoryBox: true } => eDialogType.LimitEquipment,
        _ => null,
    };

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        warningText.Value = StrHelper.ConvertStr(context.dialogType switch { eDialogType.LimitItem => "300587", eDialogType.LimitEquipment => "300588", _ => "301416" });
        homeButton.Clicked += () => ViewService.Instance.ChangeView(new HomeView.Context());
        closeButton.Clicked += () => Close(context.onCloseEvent);
        yield break;
    }
}
