using System.Text.Json.Nodes;

namespace Server.Calls;

internal sealed record Neighbour(long Id, string Name, int Level, int Hero, int Floor, string Motto);

/// <summary>A tower of a hundred floors for one crew, whose wounds stay. It is built anew every week.</summary>
internal sealed class BattleTower : CallGroup
{
    private const int Top = 100, MostCrew = 20, AmuletsPerFloor = 2, AmuletPrice = 5;
    private const string Effect = "なし", Scene = "field", Music = "bgm_005";

    internal sealed class Climb
    {
        public DateOnly Week { get; set; }
        public int Floor { get; set; } = 1;
        public int Record { get; set; }
        public int Rounds { get; set; }
        public long Amulets { get; set; }
        public bool Anonymous { get; set; }
        /// <summary>The chosen heroes with the life that they have left.</summary>
        public Dictionary<long, int> Crew { get; set; } = [];
        public Formation Deck { get; set; } = new();
        public BattleRecord? Battle { get; set; }
    }

    private Climb Now
    {
        get
        {
            var climb = Me.Of<Climb>();
            if (climb.Week != Clock.Monday) (climb.Week, climb.Floor, climb.Rounds, climb.Crew, climb.Deck, climb.Battle) = (Clock.Monday, 1, 0, [], new(), null);
            // Who has left the card box has left the crew.
            foreach (var gone in climb.Crew.Keys.Where(seq => Me.Find(seq) is null).ToList())
            {
                climb.Crew.Remove(gone);
                climb.Deck.Slots = [.. climb.Deck.Slots.Select(seq => seq == gone ? 0 : seq)];
            }
            return climb;
        }
    }

    internal override object AtHome => new { hasBattleTower = false };

    // ---- the tower

    /// <summary>Every tenth floor has a lord, and higher up one of the strange beasts is on each.</summary>
    private IEnumerable<Fighter> Enemies(int floor)
    {
        var small = World.Enemies.Values.Where(enemy => enemy.Floor == 1).ToList();
        var strange = World.Enemies.Values.Where(enemy => enemy.Floor > 1 && enemy.Floor <= floor).ToList();
        var lord = World.Enemies.Values.First(enemy => enemy.Id / 10000000 == 5);
        for (var slot = 0; slot < Math.Min(5, 2 + floor / 15); slot++)
            yield return Guide.Fighter(slot == 0 && floor % 10 == 0 ? lord : slot == 1 && strange.Count > 0 ? strange[floor % strange.Count] : small[(floor + slot) % small.Count],
                slot, slot == 0, 3 + floor);
    }

    private IEnumerable<JsonObject> Monsters(int floor) => Enemies(floor).Select(enemy => enemy.Json());

    private object Prize(int floor) => new
    {
        itemId = floor % 10 == 0 ? 17010001 : 16010001,
        itemName = World.Items[floor % 10 == 0 ? 17010001 : 16010001].Name,
        itemIconId = World.Items[floor % 10 == 0 ? 17010001 : 16010001].Icon,
        prizeType = floor % 10 == 0 ? 2 : 1,
        quantity = 1,
    };

    public object GetInformation()
    {
        var climb = Now;
        var end = Clock.Monday.AddDays(7).Begins();
        return new
        {
            amuletsCount = climb.Amulets,
            resetRestTime = Clock.Left(end),
            startDate = Clock.Monday.Begins().Wire(),
            endDate = end.Wire(),
            resetAt = end.Wire(),
            crewConfirmed = climb.Crew.Count > 0 ? 1 : 0,
            towerNumberRecord = climb.Record,
            initialAccess = 0,
            towers = Enumerable.Range(1, Top).Select(floor => new
            {
                battleTowerId = floor,
                towerNumber = floor,
                deckBackgroundId = 1,
                status = floor < climb.Floor ? 2 : floor == climb.Floor ? 1 : 0,
                prizes = new[] { Prize(floor) },
                visible = floor <= climb.Floor,
                specialEffectDescription = Effect,
                monsters = floor <= climb.Floor ? Monsters(floor) : [],
            }),
            monster = new { battleTowerId = climb.Floor, towerNumber = climb.Floor, specialEffectDescription = Effect, monsters = Monsters(climb.Floor) },
        };
    }

    // ---- crew and deck

    private object Member(long seq) => new { cardSeqId = seq, durationId = 0, hp = Now.Crew.GetValueOrDefault(seq, Life(seq)),
        confirmed = Now.Crew.ContainsKey(seq) ? 1 : 0 };
    private int Life(long seq) => Cards.Full(Me, Me.Hero(seq)).Life;

