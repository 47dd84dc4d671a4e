using System.Numerics;
using Tarnesk.Models;

namespace Tests;

public class RoomFloorTests
{
    static Figurine Thing(int x, int y, int wide = 1, int deep = 1, int type = 1, int reversed = 0, int high = 0) =>
        new() { gridX = x, gridY = y, gridWidth = wide, gridDepth = deep, type = type, reversed = reversed, gridHeight = high };

    [Fact]
    public void EveryPointOfACellBelongsToIt()
    {
        for (int x = -2; x < 14; x++)
            for (int y = -2; y < 16; y++)
                foreach (var (right, up) in new[] { (0f, 0f), (34, 0), (-34, 0), (0, 18), (0, -18), (17, 9), (-17, -9) })
                    Assert.Equal(new Cell(x, y), Cell.At(new Cell(x, y).Middle + new Vector2(right, up)));
        Assert.Equal((new(36, 189), new(-36, -267)), (new Cell(0, 0).Middle, new Cell(11, 13).Middle));
    }

    [Fact]
    public void AThingFitsWhereItsLayerIsFree()
    {
        var floor = new RoomFloor();
        Figurine table = Thing(6, 6, 2, 2, type: 2), other = Thing(9, 9, 2, 1, type: 2), vase = Thing(6, 6, type: 3), chest = Thing(1, 5, 1, 3);
        foreach (var thing in new[] { table, other, vase, chest }) floor.Put(thing);

        foreach (var (fits, what, thing, own) in new[]
                 {
                     (true, "a carpet below furniture", new Figurine { gridX = 7, gridY = 7, gridWidth = 4, gridDepth = 4, isCarpet = true }, null),
                     (false, "a chest on a table", Thing(5, 5), null),
                     (true, "a chest over its own place", Thing(1, 6, 1, 3), chest),
                     (false, "a turned chest that reaches through the wall", Thing(1, 5, 1, 3, reversed: 1), chest),
                     (false, "beyond the front", Thing(12, 3), null),
                     (false, "a second thing on a table", Thing(5, 5, type: 3), null),
                     (true, "the same thing at another place on it", Thing(5, 5, type: 3), vase),
                     (true, "a small thing on an empty table", Thing(8, 9, type: 3), null),
                     (false, "half of it on a table", Thing(9, 10, 1, 2, type: 3), null),
                     (true, "a figure, wherever it likes", Thing(6, 6, type: 4), null),
                 })
            Assert.True(fits == floor.Fits(thing, own!), what);

        floor.Take(vase);
        Assert.True(floor.Fits(Thing(5, 5, type: 3)));
    }

    [Fact]
    public void ATapTakesWhatIsSeenThere()
    {
        var floor = new RoomFloor();
        Figurine carpet = new() { gridX = 5, gridY = 5, gridWidth = 6, gridDepth = 6, isCarpet = true };
        Figurine tower = Thing(4, 4, high: 3), table = Thing(8, 2, type: 2, high: 1), vase = Thing(8, 2, type: 3, high: 1), corner = Thing(0, 0, high: 2);
        foreach (var thing in new[] { carpet, tower, table, vase, corner }) floor.Put(thing);

        foreach (var (x, y, expected) in new[] { (4, 4, tower), (1, 1, tower), (5, 5, carpet), (5, 4, carpet), (0, 0, corner), (-2, -2, corner), (-3, -3, null), (8, 2, vase), (6, 0, vase), (20, 3, null) })
            Assert.Same(expected, floor.Pick(new(x, y)));
    }
}

