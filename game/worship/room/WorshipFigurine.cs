using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A carpet or a piece of furniture: a picture as wide as the cells below it, whose lowest point is their front corner.</summary>
public class WorshipFigurine : RoomPiece
{
    // The room that a shadow's soft edge takes around the cells.
    const float Edge = 14;

    Graphic[] graphics;

    protected override IEnumerable<Graphic> Graphics => graphics;

    public void Setup(Figurine record, SceneObject shadows)
    {
        var assets = AssetBundleService.Instance;
        long icon = ImageHelper.IdOf(record.iconId);
        Object.Size = default;
        Begin(record, record.isCarpet ? null : Picture(assets.LoadAsset<Sprite>(ImageHelper.GetFurnitureShadowPath(icon)), record, shadows, Edge).Object);

        var picture = Picture(assets.LoadAsset<Sprite>(ImageHelper.GetFurniturePath(icon)), record, Body);
        graphics = [picture];
        if (record.animationFlg == 0 || assets.LoadAsset<SceneObject>(ImageHelper.GetFurnitureAnimetionPath(icon)) is not { } moving) return;
        moving.MoveTo(Body);
        graphics = [picture, .. moving.GetAllBelow<Graphic>(hiddenToo: true)];
    }

    static Image Picture(Sprite sprite, Figurine record, SceneObject parent, float edge = 0)
    {
        int wide = Math.Max(record.gridWidth, 1), deep = Math.Max(record.gridDepth, 1);
        float width = (wide + deep) * Cell.Width / 2 + 2 * edge, height = sprite == null ? 0 : sprite.Size.Y * width / sprite.Size.X;
        var image = new SceneObject("Image", parent) { Size = new(width, height), Touch = Touch.Pass }.Add<Image>();
        image.Object.Pivot = new((wide * Cell.Width / 2 + edge) / width, height == 0 ? 0 : (edge + Cell.Height / 2) / height);
        image.Object.Position = default;
        (image.Sprite, image.Enabled) = (sprite, sprite != null);
        return image;
    }

    /// <summary>On top of a table, which carries it along from then on.</summary>
    public void StandOn(WorshipFigurine table, float seconds)
    {
        var (below, own) = (table.Record, Record);
        Vector2 Spread(Figurine piece) => piece.reversed == 1 ? new(piece.gridWidth - piece.gridDepth, 0) : new(piece.gridDepth - piece.gridWidth, 0);
        var place = Spread(below) * Cell.Width / 4 - Spread(own) * Cell.Width / 4
            + new Vector2(0, (below.gridDepth + below.gridWidth) * Cell.Height / 2 + below.heightPixel - 9 * (own.gridDepth - own.gridWidth) - Cell.Height);
        Object.MoveTo(table.Object, keepPlace: true);
        Glide(place, seconds);
        Shadow.MoveTo(Object);
        Shadow.ToBack();
        Shadow.Position = default;
    }

    /// <summary>Down to a layer of the floor again.</summary>
    public void StandIn(SceneObject layer, SceneObject shadows)
    {
        Object.MoveTo(layer, keepPlace: true);
        if (Shadow != null && Shadow.Parent != shadows) Shadow.MoveTo(shadows);
    }
}
