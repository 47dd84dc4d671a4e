namespace Tarnesk;

public class SystemSoundNames : Component
{
    /// <summary>The sounds of buttons; their names are the keys of the effects.</summary>
    public enum SysSeNames { BUTTON_OK, BUTTON_CANCEL, BUTTON_GACHA_SELECT, BUTTON_GACHA_OK }
}
