namespace Tarnesk;

/// <summary>The buttons for the chosen piece: at first what can be done with it, while it is moved how that ends.</summary>
public class WorshipOperation : Component
{
    public static class Constants
    {
        public const int ButtonTypeMove = 1, ButtonTypeReceipt = 2, ButtonTypeSet = 3, ButtonTypeReversal = 4, ButtonTypeStop = 5, ButtonTypeInformation = 6;
    }

    [Scene] Button informationButton, moveButton, receiptButton, setButton, reversalButton, stopButton;

    /// <summary>A tap takes what stands on a table, never the table below it.</summary>
    [Scene] SceneObject tableNote;

    public Action<int> onClickEvent;

    protected override void Created()
    {
        foreach (var (button, type) in new[]
                 {
                     (informationButton, Constants.ButtonTypeInformation), (moveButton, Constants.ButtonTypeMove), (receiptButton, Constants.ButtonTypeReceipt),
                     (setButton, Constants.ButtonTypeSet), (reversalButton, Constants.ButtonTypeReversal), (stopButton, Constants.ButtonTypeStop),
                 })
            button.Clicked += () => onClickEvent?.Invoke(type);
        ChangeState(WorshipGrid.State.Normal, isMyRoom: true, isOnTable: false);
    }

    /// <summary>In the rooms of others a thing only tells what it is.</summary>
    public void ChangeState(WorshipGrid.State state, bool isMyRoom, bool isOnTable)
    {
        tableNote.Active = isMyRoom && isOnTable && state == WorshipGrid.State.Select;
        informationButton.Object.Active = state == WorshipGrid.State.Select;
        foreach (var button in new[] { moveButton, receiptButton }) button.Object.Active = isMyRoom && state == WorshipGrid.State.Select;
        foreach (var button in new[] { setButton, reversalButton, stopButton }) button.Object.Active = state == WorshipGrid.State.Move;
    }

    public void ChangeSetFigurine(bool isSetFigurine) => setButton.Rest(unless: isSetFigurine, "ここには置けません。\n緑に光るところへ動かしてください。");
}
