namespace Tarnesk;

/// <summary>
/// Chooses a number: less, more, least, most. Held buttons go on ever faster.
/// <code>stepper.Setup(1, Math.Min(have, 99), count => totalText.ShowCost(count * price, money));</code>
/// </summary>
public class NumberStepper : Component
{
    const string CountSound = "_10740001";

    [Scene] Button minusButton, plusButton;
    [Scene] Button? minButton, maxButton;
    [Scene] Text countText;

    int min, max, step;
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
        SoundService.Instance?.PlaySe(CountSound);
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
