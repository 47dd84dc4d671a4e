using Tarnesk.Models;
using static Tarnesk.Models.BattleTowerRankingInfo;

namespace Tarnesk;

/// <summary>Who has climbed highest, this week and the last.</summary>
public class BattleTowerRankingPopUp : View<BattleTowerRankingPopUp>
{
    const int TabTypeNow = 0, TabTypeOld = 1;
    static readonly string[] infomationMessage = ["300427", "300428"];

    [Scene] Tabs tabButtons;
    [Scene] Image charaImage;
    [Scene] Text charaNameText, InformationText, InformationText2;
    [Scene] RankSign rankSign;
    [Scene] Button detailButton, closeButton;
    [Scene] CheckAnonymousButton checkAnonymousButton;
    [Scene] PageManager scrollPager;
    [Scene] BattleTowerRankingField rankingTemplate;

    readonly BattleTowerRankingInfo[] info = new BattleTowerRankingInfo[2];
    PagedCells<BattleTowerRankingField> rows;

    int Tab => tabButtons.Selected;
    RankingChara Mine(int tab) => info[tab]?.myChara is { userId: >= 0 } me ? me : null;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += RemoveSelf;
        detailButton.Clicked += () => OpenDetail(Mine(TabTypeNow), isMy: true);
        checkAnonymousButton.Changed += () => Run(Load(TabTypeNow));
        rows = new(scrollPager, rankingTemplate, (row, index) => row.Setup(info[Tab].charas[index], Tab == TabTypeNow));
        foreach (var row in rows.Cells) row.OnDetaileEvent += chara => OpenDetail(chara, chara.userId == Mine(TabTypeNow)?.userId);
        yield return Load(TabTypeNow);
        tabButtons.Setup(ChangeTab);
    }

    IEnumerator Load(int tab) => Fetch(tab == TabTypeNow ? Commands.BattleTower.GetRanking() : Commands.BattleTower.GetLastRanking(), body =>
    {
        info[tab] = new(body.dictionary);
        if (Tab == tab) SetWindow();
    }, "300437");

    // Each is fetched once.
    void ChangeTab(int tab)
    {
        if (info[tab] != null) SetWindow(); else Run(Load(tab));
    }

    void SetWindow()
    {
        var (shown, me) = (info[Tab], Mine(Tab));
        bool isNow = Tab == TabTypeNow, isCounting = isNow && shown.dataStatus == Constants.DataStatusAggregate;
        checkAnonymousButton.Object.Active = detailButton.Object.Active = isNow;
        detailButton.Rest(unless: me != null, StrHelper.ConvertStr("300429"));
        // The name can be hidden before there is a rank.
        if (isNow && shown.myChara is { } mine) checkAnonymousButton.Setup(mine.anonymousFlag);
        charaNameText.Value = me?.nickname ?? UserService.Instance.status.nickName;
        charaImage.Sprite = (me == null ? null : BattleTowerRankingField.Portrait(me)) ?? TowerText.MyFace;
        if (me == null) rankSign.ShowNone(); else rankSign.Show(me.ranking);
        InformationText2.Value = StrHelper.ConvertStr(infomationMessage[Tab]);
        InformationText.Value = StrHelper.ConvertStr(isCounting ? "300430" : "300429");
        int count = shown.charas?.Count ?? 0;
        InformationText.Object.Active = count == 0;
        rows.Show(count);
    }

    void OpenDetail(RankingChara chara, bool isMy) => ViewService.Instance.AddModalView(new BattleTowerUserInfoPopUp.Context
    {
        userId = chara.userId, isMy = isMy, anonymousFlag = chara.anonymousFlag,
        // The name in the list has changed, too.
        OnCloseEvent = isCheck => { if (isMy && isCheck != checkAnonymousButton.GetIsCheck()) Run(Load(TabTypeNow)); },
    });
}

public class BattleTowerRankingField : Component
{
    const long FirstHero = 10_000_000;

    [Scene] Image charaImage;
    [Scene] RankSign rankSign;
    [Scene] Text charaNameText, charaLvText, timeText, positionText;
    [Scene] Button detailButton;

    RankingChara info;
    Sprite noFace;

    public event Action<RankingChara> OnDetaileEvent;

    protected override void Created()
    {
        noFace = charaImage.Sprite;
        detailButton.Clicked += () => OnDetaileEvent?.Invoke(info);
    }

    public void Setup(RankingChara info, bool hasDetail)
    {
        this.info = info;
        detailButton.Object.Active = hasDetail;
        (charaNameText.Value, charaLvText.Value) = (info.nickname, $"Lv.{info.level}");
        (timeText.Value, positionText.Value) = (StrHelper.ConvertFormatStr("300424", info.round), StrHelper.ConvertFormatStr("300425", info.completeTowerNumber));
        charaImage.Sprite = Portrait(info) ?? noFace;
        rankSign.Show(info.ranking);
    }

    internal static Sprite Portrait(RankingChara info) => info.cardId < FirstHero ? null :
        AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(info.cardId, info.rarity, info.colorType, info.jobRank));
}

/// <summary>One climber and the crew.</summary>
public class BattleTowerUserInfoPopUp : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public long userId;
        public bool isMy, anonymousFlag;
        /// <summary>Hears whether the player is nameless now.</summary>
        public Action<bool> OnCloseEvent;
    }

    [Scene] Button closeButton;
    [Scene] SceneObject cardSetGrid;
    [Scene] BattleTowerCardSmallIcon cardTemplate;
    [Scene] Image mainCardImage;
    [Scene] Text nameText, levelText, rankText, roundCountText, completeNumberText;
    [Scene] CheckAnonymousButton checkAnonymousButton;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(() => context.OnCloseEvent?.Invoke(checkAnonymousButton.GetIsCheck()));
        checkAnonymousButton.Object.Active = context.isMy;
        checkAnonymousButton.Setup(context.anonymousFlag);
        checkAnonymousButton.Changed += () => Run(Load());
        yield return Load();
    }

    IEnumerator Load() => Fetch(Commands.BattleTower.GetRankersInfo(context.userId), body =>
    {
        if (body.GetObject("ranking")?.dictionary is { } ranking) Show(new(ranking));
        Rows.Fill(cardSetGrid, cardTemplate, ModelHelper.GetList<Card>(body.GetObject("crew")?.collection), (icon, card) => icon.Setup(card));
    }, refused: BattleTowerTimeOverUpdateView.Open);

    void Show(RankingChara info)
    {
        mainCardImage.Sprite = BattleTowerRankingField.Portrait(info) ?? mainCardImage.Sprite;
        (nameText.Value, levelText.Value) = (info.nickname, $"Lv.{info.level}");
        rankText.Value = TowerText.OrNone("300426", info.ranking);
        roundCountText.Value = StrHelper.ConvertStr("300439") + info.round + StrHelper.ConvertStr("300419");
        completeNumberText.Value = TowerText.OrNone("300425", info.completeTowerNumber);
        checkAnonymousButton.Setup(info.anonymousFlag);
    }
}
