namespace Artist.Pictures;

/// Places to fight that have a roof. The floor begins at the same height as a field's horizon.
public static class QuestHalls
{
    internal const float Sill = 236, VanishingY = 96;

    /// Boards that run away from the viewer.
    internal static void Boards(SKCanvas c, Dice d, SKColor k, int n = 22)
    {
        Rect(c, Fade(0, Sill, 0, H, k.Shade(.55f), k, k.Light(.08f)), y0: Sill);
        float X(float at, float y) => W / 2 + (at - .5f) * 2400 * (y - VanishingY) / (H - VanishingY);
        for (int i = 0; i < n; i++)
        {
            float a = i / (float)n, b = (i + 1f) / n;
            using var board = Poly(X(a, Sill), Sill, X(b, Sill), Sill, X(b, H), H, X(a, H), H);
            c.Fill(board, (i % 2 == 0 ? k.Light(.4f) : k.Shade(.5f)).Alpha(d.Next(.05f, .2f)));
            for (int j = 0; j < 3; j++) { float t = a + (b - a) * d.Next(); c.Ink(k.Shade(.8f).Alpha(.25f), 2.4f, X(t, Sill), Sill, X(t, 400), 400, X(t, H), H); }
            c.Ink(k.Shade().Shade(.5f).Alpha(.6f), 2.6f, X(a, Sill), Sill, X(a, 400), 400, X(a, H), H);
            float end = 260 + d.Next() * 270;
            using var joint = Poly(X(a, end), end, X(b, end), end);
            c.Stroke(joint, k.Shade().Shade(.4f).Alpha(.5f), 1.6f);
        }
        using var sheen = new SKPaint { BlendMode = SKBlendMode.Screen, Shader = Glow(W / 2, 300, 420, k.Light(.7f).Alpha(.34f), k.Alpha(0)) };
        c.Save();
        c.Scale(1, .5f, 0, 300);
        c.DrawRect(0, -100, W, 1200, sheen);
        c.Restore();
    }

    /// Morning light falls through paper windows onto a floor that thousands have polished with their feet.
    internal static void Dojo(SKCanvas c, Dice d)
    {
        SKColor wood = Rgb("6a4632"), wall = Rgb("e6d6b4");
        Rect(c, Fade(0, 0, 0, Sill, wall.Shade(.35f), wall), y1: Sill);
        for (int i = 0; i < 7; i++)
        {
            float x = 130 + i * 150, w = 128;
            Box(c, x, 70, x + w, 190, Rgb("fff6dc"));
            for (int j = 1; j < 5; j++) Box(c, x + j * w / 5 - 1.4f, 70, x + j * w / 5 + 1.4f, 190, wood);
            for (int j = 1; j < 4; j++) Box(c, x, 70 + j * 30 - 1.4f, x + w, 70 + j * 30 + 1.4f, wood);
            Box(c, x - 12, 46, x, Sill, wood.Light(.1f));
        }
        Box(c, 0, 40, W, 58, wood);
        Box(c, 0, 188, W, 198, wood);
        // A scroll, racks of wooden swords, the drum that begins and ends every lesson.
        Box(c, 582, 52, 698, 226, Rgb("4a2c24"));
        Box(c, 592, 60, 688, 218, Rgb("fbf4e2"));
        foreach (var (letter, y) in new[] { ("武", 104f), ("心", 172) }) { using var sign = Writing.Outline(letter, 62); c.Save(); c.Translate(640, y); c.Fill(sign, Rgb("1c1420")); c.Restore(); }
        foreach (float x in new[] { 268f, 888 })
        {
            for (int i = 0; i < 5; i++)
            {
                c.Save();
                c.Translate(x + i * 26, 224);
                c.RotateDegrees(-90);
                c.Scale(.42f, .6f);
                using var sword = Strip(t => 11 - 3 * t, 0, 0, 120, -3, 260, -14);
                c.Cel(sword, Rgb("b07c4c"), 3, 2);
                c.Restore();
            }
            Box(c, x - 14, 150, x + 120, 158, wood.Shade(.3f));
            Box(c, x - 14, 204, x + 120, 212, wood.Shade(.3f));
        }
        using (var drum = Oval(1070, 196, 44, 44)) { c.Cel(drum, Rgb("a83a2c"), 8, 3); }
        using (var skin = Oval(1064, 196, 33, 36)) { c.Cel(skin, Rgb("f2e4c4"), 6, 2); }
        Boards(c, d, Rgb("b98252"));
        for (int i = 0; i < 5; i++)
        {
            float x = 170 + i * 190;
            using var light = Poly(x, 262, x + 110, 262, x + 20, 520, x - 170, 520);
            c.Fill(light, Fade(0, 262, 0, 520, Rgb("fff0c4").Alpha(.34f), Rgb("fff0c4").Alpha(0)), SKBlendMode.Plus);
        }
        Finish(c, .4f);
    }

