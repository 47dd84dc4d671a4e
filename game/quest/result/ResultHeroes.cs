using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Experience between two levels. It can run from what a hero had, through every level gained, to what it has now.</summary>
public class QuestResultExpGuage : Component
{
    public static class Constants { public const float frameMoveWidth = 0.02f; }

    [Scene] Slider slider;

    float moveWidth;
    long roundGage;

    public void SetExpInfo(long startExp, long nowExp, long nextExp) => slider.Value = Part(startExp, nowExp, nextExp);

    public void SetExpAnimation(long beforeStartExp, long beforeExp, long beforeNextExp, long afterStartExp, long nowExp, long afterNextExp, long upLevel)
    {
        roundGage = upLevel;
        if (afterNextExp <= afterStartExp)
        {
            // There is no further level.
            (moveWidth, slider.Value) = (0, 1);
            return;
        }
        moveWidth = Part(afterStartExp, nowExp, afterNextExp);
        slider.Value = Part(beforeStartExp, beforeExp, beforeNextExp);
        if (roundGage <= 0) moveWidth = Math.Max(0, moveWidth - slider.Value);
    }

    /// <summary>One step. 0 goes on, 1 has passed a level, 2 has arrived.</summary>
    public int MoveGage()
    {
        if (roundGage > 0)
        {
            if (slider.Value < 1)
            {
                slider.Value += Constants.frameMoveWidth;
                return 0;
            }
            roundGage--;
            slider.Value = 0;
            return 1;
        }
        float step = Math.Min(moveWidth, Constants.frameMoveWidth);
        bool isLast = moveWidth <= Constants.frameMoveWidth;
        slider.Value += step;
        moveWidth -= step;
        return isLast ? 2 : 0;
    }

    /// <summary>Tells whether there are levels left to pass.</summary>
    public bool EndMoveGage()
    {
        slider.Value += moveWidth;
        moveWidth = 0;
        return roundGage > 0;
    }

    // Between equal limits it is full as soon as they are reached.
    static float Part(long start, long now, long next) => next > start ? (float)(now - start) / (next - start) : now >= next ? 1 : 0;
}

/// <summary>A hero of the deck after the quest: level, experience, and what has grown.</summary>
public class QuestResultDeckCharFrame : Component
{
    public static class Constants
    {
        public const string FormatFormationPlus = "(+{0})";
        public const int SceneInit = 0, SceneGage = 1, SceneIcon = 2, SceneEnd = 3, MaxLevelUpMovieFrame = 62;
    }

    const float TickSeconds = 1 / 30f;
    const int LongExperience = 11, SmallSize = 10;

    [Scene] ChangeImage cardBg;
    [Scene] Image cardFrame, fadeImage;
    [Scene] SceneObject unavailableMark;
    [Scene] UIVAMPlayer veryIconVam, levelRiseIconVam, jobIconVam;
    [Scene] QuestResultExpGuage expGuage;
    [Scene] JobIconManager jobIconBase;
    [Scene] Text soulText, levelText, expText, hpText, strText, vitText, inteText, dexText, agiText, lukText,
        plusHpText, plusStrText, plusVitText, plusInteText, plusDexText, plusAgiText, plusLukText;

    GrowthCard growthCardInfo;
    int scene;

    public Image FadeImage => fadeImage;

    protected override void Created()
    {
        foreach (var player in new[] { veryIconVam, levelRiseIconVam, jobIconVam })
        {
            player.Load(null);
            player.Stop();
            player.OnSetVisible(false);
        }
    }

    public void Setup(GrowthCard growthCardInfo)
    {
        this.growthCardInfo = growthCardInfo;
        var (card, diff) = (growthCardInfo.card, growthCardInfo.diff);
        cardBg.ChangeTexture(card.bgType);
        cardFrame.Sprite = ResultPictures.Load(ImageHelper.GetCardIconLPath(card.cardId, card.rarity, card.colorType, card.jobRank));
        levelText.Value = $"{card.level}";
        expText.Value = card.exp == card.startExp && card.startExp == card.nextExp ? "" : $"{card.exp - card.startExp}/{card.nextExp - card.startExp}";
        if (expText.Value.Length > LongExperience) expText.Size = SmallSize;
        soulText.Value = $"{card.soul}/{card.maxSoul}";
        expGuage.SetExpAnimation(growthCardInfo.beforeStartExp, growthCardInfo.beforeExp, growthCardInfo.beforeNextExp, card.startExp, card.exp, card.nextExp, diff.level);
        unavailableMark.Active = card.soul <= 0;
        if (card.soul <= 0) cardFrame.Material = cardBg.Image.Material = Material.Greyed;
        jobIconBase.Setup(card);
        SetParam(card, diff);
        scene = Constants.SceneGage;
        CheckScene();
    }

    // As on the other screens, with what the hero wears; the life alone is the hero's own.
    void SetParam(Card card, Synthesize.Diff diff)
    {
        foreach (var (value, plus, now, gain) in new[]
                 {
                     (hpText, plusHpText, card.baseParameter?.maxHp ?? card.maxHp, diff.maxHp), (strText, plusStrText, card.str, diff.str), (vitText, plusVitText, card.vit, diff.vit),
                     (inteText, plusInteText, card.inte, diff.inte), (dexText, plusDexText, card.pie, diff.pie), (agiText, plusAgiText, card.agi, diff.agi),
                     (lukText, plusLukText, card.luk, diff.luk),
                 })
        {
            value.Value = $"{now}";
            plus.Value = gain == 0 ? "" : string.Format(CultureInfo.InvariantCulture, Constants.FormatFormationPlus, gain);
        }
    }

    void CheckScene()
    {
        if (scene == Constants.SceneGage) Run(SceneGage());
        else if (scene == Constants.SceneIcon) SceneIcon();
    }

    IEnumerator SceneGage()
    {
        int result;
        do
        {
            yield return Wait.Seconds(TickSeconds);
            result = expGuage.MoveGage();
            if (result == 1) SceneLevelUp();
        }
        while (result < 2);
        scene++;
        CheckScene();
    }

    // A further level lets it begin anew.
    void SceneLevelUp() => Play(levelRiseIconVam);

    void SceneIcon()
    {
        PlayIcons();
        scene++;
    }

    void PlayIcons()
    {
        if (growthCardInfo.card.level == growthCardInfo.card.maxLevel) Play(veryIconVam);
        if (growthCardInfo.card.CheckShowJobEffect()) Play(jobIconVam);
    }

    /// <summary>Shows the end of it at once.</summary>
    public void EndAnimation()
    {
        if (scene > Constants.SceneIcon) return;
        if (expGuage.EndMoveGage()) SceneLevelUp();
        PlayIcons();
    }

    static void Play(UIVAMPlayer player)
    {
        player.OnSetVisible(true);
        player.GotoAndPlay(1);
    }
}
