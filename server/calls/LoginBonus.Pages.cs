namespace Server.Calls;

/// <summary>What can greet the player on the home screen. Hero: the gift of a beginner's day or of an event, handed over by a hero.</summary>
enum Welcome { Question, Hero, CountDown, Thanks, Introduction, Posters, Week, Month }

// A day greets with three pages at the most. What comes seldom goes before what comes every day;
// a notice that finds no place waits for another day, a gift comes in a letter.
sealed partial class LoginBonus
{
    const int MostPages = 3;

    /// <summary>Whether it is one of today's pages, once the day's gifts have been asked for. A server without gifts shows all it has.</summary>
    internal bool Shows(Welcome page) => !World.Greets.HasFlag(Greetings.Gifts) || !IsUnread && Me.Of<Visits>().Pages.Contains(page);

    /// <summary>The same for notices, which are never on top of the day's gifts. Nothing comes between a new player and the first quest.</summary>
    internal bool MayTell(Welcome page) => !Tutorial.IsBeginning(Me) && World.Greets.HasFlag(Greetings.Posters) && Shows(page);

    HashSet<Welcome> Choose(bool hasHero)
    {
        // On the first day there is enough to see.
        if (IsFirstDay) return [Welcome.Hero];
        HashSet<Welcome> chosen = [];
        var room = MostPages;
        foreach (var (page, size) in Waiting(hasHero))
        {
            if (size > room) continue;
            chosen.Add(page);
            room -= size;
        }
        return chosen;
    }

    IEnumerable<(Welcome Page, int Size)> Waiting(bool hasHero)
    {
        if (Group<Event17092802>().Asks) yield return (Welcome.Question, 1);
        if (hasHero) yield return (Welcome.Hero, 1);
        if (Group<DatedEvent>().CountsDown) yield return (Welcome.CountDown, 1);
        if (World.Greets.HasFlag(Greetings.Posters))
        {
            if (Me.Of<Bonds>().Grateful(Me).Any()) yield return (Welcome.Thanks, 1);
            if (Group<Event>().Unmet.Any()) yield return (Welcome.Introduction, 1);
            // The client opens a page of news before them.
            if (Unseen.Any()) yield return (Welcome.Posters, 2);
        }
        yield return (Welcome.Week, 1);
        yield return (Welcome.Month, 1);
    }

    /// <summary>The gift of a day: at once when its page is shown, else in a letter.</summary>
    void Hand(IEnumerable<DayGift> gifts, int day, bool isShown, Func<DayGift, (string Subject, string Text)> letter)
    {
        foreach (var gift in gifts.Where(gift => gift.Day == day))
        {
            if (isShown) Me.Receive(gift.Gives);
            else Me.Of<Letters>().Post(letter(gift).Subject, letter(gift).Text, gift.Gives);
        }
    }
}
