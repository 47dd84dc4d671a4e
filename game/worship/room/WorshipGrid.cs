using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The room on show: what stands in it, and who walks about.</summary>
public partial class WorshipGrid : Component
{
    public enum State { Normal, Select, Move, Pinch }

    // From the floor upwards. Shadows fall on carpets, never on what stands behind.
    [Scene] SceneObject baseCarpetGrid, baseShadowGrid, baseMathGrid, baseFurnitureGrid, baseSelectGrid;
    /// <summary>The lines between the cells, while something is moved.</summary>
    [Scene] Image gridImage;
    [Scene] WorshipOperation operation;

    readonly List<WorshipFigurine> pieces = [];
    readonly List<WorshipCharacter> characters = [];
    readonly List<Image> tiles = [];
    RoomFloor floor = new();
    WorshipCharacter mainCharacter;
    Room room;
    bool isMyRoom;
    RoomPiece selected;
    State state;

    bool isSorted;

    public Action<State> onChangeState;

    /// <summary>Whether there is anything that could be put away.</summary>
    public bool IsFurnished => pieces.Count > 0 || characters.Exists(character => character != mainCharacter);

    protected override void Created() => operation.onClickEvent += OnClickOperationButton;

    /// <summary>The room as the player has furnished it.</summary>
    public Room GetRoomData()
    {
        var records = pieces.ConvertAll(piece => piece.Record);
        room.carpets = records.FindAll(record => record.isCarpet);
        room.furnitures = [.. records.Where(record => !record.isCarpet), .. characters.Where(character => character != mainCharacter).Select(character => character.Record)];
        return room;
    }

    /// <summary>Reads the pictures of what stands in it beside the frames.</summary>
    public static Task Read(Room room) => Task.WhenAll(room.carpets.Concat(room.furnitures)
        .Where(record => record.type != Figurine.Constants.TypeFigurineMove).Select(record => ImageHelper.IdOf(record.iconId)).Distinct()
        .SelectMany(icon => new[] { ImageHelper.GetFurniturePath(icon), ImageHelper.GetFurnitureShadowPath(icon) })
        .Select(path => World.Aside(() => AssetBundleService.Instance.LoadAsset<Sprite>(path))));

    public void Setup(Room room, bool isMyRoom)
    {
        (this.room, this.isMyRoom) = (room, isMyRoom);
        gridImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>("Furniture/Images/Tiles/grid.png");
        floor = new();
        foreach (var layer in new[] { baseCarpetGrid, baseShadowGrid, baseFurnitureGrid, baseSelectGrid }) foreach (var thing in layer.Children.ToArray()) thing.Destroy();
        pieces.Clear();
        characters.Clear();
        (selected, mainCharacter) = (null, null);

        // Tables come before what stands on them.
        foreach (var record in room.carpets.Concat(room.furnitures.OrderBy(record => record.type == Figurine.Constants.TypeFigurinePut)))
            if (record.type == Figurine.Constants.TypeFigurineMove) characters.Add(MakeCharacter(record)); else Stand(Make(record), seconds: 0);
        var free = RoomFloor.Nearest(Middle, floor.IsWalkable) ?? Middle;
        characters.Add(mainCharacter = MakeCharacter(new() { iconId = $"{room.eightCrowId}", type = Figurine.Constants.TypeFigurineMove, gridX = free.X, gridY = free.Y }));
        ChangeState(State.Normal);
    }

    WorshipFigurine Make(Figurine record)
    {
        var piece = new SceneObject(record.figurineName, record.isCarpet ? baseCarpetGrid : baseFurnitureGrid).Add<WorshipFigurine>();
        piece.Setup(record, baseShadowGrid);
        pieces.Add(piece);
        return piece;
    }

    WorshipCharacter MakeCharacter(Figurine record)
    {
        var character = new SceneObject(record.figurineName ?? "characterObjMain", baseFurnitureGrid).Add<WorshipCharacter>();
        character.onStep = () => isSorted = false;
        character.onPointerDownEvent = OnPointerDownCharacter;
        character.Setup(record, floor);
        return character;
    }

    // Takes its cells, or its place on a table.
    void Stand(WorshipFigurine piece, float seconds = 0.12f)
    {
        var table = floor.TableFor(piece.Record);
        floor.Put(piece.Record);
        if (table != null) piece.StandOn(pieces.Find(other => other.Record == table), seconds);
        else piece.StandIn(piece.Record.isCarpet ? baseCarpetGrid : baseFurnitureGrid, baseShadowGrid);
        isSorted = false;
    }

    // ---- who is drawn before whom
    protected override void LateFrame()
    {
        if (state == State.Pinch) Mark([mainCharacter.Below], true);
        if (isSorted) return;
        isSorted = true;
        Sort(baseCarpetGrid, []);
        // Where two figures meet, the nearer one is in front.
        Sort(baseFurnitureGrid, characters.OrderByDescending(character => character.Object.Position.Y));
    }

    void Sort(SceneObject layer, IEnumerable<WorshipCharacter> walkers)
    {
        List<(SceneObject Thing, Footprint Cells)> things =
        [
            .. pieces.Where(piece => piece.Object.Parent == layer).Select(piece => (piece.Object, Footprint.Of(piece.Record))),
            .. walkers.Where(walker => walker.Object.Parent == layer).Select(walker => (walker.Object, walker.Cells)),
        ];
        foreach (var (place, i) in RoomOrder.Of([.. things.Select(thing => thing.Cells)]).Index())
            if (layer.Children[place] != things[i].Thing) things[i].Thing.Order = place;
    }
}
