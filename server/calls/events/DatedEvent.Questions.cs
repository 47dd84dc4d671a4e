namespace Server.Calls;

/// <summary>Small questions that several events ask.</summary>
partial class DatedEvent
{
    // Two events are announced on the home screen some days before their week. On the first day itself the client is told these numbers.
    const string Sea = "17072701", Leaves = "17111501";
    const int Announced = 3, SeaDay = 8, LeavesDay = 10, LeavesWeek = 4, MuchMagic = 500;

    /// <summary>How many days are left until the event begins; 0 when it is too far, over, or was told today.</summary>
    int DaysTo(string id)
    {
        var week = id == Leaves ? LeavesWeek : Me.Calendar.Find(id)?.Week ?? 0;
        if (Me.Of<Standings>().Events.GetValueOrDefault(id)?.SeenAt == Clock.Today) return 0;
        if (Me.Calendar.Week == week) return Clock.Today != Clock.Monday ? 0 : id == Sea ? SeaDay : LeavesDay;
        var days = Clock.Monday.AddDays(7).DayNumber - Clock.Today.DayNumber;
        return Me.Calendar.Week % Calendar.Weeks + 1 == week && days <= Announced ? days : 0;
    }

    internal bool CountsDown => DaysTo(Sea) + DaysTo(Leaves) > 0;
    int Announces(string id) => Group<LoginBonus>().Shows(Welcome.CountDown) ? DaysTo(id) : 0;

    /// <summary>The announcement was seen.</summary>
    public object ConfirmEffect()
    {
        Mine.SeenAt = Clock.Today;
        return new { };
    }

    public object GetTweetStatus() => new { tweetStatus = TweetState };
    public object IsFirstAccess()
    {
        var isFirst = !Mine.Visited;
        Mine.Visited = true;
        return new { isFirstAccess = isFirst };
    }

    public object GetEventProgress() => new { eventCurrencyCounts = Mine.Left, totalEventCurrencyCounts = Mine.Won };

    /// <summary>Who buys much magic in the event's week is thanked once, by letter.</summary>
    public object IsCompleteMagicQuantity()
    {
        var bought = IsOn ? Me.Of<MagicSales>().Since(World, Clock.Monday) : 0;
        if (bought >= MuchMagic && Mine.GreetedAt.Monday() != Clock.Monday)
        {
            Mine.GreetedAt = Clock.Today;
            Me.Of<Letters>().Post("蔵びらきのお礼", "たくさん求めてくださって、うれしくてよ。\n次は、舞もお見せするわ。", Goods.Parse("50020001*2"), Clock.Now.AddDays(30));
        }
        return new { isComplete = bought >= MuchMagic, magicCampaignQuantity = bought };
    }
}
