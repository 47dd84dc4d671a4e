namespace Artist.Pictures;

/// The poses of a calling in battle. All motions are made of six stances: on guard, gathering strength, striking, the blow back, calling on
/// power, and triumph. The far arm, which is the one towards the enemy, always leads the weapon.
public record Moves(Stance Guard, Stance Wind, Stance Strike, Stance Back, Stance Call, Stance Triumph)
{
    static readonly Reach Hip = new(242, 386, 288, 436), Behind = new(222, 372, 176, 404), Open = new(238, 372, 190, 350), High = new(236, 338, 210, 262);

    static readonly Dictionary<string, Moves> All = new()
    {
        ["katana"] = new(
            new(new(256, 392, 300, 424), new(262, 396, 350, 442), -1, -142, Hips: 10, Lean: -8, Tilt: .03f, NearFoot: 78, FarFoot: -82),
            new(new(262, 300, 300, 214), new(262, 330, 318, 226), -1, -64, Hips: -8, Lean: 12, Tilt: -.10f, NearFoot: 96, FarFoot: -60, Head: -2),
            new(new(226, 336, 146, 366), Behind, -1, -204, Hips: 30, Lean: -26, Tilt: .12f, NearFoot: 130, FarFoot: -128, Head: 8),
            new(new(230, 330, 158, 292), Behind, -1, -150, Hips: 22, Lean: -18, Tilt: .02f, NearFoot: 118, FarFoot: -120, Head: 4),
            new(new(246, 350, 232, 270), Open, -1, -90, Hips: 12, Tilt: -.03f, NearFoot: 60, FarFoot: -60, Head: -2),
            new(new(238, 330, 206, 250), Hip, -1, -78, Hips: 24, Tilt: -.06f, NearFoot: 46, FarFoot: -50, Head: -5)),
        ["club"] = new(
            new(new(240, 392, 206, 446), new(242, 392, 262, 446), -1, -228, Hips: 12, Lean: -10, Tilt: .05f, NearFoot: 88, FarFoot: -92, Head: 5),
            new(new(258, 296, 296, 210), new(250, 330, 320, 222), -1, -66, Hips: -10, Lean: 16, Tilt: -.10f, NearFoot: 104, FarFoot: -70, Head: -4),
            new(new(222, 350, 150, 394), new(250, 388, 420, 402), -1, -210, Hips: 34, Lean: -34, Tilt: .14f, NearFoot: 130, FarFoot: -126, Head: 10),
            new(new(226, 350, 164, 330), new(240, 380, 220, 430), -1, -176, Hips: 24, Lean: -20, Tilt: .06f, NearFoot: 120, FarFoot: -116, Head: 6),
            new(new(228, 350, 170, 340), new(228, 350, 170, 340), -1, -120, Hips: 8, Lean: -6, NearFoot: 96, FarFoot: -96, Head: 0),
            new(new(232, 330, 200, 250), Hip, -1, -70, Hips: 16, Tilt: -.05f, NearFoot: 80, FarFoot: -80, Head: -5)),
        ["spear"] = new(
            new(new(238, 372, 196, 358), new(240, 392, 254, 410), -1, -168, -70, Hips: 12, Lean: -10, Tilt: .04f, NearFoot: 86, FarFoot: -88),
            new(new(262, 372, 262, 344), new(226, 366, 196, 388), -1, -172, -160, Hips: -12, Lean: 14, Tilt: -.06f, NearFoot: 104, FarFoot: -66, Head: 0),
            new(new(222, 334, 132, 346), new(258, 388, 390, 388), -1, -180, 0, Hips: 34, Lean: -30, Tilt: .10f, NearFoot: 138, FarFoot: -132, Head: 8),
            new(new(232, 334, 160, 318), new(250, 384, 330, 400), -1, -204, -50, Hips: 26, Lean: -20, Tilt: .06f, NearFoot: 118, FarFoot: -118, Head: 6),
            new(new(246, 360, 222, 290), Open, -1, -92, -60, Hips: 12, NearFoot: 60, FarFoot: -60, Head: 0),
            new(new(240, 340, 212, 262), Hip, -1, -88, -40, Hips: 24, Tilt: -.05f, NearFoot: 46, FarFoot: -50, Head: -5)),
        ["blade"] = new(
            new(new(244, 374, 184, 396), new(226, 340, 176, 284), -1, 168, Hips: 4, Lean: -16, Tilt: .08f, NearFoot: 92, FarFoot: -104, Head: 6),
            new(new(284, 352, 348, 330), new(226, 350, 178, 330), -1, 330, Hips: -4, Lean: 6, Tilt: -.04f, NearFoot: 110, FarFoot: -70, Head: 3),
            new(new(222, 330, 142, 340), new(214, 352, 150, 380), -1, 176, Hips: 30, Lean: -32, Tilt: .12f, NearFoot: 144, FarFoot: -130, Head: 10),
            new(new(226, 320, 156, 268), new(214, 352, 150, 360), -1, 224, Hips: 20, Lean: -20, Tilt: .04f, NearFoot: 124, FarFoot: -120, Head: 4),
            new(new(258, 372, 318, 344), new(258, 372, 318, 350), -1, 268, Hips: 8, NearFoot: 60, FarFoot: -60, Head: 4),
            new(new(236, 340, 196, 278), new(226, 350, 180, 300), -1, 250, Hips: 14, Tilt: -.04f, NearFoot: 76, FarFoot: -80, Head: -3)),
        ["bow"] = new(
            new(new(240, 372, 186, 388), new(256, 392, 372, 392), -1, 172, Hips: 14, Lean: -4, NearFoot: 70, FarFoot: -72, Head: 3),
            new(new(232, 334, 164, 344), new(206, 334, 280, 316), -1, 180, Hips: 2, Lean: 8, Tilt: -.06f, NearFoot: 92, FarFoot: -70, Head: 1),
            new(new(230, 332, 156, 342), new(218, 332, 160, 318), -1, 184, Hips: 18, Lean: -6, Tilt: .02f, NearFoot: 92, FarFoot: -78, Head: 4),
            new(new(236, 352, 168, 366), new(226, 350, 200, 370), -1, 180, Hips: 16, Lean: -4, NearFoot: 82, FarFoot: -76, Head: 4),
            new(new(240, 340, 206, 268), Open, -1, 204, Hips: 12, NearFoot: 60, FarFoot: -60, Head: -3),
            new(new(238, 332, 202, 254), Hip, -1, 214, Hips: 24, Tilt: -.05f, NearFoot: 46, FarFoot: -50, Head: -5)),
        ["staff"] = new(
            new(new(248, 382, 216, 330), new(248, 390, 214, 420), -1, -98, -20, Hips: 18, Tilt: .04f, NearFoot: 54, FarFoot: -54),
            new(new(258, 320, 286, 240), Open, -1, -66, -20, Hips: -4, Lean: 8, Tilt: -.06f, NearFoot: 72, FarFoot: -50, Head: 0),
            new(new(228, 336, 152, 356), Behind, -1, -196, -30, Hips: 26, Lean: -18, Tilt: .08f, NearFoot: 94, FarFoot: -92, Head: 7),
            new(new(234, 340, 168, 320), Behind, -1, -150, -30, Hips: 22, Lean: -12, Tilt: .04f, NearFoot: 84, FarFoot: -84, Head: 5),
            new(new(242, 340, 214, 262), High, -1, -90, 0, Hips: 10, Tilt: -.02f, NearFoot: 50, FarFoot: -50, Head: -6),
            new(new(242, 340, 212, 266), Hip, -1, -84, 0, Hips: 26, Tilt: -.05f, NearFoot: 46, FarFoot: -50, Head: -5)),
        ["wand"] = new(
            new(new(240, 362, 196, 312), new(244, 384, 200, 420), -1, -104, Hips: 20, Tilt: -.02f, NearFoot: 54, FarFoot: -54, Head: 4),
            new(new(252, 316, 262, 226), Open, -1, -70, Hips: -4, Lean: 8, Tilt: -.06f, NearFoot: 72, FarFoot: -50, Head: 0),
            new(new(226, 334, 144, 346), Behind, -1, -186, Hips: 28, Lean: -18, Tilt: .08f, NearFoot: 94, FarFoot: -92, Head: 7),
            new(new(232, 330, 158, 296), Behind, -1, -140, Hips: 22, Lean: -12, Tilt: .02f, NearFoot: 84, FarFoot: -84, Head: 5),
            new(new(238, 334, 200, 254), High, -1, -92, Hips: 10, Tilt: -.02f, NearFoot: 50, FarFoot: -50, Head: -6),
            new(new(238, 334, 204, 256), Hip, -1, -80, Hips: 28, Tilt: -.06f, NearFoot: 46, FarFoot: -50, Head: -5)),
    };

