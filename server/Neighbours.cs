namespace Server;

/// <summary>Other travellers: they climb the tower, and furnish rooms that can be visited.</summary>
sealed record Neighbour(long Id, string Name, int Level, int Hero, int Floor)
{
    const int MostCrew = 10;

    /// <summary>They come a little further every day.</summary>
    public int FloorOf(bool lastWeek)
    {
        var (week, days) = lastWeek ? (Clock.Monday.AddDays(-7), 7) : (Clock.Monday, 1 + Clock.Today.DayNumber - Clock.Monday.DayNumber);
        return Math.Max(1, Floor - (int)(Id + week.DayNumber / 7) % 5) * days / 7;
    }

    /// <summary>Heroes such as a traveller of that level would have, the favourite first.</summary>
    public IEnumerable<(Hero Hero, int Level)> Crew(World world) =>
        world.Heroes.Values.Where(hero => hero.Id != Hero).OrderBy(hero => hero.Id * Id % 997).Take(MostCrew - 1).Prepend(world.Heroes[Hero]).Select((hero, i) => (hero, Math.Max(1, Level - i)));
}

/// <summary>How far somebody has come in the tower.</summary>
sealed record Climber(long Id, string Name, int Level, int Hero, int Floor, int Rounds, bool IsAnonymous, int JobRank)
{
    const int RoundsPerFloor = 4;

    public static long MyId => long.Parse(SampleServer.UserId);
    public bool IsMe => Id == MyId;

    /// <summary>Who has come furthest; among equals who took fewer rounds. Without a floor there is no rank.</summary>
    public static List<Climber> Ranks(Player me, bool lastWeek)
    {
        var climb = Climb.Of(me);
        var (floor, rounds) = lastWeek ? (climb.LastFloor, climb.LastRounds) : (climb.Floor - 1, climb.Rounds);
        var main = me.Find(me.Profile.MainCard);
        return [.. me.World.Tables.Rows<Neighbour>("neighbours").Select(one => (one, Floor: one.FloorOf(lastWeek)))
            .Select(other => new Climber(other.one.Id, other.one.Name, other.one.Level, other.one.Hero, other.Floor, other.Floor * RoundsPerFloor, false, 1))
            .Append(new(MyId, me.Profile.Nickname, Growth.Level(me.Profile.Exp), main?.Id ?? 0, floor, rounds, climb.Anonymous, main?.Rank ?? 1))
            .Where(climber => climber.Floor > 0).OrderByDescending(climber => climber.Floor).ThenBy(climber => climber.Rounds)];
    }
}
