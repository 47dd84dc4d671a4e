namespace Tarnesk.Talk;

/// <summary>
/// Tints what it stands on: the script's colour times the shade of those who are silent, so that neither undoes the other. A place with
/// a <see cref="Group"/> does not turn "black" but vanishes, and "white" brings it back.
/// </summary>
public class ColorManager : Component
{
    const float AlphaPerSecond = 0.034f * 30, Vanished = 0.005f;

    Graphic image;
    MoviePlayer[] components;
    Group _canvasGroup;
    Color shown = Color.White, from;
    float passed, requiredSeconds;
    bool isChanging, _startAlpha, _isAdd;
    float _destAlpha;
    Action _callback;

    public Color MainColor { get; set; } = Color.White;
    public Color SubColor { get; set; } = Color.White;

    protected override void Created()
    {
        image = Object.Get<Graphic>() ?? Object.GetBelow<Image>();
        image.Material ??= new();
        components = [.. Object.GetAllBelow<MoviePlayer>(hiddenToo: true)];
        _canvasGroup = Object.Get<Group>();
    }

    public void ChangeMainColor(string color, float requiredSeconds, Action? callback)
    {
        MainColor = Parse(color);
        if (_canvasGroup == null || color is not ("black" or "white"))
        {
            Begin(requiredSeconds, callback);
            return;
        }
        (passed, this.requiredSeconds, _callback) = (0, requiredSeconds, callback);
        _destAlpha = MainColor.A * SubColor.A;
        _isAdd = _canvasGroup.Alpha <= MainColor.R * SubColor.R;
        _startAlpha = true;
    }

    public void ChangeSubColor(Color color, float requiredSeconds)
    {
        SubColor = color;
        // A colour that the script is changing now still tells when it is done.
        Begin(requiredSeconds, isChanging ? _callback : null);
    }

    /// <summary>As in web pages: "#ff8800", "red".</summary>
    public static Color Parse(string color)
    {
        if (color.StartsWith('#')) return Color.TryParse(color, out var code) ? code : Color.White;
        var named = System.Drawing.Color.FromName(color);
        return named.IsKnownColor ? new(named.R / 255f, named.G / 255f, named.B / 255f) : Color.White;
    }

    void Begin(float requiredSeconds, Action callback)
    {
        (from, passed, this.requiredSeconds, _callback, isChanging) = (shown, 0, requiredSeconds, callback, true);
        if (requiredSeconds <= 0) StepColor();
    }

    protected override void Frame()
    {
        if (!isChanging && !_startAlpha) return;
        passed += World.Current.Clock.Delta;
        if (isChanging) StepColor();
        if (_startAlpha) StepAlpha();
    }

    void StepColor()
    {
        var to = MainColor * SubColor;
        float part = passed < requiredSeconds ? passed / requiredSeconds : 1;
        shown = new(Between(from.R, to.R), Between(from.G, to.G), Between(from.B, to.B), Between(from.A, to.A));
        image.Material.Tint = shown;
        foreach (var player in components) player.Root.Color = shown;
        if (part >= 1) End(ref isChanging);

        float Between(float from, float to) => from + (to - from) * part;
    }

    void StepAlpha()
    {
        _destAlpha += (_isAdd ? 1 : -1) * AlphaPerSecond * World.Current.Clock.Delta;
        if (passed >= requiredSeconds) _destAlpha = _isAdd ? 1 : Vanished;
        _canvasGroup.Alpha = Math.Clamp(_destAlpha, 0, 1);
        if (passed >= requiredSeconds) End(ref _startAlpha);
    }

    void End(ref bool isRunning)
    {
        isRunning = false;
        var then = _callback;
        _callback = null;
        then?.Invoke();
    }
}

public class ChangeColor(JsonDictionary record) : TalkCommandModel(record)
{
    int count;

    protected virtual string color => args[1];

    protected override void OnInitialize()
    {
        foreach (var manager in Target?.GetAllBelow<ColorManager>() ?? [])
        {
            count++;
            manager.ChangeMainColor(color, Duration, () => count--);
        }
    }

    protected override bool OnUpdate() => count == 0;
    protected override void OnFinish() => IsFinish = true;

    // Everybody on the stage when nobody has that card.
    protected virtual SceneObject Target => args[0] == "all" ? engine.objects : engine.Find(args[0]) ?? engine.characterTrans;
}

public class ResetColor(JsonDictionary record) : ChangeColor(record)
{
    protected override string color => "white";
}
