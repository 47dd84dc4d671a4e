using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>
/// Lessons are the files of content/tutorials, by number: a command on each line, its values as "key=value", what the guide says behind "：".
/// What follows "unless sown" is passed over when that is done already, up to the next such line; "always" ends it.
/// A lesson without a file ends at once.
/// </summary>
sealed class Tutorial : CallGroup
{
    public const int First = 1;
    public const int FirstExpedition = 4, FirstRest = 6, Garden = 7, FirstRune = 9, FirstStrategy = 12, HighestLevel = 29, Tower = 31;
    const int OnTheMap = 2, FirstWeapon = 8, Rooms = 30;
    public const int FirstBattle = OnTheMap + 1;

    /// <summary>At this stage the client lets the player draw until the hero pleases, and comes back to the altar after a restart.</summary>
    const int AtTheAltar = 6;

    const int OnTheWay = 2;

    /// <summary>On the way to the first bed nobody recovers by himself, however long the player is away.</summary>
    public static bool LeadsToBed(Player me) => me.Profile.Tutorials.GetValueOrDefault(FirstRest) == OnTheWay;

    /// <summary>Up to the end of the first battle one lesson follows another.</summary>
    public static bool IsBeginning(Player me) => me.Profile.Tutorials.Keys.Any(lesson => lesson <= FirstBattle);

    /// <summary>The first of them who have not been called join after the first summoning, at the level of the first quests.</summary>
    public static readonly int[] Companions = [10123001, 10114002, 10314001, 10415001, 10312002];
    const int CompanionLevel = 2, PartySize = 5;

    internal sealed class Lesson
    {
        /// <summary>The hero of the last draw; another draw takes its place.</summary>
        public long Drawn { get; set; }
        /// <summary>That hero may stay.</summary>
        public bool Called { get; set; }
        /// <summary>Lessons that the player's road has brought so far.</summary>
        public HashSet<int> Begun { get; set; } = [];
    }

    internal override object InUser => new
    {
        status = new
        {
            tutorialStage = Me.Profile.Tutorials.Values.FirstOrDefault(),
            tutorialIds = Me.Profile.Tutorials.Where(open => CanBegin(open.Key)).Select(open => new { tutorialId = open.Key, tutorialStage = open.Value }),
        },
    };

    /// <summary>Some lessons do the real thing, and wait for all it takes.</summary>
    bool CanBegin(int lesson) => lesson switch
    {
        FirstExpedition => new Expeditions(Me).CanBegin,
        // The way through the town leads to the infirmary, as soon as somebody is tired.
        FirstRest => Facility.CanRest,
        Garden => IsUsable("garden") && (Facility.IsSown || Facility.HasSeed),
        FirstWeapon => IsUsable("smithy"),
        FirstRune => IsUsable("smithy") && Facility.CanBeginToEngrave,
        FirstStrategy => IsUsable("strategy") && Facility.CanLearn,
        Tower => Group<BattleTower>().NeedsCrew,
        _ => true,
    };

    /// <summary>A building that is being raised is closed.</summary>
    bool IsUsable(string house) => Me.Of<Town>().Of(house).ReadyAt is not { Left: > 0 };

    bool IsDone(string what) => what switch
    {
        "called" => Me.Of<Lesson>().Called,
        "sown" => Facility.IsSown,
        "ripe" => Facility.IsRipe,
        _ => throw new ArgumentException($"no lesson knows whether something is {what}"),
    };

    public object Enter(JsonNode id, string client)
    {
        // Some screens ask for the first of several lessons that is still open.
        int Number(JsonNode? one) => one is JsonValue value && value.TryGetValue(out int number) ? number : throw new Refusal("lessons have numbers");
        int[] ids = id is JsonArray list ? [.. list.Select(Number)] : [Number(id)];
        var open = ids.FirstOrDefault(Me.Profile.Tutorials.ContainsKey);
        if (open == 0) return new { command = new { commands = Array.Empty<object>() }, result = new { tutorialId = 0, tutorialStage = 0 } };
        if (open == First) Me.Profile.Tutorials[First] = AtTheAltar;
        if (open == FirstExpedition) new Expeditions(Me).Prepare();
        if (open == FirstRest) Me.Profile.Tutorials[FirstRest] = OnTheWay;
        return new { command = new { commands = Commands(open) }, result = new { tutorialId = open, tutorialStage = Me.Profile.Tutorials[open] } };
    }

