namespace Desktop;

/// <summary>All kinds of widgets side by side: <c>./play show Gallery</c>.</summary>
public class Gallery : Tarnesk.ViewBase
{
    [Scene] Slider gauge = null!;
    [Scene] Image greyPicture = null!, tintedPicture = null!, litPicture = null!, blurredPicture = null!;
    [Scene] Button dialogButton = null!, decideButton = null!, cancelButton = null!, gridButton = null!;
    [Scene] SceneObject grid = null!;

    protected override void Started()
    {
        gauge.Value = 0.7f;
        greyPicture.Material = Material.Greyed;
        tintedPicture.Material = new() { Tint = new(1, 0.6f, 0.6f) };
        litPicture.Material = new() { Added = new(0.25f, 0.25f, 0.1f) };
        blurredPicture.Sprite = new PictureSprite(Snapshot.Of(Object));
        blurredPicture.Object.Add<Filter>().Blur = 1.5f;
        decideButton.Clicked += () => Tarnesk.SoundService.Instance?.PlaySystemSe_forCode("BUTTON_OK");
        cancelButton.Clicked += () => Tarnesk.SoundService.Instance?.PlaySystemSe_forCode("BUTTON_CANCEL");
        gridButton.Clicked += () => grid.Active = !grid.Active;
        dialogButton.Clicked += () => Dialog.Show("知らせ", "この窓は、何も読みこめないときでも開きます。", "わかった", null, "やめる");
    }
}
