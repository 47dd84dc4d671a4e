namespace Tests.Core;

/// <summary>A stage with the services that keep the player's state.</summary>
sealed class Services : IDisposable
{
    readonly SceneObject root;

    public Services()
    {
        Host = new();
        root = new("Game");
        foreach (var service in new Component[] { new UserService(), new CacheDataService(), new MasterService(), new SaveDataService(), new SoundService(), new ModalService(), new RpcService() })
            root.Add(service);
        root.MoveTo(null);
    }

    public HeadlessHost Host { get; }

    public T Add<T>() where T : Component, new() => root.Add<T>();

    /// <summary>The "user" object of a reply, with a status that can be read.</summary>
    public static JsonDictionary User(string more = "", string status = "") => Json.Deserialize($$"""
        {"status":{"nickname":"a","deck_max":3,"deck_cost_max":9,"exp":5,"level":2,"start_exp":1,"next_exp":8,"tutorial_stage":0,"is_event_quest":0,"request_at":"now"{{status}}}{{more}}}
        """).dictionary;

    public void Dispose()
    {
        root.DestroyNow();
        Host.Dispose();
    }
}
