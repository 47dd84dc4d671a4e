namespace Artist.Pictures;

/// Small pictures, drawn in a field from -50 to 50.
public static partial class Icons
{
    static readonly SKColor Gold = Rgb("f0b840"), Silver = Rgb("c8d0dc"), Wood = Rgb("a06a40"), Paper = Rgb("f6ead0"), Red = Rgb("d0403c"),
        Blue = Rgb("4a8ad8"), Green = Rgb("5fa850"), Violet = Rgb("9a62d0"), Dark = Rgb("4a4458");

    static void F(SKCanvas c, SKColor k, params float[] xy) { using var p = Shape(xy); c.Form(p, k, 2.6f, 9, .6f); }
    static void G(SKCanvas c, SKColor k, params float[] xy) { using var p = Poly(xy); c.Form(p, k, 2.6f, 9, .6f); }
    static void O(SKCanvas c, SKColor k, float x, float y, float rx, float ry)
    {
        using var p = Oval(x, y, rx, ry);
        c.Form(p, k, 2.4f, MathF.Min(rx, ry) * .4f, .6f);
    }
    static void Gloss(SKCanvas c, float x, float y, float rx, float ry, float a = .75f)
    {
        using var p = Oval(x, y, rx, ry);
        c.Fill(p, SKColors.White.Alpha(a), .8f);
    }
    static void L(SKCanvas c, SKColor k, float w, params float[] xy) => c.Ink(k, w, xy);
    static void Turned(SKCanvas c, float degrees, float scale, Action draw, float x = 0, float y = 0)
    {
        c.Save();
        c.Translate(x, y);
        c.RotateDegrees(degrees);
        c.Scale(scale);
        draw();
        c.Restore();
    }

    public static void Coin(SKCanvas c, SKColor k, Action face)
    {
        O(c, k.Shade(.35f), 2, 4, 38, 38);
        O(c, k, 0, 0, 38, 38);
        using var rim = Oval(0, 0, 30, 30);
        c.Stroke(rim, k.Shade(.7f), 3);
        c.Save();
        c.Translate(-.8f, -1);
        c.Stroke(rim, k.Light(.7f), 1.4f);
        c.Restore();
        face();
        Gloss(c, -18, -22, 9, 5, .6f);
    }
    static void Crystal(SKCanvas c, SKColor k, float s = 1)
    {
        G(c, k, 0, -44 * s, 26 * s, -16 * s, 20 * s, 26 * s, 0, 44 * s, -20 * s, 26 * s, -26 * s, -16 * s);
        using (var a = Poly(0, -44 * s, -26 * s, -16 * s, -8 * s, -8 * s)) c.Fill(a, k.Light(.75f).Alpha(.85f));
        using (var b = Poly(0, -44 * s, 26 * s, -16 * s, 8 * s, -8 * s)) c.Fill(b, k.Light(.4f).Alpha(.8f));
        using (var m = Poly(-8 * s, -8 * s, 8 * s, -8 * s, 6 * s, 22 * s, 0, 44 * s, -6 * s, 22 * s)) c.Fill(m, k.Light(.35f).Alpha(.7f));
        using (var d = Poly(8 * s, -8 * s, 26 * s, -16 * s, 20 * s, 26 * s, 6 * s, 22 * s)) c.Fill(d, k.Shade(.6f).Alpha(.55f));
    }
    static void Gourd(SKCanvas c, SKColor k)
    {
        F(c, k, 0, 42, -26, 38, -32, 14, -18, -4, -15, -16, -8, -30, 8, -30, 15, -16, 18, -4, 32, 14, 26, 38);
        F(c, Wood, -6, -40, -6, -40, 6, -40, 6, -40, 7, -28, 7, -28, -7, -28, -7, -28);
        L(c, Red, 7, -18, -4, 0, 0, 18, -4);
        L(c, Red, 5, 2, 0, 12, 12, 8, 26);
        Gloss(c, -14, 14, 5, 10, .5f);
    }

