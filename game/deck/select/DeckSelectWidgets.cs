using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The large button that sends the deck off. Flames rise from it while it can be pressed.</summary>
public class DeckSelectSortieButton : Component
{
    [Scene] Button button;
    [Scene] Text label;
    [Scene] SceneObject? fire;

    public event Action onClickEvent;

    protected override void Created() => button.Clicked += () => onClickEvent?.Invoke();

    public void ChangeActive(bool isActive)
    {
        button.Usable = isActive;
        fire?.Active = isActive;
    }

    public void SetRetry(bool isRetry) => label.Value = isRetry ? "再出陣" : "出陣";
}

/// <summary>How strong the deck is, and how strong it should be.</summary>
public class DeckInformation : Component
{
    [Scene] Text? justLvText, deckAverageLvText, deckTotalLvText;
    [Scene] Color defaultFontColor = Color.White, overFontColor = new(1, 0.45f, 0.35f);

    public Text JustLvText => justLvText;

    /// <summary>Whoever is above the level that the stage is made for gains less.</summary>
    public void SetAverageLevelText(QuestStage questData, int averageLevel)
    {
        deckAverageLvText.Value = StrHelper.ConvertFormatStr("300589", averageLevel);
        deckAverageLvText.Color = questData.targetLv >= 1 && averageLevel > questData.targetLv ? overFontColor : defaultFontColor;
    }

    public void SetTotalLevelText(int totalLevel) => deckTotalLvText.Value = StrHelper.ConvertFormatStr("300590", totalLevel);
}

/// <summary>How long the stage stays open.</summary>
public class DeckSelectRestTimeField : Component
{
    [Scene] Text restTimeText;

    DateTime endTime;
    long restTime;

    public void setup(long restTime, bool isRestTime)
    {
        Object.Active = isRestTime;
        this.restTime = restTime;
        endTime = World.Current.Clock.Now.AddSeconds(restTime);
        Show();
    }

    protected override void Frame()
    {
        long left = (long)(endTime - World.Current.Clock.Now).TotalSeconds;
        if (left == restTime || left < 0) return;
        restTime = left;
        Show();
    }

    void Show() => restTimeText.Value = $"{restTime / 3600:00}:{restTime % 3600 / 60:00}:{restTime % 60:00}";
}

/// <summary>Whether the stories of the quest are passed over. Stages that were seen follow the last choice.</summary>
public class SkipStoryButton : Component
{
    [Scene] CheckBoxButton3 skipButton;

    public bool IsSkip => skipButton.Checked;

    public void Setup(QuestShared shared, QuestStage questStage)
    {
        // A stage that is only a battle has no story.
        Object.Active = questStage is not { battleFlg: true };
        if (!Object.Active) return;
        skipButton.Checked = shared?.Skip ?? questStage is not { isNew: true } && (int)SaveDataService.Instance.GetValue(SaveDataKeys.SelectKeyDeckSelectSkip) > 0;
        skipButton.OnCheckChanged = () => SaveDataService.Instance.SetValue(SaveDataKeys.SelectKeyDeckSelectSkip, IsSkip ? 1 : 0);
    }
}

/// <summary>Whether the battle is passed over, for a few jewels. What stands in the way is told beside it.</summary>
public class SkipBattleButton : Component
{
    public static class Constants { public const int ConditionOk = 0, ConditionJewel = 1, ConditionLevel = 2, ConditionScore = 4, ConditionMax = 7; }

    [Scene] CheckBoxButton3 skipButton;
    [Scene] DeckRiseRuby[] rubys;
    [Scene] TooltipShowerExist tooltipShower;
    [Scene] Text message;

    int conditionType, needLevel;

    public event Action<bool> onSkipEvent;
    public bool IsSkip => skipButton.Checked;
    public int GetBattleButtonState() => conditionType;
    /// <summary>The skip is paid for.</summary>
    public bool CheckJewel() => rubys[0].HasRuby;

    public void Setup(int rubyCount, int needLevel)
    {
        this.needLevel = needLevel;
        foreach (var (i, ruby) in rubys.Index()) ruby.Object.Active = i < rubyCount;
        skipButton.OnCheckChanged = () => onSkipEvent?.Invoke(IsSkip);
        CheckBattleButton();
    }

    public void SetCondition(int condition, bool isSet)
    {
        int changed = isSet ? conditionType | condition : conditionType & ~condition;
        if (changed == conditionType) return;
        conditionType = changed;
        skipButton.Checked = false;
        CheckBattleButton();
    }

    public void SetRuby(bool isPaid)
    {
        foreach (var ruby in rubys)
            if (isPaid) ruby.SetRuby(); else ruby.UnsetRuby();
    }

    public void SetSaveData(bool isSave)
    {
        if (conditionType == 0 && isSave) skipButton.Checked = true;
    }

    public void Release() => skipButton.Checked = false;

    void CheckBattleButton()
    {
        bool isBlocked = conditionType != 0;
        skipButton.Toggle.Usable = !isBlocked;
        skipButton.Object.SetGray(isBlocked);
        tooltipShower.SetViewTutorial(isBlocked);
        message.Value = (conditionType & Constants.ConditionScore) != 0 ? StrHelper.ConvertStr("300649")
            : (conditionType & Constants.ConditionLevel) != 0 ? StrHelper.ConvertFormatStr("300648", needLevel)
            : StrHelper.ConvertStr("300647");
    }
}

/// <summary>A piece of equipment that an event has made stronger works on this stage. One event has a sign of its own.</summary>
public class DeckSelectEventBadge : Component
{
    public static class Constants { public const string EventId161228 = "16122801"; }

    [Scene] Image eventImage;
    [Scene] Sprite sprite161228001;

    public bool Setup(long eventEquipmentId, long partId)
    {
        var badge = UserService.Instance.status.BadgesOn(UserStatus.EventBadge.Constants.ViewIdDeckSelect).FirstOrDefault(badge =>
            badge.setId == UserStatus.EventBadge.Constants.SetIdDeckSelectStartLeft && badge.generalId1 == partId && badge.generalId2 == eventEquipmentId);
        if (badge?.eventId == Constants.EventId161228) eventImage.Sprite = sprite161228001;
        return badge != null;
    }
}
