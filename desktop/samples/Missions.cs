using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

static partial class Samples
{
    static Mission Done(int id, string more = "") => new(Json.Deserialize(
        $$"""{"mission_id":{{id}},"description":"クエストを{{id}}回クリアする","mission_type":1,"category_type":1,"attained":true,"confirmed":true,"money":1000,"magic":50,"item_id_1":16010001,"item_quantity_1":3,"need_count":1,"keep_count":1{{more}}}""").dictionary);
    static Mission Left(int id) => Done(id, ""","item_limit":true""");

    static ViewContext MissionView() => new MissionView.Context { selectGroupType = Tarnesk.MissionView.eGroupType.GroupDaily };
    static ViewContext MissionPrizeView() => new MissionPrizeView.Context { isReceive = true, missionInfo = Done(3) };
    static ViewContext MissionAllConfirmView() => new MissionAllConfirmView.Context { missionIds = [1, 2, 3, 4] };
    static ViewContext MissionReceivingAllView() => new MissionReceivingAllView.Context { getConfirmList = [Done(1), Done(2), Done(3), Done(4)] };
    static ViewContext MissionUnreceivingAllView() => new MissionUnreceivingAllView.Context { noGetConfirmList = [Left(5), Left(6)] };

    /// <summary>All that was done has been handed over.</summary>
    static void BeginnerMainPageViewMoment(QuickStart game)
    {
        game.Rest(4);
        while (game.Top is not Tarnesk.BeginnerMainPageView)
        {
            game.Top!.RemoveSelf();
            game.Rest(4);
        }
    }
}