    public static readonly Dictionary<string, Dictionary<string, Action<SKCanvas>>> All = new()
    {
        ["currency"] = new()
        {
            ["money"] = c => Coin(c, Gold, () =>
            {
                using var h = Poly(-9, -9, 9, -9, 9, 9, -9, 9);
                c.Fill(h, Rgb("5a3a1a"));
                c.Stroke(h, Gold.Light(.5f), 2.4f);
                foreach (int a in new[] { 0, 90, 180, 270 }) Turned(c, a, 1, () => Workrooms.Sign(c, new Dice(a + 5), 0, -20, 5, Rgb("8a5418"), 1.8f));
            }),
            ["battlecoin"] = c => Coin(c, Silver, () => Crossed(c, Red, .46f, 1.6f)),
            ["magic"] = c =>
            {
                using var g = Oval(0, 4, 46, 46);
                c.Fill(g, Glow(0, 4, 46, Rgb("e0a0ff").Alpha(.8f), Rgb("a050e0").Alpha(0)));
                F(c, Violet, 6, -44, 6, -44, 14, -22, 32, -2, 30, 26, 8, 42, -18, 38, -32, 18, -26, -4, -14, -12, -14, -12, -10, 2, 0, -16);
                F(c, Rgb("f0b8ff"), 2, -10, 2, -10, 12, 10, 12, 26, 0, 34, -12, 26, -12, 12);
                Gloss(c, -4, 20, 4, 7);
            },
            ["baibing"] = c =>
            {
                F(c, Wood, -40, 28, -40, 28, 40, 28, 40, 28, 32, 42, -32, 42);
                O(c, Rgb("fff6ec"), 0, 20, 34, 15);
                O(c, Rgb("fffaf2"), 0, 0, 25, 13);
                O(c, Rgb("ffa048"), 0, -18, 13, 12);
                F(c, Green, 0, -28, 0, -28, 10, -38, 20, -34, 20, -34, 12, -27);
                Gloss(c, -5, -22, 3, 2);
            },
            ["rongjiu"] = c => Gourd(c, Rgb("d89a50")),
            ["qingstone"] = c =>
            {
                Turned(c, -16, .72f, () => Crystal(c, Rgb("4aa0e0")), -18, 8);
                Turned(c, 18, .62f, () => Crystal(c, Rgb("58c0e8")), 20, 14);
                Turned(c, 2, .92f, () => Crystal(c, Rgb("3a86e0")), 0, -2);
            },
            ["zhangzi"] = c => { foreach (var (x, y) in new[] { (-16f, 18f), (16f, 18f), (0f, -8f) })
            {
                F(c, Wood, x - 16, y - 14, x - 16, y - 14, x + 8, y - 24, x + 24, y - 24, x + 24, y - 24, x + 24, y + 4, x + 24, y + 4, x, y + 15, x, y + 15);
                O(c, Rgb("e8c088"), x - 6, y, 16, 16);
                for (int i = 1; i < 4; i++) { using var r = Oval(x - 6, y, i * 4, i * 4); c.Stroke(r, Rgb("b07a44"), 1.5f); }
            } },
            ["jewel"] = c =>
            {
                SKColor k = Rgb("f0507c");
                G(c, k, -24, -32, 24, -32, 44, -8, 0, 42, -44, -8);
                using (var t = Poly(-24, -32, 24, -32, 18, -8, -18, -8)) c.Fill(t, k.Light(.6f));
                using (var l = Poly(-24, -32, -44, -8, -18, -8)) c.Fill(l, k.Light(.8f));
                using (var m = Poly(-18, -8, 18, -8, 0, 42)) c.Fill(m, k.Light(.25f));
                using (var r = Poly(18, -8, 44, -8, 0, 42)) c.Fill(r, k.Shade(.5f));
                Turned(c, 0, .5f, () => Spark(c), -22, -22);
            },
        },
        ["item"] = Things(),
        ["equipment"] = Armoury(),
        ["element"] = Elements(),
        ["job"] = Jobs(),
        ["rune"] = Enumerable.Range(0, 19).ToDictionary(i => $"{i + 1}", i => (Action<SKCanvas>)(c => Rune(c, i))),
        ["chest"] = new[] { "bronze", "silver", "gold", "black" }.SelectMany((k, i) => new[] { "closed", "glow", "open" }.Select((s, j) => (name: $"{k}_{s}",
            draw: (Action<SKCanvas>)(c => Chest(c, i, j))))).ToDictionary(x => x.name, x => x.draw),
        ["badge"] = Badges(),
    };

