using Tarnesk.Models;

namespace Tarnesk;

/// <summary>
/// Two buttons beside the information about a stage. Each opens its pane: what can be found there, or what is to be reached.
/// At most one is open; it follows the chosen stage.
/// </summary>
public class StagePanes : Component
{
    public const int ForQuests = 0, ForLore = 1;

    public enum eDetailWindowType { NON, GET_ITEM, TARGET }

    [Scene] InformationButton getItemButton, targetButton;
    [Scene] GetItemWindow getItemTemplate;
    [Scene] TargetWindow targetTemplate;
    [Scene] SceneObject paneParent;
    /// <summary>Beside the pane: a tap there closes it.</summary>
    [Scene] Button? _leftClickArea, _bottomClickArea;

    QuestStage info;
    int windowType;
    eDetailWindowType viewDetailWindowType;
    GetItemWindow detailGetItemWindow;
    TargetWindow detailTargetWindow;

    protected override void Created()
    {
        getItemButton.onClickEvent += OnClickGetItemButton;
        targetButton.onClickEvent += OnClickTargetButton;
        _leftClickArea?.Clicked += OnCloseTargetOrItemWindown;
        _bottomClickArea?.Clicked += OnCloseTargetOrItemWindown;
        Open(eDetailWindowType.NON);
    }

    public void Show(QuestStage info, int windowType)
    {
        (this.info, this.windowType) = (info, windowType);
        Fill();
    }

    public void OnClickGetItemButton() => Switch(eDetailWindowType.GET_ITEM);
    public void OnClickTargetButton() => Switch(eDetailWindowType.TARGET);
    public void OnCloseTargetOrItemWindown() => Open(eDetailWindowType.NON);

    void Switch(eDetailWindowType pane)
    {
        Open(viewDetailWindowType == pane ? eDetailWindowType.NON : pane);
        TutorialService.Instance.OnCheckPoint();
    }

    void Open(eDetailWindowType pane)
    {
        viewDetailWindowType = pane;
        foreach (var old in paneParent.Children.Where(child => !child.IsTemplate).ToArray()) old.Destroy();
        detailGetItemWindow = pane == eDetailWindowType.GET_ITEM ? getItemTemplate.Object.Copy(paneParent).Get<GetItemWindow>() : null;
        detailTargetWindow = pane == eDetailWindowType.TARGET ? targetTemplate.Object.Copy(paneParent).Get<TargetWindow>() : null;
        getItemButton.ChangeClickButton(pane == eDetailWindowType.GET_ITEM);
        targetButton.ChangeClickButton(pane == eDetailWindowType.TARGET);
        foreach (var area in new[] { _leftClickArea, _bottomClickArea }) area?.Object.Active = pane != eDetailWindowType.NON;
        Fill();
    }

    void Fill()
    {
        if (info == null) return;
        detailGetItemWindow?.setup(info, (GetItemWindow.WindowType)windowType);
        detailTargetWindow?.setup(info, (TargetWindow.WindowType)windowType);
    }
}

/// <summary>A button that stays lit while what it opened is there.</summary>
public class InformationButton : Component, IPointerEnter, IPointerExit
{
    [Scene] Button button;
    [Scene] Sprite offSprite, onSprite;

    bool isClickButton;

    public event Action onClickEvent;

    protected override void Created() => button.Clicked += OnClick;

    public void OnClick() => onClickEvent?.Invoke();

    public void ChangeClickButton(bool isClick)
    {
        isClickButton = isClick;
        Light(isClick);
    }

    public virtual void PointerEnter(PointerEvent e) => Light(true);
    public virtual void PointerExit(PointerEvent e) => Light(isClickButton);

    void Light(bool isOn) => button.Face.Sprite = isOn ? onSprite : offSprite;
}
