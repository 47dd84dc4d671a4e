namespace Tarnesk;

/// <summary>The whole picture when the run has ended in an error. A tap begins a new one.</summary>
public class ErrorPopupView : ViewBase
{
    const int TopOrder = 9000;

    public class Context : ViewContext
    {
        public string message;
        public Context() => showInfoMenuOnChangeView = false;
    }

    [Scene] Text textUI;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        textUI.Value = viewLoadEvent.GetContext<Context>().message;
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        Object.Get<Canvas>().Order = TopOrder;
        GlobalEvent.DispatchMsgEvent("GameError");
        if (AntiAddictionManager.Valid) AntiAddictionManager.Instance.StartCount = false;
    }

    protected override void Frame()
    {
        if (!World.Current.Pointer.WentDown) return;
        Engine.IsFirst = false;
        Engine.Instance.Restart(false);
    }
}
