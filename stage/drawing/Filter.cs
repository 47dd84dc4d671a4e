namespace Stage;

// Changes how its object and all below it look together, like a glass in front of them.
public sealed class Filter : Component
{
    static readonly float[] Grey = [0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0.3f, 0.59f, 0.11f, 0, 0, 0, 0, 0, 1, 0];
    static readonly float[] Brown = [0.393f, 0.769f, 0.189f, 0, 0, 0.349f, 0.686f, 0.168f, 0, 0, 0.272f, 0.534f, 0.131f, 0, 0, 0, 0, 0, 1, 0];

    // In units; 0 is sharp.
    [Scene] public float Blur { get; set => Set(ref field, value); }
    [Scene] public bool Monochrome { get; set => Set(ref field, value); }
    [Scene] public bool Sepia { get; set => Set(ref field, value); }

    SKPaint? paint;
    SKImageFilter? soft;

    // Nothing when it changes nothing.
    internal SKPaint? Paint
    {
        get
        {
            if (Blur <= 0 && !Monochrome && !Sepia) return null;
            paint ??= new() { ColorFilter = Sepia ? SKColorFilter.CreateColorMatrix(Brown) : Monochrome ? SKColorFilter.CreateColorMatrix(Grey) : null };
            if (Blur <= 0) return paint;
            // As long as a blur lives all that it has made is kept, up to 128 MB, though no second picture can use it. So each gets a new one.
            soft?.Dispose();
            paint.ImageFilter = soft = SKImageFilter.CreateBlur(Blur, Blur);
            return paint;
        }
    }

    protected internal override void Destroyed() => Forget();

    void Set<T>(ref T field, T value)
    {
        Change(ref field, value);
        Forget();
    }

    void Forget()
    {
        paint?.Dispose();
        soft?.Dispose();
        (paint, soft) = (null, null);
    }
}
