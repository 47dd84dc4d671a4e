using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>
/// Answers for all groups that are named after the day of an event (Event17063001 and so on), unless one has a class of its own.
/// Every battle brings points. They climb the ladder of prizes by themselves, and can be spent in the event's shop.
/// </summary>
internal sealed partial class DatedEvent : CallGroup
{
    private const int PointsPerBattle = 20, Price = 15, MostAtOnce = 99, DaysLeft = 14, PointItem = 11050002;
    private const string Word = "祭事点";

    internal sealed record Step(int Points, Goods Gives, int Tab);

    /// <summary>By the event's number. An event begins for the player with its first call.</summary>
    internal sealed class Progress
    {
        public Dictionary<string, Standing> Events { get; set; } = [];
    }

    internal sealed class Standing
    {
        public int BattlesBefore { get; set; }
        public int Steps { get; set; }
        public long Spent { get; set; }
        public bool Anonymous { get; set; }
        public int Chosen { get; set; }
        public DateOnly VotedAt { get; set; }
        public Dictionary<int, int> Votes { get; set; } = [];
        public DateOnly AdventAt { get; set; }
        public int BattlesAtAdvent { get; set; }
    }

    private static int Battles(Player me) => me.Of<Tally>().Counts.GetValueOrDefault("battles");
    private static long Won(Player me, Standing standing) => (long)PointsPerBattle * (Battles(me) - standing.BattlesBefore);

    /// <summary>What the player can spend in each event, for the status.</summary>
    public static IEnumerable<object> Points(Player me) => me.Of<Progress>().Events.Select(one =>
        new { eventId = one.Key, iconId = PointItem.ToString(), quantity = Won(me, one.Value) - one.Value.Spent, dispViewIds = new[] { 1 } });

    private string Id => Called["Event".Length..];
    private IReadOnlyList<Step> Ladder => World.Tables.Rows<Step>("ladder");

    /// <summary>The player's standing, after the prizes that are due have been handed over.</summary>
    private Standing Mine
    {
        get
        {
            var events = Me.Of<Progress>().Events;
            if (!events.TryGetValue(Id, out var standing)) events[Id] = standing = new() { BattlesBefore = Battles(Me) };
            while (standing.Steps < Ladder.Count && Ladder[standing.Steps].Points <= Won(Me, standing))
                Me.Receive(Ladder[standing.Steps++].Gives);
            return standing;
        }
    }

    // ---- points and prizes

    public object GetEventData()
    {
        var standing = Mine;
        var next = Ladder.ElementAtOrDefault(standing.Steps);
        var reply = Wire.Node(new
        {
            nowQuantity = Won(Me, standing),
            nextQuantity = next is null ? 0 : next.Points - Won(Me, standing),
            action = "news/7",
            stageId = 2,
            eventEndTime = DaysLeft * 24 * 3600,
            isPeriod = true,
        });
        if (next is not null) reply["next_prize"] = Prize(next);
        AddAdvent(reply, standing);
        return reply;
    }

    public object GetEventPrizes(long type = 1) => Ladder.Select(Prize);

    private JsonNode Prize(Step step) => Wire.Join(step.Gives.First.Json(World), new
    {
        eventItemId = PointItem,
        Word,
        prizeId = step.Points,
        totalPoint = step.Points,
        received = Won(Me, Mine) >= step.Points ? 1 : 0,
        nowQuantity = Won(Me, Mine),
        pickupFlg = step == Ladder[^1] ? 1 : 0,
        tabCategory = step.Tab,
    });

    public object IsQuestPeriod() => new { isPeriod = true };

    // ---- ranking

    public object GetRanking(long type = 1)
    {
        var main = Me.Find(Me.Profile.MainCard);
        var mine = Row(Mine.Anonymous, Me.Profile.Nickname, Server.Growth.Level(Me.Profile.Exp), main?.Id ?? 0, Won(Me, Mine));
        var all = World.Tables.Rows<Neighbour>("neighbours").Select(one => Row(false, one.Name, one.Level, one.Hero, (long)one.Floor * PointsPerBattle)).Append(mine)
            .OrderByDescending(row => (long)row["quantity"]!).ToList();
        for (var i = 0; i < all.Count; i++) all[i]["rank"] = i + 1;
        return new { type, status = 2, Word, aggregateTime = 5, myRanking = mine.DeepClone(), highRanking = all };
    }

    private static JsonNode Row(bool anonymous, string name, int level, int hero, long points) => Wire.Node(new
    {
        anonymousFlag = anonymous ? 1 : 0,
        nickname = anonymous ? "名もなき旅人" : name,
        mainCardId = hero,
        rarity = hero / 1000 % 10,
        userLevel = level,
        quantity = points,
        jobRank = 1,
    });

    public object SetAnonymous(long status)
    {
        Mine.Anonymous = status == 1;
        return new { };
    }

    // ---- shop

    private IEnumerable<Item> Goods(int category) => World.Items.Values.Where(item => category switch
    {
        2 => item.Sub is 1601 or 1701 or 1801,
        3 => item.Category == 4,
        _ => false,
    });

    public object GetLineup(int category = 2) => Goods(category).Select(item => Items.Offer(item, category, 4, Price));
    public object GetAllLineup() => new Dictionary<string, object> { ["2"] = GetLineup(2), ["3"] = GetLineup(3) };

    public object Buy(int id, int count, Dictionary<string, long> shown)
    {
        var standing = Mine;
        if (count is < 1 or > MostAtOnce || Goods(2).Concat(Goods(3)).All(item => item.Id != id) || Won(Me, standing) - standing.Spent < (long)Price * count)
            return new { statusCode = 2 };
        standing.Spent += (long)Price * count;
        Me.Receive(id, count);
        return new { statusCode = 1 };
    }

    public object ResetNews(JsonNode categories) => new { };
}
