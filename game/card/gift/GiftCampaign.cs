namespace Tarnesk;

/// <summary>A time in which gifts count for more: 0 none, 1 to 3 its kind.</summary>
public static class GiftCampaign
{
    public const int CampaignType1 = 1, CampaignType2 = 2, CampaignType3 = 3;

    /// <summary>The reply is an object, or a list of what the player may do and of the campaign.</summary>
    public static int Read(JsonObject result)
    {
        if (result?.collection is not { } list) return (int)(result?.dictionary?.GetValue("campaign_type", 0) ?? 0);
        if (list.ElementAtOrDefault(0)?.dictionary is { } user)
        {
            TakeOpened(user.GetObject("user_open")?.dictionary);
            TakeOpened(user);
        }
        return (int)(list.ElementAtOrDefault(1)?.dictionary?.GetValue("campaign_type", 0) ?? 0);
    }

    static void TakeOpened(JsonDictionary raw)
    {
        if (raw?.GetObject("is_card_gift_opened") is { } isOpened) UserService.Instance.status.isCardGiftOpened = (bool)isOpened;
    }
}
