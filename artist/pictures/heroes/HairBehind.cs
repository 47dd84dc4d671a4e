namespace Artist.Pictures;

// What hangs or stands behind the head.
public partial class Hair
{
    SKPoint Rear(float x, float y) => turn.At(x, y, -30);
    void Behind(SKCanvas c, float width, float root, float shine, params float[] xy) =>
        Lock(c, Enumerable.Range(0, xy.Length / 2).Select(i => Rear(xy[2 * i], xy[2 * i + 1])).ToList(), width, colour.Shade(.22f), .42f, root, shine, cut: true);

    public void Back(SKCanvas c)
    {
        dice = new(seed);
        switch (back)
        {
            case "long": Fall(c, 10, 236, 0); break;
            case "flow": Fall(c, 11, 262, 74); break;
            case "tail":
                for (int i = 0; i < 7; i++)
                {
                    float a = (i % 2 == 0 ? 1 : -1) * (44 - i * 6.5f), w = i % 3 == 0 ? 54 : dice.Next(26, 42);
                    Behind(c, w, .3f, dice.Next(.26f, .34f), 26, -76, 74, -100 + a * .25f, 108 + a * .4f, -46, 104 + a * .75f, 44, 128 + a * .8f, 132, 104 + a * 1.3f,
                        232 - MathF.Abs(a) * 1.2f + dice.Next(-20, 10));
                }
                break;
            case "twin":
                foreach (int s in new[] { -1, 1 }) for (int i = 0; i < 5; i++)
                {
                    float a = (i % 2 == 0 ? 1 : -1) * (30 - i * 7), w = i % 3 == 0 ? 48 : dice.Next(24, 36);
                    Behind(c, w, .3f, dice.Next(.24f, .32f), s * 44, -54, s * (84 + a * .2f), -68 + a * .3f, s * (108 + a * .5f), 4, s * (98 + a * .9f), 84, s * (124 + a),
                        176 - MathF.Abs(a) + dice.Next(-16, 10));
                }
                break;
            case "knot":
                for (int i = 0; i < 5; i++) Behind(c, 22, .4f, .3f, 4, -80, 6 + i * 3, -106, 26 + i * 4, -126 + i * 4, 54 + i * 3, -112 + i * 9);
                using (var tie = Oval(Rear(6, 0).X, -88, 12, 5)) c.Cel(tie, Rgb("b8403a"), 3);
                break;
            case "bun":
                foreach (var (x, y, r) in new[] { (0f, -98f, 25f) })
                {
                    using var ball = Oval(Rear(x, 0).X, y, r, r * .84f);
                    c.Cel(ball, colour, 7, 2, tone);
                    c.Inside(ball, () => { for (int i = 0; i < 4; i++) c.Ink(line.Alpha(.6f), 1.6f, Rear(x, 0).X - r, y - 12 + i * 9, Rear(x, 0).X, y - 20 + i * 9, Rear(x,
                        0).X + r, y - 6 + i * 9); });
                    using var light = Oval(Rear(x, 0).X - 8, y - 9, 8, 3.4f);
                    c.Fill(light, gloss);
                }
                break;
            case "wild": Mane(c); break;
            case "wave": Waves(c); break;
            // Two small buns, from each of which some hair falls.
            case "buns":
                foreach (int s in new[] { -1, 1 })
                {
                    var p = Rear(s * 50, -78);
                    for (int i = 0; i < 3; i++) Behind(c, 28 - i * 4, .4f, .3f, s * 52, -74, s * (78 + i * 7), -50, s * (84 + i * 7), 20, s * (70 + i * 12), 120 - i * 20, s * (84 + i * 10), 190 - i * 34);
                    using var ball = Oval(p.X, p.Y, 25, 23);
                    c.Cel(ball, colour, 7, 2, tone);
                    c.Inside(ball, () => { for (int i = 0; i < 3; i++) { using var turn = Oval(p.X, p.Y, 7 + i * 6, 5 + i * 6); c.Stroke(turn, line.Alpha(.55f), 1.5f); } });
                    using var light = Oval(p.X - 7, p.Y - 10, 7, 3.4f);
                    c.Fill(light, gloss);
                }
                break;
            // Two great loops, as the maids of heaven wear them.
            case "loops":
                Fall(c, 9, 216, 30);
                foreach (int s in new[] { -1, 1 }) foreach (var (wide, high) in new[] { (42f, 62f), (26, 44) })
                {
                    using var loop = Strip(t => 15 + 6 * MathF.Sin(t * 3.14f), Rear(s * 10, -84), Rear(s * (wide * .5f), -92 - high * .72f), Rear(s * (wide + 10), -96 - high), Rear(s * (wide + 32), -84 - high * .5f), Rear(s * (wide + 8), -72));
                    c.Cel(loop, colour, 6, 1.9f, tone);
                }
                break;
            // A tail at the neck, drawn forward over the shoulder.
            case "low":
                for (int i = 0; i < 5; i++) Behind(c, 30 - i * 2, .5f, .3f, 20, 20, 62 + i * 3, 66, 84 + i * 4, 130, 74 + i * 8, 214 - i * 12, 92 + i * 6, 262 - i * 20);
                break;
            case "bob":
                for (int i = 0; i < 9; i++)
                {
                    float x = (i % 2 == 0 ? 1 : -1) * (62 - i * 6.5f);
                    Behind(c, 34, .7f, 0, x * .8f, -50, x * 1.12f, -8, x * 1.14f, 34, x * .88f, 66 + dice.Next(-4, 5));
                }
                break;
        }
        if (back is not ("long" or "flow" or "bob" or "wave" or "loops" or "none")) Nape(c, back is "knot" or "bun" ? 12 : 34);
    }

