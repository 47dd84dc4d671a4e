using Tarnesk.Models;

namespace Tarnesk;

/// <summary>Who the player is: name, level, id and main hero. Gift codes are told here, and the voices of the stories are fetched ahead.</summary>
public class PlayerInfoView : ViewBase
{
    const string CodeAccepted = "KeybonusSucc";

    public class Context : ViewContext { public UserStatus status; }

    [Scene] Text nameText, lvText, userIdText;
    [Scene] Slider lvBar;
    [Scene] Image cardImage;
    [Scene] SceneObject exchange;
    [Scene] TextInput convertText;
    [Scene] Button convertButton, loginButton, nameButton, closeButton, _inforBt;
    /// <summary>There are voices that the player does not have yet.</summary>
    [Scene] SceneObject informationVam;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += RemoveSelf;
        loginButton.Clicked += TitleHelper.ReturnToTitle;
        nameButton.Clicked += () => ViewService.Instance.AddModalView(new ChangeNameView.Context());
        convertButton.Clicked += OnClickConvertButton;
        _inforBt.Clicked += OnClickVoices;
        SoundService.Instance.PlaySystemSe_forCode("BUTTON_OK");

        var user = UserService.Instance;
        var status = viewLoadEvent.GetContext<Context>().status ?? user.status;
        ShowName(status.commonName);
        (lvText.Value, lvBar.Value) = ($"{status.level}", status.LevelProgress);
        userIdText.Value = StrHelper.ConvertFormatStr("300897", GuestService.Enabled ? GuestService.Instance.UserId : user.userId);
        exchange.Active = user.status.IsOpenExchangeKeyBonus;
        if (user.mainCard is { } card)
            cardImage.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(card.mainCardId, card.mainCardRarity, (int)card.mainCardColorType, card.jobRank));
        var voices = ScenarioVoiceService.Instance;
        yield return voices.LoadConfig();
        // A server may have none.
        if (voices.GetAllPartSize() == 0) loginButton.StandAlone(_inforBt);
        informationVam.Active = voices.IsNew;
    }

    protected override void Shown() => GlobalEvent.ChangeNameEvent += ShowName;
    protected override void Hidden() => GlobalEvent.ChangeNameEvent -= ShowName;

    void ShowName(string name) => nameText.Value = name;

    void OnClickVoices()
    {
        _inforBt.Usable = false;
        ViewService.Instance.AddModalView(new DownVoiceConfirm.Context { Callback = RemoveSelf, CloseCallback = () => _inforBt.Usable = true });
    }

    void OnClickConvertButton()
    {
        if (convertText.Value == "") GlobalEvent.DispatchTipsEvent(StrHelper.ConvertStr("301223"));
        else Run(DoAndShow(Commands.Keybonus.Use(convertText.Value), OnConvert));
    }

    // A code that is not accepted stays, so that it can be mended.
    void OnConvert(JsonObject reply)
    {
        if (reply.GetObject("errmsg") is { } message) GlobalEvent.DispatchTipsEvent((string)message);
        if (reply.GetObject("errno")?.ToString() != "0") return;
        RemoveSelf();
        GlobalEvent.DispatchMsgEvent(CodeAccepted);
    }
}
