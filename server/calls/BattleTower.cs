using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Whoever still stands in the tower of an old week is answered with false, until he has gone out before it.</summary>
sealed partial class BattleTower : CallGroup
{
    Climb Now => Climb.Of(Me);
    Tower Tower => new(World);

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
        if (isNewWeek) climb.BeginWeek();
        if (isNewWeek || isNewDay) climb.BeginDay(Me);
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
            lastResult = new { rank = climb.LastFloor == 0 ? 0 : 1 + Climber.Ranks(Me, lastWeek: true).FindIndex(climber => climber.IsMe), Me.Profile.Nickname, completeTowerNumber = climb.LastFloor },
            towers = Enumerable.Range(1, Tower.Top).Select(floor => Storey(floor, climb.Floor)),
            monster = climb.Floor > Tower.Top ? null : Storey(climb.Floor, climb.Floor),
        };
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

    object Member(long seq) => new { cardSeqId = seq, durationId = 0, hp = Now.Chosen ? Now.Crew.GetValueOrDefault(seq, Climb.Life(Me, seq)) : Climb.Life(Me, seq), confirmed = Now.Has(seq) ? 1 : 0 };

    /// <summary>In the morning those of the day before, to be chosen again.</summary>
    public object GetCrew() => Now.Crew.Keys.Select(Member);
    public object GetRecommended() => Me.Roster.Heroes.Where(hero => hero.GuestUntil == 0).OrderByDescending(hero => hero.Level).Take(Climb.MostCrew).Select(hero => Member(hero.Seq));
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
        if (Now.IsOver) return Over;
        // Asked for again after a lost answer.
        if (Now.Chosen && Now.Crew.Keys.ToHashSet().SetEquals(seqs)) return GetCrew();
        if (seqs.Length is 0 or > Climb.MostCrew || Now.Chosen || Now.Battle is not null || seqs.Any(seq => Me.Find(seq) is null)) throw new Overtaken("that is no crew");
        Now.Choose(Me, seqs);
        Me.Learned(Tutorial.Tower);
        return GetCrew();
    }

    public object GetDeck() => new
    {
        deckIndex = 0,
        strategyId = Now.Deck.Strategy.ToString(),
        strategyName = World.Tables.Rows<Strategy>("strategies").FirstOrDefault(one => one.Id == Now.Deck.Strategy)?.Name ?? "",
        skipFlag = Now.CanSkip,
        skipTowerNumber = Math.Max(0, Now.SkipsTo),
        cards = Now.Deck.Members.Select(Card),
    };

    /// <summary>While it fights the deck stays as it is.</summary>
    object Change(int slot, Action<Formation> change)
    {
        if (Now.IsOver) return Over;
        if (slot is < 0 or >= 6) throw new Refusal("there is no such place");
        if (!Now.IsFighting)
        {
            change(Now.Deck);
            Now.Battle = null;
        }
        Now.Lead();
        return GetDeck();
    }

    public object SetSlot(int slot, long seq) => Change(slot, deck =>
    {
        var before = Array.IndexOf(deck.Slots, seq);
        // Whoever falls keeps his place, or changes it.
        if (before < 0 && Now.Crew.GetValueOrDefault(seq) == 0) throw new Overtaken("the hero is not in the crew, or has fallen");
        if (before < 0 && deck.Slots[slot] == 0 && deck.Members.Count() == Formation.MostMembers) throw new Overtaken("the deck is full");
        if (before >= 0) deck.Slots[before] = deck.Slots[slot];
        deck.Slots[slot] = seq;
    });

    public object UnsetSlot(int slot, long seq) => Change(slot, deck => deck.Slots[slot] = 0);
    public object UnsetAll() => Change(0, deck => deck.Slots = new long[6]);
    public object SetLeader(int slot) => Change(slot, deck => deck.Leader = slot);
    public object SetStrategy(int strategy) => Change(0, deck => deck.Strategy = Me.Of<Town>().Strategies.Contains(strategy) ? strategy : throw new Refusal("nobody knows that strategy"));
}
