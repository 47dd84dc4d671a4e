namespace Tarnesk;

/// <summary>What can be done with rooms: a row of buttons that folds away behind the last one.</summary>
public class WorshipTransition : Component
{
    public static class Constants
    {
        public const int ButtonTypeShop = 1, ButtonTypeAllReceipt = 2, ButtonTypeSetFigurine = 3, ButtonTypeVisit = 4, ButtonTypeView = 5, ButtonTypeSave = 6, ButtonTypeShare = 7;
    }

    const float FoldSeconds = 0.2f;

    [Scene] SceneObject row, receiptImageTrans, shopBadge;
    [Scene] Button receiptButton, shopButton, allReceiptButton, setFigurineButton, saveButton, visitButton, viewButton, _shareButton;

    bool isReceipt;

    public event Action<int> onClickEvent;

    protected override void Created()
    {
        foreach (var (button, type) in new[]
                 {
                     (shopButton, Constants.ButtonTypeShop), (allReceiptButton, Constants.ButtonTypeAllReceipt), (setFigurineButton, Constants.ButtonTypeSetFigurine),
                     (saveButton, Constants.ButtonTypeSave), (visitButton, Constants.ButtonTypeVisit), (viewButton, Constants.ButtonTypeView), (_shareButton, Constants.ButtonTypeShare),
                 })
            button.Clicked += () => onClickEvent?.Invoke(type);
        receiptButton.Clicked += Fold;
    }

    /// <summary>In the rooms of others nothing can be furnished. Whoever keeps his own rooms closed visits nobody.</summary>
    public void Setup(bool isMyRoom, WorshipView.PublishingStatus status)
    {
        foreach (var button in new[] { shopButton, allReceiptButton, setFigurineButton, _shareButton }) button.Object.Active = isMyRoom;
        if (ConfigService.Instance.General.channel == Configs.General.ChannelEnum.KW) _shareButton.Object.Active = false;
        saveButton.Object.Active = status != null;
        visitButton.Rest(unless: status is not { status: false }, StrHelper.ConvertStr("301411"));
    }

    /// <summary>Whether there is anything to be put away.</summary>
    public void SetReceipt(bool canReceipt) => allReceiptButton.Rest(unless: canReceipt, "片づける家具はありません");

    public void UpdateInformation() => shopBadge.ShowCount(UserService.Instance.status.newItemCount);

    void Fold()
    {
        isReceipt = !isReceipt;
        row.TweenX(isReceipt ? row.Size.X : 0, FoldSeconds, Ease.SineInOut);
        receiptImageTrans.TweenRotation(isReceipt ? 180 : 0, FoldSeconds);
    }
}
