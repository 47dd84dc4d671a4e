namespace Tarnesk;

/// <summary>
/// Lets the player bring heroes of a list into places, from either side: who is tapped in the list takes the chosen place or else the next free one;
/// when all are taken, he waits for a place to be tapped.
/// <code>
/// heroPlaces = new(cardGrid, beds, Put) { IsFree = i => beds[i].cardInfo == null };
/// cardGrid.Setup(SaveDataKeys.SelectFilterSortCardPavilion, heroPlaces.OnCardClick);
/// </code>
/// </summary>
public class HeroPlaces
{
    readonly CardGrid list;
    readonly CardIconBase[] places;
    readonly Action<int, Models.Card> put;
    int chosen = -1;

    public HeroPlaces(CardGrid list, CardIconBase[] places, Action<int, Models.Card> put)
    {
        (this.list, this.places, this.put) = (list, places, put);
        foreach (var (i, place) in places.Index()) place.Clicked += _ => OnPlaceClick(i);
    }

    /// <summary>Whether a hero may go there without taking anybody's place.</summary>
    public Predicate<int> IsFree { get; init; }

    /// <summary>While this is false nobody moves.</summary>
    public Func<bool> IsOpen { get; init; } = () => true;

    /// <summary>Lets two places change their heroes. Without it a tap on another place chooses that one.</summary>
    public Action<int, int>? Exchange { get; init; }

    public void OnCardClick(Models.Card card)
    {
        if (card == null || !IsOpen()) return;
        int place = chosen >= 0 ? chosen : Enumerable.Range(0, places.Length).FirstOrDefault(i => IsFree(i), -1);
        if (place >= 0) Put(place, card);
    }

    void OnPlaceClick(int place)
    {
        if (!IsOpen()) return;
        if (list.Selected is { } waiting) Put(place, waiting);
        else if (chosen >= 0 && chosen != place && Exchange != null)
        {
            int other = chosen;
            Release();
            Exchange(other, place);
        }
        else
        {
            chosen = chosen == place ? -1 : place;
            Show();
        }
    }

    /// <summary>Null leaves the place empty.</summary>
    public void Put(int place, Models.Card? card)
    {
        Release();
        put(place, card);
    }

    /// <summary>Nobody waits any more, neither here nor there.</summary>
    public void Release()
    {
        chosen = -1;
        if (list.Selected != null) list.Select(null);
        Show();
    }

    /// <summary>Marks the chosen place anew after the places have been set up.</summary>
    public void Show()
    {
        foreach (var (i, place) in places.Index()) place.SetSelectFrameActive(i == chosen);
    }
}
