namespace Artist.Pictures;

// What hangs from the waist, and the sheath at the hip.
public partial class Robe
{
    float Far => body.Stance.FarFoot * (.6f + .4f * b);
    float Near => body.Stance.NearFoot * (.6f + .4f * b);

    public void Lower(SKCanvas c, Limbs limbs)
    {
        if (h.Robe == "gown") { Gown(c); return; }
        SKColor sock = h.Robe == "short" ? h.Second.Light(.1f) : Linen;
        limbs.Foot(c, Near, Body.Floor - 6, 1, sock);
        limbs.Foot(c, Far, Body.Floor - 14, -1, sock);
        if (h.Robe == "hakama") Hakama(c); else Short(c);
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
                    Band(c, wrap, i % 2 == 0 ? h.Main.Light(.14f) : h.Main, 17);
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
