using Tarnesk.Models;

namespace Tarnesk;

/// <summary>How likely the rarities and the heroes of one way of summoning are. The first page tells the rarities, the others the heroes.</summary>
public class GachaInfoView : ViewBase
{
    const int RowsPerPage = 8;
    const string Failure = "一覧の取得に失敗しました";

    public class Context : ViewContext { public long gachaType = 1; }

    /// <summary>The chances with one item, or without any. Those of the first tab come at once, the others when the player asks for them.</summary>
    public class RateInfo
    {
        public GachaRateTab tabInfo;
        public GachaRateCategoryList categoryInfo;
        public List<GachaRateCardInfo> cardInfoList;

        public void Read(JsonDictionary reply)
        {
            if (reply.GetObject("category_rate_list")?.dictionary is { } rates) categoryInfo = new(rates);
            if (reply.GetObject("cards")?.collection is { } cards) cardInfoList = ModelHelper.GetList<GachaRateCardInfo>(cards);
        }
    }

    [Scene] SceneObject ratePage, cardPage, cardList;
    [Scene] Button closeButton, leftButton, rightButton;
    [Scene] Text rainbowText, goldText, silverText, pageNumText, maxPageNumText, titleText, explainText;
    [Scene] GenerationListName rowTemplate;
    [Scene] GachaInfoTabList tabList;
    [Scene] FlickHandler flickHandler;

    readonly List<RateInfo> rateInfoList = [];
    Context context;
    int nowShowRateNum, pageNum = 1;

    RateInfo Now => rateInfoList[nowShowRateNum];
    int MaxPageNum => 1 + ((Now.cardInfoList?.Count ?? 0) + RowsPerPage - 1) / RowsPerPage;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        closeButton.Clicked += () => Close(() => TutorialService.Instance?.OnCheckPoint());
        SetTitles();
        bool isTutorial = TutorialService.Instance is { already: true };
        return Fetch(isTutorial ? Commands.Tutorial.GetRateList() : Commands.Gacha.GetRateList(context.gachaType), OnGetRateList, Failure);
    }

    void SetTitles()
    {
        string parents = StrHelper.ConvertStr(context.gachaType == 1 ? "300844" : "300051"), children = StrHelper.ConvertStr(context.gachaType == 1 ? "300051" : "300052");
        titleText.Value = StrHelper.ConvertFormatStr("300842", parents);
        explainText.Value = StrHelper.ConvertFormatStr("300843", parents, children);
    }

    void OnGetRateList(JsonObject reply)
    {
        foreach (var tab in reply.GetObject("tab").Objects()) rateInfoList.Add(new() { tabInfo = new(tab) });
        // Nothing to tell: the page stays as the scene has it.
        if (rateInfoList.Count == 0) { ShowPager(false); return; }
        Now.Read(reply.dictionary);
        leftButton.Clicked += () => Turn(-1);
        rightButton.Clicked += () => { Turn(1); TutorialService.Instance?.OnCheckPoint(); };
        flickHandler.SetLister(OnFlick);
        tabList.Setup([.. rateInfoList.Select(info => info.tabInfo)], OnClickTab);
        ChangeTab();
    }

    void OnClickTab(GachaRateTab tabInfo)
    {
        nowShowRateNum = Math.Max(0, rateInfoList.FindIndex(info => info.tabInfo.itemId == tabInfo.itemId));
        if (Now is { categoryInfo: not null, cardInfoList: not null }) ChangeTab();
        else Run(Fetch(Commands.Gacha.GetRateSelect(context.gachaType, tabInfo.itemId), reply =>
        {
            Now.Read(reply.dictionary);
            ChangeTab();
        }, Failure));
    }

    void ChangeTab()
    {
        foreach (var (text, rate) in new[] { (rainbowText, Now.categoryInfo?.rainbow), (goldText, Now.categoryInfo?.gold), (silverText, Now.categoryInfo?.silver) })
            text.Value = string.IsNullOrEmpty(rate) ? "" : $"{rate}%";
        ShowPager(MaxPageNum > 1);
        maxPageNumText.Value = $"{MaxPageNum}";
        pageNum = Math.Min(pageNum, MaxPageNum);
        ShowPage();
    }

    void ShowPager(bool isShown) => leftButton.Object.Active = rightButton.Object.Active = flickHandler.Object.Active = isShown;

    void OnFlick(FlickHandler.Param param)
    {
        if (FlickHandler.isLeft(param, 30)) Turn(1);
        else if (FlickHandler.isRight(param, 30)) Turn(-1);
    }

    void Turn(int by)
    {
        pageNum = (pageNum - 1 + by + MaxPageNum) % MaxPageNum + 1;
        ShowPage();
    }

    void ShowPage()
    {
        pageNumText.Value = $"{pageNum}";
        (ratePage.Active, cardPage.Active) = (pageNum == 1, pageNum > 1);
        if (pageNum == 1) return;
        Rows.Fill(cardList, rowTemplate, Now.cardInfoList.Skip((pageNum - 2) * RowsPerPage).Take(RowsPerPage), (row, card) => row.Setup(card));
    }
}

