using Tarnesk.Models;
using Tarnesk.Queries;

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
    public void SetAppInit(JsonDictionary body)
    {
        Get<Jobs>().Insert(body["jobs"]);
        SetJobAnimations(body);
        SetJobEquipmentLayers(body);
        SetJobEquipmentConvertibles(body);
        Get<SpecialSkills>().Insert(body["special_skills"]);
        Get<Queries.ActiveSkillsRange>().Insert(body["active_skills_range"]);
        Get<Queries.ActiveSkillCondition>().Insert(body["active_skill_condition"]);
        Get<Queries.ActiveSkillAttackType>().Insert(body["active_skill_attack_type"]);
        Get<Queries.ActiveSkillType>().Insert(body["active_skill_type"]);
        Get<Queries.ActiveSkillDistance>().Insert(body["active_skill_distance_type"]);
        Get<Queries.PassiveSkillConditionsType>().Insert(body["passive_skill_conditions_type"]);
        SetStatus(body, UserService.Instance.status);
    }

    /// <summary>What the checker of figures needs.</summary>
    public void SetAppInitForChecker(JsonDictionary body) => SetJobAnimations(body);

    void SetJobAnimations(JsonDictionary raw)
    {
        foreach (var (row, animation) in Rows(raw["job_animations"], "card_id", "job_id", "job_rank", "gender", "animation_name"))
        {
            row["frames"] = animation["frames"];
            row["loop"] = animation["loop"];
            Get<JobAnimations>().Insert(row);
        }
    }

    void SetJobEquipmentLayers(JsonDictionary raw)
    {
        foreach (var (row, order) in Rows(raw["job_equipment_layers"], "card_id", "job_id", "job_rank", "job_type", "gender", "side", "animation_name", "layer", "frame"))
        {
            row["order"] = order;
            Get<JobEquipmentLayers>().Insert(row);
        }
    }

    // A pair of ids leads to one id, or to a list with a part's id behind it.
    void SetJobEquipmentConvertibles(JsonDictionary raw)
    {
        foreach (var (baseId, value) in raw.GetObject("job_equipment_convertibles")?.dictionary ?? [])
        {
            var row = new JsonDictionary();
            row.AddObject("base_id", baseId);
            row["convertible_id"] = value is { IsCollection: true } ? value.collection.FirstOrDefault() : value;
            row["parts_id"] = value?.collection?.ElementAtOrDefault(1);
            Get<JobEquipmentConvertibles>().Insert(row);
        }
    }

    // Every way down through nested objects: its keys, under these names, and where it leads. One whose keys count from 0 may come as a list.
    static IEnumerable<(JsonDictionary Row, JsonObject End)> Rows(JsonObject nest, params string[] names)
    {
        if (names is not [var name, .. var deeper])
        {
            yield return ([], nest);
            yield break;
        }
        foreach (var (key, inner) in nest?.dictionary?.Select(member => (member.Key, member.Value)) ?? (nest?.collection ?? []).Select((inner, i) => ($"{i}", inner)))
            foreach (var (row, end) in Rows(inner, deeper))
            {
                row.AddObject(name, key);
                yield return (row, end);
            }
    }

    // What the same reply tells about the player.
    static void SetStatus(JsonDictionary raw, UserStatus status)
    {
        var maintenance = raw.GetValue("next_maintenance_time", "");
        if (maintenance != "False") status.nextMaintenanceTime = maintenance[^Math.Min(8, maintenance.Length)..];
        if (raw.GetObject("unread_login_bonus") is { } unread) status.isUnreadLoginBonus = (bool)unread;
        if (raw.GetObject("bgm_player_status") is { } music) status.bgmPlayerStatusList = [.. music.Objects().Select(row => new UserStatus.BgmPlayerStatus(row))];
        status.IsTs = raw.GetValue("is_ts", false);
        status.CheckPayParam = raw.GetValue("order_request_rate", "1_10");
        status.IsOpenExchangeKeyBonus = raw.GetValue("is_open_exchange_key_bonus", true);
        status.HeartTate = raw.GetValue("heart_rate", 30);
    }
}
