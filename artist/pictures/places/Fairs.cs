namespace Artist.Pictures;

/// Places of events: a sky, a ground, weather, and up to four things that frame the middle. Things named "a-row" hang across the top.
public static class Fairs
{
    internal static void Fair(SKCanvas c, Dice d, Festival f)
    {
        SKColor top = f.Sky[0], air = f.Sky[^1], land = f.Land;
        bool night = top.Red + top.Green + top.Blue < 260;
        Sky(c, f.Sky);
        if (night) for (int i = 0; i < 150; i++) Dot(c, d.Next(0, W), d.Next(0, 260), d.Next(.5f, 1.8f), SKColors.White.Alpha(d.Next(.2f, .9f)));
        foreach (string kind in f.Weather) Aloft(c, d, kind, air, night);
        Clouds(c, d, 6, 60, 230, air.Light(.6f), Mix(top, air, .5f), 1.1f);
        float horizon = f.Ground == "sea" ? 330 : 372;
        if (f.Ground != "sea") { Ridge(c, d, horizon - 20, 150, 140, Mix(Mix(top, land, .4f), air, .3f), air, night ? 0 : .2f); Mist(c, d, horizon - 34, 26, air, .6f); }
        switch (f.Ground)
        {
            case "sea":
                Water(c, d, horizon, 480, Mix(land, air, .45f), land, SKColors.White);
                using (var beach = Shape(-20, 470, 200, 452, 420, 476, 660, 500, 900, 474, 1120, 450, 1300, 468, 1300, 620, -20, 620))
                {
                    c.Stroke(beach, SKColors.White.Alpha(.85f), 12, 2);
                    c.Fill(beach, Fade(0, 450, 0, H, Rgb("fff0cc"), Rgb("ecd09c")));
                }
                break;
            case "town":
                for (int i = 0; i < 13; i++)
                {
                    c.Save();
                    c.Translate(i * 106 + d.Next(-16, 16), 366 + i % 2 * 8);
                    c.Scale(d.Next(1.3f, 1.8f));
                    Cottage(c, Mix(land.Shade(.4f), air, .3f), i % 2 == 0, Towns["town"] with { Lit = night, Air = air });
                    c.Restore();
                }
                Ground(c, d, 384, land, Mix(land, air, .4f));
                for (int i = 0; i < 120; i++)
                {
                    float t = MathF.Sqrt(d.Next()), y = 392 + t * 180;
                    using var stone = Oval(d.Next(0, W), y, 8 + t * 26, 2 + t * 6);
                    c.Fill(stone, land.Light(d.Next(.1f, .6f)).Alpha(.3f));
                }
                break;
            default:
                Hedge(c, d, horizon, .5f, Mix(land.Shade(.3f), air, .3f), 60);
                Ground(c, d, horizon, land, Mix(land, air, .4f));
                if (f.Ground != "snow") Grass(c, d, horizon + 12, 590, 120, land);
                break;
        }
        // The sky throws its light on the middle of the ground.
        c.Save(); c.Translate(640, horizon + 70); c.Scale(1, .24f); Shine(c, 0, 0, 640, air, night ? .5f : .3f); c.Restore();
        var standing = f.Things.Where(thing => !thing.EndsWith("-row")).ToArray();
        foreach (var (i, x, y, size) in new[] { (2, 376f, 412f, .74f), (3, 904f, 412f, .74f), (0, 140f, 536f, 1.36f), (1, 1140f, 536f, 1.36f) })
        {
            if (i >= standing.Length) continue;
            c.Save(); c.Translate(x, y); c.Scale(x > 640 ? -size : size, size);
            using (var shade = Oval(14, 2, 84, 11)) c.Fill(shade, land.Shade().Shade(.4f).Alpha(.45f), 7);
            (Things.GetValueOrDefault(standing[i]) ?? throw new FormatException($"festivals.txt: nobody can draw a {standing[i]}"))(c, d);
            c.Restore();
        }
        foreach (string row in f.Things.Where(thing => thing.EndsWith("-row"))) Garland(c, row[..^4]);
        foreach (string kind in f.Weather) Falling(c, d, kind, land);
        if (!night) Rays(c, 160, -160, air.Light(.5f), .1f);
        Finish(c, night ? .42f : .3f);
    }

