using Tarnesk.Models;

namespace Tarnesk;

/// <summary>A new week: how far the player came in the last one.</summary>
public class BattleTowerWeeklyResetPopUp : ViewBase
{
    public class Context : ViewContext
    {
        public BattleTowerTop.LastResult resultInfo;
        public string resetAt;
        public Action okClick;
    }

    [Scene] Button okButton, closeButton;
    [Scene] Text updateText, rankText, levelText, nameText, floorText;
    [Scene] Image charImage;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        okButton.Clicked += () => context.okClick?.Invoke();
        closeButton.Clicked += RemoveSelf;
        var last = context.resultInfo;
        levelText.Value = $"Lv.{UserService.Instance.status.level}";
        nameText.Value = last?.nickName ?? UserService.Instance.status.nickName;
        charImage.Sprite = TowerText.MyFace;
        floorText.Value = TowerText.OrNone("300425", last?.completeTowerNumber ?? 0);
        rankText.Value = TowerText.OrNone("300426", last?.rank ?? 0);
        updateText.Value = TowerText.ResetAt("300447", context.resetAt);
        yield break;
    }
}

/// <summary>A new day: the crew has rested and may be chosen anew.</summary>
public class BattleTowerDailyResetPopUp : ConfirmView
{
    public class Context : ViewContext
    {
        public string resetAt;
        public Action closeWindow;
    }

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        Setup("新しい朝", "派遣隊の傷が癒えました。\n今日の派遣隊を選びましょう。\n" + TowerText.ResetAt("300446", context.resetAt), () => Close(context.closeWindow));
    }
}

/// <summary>After the description, once.</summary>
public class BattleTowerNoticePopup : ConfirmView
{
    public class Context : ViewContext { public Action onCloseAction; }

    protected override void Setup(ViewLoadEvent viewLoadEvent) =>
        Setup("百層の塔", "塔に挑む人は、あなただけではありません。\n高く登って、番付に名を残しましょう。", () => Close(viewLoadEvent.GetContext<Context>().onCloseAction));
}

/// <summary>The tower was built anew while the player was in it.</summary>
public class BattleTowerTimeOverUpdateView : ConfirmView
{
    public class Context : ViewContext;

    protected override void Setup(ViewLoadEvent viewLoadEvent) =>
        Setup("塔の建てなおし", "新しい週になり、\n塔が建てなおされました。\n一層目から登りなおしましょう。", () => ViewService.Instance.ChangeView(new BattleTowerView.Context()));

    public static void Open() => ViewService.Instance.AddModalView(new Context());
}

/// <summary>What one does in the tower, page by page.</summary>
public class BattleTowerDescriptionPopUp : ViewBase
{
    public class Context : ViewContext { public Action onCloseAction; }

    [Scene] Button closeButton, pagerLeft, pagerRight;
    [Scene] ScrollRectFlicker scrollPager;
    [Scene] SceneObject pages;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeButton.Clicked += () => Close(viewLoadEvent.GetContext<Context>().onCloseAction);
        pagerLeft.Clicked += () => scrollPager.ScrollContentForcibly(scrollPager.PageIndex - 1);
        pagerRight.Clicked += () => scrollPager.ScrollContentForcibly(scrollPager.PageIndex + 1);
        scrollPager.afterMoveCallback += MoveEnd;
        scrollPager.Init();
        MoveEnd();
        yield break;
    }

    void MoveEnd() => (pagerLeft.Object.Active, pagerRight.Object.Active) = (scrollPager.PageIndex > 1, scrollPager.PageIndex < pages.Children.Count);
}

/// <summary>What is seen behind the screens: the foot of the tower, the clouds half way up, and the stars. The server counts them from 1.</summary>
static class TowerPlace
{
    static readonly string[] places = ["tower", "tower_clouds", "tower_stars"];

    /// <summary>Where it isn't known one stands at the foot.</summary>
    public static IEnumerator Show(int deckBackgroundId) => BackGroundService.Instance.ShowPlace(places.ElementAtOrDefault(deckBackgroundId - 1) ?? places[0]);
}

static class TowerText
{
    public const string Lost = "通信が途切れました。\nもう一度お試しください。";

    /// <summary>The player has climbed on another device meanwhile: the tower shows how high.</summary>
    public static void LookAgain()
    {
        Overtaken();
        ViewService.Instance.ChangeView(new BattleTowerView.Context());
    }

    /// <summary>The player's main hero, small.</summary>
    public static Sprite MyFace => UserService.Instance.mainCard is { } hero
        ? AssetBundleService.Instance.LoadAsset<Sprite>(ImageHelper.GetCardIconSPath(hero.mainCardId, hero.mainCardRarity, (int)hero.mainCardColorType, hero.jobRank)) : null;

    /// <summary>A floor or a rank; dashes below 1.</summary>
    public static string OrNone(string textId, long number) => StrHelper.ConvertFormatStr(textId, number > 0 ? number : "--");

    /// <summary>Empty when the date can't be read.</summary>
    public static string ResetAt(string textId, string date) => DateTime.TryParse(date, CultureInfo.InvariantCulture, out var at)
        ? StrHelper.ConvertFormatStr(textId, $"{at:yyyy}", $"{at:MM}", $"{at:dd}", $"{at:HH}") : "";
}
