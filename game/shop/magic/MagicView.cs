using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The shop of premium currency. It lies over whatever the player is doing, and closing it leads back there.</summary>
public class MagicView : ViewBase
{
    public delegate void OnCloseEvent();

    public class Context : ViewContext { public OnCloseEvent onCloseEvent; }

    const long ShopkeeperId = 10514002;
    const long Greeting = 10240001;

    [Scene] Button detailButton, closeButton, kessaiButton, torihikiButton;
    [Scene] ScrollView productList;
    [Scene] SceneObject groupTemplate, emptyText;
    [Scene] MagicBuyItemField magicPrefab;
    [Scene] UICharacter zazudu;
    [Scene] Text zazuduText, magicText;
    [Scene] MagicRemainTimeField remainField;

    Context context;
    MagicSale sale;
    List<Magic> magics = [];
    long remainTime, nextRemainTime, campaignCount;
    string campaignEndDate;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.Context as Context;
        sale = Object.Add<MagicSale>();
        (sale.Refresh, sale.Completed) = (Refresh, GoOn);
        detailButton.Clicked += () => ViewService.Instance.AddModalView(new MagicDetailPopUp.Context());
        kessaiButton.Clicked += () => ViewService.Instance.AddModalView(new MagicSettlementLawView.Context());
        torihikiButton.Clicked += () => ViewService.Instance.AddModalView(new MagicTransactionLawView.Context());
        closeButton.Clicked += OnClickEndButton;
        remainField.DetailEvent += () => Run(Fetch(Commands.MagicShop.GetWeekPrizes(), ShowWeekPrizes));
        Object.Add<UserServiceObserver>().SetListener(ShowMagic);
        ShowMagic();
        zazudu.ShowCharacter(ShopkeeperId, 1);
        // Presents are counted by the day, prizes by the week.
        NewDay.On(this, () => Run(Refresh()));
        yield return Refresh();
    }

    public override void OnViewDidAdd(ViewLoadEvent viewLoadEvent)
    {
        base.OnViewDidAdd(viewLoadEvent);
        SoundService.Instance.LoadAndPlay_Voice(ShopkeeperId, Greeting);
    }

    public int ageType => sale.ageType;

    /// <summary>All products of a reply: those of the month, the shop's, the gift bags.</summary>
    public static List<Magic> Products(JsonDictionary reply) => reply?.GetObject("lineup")?.dictionary is not { } lineup ? []
        : [.. new[] { "month", "shop", "gift_bag" }.SelectMany(group => lineup.GetObject(group).Objects()).Select(raw => new Magic(raw))];

    /// <summary>Asks what is sold. Each system has a list of its own.</summary>
    public static RpcCommand ListCall => ConfigService.Instance.General switch
    {
        { IsAndroid: true } => Commands.MagicShop.List_googleplay(),
        { IsIOS: true } => Commands.MagicShop.List_ios(),
        _ => Commands.MagicShop.List(),
    };

    IEnumerator Refresh() => Fetch(ListCall, Show);

    /// <summary>After a purchase, also one in a pop-up above this shop: what is sold may have changed, and there may be prizes.</summary>
    public void GoOn(MagicWeekPrize prizes) => Run(ProcessComplete(prizes));

    IEnumerator ProcessComplete(MagicWeekPrize prizes)
    {
        yield return Refresh();
        MagicPrizes.Show(prizes);
    }

    void Show(JsonObject body)
    {
        var reply = body.dictionary ?? new();
        sale.ageType = (int)reply.GetValue("age_type", 0);
        remainTime = reply.GetValue("buy_prize_rest_time", -1L);
        nextRemainTime = reply.GetValue("buy_next_prize_rest_time", 0L);
        campaignCount = reply.GetValue("magic_campaign_quantity", -1L);
        campaignEndDate = reply.GetValue("magic_campaign_end_date", "");
        magics = Products(reply);
        remainField.Setup(remainTime, nextRemainTime);
        zazuduText.Value = CampaignText() ?? StrHelper.ConvertStr("301113");
        ShowProducts();
    }

    // Null when none runs, or nobody knows until when.
    string CampaignText() => campaignCount >= 0 && campaignEndDate.Split(' ')[0].Split('-') is [var year, var month, var day]
        ? StrHelper.ConvertFormatStr("301419", year, month, day, campaignCount) : null;

    // Each kind has a title and a grid of its own, in the order in which they come.
    void ShowProducts()
    {
        foreach (var old in productList.Content.Children.Where(child => child != groupTemplate).ToArray()) old.Destroy();
        foreach (var group in magics.GroupBy(TitleOf))
        {
            var shown = groupTemplate.Copy(productList.Content);
            var title = shown.Find("Title");
            title.Active = group.Key != null;
            title.GetBelow<Text>().Value = StrHelper.ConvertStr(group.Key ?? "") ?? "";
            var grid = shown.Find("Grid");
            foreach (var magic in group) magicPrefab.Object.Copy(grid).Get<MagicBuyItemField>().Initialize(magic, sale.Buy);
        }
        emptyText.Active = magics.Count == 0;
    }

    static string TitleOf(Magic magic) => magic.product_type switch { 1 or 2 => "301115", MagicSale.Constants.TypeSet => "301116", _ => null };

    void ShowWeekPrizes(JsonObject body)
    {
        var prizes = new MagicWeekPrize(body.dictionary ?? new());
        remainField.Setup(remainTime = prizes.buyPrizeRestTime, nextRemainTime);
        ViewService.Instance.AddModalView(new MagicBuyPrivilegePopUp.Context { magicWeekPrize = prizes, windowType = MagicBuyPrivilegePopUp.Constants.TypeConfirmation });
    }

    void ShowMagic() => magicText.Value = NumberText.Resource(UserService.Instance.resource.magic);

    // The home screen right below is built anew; whatever else the player came from goes on as it was.
    void OnClickEndButton()
    {
        RemoveSelf();
        if (ViewService.Instance.GetViews<ViewBase>() is [] or [HomeView]) ViewService.Instance.ChangeView(new HomeView.Context());
        context?.onCloseEvent?.Invoke();
    }
}
