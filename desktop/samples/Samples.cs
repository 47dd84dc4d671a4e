using System.Reflection;
using Tarnesk;

namespace Desktop;

/// <summary>
/// What screens are opened with when they are looked at alone. A screen that needs something has a method of its name in
/// this folder; it may take the running game, to prepare what the screen shows.
/// </summary>
public static partial class Samples
{
    public static ViewContext? ContextOf(string screen, QuickStart game)
    {
        var method = Find(screen);
        return (ViewContext?)method?.Invoke(null, method.GetParameters().Length == 0 ? [] : [game]);
    }

    /// <summary>Plays on to the moment that a screen is looked at for, if it has a method named like the screen with "Moment".</summary>
    public static bool Await(string screen, QuickStart game)
    {
        var method = Find(screen + "Moment");
        method?.Invoke(null, [game]);
        return method != null;
    }

    static MethodInfo? Find(string name) => typeof(Samples).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public);

    /// <summary>Whether its scene file calls it a pop-up.</summary>
    public static bool IsPopup(string screen)
    {
        foreach (var folder in new[] { "content/scenes", "app/scenes" })
            foreach (var name in ViewService.Library.FamilyOf(screen))
                if (Path.Combine(Session.Program, folder, name + ".plexa") is var file && File.Exists(file))
                    return File.ReadLines(file).First().Split(' ').Contains("popup");
        return false;
    }

    static ViewContext DialogView() => new DialogView.Context { Content = "この英傑を仲間にしますか？" };
    static ViewContext MessageBoxView() => new MessageBoxView.Context();
}
