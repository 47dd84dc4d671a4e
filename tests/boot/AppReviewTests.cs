using static Tarnesk.AppReviewType;

namespace Tests.Boot;

[Collection("game")]
public class AppReviewTests
{
    [Fact]
    public void EachKindIsAskedOnceAndNoneAfterALastingRefusal()
    {
        using var game = new Game();
        game.Enter();
        var service = AppReviewService.Instance;
        service.Reserve(GetCard);
        service.Reserve(GetCard);
        Assert.True(service.CheckReserved(GetCard));
        service.Achivement(GetCard);
        Assert.Equal((false, false, true), (service.CheckReserved(GetCard), service.CheckReviewable(GetCard), service.CheckReviewable(CardLove)));

        int closed = 0;
        foreach (var isLast in new[] { false, true })
        {
            service.OpenView(CardLove, "雪", () => closed++);
            game.Until(() => game.Shown == "AppReviewView", "the question");
            Assert.StartsWith("雪", game.Text("mainText"));
            if (isLast) game.Tap("displayAgainToggle");
            game.Tap("noReviewButton");
            game.Until(() => game.Shown == "HomeView", "its end");
            Assert.Equal((false, !isLast), (service.CheckReviewable(CardLove), service.CheckReviewable(QuestClear)));
        }
        Assert.Equal(2, closed);
    }
}
