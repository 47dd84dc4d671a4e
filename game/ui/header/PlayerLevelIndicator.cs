namespace Tarnesk;

/// <summary>Name, level and experience of the player. A tap opens the profile.</summary>
public class PlayerLevelIndicator : Component, IPointerEnter, IPointerExit
{
    [Scene] Text nameText, lvText;
    [Scene] Slider lvBar;
    [Scene] Button button;
    [Scene] TooltipPlayerExp? tooltipPyalerExp;

    protected override void Created()
    {
        tooltipPyalerExp?.Object.Active = false;
        button.Clicked += OnClickPlayer;
    }

    protected override void Shown() => GlobalEvent.ChangeNameEvent += ShowName;
    protected override void Hidden() => GlobalEvent.ChangeNameEvent -= ShowName;

    public void Initialize(Models.UserStatus status)
    {
        ShowName(status.commonName);
        lvText.Value = $"{status.level}";
        lvBar.Value = status.LevelProgress;
        tooltipPyalerExp?.Setup();
        // A union channel wants to know who plays.
        if (long.TryParse(UserService.Instance.userId, CultureInfo.InvariantCulture, out long id)) Engine.LsInstance?.InitRole(id, status.commonName, status.level);
    }

    public void PointerEnter(PointerEvent e) => tooltipPyalerExp?.Object.Active = true;
    public void PointerExit(PointerEvent e) => tooltipPyalerExp?.Object.Active = false;

    void ShowName(string name) => nameText.Value = name;

    void OnClickPlayer()
    {
        if (!UserService.Instance.status.IsTs) ViewService.Instance.AddModalView("PlayerInfoView");
    }
}
