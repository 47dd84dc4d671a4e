using Tarnesk;
using Tarnesk.Models;
using Tests.Core;
using static Tarnesk.LocalNotificationService;

namespace Tests.Boot;

[Collection("game")]
public sealed class LocalNotificationTests : IDisposable
{
    readonly Services services = new();

    public LocalNotificationTests()
    {
        StrHelper.LoadContent("""[{"strKey":"300336","strValue":"deck {0} is back"},{"strKey":"300012","strValue":"one"}]""");
        // Screens that were played before have left theirs.
        CancelAll();
    }

    public void Dispose()
    {
        CancelAll();
        services.Dispose();
    }

    static void CancelAll()
    {
        foreach (var id in NotificationPlugin.Scheduled.Keys.ToList()) NotificationPlugin.CancelNotification(id);
    }

    [Fact]
    public void SwitchesKeepBackAndGroupsCancelTheirMembers()
    {
        SetOption(NotificationType.ExpecitionAll, 0);
        foreach (var type in new[] { NotificationType.Expecition2, NotificationType.Gacha, NotificationType.Pavilion1, NotificationType.Pavilion4, (NotificationType)70 })
            SetLocalNotification(type, "", "x", 60);
        Assert.Equal([30, 41, 44], NotificationPlugin.Scheduled.Keys.Order());
        ClearLocalNotification(NotificationType.PavilionAll);
        Assert.Equal([30], NotificationPlugin.Scheduled.Keys);

        SaveDataService.Instance.SetValue(SaveDataKeys.SpNotificationAll, 0);
        ClearLocalNotification(NotificationType.Gacha);
        SetLocalNotification(NotificationType.Gacha, "", "x", 60);
        Assert.Empty(NotificationPlugin.Scheduled);
    }

    [Fact]
    public void ExpeditionsAnnounceTheirReturn()
    {
        SetLocalNotification(NotificationType.Expecition4, "", "old", 60);
        List<QuestExpedition.Status> away = [.. new[]
        {
            """{"tab_id":1,"rest_time":90,"deck":{"deck_index":0}}""", """{"tab_id":2,"rest_time":90,"deck":{"deck_index":9}}""",
            """{"tab_id":3,"rest_time":0,"deck":{}}""", """{"tab_id":4,"rest_time":90}""",
        }.Select(json => new QuestExpedition.Status(Json.Deserialize(json).dictionary))];
        QuestExpedition.LocalNotificationExpeditions(away);
        Assert.Equal([(11, "deck one is back"), (12, "deck 10 is back")], NotificationPlugin.Scheduled.Select(entry => (entry.Key, entry.Value.Message)).Order());
    }
}
