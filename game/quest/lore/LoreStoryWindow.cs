using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The stories of one hero.</summary>
public class LoreStoryWindow : Component
{
    [Scene] LoreInformationWindow loreInformationWindow;
    [Scene] Button unitButton;
    [Scene] ScrollQuestPager scrollPager;
    [Scene] LoreButton buttonTemplate;

    readonly List<LoreButton> loreButtonList = [];
    List<LoreStage> stages = [];
    int selectIndex;

    /// <summary>The player wants to set out.</summary>
    public event Action<LoreStage> onClickFormationSelectEvent;

    protected override void Created() => unitButton.Clicked += OnClickUnitButton;

    /// <summary>Without a quest id the first story is chosen.</summary>
    public void setup(List<LoreStage> stages, string questId)
    {
        this.stages = stages ?? [];
        scrollPager.AllChildDestroy();
        loreButtonList.Clear();
        foreach (var (i, stage) in this.stages.Index())
        {
            var button = scrollPager.New(buttonTemplate);
            button.Info = i > 0 ? this.stages[i - 1] : null;
            button.Setup(stage, i);
            button.onClickEvent += (_, index) => Choose(index);
            loreButtonList.Add(button);
        }
        bool hasStories = this.stages.Count > 0;
        unitButton.Usable = loreInformationWindow.Object.Active = hasStories;
        if (hasStories) Choose(Math.Max(0, this.stages.FindIndex(stage => stage.questId == questId)));
    }

    void Choose(int index)
    {
        loreButtonList[selectIndex].ChangeClickButton(false);
        selectIndex = index;
        loreButtonList[index].ChangeClickButton(true);
        loreInformationWindow.setup(stages[index]);
        unitButton.Usable = stages[index].opened;
    }

    public void OnClickUnitButton() => onClickFormationSelectEvent?.Invoke(stages[selectIndex]);
}

public class LoreInformationWindow : StageInformation
{
    public void setup(LoreStage info) => Show(info, StagePanes.ForLore);
}

/// <summary>One story. A closed one tells what would open it.</summary>
public class LoreButton : StageButton
{
    [Scene] Button? _tipButton;

    /// <summary>The story before this one.</summary>
    public LoreStage Info { get; set; }

    public void Setup(LoreStage info, int index)
    {
        setup(info, index);
        _tipButton?.Object.Active = !isOpen;
        _tipButton?.ClearClicked();
        _tipButton?.Clicked += () => OpenTip(info);
    }

    public void OpenTip(LoreStage loreInfo)
    {
        var (tip, value) = TipOf(loreInfo, Info, DateTime.Now);
        TipsHelper.Instance.OpenTip(value, tip);
    }

    /// <summary>What is missing first: the day, the player's level, the story before, trust.</summary>
    public static (string Tip, string Value) TipOf(LoreStage story, LoreStage before, DateTime now)
    {
        // "0000-00-00" is no date: the story has none to wait for.
        if (DateTime.TryParse(story.StartDate, CultureInfo.InvariantCulture, out var start) && now < start) return (TipsWord.UnlockTime, story.StartDate);
        if (story.NeedUseLevel != 0) return (TipsWord.UnlockLv, $"{story.NeedUseLevel}");
        return (before is { isNew: true } ? TipsWord.UnlockLevel : TipsWord.UnlockLove, $"{story.TrustLevel}");
    }
}
