namespace Artist.Pictures;

/// More white pieces in a field from -64 to 64, made for movement: clear outlines, soft insides.
public static class MovieEffects
{
    static readonly SKColor White = SKColors.White;

    public static readonly Dictionary<string, Action<SKCanvas>> All = new()
    {
        // A sword's trace: a sharp outer edge, fading towards the inside.
        ["arc"] = c =>
        {
            for (int i = 10; i >= 0; i--) { using var p = Crescent(62, 60, 5 + i * 3); c.Fill(p, White.Alpha(i == 0 ? 1 : 0.1f), i == 0 ? 0 : 1.5f); }
        },
        // A ring so thin that it can grow very large.
        ["wire"] = c => { using var p = Oval(0, 0, 60, 60); c.Stroke(p, White.Alpha(0.4f), 3, 1.5f); c.Stroke(p, White, 1.1f); },
        // Points upwards.
        ["chevron"] = c =>
        {
            using var p = Poly(0, -50, 50, 4, 50, 44, 0, -8, -50, 44, -50, 4);
            c.Fill(p, White.Alpha(0.4f), 6);
            c.Fill(p, Fade(0, -50, 0, 44, White, White.Alpha(0.55f)));
        },
        // A beam that runs out at both ends.
        ["beam"] = c =>
        {
            c.Save();
            c.Scale(0.16f, 1);
            using var soft = Oval(0, 0, 63, 63);
            c.Fill(soft, Glow(0, 0, 63, White.Alpha(0.9f), White.Alpha(0.35f), White.Alpha(0)));
            c.Restore();
            c.Ink(White, 5, 0, -62, 0, 0, 0, 62);
        },
        // A column of light with soft sides, fading upwards.
        ["pillar"] = c =>
        {
            var (left, top, right, bottom) = (-64, -64, 64, 64);
            using var field = Poly(left, top, right, top, right, bottom, left, bottom);
            c.Fill(field, Fade(left, 0, right, 0, White.Alpha(0), White.Alpha(0.25f), White.Alpha(0.75f), White, White.Alpha(0.75f), White.Alpha(0.25f), White.Alpha(0)));
            c.Fill(field, SKShader.CreateLinearGradient(new(0, top), new(0, bottom), [White.Alpha(0), White.Alpha(0.7f), White, White.Alpha(0)], [0, 0.5f, 0.9f, 1], SKShaderTileMode.Clamp), SKBlendMode.DstIn);
        },
        // A wheel of broad rays that fade outwards.
        ["sun"] = c =>
        {
            for (int i = 0; i < 14; i++)
            {
                float a = i * MathF.Tau / 14, w = i % 2 == 0 ? 0.12f : 0.07f;
                using var ray = Poly(0, 0, MathF.Cos(a - w) * 64, MathF.Sin(a - w) * 64, MathF.Cos(a + w) * 64, MathF.Sin(a + w) * 64);
                c.Fill(ray, Glow(0, 0, 63, White.Alpha(0.85f), White.Alpha(0.5f), White.Alpha(0.12f), White.Alpha(0)));
            }
        },
        // A needle that points upwards: speed lines, splinters of light.
        ["needle"] = c => { using var p = Poly(0, -63, 3.4f, 30, 0, 63, -3.4f, 30); c.Fill(p, Fade(0, -63, 0, 63, White, White, White.Alpha(0.2f))); },
        // What a smith strikes on, with its bright face and the block below.
        ["anvil"] = c =>
        {
            using var block = Poly(-30, 30, 30, 30, 36, 62, -36, 62);
            c.Fill(block, Fade(-34, 0, 34, 0, White.Shade(0.82f), White.Shade(0.62f), White.Shade(0.86f)));
            using var body = Poly(-60, -14, 46, -14, 46, 0, 18, 6, 14, 18, 30, 24, 30, 32, -30, 32, -30, 24, -14, 18, -18, 6, -40, 0, -60, -9);
            c.Fill(body, Fade(0, -14, 0, 32, White.Shade(0.25f), White.Shade(0.6f), White.Shade(0.78f)));
            using var face = Poly(-62, -14, 48, -14, 44, -20, -48, -20);
            c.Fill(face, White);
        },
        // A puff of dust with a clear edge, lit from above.
        ["puff"] = c =>
        {
            using var all = Cloud();
            c.Fill(all, Fade(0, -56, 0, 52, White, White.Alpha(0.9f), White.Alpha(0.45f)));
            c.Inside(all, () => { using var p = Oval(14, 30, 46, 34); c.Fill(p, White.Shade(0.35f).Alpha(0.25f), 10); });
        },
        ["heart"] = c =>
        {
            using var p = Shape(0, -24, 0, -24, 26, -52, 58, -34, 50, 12, 0, 58, 0, 58, -50, 12, -58, -34, -26, -52);
            c.Fill(p, Fade(0, -50, 0, 58, White, White.Alpha(0.82f)));
            using var gloss = Oval(-29, -26, 10, 7);
            c.Fill(gloss, White, 1.5f);
        },
        // A soap bubble.
        ["bubble"] = c =>
        {
            using var p = Oval(0, 0, 58, 58);
            c.Fill(p, Glow(0, 0, 58, White.Alpha(0), White.Alpha(0.06f), White.Alpha(0.5f)));
            c.Stroke(p, White.Alpha(0.9f), 2.5f);
            using var gloss = Oval(-24, -28, 12, 8);
            c.Fill(gloss, White.Alpha(0.95f), 1.5f);
            using var foot = Oval(22, 32, 6, 4);
            c.Fill(foot, White.Alpha(0.6f), 1.5f);
        },
        // Strokes of wind around an empty middle.
        ["swirl"] = c =>
        {
            var dice = new Dice(3);
            for (int i = 0; i < 11; i++)
            {
                float r = dice.Next(26, 61), from = dice.Next(0, MathF.Tau), length = dice.Next(1.2f, 2.9f);
                var points = Enumerable.Range(0, 9).SelectMany(k => { float a = from + length * k / 8, q = r * (1 - 0.16f * k / 8); return new[] { MathF.Cos(a) * q, MathF.Sin(a) * q }; });
                c.Ink(White.Alpha(dice.Next(0.5f, 1)), dice.Next(2, 6.5f), [.. points]);
            }
        },
        // A splinter of rock.
        ["rock"] = c =>
        {
            using var p = Poly(-40, 14, -26, -34, 8, -50, 42, -22, 46, 20, 12, 48, -24, 40);
            c.Fill(p, White.Alpha(1));
            using var side = Poly(-40, 14, -26, -34, -8, -4, -2, 44, -24, 40);
            c.Fill(side, White.Shade(0.55f));
            using var foot = Poly(-8, -4, 46, 20, 12, 48, -2, 44);
            c.Fill(foot, White.Shade(0.3f));
        },
        // A spike that breaks out of the ground: its foot is the middle of the field.
        ["spike"] = c =>
        {
            using var p = Poly(-20, 2, -8, -44, 3, -63, 12, -36, 21, 2);
            c.Fill(p, White);
            using var side = Poly(3, -63, 12, -36, 21, 2, 4, 2);
            c.Fill(side, White.Shade(0.5f));
        },
        // A crown of water that is thrown up.
        ["splash"] = c =>
        {
            var dice = new Dice(8);
            for (int i = 0; i < 13; i++)
            {
                float t = i / 12f * 2 - 1, x = t * 30, top = -46 + t * t * 34 + dice.Next(-8, 8), to = x + t * 30;
                c.Ink(White.Alpha(0.8f), 12 - MathF.Abs(t) * 4, x * 0.8f, 24, (x + to) / 2, (24 + top) / 2 - 6, to, top);
                using var drop = Oval(to + t * 5, top - dice.Next(3, 9), 3.2f, 4);
                c.Fill(drop, White);
            }
            using var foot = Oval(0, 25, 30, 7);
            c.Fill(foot, White.Alpha(0.75f), 1.5f);
        },
        // Two forked flashes of lightning, from the top down.
        ["flash1"] = c => Lightning(c, new Dice(5)), ["flash2"] = c => Lightning(c, new Dice(12)),
        // A tongue of fire that can be turned and stretched.
        ["tongue"] = c =>
        {
            using var outer = Shape(2, -62, 2, -62, 10, -30, 27, 2, 24, 36, 0, 54, -24, 36, -26, 4, -10, -22);
            c.Fill(outer, Fade(0, -62, 0, 54, White.Alpha(0.05f), White.Alpha(0.65f), White.Alpha(0.9f)));
            using var inner = Shape(0, -18, 0, -18, 9, 8, 13, 28, 0, 46, -13, 28, -9, 8);
            c.Fill(inner, White, 3);
        },
        // A spirit flame: a head that looks up, with a tail.
        ["wisp"] = c =>
        {
            using var p = Shape(10, 62, 10, 62, 4, 34, -20, 22, -30, -8, -22, -38, 0, -50, 24, -38, 30, -10, 20, 18, 14, 36);
            c.Fill(p, White.Alpha(0.5f), 6);
            c.Fill(p, Glow(-2, -14, 66, White, White.Alpha(0.75f), White.Alpha(0.25f)));
        },
        // Bamboo so near that it is dark: a stalk over the whole height of the picture, with leaves on one side.
        ["stalk"] = c =>
        {
            using var stem = Poly(-3.4f, 64, 3, 64, 2.2f, -64, -2.4f, -64);
            c.Fill(stem, Fade(-3.4f, 0, 3, 0, Rgb("4a7a44"), Rgb("2c5434"), Rgb("18342c")));
            for (int i = 0; i < 7; i++)
            {
                float y = -54 + i * 18;
                c.Ink(Rgb("122a24"), 1.2f, -3.6f, y, 0, y + .6f, 3.4f, y);
                if (i > 4) continue;
                for (int j = 0; j < 5; j++) c.Ink(Rgb(j % 2 == 0 ? "2f5c36" : "1e4430"), 2.6f, 1, y, 7 + j * 1.6f, y - 3 + j * 2.6f, 13 + j, y + 1 + j * 4.6f);
            }
        },
        // A paper lantern with the sign of the house.
        ["lamp"] = c =>
        {
            c.Ink(Rgb("2a1a20"), 3, 0, -64, 0, -52, 0, -40);
            using var paper = Shape(-20, -38, -36, -14, -36, 14, -20, 38, 20, 38, 36, 14, 36, -14, 20, -38);
            c.Fill(paper, Glow(0, 4, 48, Rgb("fff6c8"), Rgb("ffc060"), Rgb("d8502c")));
            c.Inside(paper, () => { for (int i = -4; i <= 4; i++) c.Ink(Rgb("8a2c1c").Alpha(.4f), 1.6f, -38, i * 8.6f, 0, i * 8.6f + 3, 38, i * 8.6f); });
            foreach (int y in new[] { -40, 40 }) { using var ring = Oval(0, y, 18, 4.6f); c.Fill(ring, Rgb("2a1a20")); }
            Workrooms.Sign(c, new Dice(4), 0, 0, 13, Rgb("8a2018"), 4);
        },
        ["moon"] = c => { using var p = Crescent(56, 50, 22); c.Fill(p, White.Alpha(0.5f), 5); c.Fill(p, White); },
        // A paper charm with a sign.
        ["charm"] = c =>
        {
            using var paper = Poly(-20, -60, 20, -60, 20, 60, -20, 60);
            c.Fill(paper, Fade(-20, 0, 20, 0, Rgb("fffaf0"), Rgb("e8dcc4")));
            c.Stroke(paper, Rgb("c23a26"), 2);
            Workrooms.Sign(c, new Dice(7), 0, -26, 13, Rgb("b02a20"), 4);
            Workrooms.Sign(c, new Dice(9), 0, 4, 13, Rgb("b02a20"), 4);
            Workrooms.Sign(c, new Dice(15), 0, 34, 13, Rgb("b02a20"), 4);
        },
    };

