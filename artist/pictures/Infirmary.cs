namespace Artist.Pictures;

/// The pavilion: beds behind thin cloth, and daylight on the mats.
public static partial class Scenery
{
    static readonly Chamber SickRoom = new(Rgb("fff2e8"), Rgb("a4706a"), Rgb("e8e0b4"), Rgb("c8a084"), Rgb("c0ec94"), Rgb("ffb4c8"), Rgb("fff0dc"), Mats, Paper, false);

    static void Infirmary(SKCanvas c, Dice d) => Room(c, d, SickRoom, new(676, 92), 1.06f, () =>
    {
        for (int i = 0; i < 3; i++) { Futon(c, .3f, 2.4f + i * 3.4f, 3, 1.7f, i); Veil(c, .1f, 4.6f + i * 3.4f, 3.4f); }
        Put(c, "censer", .4f, .4f);
        for (int i = 0; i < 3; i++) { VeilAcross(c, 2 + i * 3.3f, .1f, 3.2f); Futon(c, 2.7f + i * 3.3f, .3f, 1.7f, 3, i + 3); }
        Put(c, "vase", 4.6f, 3.4f); Put(c, "bonsai", 3.7f, 6.4f); Put(c, "tea", 3.7f, 9.8f);
        Put(c, "basin", 8.6f, 4.2f, 2, 2);
        Daylight(c);
        Over(c, Glow(560, 240, 900, Rgb("fff0d0").Alpha(.5f), Rgb("ffe8e0").Alpha(.3f), Rgb("fff0f4").Alpha(.3f)), SKBlendMode.SoftLight);
    });

    /// A bed on the floor; its head lies at the wall.
    static void Futon(SKCanvas c, float x, float y, float wide, float deep, int kind)
    {
        bool along = wide > deep;
        var k = Rgb(new[] { "9cc4d8", "f0a8b0", "b8b0e0", "a8d0b0", "f4cc98", "d8a8d0" }[kind % 6]);
        c.Shade(x, y, x + wide, y + deep, .24f, .2f);
        c.Box(x, y, 0, x + wide, y + deep, 9, Rgb("fbf6ee"), 0);
        if (along) c.Box(x + .9f, y - .05f, 4, x + wide + .04f, y + deep + .05f, 15, k, 0); else c.Box(x - .05f, y + .9f, 4, x + wide + .05f, y + deep + .04f, 15, k, 0);
        if (along) c.Box(x + .16f, y + .3f, 9, x + .72f, y + deep - .3f, 16, Rgb("ffffff"), 0); else c.Box(x + .3f, y + .16f, 9, x + wide - .3f, y + .72f, 16, Rgb("ffffff"), 0);
        c.OnTop(along ? x + 1.1f : x + .2f, along ? y + .2f : y + 1.1f, 15.4f, () =>
        {
            for (int i = 0; i < 12; i++) Patterned(c, 10 + i % (along ? 4 : 3) * 18, 8 + i / (along ? 4 : 3) * 17, SKColors.White.Alpha(.7f));
        });
    }

    /// Thin cloth on a frame between two beds.
    static void Veil(SKCanvas c, float x, float y, float wide) => c.OnLeft(x, y, 76, () => Cloth(c, wide));
    static void VeilAcross(SKCanvas c, float x, float y, float deep) => c.OnRight(x, y + deep, 76, () => Cloth(c, deep));
    static void Cloth(SKCanvas c, float cells)
    {
        float wide = cells * Solid.Across;
        Area(c, 0, 3, wide, 72, Fade(0, 0, wide, 72, Rgb("ffffff").Alpha(.82f), Rgb("fff0ea").Alpha(.6f), Rgb("e8dcf4").Alpha(.7f)));
        for (int i = 1; i < 4; i++) Area(c, i * wide / 4 - .6f, 3, i * wide / 4 + .6f, 72, Rgb("d8a8b0").Alpha(.7f));
        foreach (float px in new[] { 0, wide - 3 }) Area(c, px, 0, px + 3, 76, Rgb("b88478"));
        Area(c, -3, 0, wide + 3, 3.4f, Rgb("c89084"));
    }
}
