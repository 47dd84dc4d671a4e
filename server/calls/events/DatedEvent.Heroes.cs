using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>A hero to keep, one in each event.</summary>
internal partial class DatedEvent
{
    private const int Candidates = 5;

    private IEnumerable<Hero> Offered => World.Heroes.Values.Where(hero => hero.Rarity >= 4).Take(Candidates);

    public object GetDatas() => new
    {
        crowMessage = Mine.Chosen == 0 ? "里に迎えられるのは、ひとりだけだ。よく選べよ。" : "もう、ひとり迎えたな。大事にしてやれよ。",
        cards = Offered.Select((hero, i) => new
        {
            cardId = hero.Id,
            cardName = hero.Name,
            hero.Rarity,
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

    public object Confirm(long cardId)
    {
        var standing = Mine;
        if (standing.Chosen != 0 || Offered.FirstOrDefault(hero => hero.Id == cardId) is not { } hero) return JsonValue.Create(false);
        standing.Chosen = hero.Id;
        return new { cardId, cardName = hero.Name, cardMessage = hero.Born, cardSeqId = Me.Give(hero.Id).Seq };
    }
}