    // What a disc leaves over when another one is moved over it.
    static SKPath Crescent(float radius, float inner, float away)
    {
        using var disc = Oval(0, 0, radius, radius);
        using var hole = Oval(0, away + radius - inner, inner, inner);
        return disc.But(hole);
    }

    static SKPath Cloud()
    {
        var all = Oval(0, 8, 44, 34);
        foreach (var (x, y, r) in new[] { (-30f, 4f, 24f), (28f, 8f, 26f), (-10f, -22f, 28f), (18f, -18f, 24f), (-24f, 24f, 20f), (12f, 30f, 22f) })
        {
            using var part = Oval(x, y, r, r);
            all = all.And(part);
        }
        return all;
    }

    static void Lightning(SKCanvas c, Dice dice)
    {
        void Fork(float x, float y, float width, float lean, int steps)
        {
            for (int i = 0; i < steps; i++, width *= 0.9f)
            {
                float toX = Math.Clamp(x + lean + dice.Next(-18, 18), -50, 50), toY = Math.Min(y + dice.Next(10, 19), 60);
                using var line = Poly(x, y, toX, toY);
                c.Stroke(line, White.Alpha(0.3f), width * 2.6f, width);
                c.Stroke(line, White, width);
                (x, y) = (toX, toY);
                if (i > 0 && width > 2 && dice.Next() < 0.5f) Fork(x, y, width * 0.55f, dice.Next(-12, 12), steps - i - 1);
            }
        }
        Fork(dice.Next(-6, 6), -62, 5.5f, 0, 9);
    }
}
