namespace Artist.Pictures;

/// Roofs, pavilions and lanterns that stand in many places.
static class Shrines
{
    /// A curved roof over an eave of half width w; the ends turn up.
    internal static void Roof(SKCanvas c, float x, float y, float w, float h, SKColor k)
    {
        using var r = Shape(x - w, y - h * .14f, x - w, y - h * .14f, x - w * .72f, y - h * .30f, x - w * .5f, y - h * .66f, x - w * .40f, y - h, x - w * .40f, y - h,
            x + w * .40f, y - h, x + w * .40f, y - h, x + w * .5f, y - h * .66f, x + w * .72f, y - h * .30f, x + w, y - h * .14f, x + w, y - h * .14f, x + w * .8f, y,
            x, y + h * .05f, x - w * .8f, y);
        c.Fill(r, Fade(x - w, y - h, x + w * .4f, y, k.Light(.3f), k, k.Shade(.5f)));
        c.Inside(r, () =>
        {
            for (int i = -22; i <= 22; i++)
            {
                float t = i / 22f;
                using var l = Curve(x + t * w * .41f, y - h, x + t * w * .54f, y - h * .6f, x + t * w * .78f, y - h * .24f, x + t * w * 1.02f, y + 3);
                c.Ink(l, k.Shade(.85f).Alpha(.55f), 3 * h / 90, .8f, 1);
                c.Save();
                c.Translate(-1.6f * h / 90, 0);
                c.Ink(l, k.Light(.5f).Alpha(.3f), 1.4f * h / 90, .8f, 1);
                c.Restore();
            }
        });
        using var eave = Curve(x - w, y - h * .14f, x - w * .8f, y, x, y + h * .05f, x + w * .8f, y, x + w, y - h * .14f);
        c.Stroke(eave, k.Shade(.9f), 5 * h / 90);
        c.Save();
        c.Translate(0, -1.6f * h / 90);
        c.Stroke(eave, Rgb("c9a25a"), 1.8f * h / 90);
        c.Restore();
        using var ridge = Poly(x - w * .44f, y - h - 2 * h / 90, x + w * .44f, y - h - 2 * h / 90, x + w * .42f, y - h + 7 * h / 90, x - w * .42f,
            y - h + 7 * h / 90);
        c.Fill(ridge, Fade(0, y - h, 0, y - h + 7, k.Light(.35f), k.Shade(.6f)));
    }
    internal static void Box(SKCanvas c, float x0, float y0, float x1, float y1, SKColor k)
    {
        using var p = Poly(x0, y0, x1, y0, x1, y1, x0, y1);
        c.Fill(p, Fade(x0, 0, x1, 0, k.Light(.18f), k, k.Shade(.4f)));
    }

    internal static void Pavilion(SKCanvas c, float x, float y, float s, bool lit)
    {
        c.Save(); c.Translate(x, y); c.Scale(s); SKColor wood = Rgb("a8483a"), roof = Rgb("4a5668"), glow = Rgb("ffd890");
        Box(c, -132, -16, 132, 0, Rgb("b8ae9e"));
        Box(c, -120, -28, 120, -16, Rgb("cfc6b6"));
        Box(c, -34, -20, 34, 6, Rgb("d8d0c2"));
        Box(c, -40, -8, 40, 6, Rgb("c4baa8"));
        using (var inside = Poly(-104, -112, 104, -112, 104, -28, -104, -28)) c.Fill(inside, Fade(0, -112, 0, -28, lit ? Rgb("8a4a28") : Rgb("3a2a30"),
            lit ? Rgb("f0b060") : Rgb("6a4a42")));
        for (int i = -2; i <= 2; i++)
        {
            Box(c, i * 44 - 19, -108, i * 44 + 19, -58, lit ? Rgb("fff0c4") : Rgb("efe6d2"));
            for (int j = 0; j < 4; j++)
            {
                Box(c, i * 44 - 19 + j * 12.4f, -108, i * 44 - 17.4f + j * 12.4f, -58, Rgb("6a3a30"));
                Box(c, i * 44 - 19, -108 + j * 16.4f, i * 44 + 19, -106.4f + j * 16.4f, Rgb("6a3a30"));
            }
        }
        for (int i = -3; i <= 3; i++) Box(c, i * 36 - 4.5f, -114, i * 36 + 4.5f, -28, wood);
        Box(c, -112, -54, 112, -49, wood); Box(c, -112, -38, 112, -34, wood); Box(c, -112, -118, 112, -110, wood.Shade(.3f));
        using (var dark = Poly(-112, -112, 112, -112, 112, -90, -112, -90)) c.Fill(dark, Fade(0, -112, 0, -90, Rgb("1a1020").Alpha(.6f), Rgb("1a1020").Alpha(0)));
        Roof(c, 0, -112, 172, 62, roof);
        Box(c, -52, -190, 52, -172, wood);
        for (int i = -3; i <= 3; i++) Box(c, i * 15 - 5, -187, i * 15 + 5, -174, lit ? Rgb("ffe0a0") : Rgb("e8dcc4"));
        Roof(c, 0, -188, 92, 44, roof);
        foreach (int q in new[] { -1, 1 })
        {
            float lx = q * 92;
            c.Ink(Rgb("3a2a30"), 1.4f, lx, -112, lx, -98);
            using var lamp = Shape(lx, -98, lx + 7, -94, lx + 8, -86, lx + 7, -78, lx, -74, lx - 7, -78, lx - 8, -86, lx - 7, -94);
            c.Fill(lamp, lit ? Rgb("ffdf98") : Rgb("e06a4a"));
            if (lit) Shine(c, lx, -86, 60, glow, .5f);
        }
        if (lit) Shine(c, 0, -70, 190, glow, .35f); c.Restore();
    }

    internal static void Lantern(SKCanvas c, float x, float y, float s, bool lit)
    {
        c.Save();
        c.Translate(x, y);
        c.Scale(s);
        SKColor k = Rgb("8f9490");
        Box(c, -15, -7, 15, 0, k);
        Box(c, -5, -44, 5, -7, k);
        Box(c, -13, -50, 13, -44, k);
        Box(c, -10, -68, 10, -50, k.Shade(.2f));
        Box(c, -6, -65, 6, -53, lit ? Rgb("ffe6a8") : Rgb("3a3a40"));
        using var r = Shape(-22, -66, -22, -66, -12, -72, -3, -82, 0, -88, 3, -82, 12, -72, 22, -66, 22, -66, 0, -64);
        c.Fill(r, Fade(-20, -80, 20, -64, k.Light(.35f), k, k.Shade(.6f)));
        if (lit) Shine(c, 0, -59, 74, Rgb("ffc870"), .6f);
        c.Restore();
    }

    // The same for all, and slow to reckon.
}
