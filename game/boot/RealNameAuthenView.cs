using System.Text.RegularExpressions;

namespace Tarnesk;

/// <summary>The player proves who they are. What they write goes to the server and nowhere else, neither into a file nor into the log.</summary>
public partial class RealNameAuthenView : ViewBase
{
    /// <summary>Takes the server's message, empty when the proof was refused.</summary>
    public delegate void OnCloseWindow(string message);

    public class Context : ViewContext { public OnCloseWindow onCloseEvent; }

    [Scene] TextInput _nameField, _idField, _numberField;
    [Scene] Button _submitButton;
    /// <summary>In the order of the fields.</summary>
    [Scene] Text[] _inputTips;

    Context _context;
    string _msg = "";

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        _context = viewLoadEvent.GetContext<Context>();
        _submitButton.Clicked += OnSubmit;
        foreach (var (i, field) in new[] { _nameField, _idField, _numberField }.Index())
            field.Changed += text => { if (text != "") _inputTips[i].Object.Active = false; };
        yield break;
    }

    public void OnSubmit()
    {
        bool[] good = [_nameField.Value != "", AuthenId(_idField.Value), AuthenNumber(_numberField.Value)];
        int wrong = Array.IndexOf(good, false);
        if (wrong >= 0) _inputTips[wrong].Object.Active = true;
        else Run(SubmitInfo(_nameField.Value, _idField.Value, _numberField.Value));
    }

    /// <summary>Identity cards have 15 digits, or 18 of which the last may be an X.</summary>
    public static bool AuthenId(string id) => Identity().IsMatch(id);
    public static bool AuthenNumber(string num) => Mobile().IsMatch(num);

    [GeneratedRegex(@"\A([0-9]{15}|[0-9]{17}[0-9Xx])\z")]
    private static partial Regex Identity();

    [GeneratedRegex(@"\A1[34578][0-9]{9}\z")]
    private static partial Regex Mobile();

    public IEnumerator SubmitInfo(string name, string id, string number)
    {
        yield return Fetch(Commands.User.CheckRealname(name, id, number), body =>
        {
            var message = body.dictionary.GetValue("message", "");
            if ((int)body["result_code"] != 0)
            {
                _msg = message;
                if (!AntiAddictionManager.Instance.StartCount) AntiAddictionManager.Instance.CountIfMinor();
            }
            else if (message != "") TipsHelper.Instance.OpenTip(message);
        });
        OnClose();
    }

    public void OnClose() => Close(() => _context?.onCloseEvent?.Invoke(_msg));
}