    JsonArray Commands(int id)
    {
        // Who comes back to the first lesson is not asked for a name again.
        string[] names = id == First && Me.Profile.Nickname == new Profile().Nickname ? ["name", $"{id}"] : [$"{id}"];
        var files = names.Select(name => Path.Combine(World.ContentFolder, "tutorials", name + ".txt")).ToList();
        if (!File.Exists(files[^1])) return [new JsonObject { ["command_type"] = "complete" }];
        var (commands, isDone) = (new JsonArray(), false);
        foreach (var line in files.SelectMany(File.ReadLines).Where(line => line.Trim() is not "" and not ['#', ..]))
        {
            var said = line.Split('：', 2);
            var words = said[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] is "unless" or "always") isDone = words is [_, var what] && IsDone(what);
            else if (!isDone)
            {
                var command = new JsonObject { ["command_type"] = words[0] };
                foreach (var word in words.Skip(1).Select(word => word.Split('=', 2))) command[word[0]] = word[1];
                if (said.Length > 1) command["text"] = said[1].Replace("\\n", "\n");
                commands.Add(command);
            }
        }
        return commands;
    }

    public object Complete(int id)
    {
        if (!Me.Profile.Tutorials.Remove(id)) return new { };
        if (id == First) Gather();
        if (id == Rooms) Me.Of<WorshipRooms>().Welcome(Me);
        // After the altar the map, after the map the first battle.
        if (id is First or OnTheMap) Me.Profile.Tutorials[id + 1] = 1;
        return new { };
    }

    /// <summary>The first companions join, and a deck that can set out stands ready.</summary>
    void Gather()
    {
        foreach (var hero in Companions.Where(id => Me.Roster.Heroes.All(owned => owned.Id != id)).Take(PartySize - Me.Roster.Heroes.Count).ToList())
            Me.Give(hero).Exp = Growth.Start(CompanionLevel);
        for (var i = 0; i < 3; i++) Me.GiveCrow(1);
        // Whoever was called first greets the player at home and leads the party.
        Me.Profile.MainCard = Me.Roster.Heroes[0].Seq;
        var members = Me.Roster.Heroes.Take(PartySize).ToList();
        for (var slot = 0; slot < members.Count; slot++) Me.Decks[0].Slots[slot] = members[slot].Seq;
        foreach (var member in members) Me.Changed(member.Seq);
    }

    public object SetFirstTutorialProgress(int stage)
    {
        if (Me.Profile.Tutorials.ContainsKey(First)) Me.Profile.Tutorials[First] = stage;
        return new { };
    }

    public object QuestBetFullRecovery()
    {
        Me.Purse.Stones = Purse.MaxStones;
        return new { };
    }

    public object GetNeedMagic(int item = 0) => new { needMagic = 0, needTime = Draws.RestSeconds, restTime = 0, overLimtTime = 0, overTime = 0 };
    public object GetDischargeList() => Gacha.GetDischargeList("");
    public object GetRateList() => Gacha.GetRateList(1);
    Gacha Gacha => Group<Gacha>();

    public object DrawTutorial(int hero1, int hero2) => DrawTutorial_2(hero1, hero2);
    public object DrawTutorial_1(int hero1, int hero2) => DrawTutorial_2(hero1, hero2);

    public object DrawTutorial_2(int hero1, int hero2)
    {
        if (!Me.Profile.Tutorials.ContainsKey(First)) throw new Refusal("the first lesson is over");
        var lesson = Me.Of<Lesson>();
        if (Me.Find(lesson.Drawn) is { } before) Me.Part(before);
        var reply = Gacha.DrawForNothing(hero1, hero2);
        lesson.Drawn = Me.Roster.Heroes[^1].Seq;
        return reply;
    }

    // The lessons in the pavilion, the garden and the smithy do the real thing.
    Facility Facility => Group<Facility>();
    bool IsInGarden => Me.Profile.Tutorials.ContainsKey(Garden);
    bool IsInPavilion => Me.Profile.Tutorials.ContainsKey(FirstRest);
    public object EstimateTimeResource(int level, int bed, int soul, int most) => IsInPavilion ? new { needTime = 0 } : Facility.EstimateTimeResource(level, bed, soul, most);
    public object StartSoulRecovery(int room, long one, long other, Dictionary<string, long> wanted) => IsInPavilion ? Facility.RestForNothing(room, one, other) : Facility.StartSoulRecovery(room, one, other, wanted);
    public object SkipWaitSoulRecovery(int room, int magic) => Facility.SkipWaitSoulRecovery(room, magic);
    public object GetSeeds() => IsInGarden ? Facility.GetLessonSeeds() : Facility.GetSeeds();
    public object StartPlant(int bed, int seed, Dictionary<string, long> wanted) => IsInGarden ? Facility.PlantForNothing(bed, seed) : Facility.StartPlant(bed, seed, wanted);
    public object SkipWaitPlant(int bed, int magic) => IsInGarden ? Facility.Ripen(bed) : Facility.SkipWaitPlant(bed, magic);
    public object Harvest(int bed) => Facility.Harvest(bed);
    bool IsInSmithy => Me.Profile.Tutorials.ContainsKey(FirstWeapon);
    public object GetAllRecipes() => IsInSmithy ? Facility.GetFreeRecipes() : Facility.GetAllRecipes();
    public object Produce(string id)
    {
        if (!IsInSmithy) return Facility.Produce(id, []);
        Me.Learned(FirstWeapon);
        return Facility.ForgeForNothing(id);
    }

    public object DecideTutorial_2()
    {
        (Me.Of<Lesson>().Drawn, Me.Of<Lesson>().Called) = (0, true);
        return new { };
    }
}
