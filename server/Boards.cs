namespace Server;

/// <summary>A place on a board, a row of boards.txt. Place 0 holds what the full sheet gives.</summary>
sealed record BoardMission(string Board, int Sheet, int Place, string What, int Need, int Goto, string Text, string Hint)
{
    public Goods Gives { get; init; } = Goods.None;
}

/// <summary>
/// Boards of missions in several sheets. What is done is paid when the board is next looked at; the answer after that calls it received.
/// The beginners' board counts from the start, those of events from the Monday of their week.
/// </summary>
sealed class Boards
{
    public const string Beginners = "beginner";
    /// <summary>The part of the event quests that opens with the beginners' second sheet.</summary>
    public const int StoryPart = 12;
    /// <summary>The one that any full sheet opens in the week of hearts.</summary>
    public const int LettersPart = 29;

    public Dictionary<string, Sheets> All { get; set; } = [];

    internal sealed class Sheets
    {
        public DateOnly Began { get; set; }
        public int Now { get; set; } = 1;
        /// <summary>Sheet × 100 + place.</summary>
        public HashSet<int> Paid { get; set; } = [];
    }

    static IReadOnlyList<BoardMission> Rows(Player me) => me.World.Tables.Rows<BoardMission>("boards");
    public static IEnumerable<BoardMission> Sheet(Player me, string board, int sheet) => Rows(me).Where(row => row.Board == board && row.Sheet == sheet);

    public Sheets Of(string board)
    {
        var began = board == Beginners ? default : Clock.Monday;
        return All.TryGetValue(board, out var sheets) && sheets.Began == began ? sheets : All[board] = new() { Began = began };
    }

    static int Key(BoardMission row) => row.Sheet * 100 + row.Place;
    public bool IsPaid(BoardMission row) => Of(row.Board).Paid.Contains(Key(row));
    public static int Count(Player me, BoardMission row) => Math.Min(row.Need,
        row.Board == Beginners ? me.Of<Tally>().Of(me, row.What) : me.Calendar.IsOn(row.Board) ? me.Of<Tally>().Of(me, row.What) - me.Of<Tally>().BeforeMonday(row.What) : 0);

    /// <summary>Of the sheet that the player is on: something was done and not yet looked at.</summary>
    public bool IsNew(Player me, string board) => Sheet(me, board, Of(board).Now).Any(row => row.Place > 0 && !IsPaid(row) && Count(me, row) >= row.Need);

    public bool IsFull(Player me, string board, int sheet) => Sheet(me, board, sheet).All(IsPaid);
    public bool HasFullSheet(Player me, string board) => Rows(me).Where(row => row.Board == board).GroupBy(row => row.Sheet).Any(sheet => sheet.All(IsPaid));
    /// <summary>There is nothing left to do on it.</summary>
    public bool IsOver(Player me, string board) => !Rows(me).Any(row => row.Board == board && !IsPaid(row));

    /// <summary>Pays all that was done on a sheet, and the sheet itself when it is full.</summary>
    public List<BoardMission> Pay(Player me, string board, int sheet)
    {
        var paid = new List<BoardMission>();
        // The sheet's own row stands last.
        foreach (var row in Sheet(me, board, sheet).OrderBy(row => row.Place == 0))
        {
            if (IsPaid(row) || (row.Place == 0 ? Sheet(me, board, sheet).Any(other => other.Place > 0 && !IsPaid(other)) : Count(me, row) < row.Need)) continue;
            Take(me, row);
            paid.Add(row);
        }
        return paid;
    }

    public void Take(Player me, BoardMission row)
    {
        Of(row.Board).Paid.Add(Key(row));
        me.Receive(row.Gives);
    }
}
