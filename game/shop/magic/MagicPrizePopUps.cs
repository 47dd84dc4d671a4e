using Tarnesk.Models;

namespace Tarnesk;

/// <summary>What a purchase brings on top is shown one after the other: the present, the steps of the campaign, the prizes of the week.</summary>
public static class MagicPrizes
{
    public static void Show(MagicWeekPrize news)
    {
        if (news == null) return;
        var steps = new Queue<MagicWeekPrize.CampaignPrize>(news.campaignPrizes);
        if (news.magicPresentData is { itemId: not 0 } present) ViewService.Instance.AddModalView(new HomeMagicPresentView.Context { data = present, onCloseAction = ShowStep });
        else ShowStep();

        void ShowStep()
        {
            if (steps.TryDequeue(out var step)) ViewService.Instance.AddModalView(new MagicPurchaseCampaignPopup.Context { campaignPrize = step, onCloseAction = ShowStep });
            else if (news.prizes.Count > 0) ViewService.Instance.AddModalView(new MagicBuyPrivilegePopUp.Context { magicWeekPrize = news, windowType = MagicBuyPrivilegePopUp.Constants.TypeRemuneration });
        }
    }
}

/// <summary>What the purchases of a week bring on top: to look at before, or received.</summary>
public class MagicBuyPrivilegePopUp : PrizesViewBase
{
    public static class Constants { public const int TypeConfirmation = 0, TypeRemuneration = 1; }

    public class Context : ViewContext
    {
        public MagicWeekPrize magicWeekPrize;
        public int windowType;
        public Action onCloseAction;
    }

    const int Hero = 2;

    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var (title, words) = context.windowType == Constants.TypeConfirmation ? ("今週の特典", "今週はじめて魔石を買うと、もらえます。") : ("今週の特典", "お買い上げの特典を受け取りました。");
        Setup(title, words, context.magicWeekPrize?.prizes.Select(PrizeOf), context.onCloseAction);
    }

    static Prize PrizeOf(MagicWeekPrize.Prize prize) => prize.prizeType == Hero
        ? Prize.Hero(prize.cardId, prize.cardName, count: Math.Max(1, prize.quantity)) : Prize.Item(prize.itemId, prize.quantity, InTwoLines(prize.itemName), prize.itemIconId);

    /// <summary>What stands in brackets goes below.</summary>
    public static string InTwoLines(string name) => name?.IndexOfAny(['(', '（']) is > 0 and var at ? name.Insert(at, "\n") : name;
}

/// <summary>A step of the campaign that the player has reached. What it gives is told in pages of four lines.</summary>
public class MagicPurchaseCampaignPopup : ViewBase
{
    public class Context : ViewContext
    {
        [Needed] public MagicWeekPrize.CampaignPrize campaignPrize;
        public Action onCloseAction;
    }

    const int LinesOfPage = 4;

    [Scene] Text magicCount, achievement, items, notes;
    [Scene] Button lPager, rPager, closeButton;

    List<string> words;
    int page;

    int PageMax => Math.Max(1, (words.Count + LinesOfPage - 1) / LinesOfPage);

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        var context = viewLoadEvent.GetContext<Context>();
        var prize = context.campaignPrize;
        words = prize.words ?? [];
        (magicCount.Value, achievement.Value, notes.Value) = ($"{StrHelper.ConvertStr("300716")} {prize.needQuantity}", prize.title, prize.notes);
        lPager.Clicked += () => Show(page - 1);
        rPager.Clicked += () => Show(page + 1);
        closeButton.Clicked += () => Close(context.onCloseAction);
        Show(0);
        yield break;
    }

    void Show(int page)
    {
        this.page = Math.Clamp(page, 0, PageMax - 1);
        items.Value = string.Join('\n', words.Skip(this.page * LinesOfPage).Take(LinesOfPage));
        (lPager.Object.Active, rPager.Object.Active) = (this.page > 0, this.page < PageMax - 1);
    }
}
