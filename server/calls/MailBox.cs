namespace Server.Calls;

internal sealed class MailBox : CallGroup
{
    private List<Letter> Letters => Me.Of<Letters>().All;

    public object Update() => new { };

    public object GetSummary() => new { count = Letters.Count, receivedCount = Letters.Count(letter => letter.Opened) };

    public object GetSubjects() => Letters.OrderByDescending(letter => letter.At).ThenByDescending(letter => letter.Id).Select(letter => new
    {
        mailId = letter.Id,
        letter.Subject,
        mailText = letter.Text,
        expireDate = letter.At.AddYears(10).Wire(),
        updateAt = letter.At.Wire(),
        opened = letter.Opened ? "1" : "0",
        obtainType = letter.Kind,
        obtainName = letter.Kind switch { "item" => World.Items[letter.Item].Name, "magic" => "魔石", "money" => "金子", _ => "" },
        obtainCount = letter.Count,
        obtainNum = letter.Count.ToString(),
        iconId = letter.Kind switch { "item" => World.Items[letter.Item].Icon, "" => -2, _ => 0 },
        unableRead = 0,
        itemId = letter.Item,
    });

    public object Open(int[] ids)
    {
        var opened = Letters.Where(letter => !letter.Opened && ids.Contains(letter.Id)).ToList();
        foreach (var letter in opened)
        {
            letter.Opened = true;
            Me.Receive(letter.Kind == "money" ? letter.Count : 0, letter.Kind == "magic" ? letter.Count : 0, letter.Item, letter.Count);
        }
        return new
        {
            openedCount = opened.Count,
            receivedCount = opened.Count,
            remainCount = Letters.Count(letter => !letter.Opened),
            statusList = opened.Select(letter => new { mailId = letter.Id, received = "1", isPeriod = 1 }),
            cardSeqIds = Array.Empty<long>(),
        };
    }
}
