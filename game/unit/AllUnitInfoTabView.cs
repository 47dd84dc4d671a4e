using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The hero who is chosen in the list, in short, on three pages. Of a crow only the second one has something to tell.</summary>
public class AllUnitInfoTabView : CardPanel
{
    const int CrowPage = 2;
    // The middle of the name, from the left. A crow has no calling beside it, and its stars need the room.
    const float BesideJob = 135, Alone = 91;

    [Scene] ScrollRectFlicker fields;
    [Scene] Button fieldChangeButton;
    [Scene] Text pageText, artNameText, artDescriptionText, artParamText, crowText;
    [Scene] CardSlotIcon[] runeIcons;
    [Scene] SceneObject valueList, heroMarks;

    bool IsCrow => cardInfo is { cardType: Card.Constants.CardTypeSynthesis };

    protected override void Created()
    {
        fields.Init(isLoop: true);
        fields.afterMoveCallback += ShowPage;
        fieldChangeButton.Clicked += () => fields.ScrollContentForcibly(fields.PageIndex % 3 + 1);
    }

    protected override void OnSetup()
    {
        soul?.Color = SoulColor.Of(cardInfo);
        characterName?.Object.AnchoredPosition = characterName.Object.AnchoredPosition with { X = IsCrow ? Alone : BesideJob };
        valueList.Active = heroMarks.Active = !IsCrow;
        crowText.Value = IsCrow ? $"{cardInfo.synthesisMessage}\n\n{StrHelper.ConvertFormatStr("309401", cardInfo.synthesisExp)}" : "";
        var skill = MasterService.Instance.Get<Queries.SpecialSkills>().rows.Find(row => row.specialSkillId == cardInfo.specialSkillId);
        artNameText.Object.Parent.Active = skill != null;
        if (skill != null)
        {
            (artNameText.Value, artDescriptionText.Value, artParamText.Value) = (skill.specialSkillName, skill.description, $"{skill.specialSkillPoint}pt");
            artNameText.Color = TribeColor.Of(skill.tribe);
        }
        foreach (var (i, icon) in runeIcons.Index()) icon.SetupOrHide(cardInfo.runesList?.ElementAtOrDefault(i));
        fieldChangeButton.Object.Active = fields.Enabled = !IsCrow;
        if (IsCrow) fields.ScrollContentForcibly(CrowPage);
        ShowPage();
    }

    void ShowPage() => pageText.Value = $"{fields.PageIndex} / 3";
}

public static class SoulColor
{
    const float Low = 0.26f;

    /// <summary>Red without a soul left, yellow with few.</summary>
    public static Color Of(Card card) => card.soul <= 0 ? Palette.Red : card.maxSoul == 0 || (float)card.soul / card.maxSoul < Low ? Palette.Gold : Color.White;
}

/// <summary>The colour of a special skill's name.</summary>
public static class TribeColor
{
    public static Color Of(int tribe) => tribe switch { 1 => Rgb(241, 179, 18), 2 => Rgb(65, 166, 230), 3 => Rgb(223, 50, 131), _ => Color.White };

    static Color Rgb(int red, int green, int blue) => new(red / 255f, green / 255f, blue / 255f);
}
