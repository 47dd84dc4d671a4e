namespace Server.Calls;

sealed class MailBox : CallGroup
{
    List<Letter> Letters => Me.Of<Letters>().All;

    internal override object InUser => new { mail = GetSummary() };

    public object Update() => new { };

    public object GetSummary() => new { count = Letters.Count, receivedCount = Letters.Count(letter => letter.Opened) };

    public object GetSubjects() => Letters.OrderByDescending(letter => letter.At).ThenByDescending(letter => letter.Id).Select(letter => Wire.Join(new
    {
        mailId = letter.Id,
        letter.Subject,
        mailText = Stays(letter) is > 0 and var rest ? $"いま入る分をお渡しします。\n残りの{rest}は、引き続きお預かりします。" : letter.Text,
        expireDate = letter.Until?.Wire() ?? Dates.Never,
        updateAt = (letter.OpenedAt ?? letter.At).Wire(),
        opened = letter.Opened ? "1" : "0",
        unableRead = 0,
    }, Brings(letter)));

    /// <summary>How much of what the letter holds finds no room yet.</summary>
    long Stays(Letter letter) => !letter.Opened && letter is { Gives: { } good } && letter.Comes(Me) is { } comes ? good.Count - comes.Count : 0;

    object Brings(Letter letter)
    {
        if (letter.Gives is not { } good) return new { obtainType = "", iconId = -2 };
        good = good with { Count = good.Count - Stays(letter) };
        var isGear = good.Kind is "gear" or "recipe";
        // A currency has its picture by its name.
        var type = good.Kind switch
        {
            "hero" or "crow" => "card",
            "gear" => "equipment",
            "coin" => "battle_coin",
            "lapis" => "lapis_lazuli",
            ['r', .., >= '1' and <= '4' and var number] => $"resource_{number}",
            var kind => kind,
        };
        return new { obtainType = type, obtainName = good.Name(World), obtainCount = good.Count, obtainNum = $"{good.Count}",
            iconId = good.IsCurrency ? 0 : good.Icon(World), itemId = isGear ? good.Id : good.ItemId, rarity = good.Kind == "hero" ? World.Heroes[good.Id].Rarity : 0 };
    }

    public object Open(int[] ids)
    {
        const int over = 0, inTime = 1;
        var asked = Letters.Where(letter => !letter.Opened && ids.Contains(letter.Id)).ToList();
        var late = asked.Where(letter => letter.IsLate).ToHashSet();
        var before = Me.Roster.LastSeq;
        foreach (var letter in late) letter.Open();
        // What doesn't fit stays in its letter, and the letter closed; the client tells so when the two counts differ.
        var received = asked.Where(letter => !late.Contains(letter) && letter.Receive(Me)).ToHashSet();
        return new
        {
            openedCount = asked.Count - late.Count,
            receivedCount = received.Count,
            remainCount = Letters.Count(letter => !letter.Opened),
            statusList = asked.Select(letter => new { mailId = letter.Id, received = received.Contains(letter) ? "1" : "0", isPeriod = late.Contains(letter) ? over : inTime }),
            cardSeqIds = Me.JoinedSince(before),
        };
    }
}
