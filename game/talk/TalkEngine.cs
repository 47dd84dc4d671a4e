using Tarnesk.Models;

namespace Tarnesk.Talk;

/// <summary>The stage of a story: what the commands act on, and the ways out of the story.</summary>
public partial class TalkEngine : SingletonComponent<TalkEngine>
{
    const float LeaveSeconds = 1;
    const int LongestName = 11;

    public QuestShared Shared;

    /// <summary>What the end of a story that a host started leads to.</summary>
    public Action endCallback = () => { };

    public Speech Speech = new();

    /// <summary>While it is set the story stands still.</summary>
    public bool IsPause;

    /// <summary>The stage itself, which can be shaken and coloured. The colour filters stand before the other.</summary>
    [Scene] public SceneObject objects, talkCamera;

    /// <summary>Each holds copies of the template beside it.</summary>
    [Scene] public SceneObject backgroundTrans, characterTrans, foregroundTrans, selectionTrans;
    [Scene] public Background background;
    [Scene] public UICharacter character;
    [Scene] public Image foreground;
    [Scene] public SelectionButton selectionWhiteButtonPrefab, selectionBlueButtonPrefab, selectionRedButtonPrefab;
    [Scene] public SceneObject fireContainer, rainContainer, fogContainer, bloodSplashContainer, blackSmokeContainer;

    [Scene] public Button clickableArea;
    [Scene] public SceneObject scenarioWindow;
    [Scene] public Text characterName, scriptText;
    [Scene] public UIVAMPlayer nextIconVam;

    /// <summary>Covers the whole picture, and keeps taps from the story while it is told to.</summary>
    [Scene] public Image fadeImage;

    /// <summary>Colours the whole stage.</summary>
    public Filter Filter => field ??= talkCamera.Get<Filter>() ?? talkCamera.Add<Filter>();

    public SceneObject[] EffectLayers => [fireContainer, rainContainer, fogContainer, bloodSplashContainer, blackSmokeContainer];

    /// <summary>What a script names: a layer, or the hero with that card; null when nobody has it.</summary>
    public SceneObject Find(string id) => id switch
    {
        "background" => backgroundTrans,
        "foreground" => foregroundTrans,
        _ => StoryCharacters.Find(id).LastOrDefault()?.Object,
    };

    protected override void OnInitialize() => LetTapsThrough();

    public void CatchTaps() => fadeImage.Object.Touch = Touch.Block;
    public void LetTapsThrough() => fadeImage.Object.Touch = Touch.Pass;

    public void DestroyAll()
    {
        foreach (var layer in new[] { backgroundTrans, characterTrans, foregroundTrans }) Clear(layer);
        ShowName("");
        scriptText.Object.Get<TypewriterText>().Show("");
        SoundService.Instance.Stop("", 1);
    }

    /// <summary>Nobody has no plate.</summary>
    public void ShowName(string name)
    {
        characterName.Object.Active = name != "";
        (characterName.Value, characterName.Fit) = (name, name.Length > LongestName);
    }

    public void FadeScenarioWindow(float seconds) => scenarioWindow.TweenAlpha(1, seconds, then: LetTapsThrough);
    public void ShowScenarioWindow() => scenarioWindow.Active = true;
    public void HideScenarioWindow() => scenarioWindow.Active = false;
    public void DestroyAllSelections() => Clear(selectionTrans);

    /// <summary>Fades to black, clears the stage and then goes where the callback leads.</summary>
    public void BackHome(Action? callback = null)
    {
        clickableArea.Usable = false;
        CatchTaps();
        DestroyAllSelections();
        fadeImage.Object.TweenAlpha(1, LeaveSeconds, then: () =>
        {
            Shared.CommandList?.FirstOrDefault()?.Dispose();
            DestroyAll();
            callback?.Invoke();
        });
    }

    internal static void Clear(SceneObject layer)
    {
        foreach (var child in layer.Children.Where(child => !child.IsTemplate).ToArray()) child.Destroy();
    }
}