public class RoomOrderTests
{
    [Fact]
    public void NothingIsDrawnThroughAnother()
    {
        var chance = new Random(7);
        for (int room = 0; room < 500; room++)
        {
            var things = new List<Footprint>();
            for (int i = 0; i < 150; i++)
            {
                Cell far = new(chance.Next(12), chance.Next(14)), front = far + new Cell(chance.Next(4), chance.Next(4));
                var thing = new Footprint(far, front);
                if (thing.IsInside && !things.Any(other => other.Cells.Intersect(thing.Cells).Any())) things.Add(thing);
            }
            var order = RoomOrder.Of(things);
            Assert.Equal(Enumerable.Range(0, things.Count), order.Order());

            // Two neighbouring columns of cells share half a column of the screen. There the cells must come from the back to the front.
            var drawn = order.SelectMany((thing, place) => things[thing].Cells.Select(cell => (Column: cell.X - cell.Y, Depth: cell.X + cell.Y, Place: place))).ToList();
            for (int column = -14; column < 12; column++)
            {
                var places = drawn.Where(cell => cell.Column == column || cell.Column == column + 1).OrderBy(cell => cell.Depth).Select(cell => cell.Place).ToList();
                Assert.Equal(places.Order(), places);
            }
        }
    }

    [Fact]
    public void AFigureStandsOnWhatItWasDroppedOnto() =>
        Assert.Equal([1, 0, 2], RoomOrder.Of([new(new(4, 4), new(6, 5)), new(new(4, 2), new(4, 2)), new(new(5, 4), new(5, 4))]));
}

