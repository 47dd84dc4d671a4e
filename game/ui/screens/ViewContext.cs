namespace Tarnesk;

/// <summary>What a screen is opened with. Each screen nests its own.</summary>
public abstract class ViewContext
{
    public bool showInfoMenuOnChangeView = true;
    public bool noSortButTop;

    /// <summary>The class of the screen: also the name of its scene.</summary>
    public virtual string GetViewName()
    {
        var type = GetType();
        // Screens of a family share the context of their base, which names them by its type argument.
        return (type.IsGenericType ? type.GenericTypeArguments[0] : type.DeclaringType).Name;
    }
}

/// <summary>The base of a screen that takes no parameters: <c>class HistoryView : View&lt;HistoryView&gt;</c>.</summary>
public abstract class View<TSelf> : ViewBase where TSelf : ViewBase
{
    public class Context : ViewContext;
}

public class ViewLoadEvent(ViewContext context)
{
    public ViewContext Context { get; private set; } = context;

    /// <summary>A new one if the screen was opened without; null if it is of another class.</summary>
    public T GetContext<T>() where T : ViewContext, new() => (Context ??= new T()) as T;
}
