namespace Tarnesk;

/// <summary>A black rim around a text that comes with the scene.</summary>
public class AddOutLine : Component
{
    const float Width = 1.1f;

    [Scene] Text? txt;

    public virtual void Init()
    {
        txt?.Outline = Color.Black;
        txt?.OutlineWidth = Width;
    }

    protected override void Started() => Init();
}

/// <summary>The same from the first moment on.</summary>
public class AddOutLineEx : AddOutLine
{
    protected override void Shown() => Init();
}

/// <summary>A rim in any colour, which can change over time.</summary>
public class MultiOutLine : Component
{
    [Scene] public Color effectColor { get; set { field = value; Show(); } } = Color.Black;
    [Scene] public Vector2 effectDistance { get; set { field = value; Show(); } } = new(1, -1);

    protected override void Created() => Show();

    void Show()
    {
        if (Object?.Get<Text>() is not { } text) return;
        (text.Outline, text.OutlineWidth) = (effectColor, Math.Max(Math.Abs(effectDistance.X), Math.Abs(effectDistance.Y)));
    }
}

/// <summary>Changes the colour of a <see cref="MultiOutLine"/>: <c>TweenMultiOutLineCA.Add(title, 0.2f, Color.Black, Ease.CubicInOut, delay: 0.3f)</c></summary>
public static class TweenMultiOutLineCA
{
    public static Tween Add(SceneObject g, float duration, Color to, Func<float, float>? ease = null, float delay = 0)
    {
        var line = g.Get<MultiOutLine>();
        var from = line.effectColor.Parts;
        return g.TweenNumber(0, 1, duration, part => line.effectColor = Color.Of(Vector4.Lerp(from, to.Parts, part)), ease, delay: delay);
    }
}

/// <summary>The colours that texts have by their meaning.</summary>
public class TextSettingEx : Component
{
    public enum Colors { BASIC_WHITE, BASIC_BLACK, DOWN_VALUE, UP_VALUE, PARAM_LABEL, BASIC_GRAY, WARNING_YELLOW, MAGIC_LIGHT_PURPLE, MAGIC_DARK_PURPLE }

    static readonly string[] ColorParams = ["#ffffff", "#000000", "#ee0000", "#8c8cff", "#cdb948", "#a7a7a7", "#fff949", "#a600cf", "#6b028e"];

    [Scene] bool isAutoChange;
    [Scene] Colors setColor;

    public void Init()
    {
        if (Object.Get<Text>() is { } text && Color.TryParse(ColorParams[(int)setColor], out var color)) text.Color = color;
    }

    protected override void Started()
    {
        if (isAutoChange) Init();
    }
}

/// <summary>Texts are drawn from the font's outlines, so there is no picture of letters that could fall out of date. Scenes may name it all the same.</summary>
public class UIFontDirty : Component;
