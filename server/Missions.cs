using System.Text.Json.Serialization;

namespace Server;

/// <summary>By the client's numbers. Secret ones are only there from Friday to Sunday.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<MissionKind>))]
enum MissionKind { Daily = 1, Special, Secret, Weekly }

sealed record Mission(int Id, MissionKind Kind, string What, int Need, int After, Goods Gives, string Text, int Day)
{
    /// <summary>What is counted: the sign that the client shows for it, and the place of openings.txt without which nobody can do it.</summary>
    static readonly Dictionary<string, (int Sign, string Place)> Kinds = new()
    {
        ["quests"] = (1, ""), ["battles"] = (1, ""), ["enemies"] = (1, ""), ["floors"] = (1, "tower"), ["draws"] = (2, ""), ["growth"] = (3, ""), ["forged"] = (3, "smithy"),
        ["expeditions"] = (4, "expedition"), ["gifts"] = (5, ""), ["missions"] = (6, ""),
    };

    public int Sign => Kinds.TryGetValue(What, out var kind) ? kind.Sign : 7;

    bool IsThere(Player me) => me.IsOpen(Kinds.GetValueOrDefault(What).Place ?? "") && (Kind != MissionKind.Secret || Clock.Today >= Clock.Monday.AddDays(4))
        && (After == 0 || me.Of<Tally>().Rewarded.Contains(After)) && me.Calendar.Day >= Day;

    /// <summary>All that the player has to do today.</summary>
    public static IEnumerable<Mission> All(Player me) => me.World.Tables.Rows<Mission>("missions").Where(mission => mission.IsThere(me));
    /// <summary>Done, and not yet rewarded.</summary>
    public static IEnumerable<Mission> Waiting(Player me) => All(me).Where(mission => mission.IsAttained(me) && !mission.IsRewarded(me));
    public bool IsAttained(Player me) => IsRewarded(me) || me.Of<Tally>().Of(me, this) >= Need;
    public bool IsRewarded(Player me) => me.Of<Tally>().RewardedOf(Kind).Contains(Id);

    /// <summary>The last moment to do it. What it gives comes by letter afterwards.</summary>
    public DateTime? Until => Kind switch
    {
        MissionKind.Daily => Clock.Today.AddDays(1).Begins().AddSeconds(-1),
        MissionKind.Special => null,
        _ => Clock.Monday.AddDays(7).Begins().AddSeconds(-1),
    };
}

/// <summary>How often the player did something, and the missions that were rewarded for it. Those of a day or a week begin anew with it.</summary>
sealed class Tally
{
    /// <summary>Days in which a prize that comes late can be received.</summary>
    const int Kept = 14;

    public Dictionary<string, int> Counts { get; set; } = [];
    public HashSet<int> Rewarded { get; set; } = [];
    public Dictionary<MissionKind, Term> Terms { get; set; } = [];

    /// <summary>A day or a week: what had been counted before it.</summary>
    internal sealed class Term
    {
        public DateOnly Began { get; set; }
        public Dictionary<string, int> Before { get; set; } = [];
        public HashSet<int> Rewarded { get; set; } = [];
    }

    public void Add(string what, int times)
    {
        // What was done late on Sunday isn't Monday's.
        foreach (var kind in new[] { MissionKind.Daily, MissionKind.Secret, MissionKind.Weekly }) Of(kind);
        Counts[what] = Counts.GetValueOrDefault(what) + times;
    }

    public int Of(Player me, string what) => what switch
    {
        // The most who were ever here at once: whoever has gathered them may part with some.
        "heroes" => Counts["heroes"] = Math.Max(Counts.GetValueOrDefault("heroes"), me.Roster.Heroes.Count),
        "level" => Growth.Level(me.Profile.Exp),
        _ => Counts.GetValueOrDefault(what),
    };

    /// <summary>A day or a week is over: what was done in it and never received comes by letter.</summary>
    public void Close(Player me)
    {
        var gives = Goods.None;
        // The day before the week, whose missions may ask for those of its last day.
        var over = Terms.Where(term => term.Value.Began != Began(term.Key)).OrderBy(term => term.Key).ToList();
        foreach (var (kind, term) in over)
        {
            var done = me.World.Tables.Rows<Mission>("missions").Where(mission => mission.Kind == kind && !term.Rewarded.Contains(mission.Id)
                && (mission.After == 0 || Rewarded.Contains(mission.After)) && Of(me, mission.What) - term.Before.GetValueOrDefault(mission.What) >= mission.Need).ToList();
            if (kind == MissionKind.Daily) Counts["missions"] = Counts.GetValueOrDefault("missions") + done.Count;
            gives = done.Aggregate(gives, (all, mission) => all.With(mission.Gives));
        }
        // Only now begins what is new: late missions belong to the time that is over.
        foreach (var (kind, _) in over) Of(kind);
        if (gives.IsEmpty) return;
        gives = new([.. gives.All.GroupBy(good => (good.Kind, good.Id)).Select(same => same.First() with { Count = same.Sum(good => good.Count) })]);
        me.Of<Letters>().Post("圓より、任務のごほうび", "受け取りがまだでしたので、\nお届けします。", gives, Clock.Now.AddDays(Kept));
    }

    public int Of(Player me, Mission mission) => Of(me, mission.What) - (Of(mission.Kind)?.Before.GetValueOrDefault(mission.What) ?? 0);

    public int BeforeMonday(string what) => Of(MissionKind.Weekly)!.Before.GetValueOrDefault(what);

    /// <summary>Missions may ask for any call: <c>Facility.harvest</c> counts that one and those that begin like it.</summary>
    public void Heard(World world, string call)
    {
        // What is done in a lesson is done.
        call = call.Replace("Tutorial.", "Facility.");
        foreach (var asked in world.CallsForMissions.Where(call.StartsWith)) Add(asked, 1);
    }

    public HashSet<int> RewardedOf(MissionKind kind) => Of(kind)?.Rewarded ?? Rewarded;

    Term? Of(MissionKind kind)
    {
        if (kind == MissionKind.Special) return null;
        var began = Began(kind);
        return Terms.TryGetValue(kind, out var term) && term.Began == began ? term : Terms[kind] = new() { Began = began, Before = new(Counts) };
    }

    static DateOnly Began(MissionKind kind)
    {
        var friday = Clock.Monday.AddDays(4);
        return kind switch { MissionKind.Daily => Clock.Today, MissionKind.Weekly => Clock.Monday, _ => Clock.Today < friday ? friday.AddDays(-7) : friday };
    }
}
