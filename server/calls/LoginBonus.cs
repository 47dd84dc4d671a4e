using System.Text.Json.Nodes;

namespace Server.Calls;

sealed record Announcement(int Id, string Place, string Image, string Url);

sealed record DayGift
{
    public string Campaign { get; init; } = "";
    public int Day { get; init; }
    public Goods Gives { get; init; } = Goods.None;
    public string Hero { get; init; } = "";
    public string Says { get; init; } = "";
    public string Then { get; init; } = "";
}

/// <summary>Gifts for coming back. A day's gifts are handed over when the client asks for them the first time that day.</summary>
sealed partial class LoginBonus : CallGroup
{
    const int ToCome = 0, Now = 1, Before = 2, Week = 7;

    internal sealed class Visits
    {
        public DateOnly Last { get; set; }
        /// <summary>The posters that the player has seen on the home screen.</summary>
        public HashSet<int> Posters { get; set; } = [];
        public int Total { get; set; }
        public int InARow { get; set; }
        public int ThisMonth { get; set; }
        /// <summary>What greets on the last of these days.</summary>
        public HashSet<Welcome> Pages { get; set; } = [];
    }

    bool IsUnread => !Tutorial.IsBeginning(Me) && World.Greets.HasFlag(Greetings.Gifts) && Me.Of<Visits>().Last != Clock.Today;

    /// <summary>On the first day only the newcomer's own campaign greets. The others begin with the second one.</summary>
    bool IsFirstDay => !Me.Of<Road>().AllOpen && Me.Of<Visits>().Total <= 1;

    internal override object AtHome => new { unreadLoginBonus = IsUnread, poster = Announced() };

    /// <summary>Each poster once.</summary>
    IEnumerable<object> Announced()
    {
        if (!MayTell(Welcome.Posters)) return [];
        var news = Unseen.ToList();
        Me.Of<Visits>().Posters.UnionWith(news.Select(poster => poster.Id));
        return news.Select(Json);
    }

    IEnumerable<Announcement> Unseen => World.Tables.Rows<Announcement>("posters").Where(poster => poster.Place == "home" && !Me.Of<Visits>().Posters.Contains(poster.Id));

    public static IEnumerable<object> Posters(World world, string place) => world.Tables.Rows<Announcement>("posters").Where(poster => poster.Place == place).Select(Json);

    static object Json(Announcement poster) => new { posterId = poster.Id.ToString(), poster.Url, imageUrl = poster.Image, hash = poster.Id.ToString() };

    IReadOnlyList<DayGift> Gifts(string campaign) => [.. World.Tables.Rows<DayGift>("logins").Where(gift => gift.Campaign == campaign)];

    public object GetUnreadInfo()
    {
        var visits = Me.Of<Visits>();
        var isNew = visits.Last != Clock.Today;
        if (isNew) Count(visits);
        // The week's gifts begin on the second day, also for those who come every day.
        var hasAlwaysCome = !Me.Of<Road>().AllOpen && visits.InARow == visits.Total;
        var weekday = (visits.InARow - (hasAlwaysCome ? 1 : 0) - 1) % Week + 1;
        var (week, total, month, beginner) = (Gifts("week"), Gifts("total"), Gifts("month"), Gifts("beginner"));
        var isBeginner = visits.Total <= beginner.Count;
        var (festival, greeted) = IsFirstDay ? default : Greeted(isNew);
        var fromHeroes = Gifts(festival?.Gifts ?? "");
        if (isNew)
        {
            visits.Pages = Choose(isBeginner || festival is not null);
            foreach (var gift in beginner.Where(gift => gift.Day == visits.Total)) Me.Receive(gift.Gives);
            Hand(fromHeroes, greeted, !isBeginner && Shows(Welcome.Hero), gift => ($"{gift.Hero}より", $"{Line(gift.Says)}\n{Line(gift.Then)}"));
            Hand(week, weekday, Shows(Welcome.Week), gift => ("毎日の贈りもの", $"{gift.Day}日目の分をお届けします。"));
            Hand(total, visits.Total, Shows(Welcome.Week), gift => ($"{gift.Day}日の贈りもの", $"里に来てくださって、これで{gift.Day}日になります。\n明日も、お待ちしています。"));
            Hand(month, visits.ThisMonth, Shows(Welcome.Month), gift => ("今月の贈りもの", $"今月の{gift.Day}日目の分をお届けします。"));
        }

