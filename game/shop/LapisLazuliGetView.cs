namespace Tarnesk;

/// <summary>How much lapis lazuli the player has gained, and has now.</summary>
public class LapisLazuliGetView : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public Models.LapisLazuli lapisLazuliInfo;
        public Action closeClick;
    }

    [Scene] Button closeButton;
    [Scene] Image iconImage;
    [Scene] Text getQuantity, nowQuantity, addQuantity;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var lapis = context.lapisLazuliInfo;
        closeButton.Clicked += () => Close(context.closeClick);
        getQuantity.Value = $"×{lapis.addQuantity}";
        getQuantity.Color = lapis.color == Models.Card.LapisLazuli.ColorTypeYellow ? Models.Card.LapisLazuli.GetColorCode(lapis.color) : Color.White;
        nowQuantity.Value = $"{lapis.nowQuantity}";
        addQuantity.Value = $"(+{lapis.addQuantity})";
        if (AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(lapis.iconId)) is { } icon) iconImage.Sprite = icon;
        yield break;
    }
}
