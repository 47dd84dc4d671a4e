namespace Server.Calls;

/// <summary>Small questions that several events ask.</summary>
internal partial class DatedEvent
{
    public object ConfirmEffect() => new { };
    public object SetForce() => new { };
    public object GetTweetStatus() => new { tweetStatus = 0 };
    public object IsFirstAccess() => new { isFirstAccess = !Me.Of<Progress>().Events.ContainsKey(Id) };
    public object GetEventProgress() => new { eventCurrencyCounts = Won(Me, Mine) - Mine.Spent, totalEventCurrencyCounts = Won(Me, Mine) };
    public object IsCompleteMagicQuantity() => new { isComplete = false, magicCampaignQuantity = 0 };
}
