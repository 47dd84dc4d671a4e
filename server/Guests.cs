namespace Server;

/// <summary>Accounts without a publisher's login, in a small protocol of their own. All of them lead to the one player of this server.</summary>
static class Guests
{
    const string RestoreCode = "SAKURA-2025";

    public static object Answer(string function, Player player, Func<string> openSession) => function switch
    {
        "create" => Good(new { guestId = "guest-" + SampleServer.UserId, loginToken = Guid.NewGuid().ToString("N"), restoreCode = RestoreCode }),
        "create_code" => Good(new { linkageCode = Random.Shared.Next(10_000_000, 99_999_999).ToString("0000 0000"), expireAt = Clock.Now.AddHours(1).Wire()[..16] }),
        "confirm_code" => Good(new { player.Profile.Nickname }),
        "link" => Good(new { overwrite = "false" }),
        "login" => Good(new { userId = SampleServer.UserId, sessionId = openSession() }),
        _ => new { result = "NG", errorCode = 6 },
    };

    static object Good(object body) => new { result = "OK", body };
}
