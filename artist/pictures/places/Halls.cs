namespace Artist.Pictures;

/// The halls that the player furnishes. Their floor of 12 × 14 cells lies exactly where the room's grid is; it is lit evenly and has little
/// contrast, so that what stands on it is seen.
public static class Halls
{
    const float Wide = 12, Deep = 14, Porch = 1.5f, Step = 7;

    /// Where the far corner of the floor lies.
    static readonly SKPoint Corner = new(W / 2 + 36, 80);

    internal sealed record Chamber(SKColor Wall, SKColor Beam, SKColor Floor, SKColor Boards, SKColor Outside, SKColor Blossom, SKColor Light, Action<SKCanvas, Chamber> Lay, Action<SKCanvas, Chamber, float, float> Panel, bool Night);

    internal static readonly Dictionary<string, Chamber> Chambers = new()
    {
        ["mats"] = new(Rgb("e9d8b4"), Rgb("6a4030"), Rgb("cfc88e"), Rgb("b98a5c"), Rgb("7c9a62"), Rgb("e88aa4"), Rgb("fff2cc"), Mats, Paper, false),
        ["moon"] = new(Rgb("2f3a70"), Rgb("2a1c3c"), Rgb("6a5a86"), Rgb("4a3c66"), Rgb("2a3a66"), Rgb("7a6ab0"), Rgb("aebcff"), Planks, Stars, true),
        ["shrine"] = new(Rgb("f0e6d8"), Rgb("b83c30"), Rgb("b9b4b0"), Rgb("a84c3c"), Rgb("86a86a"), Rgb("f0a0b6"), Rgb("fff4e0"), Slabs, Open, false),
    };

    internal static void Room(SKCanvas c, Dice d, Chamber room, SKPoint? corner = null, float zoom = 1, Action? things = null)
    {
        Grounds(c, d, room);
        c.Save();
        c.Translate((corner ?? Corner).X, (corner ?? Corner).Y);
        c.Scale(zoom);
        // A porch runs around the two open sides, a step lower than the floor.
        c.Box(0, 0, -Step - 16, Wide + Porch, Deep + Porch, -Step, room.Boards.Shade(.12f), 0);
        for (float i = .5f; i < Porch; i += .5f)
        {
            Line(c, room.Boards.Shade(.6f).Alpha(.5f), 1.2f, Solid.At(Wide + i, 0, -Step), Solid.At(Wide + i, Deep + i, -Step));
            Line(c, room.Boards.Shade(.6f).Alpha(.5f), 1.2f, Solid.At(0, Deep + i, -Step), Solid.At(Wide + i, Deep + i, -Step));
        }
        c.Box(0, 0, -Step, Wide, Deep, 0, room.Beam.Light(.12f), 0);
        using (var floor = Solid.Face(Solid.At(0, 0), Solid.At(Wide, 0), Solid.At(Wide, Deep), Solid.At(0, Deep)))
        {
            c.Fill(floor, room.Floor);
            c.Inside(floor, () => room.Lay(c, room));
            // Daylight comes in from the left and fades towards the far walls.
            c.Fill(floor, Fade(-400, 300, 330, 120, room.Light.Alpha(.3f), room.Light.Alpha(.06f), Rgb("2a1440").Alpha(.14f)));
            c.Inside(floor, () => { using var foot = Curve(Solid.At(0, Deep).X, Solid.At(0, Deep).Y, 0, 0, 0, 0, Solid.At(Wide, 0).X, Solid.At(Wide, 0).Y); c.Stroke(foot, Rgb("2a1430").Alpha(.5f), 16, 9); });
        }
        BackWall(c, room, lit: false);
        BackWall(c, room, lit: true);
        things?.Invoke();
        c.Restore();
        Finish(c, .3f, .05f);
    }

    static void Line(SKCanvas c, SKColor k, float width, SKPoint a, SKPoint b) { using var p = Poly(a.X, a.Y, b.X, b.Y); c.Stroke(p, k, width); }