    /// Those who play or throw move like those who wave a wand, and hold their things in their own way.
    public static Moves Of(Hero h)
    {
        if (All.TryGetValue(h.Weapon, out var own)) return own;
        var like = All["wand"];
        var rest = Stance.Of(h) with { NearFoot = 60, FarFoot = -62 };
        return h.Weapon == "lute" ? new(rest, rest with { Hips = 0, Lean = 8, Tilt = -.04f }, rest with { Hips = 28, Lean = -16, Tilt = .08f, Near = new(246, 390, 300, 404) },
            rest with { Hips = 22, Near = new(246, 394, 330, 444) }, rest with { Tilt = -.03f, Head = -4, Near = new(246, 390, 300, 404) }, rest with { Tilt = -.06f, Head = -6 })
            : like with { Guard = rest };
    }

    Pose On => new(Guard);
    Pose Breath => new(Guard with { Hips = Guard.Hips + 5, Head = Guard.Head + 2, Far = Guard.Far with { WristY = Guard.Far.WristY + 7, ElbowY = Guard.Far.ElbowY + 4 } }, Crouch: .022f);
    Stance Hurt => Guard with { Far = new(236, 356, 190, 318), Near = new(228, 350, 188, 310), Lean = 18, Hips = -6, Tilt = -.10f, Head = -12, Angle = Guard.Angle + 34 };
    Stance Limp => Guard with { Far = new(250, 396, 232, 456), Near = new(250, 396, 240, 456), Head = 14, Angle = Guard.Angle < 0 ? -216 : 144 };
    Stance Legs(float near, float far) => Guard with { NearFoot = near, FarFoot = far, Lean = -16, Head = 8 };

