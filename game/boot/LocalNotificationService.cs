namespace Tarnesk;

/// <summary>Has the device tell the player what becomes ready while the game is closed. The settings screen holds a switch for each group.</summary>
public static class LocalNotificationService
{
    /// <summary>The tens are groups; a group is cancelled with all its members.</summary>
    public enum NotificationType
    {
        Ruby = 0,
        ExpecitionAll = 10, Expecition1, Expecition2, Expecition3, Expecition4,
        OniwabanAll = 20, Oniwaban1, Oniwaban2,
        Gacha = 30,
        PavilionAll = 40, Pavilion1, Pavilion2, Pavilion3, Pavilion4,
        GardenAll = 50, Garden1, Garden2, Garden3, Garden4,
        Storage = 60,
    }

    static readonly Dictionary<NotificationType, string> NotificationKeys = new()
    {
        [NotificationType.Ruby] = SaveDataKeys.SpNotificationRuby,
        [NotificationType.ExpecitionAll] = SaveDataKeys.SpNotificationExpedition,
        [NotificationType.OniwabanAll] = SaveDataKeys.SpNotificationOniwaban,
        [NotificationType.Gacha] = "",
        [NotificationType.PavilionAll] = SaveDataKeys.SpNotificationPavilion,
        [NotificationType.GardenAll] = SaveDataKeys.SpNotificationGarden,
        [NotificationType.Storage] = SaveDataKeys.SpNotificationStorage,
    };

    // Each has one place: for the deck, the building, the room.
    public static string RUBY_TITLE => StrHelper.ConvertStr("300335");
    public static string EXPECITION_TITLE => StrHelper.ConvertStr("300336");
    public static string ONIWABAN_TITLE => StrHelper.ConvertStr("300337");
    public static string GACHA_TITLE => StrHelper.ConvertStr("300338");
    public static string PAVILION_TITLE => StrHelper.ConvertStr("300339");
    public static string GARDEN_TITLE => StrHelper.ConvertStr("300340");

    static bool IsPhone => ConfigService.Instance.General.IsSP();
    static NotificationType GroupOf(NotificationType type) => type - (int)type % 10;

    /// <param name="title">The device shows the game's name in its place.</param>
    public static void SetLocalNotification(NotificationType notificationId, string title, string message, long secAfter)
    {
        if (IsPhone && notificationId is >= 0 and <= NotificationType.Storage && CheckOption(notificationId))
            NotificationPlugin.SendNotificationSecAfter((int)notificationId, "Tarnesk", message, (int)secAfter);
    }

    /// <summary>Does not ask the switches: what was scheduled before one was turned off goes too.</summary>
    public static void ClearLocalNotification(NotificationType notificationId)
    {
        if (!IsPhone) return;
        var members = Enum.GetValues<NotificationType>().Where(type => type != notificationId && GroupOf(type) == notificationId).DefaultIfEmpty(notificationId);
        foreach (var type in members) NotificationPlugin.CancelNotification((int)type);
    }

    public static bool CheckOption(NotificationType type) =>
        (bool)SaveDataService.Instance.GetValue(SaveDataKeys.SpNotificationAll) && (GroupOf(type) == NotificationType.Gacha || (bool)GetOption(GroupOf(type)));

    public static JsonObject GetOption(NotificationType type) => SaveDataService.Instance.GetValue(GetNotificationKey(type));
    public static void SetOption(NotificationType type, int val) => SaveDataService.Instance.SetValue(GetNotificationKey(type), val);
    public static string GetNotificationKey(NotificationType type) => NotificationKeys[type];
}

/// <summary>Stands in for the phone's own notifications, which a desktop lacks: it keeps what is scheduled and shows nothing.</summary>
public static class NotificationPlugin
{
    static readonly Dictionary<int, (string Title, string Message, DateTime At)> scheduled = [];

    public static IReadOnlyDictionary<int, (string Title, string Message, DateTime At)> Scheduled => scheduled;

    public static void SendNotificationSecAfter(int id, string title, string message, int seconds) => scheduled[id] = (title, message, DateTime.Now.AddSeconds(seconds));
    public static void CancelNotification(int id) => scheduled.Remove(id);
}
