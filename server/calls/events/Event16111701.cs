namespace Server.Calls;

/// <summary>The beginners' board, four sheets of nine missions. Three pages of the client show it.</summary>
sealed class Event16111701 : DatedEvent
{
    /// <summary>The way there, as long as there is something to do.</summary>
    internal override object AtHome => Me.IsOpen("board") && !Me.Of<Boards>().IsOver(Me, Boards.Beginners)
        ? new { beginner = new { imgHash = "", viewName = "BeginnerMainPageView", badgeType = Me.Of<Boards>().IsNew(Me, Boards.Beginners) } } : new { };

    public new object GetEventData()
    {
        var boards = Me.Of<Boards>();
        var mine = boards.Of(Boards.Beginners);
        if (boards.IsFull(Me, Boards.Beginners, mine.Now) && Boards.Sheet(Me, Boards.Beginners, mine.Now + 1).Any()) mine.Now++;
        return Sheet(Boards.Beginners, mine.Now);
    }
}