    public object GetCrew() => Now.Crew.Keys.Select(Member);
    public object GetRecommended() => Me.Roster.Heroes.OrderByDescending(hero => hero.Level).Take(MostCrew).Select(hero => Member(hero.Seq));
    public object GetCrewsAll() => Now.Crew.Keys.Where(seq => Me.Find(seq) is not null).Select(Card);

    private JsonNode Card(long seq)
    {
        var card = Wire.Node(Cards.Card(Me, Me.Hero(seq)));
        card["hp"] = Now.Crew[seq];
        return card;
    }

    public object SetCrew(long[] seqs)
    {
        if (seqs.Length is 0 or > MostCrew || Now.Crew.Count > 0 || seqs.Any(seq => Me.Find(seq) is null)) return JsonValue.Create(false);
        Now.Crew = seqs.Distinct().ToDictionary(seq => seq, Life);
        return GetCrew();
    }

    public object GetDeck() => new
    {
        deckIndex = 0,
        strategyId = Now.Deck.Strategy.ToString(),
        strategyName = "",
        skipFlag = false,
        cards = Now.Deck.Slots.Select((seq, slot) => (seq, slot)).Where(place => place.seq != 0).Select(place =>
        {
            var card = Card(place.seq);
            (card["slot"], card["leader"], card["deck_index"]) = (place.slot, place.slot == Now.Deck.Leader, 0);
            return card;
        }),
    };

    private Formation Deck(int slot) => slot is >= 0 and < 6 && Now.Battle is null ? Now.Deck : throw new Refusal("the deck cannot be changed there");

    public object SetSlot(int slot, long seq)
    {
        var deck = Deck(slot);
        if (Now.Crew.GetValueOrDefault(seq) == 0) throw new Refusal("the hero is not in the crew");
        var before = Array.IndexOf(deck.Slots, seq);
        if (before >= 0) deck.Slots[before] = deck.Slots[slot];
        deck.Slots[slot] = seq;
        return Led();
    }

    public object UnsetSlot(int slot, long seq)
    {
        Deck(slot).Slots[slot] = 0;
        return Led();
    }

    public object UnsetAll()
    {
        Deck(0).Slots = new long[6];
        return Led();
    }

    public object SetLeader(int slot)
    {
        Deck(slot).Leader = slot;
        return Led();
    }

    public object SetStrategy(int strategy)
    {
        Deck(0).Strategy = strategy;
        return Led();
    }

    private object Led()
    {
        var deck = Now.Deck;
        if (deck.Slots[deck.Leader] == 0) deck.Leader = Math.Max(0, Array.FindIndex(deck.Slots, seq => seq != 0));
        return GetDeck();
    }

    // ---- a floor

    private Battle Fight() => new(Now.Battle ?? throw new Refusal("no floor is being fought for"));

    public object Enter(int floor)
    {
        var (climb, members) = (Now, Now.Deck.Slots.Select((seq, slot) => (seq, slot))
            .Where(place => place.seq != 0 && Now.Crew.GetValueOrDefault(place.seq) > 0).ToList());
        if (floor != climb.Floor || members.Count == 0) return JsonValue.Create(false);
        climb.Battle = new()
        {
            Seed = floor + 131 * climb.Rounds,
            Vitality = 40,
            Start = [.. members.Select(place => Guide.Fighter(Me, Me.Hero(place.seq), place.slot, place.slot == climb.Deck.Leader, climb.Crew[place.seq])),
                .. Enemies(floor)],
        };
        return Data();
    }

    private object Data() => new
    {
        battleTowerId = Now.Floor,
        towerNumber = Now.Floor,
        questName = $"第{Now.Floor}層",
        specialEffectDescription = Effect,
        skip = false,
        commands = new[] { new { id = $"tower{Now.Floor}_001", command = "battle", args = new[] { "", Scene, Music } } },
        units = Fight().UnitsJson,
        target = Array.Empty<object>(),
        rankPrize = Array.Empty<object>(),
    };

    public object Battle() => new { battleCount = 1 };
    public object StartRound() => Fight().StartRound();
    public object EndRound() => new JsonObject { ["win"] = Fight().EndRound(), ["has_next"] = false };

