using Tarnesk.Sdk;

namespace Tarnesk;

// In a browser the player chooses the phone system whose account to play, and confirms what was found there.
public partial class TitleView
{
    const int Ios = 1, Android = 2;

    [Scene] Button _iosSelectBtn, _androidSelectBtn;
    [Scene] SceneObject _selectGameObj;

    void BeginWebLogin()
    {
        if (Channel?.GetLoginData == null) Channel?.WebGlLogin();
        ShowStart();
        _selectGameObj.Active = true;
        SwitchBtn();
    }

    void SwitchBtn()
    {
        foreach (var info in UserService.Instance.platformInfos ?? [])
        {
            if (info.channelType == Android) _androidSelectBtn.Usable = info.isShow;
            if (info.channelType == Ios) _iosSelectBtn.Usable = info.isShow;
        }
    }

    public void OnIOSSelected() => Select(Ios);
    public void OnAndroidSelected() => Select(Android);

    void Select(int platform)
    {
        UserService.Instance.selectedChannelType = platform;
        GlobalEvent.DispatchWebSelectedChannelType(platform);
        RequestRoleInfo(platform.ToString(CultureInfo.InvariantCulture));
    }

    public IEnumerator CheckUpMaintenance(string platform)
    {
        JsonObject reply = null;
        yield return MaintenanceService.Instance.GetWebMaintenance(answer => reply = answer, "", platform);
        if (reply == null) ErrorService.Instance.ShowError(ErrorCode.Default);
        else if (reply.dictionary != null) ViewService.Instance.ChangeView(new MaintenanceView.Context { Maintenance = reply, IswebLogin = true });
        else RequestRoleInfo(platform);
    }

    void RequestRoleInfo(string channelType) =>
        Run(UserService.Instance.RequestGetRole(Channel?.GetLoginData ?? new LoginData { Uid = "" }, channelType, OnGetRoleSucceed));

    void OnGetRoleSucceed()
    {
        _selectGameObj.Active = false;
        ViewService.Instance.AddView(nameof(ConfirmRoleView), new ConfirmRoleView.Context
        {
            serName = UserService.Instance.selectedChannelType == Ios ? "ios" : "android",
            roleName = UserService.Instance.roleInfo?.nickname ?? StrHelper.ConvertStr("301356"),
            OnBackEvent = () => _selectGameObj.Active = true, OnCloseEvent = OnClickStartButton,
        }, null, false, 153);
    }
}
