namespace Tarnesk.Sdk;

/// <summary>How the publisher knows an edition of the game.</summary>
public class SdkParam
{
    protected const string Zone = "vostrani区";

    public string ServerName = Zone;
    public string MerchantId { get; init; } = "1";
    public string AppId { get; init; }
    public string ServerId { get; init; }
    /// <summary>Issued by the publisher, so it stands with the other keys and not in the source.</summary>
    public string AppKey { get; init; }
    public string Server_Name { get; init; } = Zone;

    protected SdkParam(string appId, string serverId) => (AppId, ServerId, AppKey) = (appId, serverId, CipherKeys.Of("App" + appId).Key);
}

public class SdkParamAndroid() : SdkParam("222", "459");
public class SdkParamQuillora() : SdkParam("758", "981");
public class SdkParamIos() : SdkParam("223", "460");
public class SdkParamKw() : SdkParam("756", "979");
public class SdkParamVostKw() : SdkParam("757", "980");
