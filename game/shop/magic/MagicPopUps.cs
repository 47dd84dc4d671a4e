using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The purchase is confirmed.</summary>
public class MagicCompPopUp : ConfirmView
{
    public delegate void OnCompEvent();

    public class Context : ViewContext
    {
        public OnCompEvent onCompButton;
        [Needed] public Magic data;
    }

    const string Sound = "_10720001";

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var magic = context.data;
        bool isSet = magic.product_type is MagicSale.Constants.TypeSet or MagicSale.Constants.TypeBag;
        Setup("ありがとうございます", isSet
            ? $"{StrHelper.ConvertStr("301100")}{magic.name}{StrHelper.ConvertStr("301101")}"
            : StrHelper.ConvertFormatStr("301102", magic.bargain ? magic.newQuantity : magic.quantity), () => Close(() => context.onCompButton?.Invoke()),
            icon: isSet ? null : AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(Currency.Magic.ItemId)));
        SoundService.Instance.PlaySe(Sound);
    }
}

/// <summary>The same without a word on what was bought.</summary>
public class MagicCompPopUpIPA : ConfirmView
{
    public class Context : ViewContext { public MagicCompPopUp.OnCompEvent onCompButton; }

    protected override void Setup(ViewLoadEvent viewLoadEvent) =>
        Setup("ありがとうございます", "購入が完了しました。", () => Close(() => viewLoadEvent.GetContext<Context>().onCompButton?.Invoke()));
}

/// <summary>How much of the player's magic was bought, and how much was given.</summary>
public class MagicDetailPopUp : ViewBase
{
    public class Context : ViewContext { public Action onCloseEvent; }

    [Scene] Text titlePayMagicCountText, titlefreeMagicCountText;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += () => Close((viewLoadEvent.Context as Context)?.onCloseEvent);
        var (mine, unit) = (UserService.Instance.resource, StrHelper.ConvertStr("300686"));
        (titlePayMagicCountText.Value, titlefreeMagicCountText.Value) = ($"{mine.pay}{unit}", $"{mine.free}{unit}");
        yield break;
    }
}

/// <summary>A long notice to read. Its words stand in the scene file.</summary>
public abstract class MagicLawView : ViewBase
{
    [Scene] Text androidText;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += RemoveSelf;
        var words = androidText.Object;
        words.Size = words.Size with { Y = androidText.PreferredSize(words.Size.X).Y };
        yield break;
    }
}

public class MagicSettlementLawView : MagicLawView { public class Context : ViewContext; }
public class MagicTransactionLawView : MagicLawView { public class Context : ViewContext; }

/// <summary>Below or above the age from which one pays without asking.</summary>
public class AgeCheckView : ConfirmView
{
    public delegate void OnCloseWindow(int ageType);

    public class Context : ViewContext { public OnCloseWindow onCloseWindow; }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        Setup("年齢の確認", "はじめてのお買いものの前に、\n年齢を教えてください。", () => Answer(MagicSale.Constants.AgeTypeAbove), () => Answer(MagicSale.Constants.AgeTypeBelow));
        NameAnswers("十八歳以上", "十八歳未満");
        void Answer(int band) => Close(() => viewLoadEvent.GetContext<Context>().onCloseWindow?.Invoke(band));
    }
}

/// <summary>The young ask at home first.</summary>
public class ConsentCheckView : ConfirmView
{
    public delegate void OnCloseWindow();

    public class Context : ViewContext { public OnCloseWindow onCloseWindow, onRefuse; }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("保護者の同意", "十八歳未満の方のお買いものには、\n保護者の方の同意がいります。\n同意をもらっていますか？", () => Close(() => context.onCloseWindow?.Invoke()), () => Close(() => context.onRefuse?.Invoke()));
    }
}

/// <summary>A purchase has failed.</summary>
public class BuyFailsPopUp : ConfirmView
{
    public class Context : ViewContext;

    protected override void Setup(ViewLoadEvent viewLoadEvent) => Setup("お知らせ", "購入できませんでした。\n品が変わったか、手持ちが足りません。", RemoveSelf);
}
