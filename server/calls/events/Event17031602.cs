namespace Server.Calls;

/// <summary>A friend comes from the north. The story is told once, and then she stays.</summary>
sealed class Event17031602 : DatedEvent
{
    const int Friend = 10315001;
    const string Story = "60350001", Market = "17032302";

    /// <summary>The market opens in the middle of the week, and stays.</summary>
    public static bool IsClosedMarket(Player me, string id) => id == Market && me.Calendar.IsOn(id) && !Standings.IsSecondHalf;

    public new object GetEventData()
    {
        var isTold = IsOn && Mine.Chosen == 0;
        var data = Wire.Join(new { isPeriod = IsOn, isOpenShop = !IsClosedMarket(Me, Market) });
        if (!isTold) return data;
        Mine.Chosen = Friend;
        Me.Receive(Goods.Parse($"hero:{Friend}"));
        var hero = World.Heroes[Friend];
        data["commands"] = World.Stories.Read(Story).All;
        return Wire.Join(data, new { getCards = new[] { new { cardId = hero.Id, cardName = hero.Name, hero.Rarity, colorType = 0, jobRank = 1, hero.Tribe } } });
    }
}
