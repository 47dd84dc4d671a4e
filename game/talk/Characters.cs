namespace Tarnesk.Talk;

/// <summary>The characters on the stage. Their names begin with the id of their card, and by that everybody finds them.</summary>
static class StoryCharacters
{
    // These are painted larger than the others.
    static readonly string[] exceptionList = ["29000002", "30400000", "30500000", "30600000", "50200000"];
    static readonly Vector2 LargeSize = new(2408, 2170);

    const float Outer = 1000, Inner = 240, InnerY = -300, OuterTop = 770, OuterBottom = -1230, LargeY = -165;

    static TalkEngine Engine => TalkEngine.Instance;

    public static bool Is(UICharacter character, string cardId) => character.Object.Name.Contains(cardId);

    /// <summary>All of them for an empty id: a narrator's, and "all".</summary>
    public static IEnumerable<UICharacter> Find(string cardId) =>
        [.. Engine.characterTrans.Children.Select(child => child.Get<UICharacter>()).Where(character => character != null && Is(character, cardId))];

    public static bool IsLarge(UICharacter character) => exceptionList.Any(id => Is(character, id));
    static float LargeDrop(UICharacter character) => IsLarge(character) ? LargeY : 0;

    /// <summary>Where a character stands that a script puts at "l1", "c2" or "r3".</summary>
    public static Vector2 Place(UICharacter character, string position) => new(position switch
    {
        ['l', ..] => -Inner,
        ['r', ..] => Inner,
        _ => 0,
    }, InnerY + LargeDrop(character));

    /// <summary>How far in front it stands.</summary>
    public static int Depth(string position, int childCount) => position is [.., >= '1' and <= '5' and var last] ? Math.Clamp(last - '1', 0, childCount - 1) : 0;

    /// <summary>Beyond the edge to which the way leads, out of sight also for the large ones.</summary>
    public static Vector2 Beyond(UICharacter character, string way, Vector2 place)
    {
        var half = IsLarge(character) ? LargeSize / 2 : default;
        return way switch
        {
            "left" => place with { X = -Outer - half.X },
            "right" => place with { X = Outer + half.X },
            "top" => place with { Y = OuterTop + LargeDrop(character) + half.Y },
            "bottom" => place with { Y = OuterBottom + LargeDrop(character) - half.Y },
            _ => place,
        };
    }

    public static bool IsSlide(string way) => way is "left" or "right" or "top" or "bottom";

    public static Tween Slide(UICharacter character, Vector2 to, float seconds, Func<float, float> ease, Action then)
    {
        var from = character.Object.Position;
        return character.Object.TweenNumber(0, 1, seconds, part => character.Object.Position = Vector2.Lerp(from, to, part), ease, then);
    }

    /// <summary>Shows a card's hero, who may be there already.</summary>
    public static UICharacter Show(string cardId, string expression, string position)
    {
        var character = Find(cardId).FirstOrDefault() ?? Engine.character.Object.Copy(Engine.characterTrans).Get<UICharacter>();
        if (IsLarge(character)) character.Object.Size = LargeSize;
        // A longer id asks for the hero's highest rank.
        if (cardId.Length >= 8 && long.TryParse(cardId.AsSpan(0, 8), CultureInfo.InvariantCulture, out long id)) character.ShowCharacterSync(id, expression, cardId.Length > 8 ? 3 : 1);
        character.Object.Name = cardId;
        character.Object.Position = Place(character, position);
        character.Object.Scale = Vector2.One;
        int depth = Depth(position, Engine.characterTrans.Children.Count);
        if (depth == 2) character.Object.ToFront(); else character.Object.Order = depth;
        return character;
    }
}

public class EnterCharacter(JsonDictionary record) : TextManager(record)
{
    Tween tween;
    bool isEntering;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        var (way, position) = (args[1], args[3]);
        var character = StoryCharacters.Show(characterId, expression, position);
        isEntering = true;
        if (StoryCharacters.IsSlide(way))
        {
            var place = character.Object.Position;
            character.Object.Position = StoryCharacters.Beyond(character, way, place);
            tween = StoryCharacters.Slide(character, place, Duration, Ease.SineOut, End);
        }
        else
        {
            character.Image.Color = character.Image.Color with { A = 0 };
            tween = character.Object.TweenAlpha(1, Duration, Ease.SineOut, End);
        }

        void End()
        {
            isEntering = false;
            Finish();
        }
    }

    // A tap that cuts an entrance short does not go on to the next command.
    protected override void OnClick()
    {
        base.OnClick();
        if (!isEntering) return;
        tween.Finish();
        IsFinish = false;
    }

    protected override void OnFinish()
    {
        if (isEntering) tween?.Finish();
        IsFinish |= text == "";
    }
}

public class ExitCharacter(JsonDictionary record) : TextManager(record)
{
    readonly List<Tween> leaving = [];
    int removeCount;

    protected bool HaveLeft => removeCount == 0;
    protected override bool CanGoOn => base.CanGoOn && HaveLeft;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        var way = args[1];
        var characters = StoryCharacters.Find(characterId).ToArray();
        removeCount = characters.Length;
        leaving.Clear();
        foreach (var character in characters)
            leaving.Add(StoryCharacters.IsSlide(way)
                ? StoryCharacters.Slide(character, StoryCharacters.Beyond(character, way, character.Object.Position), Duration, Ease.CubicIn, () => End(character))
                : character.Object.TweenAlpha(0, Duration, Ease.CubicIn, () => End(character)));

        void End(UICharacter character)
        {
            character.Object.Destroy();
            removeCount--;
            Finish();
        }
    }

    protected override void OnClick()
    {
        if (HaveLeft) base.OnClick();
        else foreach (var tween in leaving.ToArray()) tween.Finish();
    }

    protected override void OnFinish()
    {
        if (HaveLeft && !Shared.IsAuto) IsFinish |= text == "";
    }
}

public class ChangeCharacterScale(JsonDictionary record) : TalkCommandModel(record)
{
    int count;

    protected override void OnInitialize()
    {
        float scale = Whole(args[1]) * 0.01f;
        var shift = new Vector2(Whole(args[2]), Whole(args[3]));
        foreach (var character in StoryCharacters.Find(characterId))
        {
            if (args[4] == "0")
            {
                character.Object.Scale = new(scale);
                continue;
            }
            count++;
            character.Object.TweenScale(scale, Duration, then: () => count--);
            StoryCharacters.Slide(character, character.Object.Position + shift, Duration, Ease.Linear, null);
        }
    }

    protected override bool OnUpdate() => count == 0;
    protected override void OnFinish() => IsFinish = true;

    static int Whole(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
