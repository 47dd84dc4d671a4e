using Tarnesk.Models;
using static Tarnesk.SaveDataKeys;

namespace Tarnesk;

/// <summary>Asks whether to leave a quest in the middle of its story, and shows the boxes that would be lost.</summary>
public class PullOutConfirmView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>Where to go instead of giving the quest up.</summary>
        public Action endCallback;
        public Action notEndCallback;
        /// <summary>Treasure boxes won, by rarity.</summary>
        public Dictionary<int, int> boxes;
    }

    [Scene] Text rare1BoxCount, rare2BoxCount, rare3BoxCount, rare4BoxCount;
    [Scene] Button PullOutButton, CloseButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        foreach (var (i, label) in new[] { rare1BoxCount, rare2BoxCount, rare3BoxCount, rare4BoxCount }.Index())
            label.Value = $"×{context.boxes?.GetValueOrDefault(i + 1) ?? 0:00}";
        PullOutButton.Clicked += () =>
        {
            TalkView.ResetStaticParam();
            TalkView.isGiveUp = true;
            Close(context.endCallback ?? (() => RpcService.Instance.Call(Commands.Quest.GiveUp(), _ => ViewService.Instance.ChangeView(new HomeView.Context()))));
        };
        CloseButton.Clicked += () => Close(context.notEndCallback);
        yield break;
    }
}

/// <summary>After a defeat: ways to become stronger.</summary>
public class QuestFailedPopup : View<QuestFailedPopup>
{
    [Scene] Button allUnitButton, gachaButton, questButton, closeButton;
    [Scene] CheckBoxButton checkButton;
    [Scene] Text adviceText;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        adviceText.Value = StrHelper.ConvertStr(Advice());
        checkButton.Checked = (bool)SaveDataService.Instance.GetValue(QuestFailedPopupSkip);
        Lead(allUnitButton, () => ViewService.Instance.ChangeView("AllUnitView"));
        Lead(gachaButton, () => ViewService.Instance.ChangeView("GachaView"));
        Lead(questButton, () => ViewService.Instance.ChangeView(new QuestView.Context()));
        Lead(closeButton, () => ViewService.Instance.ChangeView(new QuestView.Context()));
        yield break;
    }

    // What would have helped most: those who stayed at home, higher levels, where no special skill makes up for them, a special skill, other elements.
    static string Advice()
    {
        const int far = 3;
        if (!BattleEngine.Valid) return "309823";
        var engine = BattleEngine.Instance;
        if (engine.UnitManager.GetAll("right").Length < DeckEditor.MostMembers
            && CacheDataService.Instance.CardList.Exists(hero => hero.location == Card.Constants.LocationTypeNon && hero.May(Duty.Fight))) return "309824";
        double Level(string side) => engine.UnitManager.GetAll(side).Select(unit => unit.model.level).DefaultIfEmpty().Average();
        double behind = Level("left") - Level("right");
        return behind < far && engine.Vitality >= BattleEngine.FullVitality ? "309821" : behind > 0 ? "309822" : "309823";
    }

    void Lead(Button button, Action open) => button.Clicked += () =>
    {
        SaveDataService.Instance.SetValue(QuestFailedPopupSkip, checkButton.Checked);
        open();
    };
}
