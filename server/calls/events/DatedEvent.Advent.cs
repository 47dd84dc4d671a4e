using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>A few battles fill the gauge, which opens the way for a day.</summary>
internal partial class DatedEvent
{
    private const int AdventBattles = 5;

    private void AddAdvent(JsonNode data, Standing standing)
    {
        var boost = Math.Min(AdventBattles, Battles(Me) - Math.Max(standing.BattlesBefore, standing.BattlesAtAdvent));
        data["status_code"] = 1;
        data["event_item_id"] = PointItem;
        data["quantity"] = Won(Me, standing) - standing.Spent;
        data["boost_point"] = boost;
        data["use_type"] = standing.AdventAt == Clock.Today ? 3 : boost == AdventBattles ? 2 : 1;
        data["use_title"] = "降臨の刻";
        data["description"] = $"戦いに{AdventBattles}回勝つと、降臨の道が一日だけ開きます。";
    }

    public object UsePoint()
    {
        var standing = Mine;
        if (standing.AdventAt == Clock.Today || Battles(Me) - Math.Max(standing.BattlesBefore, standing.BattlesAtAdvent) < AdventBattles) return new { statusCode = 2 };
        (standing.AdventAt, standing.BattlesAtAdvent) = (Clock.Today, Battles(Me));
        return new { statusCode = 1 };
    }
}
