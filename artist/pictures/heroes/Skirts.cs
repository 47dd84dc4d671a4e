namespace Artist.Pictures;

// What hangs from the waist, and the sheath at the hip.
public partial class Robe
{
    float Far => body.Stance.FarFoot * (.6f + .4f * b);
    float Near => body.Stance.NearFoot * (.6f + .4f * b);

    public void Lower(SKCanvas c, Limbs limbs)
    {
        if (h.Robe == "gown") { Gown(c); return; }
        SKColor sock = h.Robe switch { "short" or "tied" => h.Second.Shade(.3f), "skirt" => h.Main.Light(.1f), _ => Linen };
        if (h.Robe == "skirt") Legs(c);
        limbs.Foot(c, Near, Body.Floor - 6, 1, sock);
        limbs.Foot(c, Far, Body.Floor - 14, -1, sock);
        switch (h.Robe)
        {
            case "hakama": Hakama(c); break;
            case "tied": Tied(c); break;
            case "skirt": Skirt(c); break;
            case "kimono": Kimono(c); break;
            default: Short(c); break;
        }
    }

    /// Hip, knee and ankle. The far knee bends forward, the near leg is stretched.
    (SKPoint Hip, SKPoint Knee, SKPoint Foot) Leg(int s)
    {
        float f = s > 0 ? Near : Far;
        return (body.At(s * 22 * w, 450), body.At(s < 0 ? f * 1.04f - 6 : f * .62f + 8, 640), body.At(f, Body.Floor - (s > 0 ? 16 : 24)));
    }

    /// Full trousers, tied below the knee over bound shins.
    void Tied(SKCanvas c)
    {
        float thick = .55f + .45f * w;
        foreach (int s in new[] { 1, -1 })
        {
            var (hip, knee, foot) = Leg(s);
            var k = s < 0 ? h.Second.Shade(.14f) : h.Second;
            SKPoint Shin(float t) => new(knee.X + (foot.X - knee.X) * t, knee.Y + (foot.Y - knee.Y) * t);
            using var shin = Strip(t => (40 - 12 * t + 9 * MathF.Sin(MathF.Min(1, t * 1.5f) * 3.14f)) * thick, Shin(.08f), Shin(.5f), Shin(1));
            c.Cel(shin, h.Main.Shade(.2f), 8, 1.9f);
            c.Inside(shin, () =>
            {
                for (int i = 0; i < 5; i++) { var p = Shin(.34f + i * .15f); c.Fold(h.Main.Shade(.2f), 6, p.X - 30, p.Y + 8, p.X, p.Y + 3, p.X + 30, p.Y - 10); }
                foreach (var (from, to) in new[] { (.36f, .66f), (.66f, .36f) }) c.Ink(h.Trim, 4.4f, Shin(from).X - 30 * thick, Shin(from).Y, Shin(.51f).X, Shin(.51f).Y, Shin(to).X + 30 * thick, Shin(to).Y);
            });
            // The cloth hangs over its tie.
            float wide = (58 + 8 * (w - 1)) * thick, low = knee.Y + 50;
            using var cloth = Smooth(true, [body.At(-s * 14, 408), body.At(-s * 14, 408), body.At(s * 43 * w, 408), body.At(s * 43 * w, 408), body.At(s * (18 + 48 * w), 500), new(knee.X + s * wide * 1.02f, knee.Y - 44),
                new(knee.X + s * wide * .92f, low - 12), new(knee.X + s * wide * .45f, low + 6), new(knee.X + s * wide * .3f, low - 4), new(knee.X - s * wide * .1f, low + 9), new(knee.X - s * wide * .3f, low - 3),
                new(knee.X - s * wide * .6f, low + 4), new(knee.X - s * wide * .92f, low - 20), new(knee.X - s * wide * .7f, knee.Y - 60), body.At(-s * 12, 512)]);
            c.Cel(cloth, k, 18, 2);
            c.Print(cloth, h.Pattern, h.Trim.Light(.35f), dice);
            c.Inside(cloth, () =>
            {
                for (int i = 0; i < 5; i++)
                {
                    float t = (i + .5f) / 5, x = knee.X + s * wide * (t * 2 - 1) * .92f;
                    var from = body.At(s * (-6 + 46 * w * t), 412);
                    using var pleat = Smooth(false, [from, new((from.X + x) / 2 + s * 10 * t, (from.Y + low) / 2), new(x + s * 4, low - 50), new(knee.X + (x - knee.X) * .62f, low + 8)]);
                    c.Ink(pleat, k.Tone(), i % 2 == 0 ? 13 : 20, .1f, .2f, .72f);
                    c.Ink(pleat, k.Line().Alpha(.8f), 1.5f, .4f, .2f, .6f);
                }
                using var sash = body.Shape(-60 * w, 400, 60 * w, 400, 60 * w, 440, 0, 450, -60 * w, 440);
                c.Fill(sash, k.Tone());
            });
        }
    }

