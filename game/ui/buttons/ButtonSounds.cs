using static Tarnesk.SystemSoundNames;

namespace Tarnesk;

/// <summary>Lets every button, toggle and slider be heard. What a widget plays by itself takes the place of that.</summary>
public class ButtonSounds : SingletonComponent<ButtonSounds>
{
    static readonly string[] cancelling = ["close", "cancel", "cancle", "back"];

    protected override void OnInitialize() => World.Current.Pointer.Clicked += Play;
    protected override void OnTerminate() => World.Current.Pointer.Clicked -= Play;

    static void Play(SceneObject thing)
    {
        if (thing.Get<Selectable>() is not { Usable: true }) return;
        bool isCancelling = cancelling.Any(word => thing.Name.Contains(word, StringComparison.OrdinalIgnoreCase));
        var code = thing.Get<ButtonClickSEPlayer>()?.seCode ?? (isCancelling ? SysSeNames.BUTTON_CANCEL : SysSeNames.BUTTON_OK);
        SoundService.Instance?.PlaySystemSe_forCode($"{code}");
    }
}

/// <summary>Gives a button another sound: <c>+ButtonClickSEPlayer seCode=BUTTON_GACHA_OK</c>.</summary>
public class ButtonClickSEPlayer : Component
{
    [Scene] public SysSeNames seCode;
}
