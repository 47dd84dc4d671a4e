namespace Tarnesk;

/// <summary>Tells on the home screen how many days are left until an event, and celebrates its first one. It goes by itself or with a tap.</summary>
public abstract class EventCountDownPopup<TSelf> : ViewBase where TSelf : ViewBase
{
    public class Context : ViewContext { public Action onCloseCallBack; }

    /// <summary>The event whose picture it shows.</summary>
    [Scene] string festival;
    [Scene] Image picture;
    [Scene] Text dayText;
    [Scene] SceneObject dayObject, otherDayObject;
    [Scene] Button screenButton;

    Context context;
    bool isClosing;

    /// <summary>Days left, or the number that stands for the day itself.</summary>
    protected abstract long EffectType { get; }
    protected abstract long EffetctTypeTheDay { get; }
    protected abstract float AutoCloseMin { get; }
    protected abstract RpcCommand ConfirmEffect();

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        bool isTheDay = EffectType == EffetctTypeTheDay;
        dayObject.Active = isTheDay;
        otherDayObject.Active = !isTheDay;
        dayText.Value = $"{EffectType}";
        yield return AssetBundleService.Instance.LoadAssetCoroutine<Sprite>(ImageHelper.GetBackground(festival), place => picture.Sprite = place ?? picture.Sprite);
        screenButton.Clicked += CloseView;
        Object.After(AutoCloseMin, CloseView);
    }

    public void CloseView()
    {
        if (isClosing) return;
        isClosing = true;
        RpcService.Instance.Call(ConfirmEffect(), _ => Close(context.onCloseCallBack));
    }
}

public class Event17072701CountDownPopup : EventCountDownPopup<Event17072701CountDownPopup>
{
    protected override long EffectType => UserService.Instance.status.eventEffectType;
    protected override long EffetctTypeTheDay => 8;
    protected override float AutoCloseMin => 6;
    protected override RpcCommand ConfirmEffect() => Commands.Event17072701.ConfirmEffect();
}

public class Event17111501CountDownPopup : EventCountDownPopup<Event17111501CountDownPopup>
{
    protected override long EffectType => UserService.Instance.status.eventEffectTypeSp;
    protected override long EffetctTypeTheDay => 10;
    protected override float AutoCloseMin => 7;
    protected override RpcCommand ConfirmEffect() => Commands.Event17111501.ConfirmEffect();
}
