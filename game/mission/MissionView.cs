using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The player's missions, four a page, in tabs by kind. One is received alone, or a page at once.</summary>
public class MissionView : ViewBase
{
    const long VoiceCalm = 10220001, VoiceGlad = 10220002;

    public enum eGroupType { GroupNone, GroupDaily, GroupSpecial, GroupSecret, GroupWeekly, GroupAchieve, GroupMax }

    public class Context : ViewContext
    {
        public Action onCloseEvent;
        public eGroupType selectGroupType;
    }

    [Scene] Tabs tabs;
    [Scene] PageManager pageManager;
    [Scene] MissionFrame missionFrameTemplate;
    [Scene] Text messageText;
    [Scene] SceneObject noMissionText;
    [Scene] Button closeButton, receiveAllButton;

    List<Mission> missionAllList = [];
    PagedCells<MissionFrame> cells;
    /// <summary>Each tab stays where the player has turned to.</summary>
    readonly Dictionary<eGroupType, int> openPages = [];

    eGroupType Group => (eGroupType)(tabs.Selected + 1);
    List<Mission> Missions { get; set; } = [];

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(context.onCloseEvent);
        receiveAllButton.Clicked += OnClickAllConfirmButton;
        cells = new(pageManager, missionFrameTemplate, (cell, i) => cell.Setup(Missions[i], OnClickAchievementButton));
        pageManager.onChange += page =>
        {
            openPages[Group] = page;
            CheckShownPage();
        };
        NewDay.On(this, Refresh);
        yield return Fetch(Commands.Mission.Update(), ReadMissions, "300384");
        SoundService.Instance?.LoadAndPlay_Voice(UserService.Instance.mainCard?.mainCardId ?? 0, missionAllList.Exists(IsWaiting) ? VoiceGlad : VoiceCalm);
        ShowTabs(context.selectGroupType);
        tabs.Setup(_ => ShowMissions(), (int)(context.selectGroupType == eGroupType.GroupNone ? FirstGroup : context.selectGroupType) - 1);
    }

    static bool IsWaiting(Mission mission) => mission.attained && !mission.confirmed;

    void ReadMissions(JsonObject body) => missionAllList = ModelHelper.GetList<Mission>(body.collection);

    /// <summary>What waits for the player comes first.</summary>
    List<Mission> ListOf(eGroupType group) => group == eGroupType.GroupAchieve
        ? [.. missionAllList.Where(mission => mission.attained).OrderBy(mission => mission.confirmed)]
        : [.. missionAllList.Where(mission => mission.missionType == (int)group).OrderBy(mission => IsWaiting(mission) ? 0 : mission.attained ? 2 : 1)];

    eGroupType FirstGroup =>
        missionAllList.Exists(mission => mission.attained) ? eGroupType.GroupAchieve
        : ListOf(eGroupType.GroupSecret).Count > 0 ? eGroupType.GroupSecret
        : ListOf(eGroupType.GroupDaily).TrueForAll(mission => mission.attained) ? eGroupType.GroupSpecial : eGroupType.GroupDaily;

    // Secret and weekly missions come and go.
    void ShowTabs(eGroupType kept)
    {
        for (var group = eGroupType.GroupDaily; group < eGroupType.GroupMax; group++)
        {
            var missions = ListOf(group);
            tabs[(int)group - 1].Count = missions.Count(IsWaiting);
            if (group is eGroupType.GroupSecret or eGroupType.GroupWeekly) tabs[(int)group - 1].Object.Active = missions.Count > 0 || group == kept;
        }
    }

    void ShowMissions()
    {
        Missions = ListOf(Group);
        pageManager.SetPage(openPages.GetValueOrDefault(Group, 1));
        cells.Show(Missions.Count, keepsPage: true);
        messageText.Value = MissionDeadline.LineOf(Group, Missions);
        noMissionText.Active = Missions.Count == 0;
        noMissionText.GetBelow<Text>().Value = StrHelper.ConvertStr(Group == eGroupType.GroupAchieve ? "309507" : "309508");
        CheckShownPage();
    }

    IEnumerable<Mission> WaitingOnPage => cells.Cells.Where(cell => cell.Object.Active).Select(cell => cell.Mission).Where(IsWaiting);

    void CheckShownPage() => receiveAllButton.Usable = WaitingOnPage.Any();

    void OnClickAchievementButton(Mission mission) => Run(Fetch(Commands.Mission.Confirm([mission.missionId]), body =>
    {
        if (ModelHelper.GetList<Mission>(body.GetObject("mission_list")?.collection) is [var received, ..])
            ViewService.Instance.AddModalView(new MissionPrizeView.Context { isReceive = true, missionInfo = received, closeCallback = Refresh });
        else ViewService.Instance.AddModalView(new MessageBoxView.Context { message = StrHelper.ConvertStr("301172"), callback = Refresh });
    }, refused: () => ViewService.Instance.AddModalView(new MissionPrizeView.Context { closeCallback = Refresh }), lost: () =>
    {
        // The list tells whether it was received.
        TipsHelper.Instance.OpenTip(ShopBuyWindow.LostWords);
        Refresh();
    }));

    void OnClickAllConfirmButton() =>
        ViewService.Instance.AddModalView(new MissionAllConfirmView.Context { missionIds = [.. WaitingOnPage.Select(mission => mission.missionId)], refreshCallback = Refresh });

    void Refresh() => Run(Fetch(Commands.Mission.Update(), body =>
    {
        ReadMissions(body);
        ShowTabs(Group);
        ShowMissions();
    }, "300384"));
}

/// <summary>Another name of the same screen.</summary>
public class Mission2View : MissionView
{
    public new class Context : MissionView.Context;
}
