namespace Tarnesk;

public interface IPlatformSwitcher
{
    void UpdateParameter();
    void UpdatePcParameter();
    void UpdateSpParameter();
}

/// <summary>Lets one scene serve the phone build and that of the browser: each has its own set of values.</summary>
public abstract class BasePlatformSwitcher<T> : Component, IPlatformSwitcher where T : class, new()
{
    public T PcParameter { get; } = new();
    public T SpParameter { get; } = new();

    protected override void Created() => UpdateParameter();

    public void UpdateParameter()
    {
        if (ConfigService.Instance.General.IsSP()) UpdateSpParameter(); else UpdatePcParameter();
    }

    public void UpdatePcParameter() => SetParameter(PcParameter);
    public void UpdateSpParameter() => SetParameter(SpParameter);

    public abstract void SetParameter(T parameter);
    public abstract T GetParameter();

    // "sp.Active=off" sets a value for phones, "pc.Active=off" one for browsers.
    protected override bool ReadWord(string word, string value)
    {
        if (word.Split('.') is not [("sp" or "pc") and var build, var name] || typeof(T).GetField(name) is not { } field) return false;
        field.SetValue(build == "sp" ? SpParameter : PcParameter, Convert(value, field.FieldType));
        return true;
    }

    static object Convert(string value, Type type)
    {
        if (type == typeof(bool)) return value == "on";
        var numbers = value.Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
        return type == typeof(float) ? numbers[0] : new Vector2(numbers[0], numbers[^1]);
    }
}

public class ActiveParameter { public bool Active = true; }

/// <summary>Shows or hides its object.</summary>
public class PlatformActivator : BasePlatformSwitcher<ActiveParameter>
{
    public void SetParameter(bool isActive) => Object.Active = isActive;
    public override void SetParameter(ActiveParameter parameter) => SetParameter(parameter.Active);
    public override ActiveParameter GetParameter() => new() { Active = Object.Active };
}

public class LayoutParameter
{
    public Vector2 Position, Scale = Vector2.One, SizeDelta = new(100), AnchorMin = new(0.5f), AnchorMax = new(0.5f), Pivot = new(0.5f);
    public float Rotation;
}

/// <summary>Places its object.</summary>
public class PlatformLayouter : BasePlatformSwitcher<LayoutParameter>
{
    public override void SetParameter(LayoutParameter p)
    {
        (Object.AnchorMin, Object.AnchorMax, Object.Pivot) = (p.AnchorMin, p.AnchorMax, p.Pivot);
        (Object.SizeValue, Object.AnchoredPosition, Object.Scale, Object.Rotation) = (p.SizeDelta, p.Position, p.Scale, p.Rotation);
    }

    public override LayoutParameter GetParameter() => new()
    {
        AnchorMin = Object.AnchorMin, AnchorMax = Object.AnchorMax, Pivot = Object.Pivot,
        SizeDelta = Object.SizeValue, Position = Object.AnchoredPosition, Scale = Object.Scale, Rotation = Object.Rotation,
    };
}

public class ScrollParameter { public bool Horizontal, Vertical, PagerEnable, FlickEnable; }

/// <summary>Makes a pager one with pages, or a plain list that scrolls.</summary>
public class PlatformScroller : BasePlatformSwitcher<ScrollParameter>
{
    [Scene] ScrollPager scrollPager;
    [Scene] SceneObject? pageNumRoot;

    public override void SetParameter(ScrollParameter p)
    {
        if (scrollPager.ScrollRect.Get<ScrollView>() is { } view) (view.Horizontal, view.Vertical) = (p.Horizontal, p.Vertical);
        foreach (var part in new[] { scrollPager.LeftButton?.Object, scrollPager.RightButton?.Object, pageNumRoot }) part?.Active = p.PagerEnable;
        scrollPager.FlickEnable = p.FlickEnable;
    }

    public override ScrollParameter GetParameter() => new();
}

/// <summary>Gives a list a wheel of its own speed on each system: <c>+OSScrollSensivityOverrider Mac=12</c>. Where none is named, it stays as it is.</summary>
public class OSScrollSensivityOverrider : Component
{
    [Scene] ScrollView scrollRect;
    [Scene] float Windows, Mac, Android, Ios;

    protected override void Created()
    {
        foreach (var (system, speed) in new[] { ("Windows", Windows), ("macOS", Mac), ("Android", Android), ("iOS", Ios) })
            if (speed > 0 && OperatingSystem.IsOSPlatform(system)) scrollRect.WheelSpeed = speed;
    }
}
