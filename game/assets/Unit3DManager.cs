/*
 * Puts a copy of a prefab into a container for each card and lets its UVAnimationTester show the
 * hero. Set3DModel rebuilds the whole formation, while Change3DModel renews only the given slots
 * through Renew; both finish in CompleteLoading, which sorts the figures and reports to
 * loadingCompleteEvent. The slot of a card is the index for position, figure and icon alike. The
 * leader is remembered in leaderSlot, so that his icon can return after the figures were hidden.
 */
using Tarnesk.Battle;
using Tarnesk.Development;
using Tarnesk.Models;

namespace Tarnesk;

// Shows the cards of a deck as figures in their formation.
public class Unit3DManager : Component
{
    public static class Constants
    {
        // Three in front, three behind, by slot.
        public static readonly Vector2[] Positions = [new(-117, -101), new(-226, -130), new(-334, -158), new(-199, -51), new(-308, -80), new(-416, -108)];
    }

    // Those behind are drawn first.
    static readonly int[] drawingOrder = [3, 4, 5, 0, 1, 2];

    [Scene] SceneObject unit3DPrefab;
    [Scene] SceneObject unit3DContainer;
    [Scene] TroopIconManager troopIconManager;

    /// <summary>
    /// Null where a slot is empty. The length follows Positions, but a new position also needs its
    /// slot in drawingOrder, or CompleteLoading will not sort its figure.
    /// </summary>
    readonly SceneObject[] unit3DObjs = new SceneObject[Constants.Positions.Length];
    long leaderSlot = -1;
    bool isLoading;

    public Action loadingCompleteEvent { get; set; } = () => { };

    /// <summary>
    /// True only during Set3DModel; Change3DModel does not raise it and reports its end through
    /// loadingCompleteEvent alone.
    /// </summary>
    public bool GetIsLoading() => isLoading;

    public IEnumerator Set3DModel(Deck deck)
    {
        isLoading = true;
        Remove3DModel();
        troopIconManager.Initialize();
        yield return Creates3DUnit(deck.cards);
        CompleteLoading();
    }

    // After two cards have changed places.
    public IEnumerator Change3DModel(Deck deck, int beforeIndex, int afterIndex) => Renew(deck, beforeIndex, afterIndex);
    public IEnumerator Change3DModel(Deck deck, int index) => Renew(deck, index);

    public IEnumerator Creates3DUnit(List<Card> cards)
    {
        if (cards == null) yield break;
        // On this object: the figures may be hidden just now.
        var loading = cards.Where(card => card.slot >= 0 && card.slot < unit3DObjs.Length).Select(card => Run(Create3DUnit(card))).ToArray();
        // ToArray has already started a routine for every card, so they load side by side and this
        // only waits for the last.
        foreach (var unit in loading) yield return unit;
    }

    /// <summary>
    /// Needs a slot from 0 to 5, which Creates3DUnit checks beforehand. Side 1 makes the figure
    /// look to the right.
    /// </summary>
    public IEnumerator Create3DUnit(Card card)
    {
        yield return Place(card).PlayWait(card, 1, "idle");
    }

    public void Remove3DModel()
    {
        // Copied to an array first, because DestroyNow changes the children that are being walked
        // through.
        foreach (var unit in unit3DContainer.Children.Where(unit => unit != unit3DPrefab && unit.GetBelow<UVAnimationTester>() != null).ToArray()) unit.DestroyNow();
        Array.Clear(unit3DObjs);
        leaderSlot = -1;
    }

    public void DeleteSelect3DModel(Deck deck, int index)
    {
        Delete(index);
        ShowLeader(deck);
    }

    public void Show3DModel()
    {
        unit3DContainer.Active = true;
        if (leaderSlot >= 0) troopIconManager.Setup((int)leaderSlot, true, true);
    }

    public void Hide3DModel()
    {
        unit3DContainer.Active = false;
        troopIconManager.Initialize();
    }

    IEnumerator Renew(Deck deck, params int[] slots)
    {
        // The old figures go first, since Place overwrites the entry and would leave them in the
        // container. After a change of 0 and 4 both are deleted, then the cards that now hold
        // these slots are built; a slot without a card stays empty.
        foreach (int slot in slots) Delete(slot);
        ShowLeader(deck);
        foreach (var card in deck.cards.FindAll(card => slots.Contains((int)card.slot))) yield return Create3DUnit(card);
        CompleteLoading();
    }

    UVAnimationTester Place(Card card)
    {
        var unit = unit3DPrefab.Copy(unit3DContainer);
        (unit.Position, unit.Scale) = (Constants.Positions[card.slot], Vector2.One);
        unit3DObjs[card.slot] = unit;
        MarkLeader(card);
        return unit.GetBelow<UVAnimationTester>();
    }

    // Somebody who did not move may lead now.
    void ShowLeader(Deck deck)
    {
        troopIconManager.Initialize();
        leaderSlot = -1;
        if (deck.cards.Find(card => card.leader) is { } leader) MarkLeader(leader);
    }

    void MarkLeader(Card card)
    {
        troopIconManager.Setup((int)card.slot, true, card.leader);
        if (card.leader) leaderSlot = card.slot;
    }

    void Delete(int slot)
    {
        unit3DObjs[slot]?.Destroy();
        unit3DObjs[slot] = null;
    }

    void CompleteLoading()
    {
        // Each one moves in front of those before it, so slot 2 ends up on top. New copies break
        // this order, hence the sorting after every load.
        foreach (int slot in drawingOrder) unit3DObjs[slot]?.ToFront();
        isLoading = false;
        loadingCompleteEvent();
    }
}

/// <summary>
/// Only adds the loads to the caller's unifier, which has to be waited for. These are idle sheets;
/// the pause sheets of PlayStill are loaded separately.
/// </summary>
public static class Unit3DHelper
{
    // Loads the sheets of standing heroes ahead.
    public static void LoadUnifier(CoroutineUnifier unifier, List<Card> cards, int isFront)
    {
        var sheets = SpriteSheetService.Instance;
        var side = isFront != 0 ? "left" : "right";
        foreach (var card in cards)
        {
            unifier.Add(sheets.LoadSpriteSheet(MotionHelper.GetDir(card, side), "idle"));
            foreach (var row in MotionHelper.GetDefaultLayers(card.cardId, MotionHelper.JobOf(card.cardId), card.jobRank, card.jobType, card.gender, side))
                unifier.Add(sheets.LoadSpriteSheet(MotionHelper.GetWeaponDir(card, side, row.layer), "idle", row.layer));
        }
    }
}
