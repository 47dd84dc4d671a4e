namespace Tests;

/// <summary>A stage with the services of the interface, and scene files of a test beside those of the content.</summary>
sealed class Interface : IDisposable
{
    public Interface(params (string Name, string Text)[] scenes) : this(1024, scenes) { }

    public Interface(int width, params (string Name, string Text)[] scenes)
    {
        Host = new(width, 576);
        var source = new Scenes(scenes);
        // Of two classes with one name the later counts: a test's own where it brings scenes for them, else the game's.
        var (game, own) = (typeof(ViewService).Assembly, typeof(Interface).Assembly);
        ViewService.Library = scenes.Length > 0 ? new(source, game, own) : new(source, own, game);
        foreach (var service in new Component[]
                 { new AssetBundleService(), new UserService(), new BackGroundService(), new HeaderService(), new ModalService(), new TipsManager(), new ViewService() })
        {
            var place = new SceneObject(service.GetType().Name) { Size = World.Size };
            place.Add(service);
            place.MoveTo(null);
        }
    }

    public HeadlessHost Host { get; }
    public ViewService Views => ViewService.Instance;

    public void LogIn() => UserService.Instance.UpdateUser(Json.Deserialize("""
        {"status":{"nickname":"花の守","deck_max":5,"deck_cost_max":100,"level":32,"exp":50,"start_exp":0,"next_exp":100,"tutorial_stage":9,"is_event_quest":false,"request_at":""},
         "resources":{"magic":128,"money":1200,"battle_coin":840}}
        """)!.dictionary!);

    public void Dispose()
    {
        // Services listen to events that outlive the stage.
        foreach (var root in Host.World.Roots.ToArray()) root.DestroyNow();
        Host.Dispose();
    }

    sealed class Scenes((string Name, string Text)[] own) : ISceneSource
    {
        readonly Content content = new();

        public string? SceneText(string name) => own.FirstOrDefault(scene => scene.Name == name).Text ?? content.SceneText(name);
        public Sprite? Sprite(string path) => content.Sprite(path);
        public IEnumerable<string> SpritesIn(string folder) => content.SpritesIn(folder);
        public string Phrase(string id) => content.Phrase(id);
    }
}
