namespace Tarnesk;

/// <summary>
/// A hero's picture, cut into square tiles that are packed into one texture. A table beside it tells where each tile goes;
/// face patterns replace some of the body's tiles.
/// </summary>
public class DicingImage : Mosaic
{
    /// <summary>A tile in units of the stage, whatever its pixels.</summary>
    const float TileSize = 128;
    const string Body = "base";

    string key = "normal";
    Dictionary<string, OrderedDictionary<string, Tile>> dices;

    public void Initialize(Texture texture, string json)
    {
        Texture = texture;
        LoadJson(json);
    }

    /// <summary>Chooses the face. One that the picture lacks shows the body alone.</summary>
    public void SetKey(string key)
    {
        this.key = key;
        if (dices?.GetValueOrDefault(Body) is not { } body) return;
        var shown = new OrderedDictionary<string, Tile>(body);
        foreach (var (id, tile) in dices.GetValueOrDefault(key) ?? []) shown[id] = tile;
        Tiles = [.. shown.Values];
    }

    // {"info": {"size": 1024, "crop_size": 128}, "dices": {"base": {"0": {"u": 0, "v": 0, "x": 0, "y": 0}, …}, "joy": {…}}}
    void LoadJson(string json)
    {
        var table = Json.Deserialize(json);
        var info = table?.GetObject("info");
        float size = (int)info?.GetObject("size"), crop = (int)info?.GetObject("crop_size"), middle = size / crop / 2;
        if (table?.GetObject("dices")?.dictionary is not { } sets || crop <= 0) return;
        dices = sets.ToDictionary(set => set.Key, set => new OrderedDictionary<string, Tile>((set.Value?.dictionary ?? []).Select(tile => KeyValuePair.Create(tile.Key, Read(tile.Value)))));
        SetKey(key);

        Tile Read(JsonObject tile)
        {
            float At(string key) => (float)tile?.GetObject(key);
            var from = new Vector2(At("u"), At("v")) * crop;
            var to = new Vector2(At("x") / crop - middle, middle - At("y") / crop - 1) * TileSize;
            return new(new(from, new(crop)), new(to, new(TileSize)));
        }
    }
}
