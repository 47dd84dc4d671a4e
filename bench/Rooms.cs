using Desktop;
using Tarnesk;
using Tarnesk.Models;

namespace Bench;

/// <summary>A full room at 1280 × 720: 80 pieces, half of them turned, and eight who walk about. Under 8 ms a frame, also while a piece is pulled through it.</summary>
static class Rooms
{
    const int Pieces = 80, Figures = 7;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-bench").FullName;
        using (var game = new QuickStart(new() { DataFolder = folder }, 1280))
        {
            game.Enter();
            game.Server.Change(me => me.Of<Server.WorshipRooms>().Things = Furnished(me.World));
            ViewService.Instance.ChangeView("WorshipView");
            game.Until(() => game.Top is WorshipView && game.IsIdle, "the room");
            game.Rest(1);

            var pointer = game.World.Pointer;
            int frame = 0;
            void Frame() { game.Host.Step(); game.Host.Draw(); }
            Measure.Report("a full room", Frame, "filling its picture", Frames.Fill);
            foreach (var figure in game.World.FindAll<WorshipCharacter>().ToList()) figure.Object.Touch = Stage.Touch.Pass;
            var piece = game.World.FindAll<WorshipFigurine>().First(piece => piece.Object.Parent!.Name == "baseFurnitureGrid");
            game.Host.Click(piece.Object.WorldPosition);
            game.Tap("moveButton");
            pointer.Press(piece.Object.WorldPosition + new System.Numerics.Vector2(0, 40));
            Measure.Report("a piece is pulled through it", () => { pointer.Move(new Cell(frame++ % 12, 6).Middle); Frame(); }, "filling its picture", Frames.Fill);
        }
        Directory.Delete(folder, recursive: true);
    }

    static List<Server.Placed> Furnished(Server.World world)
    {
        var floor = new RoomFloor();
        var things = new List<Server.Placed>();
        var looks = world.Furniture.Values.Where(look => look is { Kind: 1 or 2, High: > 0, Wide: <= 2, Deep: 1 }).ToList();
        for (int i = 0; i < Pieces; i++)
        {
            var look = looks[i % looks.Count];
            Figurine At(Cell cell) => new() { gridX = cell.X, gridY = cell.Y, gridWidth = look.Wide, gridDepth = look.Deep, reversed = i % 2 };
            if (RoomFloor.Nearest(default, cell => floor.Fits(At(cell))) is not { } free) break;
            floor.Put(At(free));
            things.Add(new() { Id = i + 1, Room = 1, Item = look.Id, X = free.X, Y = free.Y, Reversed = i % 2 == 1 });
        }
        var walkers = world.Furniture.Values.Where(look => look.Kind == Server.Furniture.Walker).ToList();
        for (int i = 0; i < Figures; i++) things.Add(new() { Id = Pieces + i + 1, Room = 1, Item = walkers[i % walkers.Count].Id, X = 11 - i % 3, Y = 13 - i / 3 });
        return things;
    }
}
