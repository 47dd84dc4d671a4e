using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>
/// A tower of a hundred floors for one crew. Its wounds stay until the next morning, when it may be chosen anew, and every Monday the climb begins at the
/// first floor. Both come when the player next stands before the tower: until then an open floor can be fought to its end, and every other call
/// of an old week is answered with false.
/// </summary>
sealed partial class BattleTower : CallGroup
{
    const int MostCrew = 20, SkipBelowRecord = 5;

    internal sealed class Climb
    {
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

        /// <summary>Nobody is bound for longer than the crew is chosen for.</summary>
        public bool Has(long seq) => Chosen && (Day == Clock.Today || Battle is not null) && Crew.ContainsKey(seq);
    }

    Tower Tower => new(World);

    Climb Now
    {
        get
        {
            var climb = Me.Of<Climb>();
            if (climb.Week == default) (climb.Week, climb.Day) = (Clock.Monday, Clock.Today);
            // Who has left the card box has left the crew.
            foreach (var gone in climb.Crew.Keys.Where(seq => Me.Find(seq) is null).ToList())
            {
                climb.Crew.Remove(gone);
                climb.Deck.Slots = [.. climb.Deck.Slots.Select(seq => seq == gone ? 0 : seq)];
            }
            return climb;
        }
    }

    /// <summary>The tower has been built anew since the player last stood before it.</summary>
    bool IsOver => Now.Week != Clock.Monday && Now.Battle is null;

    /// <summary>Who has merely gone in and not fought yet may still change his mind.</summary>
    bool IsFighting => Now.Battle is { Steps.Count: > 0 };

    static JsonNode Over => JsonValue.Create(false);

    internal override object AtHome => new { hasBattleTower = Now.Battle is not null };

    // ---- before the tower

    public object GetInformation()
    {
        var climb = Now;
        // A floor that was fought to its end in another week, or whose result nobody fetched.
        if (climb.Battle is not null && (Fight().Won is not null || climb.Week != Clock.Monday))
            GiveUp();
        // The morning comes when the floor that is open has been fought for.
        var (isNewWeek, isNewDay, isKnown) = (climb.Week != Clock.Monday, climb.Day != Clock.Today && climb.Battle is null, climb.Known);
        if (isNewWeek) BeginWeek(climb);
        if (isNewWeek || isNewDay) BeginDay(climb);
        climb.Known = true;

        var end = Clock.Monday.AddDays(7).Begins();
        return new
        {
            amuletsCount = climb.Amulets,
            resetRestTime = Clock.Left(end),
            startDate = Clock.Monday.Begins().Wire(),
            endDate = end.Wire(),
            resetAt = (isNewWeek || !isNewDay ? end : Clock.Today.AddDays(1).Begins()).Wire(),
            crewConfirmed = climb.Chosen ? 1 : 0,
            towerNumberRecord = climb.Record,
            initialAccess = isKnown ? 0 : 1,
            weeklyResetFlag = isKnown && isNewWeek ? 1 : 0,
            dailyResetFlag = isKnown && isNewDay && !isNewWeek ? 1 : 0,
            lastResult = new { rank = climb.LastFloor == 0 ? 0 : (int)Ranks(lastWeek: true).First(IsMine)["rank"]!, Me.Profile.Nickname, completeTowerNumber = climb.LastFloor },
            towers = Enumerable.Range(1, Tower.Top).Select(floor => Storey(floor, climb.Floor)),
            monster = climb.Floor > Tower.Top ? null : Storey(climb.Floor, climb.Floor),
        };
    }

    static void BeginWeek(Climb climb)
    {
        var isLast = climb.Week == Clock.Monday.AddDays(-7);
        (climb.LastFloor, climb.LastRounds) = isLast ? (climb.Floor - 1, climb.Rounds) : (0, 0);
        (climb.Week, climb.Floor, climb.Rounds, climb.Skipped) = (Clock.Monday, 1, 0, false);
    }

    void BeginDay(Climb climb)
    {
        foreach (var seq in climb.Crew.Keys.ToList()) Me.Changed(seq);
        (climb.Day, climb.Chosen) = (Clock.Today, false);
    }

    object Storey(int floor, int now)
    {
        var storey = Tower[floor];
        return new
        {
            battleTowerId = floor,
            towerNumber = floor,
            deckBackgroundId = storey.Place,
            status = floor < now ? 2 : floor == now ? 1 : 0,
            prizes = Tower.Prizes(floor),
            prizeCampaignFlg = Tower.IsFeast ? 1 : 0,
            visible = floor <= now,
            specialEffectDescription = storey.Effect,
            monsters = floor <= now ? Tower.Enemies(floor).Select(Tower.Json) : [],
        };
    }

