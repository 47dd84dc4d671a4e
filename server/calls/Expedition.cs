namespace Server.Calls;

/// <summary>Decks that travel on their own for some time.</summary>
sealed class Expedition : CallGroup
{
    // Results in the client's numbers.
    const int Failure = 1, Success = 2, GreatSuccess = 3;
    // A deck on its way, and one that has come back.
    const int Away = 1, Back = 2;

    sealed record Journey(int Id, int Tab, string Name, string Area, int Minutes, int Money, int Level, Goods Gives, Goods Great, string Description);

    List<Town.Travel> Travels => Me.Of<Town>().Travels;
    Journey Find(int id) => World.Tables.Rows<Journey>("expeditions").FirstOrDefault(journey => journey.Id == id) ?? throw new Refusal($"no expedition {id}");
    public static bool IsKnown(World world, int id) => world.Tables.Rows<Journey>("expeditions").Any(journey => journey.Id == id);
    bool IsTaken(Journey journey) => Travels.Any(travel => Find(travel.Id).Tab == journey.Tab);
    Town.Travel Running(int id) => Travels.Find(travel => travel.Id == id) ?? throw new Overtaken("no deck is there");

    const int SecondDeck = 1;

    IEnumerable<Owned> Spare(Town town) => Me.Roster.Heroes.Where(hero => hero.Soul > 0 && town.Where(hero.Seq) == 0 && !Me.Decks.Exists(deck => deck.Slots.Contains(hero.Seq)));

    /// <summary>Whether the first journey can be paid, and a second deck can go.</summary>
    public bool CanBegin => Me.Of<Town>() is { Travels.Count: 0 } town && Me.Purse.Money >= World.Tables.Rows<Journey>("expeditions")[0].Money && (town.CanSetOut(Me, SecondDeck) || Levels(SecondDeck) == 0 && Spare(town).Any());

    /// <summary>Fills the second deck with those who are at home, if nobody is in it.</summary>
    public void Prepare()
    {
        if (Levels(SecondDeck) > 0) return;
        foreach (var (slot, hero) in Spare(Me.Of<Town>()).OrderByDescending(hero => hero.Level).Take(Deck.MostMembers).ToList().Index()) Me.Decks[SecondDeck].Slots[slot] = hero.Seq;
        Me.DeckMoved(SecondDeck);
    }

    public object GetExpeditionList() => new { expeditions = World.Tables.Rows<Journey>("expeditions").Select(Json), status = Status(), userOpen = User.Opened(Me) };

    object Json(Journey journey) => new
    {
        expeditionId = journey.Id.ToString(),
        expeditionName = journey.Name,
        badge = Badge(journey.Id),
        difficulty = 1 + journey.Level / 60,
        tabId = journey.Tab,
        needMoney = journey.Money,
        needTime = journey.Minutes * 60,
        areaName = journey.Area,
        mapImage = "bg_japan",
        journey.Description,
        conditions = new[] { $"レベルの合計 {journey.Level} 以上で必ず成功" },
        successPrize = Prizes(journey.Gives),
        greatSuccessPrize = Prizes(journey.Great),
    };

    // 0 without a success so far, 1 where nobody has been, 2 after a success, 3 after a great one.
    int Badge(int id) => !Me.Of<Town>().Journeys.TryGetValue(id, out var best) ? 1 : best == Failure ? 0 : best;

    IEnumerable<object> Prizes(Goods goods) => goods.All.Select((good, i) => good.Kind.StartsWith("resource")
        ? (object)new { displayOrder = i + 1, resourceNumber = good.Kind[^1] - '0', resourceQuantity = good.Count }
        : new { displayOrder = i + 1, itemId = good.ItemId.ToString(), iconId = good.Icon(World).ToString(), itemQuantity = good.Count, itemName = good.Name(World) });

