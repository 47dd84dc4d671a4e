namespace Tarnesk;

/// <summary>What a server reply says about itself.</summary>
public static class RpcStatusCode
{
    public const int OK = 200, NOT_FOUND = 404, ERROR = 500;
    public const int SESSION_TIMEOUT = 1001, VERSION_ERROR = 1002, CHANGE_DATE = 1003, UPDATE_MASTER = 1004;
    public const int MAINTENANCE = 2000, PAYMENT_ERROR = 3000, FORBID_LOGIN = 7777;

    // Only logins are answered with these.
    public const int FORBID_LOGIN_CODE = 5012, WHITE_LIST = 5009, MAINTENANCE_CODE = 5010;
}

/// <summary>What goes wrong on the client's side.</summary>
public static class ErrorCode
{
    public const int Default = -1;
    public const int FailedVersion = -1001, FailedLoadAssetBundle = -1002, FailedLogin = -1003, TimeOut = -1004;
    public const int SdkLoginFailed = -2001, SdkLogoutFailed = -2002;

    /// <summary>A request was given up, whether or not there was another line to try.</summary>
    public const int AllLinesFailed = -10010;
}
