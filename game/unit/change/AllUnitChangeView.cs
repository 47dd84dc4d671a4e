using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a hero knows, wears and carries in runes, to be changed in three windows behind tabs.</summary>
public class AllUnitChangeView : ViewBase
{
    public enum ViewState { Skill, Equipment, Rune }

    public class Context : ViewContext
    {
        [Needed] public Card selectCard;
        public List<Card> cardAll;
        /// <summary>With the list, the hero, and what the player wants to see next.</summary>
        public Action<List<Card>, Card, CardInfoPanel.eViewType> closeWindow;
        public string bgKey;
        public ViewState viewState;
        public long equipmentPartSlot;
        /// <summary>Only the window that it opens with.</summary>
        public bool isPopUp;
    }

    [Scene]
    public class ToggleButtonPair
    {
        public ViewState viewState;
        public ToggleButton button;
    }

    [Scene] Button closeButton;
    [Scene] AllUnitSkillWindow skillWindow;
    [Scene] AllUnitEquipmentWindow equipmentWindow;
    [Scene] AllUnitRuneWindow runeWindow;
    [Scene] SceneObject toggleGroup;
    [Scene] ToggleButtonPair[] toggleButtons;

    Context context;

    IEnumerable<AllUnitWindow> Windows => [skillWindow, equipmentWindow, runeWindow];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(() => context.closeWindow?.Invoke(context.cardAll, context.selectCard, CardInfoPanel.eViewType.TypeNone));
        // Lists may hold heroes in short.
        if (context.selectCard.skillList == null)
            yield return Fetch(Commands.CardBox.GetCard(context.selectCard.cardSeqId), body => context.selectCard = new(body.dictionary), "データの取得に失敗しました。");
        toggleGroup.Active = !context.isPopUp;
        foreach (var toggle in toggleButtons) toggle.button.onClickAction = () => Run(ChangeWindow(toggle.viewState), nameof(ChangeWindow));
        toggleButtons.First(toggle => toggle.viewState == context.viewState).button.SetSelectedStateWithoutSound();
        yield return ChangeWindow(context.viewState);
    }

    IEnumerator ChangeWindow(ViewState state)
    {
        AllUnitWindow window = state switch { ViewState.Skill => skillWindow, ViewState.Equipment => equipmentWindow, _ => runeWindow };
        foreach (var other in Windows) other.Object.Active = false;
        window.Object.Active = true;
        yield return window.Initialized(context);
    }
}
