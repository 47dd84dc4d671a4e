namespace Tarnesk;

/// <summary>A grid of children that is moved page by page. The screen hands it the children.</summary>
public class ScrollPager : Pager
{
    [Scene] SceneObject scrollRect;
    [Scene] Grid content;

    readonly List<SceneObject> childrenObject = [];
    int m_childCount;

    public int OnePageShowNum => field > 0 ? field : field = Fit(scrollRect.Size, content);
    public SceneObject ScrollRect => scrollRect;
    public Grid Content => content;
    public List<SceneObject> GetChildrenObject() => childrenObject;

    protected override void Created()
    {
        base.Created();
        OnScroll();
    }

    /// <summary>Moves the grid to the current page.</summary>
    public virtual void OnScroll()
    {
        float height = OnePageShowNum * (content.Cell.Y + content.Gap.Y) / content.Columns;
        content.Object.AnchoredPosition = content.Object.AnchoredPosition with { Y = height * (pageNum - 1) };
        pageNumText?.Value = $"{pageNum}";
    }

    protected override void OnTurned(int by) => OnScroll();

    public virtual void SetPage(int pageNum)
    {
        this.pageNum = pageNum;
        OnScroll();
    }

    public virtual void SetForcePageOne() => SetPage(1);
    public virtual void SetIndex(int index) => SetPage(index / OnePageShowNum + 1);

    /// <summary>After children have gone: not further than the last page.</summary>
    public void CheckOverPage()
    {
        if (pageNum > maxPageNum) SetPage(maxPageNum);
    }

    /// <summary>A new child, copied from a template: <c>pager.New(rowTemplate).Setup(item)</c>.</summary>
    public T New<T>(T template) where T : Component
    {
        var child = template.Object.Copy(content.Object);
        SetChild(child);
        return child.Get<T>();
    }

    public virtual void SetChild(SceneObject child) => SetChildren([child]);

    public void SetChildren(IEnumerable<SceneObject> children)
    {
        foreach (var child in children.Where(child => child != null))
        {
            Add(child);
            childrenObject.Add(child);
            m_childCount++;
        }
        Recount();
    }

    public void Add(SceneObject child)
    {
        child.MoveTo(content.Object);
        child.Scale = Vector2.One;
    }

    /// <summary>Puts the child under another parent, or else under the screen.</summary>
    public virtual void RemoveChild(SceneObject child, SceneObject? removeParent = null)
    {
        if (child.Parent == null) return;
        child.MoveTo(removeParent ?? Object.GetAbove<ViewBase>()?.Object);
        m_childCount--;
        Recount();
    }

    public void RemoveChildAll(SceneObject? removeParent = null)
    {
        foreach (var child in childrenObject) child.MoveTo(removeParent ?? Object.GetAbove<ViewBase>()?.Object);
        m_childCount = 0;
        Recount();
    }

    public virtual void AllChildDestroy()
    {
        foreach (var child in childrenObject) child.Destroy();
        Forget();
    }

    public void ActiveChild(SceneObject child)
    {
        SetChild(child);
        child.Active = true;
        child.ToFront();
    }

    public void DeactiveChild(SceneObject child)
    {
        child.Active = false;
        m_childCount--;
        Recount();
    }

    public void DeactiveAllChild()
    {
        foreach (var child in childrenObject) child.Active = false;
        Forget();
    }

    void Forget()
    {
        childrenObject.Clear();
        m_childCount = 0;
        Recount();
    }

    void Recount()
    {
        maxPageNum = PagesFor(m_childCount, OnePageShowNum);
        maxPageNumText?.Value = $"{maxPageNum}";
        ShowButtons(m_childCount > OnePageShowNum);
    }
}

/// <summary>Lets only the movies of the current page be seen.</summary>
public class ScrollPagerVam : ScrollPager
{
    public override void OnScroll()
    {
        base.OnScroll();
        SetVamVisible();
    }

    public void SetVamVisible()
    {
        var children = GetChildrenObject();
        for (int i = 0; i < children.Count; i++)
            foreach (var player in children[i].GetAllBelow<UIVAMPlayer>())
                player.OnSetVisible(i / OnePageShowNum == pageNum - 1 && player.Active);
    }

    public override void RemoveChild(SceneObject child, SceneObject? removeParent = null)
    {
        if (child.Parent == null) return;
        GetChildrenObject().Remove(child);
        base.RemoveChild(child, removeParent);
    }
}

/// <summary>Its left button leads onwards.</summary>
public class ScrollQuestPager : ScrollPagerVam
{
    public override void OnClickLeftButton() => Turn(1);
    public override void OnClickRightButton() => Turn(-1);
}
