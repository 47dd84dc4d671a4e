using Server;
using Tarnesk.Battle;
using Tarnesk.Models;
using BattleUnit = Tarnesk.Battle.BattleUnit;

namespace Tests;

/// <summary>A quest's battle on the headless host against the sample server, played as fast as the machine can.</summary>
sealed class Arena : IDisposable
{
    public Arena(long quest, Action<Player>? prepare = null)
    {
        Game.Enter();
        Game.Server.Change(me =>
        {
            foreach (var id in me.World.Quests.Keys) me.Of<Journey>().Quests[id] = new() { Times = 1 };
            prepare?.Invoke(me);
            return true;
        });
        JsonObject? body = null;
        RpcService.Instance.Call(Tarnesk.Commands.Quest.MainEnter(quest, 0, false, 0, 0, 0, false), reply => body = reply);
        Game.Until(() => body != null, "the quest");
        Shared = new(body!.dictionary, false, 0, null!) { QuestId = $"{quest}", BackgroundName = "field", BgmName = "bgm_005" };
    }

    public Game Game { get; } = new();
    public QuestShared Shared { get; set; }

    public static BattleEngine Engine => BattleEngine.Instance;
    public static BattleUnit[] Units => Engine.UnitManager.GetAll();
    public static BattleUnit Hero(long slot = 0) => Engine.UnitManager.Get("right", slot);
    public static BattleUnit Enemy(long slot = 0) => Engine.UnitManager.Get("left", slot);

    /// <summary>How many movies of that name play on the field.</summary>
    public static int Effects(string name) => BattleCamera.Instance.Object.GetAllBelow<BattleEffect>().Count(effect => !effect.IsFinished && effect.linkageName == name);

    public void Open()
    {
        var before = BattleEngine.Valid ? Engine : null;
        ViewService.Instance.ChangeView(new BattleView.Context(Shared));
        Game.Until(() => BattleEngine.Valid && Engine != before && Engine.IsPlay && !Engine.IsLoading, "the first round");
    }

    /// <summary>What the server has of the battle that runs.</summary>
    public T Server<T>(Func<Server.Battle, T> look) => Game.Server.Change(me => look(new Guide(me).Fight()));

    /// <summary>Plays turns of our own in place of the round; when they are over nothing follows.</summary>
    public void Play(params string[] turns)
    {
        Shared.IsChecker = true;
        var raw = Json.Deserialize($$"""{"units":{{Server(battle => battle.UnitsJson.ToJsonString())}},"turns":{"command_type":"turns","children":[{{string.Join(',', turns)}}] } }""");
        Engine.Run(Engine.PlayByScript(raw.dictionary));
        Game.Until(() => !Engine.IsLoading, "the script");
    }

    /// <summary>One unit does something: by its number, with the commands of its turn.</summary>
    public static string Turn(int chara, params string[] commands) =>
        $$"""{"command_type":"turn","chara":{{chara}},"index":0,"command":{"command_type":"chain","children":[{{string.Join(',', commands)}}] } }""";

    /// <summary>Frames as the battle counts them: after a wait for the server the first ones are shorter.</summary>
    public void Step(int frames)
    {
        for (double passed = 0; passed < frames - 0.001; passed += Game.Host.World.Clock.SmoothDelta * BattleRules.BaseFps) Game.Host.Step();
    }

    public void Dispose() => Game.Dispose();
}
