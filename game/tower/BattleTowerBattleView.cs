using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A floor is fought like any battle, with its number and what the place does above it.</summary>
public class BattleTowerBattleView : BattleView
{
    public new class Context : BattleView.Context
    {
        public Context() { }
        public Context(QuestShared shared, Action? onAdd = null) : base(shared, onAdd) { }
    }

    [Scene] Text towerNumberText, specialEffectText;

    /// <summary>With the server's answer to entering a floor.</summary>
    public static void Open(JsonObject result, long battleTowerId)
    {
        // The first command tells of the place and its music.
        var shared = new QuestShared(result.dictionary, false, 0, result["commands"].collection[0]) { battleTowerId = battleTowerId };
        ViewService.Instance.ChangeView(new Context(shared));
    }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        yield return Initialize(context);
        towerNumberText.Value = StrHelper.ConvertFormatStr("300425", context.shared.TowerNumber);
        specialEffectText.Value = context.shared.SpecialEffectDescription;
        engine.BattleUI.SetupBattleSituation();
    }

    public override void OnFinalTurn() { }

    protected override void OpenNextBattle(QuestShared shared) => ViewService.Instance.ChangeView(new Context(shared));

    protected override ViewContext GetGiveupPopupContext(QuestShared shared, Action onDecide, Action onCancel) => new BattleTowerBattleGiveupView.Context(shared, onDecide, onCancel);

    /// <summary>Who has lost the whole crew is told how to become stronger.</summary>
    protected override IEnumerator CallGiveup()
    {
        bool isCrewDead = false;
        yield return Fetch(Commands.BattleTower.GiveUp(), body => isCrewDead = body.dictionary?.GetValue("is_crew_dead", false) == true, lost: () => { });
        if (isCrewDead && !(bool)SaveDataService.Instance.GetValue(SaveDataKeys.BattleTowerBattleFailedSkip))
            ViewService.Instance.AddModalView(new BattleTowerBattleFailedView.Context(OnCloseGiveupPopup));
        else OnCloseGiveupPopup(null);
    }

    public static void OnCloseGiveupPopup(string? nextView) => ViewService.Instance.ChangeView(nextView switch
    {
        "all_unit" => "AllUnitView",
        "gacha" => "GachaView",
        "quest" => "QuestView",
        _ => "BattleTowerView",
    });
}

/// <summary>In the tower no boxes are lost.</summary>
public class BattleTowerBattleGiveupView : ConfirmView
{
    public class Context(QuestShared shared, Action onDecide, Action onCancel) : ViewContext
    {
        [Needed] public QuestShared Shared = shared;
        public Action OnDecide = onDecide, OnCancel = onCancel;

        public Context() : this(null, null, null) { }
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("撤退", "この層の戦いをやめますか？\n受けた傷は、翌朝まで残ります。", () => Close(context.OnDecide), () => Close(context.OnCancel));
        NameAnswers("撤退する", "戻る");
    }
}

/// <summary>The whole crew has fallen.</summary>
public class BattleTowerBattleFailedView : ViewBase
{
    public class Context(Action<string> onClose) : ViewContext
    {
        /// <summary>Hears where the player wants to go.</summary>
        public Action<string> OnClose = onClose;

        public Context() : this(BattleTowerBattleView.OnCloseGiveupPopup) { }
    }

    [Scene] Button allUnitButton, gachaButton, questButton, closeButton;
    [Scene] CheckBoxButton checkButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        foreach (var (button, way) in new[] { (allUnitButton, "all_unit"), (gachaButton, "gacha"), (questButton, "quest"), (closeButton, "battle_tower") })
            button.Clicked += () => context.OnClose(way);
        yield break;
    }

    public override void OnViewWillRemove() => SaveDataService.Instance.SetValue(SaveDataKeys.BattleTowerBattleFailedSkip, checkButton.Checked);
}
