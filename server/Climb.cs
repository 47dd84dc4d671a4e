using System.Text.Json.Serialization;

namespace Server;

/// <summary>
/// The way up the tower of a hundred floors, for one crew. Its wounds stay until the next morning, when it may be chosen anew, and every Monday the climb begins at the
/// first floor. Both come when the player next stands before the tower: until then an open floor can be fought to its end.
/// </summary>
sealed class Climb
{
    public const int MostCrew = 20;
    const int SkipBelowRecord = 5;

    public DateOnly Week { get; set; }
    public DateOnly Day { get; set; }
    /// <summary>The one to fight next, one above the top when all are done.</summary>
    public int Floor { get; set; } = 1;
    public int Record { get; set; }
    public int Rounds { get; set; }
    public long Amulets { get; set; }
    public bool Anonymous { get; set; }
    /// <summary>The player has been told what the tower is.</summary>
    public bool Known { get; set; }
    /// <summary>The chosen heroes with the life that they have left.</summary>
    public Dictionary<long, int> Crew { get; set; } = [];
    public bool Chosen { get; set; }
    public bool Skipped { get; set; }
    public Formation Deck { get; set; } = new() { Strategy = Strategy.First };
    public BattleRecord? Battle { get; set; }
    /// <summary>How the week before ended.</summary>
    public int LastFloor { get; set; }
    public int LastRounds { get; set; }

    public static Climb Of(Player me)
    {
        var climb = me.Of<Climb>();
        if (climb.Week == default) (climb.Week, climb.Day) = (Clock.Monday, Clock.Today);
        // Who has left the card box has left the crew.
        foreach (var gone in climb.Crew.Keys.Where(seq => me.Find(seq) is null).ToList())
        {
            climb.Crew.Remove(gone);
            climb.Deck.Slots = [.. climb.Deck.Slots.Select(seq => seq == gone ? 0 : seq)];
        }
        return climb;
    }

    /// <summary>Nobody is bound for longer than the crew is chosen for.</summary>
    public bool Has(long seq) => IsBound && Crew.ContainsKey(seq);

    bool IsBound => Chosen && (Day == Clock.Today || Battle is not null);
    bool wasBound;

    /// <summary>In the morning the crew is free, also while the game runs and nobody looks at the tower.</summary>
    public void Renew(Player me)
    {
        if (wasBound && !IsBound) foreach (var seq in Crew.Keys) me.Changed(seq);
        wasBound = IsBound;
    }

    /// <summary>The tower has been built anew since the player last stood before it.</summary>
    [JsonIgnore]
    public bool IsOver => Week != Clock.Monday && Battle is null;

    /// <summary>Who has merely gone in and not fought yet may still change his mind.</summary>
    [JsonIgnore]
    public bool IsFighting => Battle is { Steps.Count: > 0 };

    public void BeginWeek()
    {
        var isLast = Week == Clock.Monday.AddDays(-7);
        (LastFloor, LastRounds) = isLast ? (Floor - 1, Rounds) : (0, 0);
        (Week, Floor, Rounds, Skipped) = (Clock.Monday, 1, 0, false);
    }

    public void BeginDay(Player me)
    {
        foreach (var seq in Crew.Keys.ToList()) me.Changed(seq);
        (Day, Chosen) = (Clock.Today, false);
    }

    // ---- crew and deck

    public static int Life(Player me, long seq) => Cards.Full(me, me.Hero(seq)).Life;

    public void Choose(Player me, long[] seqs)
    {
        foreach (var seq in seqs.Concat(Crew.Keys)) me.Changed(seq);
        (Crew, Chosen) = (seqs.Distinct().ToDictionary(seq => seq, seq => Life(me, seq)), true);
        Deck.Slots = [.. Deck.Slots.Select(seq => seqs.Contains(seq) ? seq : 0)];
        Lead();
    }

    /// <summary>Somebody of the deck leads it.</summary>
    public void Lead()
    {
        if (Deck.Slots[Deck.Leader] == 0) Deck.Leader = Math.Max(0, Array.FindIndex(Deck.Slots, seq => seq != 0));
    }

    public List<Fighter> Members(Player me) => [.. Deck.Slots.Index().Where(place => place.Item != 0 && Crew.GetValueOrDefault(place.Item) > 0)
        .Select(place => Guide.Fighter(me, me.Hero(place.Item), place.Index, place.Index == Deck.Leader, Crew[place.Item], Deck.Strategy))];

    // ---- floors

    /// <summary>Once a week, to a few floors below the best that the player has reached.</summary>
    [JsonIgnore]
    public bool CanSkip => !Skipped && !IsFighting && SkipsTo >= Floor;
    [JsonIgnore]
    public int SkipsTo => Record - SkipBelowRecord;

    /// <summary>A floor that is open stays as it stands.</summary>
    public void Enter(Player me)
    {
        if (Battle is not null) return;
        var (tower, members) = (new Tower(me.World), Members(me));
        if (members.Count == 0) throw new Overtaken("nobody can fight");
        Battle = new() { Seed = Floor + 131 * Rounds, Vitality = 40, IsBare = true, Start = tower.Affected(Floor, [.. members, .. tower.Enemies(Floor)]) };
    }

    /// <summary>The floors up to that one are behind the player. Returns them, since those that were passed over are told of by themselves.</summary>
    public List<int> Pass(Player me, int floor)
    {
        List<int> floors = [.. Enumerable.Range(Floor, floor - Floor + 1)];
        foreach (var one in floors)
        {
            me.Receive(new Tower(me.World).Gives(one));
            Amulets += Tower.Amulets(one);
        }
        me.Count("floors", floors.Count);
        Floor = floor + 1;
        Record = Math.Max(Record, floor);
        return floors;
    }

    public void Win(Player me, Battle battle)
    {
        Rounds += battle.Round;
        me.Count("battles");
        me.Count("enemies", battle.Units.Count(unit => unit.IsLeft));
        me.Of<Merits>().Fight(battle.Units.Where(unit => unit.Seq != 0));
    }

    /// <summary>What the crew has lost in the battle stays lost; tells whether somebody fell.</summary>
    public bool Wound(Battle battle)
    {
        foreach (var unit in battle.Units.Where(unit => unit.Seq != 0)) Crew[unit.Seq] = unit.Life;
        Battle = null;
        return battle.Units.Any(unit => unit.Seq != 0 && !unit.Up);
    }
}
