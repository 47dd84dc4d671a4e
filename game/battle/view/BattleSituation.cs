/*
 * Draws the battlefield as two grids of cards, the conditions of a single unit as a list, and the
 * pages about the elements. BattleSituation asks the UnitManager for the units of a side and fills
 * six cells with cards or empty places. A card keeps its Unit, shows its numbers and state icons,
 * and on a tap opens the detail view for that same Unit. The element pages stand apart from this:
 * they only keep a page number, which buttons and flicks move.
 */
using Tarnesk.Battle;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>All units of both sides, in the places where they stand.</summary>
public class BattleSituation : Component
{
    const int MaxSlotNum = 6;

    [Scene] SceneObject enemyGrid, allyGrid;
    [Scene] BattleSituationCard cardPrefab;
    [Scene] SceneObject emptyPrefab;

    public void Initialize()
    {
        SetUp("right");
        SetUp("left");
    }

    /// <summary>
    /// Rebuilds one grid from nothing, so it can be called again after the units have changed. Any
    /// side other than "right" lands in the enemy grid.
    /// </summary>
    public void SetUp(string side)
    {
        var grid = side == "right" ? allyGrid : enemyGrid;
        // Taken as an array first, because destroying a child may change the collection that is
        // being walked.
        foreach (var child in grid.Children.ToArray()) child.Destroy();
        var units = BattleEngine.Instance.UnitManager.GetAll(side);
        for (int i = 0; i < MaxSlotNum; i++)
        {
            // The sides face each other.
            int slot = side == "right" ? i : MaxSlotNum - 1 - i;
            // Every cell gets a copy, since a gap would shift the cells after it. The first cell
            // is slot 0 on the right but slot 5 on the left; a unit with a slot outside 0 to 5 is
            // not drawn.
            if (Array.Find(units, unit => unit.slot == slot)?.model is { } model) cardPrefab.Object.Copy(grid).Get<BattleSituationCard>().Initialize(model);
            else emptyPrefab.Copy(grid);
        }
    }
}

/// <summary>One unit with its numbers; a tap tells what helps and hinders it.</summary>
public class BattleSituationCard : Component
{
    const int StatesAtOnce = 10;
    const float RestSeconds = 2, FadeSeconds = 1;

    [Scene] Image cardIcon, leaderIcon;
    [Scene] Text cardName, soul, level;
    [Scene] AttributeIcon attributeIcon;
    [Scene] StatesIndicator stateContainer, stateContainer2;
    [Scene] ExpGuage hpGuage;
    [Scene] SwitchableImage guageFill;
    [Scene] Button detailButton;

    Unit unit;
    bool isInit;

    public void Initialize(Unit unit)
    {
        // Only the first call counts. A second one would add another click handler and start the
        // fading routines again on the same icons.
        if (isInit) return;
        isInit = true;
        this.unit = unit;
        detailButton.Clicked += () => ViewService.Instance.AddModalView(new BattleSituationConditionDetailView.Context { unit = unit });
        SetUp();
    }

    public void SetUp()
    {
        cardIcon.Sprite = BattleUI.Load(ImageHelper.GetCardIconSPath(unit.cardId, unit.rarity, unit.colorType, unit.jobRank));
        leaderIcon.Object.Active = unit.leader;
        cardName.Value = unit.cardName;
        hpGuage.SetExpInfo(unit.nowLife, unit.maxLife);
        guageFill.ChangeTexture(unit.side);
        SetSoulText();
        SetLevelText();
        SetAttributeIcon();
        SetStateIcons();
    }

    public void SetSoulText()
    {
        soul.Value = StrHelper.ConvertFormatStr("300417", unit.nowSoul, unit.maxSoul);
        // Shown just for units that are not on the left, and not at all in the tower.
        soul.Object.Active = !unit.isLeft && !BattleEngine.Instance.Shared.IsBattleTower;
    }

    public void SetLevelText()
    {
        level.Object.Active = unit.UnitLevel != 0;
        level.Value = $"Lv.{unit.UnitLevel}";
    }

    public void SetAttributeIcon()
    {
        attributeIcon.ChangeTexture(unit.attackAttributeKey);
        // Must follow ChangeTexture, because it looks at the sprite that call leaves behind:
        // without a key or a picture the icon is hidden.
        attributeIcon.Object.Active = !string.IsNullOrEmpty(unit.attackAttributeKey) && attributeIcon.Image.Sprite != null;
    }

    /// <summary>With more than ten, two groups take turns.</summary>
    public void SetStateIcons()
    {
        stateContainer.SetStates(unit.buffs, unit.debuffs, unit.badStates, unit.debuffResisters, unit.debuffInvalidations, unit.badStateResisters, unit.badStateInvalidations);
        var icons = stateContainer.Icons;
        if (icons.Count <= StatesAtOnce) return;
        // With 13 icons the first 10 stay and the last 3 move, the very last one first. The array
        // is fixed before any icon moves, so moving cannot disturb the selection.
        var rest = icons.Skip(StatesAtOnce).Reverse().ToArray();
        foreach (var icon in rest)
        {
            icon.MoveTo(stateContainer2.Object);
            // The second group starts invisible, which matches the 0 it returns to at the end of
            // each cycle.
            Alpha(icon, 0);
        }
        // Both routines start together and wait equally long, which keeps them in step: the first
        // group rests for 2 seconds, the groups cross-fade for 1, the second rests for 2, and they
        // fade back for 1.
        Run(TakeTurns([.. icons.Take(StatesAtOnce)], 0, 1));
        Run(TakeTurns(rest, 1, 0));
    }

