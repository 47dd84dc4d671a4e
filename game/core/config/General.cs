namespace Tarnesk.Configs;

/// <summary>The general settings of a build.</summary>
public class General
{
    public enum EnviromentEnum { Product = 1, Dev, Test }

    /// <summary>The publisher's own login, the union channel's, and the edition that also logs in through the publisher.</summary>
    public enum ChannelEnum { Vost = 1, KW, Quillora }

    /// <summary>Where the start-up configuration is fetched.</summary>
    public string initUrl = "";

    /// <summary>Where share and vote pages live.</summary>
    public string LoginUri = "";

    /// <summary>The publisher's form for questions. Without one the game's own page is shown.</summary>
    public string ContactUrl = "";

    /// <summary>The public registration of online games, which the title links to.</summary>
    public string RegistrationUrl = "";

    /// <summary>The game's page on a social network, which a banner leads to.</summary>
    public string SocialPageUrl = "";

    /// <summary>The network's page for a new post; the words follow it. Without one nothing can be posted.</summary>
    public string SocialPostUrl = "";

    /// <summary>Where network failures are reported, and who tells this machine's public address. Nobody when empty.</summary>
    public string NetworkReportUrl = "", PublicAddressUrl = "";

    public string AndroidClientVersion = "0.1.3", AndroidClientVersionCode = "10";
    public string IOSClientVersion = "0.1.3", IOSClientVersionCode = "10";
    public bool EncryptionNetwork = true;

    /// <summary>Bundles that ship with the program are taken from there.</summary>
    public bool ForceStreamingassets = true;

    public EnviromentEnum environment = EnviromentEnum.Dev;
    public bool IsDevelopment, LayoutTest, IsLog;

    /// <summary>Special builds, each with an asset folder of its own: cloud test, fair, store review.</summary>
    public bool IsVazTest, IsFairvane, IsVoVodu;

    public ChannelEnum channel = ChannelEnum.Vost;

    /// <summary>Start-up takes the two texts below and downloads no configuration.</summary>
    public bool OnlyDevForceBackConfig;
    public string OnlyDevBackNetworkConfig, OnlyDevBackResourcesConfig_android, OnlyDevBackResourcesConfig_ios, OnlyDevBackResourcesConfig_webgl;

    public bool UseEditorLuaSource;
    public string AppUri = "";
    public List<UriSet> UriSets = [];
    public bool IsDebugLogin;

    /// <summary>Identifies the program to the system and to the publisher.</summary>
    public string PackageName = "tarnesk";

    /// <summary>The phone system that the build presents itself as. A desktop takes the road of the phones.</summary>
    public Platform OSPlatform = Platform.Android;

    // Paths behind a server's address.
    public string ApiPath = "/raw";
    public string GET_VERSION_PATH = "/world/get_version_sp", MAINTENANCE_PATH = "/world/maintenance_sp";
    public string GUEST_ACCOUNT_CREATE_PATH = "/guestaccount/create", GUEST_ACCOUNT_LOGIN_PATH = "/guestaccount/login";
    public string GET_Zarn_SAVEDATA_PATH = "/world/get_savedata", SET_Zarn_SAVEDATA_PATH = "/world/set_savedata";
    public string SET_GUEST_LINKAGE_PATH = "/world/set_guest_linkage";
    public string GET_GUEST_SAVEDATA_PATH = "/guestaccount/get_savedata", SET_GUEST_SAVEDATA_PATH = "/guestaccount/set_savedata";
    public string WORLD_LIST_PATH = "/world/get_world_sp", WORLD_SELECT_PATH = "/world/select_sp";
    public string LOGIN_PATH = "/login/", INSPECTION_REGISTER_PATH = "/inspection/register";
    public string DEBUG_LOGIN_PATH = "/login/debug_login/", LOGIN_PLATFROMINFO_PATH = "/login/get_platfrom_info/", LOGIN_GETROLE_PATH = "/login/get_role/";
    public string PAYMENT_CALLBACK_PATH = "/payment/", PAYMENT_CALLBACK_IOS_PATH = "/paymentiosproxy/";
    public string WEBVIEW_PATH = "", INQUIRY_PATH = "/guestaccount/inquiry/";

    public const int TARGET_FRAME_RATE = 30, INDEX_DOWNLOAD_INTERVAL = 60;

    // Set at start-up from the network configuration, and when a server line fails.
    public string ApiUri { get; set; } = "";
    public string AssetUri { get; set; } = "";
    public string ImgUri { get; set; } = "";
    public string TemporaryUri { get; set; } = "";

    public string Version => AndroidClientVersion;
    public string VersionCode => AndroidClientVersionCode;
    public string GetClientVersionString() => $"{Version}_{VersionCode}";

    public string OSPlatformPath => OSPlatform switch { Platform.Android => "android", Platform.IPhone => "iphone", _ => "" };
    public string OSPlatformAssetPath => OSPlatform switch { Platform.Android => "android", Platform.IPhone => "ios", _ => "webgl" };

    /// <summary>Whether this is the phone build, in contrast to that of the browser.</summary>
    public bool IsSP() => OSPlatform is Platform.Android or Platform.IPhone;
    public bool IsAndroid => true;
    public bool IsIOS => false;

    public bool OuputNetworkResponse => false;
    public Types.ServicePlatform SERVICE_PLATFORM => Types.ServicePlatform.Zarn;
    public string OnlyDevBackResourcesConfig => OnlyDevBackResourcesConfig_android;
    public string AppReviewUrl => "";
    public string GameGiftUrl { get => ""; set { } }

    /// <summary>The transport key and vector of the environment.</summary>
    public string ENCRYPT_KEY => Keys.Key;
    public string ENCRYPT_IV => Keys.Iv;

    CipherKeys.Pair Keys => environment switch
    {
        EnviromentEnum.Product => CipherKeys.Of("Product"),
        EnviromentEnum.Dev or EnviromentEnum.Test => CipherKeys.Of("Dev"),
        _ => new("", ""),
    };

    internal General Copy() => (General)MemberwiseClone();
}

public enum Platform { Android, IPhone, Browser, Mac, Windows }

/// <summary>An address that the development launcher offers.</summary>
public class UriSet
{
    public string Name, LoginUri;
    public bool IsDevelopment, IsDebugLogin;
}

/// <summary>The bundles that ship inside the program.</summary>
public class StreamingAssets
{
    public List<string> asset_files = [];
    public List<string> files => asset_files;
}

/// <summary>How bundles are laid out where they are made.</summary>
public class Asset
{
    public int MAX_TEXTURE_SIZE = 2048;
    public string BUNDLE_ROOT_PATH = "Assets/Bundles", BUNDLE_SOURCE_DIRECTORY = "Raw", BUNDLE_EXCLUDE_DIRECTORY = "Exclude";
    public string BUNDLE_EXTERNAL_OUTPUT_PATH = "../bundles", BUNDLE_INTERNAL_OUTPUT_PATH = AppContext.BaseDirectory + "/Bundles";
    public string BUNDLE_EXTERNAL_PATH = "sp/bundles", BUNDLE_INTERNAL_PATH = "Bundles";
    public int BUNDLE_FROM_EXTERNAL = 0, BUNDLE_FROM_INTERNAL = 1;
    public Dictionary<Platform, string> BUNDLE_PLATFORM_DIRECTORY = new()
    {
        [Platform.Android] = "and", [Platform.IPhone] = "ios", [Platform.Mac] = "osx", [Platform.Windows] = "win",
    };
}
