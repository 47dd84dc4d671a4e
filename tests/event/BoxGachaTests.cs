using Tarnesk.Models;

namespace Tests;

public sealed class BoxGachaTests
{
    [Theory]
    [InlineData(9, 5, false, false)]
    [InlineData(10, 5, true, false)]
    [InlineData(100, 9, true, false)]
    [InlineData(100, 10, true, true)]
    [InlineData(500, 0, false, false)]
    public void ADrawNeedsItsPriceAndEnoughPrizes(long material, long left, bool one, bool ten)
    {
        var box = new EventCommonBoxGachaHeadData(Json.Deserialize($$"""{"quantity":{{material}},"total_rest_quantity":{{left}}}""").dictionary);
        Assert.Equal((one, ten), (EventCommonBoxGachaBase<HomeView>.CanDraw(1, box), EventCommonBoxGachaBase<HomeView>.CanDraw(10, box)));
    }
}
