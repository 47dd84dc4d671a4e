namespace Artist.Pictures;

/// More small pictures, for the buttons of the home screen and its neighbours.
public static partial class Icons
{
    public static readonly Dictionary<string, Action<SKCanvas>> Signs = new()
    {
        ["swords"] = c => Crossed(c, Red, .86f),
        ["lapis"] = c =>
        {
            F(c, Rgb("2f52c8"), -36, 6, -24, -26, 6, -36, 34, -20, 38, 12, 16, 34, -18, 32);
            var dice = new Dice(21);
            for (int i = 0; i < 26; i++) { using var fleck = Oval(dice.Next(-26, 28), dice.Next(-24, 24), dice.Next(0.8f, 2.4f), dice.Next(0.8f, 2.4f)); c.Fill(fleck, Gold.Light(0.3f)); }
            L(c, Rgb("a8c8ff"), 4, -22, 14, 4, 20, 26, 8);
            Gloss(c, -14, -18, 10, 5, 0.7f);
        },
        ["letter"] = c =>
        {
            G(c, Paper, -40, -26, 40, -26, 40, 28, -40, 28);
            using (var flap = Poly(-38, -24, 38, -24, 0, 10)) { c.Fill(flap, Paper.Light(.6f)); c.Stroke(flap, Paper.Line(), 2.2f); }
            L(c, Paper.Line(), 2.2f, -38, 26, -22, 12, -12, 3);
            L(c, Paper.Line(), 2.2f, 38, 26, 22, 12, 12, 3);
            O(c, Red, 0, 8, 11, 11);
            Workrooms.Sign(c, new Dice(3), 0, 8, 5, Paper, 1.8f);
        },
        ["firework"] = c =>
        {
            using (var fuse = Curve(10, -26, 16, -38, 28, -40)) { c.Stroke(fuse, Wood.Line(), 7); c.Stroke(fuse, Rgb("e8c890"), 3.6f); }
            O(c, Rgb("344a98"), -3, 8, 35, 35);
            for (int ring = 2; ring > 0; ring--) for (int i = 0; i < 8; i++) Turned(c, i * 45 + ring * 22.5f, 1, () => Bit(c, Rgb(ring == 1 ? "ffe070" : "ff6a8a"), -3, -ring * 8, 0, -ring * 14, 3, -ring * 8, 0, -ring * 7), -3, 8);
            Turned(c, 0, .42f, () => Spark(c), 31, -39);
        },
        ["wish_slip"] = c => Turned(c, 12, 1, () =>
        {
            Leaf(c, Green.Light(.1f), 2, -40, 100, 34); Leaf(c, Green.Light(.3f), -2, -40, -112, 30);
            G(c, Rgb("f46a94"), -15, -32, 15, -32, 15, 46, -15, 46);
            for (int i = 0; i < 3; i++) Workrooms.Sign(c, new Dice(i + 7), 0, -13 + i * 19, 8, Paper.Light(.6f), 3);
            L(c, Gold, 4, -5, -42, 0, -34, 5, -42);
        }),
        ["pearl"] = c =>
        {
            foreach (int i in new[] { -2, 2, -1, 1, 0 }) Turned(c, i * 27, 1, () => F(c, Rgb("ffc8b8"), 0, 0, 0, 0, 13, -34, 0, -50, -13, -34), 0, 26);
            O(c, Rgb("fdf4ff"), 0, 6, 20, 20); Gloss(c, -7, -2, 6, 4, 1);
            F(c, Rgb("f49a98"), -44, 20, -44, 20, -20, 28, 0, 24, 20, 28, 44, 20, 44, 20, 28, 44, 0, 48, -28, 44);
        },
        ["flags"] = c => { foreach (int s in new[] { -1, 1 }) Turned(c, s * 24, 1, () =>
        {
            G(c, Wood, -3, -46, 3, -46, 3, 50, -3, 50);
            F(c, s < 0 ? Red : Rgb("fffdf8"), 0, -44, 0, -44, s * 20, -48, s * 40, -40, s * 40, -40, s * 38, -8, s * 38, -8, s * 20, -16, 0, -10, 0, -10);
            O(c, Gold, 0, -47, 5, 5);
        }, s * 4, 4); },
        ["gear"] = c =>
        {
            using var teeth = Adorn.Star(44, 33, 10);
            c.Form(teeth, Silver, 2.6f, 7);
            O(c, Silver.Light(.3f), 0, 0, 27, 27);
            O(c, Dark, 0, 0, 12, 12);
            Gloss(c, -12, -16, 7, 4, .7f);
        },
        ["bag"] = c =>
        {
            F(c, Green, -24, -14, -24, -14, 24, -14, 24, -14, 40, 16, 28, 42, -28, 42, -40, 16);
            for (int i = 0; i < 5; i++) { using var leaf = Oval(-20 + i * 10, 18 + i % 2 * 9, 4, 6); c.Fill(leaf, Green.Light(.55f)); }
            F(c, Green.Light(.15f), -20, -36, -20, -36, -8, -30, 0, -38, 10, -30, 20, -36, 20, -36, 20, -14, -20, -14);
            L(c, Gold, 8, -25, -14, 0, -10, 25, -14);
            L(c, Gold, 5, 8, -11, 18, 2, 14, 12);
        },
        ["gift"] = c =>
        {
            G(c, Red, -34, -8, 34, -8, 30, 40, -30, 40);
            G(c, Red.Light(.15f), -38, -22, 38, -22, 38, -6, -38, -6);
            G(c, Gold, -7, -22, 7, -22, 7, 40, -7, 40);
            foreach (int s in new[] { -1, 1 }) F(c, Gold, 0, -22, 0, -22, s * 10, -42, s * 30, -42, s * 28, -26);
            O(c, Gold.Light(.3f), 0, -24, 7, 6);
        },
        ["map"] = c =>
        {
            G(c, Paper, -42, -24, -14, -32, 14, -24, 42, -32, 42, 26, 14, 34, -14, 26, -42, 34);
            using (var sea = Shape(-38, 8, -20, 0, -14, 10, -2, 26, -16, 26, -38, 30)) c.Fill(sea, Blue.Light(.4f));
            using (var wood = Shape(8, -18, 34, -26, 36, -6, 20, 2, 6, -4)) c.Fill(wood, Green.Light(.25f));
            foreach (var (x, y) in new[] { (-26f, -12f), (-14f, -8f), (-4f, 0f), (6f, 10f), (16f, 14f) }) { using var step = Oval(x, y, 2.6f, 2.6f); c.Fill(step, Red); }
            L(c, Red, 5, 20, 8, 32, 22);
            L(c, Red, 5, 32, 8, 20, 22);
        },
        ["horn"] = c =>
        {
            F(c, Gold, -40, 6, -40, 6, -34, -8, 18, -34, 18, -34, 22, 36, 22, 36, -34, 18);
            using (var mouth = Oval(20, 1, 9, 36)) c.Form(mouth, Gold.Shade(.6f), 2.4f, 6);
            L(c, Red, 7, -20, -13, -18, 4, -20, 22);
            foreach (var (a, b) in new[] { (-20f, -30f), (0f, 0f), (20f, 30f) }) L(c, SKColors.White, 5, 34, a, 46, b);
        },
        ["people"] = c =>
        {
            void Head(float x, float y, SKColor hair, SKColor robe)
            {
                F(c, robe, x - 24, y + 46, x - 24, y + 46, x - 18, y + 22, x, y + 16, x + 18, y + 22, x + 24, y + 46, x + 24, y + 46);
                O(c, Rgb("ffe2cc"), x, y, 15, 16);
                F(c, hair, x - 17, y + 4, x - 17, y + 4, x - 18, y - 14, x, y - 22, x + 18, y - 14, x + 17, y + 4, x + 17, y + 4, x + 8, y - 6, x - 4, y - 3);
                O(c, hair, x, y - 22, 6, 5);
            }
            Head(16, -12, Rgb("7a5a3c"), Blue);
            Head(-14, -4, Dark, Red);
        },
        ["house"] = c =>
        {
            G(c, Rgb("f2e6d0"), -28, -4, 28, -4, 28, 38, -28, 38);
            G(c, Wood, -8, 10, 8, 10, 8, 38, -8, 38);
            F(c, Rgb("4a5a78"), -48, 4, -48, 4, -24, -10, -12, -34, -12, -34, 12, -34, 12, -34, 24, -10, 48, 4, 48, 4, 0, -1);
            L(c, Gold, 5, -14, -35, 0, -37, 14, -35);
        },
        ["tower"] = c =>
        {
            foreach (var (y, w) in new[] { (30f, 34f), (8f, 27f), (-14f, 20f) })
            {
                G(c, Rgb("f2e6d0"), -w * .62f, y - 10, w * .62f, y - 10, w * .62f, y + 10, -w * .62f, y + 10);
                F(c, Red.Shade(.2f), -w - 8, y - 4, -w - 8, y - 4, -w * .6f, y - 15, -w * .6f, y - 15, w * .6f, y - 15, w * .6f, y - 15, w + 8, y - 4, w + 8, y - 4, 0, y - 7);
            }
            L(c, Gold, 5, 0, -28, 0, -38, 0, -48);
        },
        ["calendar"] = c =>
        {
            G(c, Paper, -34, -28, 34, -28, 34, 38, -34, 38);
            G(c, Red, -34, -34, 34, -34, 34, -14, -34, -14);
            for (int i = 0; i < 9; i++) { using var day = Oval(-18 + i % 3 * 18, 0 + i / 3 * 13, 4, 4); c.Fill(day, i == 4 ? Red : Dark.Light(.4f)); }
            foreach (int x in new[] { -18, 18 }) G(c, Silver, x - 3, -42, x + 3, -42, x + 3, -24, x - 3, -24);
        },
        ["sprout"] = c =>
        {
            L(c, Green.Shade(.3f), 7, 0, 40, -1, 16, 0, -4);
            F(c, Green.Light(.1f), 0, 0, 0, 0, -14, -26, -42, -28, -42, -28, -30, 2);
            F(c, Green.Light(.2f), 0, -4, 0, -4, 12, -32, 42, -36, 42, -36, 32, -4);
        },
        ["speaker"] = c =>
        {
            G(c, Silver, -40, -13, -20, -13, 4, -34, 4, 34, -20, 13, -40, 13);
            using (var near = Curve(16, -14, 23, 0, 16, 14)) c.Stroke(near, SKColors.White, 6);
            using (var far = Curve(27, -26, 40, 0, 27, 26)) c.Stroke(far, SKColors.White, 6);
        },
        ["gate"] = c =>
        {
            foreach (int s in new[] { -1, 1 }) G(c, Red, s * 24 - 5, -20, s * 24 + 5, -20, s * 27 + 5, 42, s * 27 - 5, 42);
            G(c, Red, -34, -10, 34, -10, 34, -2, -34, -2);
            F(c, Red.Light(.1f), -46, -38, -46, -38, 0, -32, 46, -38, 46, -38, 42, -24, 42, -24, 0, -20, -42, -24, -42, -24);
            G(c, Gold, -6, -21, 6, -21, 6, -8, -6, -8);
        },
        ["eye"] = c =>
        {
            F(c, Paper, -46, 2, -24, -22, 0, -29, 24, -22, 46, 2, 24, 22, 0, 28, -24, 22);
            O(c, Blue, 0, 0, 21, 21);
            O(c, Dark, 0, 0, 10, 10);
            Gloss(c, -8, -9, 6, 4, .9f);
        },
        ["painting"] = c =>
        {
            G(c, Paper, -34, -30, 34, -30, 34, 32, -34, 32);
            using (var field = Poly(-27, -23, 27, -23, 27, 25, -27, 25))
            {
                c.Fill(field, Fade(0, -23, 0, 25, Rgb("6a8fd0"), Rgb("f4c8a0")));
                c.Inside(field, () => { O(c, Red, 12, -6, 7, 7); F(c, Blue.Shade(.2f), -40, 32, -12, -2, -4, -2, 14, 18, 40, 30); });
            }
            foreach (int y in new[] { -34, 36 }) G(c, Wood, -42, y - 4, 42, y - 4, 42, y + 4, -42, y + 4);
        },
        ["star"] = c => { using var star = Adorn.Star(44, 20); c.Form(star, Gold.Light(.15f), 3, 9); Gloss(c, -9, -14, 6, 3.5f); },
        ["circle"] = c =>
        {
            O(c, Violet.Shade(.5f), 0, 0, 42, 42);
            foreach (float r in new[] { 36f, 26f }) { using var ring = Oval(0, 0, r, r); c.Stroke(ring, Rgb("f0c8ff"), 2.6f); }
            foreach (int turn in new[] { 0, 180 }) Turned(c, turn, 1, () => { using var p = Poly(0, -34, 29, 17, -29, 17); c.Stroke(p, Rgb("ffe8a0"), 2.8f); });
            using var heart = Oval(0, 0, 24, 24);
            c.Fill(heart, Glow(0, 0, 24, SKColors.White, Rgb("f0b8ff").Alpha(.7f), Rgb("f0b8ff").Alpha(0)));
        },
    };