    static void Chalk(SKCanvas c, params float[] xy) => L3(c, SKColors.White, xy);
    static void L3(SKCanvas c, SKColor k, params float[] xy)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(xy[0], xy[1]);
        for (int i = 2; i < xy.Length; i += 2) b.LineTo(xy[i], xy[i + 1]);
        using var p = b.Detach();
        c.Stroke(p, k, 5);
    }
    static void Spark(SKCanvas c) { using var s = Adorn.Star(48, 9, 4); c.Fill(s, SKColors.White); }
    static void Disc(SKCanvas c, SKColor k, Action sign)
    {
        O(c, Gold, 0, 0, 42, 42);
        O(c, k, 0, 0, 35, 35);
        using (var g = Oval(0, -14, 26, 16)) c.Fill(g, SKColors.White.Alpha(.22f), 4);
        sign();
    }
    /// The badge of a higher rank: all light or all dark, with rays for the highest.
    public static void Senior(SKCanvas c, string job, bool light, bool highest)
    {
        var k = light ? Rgb("fff4d0") : Rgb("5a3c8c"); if (highest) { using var s = Adorn.Star(49, 36, 16); c.Form(s, light ? Gold : Rgb("b070f0"), 2, 5); }
        O(c, Gold, 0, 0, 40, 40); O(c, k, 0, 0, 34, 34); c.Save(); c.Scale(.92f); All["job"][job](c); c.Restore();
    }
    static void Rune(SKCanvas c, int i)
    {
        SKColor[] k = [Rgb("ff7040"), Rgb("50a8ff"), Rgb("50d890"), Rgb("ffd040"), Rgb("d8a060"), Rgb("fff0a0"), Rgb("b880ff"), Rgb("ff80b0"),
            Rgb("ff9c9c"), Rgb("ff5040"), Rgb("c0a078"), Rgb("80f0d0"), Rgb("a0b0c8"), Rgb("c080ff"), Rgb("ffe060"), Rgb("90d840"), Rgb("9088b0"), Rgb("f0e060"), Rgb("ff80c0")];
        // A round stone guards from an element, a broken one gives strength, an upright one keeps a harm away.
        using var stone = i < 7 ? Shape(0, -44, 30, -34, 43, 0, 31, 33, 0, 43, -31, 33, -43, 0, -30, -34)
            : i < 15 ? Poly(-26, -40, 22, -44, 40, -14, 32, 32, 2, 44, -34, 34, -40, -8) : Shape(-26, 42, -26, 42, -30, -14, 0, -46, 30, -14, 26, 42, 26, 42);
        c.Form(stone, Rgb("565a72"), 2.8f, 10, .6f);
        c.Inside(stone, () => { using var g = Oval(0, 0, 40, 40); c.Fill(g, Glow(0, 0, 40, k[i].Alpha(.8f), k[i].Alpha(.25f), k[i].Alpha(0))); });
        using var letter = Writing.Outline($"{"火水風雷地陽陰攻体力守速退術運毒暗痺魅"[i]}", 50);
        c.Stroke(letter, Rgb("1c1830").Alpha(.85f), 7);
        c.Stroke(letter, k[i], 3.4f);
        c.Fill(letter, k[i].Light(.85f));
    }
    static void Chest(SKCanvas c, int rank, int stage)
    {
        SKColor body = new[] { Rgb("a8683c"), Rgb("8a98b0"), Rgb("c8442c"), Rgb("3a3048") }
        [rank], band = new[] { Rgb("d89858"), Rgb("eef4fc"), Gold, Rgb("b070f0") }
        [rank], glow = rank == 3 ? Rgb("d090ff") : Rgb("fff0a0");
        float lift = stage == 2 ? -20 : stage == 1 ? -5 : 0;
        if (stage > 0) { using var g = Oval(0, -4, 50, 46); c.Fill(g, Glow(0, -4, 50, glow.Alpha(.95f), glow.Alpha(.35f), glow.Alpha(0))); }
        if (stage == 2) { for (int i = 0; i < 7; i++)
        {
            float a = -2.7f + i * .38f;
            using var ray = Poly(-4, -4, 4, -4, MathF.Cos(a) * 50 + 5, MathF.Sin(a) * 50, MathF.Cos(a) * 50 - 5, MathF.Sin(a) * 50);
            c.Fill(ray, glow.Alpha(.6f), 1.5f);
        } }
        if (stage == 2) { G(c, body.Shade(.35f), -34, -36, 34, -36, 40, -16, -40, -16); G(c, band, -34, -40, 34, -40, 36, -33, -36, -33); }
        else F(c, body.Light(.08f), -40, -4 + lift, -40, -4 + lift, -38, -26 + lift, -22, -34 + lift, 22, -34 + lift, 38, -26 + lift, 40, -4 + lift, 40, -4 + lift);
        if (stage > 0) { using var slit = Poly(-38, -12, 38, -12, 38, 2, -38, 2); c.Fill(slit, Fade(0, -12, 0, 2, glow, SKColors.White)); }
        G(c, body, -40, -2, 40, -2, 36, 38, -36, 38);
        foreach (int s in new[] { -1, 1 })
        {
            G(c, band, s * 24 - 5, -2, s * 24 + 5, -2, s * 23 + 5, 38, s * 23 - 5, 38);
            if (stage < 2) G(c, band, s * 24 - 5, -33 + lift, s * 24 + 5, -33 + lift, s * 24 + 5, -4 + lift, s * 24 - 5, -4 + lift);
        }
        G(c, band, -42, -5, 42, -5, 42, 3, -42, 3); F(c, band, -9, -8, -9, -8, 9, -8, 9, -8, 9, 10, 0, 15, -9, 10); O(c, Dark, 0, 1, 3.4f, 4.4f);
    }

    // ---- frames and panels ----
    public static readonly SKColor[] Rank = [Rgb("8a949c"), Rgb("b88458"), Rgb("b88458"), Rgb("a8b8d0"), Rgb("a8b8d0"), Rgb("f0b840"), Rgb("e070d0")];
    /// An item or piece of equipment on its ground, with frame.
    public static void Item(SKCanvas c, Action<SKCanvas> draw, int rarity, float s, SKColor? ground = null)
    {
        using var field = RoundRect(1, 1, s - 1, s - 1, s * .1f);
        c.Inside(field, () =>
        {
            c.Translate(s / 2, s / 2);
            c.Scale(s / 100);
            Plate(c, rarity, 50, ground);
            c.Scale(.84f);
            using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(2, 3.4f, 2.4f, 2.4f, Rgb("1c0c28").Alpha(.5f)) };
            c.SaveLayer(shadow);
            draw(c);
            c.Restore();
        });
        Frame(c, rarity, s, s);
    }
    /// The ground under items and heroes, coloured by rarity.
    public static void Plate(SKCanvas c, int rarity, float half = 48, SKColor? ground = null)
    {
        var k = ground ?? Rank[Math.Clamp(rarity, 0, 6)];
        using var r = RoundRect(-half, -half, half, half, half * .2f);
        c.Fill(r, Glow(0, -half * .2f, half * 1.5f, k.Light(.5f), k.Shade(.25f), k.Shade().Shade(.5f)));
        c.Inside(r, () => { for (int i = 0; i < 16; i++)
        {
            c.Save();
            c.RotateDegrees(i * 22.5f);
            using var ray = Poly(0, 0, -half * .14f, -half * 1.6f, half * .14f, -half * 1.6f);
            c.Fill(ray, SKColors.White.Alpha(rarity >= 5 ? .2f : .08f));
            c.Restore();
        } });
    }
    /// A metal frame with corner studs; the highest rarities get gems and a second rim.
    public static void Frame(SKCanvas c, int rarity, float w, float h)
    {
        var k = Rank[Math.Clamp(rarity, 0, 6)]; float t = Math.Clamp(MathF.Min(w, h) * .035f, 3.2f, 8);
        using var r = RoundRect(t * .75f, t * .75f, w - t * .75f, h - t * .75f, t * 2.6f); c.Stroke(r, k.Line(), t * 1.5f);
        using (var p = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = t, Shader = rarity >= 6 ? Fade(0, 0, w, h, Rgb("ff8a8a"),
            Rgb("ffe080"), Rgb("8af0b0"), Rgb("80b8ff"), Rgb("e090ff")) : Fade(0, 0, w * .7f, h, k.Light(.8f), k, k.Shade(.4f), k.Light(.5f),
            k.Shade(.3f)) }) c.DrawPath(r, p);
        using (var i = RoundRect(t * 1.7f, t * 1.7f, w - t * 1.7f, h - t * 1.7f, t * 1.9f)) c.Stroke(i, SKColors.White.Alpha(.45f), t * .22f);
        if (rarity < 3) return;
        float s = t * 1.25f;
        foreach (var (x, y) in new[] { (0f, 0f), (1f, 0f), (0f, 1f), (1f, 1f) })
        {
            float cx = x == 0 ? s * 1.15f : w - s * 1.15f, cy = y == 0 ? s * 1.15f : h - s * 1.15f;
            using var q = Poly(cx, cy - s, cx + s, cy, cx, cy + s, cx - s, cy);
            c.Form(q, rarity >= 5 ? Rgb("e0403c") : k.Light(.3f), t * .3f, s * .4f);
        }
    }
    public static SKPath RoundRect(float x0, float y0, float x1, float y1, float r)
    {
        using var b = new SKPathBuilder();
        b.AddRoundRect(new SKRect(x0, y0, x1, y1), r, r, SKPathDirection.Clockwise);
        return b.Detach();
    }
}
