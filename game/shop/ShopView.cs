using static Tarnesk.Models.Shop.Constants;

namespace Tarnesk;

/// <summary>Three shops under one roof, one of them shown at a time.</summary>
public class ShopView : ViewBase
{
    public class Context : ViewContext
    {
        public Action onCloseEvent;
        public int ShopType = TypeShopBaBai;
        /// <summary>The category on which that shop opens.</summary>
        public int TabType = TypeCategoryResource;
    }

    [Scene] Tabs _shopTopTab;
    [Scene] BaseShopView _giftShopView, _mysterShopView, _babaiShopView;

    BaseShopView[] shops;
    BaseShopView current;
    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        HeaderService.Instance.OnHeaderCloseEvent = OnClose;
        SoundService.Instance.AddLoadSe(["_10670001"]);
        shops = [_giftShopView, _mysterShopView, _babaiShopView];
        _shopTopTab.Setup(null, context.ShopType - 1);
        yield return Show(_shopTopTab.Selected, context.TabType);
        _shopTopTab.Setup(shop => Run(Show(shop, TypeCategoryResource)), _shopTopTab.Selected);
    }

    IEnumerator Show(int shop, int category)
    {
        if (shops[shop] == current) yield break;
        current = shops[shop];
        yield return current.OnInit(category);
    }

    void OnClose()
    {
        foreach (var shop in shops) shop.OnClickCloseButton();
        Close(context.onCloseEvent);
    }
}

/// <summary>One shop of the shop screen.</summary>
public abstract class BaseShopView : Component
{
    const long Welcome = 10240001, RareWelcome = 10240002;

    [Scene] UICharacter keeper;
    [Scene] protected Tabs tabs;
    [Scene] protected VostShopBuyItemWindowCircle itemWindow;

    /// <summary>Runs whenever the shop is to be shown. The category counts for the first time only.</summary>
    public abstract IEnumerator OnInit(int tabType);

    public virtual void OnClickCloseButton() { }

    // The player's own hero keeps the shop.
    protected override void Started() => keeper.ShowCharacter(Hero.mainCardId, Hero.jobRank);
    protected static void Greet() => SoundService.Instance.LoadAndPlay_Voice(Hero.mainCardId, Random.Shared.Next(1, 10) < 3 ? RareWelcome : Welcome);
    static Models.UserMainCard Hero => UserService.Instance.mainCard;
}
