namespace Server.Calls;

sealed class Mission : CallGroup
{
    Tally Tally => Me.Of<Tally>();

    internal override object InUser => new { mission = new { attainsCount = Server.Mission.Waiting(Me).Count() } };

    public object GetAttainsCount() => Server.Mission.Waiting(Me).Count();

    /// <summary>What was received for good is no longer shown: the page opens with what is new.</summary>
    public object Update() => Server.Mission.All(Me).Where(mission => mission.Kind != MissionKind.Special || !mission.IsRewarded(Me)).Select(Json);

    /// <summary>What finds no room stays a mission until there is some.</summary>
    public object Confirm(int[] ids)
    {
        var before = Me.Roster.LastSeq;
        return new { missionList = Server.Mission.Waiting(Me).Where(mission => ids.Contains(mission.Id)).ToList().Select(Reward).ToList(), cardSeqIds = Me.JoinedSince(before) };
    }

    object Reward(Server.Mission mission)
    {
        if (!Me.HasRoom(mission.Gives))
        {
            var isCard = mission.Gives.All.Any(good => good.Kind is "hero" or "crow" && good.Room(Me) < good.Count);
            return Wire.Join(Json(mission), new { itemLimit = !isCard, cardLimit = isCard });
        }
        Tally.RewardedOf(mission.Kind).Add(mission.Id);
        Me.Receive(mission.Gives);
        if (mission.Kind == MissionKind.Daily) Me.Count("missions");
        // What is in the purse has no end any more.
        return Wire.Join(Json(mission), new { hasExpireDate = 0, expireDate = "" });
    }

    object Json(Server.Mission mission) => Wire.Join(mission.Gives.Numbered(World), new
    {
        missionId = mission.Id,
        description = mission.Text,
        missionType = (int)mission.Kind,
        categoryType = mission.Sign,
        hasExpireDate = mission.Until == null ? 0 : 1,
        expireDate = mission.Until?.Wire() ?? "",
        attained = mission.IsAttained(Me),
        confirmed = mission.IsRewarded(Me),
        keepCount = mission.IsAttained(Me) ? mission.Need : Tally.Of(Me, mission),
        needCount = mission.Need,
    });
}
