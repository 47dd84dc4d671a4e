using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// The six places of a deck, as if seen from above, and the figures that stand on them. Turned around, the back row is in front.
/// <code>
/// places.Clicked += panel => …;   places.Hovered += ShowInfo;
/// places.Show(deck.cards);                        // who stands where
/// places.Suit(hero);                              // places that suit the hero pulse; null for none
/// </code>
/// </summary>
public class FormationField : Component
{
    // Jobs that suit every place; those below the first stand in front.
    const int AnyPlace = 104, AnyPlaceToo = 108;
    const float FigureScale = 0.55f, Lying = 80;

    [Scene] FormationDeckCard[] panels;
    [Scene] SceneObject uvAnimatorContainer, figure;
    [Scene] SceneObject[] charaPanelTrans;
    [Scene] TroopIconManager troopIconManager;
    [Scene] Color selected3DColor = new(1, 0.88f, 0.55f);
    /// <summary>Whether who has no life left lies on the ground, as in the tower, where wounds last.</summary>
    [Scene] bool showsFallen;

    /// <summary>The figures on show, by place.</summary>
    readonly Dictionary<int, DeckCardInfo> unitList = [];

    sealed record DeckCardInfo(SceneObject instance, long cardSeqId, bool front);

    public event Action<FormationDeckCard> Clicked;
    public event Action Hovered;

    public IReadOnlyList<FormationDeckCard> Panels => panels;
    public bool IsFront { get; private set; } = true;

    /// <summary>The place under the pointer.</summary>
    public FormationDeckCard Over { get; private set; }

    protected override void Created()
    {
        foreach (var panel in panels)
        {
            panel.Clicked += chosen => Clicked?.Invoke(chosen);
            panel.MouseOver += over => Hover(over);
            panel.MouseOut += left => Hover(Over == left ? null : Over);
        }
    }

    void Hover(FormationDeckCard panel)
    {
        Over = panel;
        Hovered?.Invoke();
    }

    /// <summary>Show has to follow.</summary>
    public void Turn() => IsFront = !IsFront;

    /// <summary>Those who still stand right stay; only the others are made anew. There is no figure for a place that the formation doesn't have.</summary>
    public void Show(List<Card> deck)
    {
        var members = deck.FindAll(member => member.slot >= 0 && member.slot < panels.Length);
        int Mirrored(int place) => IsFront ? place : panels.Length - 1 - place;
        for (int i = 0; i < panels.Length; i++)
        {
            int slot = Mirrored(i);
            panels[i].Setup(slot, members.Find(member => member.slot == slot));
        }
        foreach (var (slot, info) in unitList.ToArray())
        {
            if (members.Exists(member => member.slot == slot && member.cardSeqId == info.cardSeqId) && info.front == IsFront) continue;
            info.instance.Destroy();
            unitList.Remove(slot);
        }
        troopIconManager.Initialize();
        foreach (var member in members)
        {
            int slot = (int)member.slot;
            troopIconManager.Setup(slot, IsFront, member.leader);
            if (unitList.ContainsKey(slot)) continue;
            var unit = figure.Copy(uvAnimatorContainer);
            (unit.Position, unit.Scale) = (charaPanelTrans[Mirrored(slot)].Position, new(FigureScale));
            if (showsFallen && member is { maxHp: > 0, hp: <= 0 })
            {
                unit.Rotation = IsFront ? Lying : -Lying;
                unit.GetBelow<UVAnimationTester>().Pause(member, IsFront ? 1 : 0);
            }
            else unit.GetBelow<UVAnimationTester>().PlayNotAnimation(member, IsFront ? 1 : 0, "idle");
            unitList[slot] = new(unit, member.cardSeqId, IsFront);
        }
        // Who stands lower on the picture stands before the others.
        foreach (var info in unitList.Values.OrderByDescending(info => info.instance.Position.Y)) info.instance.ToFront();
    }

    public void Suit(Card hero)
    {
        foreach (var panel in panels) panel.SetTint(hero != null && panel.IsUsable && Suits(hero.jobId, panel.Slot));
    }

    static bool Suits(long jobId, int slot) => jobId is AnyPlace or AnyPlaceToo || jobId < AnyPlace == slot < DeckEditor.Slots / 2;

    /// <summary>The figure on a place, or none.</summary>
    public UVAnimationTester GetUVAnimator(int slot) => unitList.GetValueOrDefault(slot)?.instance.GetBelow<UVAnimationTester>();

    /// <summary>Lights up who is under the pointer or picked.</summary>
    public void TintFigures(int? pickedSlot)
    {
        foreach (var panel in panels) GetUVAnimator(panel.Slot)?.SetAnimatorsTint(panel == Over || pickedSlot == panel.Slot ? selected3DColor : Color.White);
    }
}
