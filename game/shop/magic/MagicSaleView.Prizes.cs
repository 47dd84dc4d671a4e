namespace Tarnesk;

// What a purchase brings on top is shown one after the other: the present, the steps of the campaign, the prizes of the week.
public partial class MagicSaleView
{
    /// <summary>Each only once.</summary>
    protected void ShowPrizes()
    {
        var (news, steps) = (magicPrize, new Queue<Models.MagicWeekPrize.CampaignPrize>(magicPrize?.campaignPrizes ?? []));
        magicPrize = null;
        if (news == null) return;
        if (news.magicPresentData is { itemId: not 0 } present) ViewService.Instance.AddModalView(new HomeMagicPresentView.Context { data = present, onCloseAction = ShowStep });
        else ShowStep();

        void ShowStep()
        {
            if (steps.TryDequeue(out var step)) ViewService.Instance.AddModalView(new MagicPurchaseCampaignPopup.Context { campaignPrize = step, onCloseAction = ShowStep });
            else if (news.prizes.Count > 0) ViewService.Instance.AddModalView(new MagicBuyPrivilegePopUp.Context { magicWeekPrize = news, windowType = MagicBuyPrivilegePopUp.Constants.TypeRemuneration });
        }
    }
}
