using Tarnesk.Models;
using Line = Tarnesk.Models.GachaDraw.Messages.MessageInfo;

namespace Tarnesk;

/// <summary>
/// Where new heroes appear: those who call walk in and speak, become one light, and the new hero steps out of it.
/// Each step is a routine; a tap of the player ends it early.
/// </summary>
public abstract class SummonStage : ViewBase
{
    const float Frame30 = 1 / 30f, EnterSeconds = 29 * Frame30, MergeSeconds = 11 * Frame30, MergedScale = 0.71f;
    const int WhiteSteps = 3, ClearSteps = 8, ColourSteps = 13, BlackSteps = 12, Calls = 6;
    const string Light = "_10500001";

    // How rare a hero is, for lights and sounds.
    public const int RareTypeBottom = 0, RareTypeNormal = 1, RareTypeRare = 2, RareTypeHight = 3, RareTypeBlack = 4;

    protected static readonly string[] MovieNames = ["silver", "silver", "gold", "rainbow", "black"];

    [Scene] Sprite gacha1BackSprite, gacha2BackSprite;
    [Scene] protected GachaTalkCharacter character1, character2, character3;
    [Scene] protected GachaMessageFrame messageFrame;
    [Scene] protected Button nextButton;
    [Scene] Image gachaEffectPanel;
    [Scene] SceneObject leifCanvas;
    /// <summary>The lights behind the new hero: those of the rarity, and those of the altar with its petals.</summary>
    [Scene] MoviePlayer backEffectHigh, altarLights, altarPetals;

    /// <summary>Since the present step began.</summary>
    protected bool IsTapped { get; set; }

    protected static SoundService Sounds => SoundService.Instance;

    /// <summary>1 or 2. Each has a place, lights and petals of its own.</summary>
    protected abstract int Altar { get; }
    protected Sprite Place => Altar == 2 ? gacha2BackSprite : gacha1BackSprite;

    public static int CheckRareType(Card card) => card switch
    {
        { rarity: 1 or 2 } => RareTypeNormal,
        { rarity: 3 or 4 } => RareTypeRare,
        { rarity: 5, bgType: 5 } => RareTypeBlack,
        { rarity: 5 } => RareTypeHight,
        _ => RareTypeBottom,
    };

    protected override void Created()
    {
        base.Created();
        nextButton.Clicked += () => IsTapped = true;
        messageFrame.Object.Active = leifCanvas.Active = false;
        SetPanel(0);
        foreach (var character in new[] { character1, character2, character3 }) character.SetActive(false);
    }

    protected IEnumerator WaitForTap()
    {
        IsTapped = false;
        yield return Wait.Until(() => IsTapped);
    }

    /// <summary>Plays a step to its end or until the player taps; then what it leads to is there in either case.</summary>
    protected IEnumerator Play(IEnumerator step, Action end)
    {
        IsTapped = false;
        bool isOver = false;
        IEnumerator ToTheEnd()
        {
            yield return step;
            isOver = true;
        }
        var playing = Run(ToTheEnd(), nameof(Play));
        yield return Wait.Until(() => isOver || IsTapped);
        if (!isOver) StopRoutine(nameof(Play));
        end();
    }

    /// <summary>The two who call come in from both sides.</summary>
    protected IEnumerator Enter(Line one, Line other)
    {
        foreach (var (character, line, from) in new[] { (character1, one, -662f), (character2, other, 697f) })
        {
            character.Object.Position = character.Object.Position with { X = from };
            yield return character.SetupWait(new() { cardId = line.cardId, cardName = line.cardName, jobRank = line.jobRank }, true);
        }
    }

    protected IEnumerator Meet()
    {
        // The altar hums until somebody comes.
        Sounds.Play(BgmKeys.Altar);
        Sounds.PlaySe(Light);
        character1.Object.TweenX(-271, EnterSeconds, Ease.CubicOut);
        character2.Object.TweenX(320, EnterSeconds, Ease.CubicOut);
        yield return Wait.Seconds(EnterSeconds);
    }

    /// <summary>Who speaks stands in front, in full light.</summary>
    protected IEnumerator Say(GachaTalkCharacter speaker, Line line)
    {
        if (speaker != character3)
            foreach (var character in new[] { character1, character2 })
            {
                character.GetCharImage().Color = character == speaker ? Color.White : Color.Grey;
                if (character == speaker) character.Object.ToFront();
            }
        if (line is { openVoiceName: not 0 }) Sounds.LoadAndPlay_Voice(speaker.GetCard().cardId, line.openVoiceName);
        messageFrame.Object.Active = true;
        messageFrame.SetMessage(speaker.GetCard().cardName, line?.message ?? "");
        messageFrame.StartMessage();
        yield return WaitForTap();
        messageFrame.Object.Active = false;
        TutorialService.Instance?.OnCheckPoint();
    }

    /// <summary>The two become one light.</summary>
    protected IEnumerator Merge(bool isSpecial)
    {
        foreach (var character in new[] { character1, character2 })
        {
            character.GetCharImage().Color = Color.White;
            character.Object.TweenX(0, MergeSeconds, Ease.SineOut);
            character.Object.TweenScale(MergedScale, MergeSeconds);
        }
        gachaEffectPanel.Object.TweenAlpha(1, MergeSeconds);
        yield return Wait.Seconds(8 * Frame30);
        for (int step = 1; step <= WhiteSteps; step++)
        {
            character1.GetUiCharacter().Additive = character2.GetUiCharacter().Additive = new(step / (float)WhiteSteps, step / (float)WhiteSteps, step / (float)WhiteSteps, 1);
            yield return Wait.Seconds(Frame30);
        }
        HideParents();
        yield return Wait.Seconds(0.5f);
        if (isSpecial) yield return CallLoudly();
    }