    /// Bare knees above long socks.
    void Legs(SKCanvas c)
    {
        foreach (int s in new[] { 1, -1 })
        {
            var (hip, knee, foot) = Leg(s);
            float Wide(float t) => (60 - 34 * t + (t is > .5f and < .9f ? 9 * MathF.Sin((t - .5f) / .4f * 3.14f) : 0)) * (.55f + .45f * w);
            using var leg = Strip(Wide, hip, new((hip.X + knee.X) / 2 + s * 4, (hip.Y + knee.Y) / 2), knee, new((knee.X + foot.X) / 2 + s * 2, (knee.Y + foot.Y) / 2), foot);
            Face.Flesh(c, leg, h.Skin, 8, 1.5f);
            c.Inside(leg, () =>
            {
                c.Ink(Face.Tone(h.Skin), 4, knee.X - 9, knee.Y + 6, knee.X, knee.Y + 10, knee.X + 9, knee.Y + 5);
                var k = h.Main.Light(.1f);
                using var sock = Poly(foot.X - 90, knee.Y + 30, foot.X + 90, knee.Y + 30, foot.X + 90, foot.Y + 20, foot.X - 90, foot.Y + 20);
                c.Fill(sock, k);
                using var dark = Smooth(false, [new(knee.X + 15, knee.Y + 30), new((knee.X + foot.X) / 2 + 17, (knee.Y + foot.Y) / 2), new(foot.X + 12, foot.Y)]);
                c.Ink(dark, k.Tone(), 15, .8f, .6f);
                using var rim = Curve(knee.X - 44, knee.Y + 31, knee.X, knee.Y + 37, knee.X + 44, knee.Y + 31);
                Band(c, rim, h.Trim, 9);
            });
        }
    }

    /// A pleated skirt to the knee.
    void Skirt(SKCanvas c)
    {
        float fly = 16;
        var hem = new List<float>();
        for (int i = 1; i < 10; i++) hem.AddRange([104 + fly - (204 + fly) * i / 10, 626 + (i % 2 == 0 ? 9 : -5) - MathF.Abs(i - 5) * 3]);
        using var skirt = body.Shape([-42 * w, 408, -42 * w, 408, 42 * w, 408, 42 * w, 408, 74 * w, 500, 104 + fly, 604, 104 + fly, 604, .. hem, -100, 600, -100, 600, -68 * w, 500]);
        c.Cel(skirt, h.Second, 16, 2);
        c.Print(skirt, h.Pattern, h.Trim.Light(.35f), dice);
        c.Inside(skirt, () =>
        {
            for (int i = 0; i < 9; i++) { float t = (i + .5f) / 9 * 2 - 1; Pleat(c, h.Second, i % 2 == 0 ? 20 : 13, t * 38 * w, 410, t * 66 * w, 510, t * 102 + fly * (t + 1) / 2, 640); }
            var low = new List<float>();
            for (int i = 0; i <= 10; i++) low.AddRange([108 + fly - (212 + fly) * i / 10, 606 + (i % 2 == 0 ? 9 : -5) - MathF.Abs(i - 5) * 3]);
            using var edge = body.Line([.. low]);
            c.Stroke(edge, h.Trim, 5);
            using var sash = body.Shape(-60 * w, 400, 60 * w, 400, 60 * w, 440, 0, 450, -60 * w, 440);
            c.Fill(sash, h.Second.Tone());
        });
    }

    /// A narrow robe, one side wrapped over the other; its hem spreads on the floor.
    void Kimono(SKCanvas c)
    {
        using var under = body.Shape(-30, 700, -30, 700, 60, 700, 60, 700, 70, 852, 70, 852, 10, 862, -56, 850, -56, 850);
        c.Cel(under, h.Second, 8, 1.8f);
        foreach (int s in new[] { top > 0 ? -1 : 1, top > 0 ? 1 : -1 })
        {
            bool over = s == (top > 0 ? 1 : -1);
            float t = s > 0 ? 76 : 10;
            using var side = body.Shape(-s * (over ? 30 : 10), 414, -s * (over ? 30 : 10), 414, s * 43 * w, 414, s * 43 * w, 414, s * 62 * w, 490, s * 60 * w, 640, s * 66 * w + t * .3f, 760, s * 104 + t, 846,
                s * 104 + t, 846, s * 70 + t * .6f, 864, s * 40 + t * .3f, 856, s * 12, 862, s * 12, 862, -s * 2, 760, -s * (over ? 14 : 4), 600);
            c.Cel(side, h.Main, 15, 2);
            c.Print(side, h.Pattern, h.Second, dice, 15);
            c.Inside(side, () =>
            {
                Pleat(c, h.Main, 22, s * 26 * w, 420, s * 36 * w, 640, s * 60 + t * .5f, 870);
                c.Fold(body, h.Main, 14, s * 60 * w, 640, s * 44, 700, s * 22, 770);
                using var hem = body.Line(-s * (over ? 30 : 10), 414, -s * (over ? 14 : 4), 600, -s * 2, 760, s * 12, 864);
                Band(c, hem, h.Trim, 10);
                using var low = body.Line(s * 8, 858, s * 40 + t * .3f, 852, s * 70 + t * .6f, 860, s * 108 + t, 842);
                Band(c, low, h.Second, 15);
            });
        }
    }

