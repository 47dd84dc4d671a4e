using System.Text.Json.Nodes;

namespace Server.Calls;

sealed record Neighbour(long Id, string Name, int Level, int Hero, int Floor);

// The other travellers climb, too. They come a little further every day.
sealed partial class BattleTower
{
    const int RoundsPerFloor = 4, CrewOfOthers = 10;

    static long MyId => long.Parse(SampleServer.UserId);
    static bool IsMine(JsonNode row) => (long)row["user_id"]! == MyId;

    IReadOnlyList<Neighbour> Others => World.Tables.Rows<Neighbour>("neighbours");

    static int FloorOf(Neighbour one, bool lastWeek)
    {
        var (week, days) = lastWeek ? (Clock.Monday.AddDays(-7), 7) : (Clock.Monday, 1 + Clock.Today.DayNumber - Clock.Monday.DayNumber);
        return Math.Max(1, one.Floor - (int)(one.Id + week.DayNumber / 7) % 5) * days / 7;
    }

    /// <summary>Who has come furthest; among equals who took fewer rounds. Without a floor there is no rank.</summary>
    List<JsonNode> Ranks(bool lastWeek)
    {
        var (floor, rounds) = lastWeek ? (Now.LastFloor, Now.LastRounds) : (Now.Floor - 1, Now.Rounds);
        var main = Me.Find(Me.Profile.MainCard);
        var rows = Others.Select(one => (Floor: FloorOf(one, lastWeek), one)).Select(one => Row(one.one.Id, one.one.Name, one.one.Level, one.one.Hero, one.Floor, one.Floor * RoundsPerFloor, false))
            .Append(Row(MyId, Me.Profile.Nickname, Server.Growth.Level(Me.Profile.Exp), main?.Id ?? 0, floor, rounds, Now.Anonymous, main?.Rank ?? 1))
            .Where(row => (int)row["complete_tower_number"]! > 0)
            .OrderByDescending(row => (int)row["complete_tower_number"]!).ThenBy(row => (int)row["round_count"]!).ToList();
        for (var i = 0; i < rows.Count; i++) rows[i]["rank"] = i + 1;
        return rows;
    }

    static JsonNode Row(long id, string name, int level, int hero, int floor, int rounds, bool anonymous, int rank = 1) => Wire.Node(new
    {
        userId = id,
        nickname = anonymous ? "名もなき旅人" : name,
        userLevel = level,
        mainCardId = hero,
        rarity = hero / 1000 % 10,
        completeTowerNumber = floor,
        roundCount = rounds,
        jobRank = rank,
        anonymousFlag = anonymous,
    });

    public object GetRanking() => Ranking(lastWeek: false);
    public object GetLastRanking() => Ranking(lastWeek: true);

    JsonObject Ranking(bool lastWeek)
    {
        var rows = Ranks(lastWeek);
        var ranking = new JsonObject { ["data_status"] = 2, ["ranking"] = new JsonArray([.. rows]) };
        if (rows.Find(IsMine) is { } mine) ranking["my_rank"] = mine.DeepClone();
        return ranking;
    }

    public object GetRankersInfo(long user)
    {
        // On Monday the list that the player still looks at is that of the week before.
        var row = new[] { false, true }.Select(lastWeek => Ranks(lastWeek).Find(row => (long)row["user_id"]! == user)).FirstOrDefault(row => row is not null)
            ?? throw new Overtaken("nobody of that name climbs");
        return new { ranking = row, crew = IsMine(row) ? GetCrewsAll() : CrewOf(Others.First(one => one.Id == user)) };
    }

    /// <summary>Heroes such as a traveller of that level would have, the favourite first.</summary>
    IEnumerable<object> CrewOf(Neighbour one) =>
        World.Heroes.Values.Where(hero => hero.Id != one.Hero).OrderBy(hero => hero.Id * one.Id % 997).Take(CrewOfOthers - 1).Prepend(World.Heroes[one.Hero]).Select((hero, i) =>
        {
            var level = Math.Max(1, one.Level - i);
            return new { cardId = hero.Id, cardName = hero.Name, hero.Rarity, hero.Generation, hero.Tribe, hero.Gender, jobId = hero.Job, jobRank = 1, jobType = Sides.Basis, level,
                maxHp = Cards.Own(hero, level, 1).Life, bgType = Cards.Background(hero.Rarity) };
        });

    public object SetAnonymous(int mode)
    {
        Now.Anonymous = mode == 1;
        return new { };
    }
}
