using Tarnesk.Models;

namespace Tarnesk;

/// <summary>The tables that the server sends once with every login, each known by its class.</summary>
public class MasterService : SingletonComponent<MasterService>
{
    readonly Dictionary<Type, Query> m_queries = [];

    /// <summary>Empty before the login.</summary>
    public T Get<T>() where T : Query, new()
    {
        if (!m_queries.TryGetValue(typeof(T), out var query)) m_queries[typeof(T)] = query = new T();
        return (T)query;
    }

    public void Clear() => m_queries.Clear();

    /// <summary>Appends to the tables; who starts anew clears them first.</summary>
    public void SetAppInit(JsonDictionary body) => SetStatus(body, UserService.Instance.status);

    // What the same reply tells about the player.
    static void SetStatus(JsonDictionary raw, UserStatus status)
    {
        var maintenance = raw.GetValue("next_maintenance_time", "");
        if (maintenance != "False") status.nextMaintenanceTime = maintenance[^Math.Min(8, maintenance.Length)..];
        if (raw.GetObject("unread_login_bonus") is { } unread) status.isUnreadLoginBonus = (bool)unread;
        if (raw.GetObject("bgm_player_status") is { } music) status.bgmPlayerStatusList = [.. music.collection.Select(row => new UserStatus.BgmPlayerStatus(row.dictionary))];
        status.IsTs = raw.GetValue("is_ts", false);
        status.CheckPayParam = raw.GetValue("order_request_rate", "1_10");
        status.IsOpenExchangeKeyBonus = raw.GetValue("is_open_exchange_key_bonus", true);
        status.HeartTate = raw.GetValue("heart_rate", 30);
    }
}