    /// A pleat: a shadow that opens towards the hem, and its sharp edge.
    void Pleat(SKCanvas c, SKColor k, float wide, params float[] xy)
    {
        using var p = body.Line(xy);
        c.Ink(p, k.Tone(), wide, .04f, 1, .98f);
        c.Save();
        c.Translate(-wide * .42f, 0);
        c.Ink(p, k.Line().Alpha(.85f), 1.7f, .5f, .6f, .6f);
        c.Restore();
    }

    /// Wide pleated trousers; the near leg lies over the far one, and the wind takes both along.
    void Hakama(SKCanvas c)
    {
        foreach (int s in new[] { -1, 1 })
        {
            var k = s < 0 ? h.Second.Shade(.14f) : h.Second;
            float f = s > 0 ? Near : Far, low = s > 0 ? 0 : -10, wind = 20, outer = f + s * (50 + 20 * w) + wind, inner = f - s * 66 + wind, knee = s < 0 ? -16 : -4;
            // Box pleats: the hem steps up and down.
            var hem = new List<float>();
            for (int i = 1; i < 8; i++) hem.AddRange([outer + (inner - outer) * i / 8, 840 + low + (i % 2 == 0 ? 7 : -5)]);
            using var leg = body.Shape([-s * 14, 408, -s * 14, 408, s * 42 * w, 408, s * 42 * w, 408, s * (20 + 48 * w), 478, f * .66f + s * (28 + 24 * w) + knee, 620,
                outer - s * 14 - 6, 740, outer, 832 + low, outer, 832 + low, .. hem, inner, 832 + low, inner, 832 + low, inner * .86f - 4, 720, inner * .3f, 560]);
            c.Cel(leg, k, 22, 2);
            c.Print(leg, h.Pattern, h.Trim.Light(.35f), dice);
            c.Inside(leg, () =>
            {
                for (int i = 1; i < 5; i++)
                {
                    // The pleats lie close at the waist, bend over the knee and open towards the hem.
                    float t = (i - .2f) / 4.6f, x = inner + (outer - inner) * t;
                    Pleat(c, k, i % 2 == 0 ? 24 : 15, s * (-4 + 40 * w * t), 410, x * .5f + s * 16 * t + knee * .7f, 590, x * .9f - 8, 740, x, 858);
                }
                using var sash = body.Shape(-60 * w, 400, 60 * w, 400, 60 * w, 440, 0, 450, -60 * w, 440);
                c.Fill(sash, k.Tone());
                using var fall = body.Line(f * .6f + s * 58 * w, 520, f * .66f + s * 24 * w + knee, 606, f * .8f + s * 4, 770);
                c.Ink(fall, k.Tone().Alpha(.8f), 30, 0, 0, .32f);
            });
        }
    }

