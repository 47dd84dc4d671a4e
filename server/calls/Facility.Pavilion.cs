namespace Server.Calls;

/// <summary>Tired heroes sleep until their souls have come back, sooner than without a bed, and those who share a room grow fonder of each other.</summary>
sealed partial class Facility
{
    const int LoveForRest = 5;

    Town.Room Room(int number) => Town.Wards.ElementAtOrDefault(number - 1) ?? throw new Refusal($"no room {number}");

    public object GetAllPavilionRooms() => new { maxBedLevel = Town.BestBed, rooms = Enumerable.Range(1, Town.Wards.Count).Select(Json) };

    object Json(int number)
    {
        var room = Room(number);
        var left = room.ReadyAt?.Left ?? 0;
        string[] names = ["", "木の寝床", "銀の寝床", "金の寝床"];
        var json = new Dictionary<string, object?> { ["room_number"] = number, ["beds_count"] = room.Levels.Count(level => level > 0), ["rest_time"] = left };
        for (var i = 0; i < 2; i++)
        {
            var seq = room.Heroes[i];
            json[$"bed_{i + 1}_status"] = room.Levels[i] == 0 ? -1 : seq == 0 ? 0 : left > 0 ? 1 : 2;
            json[$"bed_{i + 1}_level"] = room.Levels[i];
            json[$"bed_{i + 1}_name"] = names[room.Levels[i]];
            json[$"bed_{i + 1}_image_id"] = room.Levels[i].ToString();
            json[$"card_seq_id_{i + 1}"] = seq.ToString();
            json[$"need_time_{i + 1}"] = seq == 0 ? 0 : left;
            json[$"complete_at_{i + 1}"] = (room.ReadyAt?.End ?? Clock.Now).Wire();
            if (Me.Find(seq) is { } hero) json[$"card_{i + 1}"] = Server.Cards.Card(Me, hero);
        }
        return json;
    }

    public object EstimateTimeResource(int level, int bed, int soul, int most)
    {
        var (cost, seconds) = Town.Rest(bed, soul, most);
        return new { need_resource_1 = cost, need_resource_2 = cost, need_resource_3 = cost, need_resource_4 = cost, needTime = seconds };
    }

    public object StartSoulRecovery(int number, long one, long other, Dictionary<string, long> wanted) => Lay(number, [one, other], 0);
    public object StartSoulRecoveryMagic(int number, long one, long other, Dictionary<string, long> wanted, int magic) => Lay(number, [one, other], magic);

    /// <summary>Somebody is tired, and the first room, to which the guide leads, is free.</summary>
    public bool CanRest => Room(1).ReadyAt is null && Town.Tired(Me).Any();

    /// <summary>In a lesson nobody pays or waits.</summary>
    internal object RestForNothing(int number, long one, long other)
    {
        Lay(number, [one, other], null);
        Room(number).ReadyAt = ReadyAt.In(0);
        return Json(number);
    }

    /// <summary>Who has recovered by himself meanwhile may still lie down, for nothing. Magic stands for missing resources; where it is null nobody pays anything.</summary>
    object Lay(int number, long[] seqs, int? magic)
    {
        var room = Room(number);
        var resting = seqs.Index().Where(bed => bed.Item != 0).Select(bed => (Hero: Me.Hero(bed.Item), Level: room.Levels[bed.Index])).ToList();
        if (room.ReadyAt is not null || resting.Count == 0 || seqs[0] == seqs[1] || resting.Any(bed => bed.Level == 0 || !Town.IsHere(Me, bed.Hero)))
            throw new Overtaken("nobody can rest there now");
        var rests = resting.Select(bed => Town.Rest(bed.Level, bed.Hero.Soul, Owned.MaxSoul)).ToList();
        if (magic is { } instead) Pay(Enumerable.Range(1, 4).ToDictionary(i => $"resource_{i}", _ => (long)rests.Sum(rest => rest.Cost)), instead);
        room.Heroes = seqs;
        Me.Learned(Tutorial.FirstRest);
        // One is looked after, then the other.
        room.ReadyAt = ReadyAt.In(rests.Sum(rest => rest.Seconds));
        foreach (var (hero, _) in resting) Me.Changed(hero.Seq);
        return Json(number);
    }

    public object SkipWaitSoulRecovery(int number, int magic)
    {
        var room = Room(number);
        var rushed = Rush(room.ReadyAt, magic);
        return rushed(Json(number));
    }

    /// <summary>Who still rests is not woken.</summary>
    public object CompleteSoulRecovery(int number)
    {
        var room = Room(number);
        if (room.ReadyAt is not { Left: 0 }) return Wire.Join(Json(number), new { loveRaise = false });
        var heroes = room.Heroes.Select(Me.Find).OfType<Owned>().ToList();
        foreach (var hero in heroes)
        {
            hero.Soul = Owned.MaxSoul;
            Me.Changed(hero.Seq);
        }
        (room.Heroes, room.ReadyAt) = (new long[2], null);
        var love = heroes is [var one, var other] ? Group<CardLove>().Raise(one, other, LoveForRest) : null;
        return Wire.Join(Json(number), new { loveRaise = love is not null, love });
    }

    /// <summary>Asked for again after a lost answer, an open bed costs nothing.</summary>
    public object AddBed(int number, int bed)
    {
        var room = Room(number);
        if (bed is < 1 or > 2) throw new Refusal($"no bed {bed}");
        if (room.Levels[bed - 1] > 0) return Json(number);
        Me.Pay(World.Price("bed"));
        room.Levels[bed - 1] = 1;
        return Json(number);
    }

    public object UpgradeBed(int number, int bed, int level)
    {
        var room = Room(number);
        if (bed is < 1 or > 2 || room.Levels[bed - 1] == 0 || level > Town.BestBed || level > room.Levels[bed - 1] + 1) throw new Overtaken("the bed cannot be made better like that");
        if (level <= room.Levels[bed - 1]) return Json(number);
        Me.Pay(World.Price("better_bed"));
        room.Levels[bed - 1] = level;
        return Json(number);
    }
}
