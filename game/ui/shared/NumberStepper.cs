namespace Tarnesk;

/// <summary>
/// Chooses a number: less, more, least, most. Held buttons go on ever faster.
/// <code>stepper.Setup(1, Math.Min(have, 99), count => totalText.ShowCost(count * price, money));</code>
/// </summary>
public class NumberStepper : Component
{
    const string CountSound = "_10740001";
    // A held button steps up to fifty times a second, which would be a drone, louder than the music.
    const double SoundSeconds = 0.12;

    [Scene] Button minusButton, plusButton;
    [Scene] Button? minButton, maxButton;
    [Scene] Text countText;

    int min, max, step;
    double sounded = -1;
    Action<int> onChange;

    public int Value { get; private set; }

    /// <summary>Turned off it shows a dash, and keeps its number until it is needed again.</summary>
    public bool Usable { get; set { field = value; SetValue(Value); } } = true;

    protected override void Created()
    {
        LongPress.Repeat(minusButton.Object, () => Step(-1));
        LongPress.Repeat(plusButton.Object, () => Step(1));
        minButton?.Clicked += () => SetValue(min);
        maxButton?.Clicked += () => SetValue(max);
    }

    /// <summary>Begins with the least, or another value; the action hears of that one, too.</summary>
    public void Setup(int min, int max, Action<int> onChange, int? value = null, int step = 1)
    {
        (this.min, this.max, this.onChange, this.step) = (min, Math.Max(min, max), onChange, step);
        SetValue(value ?? min);
    }

    void Step(int by)
    {
        if (!Usable) return;
        double now = World.Current.Clock.RealTime;
        if (now - sounded >= SoundSeconds)
        {
            SoundService.Instance?.PlaySe(CountSound);
            sounded = now;
        }
        SetValue(Value + by * step);
    }

    public void SetValue(int value)
    {
        Value = Math.Clamp(value, min, max);
        countText.Value = Usable ? $"{Value}" : "-";
        minusButton.Usable = Usable && Value > min;
        plusButton.Usable = Usable && Value < max;
        minButton?.Usable = Usable && Value > min;
        maxButton?.Usable = Usable && Value < max;
        onChange?.Invoke(Value);
    }
}
