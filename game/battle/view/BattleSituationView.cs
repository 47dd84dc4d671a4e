/*
 * Runs the pause screen, whose three toggles each bring up one page. The toggle that is on decides
 * the page: OnClick clears the parent, copies that toggle's content into it and initializes the
 * component on the copy. The skill page gets the view's Context and click methods, while the other
 * two read the running battle through BattleEngine. Invoking, recovering and cancelling all go
 * through Close, which ends the view before the matching event is raised.
 */
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Shown while the battle pauses: the special skills, all units, and the quest's targets. It closes before it calls back.</summary>
public class BattleSituationView : ViewBase
{
    public enum ToggleType { SpecialSkill, BattleSituation, QuestTarget }

    [Scene]
    public class ToggleContentPair
    {
        public ToggleType id;
        public ToggleButton toggleButton;
        public SceneObject content;
    }

    [Scene] Button attributeInfoButton, closeButton;
    [Scene] ToggleContentPair[] list;
    [Scene] SceneObject contentParent;

    Context context;

    public event Action<long> InvokeSpecialSkillEvent = _ => { };
    public event Action RecoverySpecialSkillEvent = () => { }, CancelEvent = () => { };

    public class Context(ToggleType openingToggleType, int vital, JsonDictionary specialSkills, Action<long> onInvoke, Action onRecovery, Action onCancel) : ViewContext
    {
        public ToggleType openingToggleType = openingToggleType;
        public int Vital = vital;
        /// <summary>What has been used; null where the server tells nothing of it.</summary>
        public JsonDictionary SpecialSkills = specialSkills;
        [Needed] public Action<long> OnInvoke = onInvoke;
        public Action OnRecovery = onRecovery, OnCancel = onCancel;
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = (Context)viewLoadEvent.Context;
        InvokeSpecialSkillEvent += context.OnInvoke;
        RecoverySpecialSkillEvent += context.OnRecovery;
        CancelEvent += context.OnCancel;
        foreach (var pair in list)
        {
            // The opening toggle has to be on before OnClick runs below, because OnClick takes no
            // argument and only looks at the toggles.
            if (pair.id == context.openingToggleType) pair.toggleButton.Toggle.On = true;
            pair.toggleButton.onClickAction = OnClick;
        }
        if (BattleEngine.Instance.IsSpecialSkillUsed) ChangeSkillToggleState(false);
        // In the tower there are neither skills nor targets.
        if (BattleEngine.Instance.Shared.IsBattleTower)
            foreach (var other in new[] { ToggleType.SpecialSkill, ToggleType.QuestTarget }) ToggleOf(other).Object.Active = false;
        // Called by hand to build the first page without waiting for a click.
        OnClick();
        attributeInfoButton.Clicked += OnClickAttributeInfoButton;
        closeButton.Clicked += OnClickCloseButton;
        yield break;
    }

    /// <summary>Builds the page that is chosen.</summary>
    public void OnClick()
    {
        foreach (var child in contentParent.Children.ToArray()) child.Destroy();
        if (Array.Find(list, pair => pair.toggleButton.Toggle.On) is not { } chosen) return;
        // The content itself stays untouched as a pattern. Each visit initializes a fresh copy, so
        // button handlers do not pile up when the player switches back and forth.
        var content = chosen.content.Copy(contentParent);
        content.Position = default;
        switch (chosen.id)
        {
            case ToggleType.QuestTarget: content.Get<BattleSituationTargetWindow>().Initialize(); break;
            case ToggleType.BattleSituation: content.Get<BattleSituation>().Initialize(); break;
            case ToggleType.SpecialSkill: content.Get<BattleSituationSpecialSkill>().Initialize(context, OnClickInvokeButton, OnClickRecoveryButton); break;
        }
    }

    /// <summary>
    /// The slot is kept until the view has closed. The subscribers then get it first, and
    /// OnCheckPoint runs after them.
    /// </summary>
    public void OnClickInvokeButton(long slot) => Close(() =>
    {
        InvokeSpecialSkillEvent(slot);
        BattleEngine.Instance.OnCheckPoint();
    });

    public void OnClickRecoveryButton() => Close(RecoverySpecialSkillEvent);
    public void OnClickCloseButton() => Close(CancelEvent);

