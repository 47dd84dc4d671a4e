namespace Server.Calls;

/// <summary>Tired heroes sleep until their souls have come back.</summary>
internal sealed partial class Facility
{
    private const int MaxBedLevel = 3, SoulSeconds = 300, SoulResources = 30;

    private Town.Room Room(int number) => number >= 1 && number <= Town.Pavilion.Count ? Town.Pavilion[number - 1] : throw new Refusal($"no room {number}");

    public object GetAllPavilionRooms() => new { maxBedLevel = MaxBedLevel, rooms = Enumerable.Range(1, Town.Pavilion.Count).Select(Json) };

    private object Json(int number)
    {
        var room = Room(number);
        var left = Clock.Left(room.ReadyAt);
        string[] names = ["", "木の寝床", "銀の寝床", "金の寝床"];
        var json = new Dictionary<string, object?> { ["room_number"] = number, ["beds_count"] = 2, ["rest_time"] = left };
        for (var i = 0; i < 2; i++)
        {
            var seq = room.Heroes[i];
            json[$"bed_{i + 1}_status"] = seq == 0 ? 0 : left > 0 ? 1 : 2;
            json[$"bed_{i + 1}_level"] = room.Levels[i];
            json[$"bed_{i + 1}_name"] = names[room.Levels[i]];
            json[$"bed_{i + 1}_image_id"] = room.Levels[i].ToString();
            json[$"card_seq_id_{i + 1}"] = seq.ToString();
            json[$"need_time_{i + 1}"] = seq == 0 ? 0 : left;
            json[$"complete_at_{i + 1}"] = (room.ReadyAt ?? Clock.Now).Wire();
            if (Me.Find(seq) is { } hero) json[$"card_{i + 1}"] = Server.Cards.Card(Me, hero);
        }
        return json;
    }

    private static int Cost(int level, int soul, int most) => SoulResources * Math.Max(0, most - soul) * (1 + level / 10);

    public object EstimateTimeResource(int level, int bed, int soul, int most) =>
        new { need_resource_1 = Cost(level, soul, most), need_resource_2 = Cost(level, soul, most), need_resource_3 = Cost(level, soul, most),
        need_resource_4 = Cost(level, soul, most), needTime = SoulSeconds * Math.Max(0, most - soul) / Math.Clamp(bed, 1, MaxBedLevel) };

    public object StartSoulRecovery(int number, long one, long other, Dictionary<string, long> wanted) => Lay(number, [one, other], null);
    public object StartSoulRecoveryMagic(int number, long one, long other, Dictionary<string, long> wanted, int magic) => Lay(number, [one, other], magic);

    private object Lay(int number, long[] seqs, int? magic)
    {
        var room = Room(number);
        var heroes = seqs.Where(seq => seq != 0).Select(Me.Hero).ToList();
        if (room.ReadyAt is not null || heroes.Count == 0 || seqs[0] == seqs[1]
            || heroes.Any(hero => Town.Where(hero.Seq) != 0)) throw new Refusal("nobody can rest there now");
        Pay(heroes.Sum(hero => Cost(hero.Level, hero.Soul, Owned.MaxSoul)), magic);
        room.Heroes = seqs;
        room.ReadyAt = Clock.Now.AddSeconds(heroes.Max(hero => SoulSeconds * (Owned.MaxSoul - hero.Soul) / room.Levels[Array.IndexOf(seqs, hero.Seq)]));
        foreach (var hero in heroes) Me.Changed(hero.Seq);
        return Json(number);
    }

    public object SkipWaitSoulRecovery(int number, int magic)
    {
        var room = Room(number);
        var price = Haste(Clock.Left(room.ReadyAt));
        Me.Pay(price);
        if (room.ReadyAt is not null) room.ReadyAt = Clock.Now;
        return Rushed(Json(number), price);
    }

    public object CompleteSoulRecovery(int number)
    {
        var room = Room(number);
        if (room.ReadyAt is null || Clock.Left(room.ReadyAt) > 0) throw new Refusal("they still rest");
        foreach (var hero in room.Heroes.Select(Me.Find).OfType<Owned>())
        {
            hero.Soul = Owned.MaxSoul;
            Me.Changed(hero.Seq);
        }
        (room.Heroes, room.ReadyAt) = (new long[2], null);
        var json = Wire.Node(Json(number));
        json["love_raise"] = false;
        return json;
    }

    public object AddBed(int number, int bed) => Json(number);

    public object UpgradeBed(int number, int bed, int level)
    {
        var room = Room(number);
        if (bed is < 1 or > 2 || level != room.Levels[bed - 1] + 1 || level > MaxBedLevel) throw new Refusal("the bed cannot be made better like that");
        Me.Pay(World.Price("better_bed"));
        room.Levels[bed - 1] = level;
        return Json(number);
    }
}
