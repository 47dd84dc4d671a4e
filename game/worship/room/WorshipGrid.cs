using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The room on show: what stands in it, who walks about, and how the player furnishes it.</summary>
public class WorshipGrid : Component, IPointerDown, IPointerClick, IDrag
{
    public enum State { Normal, Select, Move, Pinch }

    const string MoveSound = "_10070001", SetSound = "_10050001", ReceiptSound = "_10060001";
    const float TickSeconds = 0.1f;

    // From the floor upwards. Shadows fall on carpets, never on what stands behind.
    [Scene] SceneObject baseCarpetGrid, baseShadowGrid, baseMathGrid, baseFurnitureGrid, baseSelectGrid;
    [Scene] WorshipOperation operation;

    readonly List<WorshipFigurine> pieces = [];
    readonly List<WorshipCharacter> characters = [];
    readonly List<Image> tiles = [];
    RoomFloor floor = new();
    WorshipCharacter mainCharacter;
    Room room;
    RoomPiece selected;
    State state;

    // The item of the box that is being placed.
    string listItemId;
    // From the pointer's cell to the front corner of what it has taken, and whether that follows it.
    Cell grip;
    bool isDragged;
    float nextTick;
    bool isSorted;

    protected override void Created() => operation.onClickEvent += OnClickOperationButton;

