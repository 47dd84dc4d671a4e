namespace Tarnesk.Commands;

public sealed class Age : Command<Age>
{
    public static RpcCommand Set(int ageType) => Once([ageType]);
}

public sealed class General : Command<General>
{
    public static RpcCommand AppInit() => Retryable([]);
    public static RpcCommand Top() => Retryable([]);
    public static RpcCommand GetMaintenanceNotification() => Retryable([]);
}

public sealed class User : Command<User>
{
    public static RpcCommand SetUserSettings(string userSettings) => Retryable([userSettings]);
    public static RpcCommand SetGuestName(string guestName) => Once([guestName]);
    public static RpcCommand CheckAvailableNickname(string nickname) => Retryable([nickname]);
    /// <summary>The name that one has already costs nothing, so it may be sent again.</summary>
    public static RpcCommand UpdateNickname(string nickname, int status) => Retryable([nickname, status]);
    public static RpcCommand CheckRealname(string name, string id, string number) => Once([name, id, number]);
    public static RpcCommand GetOpenedCleared() => Retryable([], isMarked: false);
}

public sealed class Version : Command<Version>
{
    public static RpcCommand GetNew(int versionCode) => Retryable([versionCode], isMarked: false);
}

public sealed class Home : Command<Home>
{
    public static RpcCommand Get(bool unNaviFlg) => Retryable([unNaviFlg]);
    public static RpcCommand GetTrustHome(long cardId, long cardSeqId) => Retryable([cardId, cardSeqId]);
}

public sealed class History : Command<History>
{
    public static RpcCommand GetAll() => Retryable([]);
}

public sealed class Keybonus : Command<Keybonus>
{
    public static RpcCommand Use(string id) => Once([id]);
}

public sealed class LoginBonus : Command<LoginBonus>
{
    public static RpcCommand GetUnreadInfo() => Once([]);
}

public sealed class NewsSender : Command<NewsSender>
{
    public static RpcCommand post_session_platform(string sessionId, string platformId) => Once([]);
}

public sealed class Notice : Command<Notice>
{
    public static RpcCommand GetNoticeList() => Retryable([UserService.Instance.userId], isMarked: false);
    public static RpcCommand NoticeChecked(int noticeId) => Once([noticeId]);
}

public sealed class Poster : Command<Poster>
{
    public static RpcCommand Get() => Once([]);
}

public sealed class Report : Command<Report>
{
    public static RpcCommand GetReports(bool unNabiFlg) => Retryable([unNabiFlg]);
    public static RpcCommand ConfirmReport(string reportId) => Retryable([reportId]);
}

public sealed class Message : Command<Message>
{
    public static RpcCommand GachaChance_1() => Once([UserService.Instance.userId]);
    public static RpcCommand GachaChance_2() => Once([UserService.Instance.userId]);
    public static RpcCommand GachaChanceAll() => Once([]);
    public static RpcCommand GetCardMessage(int msgId) => Retryable([msgId], isMarked: false);
    public static RpcCommand GetAntiAddictionMessage() => Retryable([], isMarked: false);
    public static RpcCommand GetIntroduceDetail(string id) => Retryable([id], isMarked: false);
}

public sealed class Mission : Command<Mission>
{
    public static RpcCommand GetAttainsCount() => Retryable([]);
    public static RpcCommand Update() => Retryable([]);
    public static RpcCommand Confirm(long[] missionIds) => Once([missionIds]);
}

public sealed class MailBox : Command<MailBox>
{
    public static RpcCommand Update() => Retryable([]);
    public static RpcCommand GetSummary() => Retryable([]);
    public static RpcCommand GetSubjects() => Retryable([]);
    public static RpcCommand Open(int[] mailIds) => Once([mailIds]);
}
