using static Artist.Pictures.Built;
namespace Artist.Pictures;

/// What festivals.txt can set up at the sides of an event's place.
public static class FairThings
{
    /// What can stand at the sides, with its foot at the origin and some 220 high.
    internal static readonly Dictionary<string, Action<SKCanvas, Dice>> Things = new()
    {
        ["cherry"] = (c, d) => Cherry(c, d, 0, 0, .92f, Rgb("f4a4bc"), Rgb("fff2f4"), Rgb("6a4440")),
        ["maple"] = (c, d) => Cherry(c, d, 0, 0, .92f, Rgb("e0522c"), Rgb("ffc060"), Rgb("5a3430")),
        ["pine"] = (c, d) => Pine(c, d, 0, 0, 1.2f, Rgb("3f7a58"), Rgb("6a4a3c")),
        ["snowpine"] = (c, d) => Pine(c, d, 0, 0, 1.2f, Rgb("b8d4e4"), Rgb("6a5450")),
        ["torii"] = (c, d) => Gate(c, 0, 0, 1.3f, Vermilion),
        ["lantern"] = (c, d) => { Lantern(c, 0, 0, 1.7f, true); },
        ["bamboo"] = (c, d) =>
        {
            for (int i = 0; i < 4; i++)
            {
                float x = -36 + i * 22, lean = 26 + i * 10;
                using var cane = Strip(t => 9 - 4 * t, x, 0, x + 4, -120, x + lean, -260);
                c.Fill(cane, Fade(x - 6, 0, x + 8, 0, Rgb("b8e08a"), Rgb("5f9a50"), Rgb("3a6a44")));
                for (int j = 1; j < 7; j++) Flat(c, x - 3 + j * j * .5f, -j * 34, x + 7 + j * j * .5f, -j * 34 + 2, Rgb("e0f0b0"));
                for (int j = 0; j < 16; j++)
                {
                    float u = x + lean * .7f + d.Next(-60, 66), v = -d.Next(120, 270);
                    using var leaf = Shape(u, v, u, v, u + 12, v + 3, u + 28, v + 14, u + 28, v + 14, u + 12, v + 11);
                    c.Fill(leaf, Rgb("6fae54").Shade(d.Next(0, .5f)));
                }
            }
            for (int i = 0; i < 11; i++)
            {
                float x = d.Next(-54, 80), y = -d.Next(70, 220);
                c.Ink(Rgb("5a4050"), 1, x, y - 14, x, y);
                Area(c, x - 5, y, x + 6, y + 38, Rgb(new[] { "ff7a90", "ffe070", "80d0ff", "c89aff", "ffffff" }[i % 5]));
            }
        },
        ["carps"] = (c, d) =>
        {
            Box(c, -4, -280, 4, 0, Rgb("8a5a40")); Dot(c, 0, -284, 9, Gold);
            for (int i = 0; i < 3; i++)
            {
                float y = -250 + i * 62; var k = Rgb(new[] { "3a4a80", "d8483c", "3f9a8c" }[i]);
                using var fish = Shape(4, y - 18, 4, y - 18, 60, y - 24, 120, y - 8, 168, y - 18, 168, y - 18, 152, y + 4, 170, y + 26, 170, y + 26, 116, y + 18, 56, y + 20, 4, y + 16, 4, y + 16);
                c.Fill(fish, Fade(0, y - 24, 0, y + 22, k.Light(.3f), k, k.Shade(.5f)));
                c.Inside(fish, () => { for (int j = 0; j < 14; j++) { using var scale = Oval(50 + j % 7 * 15, y - 7 + j / 7 * 14, 8, 8); c.Stroke(scale, SKColors.White.Alpha(.55f), 2); } });
                Dot(c, 24, y - 4, 8.5f, SKColors.White); Dot(c, 25, y - 4, 4.5f, Rgb("2a1c30"));
            }
        },
        ["stall"] = (c, d) =>
        {
            Area(c, -84, -150, 84, -56, Fade(0, -150, 0, -56, Rgb("5a2c30"), Rgb("ffb868")));
            foreach (var (i, name) in new[] { "candy", "dumplings", "tea", "candy" }.Index()) Goods(c, name, -60 + i * 40, -56, 40);
            Area(c, -94, -58, 94, 0, Fade(0, -58, 0, 0, Rgb("d85a40"), Rgb("8a2c34")));
            foreach (int q in new[] { -1, 1 }) Box(c, q * 88 - 4, -170, q * 88 + 4, 0, Rgb("8a5a40"));
            for (int i = 0; i < 7; i++) Area(c, -104 + i * 29.7f, -190, -75 + i * 29.7f, -146, Fade(0, -190, 0, -146, Rgb(i % 2 == 0 ? "f0604a" : "fff4e4"), Rgb(i % 2 == 0 ? "b83838" : "e0c8c0")));
            Lamp(c, -104, -108, .6f, Rgb("ff9a50")); Lamp(c, 104, -108, .6f, Rgb("ff9a50"));
        },
        ["drum"] = (c, d) =>
        {
            foreach (int q in new[] { -1, 1 }) { Box(c, q * 70 - 5, -210, q * 70 + 5, 0, Rgb("a8503c")); }
            Area(c, -82, -96, 82, -84, Rgb("c86a48")); for (int i = 0; i < 9; i++) Area(c, -78 + i * 17.4f, -84, -62 + i * 17.4f, -34, Rgb(i % 2 == 0 ? "e0483c" : "fffaf0"));
            using (var drum = Oval(0, -138, 44, 44)) { c.Fill(drum, Glow(-14, -152, 66, Rgb("fffaf0"), Rgb("f0dcb4"))); c.Stroke(drum, Rgb("a83430"), 12); }
            Sign(c, new(6), 0, -138, 15, Rgb("3a2030"), 4);
            Roof(c, 0, -200, 112, 48, Rgb("5a4a86"));
        },
        ["red"] = (c, d) => Sides(c, Rgb("d03c34")),
        ["white"] = (c, d) => Sides(c, Rgb("f4f0f0")),
        ["pampas"] = (c, d) =>
        {
            for (int i = 0; i < 26; i++)
            {
                float x = -70 + i * 6, lean = d.Next(10, 90), high = d.Next(110, 230);
                c.Ink(Rgb("a8985c"), 3, x, 0, x + lean * .2f, -high * .6f, x + lean * .6f, -high);
                using var plume = Strip(t => 15 * MathF.Sin(t * 3.1f) + 1, x + lean * .45f, -high * .9f, x + lean * .8f, -high - 22, x + lean * 1.3f, -high - 16);
                c.Fill(plume, Rgb("f4e4b4").Alpha(.9f), .8f);
            }
        },
        ["sweets"] = (c, d) =>
        {
            Area(c, -92, -54, 92, -42, Rgb("b8583c")); foreach (int q in new[] { -1, 1 }) Box(c, q * 78 - 6, -44, q * 78 + 6, 0, Rgb("8a3c34"));
            foreach (var (name, x, s) in new[] { ("dumplings", -56f, 74f), ("tea", 6f, 66f), ("candy", 62f, 62f) }) Goods(c, name, x, -52, s);
        },
        ["presents"] = (c, d) =>
        {
            foreach (var (x, s, k) in new[] { (-46f, 1f, "f06a8c"), (42f, .86f, "fff0ea"), (0f, .7f, "b05ac0") })
            {
                float y = k == "b05ac0" ? -74 : 0; var box = Rgb(k);
                Area(c, x - 46 * s, y - 74 * s, x + 46 * s, y, Fade(x - 46, 0, x + 46, 0, box.Light(.3f), box, box.Shade(.35f)));
                Area(c, x - 7 * s, y - 74 * s, x + 7 * s, y, Gold); Area(c, x - 50 * s, y - 80 * s, x + 50 * s, y - 62 * s, box.Light(.2f));
                foreach (int q in new[] { -1, 1 })
                {
                    using var bow = Shape(x, y - 80 * s, x, y - 80 * s, x + q * 16 * s, y - 104 * s, x + q * 34 * s, y - 94 * s, x + q * 22 * s, y - 80 * s);
                    c.Fill(bow, Gold.Light(q < 0 ? .4f : 0));
                }
            }
        },
        ["boat"] = (c, d) => { c.Save(); c.Scale(3.4f); Boat(c, 0, -4, 1); c.Restore(); },
        ["parasol"] = (c, d) =>
        {
            c.Ink(Rgb("8a5a40"), 8, -8, 0, 6, -110, 18, -210);
            for (int i = 0; i < 8; i++)
            {
                float a = -2.96f + i * .35f, b = a + .35f;
                using var leaf = Poly(18, -216, 18 + MathF.Cos(a) * 122, -150 + MathF.Sin(a) * 40, 18 + MathF.Cos(b) * 122, -150 + MathF.Sin(b) * 40);
                c.Fill(leaf, Rgb(i % 2 == 0 ? "f0604a" : "fff4e4").Shade(i * .05f));
            }
            c.Save(); c.Translate(70, 0); Goods(c, "jewel", 0, 0, 54); c.Restore();
        },
    };

    static void Sides(SKCanvas c, SKColor k)
    {
        for (int i = 0; i < 3; i++)
        {
            c.Save();
            c.Translate(-70 + i * 56, -i % 2 * 16);
            c.Scale(1.25f);
            Flat(c, -2, -178, 2, 0, Rgb("5a3a34"));
            using var cloth = Shape(2, -174, 2, -174, 40, -170, 40, -170, 44, -110, 38, -50, 38, -50, 2, -56, 2, -56);
            c.Fill(cloth, Fade(0, 0, 44, 0, k.Light(.2f), k, k.Shade(.4f)));
            using var ring = Oval(21, -130, 10, 10);
            c.Stroke(ring, k.Red + k.Green > 400 ? Rgb("3a4a80") : Rgb("fff4e0"), 4);
            c.Restore();
        }
    }
}
