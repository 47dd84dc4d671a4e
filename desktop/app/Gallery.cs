namespace Desktop;

/// <summary>All kinds of widgets side by side.</summary>
public class Gallery : Component
{
    [Scene] Slider gauge = null!;
    [Scene] Image greyPicture = null!, tintedPicture = null!, litPicture = null!;

    protected override void Started()
    {
        gauge.Value = 0.7f;
        greyPicture.Material = Material.Greyed;
        tintedPicture.Material = new() { Tint = new(1, 0.6f, 0.6f) };
        litPicture.Material = new() { Added = new(0.25f, 0.25f, 0.1f) };
    }
}
