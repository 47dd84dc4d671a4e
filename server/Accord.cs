using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// Makes the parts of a saved game agree, once after it was read: nobody stands in a deck who isn't there, nothing has an id that the world doesn't know,
/// and there is a hero and a deck to go on with. Whatever a new part of the game saves and others name belongs in here.
/// </summary>
static class Accord
{
    /// <summary>Names what the player has lost by it; places that are merely free again don't count.</summary>
    public static List<string> Make(Player me)
    {
        var lost = new List<string>();
        Heroes(me, lost);
        Things(me, lost);
        Buildings(me, lost);
        Decks(me);
        Ways(me, lost);
        return lost;
    }

    static void Heroes(Player me, List<string> lost)
    {
        var (roster, world) = (me.Roster, me.World);
        Drop(roster.Heroes, hero => !world.Heroes.ContainsKey(hero.Id), hero => $"hero {hero.Id}", lost);
        Drop(roster.Crows, crow => !world.Crows.ContainsKey(crow.Kind), crow => $"crow {crow.Kind}", lost);
        Drop(roster.Pieces, piece => !world.Equipment.ContainsKey(piece.Id), piece => $"equipment {piece.Id}", lost);
        // Everybody has a number of his own.
        roster.LastSeq = Math.Max(roster.LastSeq, roster.Heroes.Select(hero => hero.Seq).Concat(roster.Crows.Select(crow => crow.Seq)).Concat(roster.Pieces.Select(piece => piece.Seq)).DefaultIfEmpty().Max());
        var taken = new HashSet<long> { 0 };
        foreach (var hero in roster.Heroes) if (!taken.Add(hero.Seq)) taken.Add(hero.Seq = roster.NextSeq());
        foreach (var crow in roster.Crows) if (!taken.Add(crow.Seq)) taken.Add(crow.Seq = roster.NextSeq());
        foreach (var piece in roster.Pieces) if (!taken.Add(piece.Seq)) taken.Add(piece.Seq = roster.NextSeq());

        foreach (var hero in roster.Heroes)
        {
            (hero.Rank, hero.Soul) = (Math.Clamp(hero.Rank, 1, 3), Math.Clamp(hero.Soul, 0, Owned.MaxSoul));
            if (!world.Skills.ContainsKey(hero.Inherited)) hero.Inherited = 0;
        }
        var wearers = roster.Heroes.Select(hero => hero.Seq).ToHashSet();
        foreach (var piece in roster.Pieces)
        {
            piece.Level = Math.Clamp(piece.Level, 0, Gear.HighestLevel);
            piece.Runes.RemoveAll(rune => !world.Runes.ContainsKey(rune));
            if (piece.Wearer != 0 && !wearers.Contains(piece.Wearer)) (piece.Wearer, piece.Slot) = (0, 0);
        }
        if (roster.Heroes.Count == 0 && !Calls.Tutorial.IsBeginning(me)) me.Give(Calls.Tutorial.Companions[0]);
        me.Of<Draws>().Births.RemoveAll(birth => !world.Heroes.ContainsKey(birth.Hero) || !world.Heroes.ContainsKey(birth.One) || !world.Heroes.ContainsKey(birth.Other));
        if (me.Find(me.Profile.MainCard) is null) me.Profile.MainCard = roster.Heroes.FirstOrDefault()?.Seq ?? 0;
    }

    static void Things(Player me, List<string> lost)
    {
        var (bag, world) = (me.Bag, me.World);
        Drop(bag.Items.Keys, world.Items.ContainsKey, bag.Items.Remove, "item", lost);
        Drop(bag.Effects.Keys, world.Items.ContainsKey, bag.Effects.Remove, "effect of item", lost);
        Drop(bag.Recipes, world.Equipment.ContainsKey, bag.Recipes.Remove, "recipe", lost);
        bag.New.RemoveWhere(item => !world.Items.ContainsKey(item));
        foreach (var letter in me.Of<Letters>().All.Where(letter => letter.Gives?.IsIn(world) == false))
        {
            lost.Add($"{letter.Gives} of a letter");
            letter.Gives = null;
        }
        me.Of<Letters>().All.RemoveAll(letter => letter is { Keeps: true, Gives: null });
        if (me.Purse.Resources.Length != 4) me.Purse.Resources = [.. Of(me.Purse.Resources, 4)];
        if (!IsRecord(me.Profile.Settings)) me.Profile.Settings = "{}";
    }

