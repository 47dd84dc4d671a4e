using Tarnesk.Configs;

namespace Tarnesk;

/// <summary>The words that name a publisher channel.</summary>
public static class SDKConst
{
    public const string Vost = "vost", Quillora = "quillora", Kw = "kw";

    public static string Of(General.ChannelEnum channel) => channel switch
    {
        General.ChannelEnum.KW => Kw,
        General.ChannelEnum.Quillora => Quillora,
        _ => Vost,
    };
}

/// <summary>The bridge to what the device does itself.</summary>
public static class IntentManager
{
    /// <summary>Goes with every call to the server.</summary>
    public static string ChannelId { get; private set; }

    public static string GetChannelId(string type) => ChannelId = type switch { SDKConst.Quillora => "10", SDKConst.Kw => "24", _ => "1" };
    public static string GetChannelType(string type) => type switch { SDKConst.Quillora => "3", SDKConst.Kw => "4", _ => "2" };
    public static string GetInnerServerId(string type) => type switch { SDKConst.Quillora => "30001", SDKConst.Kw => "40001", _ => "20001" };

    /// <summary>Needs nothing that has to be downloaded. Its button starts the game again.</summary>
    public static void ShowDialog(int code, string title, string content) => Dialog.Show(title, content, "もう一度", () => Engine.Instance.Restart(false));
}
