namespace Server.Calls;

sealed class Report : CallGroup
{
    // Where a tap on a report leads; the client's numbers.
    const int Home = 0, Castle = 1, Pavilion = 2, Garden = 3, Smithy = 4, Gacha = 8, Formation = 16, Units = 17, MainQuests = 18, WeekQuests = 19, Expedition = 21, Missions = 22, Mail = 38, Vote = 42;
    const int FirstAltar = 1;
    /// <summary>So many levels below a stage it is better to grow first.</summary>
    const int Far = 3;
    // What stands beside the home screen's hero.
    const int PlainMark = 1, HeartMark = 2, PresentMark = 3;

    internal override object AtHome => new { report = Reports(Me) };

    public object GetReports(bool withoutGuide = false) => Reports(Me);

    public object ConfirmReport(string id) => new { };

    /// <summary>The navigation character speaks of what would be worth doing next.</summary>
    public static object Reports(Player me)
    {
        bool canSetOut = Enumerable.Range(0, me.Decks.Count).Any(deck => me.Of<Town>().CanSetOut(me, deck));
        // Letters and missions have their badges; this is all that tells of the town.
        var reports = Ready(me).Concat(Weary(me, canSetOut)).ToList();
        var open = me.World.Quests.Values.FirstOrDefault(quest => quest.Kind == QuestKind.Main && !me.Of<Journey>().IsDone(quest.Id));
        var named = open ?? WithoutPine(me);
        if (me.Of<Letters>().All.Any(letter => !letter.Opened)) reports.Add((Mail, "手紙が届いてるぞ。"));
        if (Server.Mission.Waiting(me).FirstOrDefault() is { } mission)
        {
            // The week's stand on the page of the day.
            var page = mission.Kind == MissionKind.Weekly ? MissionKind.Daily : mission.Kind;
            reports.Add((Missions + (int)page, "任務をやりとげたな！　ごほうびを受け取りな。"));
        }
        var votedAt = me.Of<Standings>().Events.GetValueOrDefault(DatedEvent.FirstRound)?.VotedAt;
        if (me.Calendar.IsOn(DatedEvent.FirstRound) && votedAt != Clock.Today) reports.Add((Vote, "今日の投票がまだだぞ。里の人気者を決めようぜ。"));
        // Nobody is sent into battle who could not go.
        if (canSetOut && open is not null && me.IsOpen("weekday") && me.Decks.Max(deck => Guide.Level(me, deck)) <= open.Level - Far && Today(me) is { } training)
            reports.Add((WeekQuests, $"次の敵はLv{open.Level}だ。まず「{training.Name}」で腕をみがこうぜ。"));
        if (canSetOut) reports.AddRange(open is not null ? [(MainQuests, $"次は「{open.Name}」だ。出陣しようぜ。")] : Afterwards(me, named));
        reports.AddRange(Idle(me).ExceptBy(reports.ConvertAll(ready => ready.Where), idle => idle.Where).ToList());
        if (me.Of<Draws>().Rest(FirstAltar) == 0) reports.Add((Gacha, "祭壇の力がたまったぞ。ひとり、魔石なしで呼べる。"));
        else if (me.Purse.Magic >= me.World.Price("hero")) reports.Add((Gacha, "魔石がたまったな。新しい英傑を呼ばないか？"));
        if (me.Roster.Heroes.Any(hero => hero.New)) reports.Add((Units, "新しい仲間が来てるぞ。会いに行こう。"));
        object Json((int Where, string Message) report, int i) => Wire.Join(new { reportId = (i + 1).ToString(), message = report.Message, destination = report.Where },
            report.Where == MainQuests ? new { partId = $"{named!.Part}", chapterId = $"{named.Chapter}", stageId = $"{named.Stage}" } : new { });
        // Whoever was left alone comes first. It is no errand, so the list says nothing of it.
        (int Where, string Message) navi = me.Find(me.Profile.MainCard) is { } hero && me.IsLonely(hero)
            ? (Home, $"{me.World.Heroes[hero.Id].Name}がさびしそうだぞ。声をかけてやりな。")
            : reports.FirstOrDefault();
        return new { reportList = reports.Select(Json), navi = navi.Message is null ? null : Json(navi, 0), changeMarkId = Mark(me) };
    }

    static int Mark(Player me)
    {
        var hearts = me.Of<Affection>();
        if (hearts.Waiting(me) is not null) return HeartMark;
        return hearts.IsReturning(me) ? PresentMark : PlainMark;
    }

