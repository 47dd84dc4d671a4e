namespace Tarnesk;

/// <summary>Says that there is a newer version of the game, and where.</summary>
public class VersionUpView : ViewBase
{
    const int Forced = 2;

    public class Context : ViewContext
    {
        /// <summary>1 the player may update, 2 they must.</summary>
        public int UpdateType;
        public string AppUrl;
        public Action Callback;
    }

    [Scene] Text _message;
    [Scene] Button _clickArea, _closeBt;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        GlobalEvent.DispatchMsgEvent("VersionUp");
        bool isForced = context.UpdateType == Forced;
        if (isForced) _message.Value = StrHelper.ConvertStr("301371");
        _closeBt.Object.Active = !isForced;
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
