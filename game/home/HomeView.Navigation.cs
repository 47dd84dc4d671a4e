using Tarnesk.Models;

namespace Tarnesk;

// The ways to other screens: the main buttons, and the navigator with its bubble.
public partial class HomeView
{
    [Scene] SceneObject zazuduObject;
    [Scene] Button zazuduButton;
    [Scene] UIVAMPlayer zazuduVam;
    [Scene] Text zazuduText;
    [Scene] MoveText? _moveText;

    NoticeManager _noticeManager;
    bool isZazudu;

    // While he shows the way as the guide, he isn't there a second time.
    HomeReport.Report Advice => isZazudu && !FirstSteps.Leads ? homeReport.zazuduReport : null;

    void BindNavigation()
    {
        ChangeZazudu();
        zazuduObject.Active = false;
        zazuduButton.Clicked += OnZazuduClick;
        HeaderService.Instance.OnCloseEvent += OnMenuClosed;
        _noticeManager = World.Current.Find("NoticePush")?.Get<NoticeManager>();
        _noticeManager?.UpdateMsg += ShowOnlineTipMsg;
        AntiAddictionManager.Instance?.MsgAction += ShowOnlineTipMsg;
        AntiAddictionManager.Instance?.NotifyRest += HandleAntiAddiction;
    }

    void LeaveNavigation()
    {
        _noticeManager?.UpdateMsg -= ShowOnlineTipMsg;
        AntiAddictionManager.Instance?.MsgAction -= ShowOnlineTipMsg;
        AntiAddictionManager.Instance?.NotifyRest -= HandleAntiAddiction;
    }

    public void OnMainButtonClick(int index)
    {
        if (!IsMenuUsable) return;
        // A tutorial may be waiting for this very button.
        TutorialService.Instance?.OnCheckPoint();
        switch (index)
        {
            case HomeMainButton.TypeButtonQuest: ViewService.Instance.ChangeView(new QuestView.Context()); break;
            case HomeMainButton.TypeButtonExpedition: ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = QuestView.StartWindowType.Expedition }); break;
            case HomeMainButton.TypeButtonLore: ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = QuestView.StartWindowType.Lore }); break;
            default:
                var view = index switch
                {
                    HomeMainButton.TypeButtonBattleTower => "BattleTowerView",
                    HomeMainButton.TypeButtonUnit => "AllUnitView",
                    HomeMainButton.TypeButtonLove => "CardLoveView",
                    HomeMainButton.TypeButtonGift => "CardGiftSelectCardView",
                    HomeMainButton.TypeButtonFacility => "FacilityView",
                    HomeMainButton.TypeButtonPavilion => "PavilionView",
                    HomeMainButton.TypeButtonGarden => "GardenView",
                    HomeMainButton.TypeButtonSmithy => "SmithyView",
                    HomeMainButton.TypeButtonStrategy => "StrategyView",
                    HomeMainButton.TypeButtonWorship => "WorshipView",
                    HomeMainButton.TypeButtonFormation => "FormationView",
                    HomeMainButton.TypeButtonGacha => "GachaView",
                    _ => null,
                };
                if (view != null) ViewService.Instance.ChangeView(view);
                break;
        }
    }

    void OnZazuduClick()
    {
        if (IsMenuUsable && Advice is { } advice) Destination.Of(advice)?.Open(ViewService.Instance.TellFront);
    }

    void StartNavigation()
    {
        zazuduVam.Load(_ => zazuduVam.SetRayCast(false));
        SetZazudu();
    }

    /// <summary>The player may have sent the navigator away, or called it back.</summary>
    public void ChangeZazudu() => isZazudu = SaveDataService.Wants(SaveDataKeys.EnableNavigation);

    /// <summary>Shows the navigator with its advice, if there is one.</summary>
    public void SetZazudu()
    {
        zazuduObject.Active = zazuduButton.Usable = Advice != null;
        if (Advice != null) ShowOnlineTipMsg(0, "");
    }

    /// <summary>What is said of the play time or by the server goes before the advice.</summary>
    public void ShowOnlineTipMsg(int type, string passMsg)
    {
        var message = new[] { passMsg, _noticeManager?.UnlineMsg, AntiAddictionManager.Instance?.TimeMessage, Advice?.message }.FirstOrDefault(text => !string.IsNullOrEmpty(text)) ?? "";
        bool isLong = zazuduText.SizeOf(message).X > zazuduText.Object.Size.X;
        zazuduText.Value = message;
        zazuduText.Object.Active = !isLong || _moveText == null;
        if (_moveText == null) return;
        _moveText.Object.Active = isLong;
        if (isLong && _moveText.GetWord() != message) _moveText.Setup(message);
    }
}
