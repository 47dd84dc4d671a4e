namespace Tarnesk;

/// <summary>
/// Tells one after the other what there is to say about a hero: growth that is possible, the deck, where the hero works or rests.
/// <c>.locationEffect</c> on a card icon, then <c>locationEffect.SetStatus(card)</c>.
/// </summary>
public class CardLocationEffect : Component
{
    const float FadeSeconds = 0.2f, HoldSeconds = 0.3f, PauseSeconds = 1;

    // A list has dozens of these, so they change 30 times a second and no more.
    static readonly Func<float, float> Steps = part => MathF.Round(part * FadeSeconds * Clock.StepsASecond) / (FadeSeconds * Clock.StepsASecond);

    [Scene] Image? effectImage, effectFrame;
    [Scene] Text? effectText;
    [Scene] SceneObject? effectTextBase;
    /// <summary>The pictures of growth and events.</summary>
    [Scene] Dictionary<string, Sprite>? keyPairList;
    /// <summary>Lists of the tower, and of heroes who can be given away, also tell who is in the tower.</summary>
    [Scene] public bool isBattleTower;

    List<EffectParam> effectParamList = [];
    bool isCollabo;

    record struct EffectParam(Sprite Sprite, string Text, Color Color);

    /// <summary>Null hides it. The base card is the one that a synthesis is to strengthen.</summary>
    public void SetStatus(Models.Card? cardInfo, Models.Card? baseCard = null)
    {
        isCollabo = false;
        effectParamList = cardInfo == null ? [] : [.. Badges(cardInfo, baseCard), .. Places(cardInfo)];
        Object.Active = effectParamList.Count > 0;
        StartAnimation();
    }

    protected override void Created()
    {
        if (Object.Get<Group>() == null) Object.Add<Group>();
    }

    public void StartAnimation()
    {
        StopAnimation();
        if (effectParamList.Count > 0 && IsShown) Run(Loop(), nameof(Loop));
    }

    public void StopAnimation()
    {
        StopRoutine(nameof(Loop));
        if (Object.Get<Group>() is { } group) group.Alpha = 0;
    }

    // Hiding it has ended its routine.
    protected override void Shown() => StartAnimation();

    IEnumerator Loop()
    {
        for (int index = 0; ; index = (index + 1) % effectParamList.Count)
        {
            yield return Wait.Seconds(PauseSeconds);
            SetImage(effectParamList[index]);
            effectFrame?.Enabled = isCollabo && index == 0;
            Object.TweenAlpha(1, FadeSeconds, Steps);
            yield return Wait.Seconds(FadeSeconds + HoldSeconds);
            Object.TweenAlpha(0, FadeSeconds, Steps);
            yield return Wait.Seconds(FadeSeconds);
        }
    }

    void SetImage(EffectParam param)
    {
        effectImage?.Enabled = param.Sprite != null;
        if (param.Sprite != null) effectImage.Sprite = param.Sprite;
        effectTextBase?.Active = param.Text != null;
        effectText?.Value = param.Text ?? "";
        effectText?.Color = param.Color;
    }

    IEnumerable<EffectParam> Badges(Models.Card card, Models.Card baseCard) =>
        effectImage == null ? [] : Keys(card, baseCard).Select(key => keyPairList?.GetValueOrDefault(key)).Where(sprite => sprite != null).Select(sprite => new EffectParam { Sprite = sprite });

    IEnumerable<string> Keys(Models.Card card, Models.Card baseCard)
    {
        if (card.collaboTargetStatus > 0 && IsOpen("AllUnitView")) yield return Collabo(Constants.DummyLocationCollabo1);
        else if (baseCard is { collaboSynthesisValue: > 0 } && card.collaboSynthesisValue > 0 && IsOpen("SynthesisView")) yield return Collabo(Constants.DummyLocationCollabo2);
        if (card.canPromoto) yield return Constants.DummyLocationClassUp;
        if (card.checkRarityUpStatus == Models.Card.Constants.CheckRarityUpStatusFulfill) yield return Constants.DummyLocationRarityUp;
        if (card.checkExtendLevelStatus == Models.Card.Constants.CheckExtendUpStatusFulfill && (card.rarity == 5 || card is { IsCollabo: true, rarityUpped: true }))
            yield return Constants.DummyLocationUpperLevel;
        if (card.customId > 0) yield return Constants.DummyLocationMirror;
    }

    string Collabo(string key)
    {
        isCollabo = true;
        return key;
    }

    static bool IsOpen(string view) => ViewService.Instance.GetView<ViewBase>(view) != null;

    IEnumerable<EffectParam> Places(Models.Card card)
    {
        if (effectText == null) yield break;
        if (card.deckIndex >= 0) yield return Say(StrHelper.ConvertFormatStr("300021", Constants.NameOfDeck(card.deckIndex)));
        if (card.location != Models.Card.Constants.LocationTypeHospital && card is { maxSoul: > 0, soul: <= 0 }) yield return Say(Constants.StateMessageDie, isBad: true);
        if (card.location is < 2 or > 9 || card.location == Models.Card.Constants.LocationTypeBattleTower && !isBattleTower) yield break;
        yield return Say(Constants.MessageOf(card.location), isBad: card.location is Models.Card.Constants.LocationTypeHospital or 9);
    }

    static EffectParam Say(string text, bool isBad = false) => new(null, text, isBad ? Bad : Color.Black);
    internal static readonly Color Bad = new(174 / 255f, 0, 0);

    public static class Constants
    {
        public const string
            DummyLocationClassUp = "101", DummyLocationRarityUp = "102", DummyLocationUpperLevel = "103", DummyLocationMirror = "801",
            DummyLocationCollabo1 = "998", DummyLocationCollabo2 = "999";

        public static string StateMessageDie => MessageOf(9);

        /// <summary>From 1, the formation, to 9, a spent soul.</summary>
        public static string MessageOf(long location) => StrHelper.ConvertStr($"{300002 + location}");

        /// <summary>The number of a deck from 0 on, in words; empty beyond the ninth.</summary>
        public static string NameOfDeck(long deckIndex) => deckIndex is >= 0 and < 9 ? StrHelper.ConvertStr($"{300012 + deckIndex}") : "";
    }
}

/// <summary>Why a hero can't come along, in one word: <c>statusText.SetStatus(card)</c>.</summary>
public class StatusText : Component
{
    const long Spent = 9;

    [Scene] Text text;

    /// <summary>Hidden for who is free, in a deck or in the tower.</summary>
    public void SetStatus(Models.Card? card) => SetStatusSelect(card switch
    {
        null => 0,
        { soul: <= 0, location: not Models.Card.Constants.LocationTypeHospital } => Spent,
        { location: Models.Card.Constants.LocationTypeFormation or Models.Card.Constants.LocationTypeBattleTower } => 0,
        _ => card.location,
    });

    public void SetStatusSelect(long location)
    {
        Object.Active = location is >= 1 and <= Spent;
        if (!Object.Active) return;
        text.Value = CardLocationEffect.Constants.MessageOf(location);
        text.Color = location is Models.Card.Constants.LocationTypeHospital or Spent ? CardLocationEffect.Bad : Color.Black;
    }
}
