namespace Tarnesk;

/// <summary>One line that confirms a small action. A touch sends it away.</summary>
public class TipsBar : Component, IPointerDown
{
    [Scene] Text _msg;
    [Scene] Image _txtBg;

    public Text TipText => _msg;
    public Image BgImage => _txtBg;

    public void SetMsg(string msg) => _msg.Value = msg;
    public string GetMsg() => _msg.Value;
    public void SetActive(bool active) => Object.Active = active;
    public void PointerDown(PointerEvent e) => SetActive(false);
}
