namespace Tarnesk;

/// <summary>Tells the screen which children are near the current page, so that the others can let go of what they show.</summary>
public class ScrollPagerLimitMemory : ScrollPagerVam
{
    /// <summary>Called with the index of a child: it is far away, or near again.</summary>
    public Action<int> _MaskAtomFunc, _UnMaskAtomFunc;

    int gridX, gridY, atomY, atomNum, keepUnMaskNo = -1;

    /// <summary>Columns, rows kept, width and height of a row, number of children.</summary>
    public void InitializeGridXY(int GX, int GY, int AX, int AY, int Num) => (gridX, gridY, atomY, atomNum) = (GX, GY, AY, Num);

    public override void SetPage(int pageNum)
    {
        base.SetPage(pageNum);
        OnValueChange();
    }

    public override void SetForcePageOne()
    {
        keepUnMaskNo = -1;
        base.SetForcePageOne();
    }

    public void OnValueChange()
    {
        float y = Content.Object.AnchoredPosition.Y;
        if (atomY < 1 || y < 0 && keepUnMaskNo != -1) return;
        int row = keepUnMaskNo == -1 ? 0 : Math.Max(0, ((int)y - atomY) / atomY);
        if (row == keepUnMaskNo) return;
        keepUnMaskNo = row;
        for (int i = 0; i < atomNum; i++) _MaskAtomFunc?.Invoke(i);
        for (int i = gridX * row; i < Math.Min(atomNum, gridX * (row + gridY)); i++) _UnMaskAtomFunc?.Invoke(i);
    }
}
