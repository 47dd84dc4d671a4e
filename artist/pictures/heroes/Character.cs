namespace Artist.Pictures;

/// How a face is built, in head units: the line of the eyes lies at 3, the chin at 'Chin', the temples at about 50 to both sides.
/// Arch 1 is a round upper lid, 0 a flat one. Smile is what the mouth does when nothing happens.
public record Build(float EyeW, float EyeH, float Slant, float Gap, float Arch, float Jaw, float Cheek, float Chin, float Brow, float Lash, float Smile, float Nose, float Age = 0)
{
    /// How far the lids are open at rest, the size of the iris, and the mouth when nothing happens.
    public float Lids { get; init; } = 1;
    public float Iris { get; init; } = 1;
    public string Rest { get; init; } = "soft";
    /// The white of the eye, which isn't white with everybody; rouge around eyes and on lips; brows that hang over the eyes.
    public SKColor White { get; init; } = Rgb("fffdfb");
    public bool Rouge { get; init; }
    public bool Bushy { get; init; }
    public bool Tusks { get; init; }

    public static readonly Dictionary<string, Build> All = new()
    {
        ["round"] = new(33, 33, .03f, 26, 1, -1, 2, 59, 2.3f, 1, 1, 0),                         // lively young woman
        ["gentle"] = new(33, 30, -.08f, 26, .85f, -1, 1, 61, 2.2f, 1, .7f, 0),                   // soft, outer corners low
        ["sharp"] = new(33, 25, .16f, 26, .5f, -2, -1, 63, 2.6f, 1.15f, .1f, .3f),               // cool, outer corners high
        ["sly"] = new(34, 21, .20f, 26, .35f, -3, -1.5f, 63, 2.6f, 1.2f, 1.4f, .3f),             // narrow eyes, one corner of the mouth up
        ["noble"] = new(32, 23, .07f, 25.5f, .5f, 0, -1, 64, 2.8f, 1, .25f, .6f),                // long face, calm lids
        ["child"] = new(35, 37, 0, 27, 1, -1, 5, 54, 2.2f, .9f, 1, -.3f),
        ["youth"] = new(31, 24, .09f, 25.5f, .55f, 1, 0, 63, 3.8f, .65f, .6f, .6f),              // young man
        ["stern"] = new(30, 18.5f, .12f, 25, .3f, 3, -2, 66, 5.4f, .65f, -.3f, 1, .35f),          // grown man
        ["fierce"] = new(30, 17, .28f, 25, .2f, 7, -1, 67, 7.2f, .7f, -.5f, 1.2f, .3f),
        ["elder"] = new(25, 11, -.08f, 24, .5f, 4, -3, 70, 5, .4f, .3f, 1.2f, 1),
        ["crone"] = new(25, 11.5f, -.16f, 23.5f, .8f, 2, 3, 60, 2.4f, .5f, 1, .8f, 1),
    };

    static readonly Dictionary<string, Func<Build, Build>> Traits = new()
    {
        // eyes
        ["droopy"] = b => b with { Slant = b.Slant - .14f, Arch = .9f, Lids = .88f }, ["cat"] = b => b with { Slant = b.Slant + .14f, EyeH = b.EyeH + 1, EyeW = b.EyeW + 1.5f },
        ["narrow"] = b => b with { EyeH = b.EyeH * .74f, Arch = b.Arch * .6f }, ["wide"] = b => b with { EyeH = b.EyeH + 4, Iris = 1.04f }, ["sleepy"] = b => b with { Lids = .6f },
        ["shut"] = b => b with { Lids = 0 }, ["keen"] = b => b with { Iris = .86f }, ["small"] = b => b with { EyeW = b.EyeW * .84f, EyeH = b.EyeH * .84f },
        ["glow"] = b => b with { White = Rgb("ffe9a0"), Iris = .6f }, ["dark"] = b => b with { White = Rgb("2c1830"), Iris = .8f },
        // brows
        ["thick"] = b => b with { Brow = b.Brow * 1.8f }, ["bushy"] = b => b with { Brow = b.Brow * 1.5f, Bushy = true },
        // shape
        ["long"] = b => b with { Chin = b.Chin + 4, Cheek = b.Cheek - 2, Nose = b.Nose + .3f }, ["plump"] = b => b with { Chin = b.Chin - 3, Cheek = b.Cheek + 4 },
        ["square"] = b => b with { Jaw = b.Jaw + 3, Chin = b.Chin + 1 }, ["pointed"] = b => b with { Jaw = b.Jaw - 4, Cheek = b.Cheek - 1 },
        // what no human has: a broad nose, small eyes below a heavy brow
        ["brute"] = b => b with { Nose = 2.2f, Jaw = b.Jaw + 4, Chin = b.Chin + 2, Cheek = b.Cheek + 2, Brow = b.Brow * 1.5f, Lash = .4f, EyeW = b.EyeW * .82f, EyeH = b.EyeH * .86f, Gap = b.Gap - 1 },
        // mouth
        ["rouge"] = b => b with { Rouge = true },
    };

