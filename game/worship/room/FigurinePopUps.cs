using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a piece is.</summary>
public class WorshipDetailPopUp : ConfirmView
{
    public class Context : ViewContext { [Needed] public Figurine figurine; }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var figurine = ((Context)viewLoadEvent.Context).figurine;
        Setup(figurine.figurineName, figurine.description, RemoveSelf, icon: WorshipReceiptView.IconOf(figurine));
    }
}

/// <summary>Whether a piece shall go back into the box.</summary>
public class WorshipReceiptView : ConfirmView
{
    public class Context : ViewContext { [Needed] public Figurine figurine; public Action onCloseEvent; }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = (Context)viewLoadEvent.Context;
        Setup("しまう", $"{context.figurine.figurineName}を箱に戻しますか？\n{context.figurine.description}", () => Close(context.onCloseEvent), RemoveSelf, IconOf(context.figurine));
    }

    internal static Sprite IconOf(Figurine figurine) =>
        AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetItemIconPath(ImageHelper.IdOf(figurine.iconId)));
}

/// <summary>Whether the whole room shall be emptied.</summary>
public class WorshipReceiptAllView : ConfirmView
{
    public class Context : ViewContext { public Action onCloseEvent; }

    protected override void Setup(ViewLoadEvent viewLoadEvent) =>
        Setup("すべてしまう", "この部屋のものを、\nすべて箱に戻しますか？", () => Close(viewLoadEvent.GetContext<Context>().onCloseEvent), RemoveSelf);
}