    (float At, Pose Pose)[] Keys(string motion) => motion switch
    {
        "idle" => [(0, On), (15, Breath), (30, On), (35, new(Wind, 3, Crouch: .05f)), (40, new(Triumph, Rise: 12)), (47, new(Triumph)), (50, On)],
        "damage" => [(0, new(Hurt, 15, 3, 20)), (4, new(Hurt, 19, 0, 26, .04f)), (7, new(Hurt, 8, 0, 14, .07f)), (10, new(Guard, 2, 0, 4, .04f))],
        "death" => [(0, new(Hurt, 14, 4, 18)), (5, new(Hurt, 10, 0, 16, .10f)), (9, new(Limp, -4, 0, 8, .24f)), (14, new(Limp, -2, 0, 4, .26f)), (20, new(Limp, 74, 6, -66, .08f)),
            (22, new(Limp, 84, 20, -92)), (24, new(Limp, 82, 18, -92))],
        "run" => [(0, new(Legs(120, -124), -14, 2)), (4, new(Legs(20, -10), -15, 12)), (8, new(Legs(-92, 96), -14, 2)), (12, new(Legs(-10, 14), -15, 12)), (16, new(Legs(120, -124), -14, 2))],
        "backjump" => [(0, new(Back, -6, Crouch: .12f)), (7, new(Guard, -8, Crouch: .17f)), (10, new(Wind, 10, 16)), (16, new(Wind, 12, 10)), (20, new(Guard, 4, Crouch: .14f)), (28, new(Guard, 0, Crouch: .04f)),
            (34, On)],
        "attack" => [(0, On), (4, new(Wind, 5, Crouch: .07f)), (9, new(Wind, 9, 0, 8, .09f)), (11, new(Strike, -9, 0, -14, .05f, 130)), (12, new(Strike, -11, 0, -18, .06f, 150)), (14, new(Strike, -11, 0, -18, .06f)),
            (16, new(Back, -7, 0, -16, .02f, -90)), (18, new(Back, -6, 2, -14)), (20, new(Guard, -4, 0, -8))],
        "cast" => [(0, On), (5, new(Wind, 3, Crouch: .07f)), (10, new(Call, 0, 8)), (19, new(Call, 0, 13)), (24, On)],
        "shoot" => [(0, On), (6, new(Wind, 2)), (13, new(Wind, 4, Crouch: .03f)), (14, new(Strike, -3)), (18, new(Back))],
        _ => [(0, On)],
    };

    public Pose At(string motion, float frame)
    {
        var keys = Keys(motion);
        for (int i = 1; i < keys.Length; i++) if (frame <= keys[i].At) return Pose.Mix(keys[i - 1].Pose, keys[i].Pose, (frame - keys[i - 1].At) / (keys[i].At - keys[i - 1].At));
        return keys[^1].Pose;
    }

    public static string Mood(string motion, float frame) => motion switch
    {
        "damage" => "lose", "death" => frame > 12 ? "close" : "lose", "attack" or "shoot" or "run" => "anger", "cast" => frame is > 6 and < 20 ? "close" : "normal", "idle" => frame > 34 ? "joy" : "normal", _ => "normal",
    };
}