    /// One of the two walls, bay after bay of two cells from the corner. What is drawn on it sees a field of 72 × 200 with its lower left corner at the origin.
    static void BackWall(SKCanvas c, Chamber room, bool lit)
    {
        const float High = 470;
        float bays = (lit ? Wide : Deep) / 2;
        void OnWall(float cell, Action draw)
        {
            var p = lit ? Solid.At(cell, 0) : Solid.At(0, cell + 2);
            c.Save();
            c.Concat(new SKMatrix(1, 0, p.X, lit ? Solid.Slope : -Solid.Slope, 1, p.Y, 0, 0, 1));
            draw();
            c.Restore();
        }
        for (int i = 0; i < bays; i++) OnWall(i * 2, () =>
        {
            Area(c, 0, -High, 72, 0, Fade(0, -High, 0, 0, room.Wall.Shade(.7f), room.Wall.Shade(.2f), room.Wall));
            room.Panel(c, room, lit ? 1 : 0, i);
            // Skirting, the beams above the doors, and the shade under the roof.
            Area(c, 0, -9, 72, 0, Fade(0, -9, 0, 0, room.Beam.Light(.25f), room.Beam));
            Area(c, 0, -152, 72, -142, Fade(0, -152, 0, -142, room.Beam.Light(.35f), room.Beam));
            Area(c, 0, -212, 72, -204, Fade(0, -212, 0, -204, room.Beam.Light(.2f), room.Beam));
            Area(c, 0, -High, 72, -212, Fade(0, -330, 0, -212, room.Beam.Shade().Shade(.6f), room.Beam.Shade(.6f).Alpha(.25f)));
        });
        for (int i = 0; i <= bays; i++) OnWall(lit ? i * 2 : i * 2 - 2, () =>
            Area(c, -4, -High, 4, 0, Fade(-4, 0, 4, 0, room.Beam.Light(.3f), room.Beam, room.Beam.Shade(.6f))));
        // The left wall turns its back to the light.
        if (!lit) { using var all = Solid.Face(Solid.At(0, 0), Solid.At(0, Deep), Solid.At(0, Deep, High), Solid.At(0, 0, High)); c.Fill(all, Rgb("2a1440").Alpha(room.Night ? .12f : .2f)); }
    }

    internal static void Area(SKCanvas c, float x0, float y0, float x1, float y1, SKShader shader) { using var p = Poly(x0, y0, x1, y0, x1, y1, x0, y1); c.Fill(p, shader); }
    internal static void Area(SKCanvas c, float x0, float y0, float x1, float y1, SKColor k) { using var p = Poly(x0, y0, x1, y0, x1, y1, x0, y1); c.Fill(p, k); }

    static void Grounds(SKCanvas c, Dice d, Chamber room)
    {
        Rect(c, Fade(0, 0, 0, H, room.Outside.Shade(.75f), room.Outside.Shade(.2f), room.Outside));
        Grass(c, d, 300, H, 700, room.Outside.Light(.1f));
        // Bushes stand close to the house, the last ones in front.
        for (int i = 0; i < 9; i++)
            foreach (int side in new[] { 0, 1 })
            {
                float x = side == 0 ? 176 - i * 20 : 1104 + i * 20, y = (side == 0 ? 60 : 40) + i * 34;
                Crown(c, d, [.. Enumerable.Range(0, 6).Select(_ => new SKPoint(x + d.Next(-40, 40), y + d.Next(-20, 20)))], 26, Mix(room.Outside, room.Blossom, i % 3 == 1 ? .75f : .1f), room.Outside.Light(.6f));
            }
        // Stepping stones lead to the porch.
        foreach (var (x, y, r) in new[] { (196f, 520f, 34f), (262f, 556f, 30f), (120f, 486f, 30f), (1010f, 520f, 32f), (1090f, 478f, 34f), (1170f, 440f, 28f) })
        {
            using (var shade = Solid.Disc(x + 2, y + 5, r)) c.Fill(shade, room.Outside.Shade().Alpha(.7f), 3);
            using var stone = Solid.Disc(x, y, r);
            c.Fill(stone, Fade(x - r, y - r, x + r, y + r, Mix(Rgb("c8c8c4"), room.Outside, .2f), Mix(Rgb("8a8c90"), room.Outside, .35f)));
        }
    }

