namespace Tarnesk;

/// <summary>A piece of the bar of targets: 1 red, 2 yellow, 3 green.</summary>
public class QuestTargetBar : Component
{
    [Scene] Image barImage;
    [Scene] Sprite barRedSprite, barYellowSprite, barGreenSprite;

    public void SetImage(int type)
    {
        barImage.Sprite = type switch { 1 => barRedSprite, 2 => barYellowSprite, 3 => barGreenSprite, _ => null };
        barImage.Enabled = barImage.Sprite != null;
    }
}
