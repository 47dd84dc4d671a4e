using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The present that comes with bought magic, and for how many days it still comes.</summary>
public class HomeMagicPresentView : ViewBase
{
    public class Context : ViewContext
    {
        /// <summary>Asked for when it is not given.</summary>
        public MagicPresentData data;
        public Action onCloseAction = () => { };
    }

    [Scene] Image itemIcon;
    [Scene] Text magicQuantity, itemQuantity, itemName, limitDate10, limitDate1;
    [Scene] Button closeButton;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var data = context.data;
        if (data == null) yield return Fetch(Commands.MagicPresent.GetData(), body => data = new(body.dictionary), "データの取得に失敗しました");
        if (data == null) yield break;

        magicQuantity.Value = StrHelper.ConvertFormatStr("300891", data.magicQuantity);
        itemIcon.Sprite = AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(data.iconId)) ?? itemIcon.Sprite;
        itemQuantity.Value = $"×{data.itemQuantity}";
        itemName.Value = data.itemName;
        limitDate10.Value = $"{data.remainingDays / 10 % 10}";
        limitDate1.Value = $"{data.remainingDays % 10}";
        closeButton.Clicked += () => Close(() =>
        {
            if (data.isExpired) ViewService.Instance.AddModalView(new HomeMagicPresentFinishView.Context { onCloseAction = context.onCloseAction });
            else context.onCloseAction();
        });
    }
}

/// <summary>The present came for the last time. It can be bought again.</summary>
public class HomeMagicPresentFinishView : ViewBase
{
    public class Context : ViewContext
    {
        public Action onCloseAction = () => { };
    }

    const string Failure = "データの取得に失敗しました";

    [Scene] Button buyButton, closeButton;

    Context context;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        context = viewLoadEvent.GetContext<Context>();
        buyButton.Clicked += () => Run(Fetch(MagicView.ListCall, Open, Failure));
        closeButton.Clicked += Leave;
        yield break;
    }

    void Open(JsonObject body)
    {
        var present = MagicView.Products(body.dictionary).Find(magic => magic.present);
        if (present == null) TipsHelper.Instance.OpenTip("いまは、贈りものを扱っていません");
        else ViewService.Instance.AddModalView(new MagicPresentDetailView.Context { isOpenedFromMagicView = false, magic = present, ageType = (int)body.dictionary.GetValue("age_type", 0), onCloseAction = Leave });
    }

    void Leave() => Close(context.onCloseAction);
}