/// <summary>The tabs above the chances. With more than three the arrows, or a flick, move on by one.</summary>
public class GachaInfoTabList : Component
{
    const int Slots = 3;

    [Scene] GachaInfoTab[] tabs;
    [Scene] Button leftButton, rightButton;
    [Scene] int maxWordLength = 12, defaultFontSize = 17;

    List<GachaRateTab> tabInfoList;
    Action<GachaRateTab> clickAction;
    int first;
    long clickTabItemId;

    int Windows => (tabInfoList?.Count ?? 0) - Slots + 1;

    protected override void Created()
    {
        leftButton.Clicked += () => Move(-1);
        rightButton.Clicked += () => Move(1);
        Object.Add<FlickHandler>().SetLister(OnFlick);
        foreach (var tab in tabs) tab.SetUp(OnClickTab);
    }

    public void Setup(List<GachaRateTab> tabInfoList, Action<GachaRateTab> clickAction)
    {
        (this.tabInfoList, this.clickAction) = (tabInfoList, clickAction);
        leftButton.Object.Active = rightButton.Object.Active = Windows > 1;
        (first, clickTabItemId) = (0, tabInfoList[0].itemId);
        SetTab();
    }

    public void OnClickTab(GachaRateTab tabInfo)
    {
        clickTabItemId = tabInfo.itemId;
        SetTab();
        clickAction(tabInfo);
    }

    void OnFlick(FlickHandler.Param param)
    {
        if (FlickHandler.isLeft(param, 30)) Move(1);
        else if (FlickHandler.isRight(param, 30)) Move(-1);
    }

    // All tabs may be seen already, or there may be none.
    void Move(int by)
    {
        if (Windows <= 1) return;
        first = (first + by + Windows) % Windows;
        SetTab();
    }

    void SetTab()
    {
        foreach (var (i, tab) in tabs.Index())
        {
            var info = tabInfoList.ElementAtOrDefault(first + i);
            tab.Object.Active = info != null;
            if (info == null) continue;
            // Long words are written smaller.
            tab.SetInfo(info, defaultFontSize - Math.Max(0, info.dispWord.Length - maxWordLength));
            tab.GetButton().Usable = info.itemId != clickTabItemId;
        }
    }
}

public class GachaInfoTab : Component
{
    [Scene] Button button;
    [Scene] Text nameText;

    GachaRateTab tabInfo;

    public Button GetButton() => button;
    public GachaRateTab GetInfo() => tabInfo;

    public void SetUp(Action<GachaRateTab> clickAction) => button.Clicked += () => { if (tabInfo != null) clickAction(tabInfo); };

    public void SetInfo(GachaRateTab tabInfo, int fontSize)
    {
        this.tabInfo = tabInfo;
        (nameText.Value, nameText.Size) = (tabInfo.dispWord, fontSize);
    }
}

/// <summary>One hero and how likely he or she is. Who cannot come is grey.</summary>
public class GenerationListName : Component
{
    static readonly string[] Zero = ["0", "0.0", "0.00", "0.000", "0.0000", "0.00000"];

    [Scene] Image backgroundImage, charaIcon;
    /// <summary>For low, middle and high rarity, and perhaps one more for shining heroes of high rarity.</summary>
    [Scene] List<Sprite> backgroundSprites;
    [Scene] Text nameText, rateText;
    [Scene] SceneObject riseIcon;
    [Scene] JobBasisCharIcon jobIcon;
    [Scene] RaceIcon raceIcon;

    public void Setup(GachaRateCardInfo cardInfo)
    {
        riseIcon.Active = cardInfo.pickup == 1;
        charaIcon.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(cardInfo.cardId, cardInfo.rarity, (int)cardInfo.colorType, 1));
        jobIcon.ChangeTexture(cardInfo.jobId);
        raceIcon.ChangeTexture(cardInfo.tribe);
        (nameText.Value, rateText.Value) = (cardInfo.cardName, $"{cardInfo.rate}%");
        int? band = cardInfo switch
        {
            { rarity: < 3 } => 0,
            { rarity: < 5 } => 1,
            { colorType: 1 } => Math.Min(3, backgroundSprites.Count - 1),
            { colorType: 0 } => 2,
            _ => null,
        };
        if (band != null) backgroundImage.Sprite = backgroundSprites[band.Value];
        Object.SetGray(CheckRateZero(cardInfo.rate));
    }

    public static bool CheckRateZero(string rate) => Zero.Contains(rate);
}