    /// A long robe that widens to the floor, open over an inner robe; its train lies on the near side.
    void Gown(SKCanvas c)
    {
        using var inner = body.Shape(-42 * w, 420, -42 * w, 420, 42 * w, 420, 42 * w, 420, 70, 640, 96, 846, 96, 846, 10, 858, -78, 842, -78, 842, -66, 640);
        c.Cel(inner, h.Second, 12, 1.9f);
        c.Print(inner, h.Pattern, h.Trim.Light(.4f), dice);
        c.Inside(inner, () =>
        {
            Pleat(c, h.Second, 22, -6, 424, -22, 640, -46, 862);
            Pleat(c, h.Second, 20, 6, 424, 8, 640, 4, 862);
            Pleat(c, h.Second, 22, 18, 424, 34, 640, 52, 862);
        });
        foreach (int s in new[] { -1, 1 })
        {
            float t = s > 0 ? 62 : 4, open = s > 0 ? 34 : 26;
            using var side = body.Shape(s * 8, 418, s * 8, 418, s * 42 * w, 418, s * 42 * w, 418, s * 62 * w, 500, s * 90 * w, 680, s * 126 * w + t, 836, s * 126 * w + t, 836,
                s * 108 + t * .7f, 858, s * 84 + t * .4f, 850, s * 60 + t * .2f, 864, s * (open + 14), 850, s * (open + 14), 850, s * open, 640);
            c.Cel(side, h.Main, 14, 2);
            c.Print(side, h.Pattern, h.Second, dice);
            c.Inside(side, () =>
            {
                Pleat(c, h.Main, 26, s * 20 * w, 424, s * 50, 640, s * 66 + t * .3f, 870);
                Pleat(c, h.Main, 26, s * 33 * w, 424, s * 70 * w, 640, s * 100 * w + t * .7f, 864);
                using var hem = body.Line(s * 8, 418, s * open, 640, s * (open + 14), 852);
                Band(c, hem, h.Trim, 12);
                using var low = body.Line(s * (open + 8), 848, s * 60 + t * .2f, 862, s * 84 + t * .4f, 848, s * 108 + t * .7f, 856, s * 128 * w + t, 834);
                Band(c, low, h.Trim, 9);
            });
        }
    }

    /// A short skirted coat over bound legs.
    void Short(SKCanvas c)
    {
        SKColor k = h.Second;
        foreach (int s in new[] { 1, -1 })
        {
            float f = s > 0 ? Near : Far, y = Body.Floor - (s > 0 ? 16 : 24), thick = .55f + .45f * w;
            // The far knee bends forward, the near leg is stretched.
            SKPoint hip = body.At(s * 22 * w, 450), knee = body.At(s < 0 ? f * 1.04f - 6 : f * .62f + 8, 640), foot = body.At(f, y);
            using var leg = Strip(t => (62 - 36 * t + (t is > .55f and < .85f ? 7 * MathF.Sin((t - .55f) / .3f * 3.14f) : 0)) * thick, hip.X, hip.Y,
                (hip.X + knee.X) / 2 + s * 4, (hip.Y + knee.Y) / 2, knee.X, knee.Y, foot.X, foot.Y);
            c.Cel(leg, k, 9, 1.9f);
            c.Inside(leg, () =>
            {
                for (int i = 0; i < 3; i++) c.Fold(k, 9, knee.X + s * 24, knee.Y - 18 + i * 13, knee.X, knee.Y - 10 + i * 9, knee.X - s * 20, knee.Y - 16 + i * 13);
                for (int i = 0; i < 7; i++)
                {
                    float t = .14f + i * .13f, x = knee.X + (foot.X - knee.X) * t, at = knee.Y + (foot.Y - knee.Y) * t;
                    using var wrap = Curve(x - 34, at + 6, x, at + 10, x + 34, at - 6);
                    Band(c, wrap, i == 0 ? h.Trim : i % 2 == 0 ? h.Second.Light(.2f) : h.Second.Light(.1f), 17);
                }
            });
        }
        float fly = body.Stance.NearFoot > 80 ? 26 : 6;
        using var skirt = body.Shape(-41 * w, 416, -41 * w, 416, 41 * w, 416, 41 * w, 416, 62 * w, 490, 80 * w + fly, 566, 80 * w + fly, 566, 44 + fly, 584, 12, 566, 12, 566, 2,
            500, -10, 576, -10, 576, -48, 586, -80 * w, 560, -80 * w, 560, -62 * w, 480);
        c.Cel(skirt, h.Main, 11, 2);
        c.Print(skirt, h.Pattern, h.Trim, dice);
        c.Inside(skirt, () =>
        {
            Pleat(c, h.Main, 17, -14, 420, -28, 500, -44, 590);
            Pleat(c, h.Main, 15, -30 * w, 420, -48 * w, 500, -66 * w, 580);
            Pleat(c, h.Main, 17, 16, 420, 30, 500, 46 + fly, 590);
            Pleat(c, h.Main, 15, 31 * w, 420, 50 * w, 500, 68 * w + fly, 580);
        });
    }

    public void Sheath(SKCanvas c)
    {
        SKPoint a = body.At(34, 412), z = new(a.X + 172, a.Y + 176);
        using var sheath = Strip(t => 15 - 3 * t, a.X - 40, a.Y - 30, a.X, a.Y, a.X + 82, a.Y + 74, z.X, z.Y);
        c.Cel(sheath, h.Second.Shade(.55f), 4, 1.8f);
        c.Ink(h.Trim, 8, a.X + 44, a.Y + 32, a.X + 52, a.Y + 42, a.X + 58, a.Y + 50);
        using var tip = Oval(z.X, z.Y, 7, 7);
        c.Cel(tip, Rgb("e8b84c"), 3);
    }
}