    static void Buildings(Player me, List<string> lost)
    {
        var (town, worship) = (me.Of<Town>(), me.Of<WorshipRooms>());
        worship.Rooms = Math.Clamp(worship.Rooms, 1, WorshipRooms.MostRooms);
        foreach (var house in town.Houses.Values)
        {
            (house.Level, house.Capacity) = (Math.Clamp(house.Level, 1, Town.HighestLevel), Math.Clamp(house.Capacity, 1, Town.MostWorkers));
            house.Workers.RemoveAll(seq => me.Find(seq) is null);
            house.Guards.RemoveAll(seq => me.Find(seq) is null);
        }
        foreach (var room in town.Wards)
        {
            room.Levels = [.. Of(room.Levels, 2).Select(level => Math.Clamp(level, 0, Town.BestBed))];
            room.Heroes = [.. Of(room.Heroes, 2).Select(seq => me.Find(seq) is null ? 0 : seq)];
        }
        var seeds = me.World.Index<Seed>("seeds", seed => seed.Id);
        foreach (var bed in town.Garden.Where(bed => bed.Seed != 0 && !seeds.ContainsKey(bed.Seed)))
        {
            lost.Add($"seed {bed.Seed}");
            bed.Seed = 0;
        }
    }

    /// <summary>Quests, journeys and the tower.</summary>
    static void Ways(Player me, List<string> lost)
    {
        var journey = me.Of<Journey>();
        if (journey.Now is { } run && (!me.World.Quests.ContainsKey(run.Quest) || run.Deck < 0 || run.Deck >= me.Decks.Count || run.Bets.Length != 3 || !CanBeFought(run.Battle)))
        {
            lost.Add($"quest {run.Quest}");
            journey.Now = null;
        }
        Drop(journey.Quests.Keys, me.World.Quests.ContainsKey, journey.Quests.Remove, "quest", lost);
        foreach (var guest in me.Roster.Heroes.Where(hero => journey.IsDone(hero.GuestUntil) || !me.World.Quests.ContainsKey(hero.GuestUntil))) guest.GuestUntil = 0;
        if (journey.IsDone(Guide.FirstBattle)) me.Learned(Calls.Tutorial.FirstBattle);
        var climb = me.Of<Climb>();
        if (!CanBeFought(climb.Battle)) climb.Battle = null;
        climb.Deck.Slots = [.. Of(climb.Deck.Slots, 6).Select(seq => climb.Crew.ContainsKey(seq) && me.Find(seq) is not null ? seq : 0)];
        climb.Deck.Leader = Math.Clamp(climb.Deck.Leader, 0, 5);
        Drop(me.Of<Town>().Travels, travel => travel.Deck < 0 || travel.Deck >= me.Decks.Count || !Expeditions.IsKnown(me.World, travel.Id), travel => $"expedition {travel.Id}", lost);
    }

    static bool CanBeFought(BattleRecord? battle)
    {
        try
        {
            if (battle is not null) _ = new Battle(battle).UnitsJson;
            return true;
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            return false;
        }
    }

    static bool IsRecord(string text)
    {
        try
        {
            return JsonNode.Parse(text) is JsonObject;
        }
        catch (JsonException)
        {
            return false;
        }
    }

    /// <summary>So many of them, whatever there was.</summary>
    static IEnumerable<T?> Of<T>(T[] row, int count) => Enumerable.Range(0, count).Select(row.ElementAtOrDefault);

    /// <summary>Where heroes stand: whoever isn't there leaves a free place.</summary>
    static void Decks(Player me)
    {
        while (me.Decks.Count < 3) me.Decks.Add(new());
        var taken = new HashSet<long>();
        foreach (var deck in me.Decks)
        {
            deck.Slots = [.. Of(deck.Slots, 6).Select(seq => me.Find(seq) is not null && taken.Add(seq) ? seq : 0)];
            if (deck.Leader is < 0 or > 5 || deck.Slots[deck.Leader] == 0) deck.Leader = Math.Max(0, Array.FindIndex(deck.Slots, seq => seq != 0));
            if (deck.Strategy != 0 && !me.Of<Town>().Strategies.Contains(deck.Strategy)) deck.Strategy = 0;
        }
        if (me.Roster.Heroes.Count > 0 && !Calls.Tutorial.IsBeginning(me) && me.Decks[0].Slots.All(seq => seq == 0)
            && me.Roster.Heroes.Find(hero => !taken.Contains(hero.Seq) && me.Of<Town>().Where(hero.Seq) == 0) is { } first) me.Decks[0].Slots[0] = first.Seq;
    }

    static void Drop<T>(List<T> all, Predicate<T> isUnknown, Func<T, string> name, List<string> lost)
    {
        lost.AddRange(all.FindAll(isUnknown).Select(name));
        all.RemoveAll(isUnknown);
    }

    static void Drop(IEnumerable<int> ids, Func<int, bool> isKnown, Func<int, bool> remove, string name, List<string> lost)
    {
        foreach (var id in ids.Where(id => !isKnown(id)).ToList())
        {
            remove(id);
            lost.Add($"{name} {id}");
        }
    }
}
