namespace Server;

/// <summary>Food for a synthesis that never fights.</summary>
static class Crows
{
    const int CardType = 8;

    /// <summary>On some days they teach half as much again: the marks on the client's buttons say so (badges.txt).</summary>
    public static bool TeachMore => Clock.Today.DayOfWeek is DayOfWeek.Tuesday or DayOfWeek.Thursday;
    public static int Exp(World world, OwnedCrow crow) => world.Crows[crow.Kind].Exp * (TeachMore ? 3 : 2) / 2;

    public static object Json(World world, OwnedCrow crow)
    {
        var kind = world.Crows[crow.Kind];
        return new
        {
            cardSeqId = crow.Seq,
            cardId = kind.Card,
            cardName = kind.Name,
            cardType = CardType,
            kind.Rarity,
            bgType = Cards.Background(kind.Rarity),
            jobRank = 1,
            jobType = 1,
            level = 1,
            maxLevel = 1,
            isLvMax = true,
            crow.Locked,
            @new = crow.New,
            kind.Price,
            saleLapisLazuli = kind.Lapis,
            synthesisExp = Exp(world, crow),
            synthesisCost = Food.Cost(kind.Rarity),
            synthesisLapisLazuli = kind.Lapis,
            synthesisLapisColorCode = kind.Lapis > 0 ? "yellow" : "default",
            synthesisMessage = kind.Description,
        };
    }
}
