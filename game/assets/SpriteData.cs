namespace Tarnesk;

// One frame of a sheet, as its JSON tells it. The piece was cut out of a larger picture, whose middle is the origin.
public sealed record SpriteData(Rect part, bool rotated, Vector2 offset, Vector2 scale)
{
    public static class Keys
    {
        public const string Frames = "fs", Frame = "f", Rotated = "r", Trimmed = "t", SpriteSourceSize = "sss", SourceSize = "ss", Pivot = "p",
            Meta = "m", App = "a", Image = "i", Version = "v", Format = "fo", Size = "si", Scale = "sc", Smartupdate = "sm";
    }

    public static List<SpriteData> Read(JsonDictionary json) =>
        [.. ((JsonDictionary)json.GetObject(Keys.Frames))?.Values.Select(frame => Read(frame)) ?? []];

    static SpriteData Read(JsonObject frame)
    {
        var part = ReadRect(frame?.GetObject(Keys.Frame));
        // What is not told to be cut is the whole picture.
        var cut = frame?.GetObject(Keys.SpriteSourceSize) is { } own ? ReadRect(own) : new(default, part.Size);
        var whole = frame?.GetObject(Keys.SourceSize) is { } size ? ReadSize(size) : cut.Size;
        var offset = cut.Min - (whole - cut.Size) / 2;
        return new(part, (bool)frame?.GetObject(Keys.Rotated), new(offset.X, -offset.Y), cut.Size);
    }

    internal static Rect ReadRect(JsonObject json) => new(new((float)json?.GetObject("x"), (float)json?.GetObject("y")), ReadSize(json));
    static Vector2 ReadSize(JsonObject json) => new((float)json?.GetObject("w"), (float)json?.GetObject("h"));
}