    public void Setup(Room room)
    {
        this.room = room;
        floor = new();
        foreach (var layer in new[] { baseCarpetGrid, baseShadowGrid, baseFurnitureGrid, baseSelectGrid }) foreach (var thing in layer.Children.ToArray()) thing.Destroy();
        pieces.Clear();
        characters.Clear();
        ChangeState(State.Normal);

        // Tables come before what stands on them.
        foreach (var record in room.carpets.Concat(room.furnitures.OrderBy(record => record.type == Figurine.Constants.TypeFigurinePut)))
            if (record.type == Figurine.Constants.TypeFigurineMove) characters.Add(MakeCharacter(record)); else Stand(Make(record), seconds: 0);
        var free = RoomFloor.Nearest(default, floor.IsWalkable) ?? default;
        characters.Add(mainCharacter = MakeCharacter(new() { iconId = $"{room.eightCrowId}", type = Figurine.Constants.TypeFigurineMove, gridX = free.X, gridY = free.Y }));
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

    // ---- choosing
    void ChangeState(State state)
    {
        this.state = state;
        operation.ChangeState(state);
        if (state != State.Normal) return;
        selected = null;
        listItemId = null;
        Mark([], true);
    }

    void Select(RoomPiece piece)
    {
        var before = selected;
        Release();
        if (piece == null || piece == before) return;
        selected = piece;
        ChangeState(State.Select);
        piece.Shine(RoomPiece.Light.Chosen);
    }

    // Whatever is chosen or lifted goes back to where it was; what came from the box goes back into it.
    void Release()
    {
        if (selected != null)
        {
            selected.Shine(RoomPiece.Light.None);
            if (listItemId != null) Remove(selected);
            else
            {
                bool isLifted = selected.Draft != null;
                selected.GoHome();
                if (isLifted) Lower();
            }
        }
        ChangeState(State.Normal);
    }

    // From the player's hand to its layer.
    void Lower()
    {
        if (selected is WorshipFigurine piece) Stand(piece);
        else selected.Object.MoveTo(baseFurnitureGrid);
        isSorted = false;
    }

    void OnPointerDownCharacter(WorshipCharacter character)
    {
        if (state == State.Move) return;
        if (character != mainCharacter) { Select(character); return; }
        if (state != State.Normal) return;
        ChangeState(State.Pinch);
        character.Object.MoveTo(baseSelectGrid);
        character.StartPinch();
    }

    protected override void Frame()
    {
        if (state != State.Pinch || World.Current.Pointer.IsDown) return;
        mainCharacter.Object.MoveTo(baseFurnitureGrid);
        mainCharacter.EndPinch();
        ChangeState(State.Normal);
    }

    public void PointerDown(PointerEvent e)
    {
        var cell = Cell.At(e.Position);
        if (state != State.Move) { Select(floor.Pick(cell) is { } record ? pieces.Find(piece => piece.Record == record) : null); return; }
        isDragged = false;
        if (selected.IsTouched(e.Position)) grip = new Cell(selected.Draft.gridX, selected.Draft.gridY) - cell;
        else { grip = default; MoveTo(cell); }
    }

    // A tap sends it to that cell, even when it hides the cell itself.
    public void PointerClick(PointerEvent e)
    {
        if (state == State.Move && !isDragged) MoveTo(Cell.At(e.Position));
    }

    // What the finger has taken follows it and stops at the walls.
    public void Drag(PointerEvent e)
    {
        if (state != State.Move) return;
        isDragged = true;
        var (far, front) = Footprint.Of(selected.Draft);
        var cell = Cell.At(e.Position) + grip;
        MoveTo(new(Math.Clamp(cell.X, front.X - far.X, RoomFloor.Width - 1), Math.Clamp(cell.Y, front.Y - far.Y, RoomFloor.Depth - 1)));
    }

    void MoveTo(Cell cell)
    {
        if (!RoomFloor.Has(cell) || cell == new Cell(selected.Draft.gridX, selected.Draft.gridY)) return;
        selected.MoveTo(cell);
        Check();
        if (World.Current.Clock.UnscaledTime < nextTick) return;
        nextTick = World.Current.Clock.UnscaledTime + TickSeconds;
        SoundService.Instance.PlaySe(MoveSound);
    }

    // Says by its light and by the tiles below whether it may stand here.
    void Check()
    {
        bool fits = floor.Fits(selected.Draft, selected.Record);
        selected.Shine(fits ? RoomPiece.Light.Fits : RoomPiece.Light.Blocked);
        Mark(Footprint.Of(selected.Draft).Cells.Where(RoomFloor.Has), fits);
        operation.ChangeSetFigurine(fits);
    }

    void Mark(IEnumerable<Cell> cells, bool isFree)
    {
        int count = 0;
        foreach (var cell in cells)
        {
            if (count == tiles.Count) tiles.Add(new SceneObject("Tile", baseMathGrid) { Size = new(Cell.Width, Cell.Height), Touch = Touch.Pass }.Add<Image>());
            tiles[count].Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(isFree ? "Furniture/Images/Tiles/free.png" : "Furniture/Images/Tiles/taken.png");
            tiles[count].Object.Position = cell.Middle;
            tiles[count++].Object.Active = true;
        }
        for (; count < tiles.Count; count++) tiles[count].Object.Active = false;
    }

    // ---- the buttons of the chosen piece
    void OnClickOperationButton(int type)
    {
        switch (type)
        {
            case WorshipOperation.Constants.ButtonTypeMove: Raise(); break;
            case WorshipOperation.Constants.ButtonTypeReversal: selected.Turn(); Check(); break;
            case WorshipOperation.Constants.ButtonTypeSet: Run(Store()); break;
            case WorshipOperation.Constants.ButtonTypeStop when listItemId != null: OnClickListButton(); break;
            case WorshipOperation.Constants.ButtonTypeStop: Release(); break;
            case WorshipOperation.Constants.ButtonTypeReceipt:
                ViewService.Instance.AddModalView(new WorshipReceiptView.Context { figurine = selected.Record, onCloseEvent = () => Run(Receipt()) });
                break;
            case WorshipOperation.Constants.ButtonTypeInformation: ViewService.Instance.AddModalView(new WorshipDetailPopUp.Context { figurine = selected.Record }); break;
        }
    }

    public void OnClickListButton()
    {
        Release();
        ViewService.Instance.AddModalView(new WorshipListView.Context { onCloseEvent = Place });
    }

    void Raise()
    {
        if (selected is WorshipFigurine piece) piece.StandIn(baseSelectGrid, baseShadowGrid); else selected.Object.MoveTo(baseSelectGrid);
        selected.Raise();
        ChangeState(State.Move);
        Check();
    }

    // A thing from the box comes into the player's hand, at the nearest place to the middle where it fits.
    void Place(Figurine record, string itemId)
    {
        Figurine At(Cell cell) { var draft = record.Clone(); (draft.gridX, draft.gridY) = (cell.X, cell.Y); return draft; }
        var place = RoomFloor.Nearest(new(6, 7), cell => floor.Fits(At(cell))) ?? new(6, 7);
        (record.gridX, record.gridY) = (place.X, place.Y);
        if (record.type == Figurine.Constants.TypeFigurineMove) characters.Add((WorshipCharacter)(selected = MakeCharacter(record))); else selected = Make(record);
        Raise();
        listItemId = itemId;
    }

    IEnumerator Store()
    {
        var (draft, isNew) = (selected.Draft, listItemId != null);
        bool isReversed = draft.reversed == Figurine.Constants.TypeReversedMirror;
        var command = isNew
            ? Commands.Palace.SetObject(room.roomNumber, listItemId, draft.gridX, draft.gridY, isReversed)
            : Commands.Palace.MoveObject(draft.figurineId, draft.gridX, draft.gridY, isReversed);
        return ServerCalls.Fetch(command, body =>
        {
            if (!isNew) floor.Take(selected.Record);
            selected.Shine(RoomPiece.Light.None);
            var piece = selected;
            piece.SetDown(new(body.dictionary) { isCarpet = draft.isCarpet }, () => Land(piece));
            Lower();
            foreach (var character in characters) character.StepAside();
            ChangeState(State.Normal);
        });
    }

    // Dust comes out from below what stands on the floor.
    void Land(RoomPiece piece)
    {
        SoundService.Instance.PlaySe(SetSound);
        if (piece.Object.Parent != baseFurnitureGrid) return;
        var (far, front) = Footprint.Of(piece.Record);
        float size = (front.X - far.X + front.Y - far.Y + 2) / 2f;
        var dust = new SceneObject("Dust", baseShadowGrid) { Size = default, Position = (far.Middle + front.Middle) / 2, Scale = new(size), Touch = Touch.Pass };
        dust.Add<MoviePlayer>().Shows = "Vam/walkers:dust";
        dust.After(0.5f, dust.Destroy);
    }

    IEnumerator Receipt() => ServerCalls.Fetch(Commands.Palace.UnsetObject(selected.Record.figurineId), _ =>
    {
        SoundService.Instance.PlaySe(ReceiptSound);
        floor.Take(selected.Record);
        Remove(selected);
        ChangeState(State.Normal);
    });

    void Remove(RoomPiece piece)
    {
        if (piece is WorshipFigurine figurine) pieces.Remove(figurine); else characters.Remove((WorshipCharacter)piece);
        piece.PutAway();
    }
}
