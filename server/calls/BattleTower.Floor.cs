using System.Text.Json.Nodes;

namespace Server.Calls;

// One floor, from the way in to its prizes.
sealed partial class BattleTower
{
    const string Music = "bgm_005", LordMusic = "bgm_004";

    Battle Fight() => new(Now.Battle ?? throw new Overtaken("no floor is being fought for"));

    /// <summary>A floor that is open is handed out as it stands.</summary>
    public object Enter(int floor)
    {
        if (IsOver) return Over;
        var climb = Now;
        if (floor != climb.Floor || floor > Tower.Top) throw new Overtaken("another floor comes next");
        climb.Battle ??= new()
        {
            Seed = floor + 131 * climb.Rounds,
            Vitality = 40,
            IsBare = true,
            Start = Tower.Affected(floor, [.. Members() is { Count: > 0 } members ? members : throw new Overtaken("nobody can fight"), .. Tower.Enemies(floor)]),
        };
        return Data(withBattle: true);
    }

    List<Fighter> Members() => [.. Now.Deck.Slots.Index().Where(place => place.Item != 0 && Now.Crew.GetValueOrDefault(place.Item) > 0)
        .Select(place => Guide.Fighter(Me, Me.Hero(place.Item), place.Index, place.Index == Now.Deck.Leader, Now.Crew[place.Item], Now.Deck.Strategy))];

    object[] Scenario => ["", Tower[Now.Floor].Ground, Now.Floor % Tower.LordEvery == 0 ? LordMusic : Music];

    object Data(bool withBattle) => new
    {
        battleTowerId = Now.Floor,
        towerNumber = Now.Floor,
        questName = $"第{Now.Floor}層",
        specialEffectDescription = Tower[Now.Floor].Effect,
        skip = false,
        commands = withBattle ? new[] { new { id = $"tower{Now.Floor}_001", command = "battle", args = Scenario } } : [],
        units = Fight().UnitsJson,
        target = Array.Empty<object>(),
        rankPrize = Array.Empty<object>(),
    };

    public object Battle() => new { battleCount = 1 };
    public object StartRound() => Fight().StartRound();
    public object EndRound() => new JsonObject { ["win"] = Fight().EndRound(), ["has_next"] = false };

    public object Finish()
    {
        var battle = Fight();
        if (battle.Won != true) throw new Overtaken("the floor is not won");
        Now.Rounds += battle.Round;
        Me.Count("battles");
        Me.Count("enemies", battle.Units.Count(unit => unit.IsLeft));
        Me.Of<Merits>().Fight(battle.Units.Where(unit => unit.Seq != 0));
        return Climbed(Now.Floor, isAnyDead: Wounds(battle));
    }

    /// <summary>The floors up to that one are behind the player. Those that were passed over are told of by themselves.</summary>
    object Climbed(int floor, bool isAnyDead)
    {
        var climb = Now;
        List<int> floors = [.. Enumerable.Range(climb.Floor, floor - climb.Floor + 1)];
        foreach (var one in floors)
        {
            Me.Receive(Tower.Gives(one));
            climb.Amulets += Tower.Amulets(one);
        }
        Me.Count("floors", floors.Count);
        climb.Floor = floor + 1;
        climb.Record = Math.Max(climb.Record, floor);
        return new
        {
            battleTowerId = floor,
            towerNumber = floor,
            deckBackgroundId = Tower[floor].Place,
            prizes = Tower.Prizes(floor),
            prizeCampaignFlg = Tower.IsFeast ? 1 : 0,
            specialEffectDescription = Tower[floor].Effect,
            nextBattleTowerId = climb.Floor,
            isDeadCard = isAnyDead ? 1 : 0,
            cards = climb.Deck.Slots.Where(seq => seq != 0).Select(Card),
            isNext = floor < Tower.Top && Members().Count > 0 ? 1 : 0,
            maxTowerNumber = Tower.Top,
            skipPrizes = floors.SkipLast(1).SelectMany(one => Tower.Gives(one).With(Goods.Of(Tower.Amulet, Tower.Amulets(one))).All).GroupBy(good => good with { Count = 0 })
                .Select(same => Tower.Prize(same.Key with { Count = same.Sum(good => good.Count) }, 1, Tower.IsFeast)),
            towerNumberRecord = climb.Record,
            totalRoundCount = climb.Rounds,
        };
    }

    /// <summary>What the crew has lost in the battle stays lost; tells whether somebody fell.</summary>
    bool Wounds(Battle battle)
    {
        foreach (var unit in battle.Units.Where(unit => unit.Seq != 0)) Now.Crew[unit.Seq] = unit.Life;
        Now.Battle = null;
        return battle.Units.Any(unit => unit.Seq != 0 && !unit.Up);
    }

    /// <summary>A floor that is won already stays so, with all that it brings.</summary>
    public object GiveUp()
    {
        if (Now.Battle is not null)
            if (Fight().Won == true) Finish(); else Wounds(Fight());
        return new { isCrewDead = Now.Crew.Values.All(life => life == 0) };
    }

    /// <summary>Once a week, to a few floors below the best that the player has reached.</summary>
    public object Skip()
    {
        if (IsOver) return Over;
        if (Now.Skipped || IsFighting || SkipsTo < Now.Floor) throw new Overtaken("nothing can be skipped");
        (Now.Skipped, Now.Battle) = (true, null);
        return Climbed(SkipsTo, isAnyDead: false);
    }

    public object HasQuest() => JsonValue.Create(Now.Battle is not null);

    /// <summary>After a floor that is won only its prizes are left to fetch.</summary>
    public object Restore()
    {
        if (Now.Battle is null) throw new Overtaken("no floor is left open");
        var won = Fight().Won;
        return new
        {
            @base = Data(withBattle: won is null),
            isBattle = won != true,
            lose = won == false,
            battleCount = 1,
            hasNext = false,
            battleScenario = new { args = Scenario },
        };
    }
}
