namespace Server.Calls;

sealed class CardBook : CallGroup
{
    // The tabs of the book, by the numbers that the client asks with.
    const int Enemies = 0, First = 1, Others = 4;

    public object GetCards(int generation) => Groups(World.Heroes.Values);
    public object GetCards2(int[] ids) => Groups(World.Heroes.Values.Where(hero => ids.Contains(hero.Id)));
    public object GetCards3(int tab) => tab switch
    {
        First => Groups(World.Heroes.Values.Where(IsFirst)),
        Enemies => new Dictionary<string, object> { ["301"] = World.Enemies.Values.Select(Enemy).ToList() },
        Others => villagers.GroupBy(id => id / 100000).ToDictionary(job => job.Key.ToString(), job => job.Select(Villager).ToList()),
        _ => Groups(World.Heroes.Values.Where(hero => !IsFirst(hero))),
    };

    /// <summary>One hero of each calling is known to everybody.</summary>
    static bool IsFirst(Hero hero) => hero.Id % 10000 == 5001;

    /// <summary>People of the village; the first digit apart they look like the heroes they were.</summary>
    static readonly int[] villagers = [40612001, 40621001, 40314001];

    object Villager(int id)
    {
        var json = Wire.Node(Json(World.Heroes[id - 30000000]));
        (json["card_id"], json["is_disp"], json["new"]) = (id, true, false);
        json["histories"] = Wire.Node(Array.Empty<object>());
        return json;
    }

    public object GetCardDetail(int id, bool confirmed) => villagers.Contains(id) ? Villager(id) : World.Heroes.TryGetValue(id, out var hero) ? Json(hero) : throw new Refusal($"no hero {id}");

    public object ResetNew(int id)
    {
        foreach (var hero in Me.Roster.Heroes.Where(hero => hero.Id == id)) hero.New = false;
        return new { };
    }

    /// <summary>One group for each calling, also when it is empty.</summary>
    object Groups(IEnumerable<Hero> heroes)
    {
        var all = heroes.ToLookup(hero => hero.Job);
        return Enumerable.Range(101, 8).ToDictionary(job => job.ToString(), job => all[job].Select(Json).ToList());
    }

    object Json(Hero hero)
    {
        var owned = Me.Roster.Heroes.Where(one => one.Id == hero.Id).ToList();
        var trust = owned.Count == 0 ? 0 : owned.Max(Cards.TrustLevel);
        var births = Me.Of<Draws>().Births.FindAll(birth => birth.Hero == hero.Id);
        return new
        {
            isDisp = owned.Count > 0 || IsFirst(hero),
            @new = owned.Any(one => one.New),
            cardId = hero.Id,
            cardName = hero.Name,
            hero.Rarity,
            cardType = 1,
            displayOrder = hero.Id,
            jobId = hero.Job,
            hero.Tribe,
            message = hero.Born,
            description = Portrait(hero.Name),
            height = (hero.Gender == 2 ? 150 : 168) + hero.Id % 17 + "cm",
            weight = "秘密",
            illustrator = "工房",
            voiceActor = "工房",
            voices = TrustGifts.All.Select(voice => new { trustLevel = voice.Level, voiceName = voice.Voice.ToString(), description = voice.Words, isReleased = trust >= voice.Level }),
            messages = Me.Of<Affection>().Said(Me, hero.Id),
            isGetReborn = births.Count > 0,
            histories = births.Select(birth => new
            {
                parent_tribe_id_1 = World.Heroes[birth.One].Tribe.ToString(),
                parent_card_name_1 = World.Heroes[birth.One].Name,
                parent_tribe_id_2 = World.Heroes[birth.Other].Tribe.ToString(),
                parent_card_name_2 = World.Heroes[birth.Other].Name,
                createAt = birth.At.Wire(),
                isHave = Me.Find(birth.Seq) is not null,
            }),
            bgType = Cards.Background(hero.Rarity),
            upperLevelFlag = owned.Any(one => one.Rank == 3),
        };
    }

    object Enemy(Enemy enemy) => new { isDisp = true, cardId = enemy.Id, cardName = enemy.Name, rarity = enemy.Id / 1000 % 10, cardType = 2,
        displayOrder = enemy.Id, jobId = enemy.Id / 100000, message = "道をふさぐもの", bgType = 5,
        description = $"{Portrait(enemy.Name)}\n得意な技は「{World.Skills[enemy.Skill].Name}」。" };

    sealed record Portrayed(string Who, string Words);

    string Portrait(string who) => World.Tables.Rows<Portrayed>("portraits").FirstOrDefault(one => one.Who == who)?.Words ?? "";
}
