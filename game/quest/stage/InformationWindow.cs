using Tarnesk.Models;
using static Tarnesk.SaveDataKeys;

namespace Tarnesk;

/// <summary>What there is to know about a stage.</summary>
public abstract class StageInformation : Component
{
    [Scene] Text titleText, detailText, properLevelText;
    [Scene] StagePanes panes;

    protected void Show(QuestStage info, int windowType)
    {
        titleText.Value = info.questName;
        detailText.Value = info.description;
        properLevelText.Value = info.targetLv < 1 ? StrHelper.ConvertStr("300626") : $"{info.targetLv}";
        panes.Show(info, windowType);
    }
}

/// <summary>The same with the way into the stage.</summary>
public class InformationWindow : StageInformation
{
    public delegate void OnCloseEvent(QuestStage stage);

    [Scene] Button unitButton;

    QuestStage info;

    /// <summary>The player wants to choose a deck for the stage.</summary>
    public event OnCloseEvent onClickFormationSelectEvent;

    protected override void Created() => unitButton.Clicked += OnClickUnitButton;

    public void setup(QuestStage info) => updateWindow(info);

    public void updateWindow(QuestStage info)
    {
        this.info = info;
        unitButton.Object.GetBelow<Text>().Value = StrHelper.ConvertStr(info.scenarioFlg ? "301266" : "301267");
        unitButton.Usable = info.opened;
        Show(info, StagePanes.ForQuests);
    }

    /// <summary>A stage that is only a story needs no deck.</summary>
    public virtual void OnClickUnitButton()
    {
        if (info.aprilfoolFlag) ViewService.Instance.ChangeView(new DemoAprilfoolBattleView.Context());
        else if (info.scenarioFlg)
        {
            Run(RequestEnter(), nameof(RequestEnter));
            SaveDataService.Instance.Save();
        }
        else onClickFormationSelectEvent?.Invoke(info);
    }

    public IEnumerator RequestEnter()
    {
        int deck = (int)SaveDataService.Instance.GetValue(SelectKeyDeckSelectTab);
        if (EnterCommand(info, deck) is { } command) yield return Fetch(command, result => TalkEnter(result, false, 0));
    }

    /// <summary>Without anything laid on top. Null for an unknown kind of quest.</summary>
    public static RpcCommand EnterCommand(QuestStage stage, int deck)
    {
        long quest = long.Parse(stage.questId);
        return (QuestStage.QuestType)stage.questType switch
        {
            QuestStage.QuestType.Main => Commands.Quest.MainEnter(quest, deck, false, 0, 0, 0, false),
            QuestStage.QuestType.Daily => Commands.Quest.DailyEnter(quest, deck, false, 0, false),
            QuestStage.QuestType.Card => Commands.Quest.CardEnter(quest, deck, false),
            QuestStage.QuestType.Event => Commands.Quest.EventEnter(quest, deck, false, 0, false),
            _ => null,
        };
    }

    public void TalkEnter(JsonObject result, bool skip, int deckIndex)
    {
        // A weekday quest that has closed meanwhile is answered with a plain no.
        if (result.IsPrimitive)
        {
            ViewService.Instance.AddView(new DeckErrorWeekDialog.Context { onCloseEvent = OnWeekErrorConfirmClick });
            return;
        }
        SoundService.Instance.StopVoice(SoundService.AudioSourceChannel.VOICE_01);
        SoundService.Instance.Stop("", 1);
        var shared = new QuestShared(result.dictionary, skip, deckIndex, null) { QuestId = info.questId, QuestTitle = info.questName, QuestType = info.questType, IsTalkOnly = true };
        ViewService.Instance.ChangeView(new Talk3View.Context(shared));
    }

    public void OnWeekErrorConfirmClick()
    {
        SaveDataService.Instance.SetValue(SelectKeyWeekPart, null);
        SaveDataService.Instance.SetValue(SelectKeyWeekStage, null);
        SaveDataService.Instance.SetValue(SelectKeyWeekWindow, 0);
        ViewService.Instance.ChangeView(new QuestView.Context());
    }
}

public class InformationWeekWindow : InformationWindow;
public class InformationFestivalWindow : InformationWindow;
