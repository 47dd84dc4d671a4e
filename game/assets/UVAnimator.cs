namespace Tarnesk;

// Plays one sheet frame by frame. A figure is several of them, one for its body and one for each thing it carries.
public abstract class UVAnimatorBase : Cutout
{
    // Of real time, whatever the rate of the screen.
    protected const float FramesPerSecond = 30;

    List<SpriteData> spriteDatas = [];
    Dictionary<int, int>? orders;
    int baseOrder, defaultOrder;

    public float currentFrame { get; protected set; }
    public int offsetFrame { get; private set; }
    public int limitFrame { get; private set; }
    public int maxFrame => spriteDatas.Count;

    // 0 once, 1 again and again, 2 to the end of the sheet and then again and again.
    public int loop { get; private set; }
    public bool stop { get; private set; }
    public bool isPlay { get; protected set; }

    // Where the middle of the uncut picture stands.
    public Vector2 basePosition { get; set; } = new(0, 67);

    // Whether there is something to show.
    public bool Valid { get; protected set; }

    // These two leave the alpha as it is.
    public Color color { get => Color; set => Color = value with { A = Color.A }; }
    public virtual Color tint { get => Material?.Tint ?? Color.White; set => (Material ??= new()).Tint = value with { A = tint.A }; }
    public float alpha { get => Color.A; set => Color = Color with { A = value }; }

    // Among the layers beside it; higher is drawn on top.
    public int Order
    {
        get;
        set
        {
            if (field == value + baseOrder) return;
            field = value + baseOrder;
            SortLayers();
        }
    }

    public virtual void SetCurrentFrame(float currentFrame) => this.currentFrame = currentFrame;
    public void SetMat(Material mat) => Material = mat;

    public void SetTexture(Texture texture, int limitFrame, float width, float height)
    {
        SetCurrentFrame(0);
        (offsetFrame, this.limitFrame, Texture, Valid) = (0, limitFrame, texture, true);
    }

    public void SetSpritesJson(JsonDictionary json, int limitFrame)
    {
        spriteDatas = SpriteData.Read(json);
        this.limitFrame = limitFrame;
    }

    public void SetOrders(int baseOrder, int defaultOrder, Dictionary<int, int>? orders)
    {
        (this.baseOrder, this.defaultOrder, this.orders) = (baseOrder, defaultOrder, orders);
        Order = defaultOrder;
    }

    public void Play(int loop, int startFrame, int offsetFrame, bool stop)
    {
        (isPlay, this.loop, this.offsetFrame, this.stop) = (true, loop, offsetFrame, stop);
        SetCurrentFrame(startFrame);
    }

    public virtual void PlayForChecker(int loop, int startFrame, int offsetFrame, bool stop, Action callback) => Play(loop, startFrame, offsetFrame, stop);

    public void Reset()
    {
        (Valid, isPlay) = (false, false);
        alpha = 0;
    }

    // Starts over or ends when it is due, and takes the order of the frame reached.
    protected void Step(int orderOffset)
    {
        if (loop == 2)
        {
            if (currentFrame >= maxFrame) { (loop, offsetFrame) = (1, 0); SetCurrentFrame(0); }
        }
        else if (currentFrame >= limitFrame)
        {
            if (loop == 0) { isPlay = false; Ended(); return; }
            SetCurrentFrame(0);
            Order = defaultOrder;
        }
        if (orders != null && orders.TryGetValue(orderOffset + (int)currentFrame + 1, out int order)) Order = order;
    }

    protected virtual void Ended() { }

    // Behind the end of the sheet the last picture stays.
    protected void Draw()
    {
        int frame = offsetFrame + (int)currentFrame;
        if (frame >= 0 && frame < spriteDatas.Count && spriteDatas[frame] is var data) Show(data.part, basePosition + data.offset, data.scale, data.rotated);
    }

    void SortLayers()
    {
        if (Object.Parent == null) return;
        var layers = Object.Parent.Children.Select(child => child.Get<UVAnimatorBase>()).OfType<UVAnimatorBase>().ToArray();
        var sorted = layers.OrderBy(layer => layer.Order).ToArray();
        if (!sorted.SequenceEqual(layers)) foreach (var layer in sorted) layer.Object.ToFront();
    }
}

// For figures in battle: a slow frame makes up for all that it has missed.
public class UVAnimator : UVAnimatorBase
{
    float elapsedFrame;
    Action callback;

    public override void SetCurrentFrame(float currentFrame) => elapsedFrame = this.currentFrame = currentFrame;

    public override void PlayForChecker(int loop, int startFrame, int offsetFrame, bool stop, Action callback)
    {
        Play(loop, startFrame, offsetFrame, stop);
        this.callback = callback;
    }

    protected override void Ended()
    {
        var ended = callback;
        callback = null;
        ended?.Invoke();
    }

    protected override void LateFrame()
    {
        if (!isPlay) return;
        Step(offsetFrame);
        for (int behind = (int)(elapsedFrame - currentFrame); behind > 0; behind--)
        {
            if (!isPlay) return;
            currentFrame++;
            Step(offsetFrame);
        }
        Draw();
        if (!stop) elapsedFrame += World.Current.Clock.SmoothDelta * FramesPerSecond;
    }
}

// For figures on screens.
public class UVAnimatorUI : UVAnimatorBase
{
    public override Color tint { get => base.tint; set => (Material ??= new()).Tint = value; }

    protected override void LateFrame()
    {
        if (!isPlay) return;
        Step(0);
        if (!isPlay) return;
        Draw();
        if (!stop) currentFrame += World.Current.Clock.SmoothDelta * FramesPerSecond;
    }
}
