namespace Server;

/// <summary>A row of favours.txt: somebody, or the wearer of something, strikes harder in the quests of an event.</summary>
sealed record Favour(int Part, int Hero, int Piece, int Attack);

/// <summary>A row of admissions.txt: how many may come to the quests of an event, and which tribes may not.</summary>
sealed record Admission(int Part, int Most, int[] Tribes)
{
    public int Most { get; init; } = Most == 0 ? Formation.MostMembers : Most;
    public int[] Tribes { get; init; } = Tribes ?? [];
}

/// <summary>Whom the quests of an event favour, and whom they let in.</summary>
static class Favours
{
    // The client's numbers: the kind of effect, and where its badges are.
    const int Attack = 1, DeckSelection = 5, LeftOfStart = 1, Presents = 4, BesideTheHero = 1;
    const string Shining = "5";
    static readonly string[] Tribes = ["", "天", "地", "人"];

    static IReadOnlyList<Favour> All(World world) => world.Tables.Rows<Favour>("favours");
    static IEnumerable<Favour> Of(World world, Quest quest) => quest.Kind == QuestKind.Event ? All(world).Where(favour => favour.Part == quest.Part) : [];
    static Admission? AdmissionTo(World world, Quest quest) => quest.Kind == QuestKind.Event ? world.Tables.Rows<Admission>("admissions").FirstOrDefault(row => row.Part == quest.Part) : null;

    /// <summary>What the quest makes of a hero's attack, in percent.</summary>
    public static int Force(Player me, Quest quest, Owned owned)
    {
        var worn = Gear.Worn(me, owned.Seq).Select(piece => piece.Id).ToHashSet();
        return 100 + Of(me.World, quest).Where(favour => favour.Hero == owned.Id || worn.Contains(favour.Piece)).Sum(favour => favour.Attack - 100);
    }

    public static bool LetsIn(World world, Quest quest, IReadOnlyCollection<Hero> heroes) =>
        AdmissionTo(world, quest) is not { } rule || heroes.Count <= rule.Most && !heroes.Any(hero => rule.Tribes.Contains(hero.Tribe));

    public static bool HelpIn(World world, Quest quest) => Of(world, quest).Any();

    /// <summary>What the map says of it.</summary>
    public static string On(World world, Quest quest)
    {
        var strong = Of(world, quest).Select(favour => favour.Hero != 0 ? world.Heroes[favour.Hero].Name : world.Equipment[favour.Piece].Name).ToList();
        var rule = AdmissionTo(world, quest);
        return (strong.Count == 0 ? "" : $"\n攻撃が上がる　{string.Join('・', strong)}")
            + (rule is { Tribes.Length: > 0 } ? $"\n出陣できない　{string.Join('・', rule.Tribes.Select(tribe => Tribes[tribe]))}の種族" : "")
            + (rule is { Most: < Formation.MostMembers } ? $"\n出陣できる数　{rule.Most}人まで" : "");
    }

    // ---- as the client is told

    static object Effect(Favour favour, int? hero = null) =>
        new { effectType = Attack, effectRate = favour.Attack * 10, effectName = "攻撃", fontColor = "#ffe08a", cardId = hero };

    public static IEnumerable<object> Effects(World world, Quest quest) => Of(world, quest).Where(favour => favour.Hero != 0).Select(favour => Effect(favour, favour.Hero));

    public static object? Conditions(World world, Quest quest) => AdmissionTo(world, quest) is { } rule ? new { troopsPersons = rule.Most, tribeId = rule.Tribes } : null;

    /// <summary>Of a hero: none for most.</summary>
    public static IReadOnlyList<object>? OfHero(World world, int hero) => All(world).FirstOrDefault(favour => favour.Hero == hero) is { } own ? [Effect(own)] : null;

    /// <summary>Of what a hero wears, with the quests where it helps.</summary>
    public static IReadOnlyList<object>? OfGear(World world, List<Piece> worn)
    {
        var helps = All(world).Where(favour => worn.Exists(piece => piece.Id == favour.Piece)).ToList();
        return helps.Count == 0 ? null : helps.ConvertAll(favour => Wire.Join(Effect(favour), new
        {
            equipmentId = favour.Piece,
            questIds = world.Quests.Values.Where(quest => quest.Kind == QuestKind.Event && quest.Part == favour.Part).Select(quest => quest.Id.ToString()),
        }));
    }

    /// <summary>Things worn in a deck that help in some event. The client looks for their badges.</summary>
    public static IEnumerable<object> ActiveIn(Player me, Formation deck)
    {
        var worn = deck.Members.SelectMany(seq => Gear.Worn(me, seq)).Select(piece => piece.Id).ToHashSet();
        return All(me.World).Select(favour => favour.Piece).Where(worn.Contains).Distinct().Select(piece => new { eventId = piece });
    }

    /// <summary>On the choice of a deck for a thing worn, and where a hero gets a present who shines in an event of these days.</summary>
    public static IEnumerable<object> Badges(Player me)
    {
        var favours = me.Calendar.Now.Join(All(me.World), festival => festival.Part, favour => favour.Part, (festival, favour) => (festival.Id, Favour: favour)).ToList();
        return
        [
            .. favours.Where(one => one.Favour.Piece != 0)
                .Select(one => new { eventId = one.Id, viewId = DeckSelection, setId = LeftOfStart, general_id_1 = one.Favour.Part, general_id_2 = one.Favour.Piece }),
            .. favours.Where(one => one.Favour.Hero != 0).Select(one => one.Favour.Hero).Distinct().Chunk(2)
                .Select(heroes => new { eventId = Shining, viewId = Presents, setId = BesideTheHero, general_id_1 = heroes[0], general_id_2 = heroes.ElementAtOrDefault(1) }),
        ];
    }
}
