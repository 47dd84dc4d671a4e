using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// One tab of the quest menu: lists of parts, chapters and stages, one of which is shown. The place where the player is
/// is kept in the settings, so that the tab opens there again.
/// </summary>
public abstract class QuestTabWindow : Component
{
    protected const int PartLevel = QuestView.Constants.QuestIdTypePart, ChapterLevel = QuestView.Constants.QuestIdTypeChapter, StageLevel = QuestView.Constants.QuestIdTypeStage;

    protected int windowType;

    /// <summary>The player wants to set out for a stage.</summary>
    public event Action<QuestStage> onClickFormationSelectEvent;
    /// <summary>True with the chosen stage, false when the stages are left.</summary>
    public event Action<bool, QuestStage> changeMapEvent;
    /// <summary>A level was entered.</summary>
    public event Action onClickEvent = () => { };

    /// <summary>One level back; false at the first one.</summary>
    public abstract bool OnClickReturnButton();

    public virtual int GetReturnClickCount() => windowType is ChapterLevel or StageLevel ? windowType : 0;

    protected void OnClickFormationSelectButton(QuestStage stage)
    {
        if (onClickFormationSelectEvent == null) return;
        onClickFormationSelectEvent(stage);
        TutorialService.Instance.OnCheckPoint();
    }

    protected void ShowOnMap(QuestStage stage) => changeMapEvent?.Invoke(true, stage);
    protected void LeaveMap() => changeMapEvent?.Invoke(false, null);
    protected void TellClick() => onClickEvent();

    /// <summary>In place of the level that was shown.</summary>
    protected T Show<T>(T template) where T : Component
    {
        foreach (var old in Object.Children.Where(child => !child.IsTemplate && IsLevel(child)).ToArray()) old.Destroy();
        return template.Object.Copy(Object).Get<T>();
    }

    protected virtual bool IsLevel(SceneObject child) => true;

    // An empty text is none.
    protected static string Saved(string key) => (string)SaveDataService.Instance.GetValue(key) is { Length: > 0 } text ? text : null;
    protected static int SavedNumber(string key) => (int)SaveDataService.Instance.GetValue(key);
    protected static string Save(string key, string value)
    {
        SaveDataService.Instance.SetValue(key, value);
        return value;
    }
    protected static int Save(string key, int value)
    {
        SaveDataService.Instance.SetValue(key, value);
        return value;
    }
}
