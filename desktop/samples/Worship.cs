using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    // Item, front corner, and whether it is turned.
    static readonly (int Item, int X, int Y, bool Reversed)[] Furnished =
    [
        (40010006, 0, 0, false), (40010004, 3, 0, false), (40010003, 6, 0, false), (40010018, 8, 0, false), (40030004, 7, 0, false), (40010014, 11, 1, false),
        (40010005, 0, 4, true), (40010010, 0, 7, true), (40010015, 0, 10, true), (40010001, 0, 12, false),
        (40020002, 7, 7, false), (40010016, 6, 6, false), (40030003, 5, 6, false), (40010013, 7, 6, false),
        (40020003, 10, 7, true), (40010012, 9, 6, true), (40010011, 11, 3, false), (40010002, 11, 9, false),
        (40020001, 4, 11, false), (40010007, 3, 10, false), (40010009, 2, 11, false), (40010017, 6, 12, false), (40030002, 5, 12, false),
        (40040001, 4, 8, false), (40040002, 8, 3, false), (40040003, 3, 3, false),
    ];

    static void WorshipView(QuickStart game) => game.Server.Change(me =>
    {
        var home = me.Of<Server.WorshipRooms>();
        (home.Open, home.GuestAt, home.BeLiked) = (true, Server.Clock.Now.AddHours(3), 34);
        home.Things = [.. Furnished.Select((thing, i) => new Server.Placed { Id = i + 1, Room = 1, Item = thing.Item, X = thing.X, Y = thing.Y, Reversed = thing.Reversed })];
        return home.LastId = Furnished.Length;
    });

    static Figurine Table => new() { figurineId = "1", iconId = "40010016", figurineName = "座卓", description = "小さなものをひとつ飾れる塗りの卓" };
    static ViewContext WorshipListView() => new WorshipListView.Context();
    static ViewContext WorshipDetailPopUp() => new WorshipDetailPopUp.Context { figurine = Table };
    static ViewContext WorshipReceiptView() => new WorshipReceiptView.Context { figurine = Table };
    static ViewContext WorshipExtensionPopUp() => new WorshipExtensionPopUp.Context { data = Opened };
    static ViewContext WorshipExpandCompletionPopUp() => new WorshipExpandCompletionPopUp.Context { info = Opened };
    static ViewContext WorshipGetItemPopUp() => new WorshipGetItemPopUp.Context { status = new(null!) { reward = new(Json.Deserialize("""{"battle_coin":10}""").dictionary) } };
    static Tarnesk.WorshipView.OpenNeedData Opened => new(null!) { maxRoomCount = 6, openedRoomCount = 3, needMagic = 300 };

    static ViewContext WorshipRecordPopUp(QuickStart game)
    {
        game.Server.Change(me =>
        {
            var (home, now) = (me.Of<Server.WorshipRooms>(), Server.Clock.Now);
            home.Friends = new() { [20001] = now, [20004] = now.AddDays(-2) };
            home.Guests = new() { [20005] = now.AddHours(-3), [20001] = now.AddHours(-9) };
            return home.Liked = new() { [20001] = now, [20003] = now.AddDays(-1) };
        });
        return new Tarnesk.WorshipRecordPopUp.Context { publishingStatus = new(null!) { status = true, likeTotal = 12, beLikedTotal = 34 } };
    }
}