    public static Build Of(Hero h)
    {
        var b = h.Looks.Aggregate(All[h.Face] with { Tusks = h.Face == "fierce" }, (b, trait) => Traits.TryGetValue(trait, out var change) ? change(b) : b with { Rest = trait });
        // Men have smaller eyes with short lashes, and a stronger jaw.
        return h.Figure is "man" or "giant" or "youth" ? b with { EyeW = b.EyeW * .93f, EyeH = b.EyeH * .88f, Lash = MathF.Min(b.Lash, .65f), Jaw = b.Jaw + 2.5f } : b;
    }

    /// An expression as this face makes it.
    public Mood Of(string mood)
    {
        var m = Mood.All[mood];
        // Who never opens the eyes does so in anger or surprise.
        float open = Lids > 0 ? m.Open * (mood == "normal" ? Lids : MathF.Sqrt(Lids)) : mood is "anger" or "surprise" ? m.Open : 0;
        // The quiet ones are glad without a sound.
        return m with { Open = open, Mouth = mood == "normal" ? Rest : mood == "joy" && Rest is "flat" or "smirk" ? "smile" : m.Mouth, Blush = m.Blush * (Lash < .7f ? .5f : 1) * (1 - MathF.Min(.7f, MathF.Max(0, Nose) * .55f)) };
    }
}

/// A face pattern: lid opening, raised lower lid, brow height and tilt (inner end down is positive), mouth, blush, size of the pupil.
public record Mood(float Open, float Squint, float Brow, float Tilt, string Mouth, float Blush = 0, float Pupil = 1)
{
    public static readonly Dictionary<string, Mood> All = new()
    {
        ["normal"] = new(1, 0, 0, 0, "soft"),
        ["joy"] = new(.90f, .30f, -4, -.08f, "laugh", 1),
        ["anger"] = new(.84f, .16f, 4.5f, .42f, "shout", 0, .8f),
        ["sorrow"] = new(.72f, .06f, -2, -.42f, "down", .2f),
        ["surprise"] = new(1.18f, 0, -8, -.06f, "oh", .2f, .66f),
        ["close"] = new(0, 0, 1, 0, "soft"),
        ["half"] = new(.5f, .05f, .5f, 0, "soft"),
        ["lose"] = new(.44f, .25f, 1, -.34f, "grit", .6f),
    };
}

/// Turns head points to the side: x across, y down, z towards the viewer.
public readonly struct Turn(float degrees)
{
    readonly float s = MathF.Sin(degrees * MathF.PI / 180), k = MathF.Cos(degrees * MathF.PI / 180);
    /// 0 from the front, 1 in three-quarter view.
    public float Side => MathF.Min(1.1f, MathF.Abs(s) / .5f);
    public SKPoint At(float x, float y, float z) => new(x * k + z * s, y);
    /// A point on the hair that covers skull and forehead.
    public SKPoint Over(float x, float y) => At(x, y, 52 * MathF.Sqrt(MathF.Max(0, 1 - x * x / 4200)) * (y < -50 ? MathF.Max(.1f, 1 - (-50 - y) / 44) : 1));
    /// A point on the front of the head.
    public SKPoint On(float x, float y) => At(x, y, 38 * MathF.Sqrt(MathF.Max(0, 1 - x * x / 3364)) - MathF.Max(0, y - 20) * .12f);
    public SKPath Shape(bool closed, params float[] xy)
    {
        var t = this;
        return Smooth(closed, Enumerable.Range(0, xy.Length / 2).Select(i => t.On(xy[2 * i], xy[2 * i + 1])).ToList());
    }
}
