namespace Tarnesk;

/// <summary>Base of the services that live on the stage; the latest one created is the one in charge.</summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>
{
    public static T Instance { get; private set; }
    public static bool Valid => Instance is { Object.IsDestroyed: false };

    protected virtual void OnInitialize() { }
    protected virtual void OnTerminate() { }

    protected override void Created()
    {
        Instance = (T)this;
        OnInitialize();
    }

    protected override void Destroyed()
    {
        OnTerminate();
        // A newer service of the same kind keeps its place.
        if (Instance == this) Instance = null;
    }
}

/// <summary>Base of plain objects that are made when first asked for and live as long as the program.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static T instance;

    public static T Instance => GetInstance();
    public static T GetInstance() => instance ??= new T();
}