    // ---- crew and deck

    object Member(long seq) => new { cardSeqId = seq, durationId = 0, hp = Now.Chosen ? Now.Crew.GetValueOrDefault(seq, Life(seq)) : Life(seq), confirmed = Now.Has(seq) ? 1 : 0 };
    int Life(long seq) => Cards.Full(Me, Me.Hero(seq)).Life;

    /// <summary>In the morning those of the day before, to be chosen again.</summary>
    public object GetCrew() => Now.Crew.Keys.Select(Member);
    public object GetRecommended() => Me.Roster.Heroes.OrderByDescending(hero => hero.Level).Take(MostCrew).Select(hero => Member(hero.Seq));
    public object GetCrewsAll() => Now.Crew.Keys.Select(Card);

    JsonNode Card(long seq)
    {
        var card = Wire.Node(Cards.Card(Me, Me.Hero(seq)));
        var slot = Array.IndexOf(Now.Deck.Slots, seq);
        (card["hp"], card["slot"], card["leader"], card["deck_index"]) = (Math.Min(Now.Crew[seq], (int)card["max_hp"]!), Math.Max(0, slot), slot >= 0 && slot == Now.Deck.Leader, 0);
        return card;
    }

    public bool NeedsCrew => !Now.Chosen;

    public object SetCrew(long[] seqs)
    {
        if (IsOver) return Over;
        // Asked for again after a lost answer.
        if (Now.Chosen && Now.Crew.Keys.ToHashSet().SetEquals(seqs)) return GetCrew();
        if (seqs.Length is 0 or > MostCrew || Now.Chosen || Now.Battle is not null || seqs.Any(seq => Me.Find(seq) is null)) throw new Overtaken("that is no crew");
        foreach (var seq in seqs.Concat(Now.Crew.Keys)) Me.Changed(seq);
        (Now.Crew, Now.Chosen) = (seqs.Distinct().ToDictionary(seq => seq, Life), true);
        Now.Deck.Slots = [.. Now.Deck.Slots.Select(seq => seqs.Contains(seq) ? seq : 0)];
        Led();
        Me.Learned(Tutorial.Tower);
        return GetCrew();
    }

    int SkipsTo => Now.Record - SkipBelowRecord;

    public object GetDeck() => new
    {
        deckIndex = 0,
        strategyId = Now.Deck.Strategy.ToString(),
        strategyName = World.Tables.Rows<Strategy>("strategies").FirstOrDefault(one => one.Id == Now.Deck.Strategy)?.Name ?? "",
        skipFlag = !Now.Skipped && !IsFighting && SkipsTo >= Now.Floor,
        skipTowerNumber = Math.Max(0, SkipsTo),
        cards = Now.Deck.Slots.Where(seq => seq != 0).Select(Card),
    };

    /// <summary>While it fights the deck stays as it is.</summary>
    object Change(int slot, Action<Formation> change)
    {
        if (IsOver) return Over;
        if (slot is < 0 or >= 6) throw new Refusal("there is no such place");
        if (!IsFighting)
        {
            change(Now.Deck);
            Now.Battle = null;
        }
        return Led();
    }

    public object SetSlot(int slot, long seq) => Change(slot, deck =>
    {
        var before = Array.IndexOf(deck.Slots, seq);
        // Whoever falls keeps his place, or changes it.
        if (before < 0 && Now.Crew.GetValueOrDefault(seq) == 0) throw new Overtaken("the hero is not in the crew, or has fallen");
        if (before < 0 && deck.Slots[slot] == 0 && deck.Slots.Count(one => one != 0) == 5) throw new Overtaken("the deck is full");
        if (before >= 0) deck.Slots[before] = deck.Slots[slot];
        deck.Slots[slot] = seq;
    });

    public object UnsetSlot(int slot, long seq) => Change(slot, deck => deck.Slots[slot] = 0);
    public object UnsetAll() => Change(0, deck => deck.Slots = new long[6]);
    public object SetLeader(int slot) => Change(slot, deck => deck.Leader = slot);
    public object SetStrategy(int strategy) => Change(0, deck => deck.Strategy = Me.Of<Town>().Strategies.Contains(strategy) ? strategy : throw new Refusal("nobody knows that strategy"));

    object Led()
    {
        var deck = Now.Deck;
        if (deck.Slots[deck.Leader] == 0) deck.Leader = Math.Max(0, Array.FindIndex(deck.Slots, seq => seq != 0));
        return GetDeck();
    }
}
