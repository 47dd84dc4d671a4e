using Tarnesk.Models;

namespace Tarnesk.Battle;

/// <summary>All who take part in the battle, by the numbers that scripts call them.</summary>
public class UnitManager
{
    // Whoever is as large as that needs room.
    const long BossJob = 502;
    const float BossZoom = 0.78f;
    const int FirstBossDemo = 3;

    readonly List<BattleUnit> units = [];
    bool isBoss;

    /// <summary>For the first round of a battle.</summary>
    public void Create(JsonCollection unitsJson)
    {
        var engine = BattleEngine.Instance;
        engine.BattleUI.Reset();
        isBoss = engine.Shared is { IsDemo: true, DemoCount: >= FirstBossDemo };
        foreach (var raw in unitsJson)
        {
            var unit = UnitFactory.CreateUnit(raw.dictionary);
            units.Add(unit);
            if (unit.model.jobId == BossJob) isBoss = true;
        }
        if (isBoss) BattleCamera.Instance.Zoom(BossZoom);
        foreach (var unit in units) unit.Initialize(isBoss);
    }

    /// <summary>For every later round: who is still there keeps figure and place.</summary>
    public void UpdateUnits(JsonCollection unitsJson)
    {
        if (unitsJson == null) return;
        var before = units.ToArray();
        for (int i = 0; i < unitsJson.Count; i++)
        {
            var record = new Unit(unitsJson[i].dictionary);
            if (i >= units.Count) units.Add(Enter(record));
            else if (IsSame(units[i], record))
            {
                units[i].UpdateIndicator(record);
                units[i].Settle();
            }
            else
            {
                units[i].Dispose();
                units[i] = Enter(record);
            }
        }
        while (units.Count > unitsJson.Count) units.Pop().Dispose();
        // Whoever has left takes the panel along.
        if (!before.Except(units).Any()) return;
        BattleEngine.Instance.BattleUI.Reset();
        foreach (var unit in units) unit.UpdateIndicator();
    }

    /// <summary>Those of a reply who are not on the field yet.</summary>
    public IEnumerable<Unit> GetNew(JsonCollection unitsJson) =>
        (unitsJson ?? []).Select(raw => new Unit(raw.dictionary)).Where((record, i) => i >= units.Count || !IsSame(units[i], record));

    public void Reload(JsonCollection units)
    {
        Clear();
        Create(units);
    }

    public void Clear()
    {
        foreach (var unit in units) unit.Dispose();
        units.Clear();
    }

    /// <summary>Makes the heroes ready for another try.</summary>
    public void Reset()
    {
        foreach (var unit in units) if (!unit.isLeft) unit.Reset();
    }

    public BattleUnit[] GetAll() => [.. units];
    public BattleUnit[] GetAll(string side) => [.. units.Where(unit => unit.side == side)];

    /// <summary>The first one for a number that nobody has.</summary>
    public BattleUnit Get(int index) => units[index >= 1 && index < units.Count ? index : 0];

    public BattleUnit Get(string side, long slot) => units.Find(unit => unit.side == side && unit.slot == slot);
    public BattleUnit GetLeader(string side) => units.Find(unit => unit.side == side && unit.leader);
    public int GetIndex(BattleUnit unit) => units.IndexOf(unit);
    public bool Contains(string side, long slot) => Get(side, slot) != null;
    public bool Exists(Predicate<BattleUnit> match) => units.Exists(match);

    BattleUnit Enter(Unit record)
    {
        var unit = UnitFactory.CreateUnit(record);
        unit.Initialize(isBoss);
        return unit;
    }

    static bool IsSame(BattleUnit unit, Unit record) => unit.slot == record.slot && unit.side == record.side && unit.cardId == record.cardId;
}

public static class UnitFactory
{
    // Has a second body behind it.
    const long TwoBodiedJob = 209;

    public static BattleUnit CreateUnit(JsonDictionary raw) => CreateUnit(new Unit(raw));

    public static BattleUnit CreateUnit(Unit unit)
    {
        if (unit == null) return null;
        var engine = BattleEngine.Instance;
        var panel = engine.BattleUI.GetPanel(unit);
        panel?.UpdateState(unit);
        var board = engine.Resources.unitPrefab.Object.Copy(engine.World).Get<BattleUnitBoard>();
        if (unit.jobId == TwoBodiedJob) engine.Resources.subBoardPrefab.Copy(board.Object);
        return new(unit, panel, board);
    }
}
