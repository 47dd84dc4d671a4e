using Tarnesk.Sdk;
using static Tarnesk.SoundService.AudioSourceChannel;

namespace Tarnesk;

/// <summary>The title: a short intro, the publisher's login, and the button that starts the game.</summary>
public partial class TitleView : ViewBase
{
    const string OutsideAccounts = "48";
    const long Greeting = 10020001;
    const float Flash = 10 / 60f, Glow = 52 / 60f, Fade = 0.3f, LongFade = 1, AfterTerms = 0.8f;

    public class Context : ViewContext
    {
        /// <summary>Whose voice greets the player; nobody's when 0.</summary>
        public int cardId;
        /// <summary>1 when a menu of the game has led back here.</summary>
        public int OpenType;
        public Context() => showInfoMenuOnChangeView = false;
    }

    [Scene] Button startButton, qqStartButton, wxStartButton, dataLinkButton, cacheClearButton, _switchBt;
    [Scene] AnimatorObjectNotSurveillance? animator;
    [Scene] Image blackImage, whiteImage, _tipBg;
    [Scene] Text versionText, progressText, _tipText, _copyText_sp, _copyText_web;

    int cardId;

    static LoginService Channel => Engine.LsInstance;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        cardId = context.cardId;
        blackImage.Object.Active = whiteImage.Object.Active = true;
        versionText.Value = string.Format(versionText.Value, ConfigService.Instance.General.GetClientVersionString());
        progressText.Value = "";
        foreach (var button in new[] { dataLinkButton, cacheClearButton, _switchBt }) button.Object.Active = false;
        VXGameSdk.StopDC();
        whiteImage.Object.TweenAlpha(0, 0);
        yield break;
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent) => SoundService.Instance.Play(BgmKeys.Title);

    protected override void Shown()
    {
        GlobalEvent.SdkLoginEvent += SetSwitchBt;
        GlobalEvent.MsgEvent += MsgEvent;
    }

    protected override void Hidden()
    {
        GlobalEvent.SdkLoginEvent -= SetSwitchBt;
        GlobalEvent.MsgEvent -= MsgEvent;
    }

    protected override void Started() => Run(Intro());

    IEnumerator Intro()
    {
        animator?.StartAnimation();
        yield return Wait.Seconds(86 / 60f);
        FadeTo(0, Flash, blackImage);
        FadeTo(1, Flash, whiteImage);
        yield return Wait.Seconds(Flash);
        FadeTo(0, Glow, whiteImage);
        yield return Wait.Seconds(68 / 60f);
        FadeTo(0.5f, Fade, _tipBg);
        FadeTo(1, Fade, _tipText);
        yield return Wait.Seconds(Fade);
        _copyText_web.Object.Active = false;
        FadeTo(1, Fade, versionText, _copyText_sp);
        yield return Wait.Seconds(Fade);
        if (ConfigService.Instance.General.IsSP()) BeginLogin();
        else BeginWebLogin();
    }

    void BeginLogin()
    {
        UserService.Instance.Logout();
        // The way out when something kept on this device is in disorder.
        cacheClearButton.Object.Active = !GuestService.Enabled || GuestService.Instance.Exists;
        bool isKnown = Channel?.GetLoginData != null;
        if (Channel?.ChannelId == OutsideAccounts && !isKnown)
        {
            ShowChoice();
            Offer(qqStartButton, Channel.QQSdkLogin);
            Offer(wxStartButton, Channel.WXSdkLogin);
            return;
        }
        if (!isKnown && Channel != null)
        {
            Channel.SdkLogin();
            // Set again when the publisher has answered, which is never before the next frame.
            Channel.IsLoginAgreement = false;
        }
        ShowStart();
    }

    void Offer(Button button, Action<Action> login)
    {
        button.ClearClicked();
        button.Clicked += () =>
        {
            qqStartButton.Object.Active = wxStartButton.Object.Active = false;
            login(() => Object.After(Fade, ShowStart));
        };
    }

    void ShowStart()
    {
        qqStartButton.Object.Active = wxStartButton.Object.Active = false;
        startButton.Object.TweenAlpha(1, Fade);
        startButton.Usable = true;
        startButton.ClearClicked();
        startButton.Clicked += Begin;
    }

    void Begin()
    {
        startButton.Usable = false;
        OnClickStartButton();
    }

    // Whoever has just accepted the terms wants to play: the button is pressed for them, unless they are quicker.
    IEnumerator ComeFromTerms()
    {
        startButton.Usable = true;
        yield return Wait.Seconds(AfterTerms);
        if (startButton.Usable && Channel is not { isConfirmationAgreement: true }) Begin();
    }

    void ShowChoice()
    {
        foreach (var button in new[] { qqStartButton, wxStartButton })
        {
            button.Object.Active = button.Usable = true;
            button.Object.TweenAlpha(1, Fade);
        }
    }

    /// <summary>Back to the choice of an outside account.</summary>
    public void yybChoiceLoginBtn()
    {
        startButton.Usable = false;
        startButton.Object.TweenAlpha(0, LongFade);
        ShowChoice();
    }

    public void OnClickStartButton()
    {
        if (AssetBundleService.Instance.IsLoadVoice) SoundService.Instance.LoadAndPlay_Voice(cardId, Greeting, VOICE_01);
        Engine.Instance.StartGame(() => Run(ComeFromTerms()), () => startButton.Usable = false);
    }

    /// <summary>The publisher has answered a login (0) or told about the account (1).</summary>
    void SetSwitchBt(int type, LoginData loginData)
    {
        if (loginData.AccessToken != VXCallbackListener.NoToken)
        {
            _switchBt.ClearClicked();
            _switchBt.Clicked += () =>
            {
                ModalService.Instance.OpenLoading();
                VXGameSdk.logout();
            };
        }
        // Whatever the reason, the player must be able to try again.
        else startButton.Usable = true;
    }

    void MsgEvent(string msg)
    {
        if (msg != "home") return;
        // Without a login there is nothing to start yet.
        if (Channel?.ChannelId == OutsideAccounts && Channel.GetLoginData == null) yybChoiceLoginBtn();
        else startButton.Usable = true;
    }

    public void StartInitGame() => Engine.Instance.InitGame();
    public void OnClickDataLinkButton() => ViewService.Instance.AddModalView("GuestLinkageView");

    public void OnClickCacheClearButton() => ViewService.Instance.AddModalView(new CacheConfirmationPopup.Context
    {
        OnCloseEvent = () =>
        {
            ViewService.Instance.RemoveView(this, true);
            Engine.Instance.Restart(true);
        },
    });

    /// <summary>The public registration of online games. Nothing opens where no address is set.</summary>
    public void OnClickComputerGameButton() => World.Current.Machine.Open(ConfigService.Instance.General.RegistrationUrl);

    public void OnProgressLoad(float progress) =>
        progressText.Value = string.Format(StrHelper.ConvertStr("301358"), MathF.Round(progress * 100).ToString(CultureInfo.InvariantCulture));

    public void OnCompleteLoad() => OnProgressLoad(1);

    static void FadeTo(float alpha, float seconds, params Graphic[] graphics)
    {
        foreach (var graphic in graphics) graphic.Object.TweenAlpha(alpha, seconds);
    }
}
