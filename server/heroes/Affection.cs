using System.Text.Json.Nodes;

namespace Server;

/// <summary>A hero's words in the week of hearts, and those of thanks for full event trust.</summary>
sealed record HeartMessage(int Hero, int Page, Good Gives, string Words, string Thanks);

/// <summary>
/// The week of hearts: each day one hero speaks from the home screen, and gifts fill a second gauge of trust, which ends with a present in return.
/// </summary>
sealed class Affection
{
    public const string Event = "17020801";
    const int PerLevel = 60, Levels = 5, MoneyPerLevel = 300;
    const int NotFull = 2, Thanked = 3, Full = 4;

    /// <summary>By the hero's own number.</summary>
    public Dictionary<long, long> Points { get; set; } = [];
    public HashSet<long> Thanks { get; set; } = [];
    /// <summary>Those who have given theirs when the week was here before; their words can still be read.</summary>
    public HashSet<long> ThankedBefore { get; set; } = [];
    /// <summary>The Monday of the latest week of hearts.</summary>
    public DateOnly Began { get; set; }

    /// <summary>Heroes who have spoken; their words can be read again in the card book.</summary>
    public List<int> Heard { get; set; } = [];
    /// <summary>The same from the time before all of them had spoken and began anew.</summary>
    public HashSet<int> HeardBefore { get; set; } = [];
    public DateOnly HeardAt { get; set; }

    /// <summary>When the heroes last gave something in return.</summary>
    public DateOnly ReturnedAt { get; set; }

    /// <summary>When the week comes back the gauges are empty again.</summary>
    public void Renew(Player me)
    {
        if (Began == Clock.Monday || !me.Calendar.IsOn(Event)) return;
        if (Began != default)
        {
            ThankedBefore.UnionWith(Thanks);
            Thanks.Clear();
            Points.Clear();
            if (Next(me) is null)
            {
                HeardBefore.UnionWith(Heard);
                Heard.Clear();
            }
        }
        Began = Clock.Monday;
    }

    /// <summary>Whether somebody has come along with a gift.</summary>
    public bool HasBrought { get; set; }

    /// <summary>The first gift of all weeks of hearts that lets a hero's trust grow brings another one along.</summary>
    public object? Company(Player me)
    {
        if (HasBrought || !me.Calendar.IsOn(Event)) return null;
        HasBrought = true;
        return Joining.Meet(me, int.Parse(Event)) is not { } hero ? null
            : new { cardId = (long)hero["card_id"]!, message = $"{hero["card_name"]}「{hero["drop_message"]}」", rarity = (int)hero["rarity"]!, jobRank = (int)hero["job_rank"]! };
    }

    static readonly Goods EachReturns = Goods.Of(16010002), AllReturn = Goods.Of("magic", 50);
    const int MostReturns = 5;

    /// <summary>In the week after that of hearts those who got gifts bring something in return, once.</summary>
    public bool IsReturning(Player me) => me.Calendar.Find(Event) is { } festival && me.Calendar.Week == festival.Week + 1 && ReturnedAt.Monday() != Clock.Monday && Points.Count + Heard.Count > 0;

    public Goods Return()
    {
        ReturnedAt = Clock.Today;
        return EachReturns.Times(Math.Min(MostReturns, Math.Max(1, Points.Count))).With(AllReturn);
    }

    public static HeartMessage? Of(World world, int hero) => world.Tables.Rows<HeartMessage>("messages").FirstOrDefault(message => message.Hero == hero);

    /// <summary>Today's words: the main hero's, or of another who has not spoken yet.</summary>
    public HeartMessage? Waiting(Player me)
    {
        return me.Calendar.IsOn(Event) && HeardAt != Clock.Today ? Next(me) : null;
    }

    HeartMessage? Next(Player me)
    {
        var heroes = me.Roster.Heroes.OrderByDescending(hero => hero.Seq == me.Profile.MainCard);
        return heroes.Where(hero => !Heard.Contains(hero.Id)).Select(hero => Of(me.World, hero.Id)).FirstOrDefault(message => message is not null);
    }

    /// <summary>A gift has been given. Adds to the reply what it has brought: each new level some money, and the last one a return present.</summary>
    public void Add(Player me, Owned owned, long points, JsonNode reply)
    {
        if (!me.Calendar.IsOn(Event) || IsFull(owned)) return;
        var before = Points.GetValueOrDefault(owned.Seq);
        var after = Points[owned.Seq] = Math.Min(before + points, PerLevel * Levels);
        var levels = Enumerable.Range(1, Levels).Where(level => level > before / PerLevel && level <= after / PerLevel).ToList();
        foreach (var level in levels) me.Receive("money", MoneyPerLevel * level);
        Wire.Add(reply.AsObject(), new { diffEventTrustLevel = levels.Count, maxEventTrustLevelStatus = IsFull(owned) ? 1 : 0 });
        if (levels.Count > 0) reply["event_trust_level_prizes"] = Wire.Node(levels.Select(level => new { eventTrustLevel = level, money = MoneyPerLevel * level, description = "催しの信頼のしるしです。" }));
    }

    /// <summary>What still fits into the gauge, none in other weeks.</summary>
    public long Missing(Player me, Owned owned) => me.Calendar.IsOn(Event) ? PerLevel * Levels - Points.GetValueOrDefault(owned.Seq) : 0;

    public bool IsFull(Owned owned) => Points.GetValueOrDefault(owned.Seq) == PerLevel * Levels;

    /// <summary>What the hero's record says of it; nothing in other weeks.</summary>
    public (long Level, long Points, int End, int Status) Gauge(Player me, Owned owned)
    {
        if (!me.Calendar.IsOn(Event) || Of(me.World, owned.Id) is null) return default;
        var points = Points.GetValueOrDefault(owned.Seq);
        return (points / PerLevel, IsFull(owned) ? PerLevel : points % PerLevel, PerLevel, Thanks.Contains(owned.Seq) ? Thanked : IsFull(owned) ? Full : NotFull);
    }

    /// <summary>Whether a gift counts for the week's gauge.</summary>
    public bool IsFilling(Player me, Owned owned) => Gauge(me, owned).Status == NotFull;

    /// <summary>All that a hero has said, to be read again.</summary>
    public IEnumerable<object> Said(Player me, int hero)
    {
        if (Of(me.World, hero) is not { } message) yield break;
        if (Heard.Contains(hero) || HeardBefore.Contains(hero)) yield return Json(me.World, message, message.Words);
        if (me.Roster.Heroes.Any(owned => owned.Id == hero && (Thanks.Contains(owned.Seq) || ThankedBefore.Contains(owned.Seq)))) yield return Json(me.World, message, message.Thanks);
    }

    /// <summary>As the client reads a message, with the picture of the gift that came with it.</summary>
    public static object Json(World world, HeartMessage message, string words)
    {
        var gift = message.Gives;
        return new { eventId = Event, itemId = gift.Id, itemName = gift.Name(world), cardId = message.Hero, cardName = world.Heroes[message.Hero].Name, message = words, animationStatus = message.Page, jobRank = 1 };
    }
}