        // What can't be reached before the event or the month ends isn't promised.
        var daysInMonth = DateTime.DaysInMonth(Clock.Today.Year, Clock.Today.Month);
        var inReach = month.Where(gift => gift.Day <= visits.ThisMonth + daysInMonth - Clock.Today.Day);
        var fromHeroesInReach = fromHeroes.Where(gift => gift.Day < greeted + Me.Calendar.DaysLeft);
        return new
        {
            eventId = festival?.Id ?? "",
            specialBonus = isBeginner || !Shows(Welcome.Hero) ? [] : fromHeroesInReach.Select(gift => Handed(gift, greeted)),
            totalCount = visits.Total,
            seqCount = visits.InARow,
            // This week and the next one, which the screen shows when this one is full.
            regularBonus = !Shows(Welcome.Week) ? [] : week.Select(gift => Day(gift, gift.Day, weekday)).Concat(week.Select(gift => Day(gift, gift.Day + Week, weekday))),
            totalBonus = total.Where(gift => gift.Day >= visits.Total).Take(2).Select(gift => Day(gift, gift.Day, visits.Total, "login_total")),
            monthBonus = !Shows(Welcome.Month) || visits.ThisMonth > month.Count ? [] : inReach.Select(gift => Day(gift, gift.Day, visits.ThisMonth, suffix: "_1")),
            beginnersBonus = !isBeginner ? [] : beginner.Select(gift => Handed(gift, visits.Total)),
            startDate = $"{Clock.Today:yyyy-MM}-01",
            endDate = $"{Clock.Today:yyyy-MM}-{daysInMonth}",
            webUrl = "gifts",
        };
    }

    /// <summary>The first visit of a day.</summary>
    void Count(Visits visits)
    {
        var isNextDay = visits.Last == Clock.Today.AddDays(-1);
        var isSameMonth = (visits.Last.Year, visits.Last.Month) == (Clock.Today.Year, Clock.Today.Month);
        visits.Total++;
        visits.InARow = isNextDay ? visits.InARow + 1 : 1;
        if (!IsFirstDay) visits.ThisMonth = isSameMonth ? visits.ThisMonth + 1 : 1;
        visits.Last = Clock.Today;
    }

    /// <summary>The event that greets its visitors today, and how often it has done so: the first of this week that still has a gift for them.</summary>
    (Festival? Festival, int Times) Greeted(bool isNew)
    {
        var standings = Me.Of<Standings>();
        bool Greets(Standing known, int gifts) => isNew ? known.Greetings < gifts : known.GreetedAt == Clock.Today;
        var greeting = Me.Calendar.Now.FirstOrDefault(festival => festival.Gifts is { Length: > 0 } && Greets(standings.Of(festival.Id), Gifts(festival.Gifts).Count));
        if (greeting is null) return default;

        var standing = standings.Of(greeting.Id);
        if (isNew)
        {
            standing.Greetings++;
            standing.GreetedAt = Clock.Today;
        }
        return (greeting, standing.Greetings);
    }

    /// <summary>The campaigns name the day and the item differently.</summary>
    JsonNode Day(DayGift gift, int number, int today, string day = "index_no", string suffix = "")
    {
        var record = Wire.Join(gift.Gives.Amounts(), new { state = number < today ? Before : number == today ? Now : ToCome });
        record[day] = number;
        foreach (var thing in gift.Gives.Things)
            switch (thing.Kind)
            {
                case "hero": record["card"] = thing.Json(World); break;
                case "recipe":
                    var recipe = new { recipe_id = thing.Id, equipment_id = thing.Id, equipment_name = thing.Name(World), icon_id = thing.Icon(World) };
                    record["recipe"] = Wire.Node(new[] { recipe });
                    break;
                default:
                    (record["item" + suffix], record["quantity" + suffix]) = (Wire.Node(Items.Json(Me, World.Items[thing.Id])), thing.Count);
                    if (suffix != "") suffix = "_2";
                    break;
            }
        return record;
    }

    JsonNode Handed(DayGift gift, int today)
    {
        var record = Day(gift, gift.Day, today, suffix: "_1");
        record["image_id"] = World.Heroes.Values.First(hero => hero.Name == gift.Hero).Id;
        record["character_name"] = gift.Hero;
        foreach (var (line, number) in new[] { (gift.Says, 1), (gift.Then, 2) })
            (record[$"emotion_id_{number}"], record[$"message_{number}"]) = (line.Split('：')[0], Line(line));
        return record;
    }

    static string Line(string words) => words.Split('：')[1];
}

sealed class Poster : CallGroup
{
    public object Get() => new { poster = LoginBonus.Posters(World, "home") };
}
