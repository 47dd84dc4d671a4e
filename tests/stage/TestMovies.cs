using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Tests;

// Movies that are written in the tests themselves, beside those of the game.
static class TestMovies
{
    static readonly ConcurrentDictionary<string, string> Texts = new();
    static int count;

    [ModuleInitializer]
    internal static void Open()
    {
        var content = new Content();
        MovieLibrary.Default = new(path => Texts.GetValueOrDefault(path) ?? Content.MovieText(path), path => path.EndsWith("bottle") ? null : content.Sprite(path)); // one picture that nobody has drawn
    }

    // The path of a file with that text.
    public static string Write(string text)
    {
        var path = $"test{Interlocked.Increment(ref count)}";
        Texts[path] = text;
        return path;
    }

    public static T Show<T>(Action<T> prepare, SceneObject? parent = null) where T : Component, new()
    {
        var thing = new SceneObject("player");
        var component = thing.Add<T>();
        prepare(component);
        thing.MoveTo(parent);
        return component;
    }

    public static Movie Play(string text, string name = "m")
    {
        var player = Show<MoviePlayer>(player => player.Shows = $"{Write(text)}:{name}");
        return player.Root.Find(name)!;
    }
}
