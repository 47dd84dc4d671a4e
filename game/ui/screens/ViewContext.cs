using System.Reflection;

namespace Tarnesk;

/// <summary>Marks what a screen has nothing to show without. Opened by its name alone it tells the player so and stays closed.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeededAttribute : Attribute;

/// <summary>What a screen is opened with. Each screen nests its own.</summary>
public abstract class ViewContext
{
    public bool showInfoMenuOnChangeView = true;
    public bool noSortButTop;

    /// <summary>
    /// For a screen that is known by its name, with one of its fields set: <c>ViewContext.Of("ShopView", "TabType", 2)</c>.
    /// Null if there is no such screen.
    /// </summary>
    public static ViewContext Of(string viewName, string field, object value)
    {
        if (ContextOf(ViewService.Library.ClassOf(viewName)) is not { } type) return null;
        var context = (ViewContext)Activator.CreateInstance(type);
        var member = type.GetField(field) ?? throw new ArgumentException($"{viewName} is not opened with a {field}");
        member.SetValue(context, member.FieldType.IsEnum ? Enum.ToObject(member.FieldType, value) : Convert.ChangeType(value, member.FieldType, CultureInfo.InvariantCulture));
        return context;
    }

    /// <summary>Whether all is there that the screen needs.</summary>
    public static bool IsEnough(string viewName, ViewContext? context)
    {
        var type = context?.GetType() ?? ContextOf(ViewService.Library.ClassOf(viewName));
        return type == null || !type.GetFields().Any(field => field.IsDefined(typeof(NeededAttribute)) && (context == null || field.GetValue(context) is null or 0L));
    }

    // A family of screens shares that of its base.
    static Type ContextOf(Type view)
    {
        for (; view != null; view = view.BaseType)
            if (view.GetNestedType("Context") is { } type) return type.IsGenericTypeDefinition ? type.MakeGenericType(view.GenericTypeArguments) : type;
        return null;
    }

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
