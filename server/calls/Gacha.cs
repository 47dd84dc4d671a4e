namespace Server.Calls;

sealed class Gacha : CallGroup
{
    const int Blossoms = Draws.Blossoms, Pairs = Draws.Pairs;

    Draws Draws => Me.Of<Draws>();
    IEnumerable<Hero> Everybody => World.Heroes.Values;

    public object GetSelectData() => new
    {
        posters = Posters,
        buttonImages = new[] { new { setId = 1, badgeType = 0, imgPath = "gacha/altar1.png" }, new { setId = 2, badgeType = 0, imgPath = "gacha/altar2.png" },
            new { setId = 3, badgeType = 2, imgPath = "gacha/table.png" } },
    };

    IEnumerable<object> Posters => LoginBonus.Posters(World, "gacha");
    public object GetPosters() => new { Posters };

    // ---- the altars

    public object GetFirstGeneration() => Altar(Blossoms, Everybody.Where(hero => hero.Rarity <= 4).Select(Known));
    public object GetSecondGeneration() => Altar(Pairs, Cards.All(Me, Me.Roster.Heroes));
    public object GetFreeItemCount() => new { freeItemQuantity = Me.Bag.Count(Draws.Kindling) };
    // The kinds of draws are counted from the one before the first altar.
    public object GetMagic(int kind, int item) => Cost(kind - 1, item);
    public object GetNeedMagic(int item = 0) => Cost(1, item);
    public object GetGeneration_1() => Everybody.Where(hero => hero.Rarity <= 4).Select(Known);
    public object GetGeneration_1Info(string userId) => new { hasMaxMessage = Me.Roster.Heroes.Count >= Me.Roster.Capacity ? 1 : 0 };

    object Altar(int altar, IEnumerable<object> cards) => new { gachaData = Cost(altar, 0), dispItem = Laid, freeItemQuantity = Me.Bag.Count(Draws.Kindling), cards };

    /// <summary>Tickets lie on the altar, ready for a summoning that costs no magic.</summary>
    object? Laid => Me.Bag.Count(Draws.Ticket) is > 0 and var quantity ? new { itemId = Draws.Ticket, iconId = World.Items[Draws.Ticket].Icon, quantity } : null;

    object Cost(int altar, int item)
    {
        var rest = Draws.Rest(altar);
        return new { needMagic = Price(altar, item), multipleNeedMagic = World.Price("heroes"), needTime = Draws.RestSeconds, restTime = rest, overLimtTime = 0, overTime = 0, isShowDrawCardPrize = 0,
            drawCardPrize = 0 };
    }

    int Price(int altar, int item) => item != 0 || Draws.Rest(altar) == 0 ? 0 : World.Price("hero");

    /// <summary>Whom the player has. The first companions come by themselves.</summary>
    HashSet<int> Met => [.. Me.Roster.Heroes.Select(hero => hero.Id), .. Me.Profile.Tutorials.ContainsKey(Tutorial.First) ? Tutorial.Companions : []];

    static object Known(Hero hero) => new { cardId = hero.Id, cardName = hero.Name, cardType = 0, hero.Rarity, hero.Generation, hero.Tribe,
        jobId = hero.Job, jobRank = 1, jobType = 1, bgType = Cards.Background(hero.Rarity),
        maxLaw = 100, maxChaos = 100, level = 1 };

    public object DrawFirstSingle(int hero1, int hero2, int boost, int item) => Single(Blossoms, Named(hero1), Named(hero2), item);
    public object DrawFirstMulti(int hero1, int hero2, int boost, bool kindling) => Multi(Blossoms, Named(hero1), Named(hero2), kindling);
    public object DrawSecondSingle(long hero1, long hero2, int boost, int item) => Single(Pairs, Owned(hero1), Owned(hero2), item);
    public object DrawSecondMulti(long hero1, long hero2, int boost, bool kindling) => Multi(Pairs, Owned(hero1), Owned(hero2), kindling);
    public object DrawGeneration_1(int hero1, int hero2, int effect, int magic) => Single(Blossoms, Named(hero1), Named(hero2), 0);
    public object DrawGeneration_2(long hero1, long hero2, int effect, int magic) => Single(Pairs, Owned(hero1), Owned(hero2), 0, rests: Blossoms);