    // Broad and narrow locks by turns, or long hair looks like a curtain.
    void Fall(SKCanvas c, int locks, float length, float wind)
    {
        Behind(c, 104, .9f, 0, 0, -50, 2, 0, wind * .2f, length * .4f, wind * .75f, length * .8f);
        for (int i = 0; i < locks; i++)
        {
            float s = i % 2 == 0 ? 1 : -1, x = s * (60 - i * 5.4f), l = length + dice.Next(-34, 26) - MathF.Abs(x) * .4f, curl = s * dice.Next(8, 26),
                wide = i % 3 == 0 ? 58 : dice.Next(28, 44);
            Behind(c, wide, .6f, s > 0 ? dice.Next(.28f, .38f) : 0, x * .4f, -60, x * .84f, -44, x * 1.08f, 0, x * 1.10f + wind * .06f, l * .3f,
                x * 1.30f + wind * .42f + curl * .4f, l * .62f, x * 1.22f + wind * .8f - curl * .4f, l * .86f, x * 1.3f + wind * 1.25f + curl, l);
        }
    }

    // Locks that swing to and fro, each a little later than the one before it.
    void Waves(SKCanvas c)
    {
        Behind(c, 112, .9f, 0, 0, -50, 2, 0, 6, 84, 10, 168);
        for (int i = 0; i < 10; i++)
        {
            float s = i % 2 == 0 ? 1 : -1, x = s * (66 - i * 5.6f), l = 212 + dice.Next(-26, 22) - MathF.Abs(x) * .3f, swing = s * 15;
            Behind(c, i % 3 == 0 ? 54 : dice.Next(32, 44), .7f, s > 0 ? .3f : 0, x * .5f, -58, x * .98f, -40, x * 1.14f + swing * .5f, 4, x * 1.06f - swing * .5f, l * .3f, x * 1.26f + swing, l * .54f,
                x * 1.12f - swing * .4f, l * .76f, x * 1.4f + swing, l * .94f, x * 1.26f + swing * .2f, l);
        }
    }

    // Hair that stands up at the crown and falls over the shoulders, in two layers.
    void Mane(SKCanvas c)
    {
        for (int ring = 0; ring < 2; ring++) for (int i = 0; i < 14; i++)
        {
            // From both sides to the crown, so that the upper locks lie on top.
            float a = ((i % 2 == 0 ? 1 : -1) * (136 - i * 10 + ring * 6) + dice.Next(-5, 5)) * MathF.PI / 180, x = MathF.Sin(a), y = -MathF.Cos(a), fall = 44 * x * x;
            float r = (ring == 0 ? 106 + 26 * MathF.Abs(x) : 88 + 16 * MathF.Abs(x)) * dice.Next(.86f, 1.14f);
            Behind(c, dice.Next(24, 40), .85f, ring == 1 ? .46f : 0, x * 30, -30 + y * 30, x * r * .6f, -32 + y * r * .6f, x * r * .9f + 4, -34 + y * r * .86f + fall * .45f,
                x * r * 1.02f + 12, -34 + y * r * .98f + fall * 1.2f);
        }
    }

    // Short hair at the neck, which fills the room under the ears.
    void Nape(SKCanvas c, float low)
    {
        for (int i = 0; i < 7; i++)
        {
            float x = (i % 2 == 0 ? 1 : -1) * (54 - i * 7);
            Behind(c, 26, .8f, 0, x * .8f, -40, x * 1.02f, -10, x * .92f, low + dice.Next(-4, 12));
        }
    }
}
