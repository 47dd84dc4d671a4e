namespace Tarnesk;

/// <summary>A long column of equal rows inside a view. It grows with its children, and a <see cref="ScrollObjectManager"/> shows those in view.</summary>
public class CustomGrid : Component
{
    // From the left and from the top.
    [Scene] Vector2 padding, addSizeVec = new(100), spacingVec;

    public List<SceneObject> GetObjects() => [.. Object.Children.Where(child => !child.IsTemplate)];
    public int GetChildrenCount() => GetObjects().Count;
    public float GetObjectSizeY() => addSizeVec.Y + spacingVec.Y;
    public int GetViewerCount() => (int)MathF.Ceiling(Object.Parent.Size.Y / GetObjectSizeY());

    /// <summary>How far the column can be scrolled.</summary>
    public float GetAllSizeY() => Object.Size.Y - Object.Parent.Size.Y;

    /// <summary>To be called when rows have come, gone or changed their order.</summary>
    public void SetLayout()
    {
        var rows = GetObjects();
        Object.Size = rows.Count == 0 ? default : new(addSizeVec.X, padding.Y + GetObjectSizeY() * rows.Count);
        foreach (var (i, row) in rows.Index())
        {
            (row.AnchorMin, row.AnchorMax) = (new(0, 1), new(0, 1));
            row.AnchoredPosition = new(padding.X + addSizeVec.X / 2, -padding.Y - addSizeVec.Y / 2 - i * GetObjectSizeY());
        }
    }
}

/// <summary>Keeps only the rows around the visible ones on the stage.</summary>
public class ScrollObjectManager : Component
{
    [Scene] Slider scrollbar;
    [Scene] CustomGrid customGrid;

    int index = -1;
    bool isSetObject;

    protected override void Created() => scrollbar.Changed += value => { if (isSetObject) UpdateScrollObject(value); };

    /// <summary>Begins at the top.</summary>
    public void Setup()
    {
        (isSetObject, index) = (true, -1);
        UpdateScrollObject(1);
    }

    /// <summary>To be called when the rows have changed.</summary>
    public void UpdateScrollObject()
    {
        index = -1;
        UpdateScrollObject(scrollbar.Value);
    }

    void UpdateScrollObject(float value)
    {
        int top = (int)MathF.Floor(customGrid.GetAllSizeY() * (1 - value) / customGrid.GetObjectSizeY());
        if (top == index) return;
        index = top;
        foreach (var (i, row) in customGrid.GetObjects().Index()) row.Active = i >= top - 1 && i <= top + customGrid.GetViewerCount() + 1;
    }
}