    static Server.Quest? WithoutPine(Player me) => me.World.Quests.Values.FirstOrDefault(quest =>
        quest is { Kind: QuestKind.Main, Waves.Count: > 0 } && me.Of<Journey>().Quests[quest.Id].Targets.Count < Targets.All.Length);

    static Place? Today(Player me) => me.World.Places.FirstOrDefault(place => place is { Kind: QuestKind.Daily, IsOpenToday: true });

    /// <summary>For those who know the whole story.</summary>
    static IEnumerable<(int Where, string Message)> Afterwards(Player me, Server.Quest? rest)
    {
        if (rest != null)
            yield return (MainQuests, $"{me.World.Places.First(place => place.Kind == rest.Kind && place.Part == rest.Part && place.Chapter == rest.Chapter).Name}の「{rest.Name}」で松をねらおうぜ。");
        if (Today(me) is { } place) yield return (WeekQuests, $"今日は「{place.Name}」が開いてるぞ。腕をみがこうぜ。");
    }

    /// <summary>Whatever took its time in the town and waits for the player now. Nobody is sent to a building that is being raised.</summary>
    static IEnumerable<(int Where, string Message)> Ready(Player me)
    {
        var town = me.Of<Town>();
        if (town.Travels.Exists(travel => travel.BackAt.Left == 0)) yield return (Expedition, "遠征に出た部隊が帰ってきたぞ。出迎えてやろう。");
        foreach (var kind in me.World.Tables.Rows<BuildingKind>("buildings").Where(kind => town.Of(kind.Id).IsReady)) yield return (Castle, $"{kind.Name}の改築が終わったぞ。見に行こう。");
        if (town.Of("garden").ReadyAt is not { Left: > 0 } && town.Garden.Exists(bed => bed is { Seed: > 0, ReadyAt.Left: 0 })) yield return (Garden, "花園の種が実ったぞ。摘みに行こう。");
        foreach (var (id, where) in new[] { ("smithy", Smithy), ("garden", Garden) })
            if (town.Of(id).GuardedUntil is { Left: 0 }) yield return (where, $"{me.World.Tables.Rows<BuildingKind>("buildings").First(kind => kind.Id == id).Name}の見回りが戻ったぞ。ごくろうさん！");
        if (town.Pavilion.Exists(room => room.ReadyAt is { Left: 0 })) yield return (Pavilion, "療養所で休んだ英傑が元気になったぞ。迎えに行こう。");
    }

    /// <summary>How the decks come to their strength again: who has one soul left will be missing after the next fall.</summary>
    static IEnumerable<(int Where, string Message)> Weary(Player me, bool canSetOut)
    {
        var town = me.Of<Town>();
        bool hasBed = town.Wards.Exists(room => room.ReadyAt is null && room.Levels.Any(level => level > 0));
        if (hasBed && town.Tired(me).FirstOrDefault(hero => hero.Soul <= 1 && me.Decks.Exists(deck => deck.Slots.Contains(hero.Seq))) is { } hero)
            yield return (Pavilion, $"{me.World.Heroes[hero.Id].Name}の魂が{(hero.Soul == 0 ? "尽きた" : "残りひとつだ")}ぞ。療養所で休ませてやりな。");
        else if (!canSetOut && me.Roster.Heroes.Exists(other => other.Soul > 0 && town.IsHere(me, other))) yield return (Formation, "出陣できる部隊がないな。「編成」で、元気な英傑を入れてやりな。");
        else if (!canSetOut) yield return (Units, "みんな休んでるな。そのあいだに「英傑」で、武具を選んでやりな。");
    }

    /// <summary>What could be at work until the player comes again.</summary>
    static IEnumerable<(int Where, string Message)> Idle(Player me)
    {
        var town = me.Of<Town>();
        bool CanTravel() => town.Travels.Count == 0 && Enumerable.Range(1, me.Decks.Count - 1).Any(deck => town.CanSetOut(me, deck));
        if (me.IsOpen("expedition") && CanTravel()) yield return (Expedition, "手の空いた部隊がいるな。遠征に出してやろう。");
        bool HasFreeBed() => town.Of("garden").ReadyAt is null && town.Garden.Exists(bed => bed is { Locked: false, Seed: 0 });
        bool HasSeeds() => me.World.Tables.Rows<Seed>("seeds").Any(seed => me.Bag.Count(seed.Id) > 0);
        if (me.IsOpen("garden") && HasFreeBed() && HasSeeds()) yield return (Garden, "花床が空いてるぞ。種をまいておこう。");
    }
}
