using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Points bring the prizes of a ladder.</summary>
internal partial class DatedEvent
{
    public object GetEventData()
    {
        var standing = Mine;
        var next = Ladder.ElementAtOrDefault(standing.Steps);
        var reply = Wire.Node(new
        {
            nowQuantity = Won(Me, standing),
            nextQuantity = next is null ? 0 : next.Points - Won(Me, standing),
            action = "news/7",
            stageId = 2,
            eventEndTime = Clock.Left(Me.Calendar.EndOfWeek),
            isPeriod = true,
        });
        if (next is not null) reply["next_prize"] = Prize(next);
        AddAdvent(reply, standing);
        return reply;
    }

    public object GetEventPrizes(long type = 1) => Ladder.Select(Prize);

    private JsonNode Prize(Step step) => Wire.Join(step.Gives.First.Json(World), new
    {
        eventItemId = PointItem,
        Word,
        prizeId = step.Points,
        totalPoint = step.Points,
        received = Won(Me, Mine) >= step.Points ? 1 : 0,
        nowQuantity = Won(Me, Mine),
        pickupFlg = step == Ladder[^1] ? 1 : 0,
        tabCategory = step.Tab,
    });

    public object IsQuestPeriod() => new { isPeriod = true };
}
