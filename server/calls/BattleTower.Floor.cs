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
        if (Now.IsOver) return Over;
        var climb = Now;
        if (floor != climb.Floor || floor > Tower.Top) throw new Overtaken("another floor comes next");
        climb.Enter(Me);
        return Data(withBattle: true);
    }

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
        Now.Win(Me, battle);
        return Climbed(Now.Floor, isAnyDead: Now.Wound(battle));
    }

    object Climbed(int floor, bool isAnyDead)
    {
        var climb = Now;
        var floors = climb.Pass(Me, floor);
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
            cards = climb.Deck.Members.Select(Card),
            isNext = floor < Tower.Top && climb.Members(Me).Count > 0 ? 1 : 0,
            maxTowerNumber = Tower.Top,
            skipPrizes = floors.SkipLast(1).SelectMany(one => Tower.Gives(one).With(Goods.Of(Tower.Amulet, Tower.Amulets(one))).All).GroupBy(good => good with { Count = 0 })
                .Select(same => Tower.Prize(same.Key with { Count = same.Sum(good => good.Count) }, 1, Tower.IsFeast)),
            towerNumberRecord = climb.Record,
            totalRoundCount = climb.Rounds,
        };
    }

    /// <summary>A floor that is won already stays so, with all that it brings.</summary>
    public object GiveUp()
    {
        if (Now.Battle is not null)
            if (Fight().Won == true) Finish(); else Now.Wound(Fight());
        return new { isCrewDead = Now.Crew.Values.All(life => life == 0) };
    }

    public object Skip()
    {
        if (Now.IsOver) return Over;
        if (!Now.CanSkip) throw new Overtaken("nothing can be skipped");
        (Now.Skipped, Now.Battle) = (true, null);
        return Climbed(Now.SkipsTo, isAnyDead: false);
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