    /// Gold that nobody has counted for a long time, and one lamp.
    internal static void Vault(SKCanvas c, Dice d)
    {
        SKColor stone = Rgb("4c4860");
        Rect(c, Fade(0, 0, 0, Sill, Rgb("1c1830"), stone), y1: Sill);
        for (int row = 0; row < 6; row++) for (int i = -1; i < 15; i++)
        {
            float x = i * 92 + row % 2 * 46, y = row * 40;
            using var block = Icons.RoundRect(x + 2, y + 2, x + 90, y + 38, 5);
            c.Fill(block, Mix(stone, i % 2 == 0 ? stone.Light(.2f) : stone.Shade(.5f), d.Next()).Alpha(.55f));
        }
        // The door: iron bands and a lock as large as a head.
        Box(c, 548, 30, 732, Sill, Rgb("5a3828"));
        for (int i = 0; i < 5; i++) { Box(c, 540, 48 + i * 42, 740, 58 + i * 42, Rgb("2e2c3a")); for (int j = 0; j < 9; j++) Dot(c, 552 + j * 22, 53 + i * 42, 3, Rgb("a8a4b8")); }
        using (var shield = Oval(640, 138, 34, 38)) c.Cel(shield, Rgb("d8a040"), 7, 3);
        Box(c, 636, 130, 644, 156, Rgb("2a1a14"));
        Boards(c, d, Rgb("6a5468"), 14);
        void Coins(float x, float y, float wide, float high)
        {
            for (int i = 0; i < wide * 1.9f; i++)
            {
                float t = d.Next(-1, 1), up = d.Next() * (1 - t * t) * high;
                using var coin = Oval(x + t * wide, y - up, 8, 3.6f);
                c.Fill(coin, Mix(Rgb("a8641c"), Rgb("ffe27a"), .25f + .75f * up / high * d.Next(.6f, 1)));
            }
            Shine(c, x, y - high * .6f, wide * 1.4f, Rgb("ffc040"), .22f);
        }
        void Chest(float x, float y, float s, string kind) { c.Save(); c.Translate(x, y); c.Scale(s); Icons.All["chest"][kind](c); c.Restore(); }
        var chests = Icons.All["chest"].Keys.ToArray();
        Coins(300, 250, 150, 74);
        Coins(980, 250, 160, 84);
        Chest(236, 214, 1, chests[0]);
        Chest(392, 230, .8f, chests[^1]);
        Chest(900, 226, .9f, chests[0]);
        Chest(1052, 208, 1.1f, chests[^1]);
        Coins(196, 300, 70, 26);
        Coins(1094, 306, 76, 28);
        for (int i = 0; i < 70; i++) { float y = 262 + d.Next() * 250; using var lost = Oval(d.Next(150, 1130), y, 3 + (y - 240) * .018f, 1.4f + (y - 240) * .008f); c.Fill(lost, Rgb("f0c050").Alpha(.8f)); }
        Shine(c, 640, 40, 460, Rgb("ffb860"), .34f);
        Finish(c, .62f);
    }

    /// Somebody has cut signs into the rock, and they have not gone out since.
    internal static void Cave(SKCanvas c, Dice d)
    {
        SKColor rock = Rgb("3a3e68"), glow = Rgb("60e8f0");
        Rect(c, Fade(0, 0, 0, Sill, Rgb("1c3468"), Rgb("3a78a8"), Rgb("a0f0f4")), y1: Sill + 20);
        Shine(c, 640, 190, 380, glow, .4f);
        void Wall(float depth, SKColor k)
        {
            var rim = new List<SKPoint> { new(0, 0), new(0, 0) };
            for (int i = 0; i <= 26; i++)
            {
                float t = i / 13f - 1, open = 150 - 122 * (1 - t * t) * (1 - depth * .3f);
                rim.Add(new(i * W / 26f, MathF.Min(250, open + MathF.Pow(MathF.Abs(t), 6) * 160 + d.Next(0, 34) + (i % 3 == 0 ? 34 * (1 - depth * .4f) : 0))));
            }
            rim.AddRange([new(W, 0), new(W, 0)]);
            using var wall = Smooth(true, rim);
            c.Fill(wall, Fade(0, 0, 0, 240, k.Shade(.6f), k));
            using var lit = Smooth(false, rim[2..^2]);
            c.Stroke(lit, glow.Alpha(.28f), 3, 1);
        }
        Wall(1, Mix(rock, Rgb("4a78a0"), .4f));
        // A ring of signs floats over the far floor.
        c.Save();
        c.Translate(640, 148);
        Shine(c, 0, 0, 130, glow, .6f);
        Circle(c, 74, Rgb("c8fcff"), glow);
        c.Restore();
        Wall(0, rock.Shade(.4f));
        Ground(c, d, Sill - 6, Rgb("484c78"), Rgb("6a88ac"));
        for (int i = 0; i < 60; i++) { float t = d.Next(); using var slab = Oval(d.Next(0, W), 246 + t * t * 310, 40 + t * 110, 4 + t * 16); c.Fill(slab, Rgb(i % 2 == 0 ? "5c6496" : "343860").Alpha(.3f)); }
        foreach (var (x, y, s) in new[] { (206f, 262f, .8f), (1080f, 258f, .9f), (150f, 350f, 1.1f), (1140f, 372f, 1.3f), (320f, 246f, .5f), (966f, 246f, .55f) })
        {
            Shine(c, x, y - 30 * s, 90 * s, glow, .5f);
            foreach (var (dx, lean, high) in new[] { (-16f, -12f, 50f), (14f, 12f, 62f), (0f, 2f, 92f) })
            {
                using var crystal = Poly(x + (dx - 9) * s, y, x + (dx + lean - 8) * s, y - high * .78f * s, x + (dx + lean * 1.2f) * s, y - high * s, x + (dx + lean + 8) * s, y - high * .74f * s, x + (dx + 9) * s, y);
                c.Fill(crystal, Fade(x - 20 * s, y - high * s, x + 24 * s, y, Rgb("e8ffff"), glow, Rgb("2a6aa0")));
            }
        }
        for (int i = 0; i < 11; i++) { float a = i * .57f; Sign(c, d, 640 + MathF.Cos(a) * 390, 392 + MathF.Sin(a) * 108, 15 + MathF.Sin(a) * 6, glow.Alpha(.6f), 2.6f); }
        using (var ring = Oval(640, 392, 432, 126)) c.Stroke(ring, glow.Alpha(.3f), 3, 1);
        using (var ring = Oval(640, 392, 346, 92)) c.Stroke(ring, glow.Alpha(.3f), 2, 1);
        Finish(c, .6f);
    }
}