    protected void HideParents()
    {
        character1.SetActive(false);
        character2.SetActive(false);
    }

    // A sign that somebody special comes.
    IEnumerator CallLoudly()
    {
        leifCanvas.Active = true;
        for (int call = 0; call < Calls; call++)
        {
            Sounds.PlaySe(Light, SoundService.AudioSourceChannel.EFFECT_01 + call);
            yield return Wait.Seconds(6.5f * Frame30);
        }
        yield return Wait.Seconds(1);
        // On one channel the second would silence the first.
        Sounds.PlaySe("_11630001", SoundService.AudioSourceChannel.EFFECT_01);
        Sounds.PlaySe("_11980001");
        yield return Wait.Seconds(70 * Frame30);
        leifCanvas.Active = false;
    }

    /// <summary>The light bursts, in the colours of the rarity.</summary>
    protected IEnumerator Burst(int rareType)
    {
        leifCanvas.Active = false;
        bool isTurn = Random.Shared.Next(2) == 1;
        Sounds.PlaySe(rareType switch
        {
            RareTypeBottom => "_10500002",
            RareTypeNormal => isTurn ? "_10510001" : "_10500002",
            RareTypeRare => isTurn ? "_10870001" : "_10860001",
            _ => "_10880001",
        });
        yield return Wait.Seconds(0.1f);
        backEffectHigh.Shows = $"Vam/summon:reveal_{MovieNames[rareType]}";
        // The rarest outshine them.
        altarLights.Shows = rareType < RareTypeHight ? $"Vam/summon:lights_{Altar}" : null;
        gachaEffectPanel.Object.TweenAlpha(0, 20 * Frame30);
        yield return Wait.Seconds(20 * Frame30);
    }

    /// <summary>The new hero steps out of the light, who must be loaded. The rarest come out of the dark.</summary>
    protected IEnumerator Appear(int rareType)
    {
        var hero = character3.GetUiCharacter();
        altarPetals.Shows = rareType > RareTypeNormal ? $"Vam/summon:petals_{Altar}" : null;
        yield return Wait.Seconds(18 * Frame30);
        character3.SetActive(true);
        hero.SetIsView(true);
        if (rareType == RareTypeBlack)
            for (int step = 0; step <= BlackSteps; step++)
            {
                float part = step / (float)BlackSteps;
                hero.Image.Color = new(part, part, part, part);
                yield return Wait.Seconds(Frame30);
            }
        else
        {
            hero.Additive = Color.White;
            for (int step = 0; step <= ClearSteps; step++)
            {
                hero.Tint = Color.White with { A = step / (float)ClearSteps };
                yield return Wait.Seconds(Frame30);
            }
            yield return Wait.Seconds(7 * Frame30);
            for (int step = 1; step <= ColourSteps; step++)
            {
                float part = 1 - step / (float)ColourSteps;
                hero.Additive = new(part, part, part, 1);
                yield return Wait.Seconds(Frame30);
            }
        }
        yield return Wait.Seconds(2 * Frame30);
    }

    /// <summary>However the hero has come.</summary>
    protected void ShowHero()
    {
        HideParents();
        leifCanvas.Active = false;
        SetPanel(0);
        var hero = character3.GetUiCharacter();
        character3.SetActive(true);
        hero.SetIsView(true);
        (hero.Image.Color, hero.Tint, hero.Additive) = (Color.White, Color.White, Color.Clear);
    }

    /// <summary>All lights go out.</summary>
    protected void Clear()
    {
        backEffectHigh.Shows = altarLights.Shows = altarPetals.Shows = null;
        character3.SetActive(false);
        messageFrame.Object.Active = leifCanvas.Active = false;
        SetPanel(0);
    }

    protected void SetPanel(float alpha) => gachaEffectPanel.Object.TweenAlpha(alpha, 0);
}

/// <summary>A hero on the stage.</summary>
public class GachaTalkCharacter : Component
{
    [Scene] UICharacter uiCharacter;

    Card card;

    public Card GetCard() => card;
    public UICharacter GetUiCharacter() => uiCharacter;
    public DicingImage GetCharImage() => uiCharacter.Image;
    public bool CheckLoad() => uiCharacter.CheckLoad();
    public void SetActive(bool isActive) => uiCharacter.Object.Active = isActive;

    public void Setup(Card card, Action OnCompleteEvent)
    {
        this.card = card;
        SetActive(true);
        uiCharacter.ShowCharacter(card.cardId, card.jobRank, OnCompleteEvent ?? (() => { }));
    }

    public IEnumerator SetupWait(Card card, bool isView)
    {
        Setup(card, null);
        yield return Wait.Until(CheckLoad);
        uiCharacter.SetIsView(isView);
    }
}

/// <summary>What a hero says, and that there is more to come.</summary>
public class GachaMessageFrame : Component
{
    [Scene] Text nameText, messageText;

    string viewCharaName, viewMessage;

    public void SetMessage(string charaName, string message) => (viewCharaName, viewMessage) = (charaName, message);
    public void StartMessage() => (nameText.Value, messageText.Value) = (viewCharaName, viewMessage);
}
