namespace Server.Calls;

/// <summary>Some number of a prize in the box, a row of boxes.txt.</summary>
sealed record Boxed(int Id, Good Gives, int Many, int Tab, int Main);

/// <summary>A box of prizes: each draw costs ten defeated enemies and takes one out. When the main prize is out the box may be filled anew.</summary>
partial class DatedEvent
{
    const int PricePerDraw = 10, ManyDraws = 10;

    IReadOnlyList<Boxed> Box => World.Tables.Rows<Boxed>("boxes");
    int LeftOf(Boxed row) => row.Many - Mine.Drawn.GetValueOrDefault(row.Id);
    bool CanFill => Box.Where(row => row.Main == 1).All(row => LeftOf(row) == 0);

    /// <summary>These events have no week of their own. What the player has ever done counts for them, less what it has already paid for.</summary>
    long Spare(string what) => Me.Of<Tally>().Of(Me, what) - Mine.Spent;

    object Head => new
    {
        action = "news/7",
        isQuest = true,
        headData = new { iconId = Point.Icon.ToString(), quantity = Spare("enemies"), totalBaseQuantity = Box.Sum(row => row.Many), totalRestQuantity = Box.Sum(LeftOf) },
        nextPrizeData = new { consumeQuantity = PricePerDraw, releaseStoryName = "" },
    };

    public object GetGachaData() => Head;
    public object GetPrizes() => Wire.Join(Head, new { isReset = CanFill, prizes = Box.Select(Json) });

    object Json(Boxed row) => Wire.Join(row.Gives.Json(World), new
    {
        eventId = Id, gachaId = row.Id.ToString(), specialFlag = row.Main == 1, limitFlag = false, tabCategory = row.Tab,
        baseQuantity = row.Many, getQuantity = row.Many - LeftOf(row), restQuantity = LeftOf(row), received = LeftOf(row) == 0 ? 1 : 0,
    });

    public object Draw() => Draw(1);
    public object DrawMulti() => Draw(ManyDraws);
    public object Provide() => Draw(1);
    public object ProvideMulti() => Draw(ManyDraws);

    object Draw(int count)
    {
        if (Box.Sum(LeftOf) < count || Spare("enemies") < PricePerDraw * count) throw new Overtaken("the box is empty, or the draw can't be paid");
        Mine.Spent += PricePerDraw * count;
        var drawn = new List<Boxed>();
        for (var i = 0; i < count; i++)
        {
            var lot = Random.Shared.Next(Box.Sum(LeftOf));
            var row = Box.First(row => (lot -= LeftOf(row)) < 0);
            Mine.Drawn[row.Id] = Mine.Drawn.GetValueOrDefault(row.Id) + 1;
            Me.Receive(row.Gives);
            drawn.Add(row);
        }
        return Wire.Join(Head, new { effectType = drawn.Min(row => row.Tab), isReset = CanFill, prizes = drawn.Select(Json) });
    }

    public object GetResetData()
    {
        (int Base, int Left) Of(int tab) => (Box.Where(row => row.Tab == tab).Sum(row => row.Many), Box.Where(row => row.Tab == tab).Sum(LeftOf));
        var (gold, silver, plain) = (Of(1), Of(2), Of(3));
        return new
        {
            totalBaseQuantity = Box.Sum(row => row.Many), totalRestQuantity = Box.Sum(LeftOf),
            firstBaseQuantity = gold.Base, firstRestQuantity = gold.Left, secondBaseQuantity = silver.Base, secondRestQuantity = silver.Left,
            thirdBaseQuantity = plain.Base, thirdRestQuantity = plain.Left,
        };
    }

    /// <summary>Whoever asks again finds it full.</summary>
    public object Reset()
    {
        if (CanFill) Mine.Drawn.Clear();
        else if (Mine.Drawn.Count > 0) throw new Overtaken("the main prize is still in the box");
        return GetResetData();
    }
}
