using System.Collections;
using System.Collections.Concurrent;

namespace Stage;

// Paints beside the game what a part of the stage will need, so that the first frame in which it is seen has little left to do:
// yield return Ahead.Paint(thing)
public sealed class Ahead
{
    readonly Dictionary<object, Action> missing = [];
    readonly ConcurrentQueue<Action> made = new();

    // The object is on the stage already, unseen. Where nobody looks at the stage there is nothing to do.
    public static IEnumerator Paint(SceneObject thing)
    {
        if (World.Current.DrawnScale == 0) yield break;
        // Until everything has found its place and size.
        yield return null;
        if (thing.Exists() && Begin(World.Current, thing) is { } work) yield return work;
    }

    static Task? Begin(World world, SceneObject thing)
    {
        float scale = world.DrawnScale;
        var ahead = new Ahead();
        var size = world.Screen * scale;
        using var nowhere = new SKNoDrawCanvas((int)size.X, (int)size.Y);
        nowhere.Translate(size.X / 2, size.Y / 2);
        nowhere.Scale(scale);
        Renderer.DrawAlone(thing, new(nowhere), scale, ahead);
        return ahead.missing.Count == 0 ? null : ahead.Work(world);
    }

    // One piece of work for each key, in any order and on any thread; what it leads to is taken over by the stage.
    internal void Need(object key, Func<Action?> work) => missing.TryAdd(key, () => { if (work() is { } use) made.Enqueue(use); });

    async Task Work(World world)
    {
        await AssetBundle.ReadAside(() => Parallel.ForEach(missing.Values, static work => work())).ConfigureAwait(false);
        world.Post(() => { foreach (var use in made) use(); });
    }
}