    // ---- floors
    /// Straw mats of four by two cells, each row set off by half a mat.
    internal static void Mats(SKCanvas c, Chamber room)
    {
        for (int row = 0; row < Deep / 2; row++)
            for (int x = row % 2 * -2; x < Wide; x += 4)
            {
                float y = row * 2;
                using (var mat = Solid.Face(Solid.At(x, y), Solid.At(x + 4, y), Solid.At(x + 4, y + 2), Solid.At(x, y + 2)))
                {
                    c.Fill(mat, (x / 2 + row) % 3 == 0 ? room.Floor.Light(.1f) : (x / 2 + row) % 3 == 1 ? room.Floor : Mix(room.Floor, Rgb("b8b878"), .35f));
                    c.Stroke(mat, room.Floor.Shade(.6f).Alpha(.5f), .8f);
                }
                for (float i = .1f; i < 2; i += .1f) Line(c, room.Floor.Shade(.4f).Alpha(.16f), .7f, Solid.At(x, y + i), Solid.At(x + 4, y + i));
                foreach (float edge in new[] { y + .05f, y + 1.95f }) Line(c, Rgb("5c7458").Alpha(.6f), 2.2f, Solid.At(x, edge), Solid.At(x + 4, edge));
            }
    }

    internal static void Planks(SKCanvas c, Chamber room)
    {
        var d = new Dice(4);
        for (float y = 0; y < Deep; y += .5f)
            for (float x = -d.Next(0, 4); x < Wide; x += 4)
            {
                using var board = Solid.Face(Solid.At(x, y), Solid.At(x + 4, y), Solid.At(x + 4, y + .5f), Solid.At(x, y + .5f));
                c.Fill(board, Mix(room.Floor.Shade(.12f), room.Floor.Light(.1f), d.Next()));
                c.Stroke(board, room.Floor.Shade(.7f).Alpha(y % 1 == 0 ? .55f : .25f), .9f);
            }
        // Moonlight on the polished wood.
        foreach (float x in new[] { 3f, 7f }) { using var beam = Solid.Face(Solid.At(x, 0), Solid.At(x + 2, 0), Solid.At(x + 3, Deep), Solid.At(x + .6f, Deep)); c.Fill(beam, room.Light.Alpha(.16f), 8); }
    }

    static void Slabs(SKCanvas c, Chamber room)
    {
        var d = new Dice(9);
        for (int x = 0; x < Wide; x++)
            for (int y = 0; y < Deep; y++)
            {
                using var tile = Solid.Face(Solid.At(x, y), Solid.At(x + 1, y), Solid.At(x + 1, y + 1), Solid.At(x, y + 1));
                c.Fill(tile, Mix(room.Floor.Shade(.1f), room.Floor.Light(.22f), (x + y) % 2 * .5f + d.Next(0, .4f)));
                c.Stroke(tile, room.Floor.Shade(.6f).Alpha(.5f), 1);
            }
    }

    // ---- between the posts
    /// Paper doors; on the lit wall three of them show a painted garden on gold.
    internal static void Paper(SKCanvas c, Chamber room, float lit, float bay)
    {
        bool isPainted = lit > 0 && bay is >= 2 and <= 4;
        foreach (int half in new[] { 0, 1 })
        {
            float x = 4 + half * 32.5f;
            if (isPainted)
            {
                Area(c, x, -142, x + 32, -9, Fade(0, -142, 0, -9, Rgb("f4d890"), Rgb("e2b860"), Rgb("c89a4c")));
                using var field = Poly(x, -142, x + 32, -142, x + 32, -9, x, -9);
                c.Inside(field, () =>
                {
                    float at = -(bay - 2) * 72;
                    using (var hill = Shape(at - 10, 0, at - 10, -40, at + 40, -62, at + 90, -34, at + 150, -52, at + 230, -30, at + 230, 0)) c.Fill(hill, Rgb("7c9a5c").Alpha(.85f));
                    c.Ink(Rgb("6a4a3a"), 9, at + 60, 0, at + 66, -50, at + 52, -84, at + 84, -112);
                    c.Ink(Rgb("6a4a3a"), 6, at + 62, -64, at + 104, -88, at + 140, -84);
                    var d = new Dice(7);
                    for (int i = 0; i < 70; i++) Dot(c, at + d.Next(22, 166), -104 + d.Next(-26, 30), d.Next(3, 7), Mix(Rgb("f0a0b4"), Rgb("fff0ee"), d.Next()));
                });
            }
            else
            {
                Area(c, x, -142, x + 32, -42, Fade(0, -142, 0, -42, Rgb("fdf6e2"), Rgb("fff9ea"), Rgb("f4e6c4")));
                for (int i = 1; i < 4; i++) Area(c, x + i * 8 - .6f, -142, x + i * 8 + .6f, -42, room.Beam.Light(.3f));
                for (int i = 1; i < 6; i++) Area(c, x, -142 + i * 16.6f - .6f, x + 32, -142 + i * 16.6f + .6f, room.Beam.Light(.3f));
                Area(c, x, -42, x + 32, -9, Fade(0, -42, 0, -9, room.Boards.Light(.2f), room.Boards));
            }
            using var frame = Poly(x, -142, x + 32, -142, x + 32, -9, x, -9);
            c.Stroke(frame, room.Beam, 2);
        }
        // Carved boards over the doors.
        for (int i = 0; i < 9; i++) Area(c, 6 + i * 7.2f, -200, 8 + i * 7.2f, -156, room.Beam.Light(.15f).Alpha(.7f));
    }

