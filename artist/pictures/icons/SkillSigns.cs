namespace Artist.Pictures;

/// <summary>Signs of skills and of what they do to those they hit: white pieces of effects on the colour of an element.</summary>
static class SkillSigns
{
    public static readonly Dictionary<string, string> Colours = new()
    {
        ["fire"] = "d8482c", ["water"] = "2f7ad0", ["wind"] = "2f9a68", ["thunder"] = "d09a1c", ["earth"] = "8c6238", ["holy"] = "dcb04c", ["dark"] = "5c3a98",
    };

    static Action<SKCanvas> Effect(string name) => Effects.All.TryGetValue(name, out var draw) ? draw : MovieEffects.All[name];

    /// <summary>The pieces are laid on each other; a name with a turn, such as "slash@40", is turned.</summary>
    public static void Draw(SKCanvas c, string element, IEnumerable<string> pieces)
    {
        var colour = Rgb(Colours[element]);
        using (var field = Icons.RoundRect(-48, -48, 48, 48, 10))
        {
            c.Fill(field, Glow(0, 0, 66, colour.Light(0.45f), colour, colour.Shade().Shade(0.5f)));
            c.Inside(field, () =>
            {
                foreach (string piece in pieces)
                {
                    string[] words = piece.Split('@');
                    c.Save();
                    if (words.Length > 1) c.RotateDegrees(int.Parse(words[1]));
                    c.Scale(0.66f);
                    using (var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(1, 3, 4, 4, colour.Shade().Shade()) })
                    {
                        c.SaveLayer(shadow);
                        Effect(words[0])(c);
                        c.Restore();
                    }
                    c.Restore();
                }
            });
        }
        using var rim = Icons.RoundRect(-47, -47, 47, 47, 9);
        c.Stroke(rim, colour.Shade().Shade(0.6f), 6);
        c.Stroke(rim, Rgb("f4d890"), 2.5f);
    }

    /// <summary>One of five pictures of a power that breaks loose all over the stage.</summary>
    public static void Outbreak(SKCanvas c, SKColor colour, string piece, int frame)
    {
        var dice = new Dice(frame * 31 + piece.Length);
        using var tint = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(colour, SKBlendMode.Modulate) };
        void Lay(string name, float x, float y, float scale, float turn)
        {
            c.Save();
            c.Translate(x, y);
            c.RotateDegrees(turn);
            c.Scale(scale);
            Effect(name)(c);
            c.Restore();
        }
        c.SaveLayer(tint);
        Lay("glow", 512, 288, 3 + frame, 0);
        Lay("rays", 512, 288, 2.5f + frame * 0.7f, frame * 17);
        if (piece == "petal")
        {
            // A ring of light opens, and petals fly out of it.
            for (int i = 0; i < 3; i++) Lay("ring", 512, 288, .8f + frame * (.9f + i * .5f), 0);
            for (int i = 0; i < 26 + frame * 10; i++)
            {
                float a = dice.Next(0, MathF.Tau), away = (40 + dice.Next(50, 130) * frame) * dice.Next(.5f, 1.1f);
                Lay(i % 4 == 0 ? "feather" : piece, 512 + MathF.Cos(a) * away * 1.3f, 288 + MathF.Sin(a) * away * .8f, dice.Next(.22f, .62f), dice.Next(0, 360));
            }
        }
        else for (int i = 0; i < 3 + frame; i++) Lay(piece, 512 + dice.Next(-90, 90) * frame, 288 + dice.Next(-40, 40) * frame, dice.Next(1.6f, 3.4f), dice.Next(-40, 40));
        c.Restore();
        Lay("glow", 512, 288, 1 + frame * .4f, 0);
        for (int i = 0; i < 10; i++) Lay("spark", dice.Next(60, 960), dice.Next(40, 540), dice.Next(0.2f, 0.8f), 0);
    }

    // An arrow up for what strengthens, down for what weakens, a drop of poison and the like for states.
    static readonly Dictionary<string, Action<SKCanvas>> Subjects = new()
    {
        ["attack"] = Icons.Signs["swords"], ["magic_attack"] = Icons.All["equipment"]["lapis_staff"], ["defence"] = Icons.All["equipment"]["iron_cuirass"], ["magic_defence"] = Icons.All["equipment"]["five_coat"],
        ["speed"] = Icons.All["item"]["feather"], ["critical"] = Icons.Signs["star"], ["hit"] = Icons.All["equipment"]["hawk_bow"], ["avoid"] = Icons.All["element"]["wind"], ["life"] = Icons.All["badge"]["heart"],
        ["fire"] = Icons.All["element"]["fire"], ["water"] = Icons.All["element"]["water"], ["thunder"] = Icons.All["element"]["thunder"], ["earth"] = Icons.All["element"]["earth"],
        ["wind"] = Icons.All["element"]["wind"], ["holy"] = Icons.All["element"]["holy"], ["dark"] = Icons.All["element"]["dark"],
    };
    static readonly Dictionary<string, (string Element, string Piece)> States = new()
    {
        ["poison"] = ("wind", "drop"), ["stun"] = ("thunder", "spark"), ["sleep"] = ("water", "moon"), ["silence"] = ("dark", "bubble"), ["burn"] = ("fire", "flame"), ["freeze"] = ("water", "snow"),
        ["paralysis"] = ("thunder", "bolt"), ["charm"] = ("fire", "heart"), ["dark"] = ("dark", "smoke"), ["curse"] = ("dark", "charm"),
    };

    /// <summary>Name and drawing of each status icon.</summary>
    public static IEnumerable<(string Name, Action<SKCanvas> Draw)> Status()
    {
        foreach (var (name, sign) in Subjects)
            foreach (bool up in new[] { true, false })
                yield return ($"icon_{(up ? "buff" : "debuff")}_{name}", c =>
                {
                    Icons.Tile(up ? "b04028" : "2c4a8c", sign)(c);
                    c.Save();
                    c.Translate(26, 24);
                    c.Scale(0.44f, up ? 0.44f : -0.44f);
                    using var arrow = Poly(0, -44, 42, 2, 18, 2, 18, 42, -18, 42, -18, 2, -42, 2);
                    c.Stroke(arrow, Rgb("201020"), 14);
                    c.Fill(arrow, up ? Rgb("ffd84a") : Rgb("6ad0ff"));
                    c.Restore();
                });
        foreach (var (name, state) in States) yield return ($"icon_state_{name}", c => Draw(c, state.Element, [state.Piece]));
        foreach (var (name, colour, text) in new[] { ("all_debuff_resist", "2c4a8c", "抗"), ("all_debuff_invalid", "2c4a8c", "無"), ("all_bad_state_resist", "643c90", "抗"), ("all_bad_state_invalid", "643c90", "無") })
            yield return (name, Icons.Tile(colour, Icons.Letter(text)));
    }
}
