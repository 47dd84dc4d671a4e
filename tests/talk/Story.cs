using Tarnesk.Models;
using Tarnesk.Talk;

namespace Tests.Talk;

/// <summary>
/// One running game in which stories are played from a few lines: <c>story.Play("text - 朱里：門が開いた。")</c>. A line is a command with
/// its arguments, "-" leaves one out and "null" is that; a name stands for that hero. What follows "：" is spoken.
/// </summary>
public sealed class Story : IDisposable
{
    static readonly Dictionary<string, string> Heroes = new() { ["朱里"] = "10114002", ["圓"] = "10123001", ["牡丹"] = "10514002" };

    readonly Game game = new();

    public Story() => game.Enter();

    internal Game Game => game;
    public Talk3View Player { get; private set; } = null!;
    public TalkEngine Stage => Player.engine;
    public QuestShared Shared => Player.Shared;
    public TalkCommandModel? Current => Shared.CommandList.FirstOrDefault();
    public string Line => Stage.scriptText.Value;

    /// <summary>Begins a story outside of any quest.</summary>
    public void Play(params string[] lines)
    {
        Open(new Talk3View.Context(() => { }) { IsCollection = true });
        Player.LoadScripts(Page(lines));
        var loading = Player.Run(Player.LoadResources());
        game.Until(() => loading.IsDone, "the pictures");
        Player.Play();
    }

    public void Open(Talk3View.Context context)
    {
        game.Play.CloseOthers();
        ViewService.Instance.AddView(context);
        game.Until(() => game.Play.Top is Talk3View && game.Play.IsIdle && !game.Host.World.Pointer.IsIgnored(game.Host.World, default), "the story");
        Player = (Talk3View)game.Play.Top!;
    }

    public void Run(double seconds) => game.Host.Run(seconds);

    /// <summary>A tap on the stage, and time for what it does.</summary>
    public void Tap(double seconds = 0.2)
    {
        game.Host.Click(new Vector2(0, 150));
        Run(seconds);
    }

    public UICharacter Hero(string name) => Stage.characterTrans.Children.Select(child => child.Get<UICharacter>()!).Single(hero => hero.Object.Name.Contains(Heroes[name]));

    public static JsonCollection Page(params string[] lines) => new(lines.Select((line, i) =>
    {
        var parts = line.Split('：', 2);
        var words = parts[0].Split(' ');
        var arguments = words[1..].Select(object? (word) => word == "-" ? "" : word == "null" ? null : Heroes.TryGetValue(word, out var id) ? new Hashtable { ["card_id"] = id, ["card_name"] = word } : word).ToArray();
        return new Hashtable { ["id"] = $"7_{i}", ["command"] = words[0], ["text"] = parts.ElementAtOrDefault(1) ?? "", ["args"] = arguments };
    }));

    public void Dispose() => game.Dispose();
}