    /// Dark lacquer with a sky of gold dust, and a round window every third bay.
    static void Stars(SKCanvas c, Chamber room, float lit, float bay)
    {
        Area(c, 4, -142, 68, -9, Fade(0, -142, 0, -9, Rgb("27306a"), Rgb("3a3f80"), Rgb("54488a")));
        var d = new Dice((int)(bay * 7 + lit * 31 + 3));
        for (int i = 0; i < 26; i++) Dot(c, d.Next(6, 66), -d.Next(14, 138), d.Next(.5f, 1.6f), Rgb("f4d890").Alpha(d.Next(.3f, .9f)));
        if ((int)bay % 3 == 1)
        {
            Dot(c, 36, -84, 31, room.Beam); Dot(c, 36, -84, 28.5f, Rgb("d8b060"));
            using var window = Oval(36, -84, 26.5f, 26.5f);
            c.Fill(window, Fade(0, -112, 0, -56, Rgb("5868b8"), Rgb("98a0dc"), Rgb("dcc0dc")));
            c.Inside(window, () => { Dot(c, 42, -90, 11, Rgb("fffbe8")); Shine(c, 42, -90, 34, Rgb("fff4d0"), .6f); foreach (var (x, y) in new[] { (10f, -76f), (24f, -70f), (2f, -66f) }) c.Ink(Rgb("e8dcf4").Alpha(.75f), 5, x, y, x + 14, y - 2, x + 32, y + 1); });
        }
        else
        {
            // A lamp hangs straight, however the wall runs.
            c.Save();
            c.Concat(new SKMatrix(1, 0, 36, lit > 0 ? -Solid.Slope : Solid.Slope, 1, -94, 0, 0, 1));
            using var lamp = Shape(0, -18, 11, -12, 13, 0, 10, 14, 0, 18, -10, 14, -13, 0, -11, -12);
            c.Ink(room.Beam, 1.6f, 0, -48, 0, -18);
            Shine(c, 0, 0, 54, Rgb("ffb860"), .5f);
            c.Fill(lamp, Glow(0, 0, 20, Rgb("fff6d4"), Rgb("ffce78"), Rgb("d8803c")));
            foreach (int y in new[] { -9, 0, 9 }) c.Ink(Rgb("b8642c").Alpha(.6f), 1, -12, y, 0, y + 2, 12, y);
            c.Restore();
        }
    }

    /// Red rails before cherry trees.
    static void Open(SKCanvas c, Chamber room, float lit, float bay)
    {
        Area(c, 4, -142, 68, -9, Fade(0, -142, 0, -9, Rgb("a8d4ee"), Rgb("d8ecf0"), Rgb("b4cc8e"), Rgb("8fb070")));
        using var view = Poly(4, -142, 68, -142, 68, -9, 4, -9);
        c.Inside(view, () =>
        {
            var d = new Dice((int)(bay * 13 + lit * 5 + 1));
            c.Ink(Rgb("7a5048"), 5, 36, -20, 38, -60, 30, -96);
            Crown(c, d, [.. Enumerable.Range(0, 9).Select(_ => new SKPoint(36 + d.Next(-26, 26), -96 + d.Next(-20, 22)))], 17, room.Blossom, Rgb("fff4f6"));
        });
        foreach (float y in new[] { -46f, -30, -14 }) Area(c, 4, y, 68, y + 4, Fade(0, y, 0, y + 4, room.Beam.Light(.3f), room.Beam));
        for (int i = 0; i < 4; i++) Area(c, 14 + i * 14.6f, -46, 17 + i * 14.6f, -9, room.Beam);
        for (int i = 0; i < 6; i++) Area(c, 8 + i * 11, -198, 13 + i * 11, -158, room.Beam.Alpha(.8f));
    }
}
