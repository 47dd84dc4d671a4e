using Tarnesk.Models;

namespace Tarnesk.Talk;

/// <summary>What has been said so far, with the choices taken. A tap anywhere closes it, a drag scrolls.</summary>
public class Talk3LogView : View<Talk3LogView>
{
    const float DemoHeaderHeight = 42;

    [Scene] Slider bar;
    [Scene] SceneObject _content;
    [Scene] Talk3LogCloseButton closeButton;
    [Scene] Talk3LogItem _talk3LogItemPrefab;

    public List<TalkCommandModel> CommandList { get; private set; }

    static TalkEngine Engine => TalkEngine.Instance;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        if (Engine == null)
        {
            ViewService.Instance.RemoveEmpty(this);
            yield break;
        }
        Engine.IsPause = true;
        closeButton.SetUp(Remove);
        var shared = Engine.Shared;
        CommandList = [.. Read(shared)];
        foreach (var command in CommandList) CreateTalk3LogItem(command);
        if (shared.IsDemo) bar.Object.SizeValue -= new Vector2(0, DemoHeaderHeight);
        yield return null;
        var list = closeButton.Object.Get<ScrollView>();
        list.Offset = list.Range;
    }

    /// <summary>Everything that the story has reached, in the order in which it did, the current line too.</summary>
    static IEnumerable<TalkCommandModel> Read(QuestShared shared) =>
        (shared.RemovedCommandList ?? []).Concat(shared.CommandList ?? [])
        .Where(command => command.ReadAt > 0 && (command is Selection ? shared.selectIds.Contains(command.scriptId) : command.text != ""))
        .OrderBy(command => command.ReadAt);

    public void CreateTalk3LogItem(TalkCommandModel command) =>
        _talk3LogItemPrefab.Object.Copy(_content).Get<Talk3LogItem>().Setup(command, Engine.Shared.QuestId);

    public void Remove()
    {
        // The story may have gone on to a battle.
        Engine?.IsPause = false;
        RemoveSelf();
    }
}

public class Talk3LogItem : Component
{
    const float LineGap = 14;

    [Scene] Text LogText;
    [Scene] Button VoiceButton;

    public void Setup(TalkCommandModel command, string questId)
    {
        LogText.Value = command is Selection ? Choice(command) : Line(command);
        Object.Size = Object.Size with { Y = LogText.PreferredSize(LogText.Object.Size.X).Y + LineGap };
        var voices = ScenarioVoiceService.Instance;
        var scenarioId = string.IsNullOrEmpty(questId) ? command.scriptId.Split('_')[0] : questId;
        var voiceKey = voices.GetVoiceId(command.scriptId);
        VoiceButton.Object.Active = voices.IsPlayVoice() && voiceKey != "";
        VoiceButton.Clicked += () => voices.PlayFullVoice(scenarioId, voiceKey);
    }

    static string Choice(TalkCommandModel command) => StrHelper.ConvertFormatStr("301353", command.args[3] switch
    {
        "blue" => "#08b7c7",
        "red" => "#ff3333",
        _ => "#ddbf49",
    }, command.args[0]);

    static string Line(TalkCommandModel command)
    {
        var name = command.characterName == "" ? "" : $"<color=#d4c4a9>{command.characterName}</color>\n";
        return $"{name}「{command.PlainText.Replace("\n", "\n　")}」";
    }
}

/// <summary>The whole list is a button, unless it is being dragged.</summary>
public class Talk3LogCloseButton : Component, IDrag, IDragEnd
{
    [Scene] Button button;

    bool isDrag;

    public void SetUp(Action onClose) => button.Clicked += () =>
    {
        if (!isDrag) onClose();
        isDrag = false;
    };

    public void Drag(PointerEvent e) => isDrag = true;
    public void DragEnd(PointerEvent e) => isDrag = false;
}
