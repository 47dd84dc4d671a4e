namespace Tarnesk;

/// <summary>What posts say.</summary>
public static class ShareText
{
    public static string WeixinShareTitle => StrHelper.ConvertStr("300291");
    public static string WeiboShareTitle => StrHelper.ConvertStr("300291");
    public static string WorshipShareContent => StrHelper.ConvertStr("300294");
    /// <summary>Has a place for the hero's name.</summary>
    public static string GachaShareContent => StrHelper.ConvertStr("300293");
    public static string GachaShare10Content => StrHelper.ConvertStr("300295");
}

/// <summary>Shares a picture of the screen it lies on, for which there is a reward.</summary>
public class ShareBox : Component
{
    [Scene] Button _clickBt;
    [Scene] SceneObject _bgGo;
    [Scene] ShareButtons shareBtnCont;

    /// <summary>Hears true when the box has closed.</summary>
    public event Action<bool> InitShareCallback;

    protected override void Created() => _clickBt.Clicked += OnHide;

    public void OnInit(Action<bool> callBack)
    {
        InitShareCallback = callBack;
        Object.Active = true;
        foreach (var thing in new[] { _clickBt.Object, _bgGo }) thing.Active = true;
        shareBtnCont.Setup(Object.GetAbove<ViewBase>().Object, ShareText.WorshipShareContent, Commands.Palace.Share(), OnHide);
    }

    public void OnShow() => Object.Active = true;

    void OnHide()
    {
        Object.Active = false;
        InitShareCallback?.Invoke(true);
    }
}