    /// <summary>
    /// Fades a group to "then" and afterwards to "last", over and over. "last" should equal the
    /// alpha the group starts with, or the first cycle differs from the later ones.
    /// </summary>
    IEnumerator TakeTurns(SceneObject[] group, float then, float last)
    {
        while (true)
            foreach (float alpha in new[] { then, last })
            {
                yield return Wait.Seconds(RestSeconds);
                foreach (var icon in group) icon.GetBelow<Image>().Object.TweenAlpha(alpha, FadeSeconds);
                yield return Wait.Seconds(FadeSeconds);
            }
    }

    static void Alpha(SceneObject icon, float alpha)
    {
        var image = icon.GetBelow<Image>();
        image.Color = image.Color with { A = alpha };
    }
}

/// <summary>All that helps and hinders one unit, line by line.</summary>
public class BattleSituationConditionDetailView : ViewBase
{
    [Scene] SceneObject detailContainer;
    [Scene] BattleSituationDetailIcon detailPrefab;
    [Scene] Button closeButton;
    [Scene] Text emptyText;

    public class Context : ViewContext { [Needed] public Unit unit; }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var unit = ((Context)viewLoadEvent.Context).unit;
        // Templates are spared; everything else from an earlier filling goes.
        foreach (var child in detailContainer.Children.ToArray()) if (!child.IsTemplate) child.Destroy();
        // The type string goes on to the icon lookup, so it must be one that ImageHelper knows. A
        // null list counts as empty.
        foreach (var (type, details) in new[] { ("buff", unit.buffDetails), ("debuff", unit.debuffDetails), ("state", unit.badStateDetails) })
            foreach (var detail in details ?? []) CreateInstance().Initialize(type, detail);
        foreach (var (type, resists) in new[]
                 {
                     ("all_debuff_resist", unit.debuffResisters), ("all_debuff_invalid", unit.debuffInvalidations),
                     ("all_bad_state_resist", unit.badStateResisters), ("all_bad_state_invalid", unit.badStateInvalidations),
                 })
            foreach (var resist in resists ?? []) CreateInstance().Initialize(type, resist);
        // Read after all lines have been made. Only active children count, so an inactive template
        // does not hide the text.
        emptyText.Object.Active = !detailContainer.Children.Any(child => child.Active);
        closeButton.Clicked += RemoveSelf;
        yield break;
    }

    public BattleSituationDetailIcon CreateInstance() => detailPrefab.Object.Copy(detailContainer).Get<BattleSituationDetailIcon>();
}

public class BattleSituationDetailIcon : Component
{
    [Scene] Image iconImage;
    [Scene] Text description, periodCount;

    /// <summary>
    /// The count and its unit are put into one text: "round" picks 300419, any other period type
    /// 300420.
    /// </summary>
    public void Initialize(string type, BattleSituationBuffDetail detail) => Show(ImageHelper.GetBattleSituationStateIcon(type, detail.type), detail.description,
        StrHelper.ConvertFormatStr("300418", detail.periodCount, StrHelper.ConvertStr(detail.periodType == "round" ? "300419" : "300420")));

    /// <summary>
    /// Resistances show a fixed text in place of a remaining count.
    /// </summary>
    public void Initialize(string type, BattleSituationResist detail) =>
        Show(ImageHelper.GetBattleSituationRegistStateIcon(type), detail.iconDescription, StrHelper.ConvertStr("300421"));

    void Show(string picture, string text, string period)
    {
        iconImage.Sprite = BattleUI.Load(picture);
        (description.Value, periodCount.Value) = (text, period);
    }
}

/// <summary>Explains the elements, page by page.</summary>
public class BattleSituationAttributeInfoView : View<BattleSituationAttributeInfoView>
{
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += RemoveSelf;
        yield break;
    }
}

public class BattleSituationAttribute : Component
{
    const float FlickAngle = 30;

    [Scene] FlickHandler flickHandler;
    /// <summary>Its pictures are the pages, from "1".</summary>
    [Scene] SwitchableImage attributeInfoImage;
    [Scene] Button leftPager, rightPager;

    /// <summary>
    /// Pages run from 1 to pageMax, both included; Created replaces the maximum with the number of
    /// pictures.
    /// </summary>
    int pageIndex = 1, pageMax = 1;

    protected override void Created()
    {
        pageMax = attributeInfoImage.GetListSize();
        leftPager.Clicked += OnClickLeftPager;
        rightPager.Clicked += OnClickRightPager;
        flickHandler.SetLister(OnFlick);
        ChangeInfo();
    }

    public void ChangeInfo()
    {
        // The pager that would lead beyond the first or last page is hidden; with a single page
        // both are.
        leftPager.Object.Active = pageIndex != 1;
        rightPager.Object.Active = pageIndex != pageMax;
        attributeInfoImage.ChangeTexture(pageIndex);
    }

    public void OnClickLeftPager() => Turn(-1);
    public void OnClickRightPager() => Turn(1);

    public void OnFlick(FlickHandler.Param param)
    {
        // A flick to the left pulls the next page in, so it acts like the right pager.
        if (FlickHandler.isLeft(param, FlickAngle)) OnClickRightPager();
        else if (FlickHandler.isRight(param, FlickAngle)) OnClickLeftPager();
    }

    void Turn(int by)
    {
        // A flick can still come at the end where the pager is hidden. On page 3 of 3, a step of 1
        // gives 4, is clamped back to 3, and nothing is redrawn.
        int page = Math.Clamp(pageIndex + by, 1, pageMax);
        if (page == pageIndex) return;
        pageIndex = page;
        ChangeInfo();
    }
}
