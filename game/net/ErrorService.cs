namespace Tarnesk;

/// <summary>Makes failures visible. An error shown ends the run of the game; a tap on the error screen begins a new one.</summary>
public class ErrorService : SingletonComponent<ErrorService>
{
    const string ConnectionError = "发生了连接错误。\n", CloseOthers = "如果有其他在启动中的应用，请中止，\n再次启动浏览器进行登录。", RestartGame = "请重启游戏。";

    // Code, text in a browser and on a phone, ids of the two in the text table. The built-in texts serve until that is there.
    static readonly (int Code, string Web, string Phone, string WebId, string PhoneId)[] table =
    [
        (404, $"{ConnectionError}{CloseOthers}（错误码：E01001）", $"{ConnectionError}{RestartGame}（错误码：E01001）", "300309", "300321"),
        (500, $"{ConnectionError}{CloseOthers}（错误码：E02001）", $"{ConnectionError}{RestartGame}（错误码：E02001）", "300310", "300322"),
        (1001, "时域已超时。\n再次启动浏览器进行登录。（错误码：A01001）", $"时域已超时或者账号已在其他设备登录。\n{RestartGame}（错误码：A01001）", "300311", "300323"),
        (1002, "玩家版本不是最新版本。\n清理缓存后再次启动浏览器进行登录。", "玩家版本不是最新版本。\n请更新应用再次启动游戏。", "300312", "300324"),
        (2000, "现在正在维护中。\n请等待维护结束。", "现在正在维护中。\n请等待维护结束。", "300313", "300313"),
        (3000, "付费发生错误。\n没有付费成功，请重试。", "付费发生错误。\n没有付费成功，请重试。", "300314", "300314"),
        (-1, $"{ConnectionError}{CloseOthers}（错误码：E03001）", $"{ConnectionError}{RestartGame}（错误码：E03001）", "300315", "300327"),
        (-1001, "玩家版本不是最新版本。\n清理缓存后再次启动浏览器进行登录。", "玩家版本不是最新版本。\n请更新应用再次启动游戏。", "300312", "300324"),
        (-1002, $"{ConnectionError}{CloseOthers}（错误码：E04001）", $"{ConnectionError}{RestartGame}（错误码：E04001）", "300317", "300329"),
        (-1003, "登录发生错误。\n请再次尝试。（错误码：E05001）", $"登录发生错误。\n{RestartGame}（错误码：E05001）", "300318", "300330"),
        (-1004, "时域已超时。\n再次启动浏览器进行登录。（错误码：A01002）", $"时域已超时。\n{RestartGame}（错误码：A01002）", "300319", "300331"),
        (-2001, null, "Sdk登陆失败，请重新登陆。", null, "300332"),
        (-2002, null, "Sdk登出失败，请重新尝试或者重启游戏。", null, "300333"),
        (-10010, "连接失败。\n请重启游戏(错误码：E010010)", "连接失败。\n请重启游戏(错误码：E010010)", "300320", "300320"),
    ];

    static readonly Dictionary<int, string> ErrorMessages = table.Where(row => row.Web != null).ToDictionary(row => row.Code, row => row.Web);
    static readonly Dictionary<int, string> ErrorMessagesSp = table.ToDictionary(row => row.Code, row => row.Phone);

    bool isShown;

    static Configs.General General => ConfigService.Instance.General;

    public void ShowError(int statusCode) => ShowError(statusCode, GetErrorMessage(statusCode), Environment.StackTrace);

    /// <summary>Players read the message of the code, developers the one given here.</summary>
    public void ShowError(int statusCode, string errorMessage)
    {
        Log.Warning($"ErrorService 通讯异常 statusCode = {statusCode}, errorMessage = {errorMessage}");
        ShowError(statusCode, General.IsDevelopment ? errorMessage : GetErrorMessage(statusCode), errorMessage);
    }

    public void ShowError(int statusCode, string errorMessage, string report)
    {
        SendReport(statusCode, report);
        Log.Info(errorMessage);
        // Showing an error may fail as well, and the first one says most.
        if (isShown) return;
        isShown = true;
        if (statusCode == ErrorCode.FailedLoadAssetBundle && UserFolder.IsFull) errorMessage = AssetBundleService.DiskIsFull;
        CloseLoading();
        World.Current.Routines.StopAll();
        Engine.Instance?.EndTransfers();
        RpcService.Instance?.Terminate();
        HttpRequester.Instance?.Terminate();
        ViewService.Instance.ChangeView(new ErrorPopupView.Context { message = errorMessage });
    }

    /// <summary>Only writes it down.</summary>
    public void SendReport(int statusCode, string report)
    {
        var reportObject = new OrderedDictionary<string, string>
        {
            ["display"] = ViewService.Instance?.CurrentView, ["err_code"] = statusCode.ToString(CultureInfo.InvariantCulture), ["err_msg"] = report,
        };
        if (General.IsSP()) LogReport.Write(reportObject);
    }

    public void SendReport(int statusCode) => SendReport(statusCode, GetErrorMessage(statusCode));

    /// <summary>Says that this account may not play now, and logs it out.</summary>
    public void ShowForbidDialog(string content)
    {
        UserService.Instance.Logout();
        // Nobody goes on: neither a lesson, which lies above all screens, nor a screen that was just opening.
        var modal = ModalService.Instance;
        modal.CloseTutorial();
        modal.ClosePrologueWindow();
        modal.CloseLoading(true);
        modal.CloseLoadingLight(true);
        modal.SetGuard(false);
        ViewService.Instance.AddModalView(new DialogView.Context
        {
            Content = content, OnClose = World.Current.Machine.Quit, OnConfirm = () => Engine.Instance.Restart(false),
        });
    }

    public static string GetErrorMessage(int statusCode)
    {
        var messages = General.IsSP() ? ErrorMessagesSp : ErrorMessages;
        return messages.TryGetValue(statusCode, out var message) ? message : messages[ErrorCode.Default];
    }

    /// <summary>Takes the messages from the text table, once that is there.</summary>
    public static void UpdateErrorMessages()
    {
        foreach (var row in table)
        {
            if (row.WebId != null) ErrorMessages[row.Code] = StrHelper.ConvertStr(row.WebId) ?? ErrorMessages[row.Code];
            ErrorMessagesSp[row.Code] = StrHelper.ConvertStr(row.PhoneId) ?? ErrorMessagesSp[row.Code];
        }
    }

    static void CloseLoading()
    {
        ModalService.Instance.CloseLoading(false);
        ModalService.Instance.CloseLoadingLight(false);
    }
}