    public void OnClickAttributeInfoButton() => ViewService.Instance.AddModalView(new BattleSituationAttributeInfoView.Context());
    public void ChangeSkillToggleState(bool isActive) => ToggleOf(ToggleType.SpecialSkill).Usable = isActive;

    /// <summary>
    /// Needs a pair for the id in the list; Find gives null for a missing one, and the access after
    /// it throws.
    /// </summary>
    Toggle ToggleOf(ToggleType id) => Array.Find(list, pair => pair.id == id).toggleButton.Toggle;
}

/// <summary>The heroes with their special skills.</summary>
public class BattleSituationSpecialSkill : Component
{
    /// <summary>What the first hero's skill is called on the stage.</summary>
    public const string FirstName = "firstSkill";

    [Scene] SceneObject layout;
    [Scene] Button recoveryButton;
    [Scene] SpecialSkillCardIcon baseIcon;

    public void Initialize(BattleSituationView.Context context, Action<long> onInvoke, Action onRecovery)
    {
        bool isFullyUsable = true;
        // Sorted by slot, so the base icon, and with it FirstName, belongs to the hero with the
        // lowest slot.
        var heroes = BattleEngine.Instance.UnitManager.GetAll("right").OrderBy(hero => hero.slot).ToArray();
        // Copied before the first one is filled, which changes it.
        SpecialSkillCardIcon[] icons = [baseIcon, .. heroes.Skip(1).Select(_ => baseIcon.Object.Copy(layout).Get<SpecialSkillCardIcon>())];
        // Without heroes the list still holds the base icon. It is hidden here, and Zip then fills
        // nothing.
        baseIcon.Object.Active = heroes.Length > 0;
        baseIcon.Object.Name = FirstName;
        foreach (var (icon, hero) in icons.Zip(heroes))
        {
            // As they stand on the field: the first one on the right.
            icon.Object.ToBack();
            // The &= does not stop early, so every icon is initialized even after one has returned
            // false.
            isFullyUsable &= icon.Initialize(hero.model, context.Vital, context.SpecialSkills, onInvoke);
        }
        recoveryButton.Clicked += onRecovery;
        // Recovery is offered when vitality is below full or at least one icon returned false.
        // With full vitality and only true results, there is nothing to recover.
        recoveryButton.Usable = context.Vital < BattleEngine.FullVitality || !isFullyUsable;
    }
}

/// <summary>The quest's targets, how many have been reached, and what that gives.</summary>
public class BattleSituationTargetWindow : Component
{
    const string Cleared = "2";

    // Of the bar over the targets that are not reached yet.
    static readonly float[] blackBarGridScales = [0.16f, 0.17f, 0.17f, 0.17f, 0.17f, 0.16f];

    [Scene] TargetModel[] targets;
    [Scene] AchievementModel[] achievements;
    [Scene] SceneObject blindBar;

    public void Initialize()
    {
        var shared = BattleEngine.Instance.Shared;
        int clearCount = 0;
        // Rows and entries are paired by position. An entry that is no dictionary uses up its row
        // but is neither filled in nor counted.
        foreach (var (row, entry) in targets.Zip(shared.questTarget))
        {
            if (entry is not { IsDictionary: true }) continue;
            var target = new QuestStage.Target(entry.dictionary);
            row.setup(target);
            row.WhiteningText();
            if (target.targetClear == Cleared) clearCount++;
        }
        // Rows without an entry are hidden: with 4 targets, the fifth row and those after it.
        foreach (var row in targets.Skip(shared.questTarget.Count)) row.Object.Active = false;

        var prizes = from entry in shared.rankPrize where entry is { IsDictionary: true } select new QuestStage.RankPrize(entry.dictionary);
        // The highest rankId takes the first row. This needs the finished clearCount: with 2
        // targets reached, a prize of 2 points counts as won and one of 3 does not.
        foreach (var (row, prize) in achievements.Zip(prizes.OrderByDescending(prize => prize.rankId))) row.setup(prize, clearCount >= prize.point);
        foreach (var row in achievements.Skip(shared.rankPrize.Count)) row.Object.Active = false;
        // The shares add up to 1, so the bar is full at 0 targets and gone at 6. After 2 targets
        // it keeps 1 - (0.16 + 0.17) = 0.67 of its width.
        blindBar.Scale = blindBar.Scale with { X = 1 - blackBarGridScales.Take(clearCount).Sum() };
    }
}
