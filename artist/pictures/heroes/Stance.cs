namespace Artist.Pictures;

/// An arm to the viewer's left; the other side is mirrored. Points are those of a grown woman, broader people reach further.
public record struct Reach(float ElbowX, float ElbowY, float WristX, float WristY)
{
    public static Reach Mix(Reach a, Reach b, float t) =>
        new(a.ElbowX + (b.ElbowX - a.ElbowX) * t, a.ElbowY + (b.ElbowY - a.ElbowY) * t, a.WristX + (b.WristX - a.WristX) * t, a.WristY + (b.WristY - a.WristY) * t);
}

/// How a calling stands, looking left. 'Hips' and 'Lean' bend the line from the neck to the feet, 'Near' and 'Far' are the feet.
/// The weapon lies in the hand 'Hand' (-1 far, 1 near) at 'Angle', moved along itself by 'Along'.
public record Stance(Reach Far, Reach Near, int Hand, float Angle, float Along = 0, float Hips = 14, float Lean = 0, float Tilt = .05f, float NearFoot = 52, float FarFoot = -50,
    bool Both = false, float Head = 3)
{
    /// Small figures have larger heads and weapons.
    public float HeadSize { get; init; } = 1;
    public float GearSize { get; init; } = 1;
    /// The angle of a second blade.
    public float Other { get; init; } = -152;

    /// Between two stances of the same hand.
    public static Stance Mix(Stance a, Stance b, float t)
    {
        float M(float x, float y) => x + (y - x) * t;
        return a with
        {
            Far = Reach.Mix(a.Far, b.Far, t), Near = Reach.Mix(a.Near, b.Near, t), Angle = M(a.Angle, b.Angle), Along = M(a.Along, b.Along), Hips = M(a.Hips, b.Hips),
            Lean = M(a.Lean, b.Lean), Tilt = M(a.Tilt, b.Tilt), NearFoot = M(a.NearFoot, b.NearFoot), FarFoot = M(a.FarFoot, b.FarFoot), Head = M(a.Head, b.Head),
        };
    }

    static readonly Reach OnHip = new(242, 386, 288, 436), Palm = new(246, 388, 204, 346), Swept = new(240, 374, 190, 420);

    /// Weapon, or weapon/manner.
    static readonly Dictionary<string, Stance> All = new()
    {
        ["katana"] = new(new(246, 382, 190, 420), OnHip, -1, -126, Hips: 20, Tilt: .07f),
        ["katana/shoulder"] = new(OnHip, new(250, 392, 262, 318), 1, -48, Hips: 24, Tilt: .09f, NearFoot: 40, FarFoot: -64, Head: -3),
        ["katana/guard"] = new(new(260, 394, 312, 424), new(268, 396, 350, 442), -1, -113, Hips: 10, Lean: -8, Tilt: .03f, FarFoot: -72, NearFoot: 66, Both: true, Head: 4),
        ["katana/high"] = new(new(234, 350, 196, 286), new(250, 392, 206, 448), -1, -62, Hips: 18, Lean: -6, Tilt: -.06f, FarFoot: -70, NearFoot: 66, Head: 2),
        ["katana/heart"] = new(new(240, 384, 196, 436), new(240, 388, 322, 344), -1, 132, Hips: 22, Tilt: .08f, NearFoot: 40, Head: 6),
        ["katana/command"] = new(new(232, 336, 152, 326), new(238, 386, 290, 438), -1, 176, Hips: 16, Lean: -6, Tilt: -.03f, FarFoot: -80, NearFoot: 74, Head: 1),
        ["spear/rest"] = new(new(246, 386, 214, 330), new(248, 398, 344, 330), -1, -92, -90, Hips: 10, Tilt: .03f, FarFoot: -46, Head: 5),
        ["spear"] = new(new(250, 384, 226, 318), OnHip, -1, -97, -100, Hips: 22, Tilt: .07f, FarFoot: -44),
        ["spear/guard"] = new(new(262, 392, 324, 452), new(250, 380, 232, 316), 1, -45, -70, Hips: 12, Lean: -8, Tilt: -.04f, FarFoot: -74, NearFoot: 62, Both: true),
        ["club"] = new(new(240, 382, 186, 416), new(230, 396, 248, 300), 1, -52, 0, Hips: 12, Lean: -10, Tilt: .05f, FarFoot: -78, NearFoot: 72, Head: 5),
        ["club/low"] = new(new(246, 392, 206, 452), OnHip, -1, 118, Hips: 12, Tilt: .06f, FarFoot: -70, NearFoot: 66),
        ["club/planted"] = new(new(244, 386, 190, 444), new(236, 392, 246, 456), -1, 97, Hips: 10, Tilt: .03f, FarFoot: -74, NearFoot: 72, Head: 4) { GearSize = 1.5f },
        ["bow"] = new(new(232, 334, 164, 344), new(218, 288, 284, 319), -1, 180, Hips: 14, Lean: -4, Tilt: -.03f, FarFoot: -66, NearFoot: 64, Head: 1),
        ["staff"] = new(new(250, 384, 228, 322), Palm, -1, -94, -20, Hips: 20, Tilt: .05f),
        ["staff/heart"] = new(new(246, 388, 230, 326), new(246, 392, 310, 368), -1, -95, -20, Hips: 22, Tilt: .04f, NearFoot: 34, FarFoot: -36, Head: 7),
        ["wand/high"] = new(new(236, 344, 206, 272), new(232, 340, 186, 280), -1, -66, Hips: 26, Tilt: -.08f, NearFoot: 34, FarFoot: -60, Head: -5),
        ["wand/hug"] = new(new(248, 388, 316, 352), new(248, 390, 330, 362), -1, -112, Hips: 8, Tilt: .02f, NearFoot: 30, FarFoot: -30, Head: 8),
        ["wand/still"] = new(new(248, 388, 212, 344), new(248, 396, 246, 458), -1, -82, Hips: 26, Tilt: .05f, NearFoot: 40, FarFoot: -40, Head: 5),
        ["wand"] = new(new(236, 350, 204, 284), Swept, -1, -72, Hips: 24, Tilt: -.07f, Head: 5),
        ["wand/low"] = new(new(250, 392, 200, 410), new(252, 394, 314, 416), -1, -104, Hips: 8, Lean: -8, Tilt: .02f, Head: 6),
        ["lute"] = new(new(238, 380, 236, 336), new(246, 394, 320, 430), -1, -142, -146, Hips: 16, Tilt: .05f, Head: 7),
        ["fan"] = new(new(240, 366, 232, 296), new(232, 356, 172, 330), -1, -96, Hips: 34, Lean: 6, Tilt: .10f, NearFoot: 40, FarFoot: -40, Head: 7),
        ["fan/dance"] = new(new(234, 362, 168, 378), new(240, 318, 268, 236), -1, 158, Hips: 40, Lean: 4, Tilt: -.10f, NearFoot: 30, FarFoot: -58, Head: 9),
        ["orb/up"] = new(new(238, 336, 214, 258), new(236, 368, 180, 396), -1, -84, 10, Hips: 20, Tilt: -.08f, Head: -7),
        ["orb/hug"] = new(new(246, 392, 296, 400), new(246, 394, 326, 404), -1, -84, 0, Hips: 12, Tilt: .03f, NearFoot: 32, FarFoot: -32, Head: 9),
        ["blade/cross"] = new(new(244, 376, 372, 346), new(242, 380, 376, 336), -1, -48, Hips: 12, Lean: -6, Tilt: .04f, NearFoot: 60, FarFoot: -66, Head: 3) { Other = -136 },
        ["orb"] = new(new(244, 380, 196, 336), new(240, 366, 186, 322), -1, -90, 10, Hips: 18, Tilt: .04f, Head: 3),
        ["blade"] = new(new(244, 374, 184, 396), new(226, 340, 176, 284), -1, 168, Hips: 4, Lean: -16, Tilt: .08f, FarFoot: -104, NearFoot: 92, Head: 6),
    };

    public static Stance Of(Hero h) => All.GetValueOrDefault($"{h.Weapon}/{h.Manner}") ?? All[h.Weapon];
}
