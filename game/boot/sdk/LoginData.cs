namespace Tarnesk.Sdk;

/// <summary>How a login at the publisher ended.</summary>
public class LoginData
{
    public string Uid { get; set; }
    /// <summary>Of the union channel only, as is the session.</summary>
    public string ChannelUserId { get; set; }
    public string UserName { get; set; }
    public string NickName { get; set; }
    /// <summary>The text "null" after a failure.</summary>
    public string AccessToken { get; set; }
    public string SessionId { get; set; }
    public int ErrorCode { get; set; }
    public string ErrorMsg { get; set; }
    public string LastLoginTime { get; set; }

    public static class SdkErrorCode { public const int SystemError = 4000, UserCancelRegister = 6001, UserCancelLogin = 6002; }
}
