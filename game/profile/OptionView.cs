using static Tarnesk.LocalNotificationService;

namespace Tarnesk;

/// <summary>Sounds, voices, effects, the guide, and what the device may tell while the game is closed. Every change works at once.</summary>
public class OptionView : ViewBase
{
    const float MiddleVolume = 0.5f;

    public class Context : ViewContext { public Action onClickClose; }

    [Scene] Button initButton, endButton;
    [Scene] List<SettingSlider> sliderList;
    [Scene] SwitchingSwapOnOffButton allStopSetButton, leaveSetButton, abilityEffectSetButton, deathEffectSetButton, helpSetButton;
    [Scene] SwitchingSwapOnOffButton notificationSetButton, rubySetButton, expecitionSetButton, oniwabanButton, pavilionSetButton, gardenSetButton, storageSetButton;

    readonly List<SwitchingSwapOnOffButton> switches = [];
    bool wasNotified;

    static bool IsNotified => SaveDataService.Wants(SaveDataKeys.SpNotificationAll);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        endButton.Clicked += () => Close(viewLoadEvent.GetContext<Context>().onClickClose);
        initButton.Clicked += BackToDefaults;
        wasNotified = IsNotified;
        foreach (var slider in sliderList) slider.Bind();
        Bind(leaveSetButton, SaveDataKeys.EnableHomeVoice);
        Bind(abilityEffectSetButton, SaveDataKeys.EnableSpecialSkillEffect);
        Bind(deathEffectSetButton, SaveDataKeys.EnableDeadEffect);
        Bind(helpSetButton, SaveDataKeys.EnableNavigation);
        Bind(notificationSetButton, SaveDataKeys.SpNotificationAll);
        Bind(allStopSetButton, SaveDataKeys.EnableSound, isOn =>
        {
            foreach (var slider in sliderList) slider.SetMute(!isOn);
            SoundService.Instance.UpdateSettings();
        });
        foreach (var (button, type) in new[]
                 {
                     (rubySetButton, NotificationType.Ruby), (expecitionSetButton, NotificationType.ExpecitionAll), (oniwabanButton, NotificationType.OniwabanAll),
                     (pavilionSetButton, NotificationType.PavilionAll), (gardenSetButton, NotificationType.GardenAll), (storageSetButton, NotificationType.Storage),
                 })
            Bind(button, GetNotificationKey(type), isOn =>
            {
                if (!isOn) ClearLocalNotification(type);
                // Whoever wants to hear of one thing wants to hear something.
                else if (!IsNotified) notificationSetButton.SetButton(1);
            });
        yield break;
    }

    void Bind(SwitchingSwapOnOffButton button, string key, Action<bool> onChange = null)
    {
        button.Setup(switches.Count, (int)SaveDataService.Instance.GetValue(key));
        button.onClickEvent += (state, _) =>
        {
            SaveDataService.Instance.SetValue(key, state);
            onChange?.Invoke(state == 1);
        };
        switches.Add(button);
        if (key == SaveDataKeys.EnableSound) foreach (var slider in sliderList) slider.SetMute(button.GetIsButton() == 0);
    }

    void BackToDefaults()
    {
        foreach (var slider in sliderList) slider.SetValue(MiddleVolume);
        foreach (var button in switches) button.SetButton(1);
    }

    // However it is closed.
    public override void OnViewWillRemove()
    {
        SaveDataService.Instance.Save();
        if (IsNotified == wasNotified) return;
        if (IsNotified) IntentManager.RegisterXgPush();
        else
        {
            IntentManager.UnregisterXgPush();
            foreach (var type in Enum.GetValues<NotificationType>()) ClearLocalNotification(type);
        }
    }
}

/// <summary>One of the volumes. Its speaker is grey while nothing is heard.</summary>
public class SettingSlider : Component
{
    public enum SliderType { BGM, SE, VOICE }

    [Scene] public SliderType sliderType;
    [Scene] Slider slider;
    [Scene] Image soundImage;

    bool isMute;

    string Key => sliderType switch { SliderType.BGM => SaveDataKeys.BgmVolume, SliderType.SE => SaveDataKeys.SeVolume, _ => SaveDataKeys.VoiceVolume };

    /// <summary>Shows the stored volume, and stores what the player makes of it.</summary>
    public void Bind()
    {
        SetValue((float)SaveDataService.Instance.GetValue(Key));
        slider.Changed += volume =>
        {
            SaveDataService.Instance.SetValue(Key, volume);
            SoundService.Instance.UpdateSettings();
            ShowIcon();
        };
        ShowIcon();
    }

    public void SetValue(float volume) => slider.Value = volume;

    public void SetMute(bool isMute)
    {
        this.isMute = isMute;
        ShowIcon();
    }

    void ShowIcon() => soundImage.Material = isMute || slider.Value == 0 ? Material.Greyed : null;
}

/// <summary>Where players can write to.</summary>
public class ContactUsView : ViewBase
{
    public class Context : ViewContext { public Action onCloseEvent; }

    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += () => Close(viewLoadEvent.GetContext<Context>().onCloseEvent);
        yield break;
    }
}
