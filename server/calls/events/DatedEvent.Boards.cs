using System.Text.Json.Nodes;

namespace Server.Calls;

partial class DatedEvent
{
    const int FullSheet = 2;

    /// <summary>The event's own board, on which the player may choose any sheet.</summary>
    public object GetMissions(int sheet) => Sheet(Id, sheet);

    /// <summary>A sheet of a board as the client reads it. What was done is paid with this very answer.</summary>
    protected JsonObject Sheet(string board, int sheet)
    {
        var boards = Me.Of<Boards>();
        var rows = Boards.Sheet(Me, board, sheet).Where(row => row.Place > 0).ToList();
        var before = rows.Where(boards.IsPaid).ToHashSet();
        var paid = boards.Pay(Me, board, sheet);
        return Wire.Join(new
        {
            nowPanelId = sheet,
            missionDatas = rows.Select(row => Wire.Join(OnBoard(row.Gives.All.FirstOrDefault()), new
            {
                missionId = row.Place,
                description = row.Text,
                threshold = row.Need,
                progress = Boards.Count(Me, row),
                completed = boards.IsPaid(row),
                received = before.Contains(row),
                destination = row.Goto,
                toolTip = row.Hint,
                dispWord = row.Gives.All is [var first, ..] ? $"×{first.Count}" : "",
            })),
            prizes = paid.SelectMany(row => row.Gives.All.Select(good => new
            {
                panelId = sheet,
                missionId = row.Place,
                description = row.Text,
                message = row.Text,
                prizeType = row.Place == 0 ? FullSheet : 1,
                prizes = Wire.Join(OnBoard(good), new { title = good.Name(World), description = good.ItemId == 0 ? "" : World.Items[good.ItemId].Description, quantity = good.Count }),
            })),
        });
    }

    // Money, magic and coins have numbers of their own; all else is shown by its icon, and stores go elsewhere.
    JsonObject OnBoard(Good? good) => good?.Kind switch
    {
        null => Wire.Join(new { prizeCategory = 0, iconId = "" }),
        "money" => Wire.Join(new { prizeCategory = 1, iconId = "" }),
        "magic" => Wire.Join(new { prizeCategory = 2, iconId = "" }),
        "coin" => Wire.Join(new { prizeCategory = 3, iconId = "" }),
        "hero" => Wire.Join(new { prizeCategory = 6, iconId = $"{good.Id}" }),
        _ => Wire.Join(new { prizeCategory = good!.Kind.StartsWith("resource") ? 4 : 5, iconId = $"{good.Icon(World)}" }),
    };
}
