namespace Server;

/// <summary>What one of the player's windows has been told, and what it must still hear. Whatever may have got lost on the way is told once more.</summary>
sealed class Listener
{
    readonly HashSet<long> heroes = [], told = [];
    readonly HashSet<int> decks = [];
    string user = "", call = "";

    /// <summary>The answer before may not have arrived, with all that it told.</summary>
    public bool HasMissed { get; set; }

    public void Changed(long hero) => heroes.Add(hero);
    public void Changed(int deck) => decks.Add(deck);
    public void Fetched(int deck) => decks.Remove(deck);
    public void Forget() => heroes.Clear();

    /// <summary>The same call once more, or a new start: the answer before was not heard.</summary>
    public void Asks(string name, string arguments)
    {
        HasMissed |= name == "General.app_init" || call == name + arguments;
        call = name + arguments;
    }

    /// <summary>The client collects heroes, but of decks it only knows what the last answer named: they stay until it has fetched them.</summary>
    public (long[] Heroes, int[] Decks) Take()
    {
        if (!HasMissed) told.Clear();
        told.UnionWith(heroes);
        heroes.Clear();
        return ([.. told], [.. decks]);
    }

    /// <summary>Whether the player's status says something new. The client rebuilds much from it, so it doesn't always travel.</summary>
    public bool IsNews(string status)
    {
        var isNews = HasMissed || status != user;
        (user, HasMissed) = (status, false);
        return isNews;
    }
}
