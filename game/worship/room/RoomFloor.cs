using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A cell of a room's floor. x grows to the lower right and y to the lower left; (0, 0) is the far corner.</summary>
public readonly record struct Cell(int X, int Y)
{
    public const float Width = 72, Height = 38;

    // The upper corner of the first cell, seen from the middle of the stage.
    static readonly Vector2 Corner = new(36, 208);

    public Vector2 Middle => Corner + new Vector2((X - Y) * Width / 2, -(X + Y + 1) * Height / 2);

    /// <summary>The cell around a point, also beyond the edges of the floor.</summary>
    public static Cell At(Vector2 point)
    {
        float across = (point.X - Corner.X) / Width, down = (Corner.Y - point.Y) / Height;
        return new((int)MathF.Floor(down + across), (int)MathF.Floor(down - across));
    }

    public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y);
    public static Cell operator -(Cell a, Cell b) => new(a.X - b.X, a.Y - b.Y);
}

/// <summary>The cells that something covers, from its far to its front corner.</summary>
public readonly record struct Footprint(Cell Far, Cell Front)
{
    public static Footprint Of(Figurine piece)
    {
        int wide = Math.Max(piece.gridWidth, 1), deep = Math.Max(piece.gridDepth, 1);
        if (piece.reversed == Figurine.Constants.TypeReversedMirror) (wide, deep) = (deep, wide);
        return new(new(piece.gridX - wide + 1, piece.gridY - deep + 1), new(piece.gridX, piece.gridY));
    }

    public bool IsInside => Far.X >= 0 && Far.Y >= 0 && Front.X < RoomFloor.Width && Front.Y < RoomFloor.Depth;

    public IEnumerable<Cell> Cells
    {
        get
        {
            for (int x = Far.X; x <= Front.X; x++)
                for (int y = Far.Y; y <= Front.Y; y++) yield return new(x, y);
        }
    }
}

/// <summary>
/// What lies and stands where in a room. Carpets are a layer of their own; a small thing on a table takes no cells.
/// Who asks for a piece that is being moved hands over its draft, and the piece itself to be left out of account.
/// </summary>
public sealed class RoomFloor
{
    public const int Width = 12, Depth = 14;

    readonly Figurine[,] carpets = new Figurine[Width, Depth], furniture = new Figurine[Width, Depth];
    readonly Dictionary<Figurine, Figurine> onTables = [];

    public static bool Has(Cell cell) => cell is { X: >= 0 and < Width, Y: >= 0 and < Depth };

    public Figurine CarpetAt(Cell cell) => Has(cell) ? carpets[cell.X, cell.Y] : null;
    public Figurine FurnitureAt(Cell cell) => Has(cell) ? furniture[cell.X, cell.Y] : null;

    /// <summary>The small thing on a table.</summary>
    public Figurine LoadOf(Figurine table) => onTables.GetValueOrDefault(table);

    public bool IsWalkable(Cell cell) => Has(cell) && furniture[cell.X, cell.Y] == null;

    /// <summary>The table on which a small thing would stand.</summary>
    public Figurine TableFor(Figurine small) =>
        small is { isCarpet: false, type: Figurine.Constants.TypeFigurinePut } && FurnitureAt(new(small.gridX, small.gridY)) is { type: Figurine.Constants.TypeFigurinePossess } table ? table : null;

    /// <summary>Carpets and furniture need free cells of their layer; a small thing may also stand on a table that is large enough and empty.</summary>
    public bool Fits(Figurine draft, Figurine own = null)
    {
        var place = Footprint.Of(draft);
        if (!place.IsInside) return false;
        if (draft.type == Figurine.Constants.TypeFigurineMove) return true;
        var layer = draft.isCarpet ? carpets : furniture;
        var table = TableFor(draft);
        if (table != null && LoadOf(table) is { } load && load != own) return false;
        return place.Cells.All(cell => layer[cell.X, cell.Y] is var there && (table != null ? there == table : there == null || there == own));
    }

    public void Put(Figurine piece)
    {
        if (piece.type == Figurine.Constants.TypeFigurineMove) return;
        if (TableFor(piece) is { } table) onTables[table] = piece;
        else Write(piece, piece);
    }

    public void Take(Figurine piece)
    {
        if (onTables.FirstOrDefault(pair => pair.Value == piece).Key is { } table) onTables.Remove(table);
        else Write(piece, null);
    }

    void Write(Figurine piece, Figurine value)
    {
        var layer = piece.isCarpet ? carpets : furniture;
        foreach (var cell in Footprint.Of(piece).Cells)
            if (Has(cell) && (value != null || layer[cell.X, cell.Y] == piece)) layer[cell.X, cell.Y] = value;
    }

    /// <summary>
    /// What a tap takes: the foremost furniture that is seen there, which may stand further down and be tall, else the carpet.
    /// A table gives what stands on it. The cell may lie above the floor.
    /// </summary>
    public Figurine Pick(Cell tapped)
    {
        for (int up = Math.Min(Width - 1 - tapped.X, Depth - 1 - tapped.Y); up >= 0; up--)
        {
            if (FurnitureAt(tapped + new Cell(up, up)) is not { } piece) continue;
            var load = LoadOf(piece);
            if (up <= piece.gridHeight + (load?.gridHeight ?? 0)) return load ?? piece;
        }
        return CarpetAt(tapped);
    }

    /// <summary>A copy of something new at the place nearest to a cell where it fits, turned if need be. Null if there is no such place.</summary>
    public Figurine PlaceFor(Figurine piece, Cell cell)
    {
        foreach (int reversed in new[] { Figurine.Constants.TypeReversedNormal, Figurine.Constants.TypeReversedMirror })
        {
            var draft = piece.Clone();
            draft.reversed = reversed;
            bool FitsAt(Cell place) { (draft.gridX, draft.gridY) = (place.X, place.Y); return Fits(draft); }
            if (Nearest(cell, FitsAt) is { } found && FitsAt(found)) return draft;
        }
        return null;
    }

    /// <summary>The cell nearest to another one that fits a condition.</summary>
    public static Cell? Nearest(Cell to, Func<Cell, bool> fits) =>
        Enumerable.Range(0, Width * Depth).Select(i => new Cell(i / Depth, i % Depth)).Where(fits)
            .OrderBy(cell => Math.Abs(cell.X - to.X) + Math.Abs(cell.Y - to.Y)).Select(cell => (Cell?)cell).FirstOrDefault();
}
