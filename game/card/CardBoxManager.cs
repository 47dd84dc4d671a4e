using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Heroes and crows that have just been granted, by their sequence ids. Screens read the whole box from <see cref="CacheDataService"/>.</summary>
public class CardBoxManager : SingletonComponent<CardBoxManager>
{
    /// <summary>The next <see cref="GetAllIfDirty"/> fetches the box.</summary>
    public bool IsDirty;

    CardBox cardBox;

    public CardBox CardBox { get => cardBox ??= new CardBox((JsonObject)null); set => cardBox = value; }

    public OrderedDictionary<long, Card> CardTable => CardBox.CardTable;
    public OrderedDictionary<long, Card> CrowTable => CardBox.CrowTable;
    public List<Card> CardList => CardBox.CardList;
    public List<Card> CrowList => CardBox.CrowList;
    public List<Card> CardListDeepCopy => CacheDataService.Copies(CardList);
    public List<Card> CrowListDeepCopy => CacheDataService.Copies(CrowList);

    /// <summary>The heroes that fit, in a box of their own.</summary>
    public CardBox Select(Predicate<Card> match, CardBox box = null) => new((box ?? CardBox).CardList.FindAll(match), null);

    /// <summary>Copies of the heroes, arranged as a stored setting says.</summary>
    public CardBox SortAndFilter(int sortFilterType)
    {
        var (order, condition, filter) = SortSetting.Unpack(sortFilterType);
        var kept = FilterCard.GetFilterCard(CardListDeepCopy, (FilterCard.eFilterType)filter);
        return new(SortCard.GetCardSortList(kept, (SortCard.eConditionType)condition, (SortCard.eOrderType)order), null);
    }

    public CardBox SortAndFilter(int sortFilterType, Predicate<Card> match) => Select(match, SortAndFilter(sortFilterType));

    public CardBox Refresh(Card card) { CardBox.Update(card); return CardBox; }
    public CardBox Refresh(List<Card> cards) { cards.ForEach(card => CardBox.Update(card)); return CardBox; }
    public CardBox Insert(Card card) { CardBox.Insert(card); return CardBox; }
    public CardBox Delete(Card card) { CardBox.Delete(card); return CardBox; }

    /// <summary>New heroes; the crows stay.</summary>
    public void Initialize(JsonCollection raw) => CardBox = new(ModelHelper.GetList<Card>(raw), CrowTable);

    public void Initialize(JsonDictionary raw)
    {
        CardBox = new([.. Read("cards"), .. Read("crows")], null);

        List<Card> Read(string key) => ModelHelper.GetList<Card>(raw.GetObject(key)?.collection);
    }

    /// <summary>Fetches the whole box.</summary>
    public IEnumerator GetAll() => Fetch(Commands.CardBox.GetAll(), body =>
    {
        Initialize(body.dictionary);
        IsDirty = false;
    }, "データの取得に失敗しました");

    public IEnumerator GetAllIfDirty()
    {
        if (IsDirty) yield return GetAll();
    }
}
