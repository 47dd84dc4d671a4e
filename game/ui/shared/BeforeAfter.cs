namespace Tarnesk;

/// <summary>What something was and what it becomes: <c>change.Show("ベッド", "1", "2")</c>.</summary>
public class BeforeAfter : Component
{
    [Scene] Text? nameText;
    [Scene] Text beforeText, afterText;
    [Scene] UIVAMPlayer arrowVam;

    // What needs no name is long itself.
    const float Wide = 180;

    public void Show(string? name, string before, string after)
    {
        Object.Active = true;
        nameText?.Object.Active = name != null;
        nameText?.Value = name;
        (beforeText.Value, afterText.Value) = (before, after);
        if (name == null) afterText.Object.Size = afterText.Object.Size with { X = Wide };
        arrowVam.Load(null);
    }

    /// <summary>What has grown, with by how much: "350(+50)".</summary>
    public static string Grown(object after, long by = 1) => $"{after}(<color=#6C47FFFF>+{by}</color>)";
}
