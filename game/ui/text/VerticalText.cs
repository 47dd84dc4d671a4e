/*
 * Sets the words and colour of one Text, which is looked up on the component's own object if none
 * is assigned yet.
 */
namespace Tarnesk;

/// <summary>Names and titles from top to bottom: <c>nameText.SetInputText(card.cardName)</c>.</summary>
public class VerticalText : Component
{
    [Scene] Text text;

    public Text Text => text ??= Object.Get<Text>();

    public void SetInputText(string value) => Text.Value = value ?? "";
    public void SetGrayScale(bool isGray) => Text.Color = isGray ? Color.Grey : Color.White;
    public void DestroyTextObject() => Text.Value = "";
}
