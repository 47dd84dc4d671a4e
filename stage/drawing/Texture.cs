namespace Stage;

public sealed class Texture
{
    static long bytesInUse;

    readonly long bytes;

    public Texture(string name, SKImage picture)
    {
        (Name, Picture) = (name, picture);

        // The collector does not see the pixels themselves, and would let too many of them pile up.
        bytes = Math.Max(1, 4L * picture.Width * picture.Height);
        GC.AddMemoryPressure(bytes);
        Interlocked.Add(ref bytesInUse, bytes);
    }

    ~Texture()
    {
        GC.RemoveMemoryPressure(bytes);
        Interlocked.Add(ref bytesInUse, -bytes);
    }

    // Of the pixels of all pictures that are there.
    public static long BytesInUse => Interlocked.Read(ref bytesInUse);

    public string Name { get; }
    public Vector2 Size => new(Picture.Width, Picture.Height);
    internal SKImage Picture { get; }

    // Read in full at once, so that no frame has to wait for it later.
    public static Texture FromFile(string path)
    {
        using var encoded = SKImage.FromEncodedData(path) ?? throw new InvalidDataException($"{path} is not a picture");
        return new(Path.GetFileNameWithoutExtension(path), encoded.ToRasterImage(ensurePixelData: true));
    }

    public Texture Scaled(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        surface.Canvas.DrawImage(Picture, new SKRect(0, 0, width, height), width < Picture.Width ? Painter.Shrunk : Painter.Grown, null);
        return new(Name, surface.Snapshot());
    }

    // Quality from 0 to 100.
    public byte[] ToJpeg(int quality = 75) => Encode(SKEncodedImageFormat.Jpeg, quality);
    public byte[] ToPng() => Encode(SKEncodedImageFormat.Png, 100);

    byte[] Encode(SKEncodedImageFormat format, int quality)
    {
        using var data = Picture.Encode(format, quality);
        return data.ToArray();
    }
}