    // What stands in the sky.
    internal static void Aloft(SKCanvas c, Dice d, string kind, SKColor air, bool night)
    {
        switch (kind)
        {
            case "moon":
                Shine(c, 640, 150, 340, air.Light(.4f), .7f);
                Dot(c, 640, 150, 84, Rgb("fffbe8"));
                Dot(c, 612, 128, 15, Rgb("f0e0b8").Alpha(.6f), 4);
                Dot(c, 670, 168, 20, Rgb("f0e0b8").Alpha(.5f), 5);
                break;
            case "sun": Shine(c, 640, 160, 430, Rgb("fff0c0"), .8f); Dot(c, 640, 160, 52, Rgb("fffbe4")); break;
            case "river":
                using (var veil = Strip(t => 70 + 60 * MathF.Sin(t * 7), -40, 260, 300, 130, 640, 150, 960, 70, 1320, 90))
                {
                    using var p = new SKPaint { Color = Rgb("b0b8ff").Alpha(.6f), BlendMode = SKBlendMode.Plus, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 24) };
                    c.DrawPath(veil, p);
                    c.Inside(veil, () => { for (int i = 0; i < 260; i++) Dot(c, d.Next(0, W), d.Next(20, 320), d.Next(.6f, 2.6f), SKColors.White.Alpha(d.Next(.3f, 1))); });
                }
                break;
            case "fireworks":
                foreach (var (x, y, r, k) in new[] { (300f, 150f, 110f, "ff9a60"), (660f, 118f, 130f, "ff7aa0"), (980f, 160f, 104f, "80d8ff"), (500f, 236f, 60f, "ffe080"), (830f, 250f, 56f,
                    "b0ff9c") })
                {
                    Shine(c, x, y, r * 1.7f, Rgb(k), .5f);
                    for (int i = 0; i < 44; i++)
                    {
                        float a = i * .1428f, m = r * (i % 3 == 0 ? 1 : i % 3 == 1 ? .72f : .45f);
                        c.Ink(Rgb(k).Light(i % 3 * .3f), 3.4f, x + MathF.Cos(a) * m * .35f, y + MathF.Sin(a) * m * .35f, x + MathF.Cos(a) * m * .8f, y + MathF.Sin(a) * m * .8f,
                            x + MathF.Cos(a) * m, y + MathF.Sin(a) * m + m * .07f);
                        Dot(c, x + MathF.Cos(a) * m, y + MathF.Sin(a) * m + m * .07f, 2.4f, SKColors.White);
                    }
                }
                break;
        }
    }

    // What is in the air before everything else.
    static void Falling(SKCanvas c, Dice d, string kind, SKColor land)
    {
        switch (kind)
        {
            case "petals": Petals(c, d, 90, Rgb("ffc0d0")); break;
            case "snow": for (int i = 0; i < 170; i++) Dot(c, d.Next(0, W), d.Next(0, H), d.Next(1, 5), SKColors.White.Alpha(d.Next(.4f, .95f)), i % 9 == 0 ? 2 : 0); break;
            case "leaves":
                for (int i = 0; i < 60; i++)
                {
                    c.Save();
                    c.Translate(d.Next(0, W), d.Next(0, H));
                    Patterns.Motif(c, "leaves", Rgb(i % 3 == 0 ? "e8482c" : i % 3 == 1 ? "f08a30" : "f4c048").Alpha(.9f), d.Next(8, 17), d);
                    c.Restore();
                }
                break;
            case "sparks":
                for (int i = 0; i < 110; i++) Dot(c, d.Next(0, W), d.Next(100, H), d.Next(1, 3.4f), Mix(Rgb("ffe8a0"), Rgb("ff8a40"), d.Next()).Alpha(d.Next(.4f, 1)), i % 5 == 0 ? 2 : 0);
                break;
            case "hearts":
                for (int i = 0; i < 44; i++)
                {
                    c.Save();
                    c.Translate(d.Next(0, W), d.Next(0, H));
                    c.RotateDegrees(d.Next(-30, 30));
                    c.Scale(d.Next(.1f, .3f));
                    Heart(c, Rgb(i % 2 == 0 ? "ff8aa8" : "fff0f4"));
                    c.Restore();
                }
                break;
            case "bubbles":
                for (int i = 0; i < 40; i++)
                {
                    using var bubble = Oval(d.Next(0, W), d.Next(60, H), 1, 1);
                    float r = d.Next(4, 15), x = bubble.Bounds.MidX, y = bubble.Bounds.MidY;
                    using var ring = Oval(x, y, r, r);
                    c.Fill(ring, Glow(x, y, r, SKColors.White.Alpha(0), SKColors.White.Alpha(.08f), SKColors.White.Alpha(.5f)));
                    Dot(c, x - r * .35f, y - r * .4f, r * .18f, SKColors.White);
                }
                break;
        }
    }

    static void Heart(SKCanvas c, SKColor k)
    {
        using var p = Shape(0, 44, 0, 44, -40, 6, -38, -28, -14, -36, 0, -16, 0, -16, 14, -36, 38, -28, 40, 6);
        c.Fill(p, Fade(-30, -30, 30, 40, k.Light(.5f), k, k.Shade(.4f)));
    }

    internal static void Garland(SKCanvas c, string kind)
    {
        for (int half = 0; half < 2; half++)
        {
            float x0 = half == 0 ? -20 : 660, x1 = half == 0 ? 620 : 1300;
            c.Ink(Rgb("4a2c3c"), 3, x0, 70, (x0 + x1) / 2, 128, x1, 70);
            for (int i = 0; i < 9; i++)
            {
                float t = (i + .5f) / 9, x = x0 + (x1 - x0) * t, y = 70 + 58 * MathF.Sin(t * MathF.PI);
                switch (kind)
                {
                    case "lantern": Lamp(c, x, y + 32, .6f, Rgb(i % 2 == 0 ? "ff8a50" : "ffd070"), null, .45f); break;
                    case "heart": c.Save(); c.Translate(x, y + 22); c.Scale(.5f); Heart(c, Rgb(i % 2 == 0 ? "f0507c" : "ffb8c8")); c.Restore(); break;
                    default:
                        using (var flag = Poly(x - 17, y, x + 17, y, x + 17, y + 34, x, y + 46, x - 17, y + 34)) c.Fill(flag, Fade(0, y, 0, y + 46, Rgb(i % 2 == 0 ? "e04a3c" : "fffaf0"),
                            Rgb(i % 2 == 0 ? "a82c34" : "e0d0d0")));
                        break;
                }
            }
        }
    }
}
