namespace Server.Calls;

/// <summary>Twelve goals; four of them bring a prize, three times. Their rows stand on sheet 1 of boards.txt, those of the prizes on sheet 0.</summary>
sealed class Event16072701 : DatedEvent
{
    const int GoalsForAPrize = 4;

    IEnumerable<BoardMission> Goals => Boards.Sheet(Me, Id, 1);
    int Done => Goals.Count(row => Boards.Count(Me, row) >= row.Need);

    public new object Get() => new
    {
        missionCompleteCount = Done,
        missions = Goals.ToDictionary(row => $"{row.Place}", row => new { description = row.Text, threshold = row.Need, progress = Boards.Count(Me, row), completed = Boards.Count(Me, row) >= row.Need }),
        prizes = Boards.Sheet(Me, Id, 0).ToDictionary(row => $"{row.Place}", row => new { recieved = Me.Of<Boards>().IsPaid(row), prize = Items(row) }),
    };

    public object GetPrize(int rank)
    {
        var row = Boards.Sheet(Me, Id, 0).FirstOrDefault(row => row.Place == rank) ?? throw new Refusal($"no prize {rank}");
        if (Done < rank * GoalsForAPrize || Me.Of<Boards>().IsPaid(row)) return new { error = "今は受け取れません。", prizes = Array.Empty<object>() };
        if (!Me.HasRoom(row.Gives)) return new { itemLimit = 1, prizes = Items(row) };
        Me.Of<Boards>().Take(Me, row);
        return new { itemLimit = 0, prizes = Items(row) };
    }

    IEnumerable<object> Items(BoardMission row) => row.Gives.All.Select(good => new { itemId = good.ItemId, iconId = good.Icon(World), quantity = good.Count, itemName = good.Name(World) });
}
