namespace Tarnesk;

/// <summary>Turns pages by buttons, flicks and the wheel, from the last one on to the first.</summary>
public abstract class Pager : Component, IWheel
{
    const float FlickAngle = 30;

    [Scene] Button? leftButton, rightButton;
    [Scene] protected Text? pageNumText, maxPageNumText;
    [Scene] public bool FlickEnable { get; set; } = true;

    protected int pageNum = 1, maxPageNum = 1;

    public Button LeftButton => leftButton;
    public Button RightButton => rightButton;

    /// <summary>After every flick, whatever its way.</summary>
    public event Action onFlick;

    public int GetPageNum() => pageNum;
    public int GetMaxPageNum() => maxPageNum;
    public void SetFlickEvent(Action onFlick) => this.onFlick = onFlick;

    protected override void Created()
    {
        // Who leafs quickly wants every click to count.
        leftButton?.Locks = false;
        rightButton?.Locks = false;
        leftButton?.Clicked += OnClickLeftButton;
        rightButton?.Clicked += OnClickRightButton;
        (Object.Get<FlickHandler>() ?? Object.Add<FlickHandler>()).SetLister(OnFlick);
        // A pager in a hidden pane has been filled before.
        ShowButtons(maxPageNum > 1);
    }

    public virtual void OnClickLeftButton() => Turn(-1);
    public virtual void OnClickRightButton() => Turn(1);

    public virtual void OnFlick(FlickHandler.Param param)
    {
        if (!FlickEnable) return;
        if (FlickHandler.isLeft(param, FlickAngle)) OnClickRightButton();
        else if (FlickHandler.isRight(param, FlickAngle)) OnClickLeftButton();
        onFlick?.Invoke();
    }

    public void Wheel(PointerEvent e)
    {
        if (maxPageNum > 1 && FlickEnable) Turn(e.Wheel < 0 ? 1 : -1);
    }

    protected void ShowButtons(bool visible)
    {
        leftButton?.Object.Active = visible;
        rightButton?.Object.Active = visible;
        // A single page needs no number.
        (pageNumText?.Object.Parent.Get<Row>()?.Object ?? pageNumText?.Object)?.Active = visible;
    }

    protected void Turn(int by)
    {
        pageNum = (pageNum - 1 + by + maxPageNum) % maxPageNum + 1;
        OnTurned(by);
    }

    protected abstract void OnTurned(int by);

    /// <summary>How many cells fit into the view. A pager that follows its content counts with all the room it may take.</summary>
    protected int Fit(Vector2 view, Grid grid)
    {
        view.Y += Object.Get<Snug>()?.Spare ?? 0;
        var fits = view / (grid.Cell + grid.Gap);
        int columns = Math.Max(1, (int)MathF.Round(fits.X));
        if (grid.Columns == 0) grid.Columns = columns;
        return columns * Math.Max(1, (int)MathF.Round(fits.Y));
    }

    protected static int PagesFor(int count, int perPage) => Math.Max(1, (count + perPage - 1) / perPage);
}
