using System.Reflection;
using Tarnesk;

namespace Desktop;

/// <summary>
/// What screens are opened with when they are looked at alone. A screen that needs something has a method of its name in
/// this folder; it may take the running game, to prepare what the screen shows. A family of screens has one in the name of
/// its base, which takes the name of the screen as well.
/// </summary>
public static partial class Samples
{
    public static ViewContext? ContextOf(string screen, QuickStart game)
    {
        var method = Find(screen) ?? FindFamily(screen, "");
        return (ViewContext?)method?.Invoke(null, [.. method.GetParameters().Select(parameter => parameter.ParameterType == typeof(string) ? (object)screen : game)]);
    }

    /// <summary>Plays on to the moment that a screen is looked at for, if it has a method named like the screen with "Moment".</summary>
    public static bool Await(string screen, QuickStart game)
    {
        var method = Find(screen + "Moment") ?? FindFamily(screen, "Moment");
        method?.Invoke(null, method.GetParameters().Length == 1 ? [game] : [screen, game]);
        return method != null;
    }

    static MethodInfo? Find(string name) => typeof(Samples).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public);

    static MethodInfo? FindFamily(string screen, string ending)
    {
        for (var type = TypeOf(screen)?.BaseType; type != null; type = type.BaseType)
            if (Find(type.Name.Split('`')[0] + ending) is { } method && method.GetParameters().Any(parameter => parameter.ParameterType == typeof(string))) return method;
        return null;
    }

    static Type? TypeOf(string screen) => typeof(ViewBase).Assembly.GetTypes().FirstOrDefault(type => type.Name == screen);

    /// <summary>All that this version of the game has, pop-ups first.</summary>
    public static string[] Screens() =>
        [.. typeof(ViewBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(ViewBase)) && !type.IsAbstract && !type.IsSubclassOf(typeof(Tarnesk.Development.DeveloperView)) && FirstLine(type) != null)
            .Select(type => type.Name).OrderBy(name => !IsPopup(name)).ThenBy(name => name)];

    /// <summary>Whether its scene file calls it a pop-up.</summary>
    public static bool IsPopup(string screen) => FirstLine(TypeOf(screen))?.Split(' ').Contains("popup") == true;

    static readonly Dictionary<string, string> files = new[] { "content/scenes", "app/scenes" }
        .SelectMany(folder => Directory.EnumerateFiles(Path.Combine(Session.Program, folder), "*.plexa", SearchOption.AllDirectories))
        .ToDictionary(file => Path.GetFileNameWithoutExtension(file));

    // Of its own scene file or of that of its family, together with the one that this goes on from.
    static string? FirstLine(Type? type)
    {
        for (; type != null; type = type.BaseType)
            if (FirstLine(type.Name.Split('`')[0]) is { } line) return line;
        return null;
    }

    static string? FirstLine(string scene)
    {
        if (!files.TryGetValue(scene, out var file)) return null;
        var line = File.ReadLines(file).First();
        return line.Split(' ').FirstOrDefault(word => word.StartsWith("like=")) is { } like ? $"{line} {FirstLine(like[5..])}" : line;
    }

    static ViewContext DialogView() => new DialogView.Context { Content = "この英傑を仲間にしますか？" };
    static ViewContext JumpDialogView() => new JumpDialogView.Context { Content = "召喚の間へ移動しますか？" };
    static ViewContext MessageBoxView() => new MessageBoxView.Context { message = "手紙を受け取りました。" };
    static ViewContext RequestErrorPopUp() => new RequestErrorPopUp.Context { errorMessage = "つながりませんでした。" };
    static ViewContext ItemInforTipView() => new ItemInforTipView.Context { ItemId = 16010001 };
}
