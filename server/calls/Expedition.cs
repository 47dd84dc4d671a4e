namespace Server.Calls;

sealed class Expedition : CallGroup
{
    // A deck on its way, and one that has come back.
    const int Away = 1, Back = 2;

    Expeditions Rules => new(Me);

    public object GetExpeditionList() => new { expeditions = Rules.Routes.Select(Json), status = Status(), userOpen = User.Opened(Me) };

    object Json(Route route) => new
    {
        expeditionId = route.Id.ToString(),
        expeditionName = route.Name,
        badge = Badge(route.Id),
        difficulty = 1 + route.Level / 60,
        tabId = route.Tab,
        needMoney = route.Money,
        needTime = route.Minutes * 60,
        areaName = route.Area,
        mapImage = "bg_japan",
        route.Description,
        conditions = new[] { $"レベルの合計 {route.Level} 以上で必ず成功" },
        successPrize = Prizes(route.Gives),
        greatSuccessPrize = Prizes(route.Great),
    };

    // 0 without a success so far, 1 where nobody has been, 2 after a success, 3 after a great one.
    int Badge(int id) => !Me.Of<Town>().Journeys.TryGetValue(id, out var best) ? 1 : best == Expeditions.Failure ? 0 : best;

    IEnumerable<object> Prizes(Goods goods) => goods.All.Select((good, i) => good.Kind.StartsWith("resource")
        ? (object)new { displayOrder = i + 1, resourceNumber = good.Kind[^1] - '0', resourceQuantity = good.Count }
        : new { displayOrder = i + 1, itemId = good.ItemId.ToString(), iconId = good.Icon(World).ToString(), itemQuantity = good.Count, itemName = good.Name(World) });

    IEnumerable<object> Status() => Me.Of<Town>().Travels.Select(travel =>
    {
        var (route, left) = (Rules.Find(travel.Id), travel.BackAt.Left);
        return new
        {
            expeditionId = route.Id.ToString(),
            expeditionName = route.Name,
            tabId = route.Tab,
            deck = Group<Deck>().Get(travel.Deck),
            state = left > 0 ? Away : Back,
            situation = Situation(route, travel.BackAt),
            needTime = route.Minutes * 60,
            restTime = left,
            completeAt = travel.BackAt.End.Wire(),
        };
    });

    static string Situation(Route route, ReadyAt back) => (3 * back.Left / Math.Max(1, back.Seconds), back.Left) switch
    {
        (_, 0) => "帰ってきました",
        (>= 2, _) => "道を急いでいます",
        (1, _) => $"{route.Area}で、{route.Name}のさなかです",
        _ => "荷を背負って、里へ帰る道を歩いています",
    };

    /// <summary>1 low, 2 middling, 3 high.</summary>
    public object EstimateProbability(int id, int deck) =>
        new { probability = Rules.Chance(Rules.Find(id), deck) switch { < 50 => 1, < 100 => 2, _ => 3 }, jobCheck = 1, totalLevel = Rules.Levels(deck) };

    public object Depart(int id, int deck, long money)
    {
        var route = Rules.Find(id);
        if (!Rules.CanSetOut(route, deck) || money != route.Money || Me.Purse.Money < money) throw new Overtaken("the deck cannot set out");
        Rules.SetOut(route, deck);
        Me.Learned(Tutorial.FirstExpedition);
        return Status().ToList();
    }

    public object SkipWait(int id, long shown)
    {
        var rushed = Group<Facility>().Rush(Rules.Running(id).BackAt, shown);
        return rushed(new { status = Status() });
    }

    public object ForceReturn(int id)
    {
        // Whoever is back by now keeps what he brings.
        if (Rules.Running(id) is { BackAt.Left: > 0 } travel) Rules.Leave(travel);
        return Status().ToList();
    }

    public object Complete(int id)
    {
        var (travel, route) = (Rules.Running(id), Rules.Find(id));
        if (travel.BackAt.Left > 0) return new { status = Status().ToList() };
        var known = Me.Of<Town>().Journeys.GetValueOrDefault(id) > Expeditions.Failure;
        var (result, won) = Rules.Welcome(travel);
        Me.Receive(won);
        var experience = route.Minutes * 4L;
        var gained = Me.Learn(route.Minutes);
        return new
        {
            status = Status().ToList(),
            result = new
            {
                expeditionId = route.Id.ToString(),
                expeditionName = route.Name,
                deckIndex = travel.Deck,
                resultId = result,
                playerExp = route.Minutes,
                cardExp = experience,
                prizeResource = (result == Expeditions.Failure ? Goods.None : route.Gives).Amounts(),
                bonusResource = (result == Expeditions.GreatSuccess ? route.Great : Goods.None).Amounts(),
                prizeItem = won.Things.Select(good => new { itemId = good.Id, itemName = good.Name(World), iconId = good.Icon(World), itemQuantity = good.Count }),
                userLevel = new { diffUserLevel = gained, isResourceLimit = false },
                dropCard = known || result == Expeditions.Failure ? null : Joining.Meet(Me, id),
                growthCards = Me.Decks[travel.Deck].Members.Select(seq => Cards.Grow(Me, Me.Hero(seq), experience)).ToList(),
            },
        };
    }
}