    public object DrawForNothing(int hero1, int hero2) => Drawn(Blossoms, Named(hero1), Named(hero2), 1, 0);

    Hero Named(int id) => World.Heroes.GetValueOrDefault(id) ?? throw new Refusal($"no hero {id}");
    Hero Owned(long seq) => World.Heroes[Me.Hero(seq).Id];

    // The older screens know one rest for both altars.
    object Single(int altar, Hero one, Hero other, int item, int? rests = null)
    {
        if (item != 0) Me.Use(item is Draws.Ticket or Draws.Kindling or Draws.Haste ? item : throw new Refusal($"item {item} draws nothing"));
        var price = Price(rests ?? altar, item);
        Me.Pay(price);
        if (price == 0 && item == 0) Draws.UsedAt[rests ?? altar] = Clock.Now;
        return Drawn(altar, one, other, 1, price);
    }

    object Multi(int altar, Hero one, Hero other, bool kindling)
    {
        var price = kindling ? 0 : World.Price("heroes");
        if (kindling) Me.Use(Draws.Kindling, Draws.TicketsForMany);
        Me.Pay(price);
        return Drawn(altar, one, other, Draws.Many, price);
    }

    object Drawn(int altar, Hero one, Hero other, int count, int price)
    {
        HashSet<int> known = [one.Id, other.Id, .. Met];
        var born = Enumerable.Range(0, count).Select(_ =>
        {
            var hero = Draws.Next(Draws.Called(World, altar), Me.HasEffect(Draws.Lamp), known, one, other);
            known.Add(hero.Id);
            return Me.Give(hero.Id);
        }).ToList();
        foreach (var owned in born)
        {
            Draws.Remember(owned, one, other, Clock.Now);
            if (altar == Pairs) owned.Inherited = new[] { one.Passive, other.Passive }.FirstOrDefault(skill => skill != World.Heroes[owned.Id].Passive);
        }
        var cards = born.Select(Newborn).ToList();
        Me.Count("draws", count);
        return new
        {
            isDrawGacha = true,
            cards,
            needMagic = price,
            messages = new { messageType = 0, conversationId = "", message_1 = Line(one, "ふたつの声を、ひとつに。"), message_2 = Line(other, "――目を覚ます、その名は。"),
                bornMessage = Line(one, "") },
            specialEffectFlg = born.Any(owned => Draws.Band(World.Heroes[owned.Id]) == 2) ? 1 : 0,
        };
    }

    public static object Line(Hero hero, string message) => new { cardId = hero.Id, cardName = hero.Name, message, openVoiceName = 0, jobRank = 1 };

    object Newborn(Owned owned)
    {
        var card = Wire.Node(Cards.Card(Me, owned));
        var hero = World.Heroes[owned.Id];
        card["born_message"] = Wire.Node(Line(hero, hero.Born));
        return card;
    }

    // ---- chances

    public object GetRateList(int altar)
    {
        var rates = Wire.Node(Rates(altar, false));
        rates["tab"] = Wire.Node(new[] { new { itemId = 0, dispWord = "通常" }, new { itemId = Draws.Lamp, dispWord = World.Items[Draws.Lamp].Name } });
        return rates;
    }

    public object GetRateSelect(int altar, int item) => Rates(altar, item == Draws.Lamp);

    object Rates(int altar, bool lamp)
    {
        var (chances, met, called) = (Draws.Chances(lamp), Met, Draws.Called(World, altar).ToList());
        return new
        {
            categoryRateList = new { silver = chances[0].ToString(), gold = chances[1].ToString(), rainbow = chances[2].ToString() },
            cards = called.OrderByDescending(hero => hero.Rarity).Select(hero => new
            {
                cardId = hero.Id,
                cardName = hero.Name,
                hero.Generation,
                hero.Rarity,
                jobId = hero.Job,
                hero.Tribe,
                pickup = 0,
                rate = Draws.Chance(hero, called, lamp, met).ToString("0.00"),
            }),
        };
    }

    /// <summary>The heroes that the next draws can bring.</summary>
    public object GetDischargeList(string userId) => new { cards = Everybody.Select(Known) };

    public object Share() => new { };
}