[Collection("game")]
public sealed class RoomTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ARoomIsFurnishedAndStaysSo()
    {
        game.Enter();
        game.Open("WorshipView");
        // Nobody shall walk in front of what is tapped.
        foreach (var figure in game.Host.World.FindAll<WorshipCharacter>().ToList()) figure.Object.Active = false;
        WorshipFigurine Piece(string name) => game.Host.World.FindAll<WorshipFigurine>().First(piece => piece.Record.figurineName == name);

        // The chest is turned and pulled across the room.
        game.Host.Click(new Cell(6, 0).Middle);
        game.Tap("moveButton");
        game.Tap("reversalButton");
        var taken = new Cell(6, 0).Middle + new Vector2(0, 40);
        game.Host.Drag(taken, taken + new Cell(9, 10).Middle - new Cell(6, 0).Middle);
        game.Tap("setButton");
        Assert.Equal((9, 10, 1), (Piece("桐箪笥").Record.gridX, Piece("桐箪笥").Record.gridY, Piece("桐箪笥").Record.reversed));

        // What stood on the table goes back into the box, and something else comes onto it.
        game.Host.Click(new Cell(5, 6).Middle);
        game.Tap("receiptButton");
        game.Tap("okButton");
        game.Tap("setFigurineButton");
        game.TapAt<WorshipListItem>(item => item.Name == "盆栽");
        game.Tap("setButton");
        game.Host.Click(new Cell(5, 6).Middle);
        game.Tap("setButton");
        Assert.Equal(Piece("座卓").Object, Piece("盆栽").Object.Parent);

        var before = game.Server.Change(me => me.Of<Server.WorshipRooms>().Things.Select(thing => (thing.Item, thing.X, thing.Y, thing.Reversed)).ToList());
        game.StartAgain();
        game.Enter();
        Assert.Equal(before, game.Server.Change(me => me.Of<Server.WorshipRooms>().Things.Select(thing => (thing.Item, thing.X, thing.Y, thing.Reversed)).ToList()));
        Assert.Contains((40010003, 9, 10, true), before);
        Assert.Contains((40030001, 5, 6, false), before);
        Assert.DoesNotContain(before, thing => thing.Item == 40030003);
    }

    // The cat takes presses of its own, and the guide stands where the hand reaches for it.
    [Fact]
    public void AFigureIsPulledLikeFurnitureAndTheGuideStaysWhereItIsTapped()
    {
        game.Enter();
        game.Open("WorshipView");
        var figures = game.Host.World.FindAll<WorshipCharacter>().ToList();
        var guide = figures.Single(figure => figure.Object.Name == "characterObjMain");
        var cat = figures.First(figure => figure != guide);
        foreach (var other in figures.Where(figure => figure != cat && figure != guide)) other.Object.Active = false;

        for (int i = 0; i < 3; i++)
        {
            var before = guide.Object.WorldPosition;
            game.Host.Click(before + new Vector2(0, 30));
            game.Play.Rest(0.2);
            Assert.InRange(Vector2.Distance(before, guide.Object.WorldPosition), 0, 0.6f * Cell.Width);
            game.Play.Rest(1);
        }

        // It walks about, and what stands before it is taken first.
        guide.Object.Active = false;
        while (cat.Draft == null)
        {
            game.Host.Click(cat.Object.WorldPosition + new Vector2(0, 30));
            game.Tap("moveButton");
            if (cat.Draft == null) game.Tap("setButton", restSeconds: 2);
        }
        guide.Object.Active = true;
        foreach (var corner in new Cell[] { new(11, 13), new(0, 0) })
        {
            var taken = cat.Object.WorldPosition + new Vector2(0, 60);
            guide.Object.WorldPosition = cat.Object.WorldPosition;
            game.Host.Drag(taken, taken + corner.Middle - cat.Object.WorldPosition);
            game.Play.Rest(0.3);
            Assert.Equal((corner.X, corner.Y), (cat.Draft.gridX, cat.Draft.gridY));
        }
        game.Tap("setButton");
        Assert.Equal((0, 0), (cat.Record.gridX, cat.Record.gridY));
    }

    [Fact]
    public void ThePlayerVisitsSomebodyComesHomeAndOpensAnotherRoom()
    {
        game.Enter();
        game.Open("WorshipView");
        var view = game.Play.Top!.Object;
        // Two buttons have the same name.
        void Press(string path)
        {
            game.Host.Click(view.Find(path)!);
            game.Until(() => game.Play.IsIdle, path);
            game.Play.Rest(0.5);
        }
        void Enter(string room) => game.TapAt<WorshipRoomButton>(button => button.Object.GetBelow<Text>()!.Value == room, restSeconds: 1);
        List<string> Things() => [.. game.Host.World.FindAll<WorshipFigurine>().Select(piece => $"{piece.Record.figurineName} {piece.Record.gridX} {piece.Record.gridY}").Order()];
        var own = Things();

        Press("worshipTransition/Strip/row/visitButton");
        game.Tap("okButton");
        game.Until(() => game.Play.IsIdle && game.Text("charaNameText") != "旅人", "somebody else's room");
        Assert.NotEqual(own, Things());
        Press("charaObject/favoriteFrame/visitButton");
        game.Tap("okButton");
        Press("charaObject/favoriteFrame/favoriteButton/button");
        Assert.Equal((1, 1), game.Server.Change(me => (me.Of<Server.WorshipRooms>().Liked.Count, me.Of<Server.WorshipRooms>().Friends.Count)));

        game.Tap("closeButton", restSeconds: 1);
        Assert.Equal("旅人", game.Text("charaNameText"));
        Assert.Equal(own, Things());

        Enter("二の間");
        game.Tap("confirmButton");
        game.Tap("okButton");
        Enter("二の間");
        Assert.Empty(Things());
        Enter("一の間");
        Assert.Equal(own, Things());
    }

    [Fact]
    public void EverythingInTheRoomsOfOthersFits()
    {
        game.Enter();
        int rooms = 0;
        foreach (long host in new long[] { 20001, 20002, 20003, 20004, 20005 })
        {
            var answer = game.Play.Ask(Tarnesk.Commands.Palace.GetTargetInfo(host, 1));
            if (!(bool)answer["result"]) continue;
            foreach (var room in new WorshipView.FreindData(answer.dictionary).rooms)
            {
                var floor = new RoomFloor();
                foreach (var thing in room.carpets.Concat(room.furnitures.OrderBy(thing => thing.type == Figurine.Constants.TypeFigurinePut)))
                {
                    Assert.True(floor.Fits(thing), $"{host}, room {room.roomNumber}: {thing.figurineName} at {thing.gridX},{thing.gridY}");
                    floor.Put(thing);
                }
                rooms++;
            }
        }
        Assert.Equal(5, rooms);
    }
}
