namespace Server.Calls;

internal sealed class Mission : CallGroup
{
    internal override object InUser => new { mission = new { attainsCount = Attained(Me).Count() } };

    private static IEnumerable<Server.Mission> All(Player me) => me.World.Tables.Rows<Server.Mission>("missions");

    public static IEnumerable<Server.Mission> Attained(Player me)
    {
        var tally = me.Of<Tally>();
        return All(me).Where(mission => !tally.Rewarded.Contains(mission.Id) && tally.Of(me, mission.What) >= mission.Need);
    }

    public object GetAttainsCount() => Attained(Me).Count();

    public object Update() => All(Me).Select(Json);

    public object Confirm(int[] ids)
    {
        var rewarded = Attained(Me).Where(mission => ids.Contains(mission.Id)).ToList();
        var before = Me.Roster.LastSeq;
        foreach (var mission in rewarded)
        {
            Me.Of<Tally>().Rewarded.Add(mission.Id);
            Me.Receive(mission.Gives);
        }
        return new { missionList = rewarded.Select(Json), cardSeqIds = Me.JoinedSince(before) };
    }

    private object Json(Server.Mission mission)
    {
        var tally = Me.Of<Tally>();
        return Wire.Join(mission.Gives.Numbered(World), new
        {
            missionId = mission.Id,
            description = mission.Text,
            missionType = 1,
            categoryType = 1,
            attained = tally.Of(Me, mission.What) >= mission.Need,
            confirmed = tally.Rewarded.Contains(mission.Id),
            keepCount = Math.Min(mission.Need, tally.Of(Me, mission.What)),
            needCount = mission.Need,
        });
    }
}
