namespace Tarnesk;

/// <summary>Says that there is a newer version of the game, and where.</summary>
public class VersionUpView : ViewBase
{
    const int Forced = 2, Offered = 1;

    public class Context : ViewContext
    {
        /// <summary>1 the player may update, 2 they must.</summary>
        public int UpdateType;
        public string AppUrl;
        public Action Callback;
    }

    [Scene] Text _title, _message;
    [Scene] Button _clickArea, _closeBt;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        GlobalEvent.DispatchMsgEvent("VersionUp");
        if (context.UpdateType is Forced or Offered)
        {
            _title.Value = StrHelper.ConvertStr("301368");
            _message.Value = StrHelper.ConvertStr(context.UpdateType == Forced ? "301371" : "301369");
        }
        _closeBt.Object.Active = context.UpdateType != Forced;
        _clickArea.Clicked += () => World.Current.Machine.Open(context.AppUrl);
        _closeBt.Clicked += () =>
        {
            context.Callback?.Invoke();
            ViewService.Instance.ChangeView(GuestService.Enabled && Engine.IsFirst ? nameof(WarningView) : nameof(TitleView));
        };
        ModalService.Instance.CloseLoading();
        ModalService.Instance.CloseLoadingLight();
        yield break;
    }
}
