using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A product of the premium shop, of every kind: plain, for beginners, reduced, a set of things, or one that brings a present each day.</summary>
public class MagicBuyItemField : Component
{
    const int Beginners = 2, Day = 86400;

    [Scene] RawImage itemImage;
    [Scene] Text itemName, noteText, needPoint, badgeText;
    [Scene] Button changeButton, detailButton;

    Magic magic;

    /// <summary>Its picture follows when it has come.</summary>
    public void Initialize(Magic magic, Action<Magic> onClickChange)
    {
        this.magic = magic;
        bool isSet = magic.product_type == MagicSale.Constants.TypeSet;
        (itemName.Value, noteText.Value, needPoint.Value) = (NameOf(magic), NoteOf(magic), PriceOf(magic));
        badgeText.Value = BadgeOf(magic) ?? "";
        badgeText.Object.Parent.Active = badgeText.Value != "";
        changeButton.Usable = MagicSale.Terms(magic) != null && (magic.present ? magic.isPresentBuy : magic.isBuy == 1);
        changeButton.Clicked += () => onClickChange(magic);
        detailButton.Object.Active = magic.present;
        detailButton.Clicked += () => ViewService.Instance.AddModalView(new MagicPresentDetailView.Context { magic = magic });
        if (!magic.present) changeButton.StandAlone(detailButton);
        if (magic.gameImageUrl is not (null or "" or "0")) Run(LoadPicture());
    }

    // What the same price brings otherwise, and now.
    static string NameOf(Magic magic) => magic is ({ bargain: true } or { iconType: Beginners }) and { pay_quantity: > 0, newQuantity: > 0 }
        ? $"{magic.name} {magic.pay_quantity}→{StrHelper.ConvertFormatStr("300457", magic.newQuantity)}" : magic.name;

    public static string PriceOf(Magic magic) => ConfigService.Instance.General.IsSP() ? $"¥{magic.price}" : $"{magic.price}ポイント";

    /// <summary>Until when, how often still, for how many days: what the player should know before it is too late.</summary>
    public static string NoteOf(Magic magic) => magic switch
    {
        { present: true, presentLimitTime: >= Day } => $"贈りものは、あと{magic.presentLimitTime / Day}日",
        { present: true } => magic.presentLimitTime > 0 ? "贈りものは、今日まで" : "買った日から、毎日届きます",
        { iconType: Beginners } => EndOf(magic.note),
        { limitQuantity: > 0 } => $"今週 {magic.purchased}/{magic.limitQuantity}",
        _ => magic.Words,
    };

    // "2018-04-30 23:59:59"
    static string EndOf(string note) => note?.Split(' ') is [var date, var time] && date.Split('-') is [var year, var month, var day] && time.Split(':') is [var hour, var minute, var second]
        ? StrHelper.ConvertFormatStr("301412", year, month, day, hour, minute, second) : StrHelper.ConvertStr("301413");

    static string BadgeOf(Magic magic) => magic switch
    {
        { iconType: Beginners } => "はじめの方へ",
        { present: true } => "毎日の贈りもの",
        _ when int.TryParse(magic.saleType, out int share) && share is > 0 and < 100 => share % 10 == 0 ? StrHelper.ConvertStr($"{301315 + share / 10}") : $"{share}%",
        _ => null,
    };

    IEnumerator LoadPicture() => AssetBundleService.Instance.LoadExternalAsync(magic.gameImageUrl, picture =>
    {
        if (picture != null && itemImage.Object.Exists()) itemImage.Texture = picture;
    });
}
