namespace Tarnesk;

/// <summary>What something was and what it becomes: <c>change.Show("ベッド", "1", "2")</c>.</summary>
public class BeforeAfter : Component
{
    [Scene] Text? nameText;
    [Scene] Text beforeText, afterText;
    [Scene] UIVAMPlayer arrowVam;

    /// <summary>What there is afterwards, and how much more that is: "350(+50)".</summary>
    public static string Grown(long after, long by) => $"{after}(<color=#6C47FFFF>+{by}</color>)";

    public void Show(string? name, string before, string after)
    {
        Object.Active = true;
        nameText?.Object.Active = name != null;
        nameText?.Value = name;
        (beforeText.Value, afterText.Value) = (before, after);
        arrowVam.Load(null);
    }
}