    /// <summary>A sign of any group by its name.</summary>
    public static Action<SKCanvas> Find(string name) => Signs.GetValueOrDefault(name) ?? All.Values.Select(group => group.GetValueOrDefault(name)).FirstOrDefault(draw => draw != null)
        ?? throw new ArgumentException($"there is no sign {name}, only {string.Join(' ', Signs.Keys.Concat(All.Values.SelectMany(group => group.Keys)).Concat(Wares.Keys).Distinct().Order())}");

    /// <summary>A thing of the bag in a colour of its choice, or any sign.</summary>
    public static Action<SKCanvas> Ware(string name, string? colour) => Wares.GetValueOrDefault(name) is { } draw ? c => draw(c, Rgb(colour ?? "c04a38")) : Find(name);

    /// <summary>A sign on a round lacquered plate with a golden rim.</summary>
    public static Action<SKCanvas> Medal(string colour, Action<SKCanvas> sign) => c =>
    {
        var lacquer = Rgb(colour);
        O(c, Gold, 0, 0, 47, 47);
        using (var field = Oval(0, 0, 40, 40))
        {
            c.Fill(field, Glow(0, -16, 58, lacquer.Light(.3f), lacquer, lacquer.Shade(.75f)));
            c.Stroke(field, Gold.Line(), 2);
            c.Inside(field, () => { using var shine = Oval(0, -30, 34, 18); c.Fill(shine, SKColors.White.Alpha(.22f), 4); });
        }
        Turned(c, 0, .74f, () => sign(c));
    };

    /// <summary>A sign on a square lacquered tile.</summary>
    public static Action<SKCanvas> Tile(string colour, Action<SKCanvas> sign) => c =>
    {
        var lacquer = Rgb(colour);
        using (var rim = RoundRect(-46, -46, 46, 46, 14)) c.Form(rim, Gold, 2.6f, 7);
        using (var field = RoundRect(-40, -40, 40, 40, 10))
        {
            c.Fill(field, Glow(0, -14, 64, lacquer.Light(.3f), lacquer, lacquer.Shade(.75f)));
            c.Stroke(field, Gold.Line(), 2);
        }
        Turned(c, 0, .68f, () => sign(c));
    };

    /// <summary>A golden character.</summary>
    public static Action<SKCanvas> Letter(string text, string colour = "ffe6a0") => c =>
    {
        using var letter = Writing.Outline(text, text.Length == 1 ? 84 : 150f / text.Length);
        c.Stroke(letter, Rgb("2a1410").Alpha(.8f), 8);
        c.Fill(letter, Fade(0, -40, 0, 40, Rgb(colour).Light(.6f), Rgb(colour), Rgb(colour).Shade(.3f)));
    };
}
