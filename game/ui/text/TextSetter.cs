namespace Tarnesk;

/// <summary>Keeps a text in the player's language: <c>text +TextSetter textId=title</c>.</summary>
public class TextSetter : Component
{
    [Scene] Text text;

    [Scene]
    public string TextId
    {
        get;
        set
        {
            field = value;
            if (text != null) UpdateText();
        }
    } = "";

    protected override void Started() => UpdateText();

    public void UpdateText() => text.Value = LanguageService.Instance.Text(TextId);
}