    public object Finish()
    {
        var (climb, battle) = (Now, Fight());
        if (battle.Won != true) throw new Refusal("the floor is not won");
        var dead = Wounds(battle);
        climb.Rounds += battle.Round;
        climb.Amulets += AmuletsPerFloor;
        var prize = Wire.Node(Prize(climb.Floor));
        Me.Receive((int)prize["item_id"]!);
        var floor = climb.Floor;
        climb.Floor = Math.Min(Top, floor + 1);
        climb.Record = Math.Max(climb.Record, floor);
        Me.Count("floors");
        return new
        {
            battleTowerId = floor,
            towerNumber = floor,
            deckBackgroundId = 1,
            prizes = new[] { prize },
            specialEffectDescription = Effect,
            nextBattleTowerId = climb.Floor,
            isDeadCard = dead ? 1 : 0,
            cards = climb.Deck.Slots.Where(seq => seq != 0).Select(Card),
            isNext = floor < Top ? 1 : 0,
            maxTowerNumber = Top,
            towerNumberRecord = climb.Record,
            totalRoundCount = climb.Rounds,
        };
    }

    /// <summary>What the crew has lost in the battle stays lost; tells whether somebody fell.</summary>
    private bool Wounds(Battle battle)
    {
        foreach (var unit in battle.Units.Where(unit => unit.Seq != 0)) Now.Crew[unit.Seq] = unit.Life;
        Now.Battle = null;
        return battle.Units.Any(unit => unit.Seq != 0 && !unit.Up);
    }

    public object GiveUp()
    {
        if (Now.Battle is not null) Wounds(Fight());
        return new { isCrewDead = Now.Crew.Values.All(life => life == 0) };
    }

    /// <summary>Floors are not skipped here.</summary>
    public object Skip() => JsonValue.Create(false);

    public object HasQuest() => JsonValue.Create(Now.Battle is not null);

    public object Restore() => Now.Battle is null ? JsonValue.Create(false) : new
    {
        @base = Data(),
        isBattle = true,
        lose = Fight().Won == false,
        battleCount = 1,
        hasNext = false,
        battleScenario = new { args = new[] { "", Scene, Music } },
    };

    // ---- ranking and shop

    public object GetRanking()
    {
        var main = Me.Find(Me.Profile.MainCard);
        var mine = Row(long.Parse(SampleServer.UserId), Me.Profile.Nickname, Server.Growth.Level(Me.Profile.Exp), main?.Id ?? 0, Now.Floor - 1, Now.Rounds,
            Now.Anonymous);
        var rows = World.Tables.Rows<Neighbour>("neighbours").Select(one => Row(one.Id, one.Name, one.Level, one.Hero, one.Floor, one.Floor * 4, false)).Append(mine)
            .OrderByDescending(row => (int)row["complete_tower_number"]!).ToList();
        for (var i = 0; i < rows.Count; i++) rows[i]["rank"] = i + 1;
        return new { dataStatus = 2, myRank = mine.DeepClone(), ranking = rows };
    }

    private static JsonNode Row(long id, string name, int level, int hero, int floor, int rounds, bool anonymous) => Wire.Node(new
    {
        userId = id,
        nickname = anonymous ? "名もなき旅人" : name,
        userLevel = level,
        mainCardId = hero,
        rarity = hero / 1000 % 10,
        completeTowerNumber = floor,
        roundCount = rounds,
        jobRank = 1,
        anonymousFlag = anonymous,
    });

    public object GetLastRanking() => GetRanking();

    public object GetRankersInfo(long user)
    {
        var other = World.Tables.Rows<Neighbour>("neighbours").FirstOrDefault(one => one.Id == user);
        return other is null ? new { ranking = ((JsonNode)Wire.Node(GetRanking()))["my_rank"]!.DeepClone(), crew = GetCrewsAll() }
            : new { ranking = Row(other.Id, other.Name, other.Level, other.Hero, other.Floor, other.Floor * 4, false), crew = (object)Array.Empty<object>() };
    }

    public object SetAnonymous(int mode)
    {
        Now.Anonymous = mode == 1;
        return new { };
    }

    private IEnumerable<Item> Goods => World.Items.Values.Where(item => item.Sub is 1701 or 1711 or 1601);

    public object GetLineup(int category) => category != 2 ? [] : Goods.Select(item => Items.Offer(item, category, 10, AmuletPrice));

    public object GetAllLineup() => Enumerable.Range(2, 3).ToDictionary(category => category.ToString(), GetLineup);

    public object Buy(int id, int count, Dictionary<string, long> shown)
    {
        if (count < 1 || Goods.All(item => item.Id != id) || Now.Amulets < (long)AmuletPrice * count || !Me.HasRoom(Server.Goods.Of(id, count))) throw new Refusal("it cannot be bought");
        Now.Amulets -= (long)AmuletPrice * count;
        Me.Receive(id, count);
        return new { amuletsCount = Now.Amulets };
    }

    public object ResetNews(JsonNode categories) => new { };
}
