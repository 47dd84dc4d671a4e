using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The crossroads: quests, expeditions or the heroes' own stories.</summary>
public class QuestSelectView : View<QuestSelectView>
{
    [Scene] Button? questButton, expeditionButton, loreButton;
    /// <summary>An expedition is back.</summary>
    [Scene] UIVAMPlayer expeditionInformationBadge;
    [Scene] SceneObject badgeParent;
    [Scene] QuestSelectEventBadge badgeTemplate;
    [Scene] EventPointsManager eventPointsManager;
    [Scene] SceneObject? eventButtonParent;
    [Scene] QuestEventSelectButton? eventButtonTemplate;
    /// <summary>Leads new players to their first quests.</summary>
    [Scene] UIVAMPlayer questVam;

    static UserStatus Status => UserService.Instance.status;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        SoundService.Instance.Play(BgmKeys.Map, inside: true);
        yield return AssetBundleService.Instance.LoadAssetAsync<Sprite>(ImageHelper.GetQuestMapPath("bg_japan"), sprite => BackGroundService.Instance.SetBackGround(sprite));
        HeaderService.Instance.OnHeaderCloseEvent += OnClickReturnButton;
        HeaderService.Instance.OnHomeButtonEvent += OnClickReturnButton;
        questButton?.Clicked += () => ChangeQuestView(QuestView.StartWindowType.Quest);
        expeditionButton?.Clicked += () => ChangeQuestView(QuestView.StartWindowType.Expedition);
        loreButton?.Clicked += () => ChangeQuestView(QuestView.StartWindowType.Lore);
        yield return Fetch(Commands.Expedition.GetExpeditionList(), SetUp, "300502");
    }

    IEnumerator SetUp(JsonObject reply)
    {
        // Also tells the player's status what is open.
        var questExpedition = new QuestExpedition(reply.dictionary);
        loreButton?.UsableIf(Status.isCardQuestOpened, Closed.Why("stories"));
        expeditionButton?.UsableIf(Status.isExpeditionOpened, Closed.Why("expedition"));
        if (questExpedition.status.Exists(away => away.state == QuestExpedition.Constants.StateTypeEnd)) LoadSeen(expeditionInformationBadge);

        foreach (var badge in Status.BadgesOn(UserStatus.EventBadge.Constants.ViewIdQuestSelect))
            yield return badgeTemplate.Object.Copy(badgeParent).Get<QuestSelectEventBadge>().Setup(badge);
        if (eventButtonParent != null && eventButtonTemplate != null)
            foreach (var button in (Status.eventButtons ?? []).Where(button => button.viewId == UserStatus.EventBadge.Constants.ViewIdQuestSelect))
                yield return eventButtonTemplate.Object.Copy(eventButtonParent).Get<QuestEventSelectButton>().Setup(button);
        eventPointsManager.Setup((int)UserStatus.EventBadge.Constants.ViewIdQuestSelect, "");
        if (!TutorialService.Instance.already && !HomeView.first_five_main_quest_complete) LoadSeen(questVam);
    }

    static void LoadSeen(UIVAMPlayer vam) => vam.Load(_ => vam.SetRayCast(false));

    public void ChangeQuestView(QuestView.StartWindowType startWindow)
    {
        ViewService.Instance.ChangeView(new QuestView.Context { eStartWindow = startWindow });
        TutorialService.Instance.OnCheckPoint();
    }

    public void OnClickReturnButton() => ViewService.Instance.ChangeView(new HomeView.Context());
}
