namespace Tarnesk;

/// <summary>A toggle that looks like a button or a tab. The action runs only when it is turned on.</summary>
public class ToggleButton : Component
{
    public enum ToggleType { Button, Tab }

    [Scene] public ToggleType toggleType;
    [Scene] Toggle toggle;

    public Action onClickAction;

    /// <summary>Whether it is heard.</summary>
    public bool IsEnableSound { get; set; } = true;

    public Toggle Toggle => toggle ??= Object.Get<Toggle>();

    protected override void Created() => Toggle.Changed += isOn =>
    {
        if (!isOn) return;
        onClickAction?.Invoke();
        if (!IsEnableSound) return;
        if (toggleType == ToggleType.Tab) SoundService.Instance?.PlaySe("_10670001"); else SoundService.Instance?.PlaySystemSe_forCode("BUTTON_OK");
    };

    public void SetSelectedStateWithoutSound()
    {
        bool wasEnabled = IsEnableSound;
        IsEnableSound = false;
        Toggle.On = true;
        IsEnableSound = wasEnabled;
    }
}

/// <summary>Shows already under the pointer how it looks when it is on.</summary>
public class ToggleButtonMouseOn : ToggleButton, IPointerEnter, IPointerExit
{
    public void PointerEnter(PointerEvent e) => Toggle.OnGraphic?.Enabled = true;
    public void PointerExit(PointerEvent e) => Toggle.OnGraphic?.Enabled = Toggle.On;
}

/// <summary>One of a row of buttons of which one is chosen.</summary>
public class ToggleLikeButton : Component
{
    [Scene] public long id;
    /// <summary>Shown while it may be chosen, and while it is the chosen one.</summary>
    [Scene] SceneObject active, inactive;
    [Scene] Button activeButton;

    public long Id => id;
    public Button ActiveButton => activeButton;
    public bool IsChosen { set => (active.Active, inactive.Active) = (!value, value); }
}

public class ToggleLikeButtonGroup : Component
{
    [Scene] ToggleLikeButton[] toggleButtons;

    public void Initialize(long type, Action<long> onClickAction)
    {
        Choose(type);
        foreach (var button in toggleButtons)
            button.ActiveButton.Clicked += () =>
            {
                Choose(button.Id);
                onClickAction?.Invoke(button.Id);
            };
    }

    void Choose(long id)
    {
        foreach (var button in toggleButtons) button.IsChosen = button.Id == id;
    }
}

public class CheckBoxButton : Component
{
    [Scene] Toggle toggle;
    [Scene] Text? text;

    public Toggle Toggle => toggle;
    public Text Text => text;
    public bool Checked { get => toggle.On; set => toggle.On = value; }
    public Action OnCheckChanged { get; set; }

    /// <summary>Whether changes are told.</summary>
    public bool IsActive { get; set; } = true;

    protected override void Created() => toggle.Changed += _ => { if (IsActive) OnCheckChanged?.Invoke(); };
}

public class CheckBoxButton3 : CheckBoxButton;

/// <summary>A check box that leaves it to its owner to change it.</summary>
public class CheckBoxButton2 : Component
{
    [Scene] Button toggle;
    [Scene] Image checkImage;
    [Scene] Text? text;

    bool isOn;

    public Button Toggle => toggle;
    public Text Text => text;

    /// <summary>With the state before the click.</summary>
    public Action<bool> OnCheckChanged { get; set; }

    protected override void Created()
    {
        toggle.Clicked += () => OnCheckChanged?.Invoke(isOn);
        ChangeCheckBox(isOn);
    }

    public void ChangeCheckBox(bool isOn)
    {
        this.isOn = isOn;
        checkImage.Object.Active = isOn;
    }
}

/// <summary>Whether the others may read the player's name in the tower's ranking.</summary>
public class CheckAnonymousButton : Component
{
    [Scene] CheckBoxButton2 anonymousButton;

    bool isCheck;

    /// <summary>The server has changed it: lists with the player's name are old now.</summary>
    public event Action Changed;

    protected override void Created() => anonymousButton.OnCheckChanged = isOn => RpcService.Instance.Call(Commands.BattleTower.SetAnonymous(isOn ? 0 : 1), _ =>
    {
        Setup(!isOn);
        Changed?.Invoke();
    });

    public bool GetIsCheck() => isCheck;
    public void UpdateButton(bool isCheck) => Setup(isCheck);

    public void Setup(bool isCheck)
    {
        this.isCheck = isCheck;
        anonymousButton.ChangeCheckBox(isCheck);
    }
}
