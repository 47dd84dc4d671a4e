namespace Artist.Pictures;

/// The pavilion: beds on both sides of a long room that opens to a garden in the morning.
public static class SickRoom
{
    const float BackTop = 96, BackFoot = 330, BackHalf = 400;

    /// A point of the floor: across from -1 to 1, and from the back (0) to the viewer (1).
    static SKPoint Ahead(float across, float near)
    {
        float y = BackFoot + (H - BackFoot + 14) * near / (1 + (1 - near) * .62f);
        return new(W / 2 + across * (BackHalf + (y - BackFoot) * 1.02f), y);
    }
    static SKPath Laid(float x0, float y0, float x1, float y1) => Solid.Face(Ahead(x0, y0), Ahead(x1, y0), Ahead(x1, y1), Ahead(x0, y1));

    internal static void Infirmary(SKCanvas c, Dice d)
    {
        SKColor beam = Rgb("a06a5c"), paper = Rgb("fff6e6"), mat = Rgb("dcdca4");
        float left = W / 2 - BackHalf, right = W / 2 + BackHalf;

        // The garden behind the open doors.
        Area(c, left, BackTop, right, BackFoot, Fade(0, BackTop, 0, BackFoot, Rgb("a8dcf4"), Rgb("e4f6f4"), Rgb("fff8dc"), Rgb("c4e09c")));
        using (var view = Poly(left, BackTop, right, BackTop, right, BackFoot, left, BackFoot)) c.Inside(view, () =>
        {
            Hill(c, 560, 220, 1.5f, Rgb("98c0dc"), Rgb("d4ecd0"));
            Hill(c, 800, 232, 1.2f, Rgb("a8cce4"), Rgb("d8eed0"));
            Area(c, left, 274, right, BackFoot, Fade(0, 274, 0, BackFoot, Rgb("cce8a0"), Rgb("9ccc7c")));
            using (var pond = Solid.Disc(690, 298, 74)) { c.Stroke(pond, Rgb("c8c4b8"), 6); c.Fill(pond, Fade(0, 270, 0, 340, Rgb("e4f8fc"), Rgb("88c8dc"))); }
            foreach (var (x, s) in new[] { (330f, .7f), (930f, .8f), (470f, .46f) }) Cherry(c, d, x, 318, s, Rgb("f8b0c4"), Rgb("fff4f6"), Rgb("7a5450"));
            Shine(c, 640, 130, 260, Rgb("fff4c8"), .16f);
        });
        // Paper doors, pushed aside.
        void Door(float x0, float x1)
        {
            Area(c, x0, BackTop, x1, BackFoot, Fade(x0, 0, x1, 0, paper, Rgb("fffcf2"), Rgb("f4e6d0")));
            for (int i = 0; i <= 5; i++) Area(c, x0 + (x1 - x0) * i / 5 - 1.2f, BackTop, x0 + (x1 - x0) * i / 5 + 1.2f, BackFoot - 46, beam.Light(.35f));
            for (int i = 0; i <= 5; i++) Area(c, x0, BackTop + i * 37, x1, BackTop + i * 37 + 2, beam.Light(.35f));
            Area(c, x0, BackFoot - 46, x1, BackFoot, Fade(0, BackFoot - 46, 0, BackFoot, Rgb("d8a888"), Rgb("b88468")));
            using var frame = Poly(x0, BackTop, x1, BackTop, x1, BackFoot, x0, BackFoot);
            c.Stroke(frame, beam, 5);
        }
        Door(left, left + 150); Door(right - 150, right);

        // Both walls run towards the viewer: paper above, wood below, posts between.
        foreach (int s in new[] { -1, 1 })
        {
            float x = W / 2 + s * BackHalf, edge = s < 0 ? 0 : W;
            SKPoint foot = Ahead(s, 1);
            using var wall = Poly(x, BackTop - 30, edge - s * -60, -120, foot.X + s * 30, foot.Y + 20, x, BackFoot);
            c.Fill(wall, Fade(x, 0, edge, 0, paper.Shade(s < 0 ? .1f : .02f), paper.Shade(s < 0 ? .28f : .12f)));
            c.Inside(wall, () =>
            {
                for (int i = 0; i < 6; i++)
                {
                    SKPoint p = Ahead(s, i / 5f), q = Ahead(s, MathF.Min(1, i / 5f + .1f));
                    float wide = 5 + i * 3;
                    Area(c, p.X - wide / 2, -60, p.X + wide / 2, p.Y, Fade(p.X - wide, 0, p.X + wide, 0, beam.Light(.25f), beam, beam.Shade(.4f)));
                    if (i < 5) Area(c, q.X - 1, -60, q.X + 1, q.Y, beam.Light(.4f).Alpha(.7f));
                }
                SKPoint far = Ahead(s, 0), near = Ahead(s, 1);
                for (int i = 1; i < 6; i++) c.Ink(beam.Light(.35f), 4 - i * .4f, far.X, far.Y - i * 40, (far.X + near.X) / 2, (far.Y - i * 40 + near.Y - i * 68) / 2, near.X, near.Y - i * 68);
            });
        }

        // Mats run towards the garden.
        using (var floor = Laid(-1, 0, 1, 1)) c.Fill(floor, Fade(0, BackFoot, 0, H, mat.Light(.4f), mat, mat.Shade(.16f)));
        for (int row = 0; row < 4; row++) for (int i = 0; i < 4; i++)
        {
            float x = -1 + i * .5f, y = row * .25f;
            using var one = Laid(x, y, x + .5f, y + .25f);
            if ((row + i) % 2 == 0) c.Fill(one, Rgb("c8cc8c").Alpha(.35f));
            c.Stroke(one, Rgb("7a9468").Alpha(.75f), 1.4f + row);
        }
        // Morning light lies where the doors are open.
        using (var light = Laid(-.6f, 0, .6f, .8f)) c.Fill(light, Fade(0, BackFoot, 0, H, Rgb("fffbe0").Alpha(.7f), Rgb("fff4c0").Alpha(0)));

        // Beds along both sides, with thin cloth between them.
        for (int row = 0; row < 3; row++) foreach (int s in new[] { -1, 1 })
        {
            float near = .1f + row * .3f, next = near + .2f;
            var k = Rgb(new[] { "9cc4d8", "f0a8b0", "b8b0e0", "a8d0b0", "f4cc98", "d8a8d0" }[row * 2 + (s + 1) / 2]);
            float lift = 8 + row * 7;
            SKPoint Up(float x, float y, float by) { var p = Ahead(s * x, y); return new(p.X, p.Y - by); }
            using (var shade = Laid(s * .95f, near + .02f, s * .46f, next + .05f)) c.Fill(shade, Rgb("4a3040").Alpha(.28f), 6);
            using (var side = Solid.Face(Up(.95f, next, lift), Up(.5f, next, lift), Up(.5f, next, 0), Up(.95f, next, 0))) c.Fill(side, Rgb("e8dcd4"));
            using (var bed = Solid.Face(Up(.95f, near, lift), Up(.5f, near, lift), Up(.5f, next, lift), Up(.95f, next, lift))) c.Fill(bed, Rgb("fffaf4"));
            using (var quilt = Solid.Face(Up(.8f, near - .006f, lift * 1.6f), Up(.48f, near - .006f, lift * 1.5f), Up(.48f, next + .008f, lift * 1.3f), Up(.8f, next + .008f, lift * 1.5f)))
            {
                c.Fill(quilt, Fade(0, quilt.Bounds.Top, 0, quilt.Bounds.Bottom, k.Light(.3f), k));
                c.Inside(quilt, () => { for (int i = 0; i < 16; i++) Patterned(c, d.Next(quilt.Bounds.Left, quilt.Bounds.Right), d.Next(quilt.Bounds.Top, quilt.Bounds.Bottom), SKColors.White.Alpha(.7f)); });
            }
            using (var fold = Solid.Face(Up(.48f, next + .008f, lift * 1.3f), Up(.8f, next + .008f, lift * 1.5f), Up(.8f, next + .008f, lift * .3f), Up(.48f, next + .008f, lift * .3f))) c.Fill(fold, k.Shade(.3f));
            using (var pillow = Solid.Face(Up(.93f, near + .03f, lift * 1.9f), Up(.85f, near + .03f, lift * 1.9f), Up(.85f, next - .03f, lift * 1.9f), Up(.93f, next - .03f, lift * 1.9f))) { c.Stroke(pillow, Rgb("e0d4dc"), 5 + row * 2); c.Fill(pillow, SKColors.White); }
            // Thin cloth hangs from the beams.
            SKPoint a = Ahead(s * .99f, next + .05f), b = Ahead(s * .5f, next + .05f);
            float top = BackTop - 60 - row * 90;
            using var veil = Shape(a.X, top, a.X, top, b.X, top, b.X, top, b.X + s * 10, (top + b.Y) / 2, b.X, b.Y - 30 - row * 16, b.X, b.Y - 30 - row * 16, a.X, a.Y - 30 - row * 16, a.X, a.Y - 30 - row * 16);
            c.Fill(veil, Fade(a.X, 0, b.X, 0, Rgb("ffffff").Alpha(.16f), Rgb("fff0f4").Alpha(.5f)));
            for (int i = 1; i < 4; i++) c.Ink(Rgb("e8c8d4").Alpha(.5f), 3 + row, a.X + (b.X - a.X) * i / 4, top, a.X + (b.X - a.X) * i / 4 + 5, (top + a.Y) / 2, a.X + (b.X - a.X) * i / 4, a.Y - 36 - row * 16);
        }

        // The beam above the doors with carved boards, and lamps.
        Area(c, left - 12, BackTop - 40, right + 12, BackTop, Fade(0, BackTop - 40, 0, BackTop, beam.Light(.2f), beam.Shade(.2f)));
        for (int i = 0; i < 40; i++) Area(c, left + 6 + i * 20, BackTop - 32, left + 16 + i * 20, BackTop - 10, Rgb("f4dcc0").Alpha(.55f));
        using (var ceiling = Poly(left - 12, BackTop - 40, right + 12, BackTop - 40, W + 100, -100, -100, -100)) c.Fill(ceiling, Fade(0, 0, 0, BackTop - 40, Rgb("b88470"), Rgb("d8a890")));
        for (int i = -3; i <= 3; i++) c.Ink(beam.Shade(.2f), 9, W / 2 + i * 128, BackTop - 40, W / 2 + i * 230, -40);
        foreach (float x in new[] { 420f, 860 }) Lamp(c, x, 92, .72f, Rgb("ffd890"), glow: .35f);
        Petals(c, d, 26, Rgb("ffc8d6"));
        Finish(c, .12f);
    }
}
