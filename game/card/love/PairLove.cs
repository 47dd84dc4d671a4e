using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// What the two heroes are to each other who shall spend some time together, and whether they have a story.
/// <code>
/// yield return pairLove.Load();
/// cardGrid.Marks = pairLove.IsPartner;     // of the one who is alone so far
/// pairLove.Show(one, other);
/// </code>
/// </summary>
public class PairLove : Component
{
    const int DeepLove = 50;

    [Scene] Text loveText, loveQuestText;
    [Scene] UIVAMPlayer loveVamPlayer;

    readonly CouplingCards couplingCards = new();
    (long, long) pair = (-1, -1);
    List<long> partners = [];

    protected override void Created() => loveVamPlayer.Load(movie => movie?.GotoAndStop("normal"));

    public IEnumerator Load() => Fetch(Commands.CardBox.GetCouplingCardsList(), body => { if (body.collection is { } pairs) couplingCards.CreateCouplingCards(pairs); });

    public bool IsPartner(Card card) => partners.Contains(card.cardId);

    /// <summary>Either may be missing.</summary>
    public void Show(Card one, Card other)
    {
        var now = (one?.cardId ?? 0, other?.cardId ?? 0);
        if (pair == now) return;
        pair = now;
        bool isPair = one != null && other != null;
        loveQuestText.Object.Active = isPair && PartnersOf(one.cardId).Contains(other.cardId);
        partners = isPair || one == other ? [] : PartnersOf((one ?? other).cardId);
        loveText.Value = "-";
        loveVamPlayer.GotoAndStop("normal");
        if (isPair) Run(GetLove(), nameof(GetLove));
    }

    // A pair has one story, whoever is named first.
    List<long> PartnersOf(long id) => [.. couplingCards.GetCouplingCardIds(id), .. couplingCards.cards.Where(pair => pair.couplingCardId == id).Select(pair => pair.cardId)];

    // An answer counts only for the pair that it was asked for.
    IEnumerator GetLove()
    {
        var (one, other) = pair;
        return Fetch(Commands.CardLove.GetLove(one, other), body =>
        {
            if (pair != (one, other) || body.dictionary is not { } reply) return;
            long love = reply.GetValue("card_love", 0);
            loveText.Value = $"{love}";
            if (love < DeepLove) return;
            loveVamPlayer.OnSetBlendMode("add");
            loveVamPlayer.GotoAndPlay("roop");
        });
    }
}
