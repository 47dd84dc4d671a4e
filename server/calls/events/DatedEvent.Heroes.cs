using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>A hero to keep, one in each event.</summary>
partial class DatedEvent
{
    const int Candidates = 5, Loud = 4;

    IEnumerable<Hero> Famous => World.Heroes.Values.Where(hero => hero.Rarity >= Loud);
    IEnumerable<Hero> Offered => Famous.Take(Candidates);

    public object GetDatas() => new
    {
        crowMessage = Mine.Chosen != 0 ? "もう、ひとり迎えたな。大事にしてやれよ。" : IsOn ? "里に迎えられるのは、ひとりだけだ。よく選べよ。" : "今は会えるだけだ。迎えるのは、催しのあいだにな。",
        isPeriod = IsOn,
        Mine.Chosen,
        cards = Offered.Select((hero, i) => new
        {
            cardId = hero.Id,
            cardName = hero.Name,
            hero.Rarity,
            jobRank = 1,
            displayOrder = i + 1,
            jobId = hero.Job,
            hero.Tribe,
            message = hero.Born,
            description = World.Skills[hero.Skill].Description,
            illustrator = "工房",
            voiceActor = "工房",
            crowDetailMessage = $"{hero.Name}を里に迎えるか？",
        }),
    };

    /// <summary>Whoever asks for the same hero again, because the first answer was lost, gets it once more. Everybody else hears a bare "false".</summary>
    public object Confirm(long cardId)
    {
        var standing = Mine;
        if (Offered.FirstOrDefault(hero => hero.Id == cardId) is not { } hero || (standing.Chosen == 0 ? !IsOn : standing.Chosen != hero.Id)) return JsonValue.Create(false);
        if (standing.Chosen == 0) (standing.Chosen, standing.ChosenSeq) = (hero.Id, Me.Give(hero.Id).Seq);
        return new { cardId, cardName = hero.Name, cardMessage = hero.Born, cardSeqId = standing.ChosenSeq, twitter = $"{hero.Name}を里に迎えました！" };
    }
}
