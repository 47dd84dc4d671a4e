/*
 * Shows the gauge that pays for special skills and the icons from which a hero's skill is chosen.
 * BattleSkillButton turns a vitality number into a movie label and digits, and a tap locks it
 * before ClickEvent is raised. SpecialSkillCardIcon.Initialize fills an icon from a unit, lets
 * Judge decide what speaks against the skill, shows that reason and returns whether the skill can
 * be used. Judge is static and touches no icon, so it can also be asked alone.
 */
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The gauge from which special skills are paid. A tap opens the choice of skills.</summary>
public class BattleSkillButton : Component
{
    public static class Constants
    {
        public const string LabelMin = "gauge_min", Label50 = "gauge_50", Label99 = "gauge_99", LabelMax = "gauge_max";
    }

    const int Full = 100;

    [Scene] Button button;
    [Scene] UIVAMPlayer vamplayer;
    [Scene] Image skillValue001, skillValue010, skillValueMax;

    /// <summary>The digits.</summary>
    [Scene] Dictionary<string, Stage.Sprite>? list;

    /// <summary>
    /// Starts unlike every label, so the first SetVitality always moves the movie.
    /// </summary>
    string currentLabel = "";

    public event Action ClickEvent = () => { };

    public bool Intaractable
    {
        get => button.Usable;
        set
        {
            button.Usable = value;
            vamplayer.Color = value ? Color.White : new(0.5f, 0.5f, 0.5f);
        }
    }

    protected override void Created()
    {
        vamplayer.Load(null);
        // The button starts locked and stays so until Intaractable is set from outside.
        Intaractable = false;
        button.Clicked += OnClick;
    }

    public void OnClick()
    {
        // Both locks come before ClickEvent, so a listener that sets them again has the last word.
        BattleEngine.Instance.BattleUI.EnableBattleSituationButton = false;
        Intaractable = false;
        ClickEvent();
    }

    public void SetVitality(int vitality)
    {
        // 0 gives gauge_min, 1 to 50 gauge_50, 51 to 99 gauge_99, and 100 or more gauge_max.
        var label = vitality switch { < 1 => Constants.LabelMin, <= 50 => Constants.Label50, < Full => Constants.Label99, _ => Constants.LabelMax };
        // Only a change of label moves the movie; going from 60 to 70 lets it play on instead of
        // starting it again.
        if (label != currentLabel) vamplayer.Root.GotoAndPlay(currentLabel = label);
        skillValueMax.Object.Active = vitality >= Full;
        // 57 shows 5 and 7, 7 shows the ones alone, and from 100 on both digits give way to
        // skillValueMax.
        Show(skillValue010, vitality is >= 10 and < Full, vitality / 10);
        Show(skillValue001, vitality is >= 1 and < Full, vitality % 10);

        void Show(Image image, bool isShown, int digit)
        {
            image.Object.Active = isShown;
            if (isShown) image.Sprite = list.GetValueOrDefault($"{digit}");
        }
    }
}

/// <summary>A hero's special skill to choose, or why it cannot be used now.</summary>
public class SpecialSkillCardIcon : Component
{
    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    [Scene] Button button;
    [Scene] ChangeImage cardBg;
    [Scene] Image cardImage, textImage;
    [Scene] SquadIcon squadIcon;
    [Scene] Text descriptionText, valueText, shortageText, disableText, usedText;
    [Scene] Material? grayScaleMaterial;
    [Scene] JobIconManager jobIcon;

    /// <summary>Tells whether the skill can be used.</summary>
    public bool Initialize(Unit unit, long vitality, JsonDictionary specialSkills, Action<long> onClick)
    {
        cardBg.ChangeTexture(unit.bgType);
        cardImage.Sprite = Load(ImageHelper.GetCardIconLPath(unit.cardId, unit.rarity, unit.colorType, unit.jobRank));
        squadIcon.ChangeTexture($"{unit.slot + 1}");
        var (skill, isStun, isUsed, isShort) = Judge(unit, vitality, specialSkills);
        textImage.Sprite = Load(ImageHelper.GetSpecialSkillNameSPath(unit.specialSkillId));
        textImage.SetNativeSize();
        descriptionText.Value = skill?.description ?? "";
        valueText.Value = StrHelper.ConvertFormatStr("300415", skill?.specialSkillPoint ?? 0);
        // Each call adds a handler, so an icon is initialized once; after a second call one tap
        // would run onClick twice.
        button.Clicked += () => onClick(unit.slot);
        jobIcon.Setup(unit);

        bool isUsable = !isStun && !isUsed && !isShort;
        disableText.Object.Active = isStun || isUsed;
        // Judge's isStun is also true for a hero without a skill, so the unit's own flag is asked
        // here. In other cases the text keeps the words it had.
        if (unit.isStun) disableText.Value = "倒れています";
        usedText.Object.Active = isUsed && !isStun;
        shortageText.Object.Active = isShort;
        textImage.Object.Active = isUsable;
        if (isUsable) Activate(); else Deactivate();
        return isUsable;
    }

    /// <summary>A hero's special skill, and what speaks against using it now.</summary>
    public static (SpecialSkill Skill, bool IsStun, bool IsUsed, bool IsShort) Judge(Unit unit, long vitality, JsonDictionary specialSkills)
    {
        var skill = MasterService.Instance.Get<Queries.SpecialSkills>().rows.Find(row => row.specialSkillId == unit.specialSkillId);
        // A hero without a skill has nothing to use. Replies may leave out slots that have used nothing yet.
        bool isUsed = specialSkills?.GetObject($"{unit.slot}") is { } flag && !(bool)flag, isStun = unit.isStun || skill == null;
        // A slot counts as used only when its entry exists and is false. A missing skill makes
        // isStun true, so the && chain stops before skill is read. A skill that costs 30 is not
        // short at vitality 30, only at 29 or less.
        return (skill, isStun, isUsed, !isStun && !isUsed && skill.specialSkillPoint > vitality);
    }

    public void Activate() => Show(null, Color.White, true);
    public void Deactivate() => Show(grayScaleMaterial ?? Material.Greyed, grey, false);

    void Show(Material material, Color textColor, bool isUsable)
    {
        // A null material takes the grey one off again. The three texts that give reasons are left
        // out below and keep their own colour.
        foreach (var image in Object.GetAllBelow<Image>()) image.Material = material;
        foreach (var text in Object.GetAllBelow<Text>().Except([shortageText, disableText, usedText])) text.Color = textColor;
        button.Usable = isUsable;
    }

    static Stage.Sprite Load(string path) => AssetBundleService.Instance.LoadAsset<Stage.Sprite>(path);
}
