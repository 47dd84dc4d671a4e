namespace Stage;

// The scenes on the stage, oldest first. Several of one name may be there at the same time.
public sealed class Scenes
{
    readonly List<Scene> loaded = [];

    public IReadOnlyList<Scene> Loaded => loaded;
    public int Count => loaded.Count;

    // Where scenes come from.
    public SceneLibrary? Library { get; set; }

    // With the scene's name, when it has come or gone.
    public event Action<string>? Came, Went;

    // Beside those that are there. Everything in it has been created when this returns.
    public Scene Load(string name) => Add(name, (Library ?? throw new InvalidOperationException("the stage has no scene library")).Build(name));

    // One that has been built already.
    public Scene Add(string name, SceneObject root)
    {
        var scene = new Scene(this, name, root);
        loaded.Add(scene);
        root.MoveTo(null);
        Came?.Invoke(name);
        return scene;
    }

    // In place of everything that is on the stage.
    public Scene LoadAlone(string name)
    {
        foreach (var scene in loaded.ToArray()) scene.Unload();
        foreach (var root in World.Current.RootList.ToArray()) root.Destroy();
        World.Current.EndDestroyed();
        return Load(name);
    }

    // The latest one of that name.
    public Scene? Find(string name) => loaded.FindLast(scene => scene.Name == name);

    internal void Remove(Scene scene)
    {
        if (loaded.Remove(scene)) Went?.Invoke(scene.Name);
    }
}

// One loaded scene. Its objects are its own wherever they have been moved to.
public sealed class Scene
{
    readonly Scenes all;
    readonly List<SceneObject> own;

    internal Scene(Scenes all, string name, SceneObject root) => (this.all, Name, Root, own) = (all, name, root, [root]);

    public string Name { get; }
    public SceneObject Root { get; }

    // Brings an object to the top of the stage and makes it part of this scene.
    public void Take(SceneObject thing)
    {
        foreach (var other in all.Loaded) other.own.Remove(thing);
        own.Add(thing);
        thing.MoveTo(null);
    }

    // At once: it no longer counts, and its objects are gone from the stage.
    public void Unload()
    {
        all.Remove(this);
        foreach (var thing in own) thing.Destroy();
        own.Clear();
    }
}
