using Tarnesk.Models;

namespace Tarnesk;

// How the player furnishes the room: he chooses, lifts, moves, turns, sets down and puts away.
public partial class WorshipGrid : IPointerDown, IPointerClick, IDrag, IDragEnd
{
    const string MoveSound = "_10070001", SetSound = "_10050001", ReceiptSound = "_10060001";
    const string Failure = "データの取得に失敗しました";
    const float TickSeconds = 0.1f;

    static readonly Cell Middle = new(6, 7);
    // Where the button stands that opens the box.
    static readonly Vector2 BoxButton = new(306, -242);

    // How the box was left.
    WorshipListView.Context box = new();
    // The item of the box that is being placed.
    string listItemId;
    // From the pointer's cell to the front corner of what it has taken.
    Cell grip;
    // Whether the press has taken something, which was chosen before, and whether that has followed the pointer.
    bool isHeld, isAgain, isDragged;
    float nextTick;

    void ChangeState(State state)
    {
        this.state = state;
        operation.ChangeState(state, isMyRoom, selected != null && floor.TableFor(selected.Record) != null);
        gridImage.Object.Active = state == State.Move;
        if (state == State.Normal)
        {
            selected = null;
            listItemId = null;
            Mark([], true);
        }
        onChangeState?.Invoke(state);
    }

    void Select(RoomPiece piece)
    {
        (isHeld, isAgain) = (piece != null, piece != null && piece == selected);
        if (isAgain) return;
        ReleaseSelectFigurine();
        if (piece == null) return;
        selected = piece;
        ChangeState(State.Select);
        piece.Shine(RoomPiece.Light.Chosen);
    }

    /// <summary>Whatever is chosen or lifted goes back to where it was; what came from the box goes back into it.</summary>
    public void ReleaseSelectFigurine()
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

    void OnPointerDownCharacter(WorshipCharacter character, PointerEvent e)
    {
        // Nobody stands in the way of what is in the hand, nor of what is seen before him; and only a free hand takes the guide.
        if (state == State.Move || IsBehind(character, e.Position) || character == mainCharacter && state != State.Normal) { PointerDown(e); return; }
        if (character != mainCharacter) { Select(character); return; }
        ChangeState(State.Pinch);
        character.Object.MoveTo(baseSelectGrid);
        character.StartPinch();
    }

    bool IsBehind(WorshipCharacter character, Vector2 point)
    {
        if (PieceAt(point) is not { Record.isCarpet: false } piece) return false;
        // What stands on a table is drawn with it.
        var thing = piece.Object.Parent == baseFurnitureGrid ? piece.Object : piece.Object.Parent;
        return thing.Order > character.Object.Order;
    }

    WorshipFigurine PieceAt(Vector2 point) => floor.Pick(Cell.At(point)) is { } record ? pieces.Find(piece => piece.Record == record) : null;

    protected override void Frame()
    {
        if (state != State.Pinch || World.Current.Pointer.IsDown) return;
        mainCharacter.Object.MoveTo(baseFurnitureGrid);
        mainCharacter.EndPinch();
        ChangeState(State.Normal);
    }

    public void PointerDown(PointerEvent e)
    {
        if (state != State.Move) { Select(PieceAt(e.Position)); return; }
        var cell = Cell.At(e.Position);
        (isHeld, isDragged) = (true, false);
        if (selected.IsTouched(e.Position)) Grip(cell);
        else { grip = default; MoveTo(cell); }
    }

    void Grip(Cell cell) => grip = new Cell(selected.Draft.gridX, selected.Draft.gridY) - cell;

    // A second tap lets the chosen one go. What is being moved goes to the cell of a tap, even when it hides the cell itself.
    public void PointerClick(PointerEvent e)
    {
        if (state == State.Move && !isDragged) MoveTo(Cell.At(e.Position));
        else if (state == State.Select && isAgain) ReleaseSelectFigurine();
        isHeld = false;
    }

    // What the finger has taken follows it and stops at the walls.
    public void Drag(PointerEvent e)
    {
        if (!isHeld) return;
        if (state == State.Select && isMyRoom)
        {
            Raise();
            Grip(Cell.At(e.Pressed));
        }
        if (state != State.Move) return;
        isDragged = true;
        var (far, front) = Footprint.Of(selected.Draft);
        var cell = Cell.At(e.Position) + grip;
        MoveTo(new(Math.Clamp(cell.X, front.X - far.X, RoomFloor.Width - 1), Math.Clamp(cell.Y, front.Y - far.Y, RoomFloor.Depth - 1)));
    }

    public void DragEnd(PointerEvent e) => isHeld = false;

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
            case WorshipOperation.Constants.ButtonTypeStop: ReleaseSelectFigurine(); break;
            case WorshipOperation.Constants.ButtonTypeReceipt:
                ViewService.Instance.AddModalView(new WorshipReceiptView.Context { figurine = selected.Record, onCloseEvent = () => Run(Receipt()) });
                break;
            case WorshipOperation.Constants.ButtonTypeInformation: ViewService.Instance.AddModalView(new WorshipDetailPopUp.Context { figurine = selected.Record }); break;
        }
    }

    public void OnClickListButton()
    {
        ReleaseSelectFigurine();
        ViewService.Instance.AddModalView(box = new() { floor = floor, onCloseEvent = Place, page = box.page });
    }

    public void OnClickPutAllButton()
    {
        ReleaseSelectFigurine();
        ViewService.Instance.AddModalView(new WorshipReceiptAllView.Context { onCloseEvent = () => Run(AllReceipt()) });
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
        record = floor.PlaceFor(record, Middle) ?? record;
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
        return Fetch(command, body =>
        {
            if (!isNew) floor.Take(selected.Record);
            selected.Shine(RoomPiece.Light.None);
            var piece = selected;
            piece.SetDown(new(body.dictionary) { isCarpet = draft.isCarpet }, () => Land(piece));
            Lower();
            foreach (var character in characters) character.StepAside();
            ChangeState(State.Normal);
        }, Failure);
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

    IEnumerator Receipt() => Fetch(Commands.Palace.UnsetObject(selected.Record.figurineId), _ =>
    {
        SoundService.Instance.PlaySe(ReceiptSound);
        floor.Take(selected.Record);
        Remove(selected);
        ChangeState(State.Normal);
    }, Failure);

    IEnumerator AllReceipt() => Fetch(Commands.Palace.UnsetAllObject(room.roomNumber), _ =>
    {
        SoundService.Instance.PlaySe(ReceiptSound);
        foreach (var piece in pieces.Concat<RoomPiece>(characters).Where(piece => piece != mainCharacter).ToList())
        {
            floor.Take(piece.Record);
            Remove(piece);
        }
        ChangeState(State.Normal);
    }, Failure);

    void Remove(RoomPiece piece)
    {
        if (piece is WorshipFigurine figurine) pieces.Remove(figurine); else characters.Remove((WorshipCharacter)piece);
        piece.PutAway(baseSelectGrid, BoxButton);
    }
}