    IEnumerable<object> Status() => Travels.Select(travel =>
    {
        var (journey, left) = (Find(travel.Id), travel.BackAt.Left);
        return new
        {
            expeditionId = journey.Id.ToString(),
            expeditionName = journey.Name,
            tabId = journey.Tab,
            deck = Group<Deck>().Get(travel.Deck),
            state = left > 0 ? Away : Back,
            situation = left > 0 ? "道を急いでいます" : "帰ってきました",
            needTime = journey.Minutes * 60,
            restTime = left,
            completeAt = travel.BackAt.End.Wire(),
        };
    });

    int Levels(int deck) => deck >= 0 && deck < Me.Decks.Count ? Me.Decks[deck].Slots.Where(seq => seq != 0).Sum(seq => Me.Hero(seq).Level)
        : throw new Refusal($"no deck {deck}");
    /// <summary>In hundredths. Nobody comes home from the first journey with empty hands.</summary>
    int Chance(Journey journey, int levels) => Me.Of<Town>().Journeys.Values.All(best => best == Failure) ? 100 : Math.Min(100, 100 * levels / journey.Level);

    /// <summary>1 low, 2 middling, 3 high.</summary>
    public object EstimateProbability(int id, int deck) =>
        new { probability = Chance(Find(id), Levels(deck)) switch { < 50 => 1, < 100 => 2, _ => 3 }, jobCheck = 1, totalLevel = Levels(deck) };

    public object Depart(int id, int deck, long money)
    {
        var journey = Find(id);
        if (!Me.Of<Town>().CanSetOut(Me, deck) || IsTaken(journey) || money != journey.Money || Me.Purse.Money < money) throw new Overtaken("the deck cannot set out");
        Me.PayMoney(journey.Money);
        Travels.Add(new() { Id = id, Deck = deck, BackAt = ReadyAt.In(journey.Minutes * 60) });
        Me.Of<Town>().Journeys.TryAdd(id, Failure);
        Me.Learned(Tutorial.FirstExpedition);
        Me.DeckMoved(deck);
        return Status().ToList();
    }

    public object SkipWait(int id, long shown)
    {
        var travel = Running(id);
        var rushed = Group<Facility>().Rush(travel.BackAt, shown);
        return rushed(new { status = Status() });
    }

    public object ForceReturn(int id)
    {
        var travel = Running(id);
        // Whoever is back by now keeps what he brings.
        if (travel.BackAt.Left > 0)
        {
            Travels.Remove(travel);
            Me.DeckMoved(travel.Deck);
        }
        return Status().ToList();
    }

    public object Complete(int id)
    {
        var (travel, journey) = (Running(id), Find(id));
        if (travel.BackAt.Left > 0) return new { status = Status().ToList() };
        Travels.Remove(travel);
        Me.DeckMoved(travel.Deck);
        Me.Count("expeditions");
        var luck = Luck.Of(100, id, Me.Of<Tally>().Counts["expeditions"]);
        var result = luck >= Chance(journey, Levels(travel.Deck)) ? Failure : luck < 25 ? GreatSuccess : Success;
        var won = result switch { Failure => Goods.None, Success => journey.Gives, _ => journey.Gives.With(journey.Great) };
        Me.Of<Town>().Journeys[id] = Math.Max(result, Me.Of<Town>().Journeys.GetValueOrDefault(id));
        Me.Receive(won);
        var experience = journey.Minutes * 4L;
        var gained = Me.Learn(journey.Minutes);
        return new
        {
            status = Status().ToList(),
            result = new
            {
                expeditionId = journey.Id.ToString(),
                expeditionName = journey.Name,
                deckIndex = travel.Deck,
                resultId = result,
                playerExp = journey.Minutes,
                cardExp = experience,
                prizeResource = won.Amounts(),
                bonusResource = new { },
                prizeItem = won.Things.Select(good => new { itemId = good.Id, itemName = good.Name(World), iconId = good.Icon(World), itemQuantity = good.Count }),
                userLevel = new { diffUserLevel = gained, isResourceLimit = false },
                growthCards = Me.Decks[travel.Deck].Slots.Where(seq => seq != 0).Select(seq => Cards.Grow(Me, Me.Hero(seq), experience)).ToList(),
            },
        };
    }
}
