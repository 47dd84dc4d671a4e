using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    static ViewContext InformationView() => new InformationView.Context { Type = 1 };
    static ViewContext IntroductionView() => new IntroductionView.Context { Type = 2 };

    static ViewContext HomeWhiteDayPrizeView() => new HomeWhiteDayPrizeView.Context
    {
        prizeList = new EventPrize(Json.Deserialize("""{"prizes":[{"item_name":"星の菓子","quantity":3},{"item_name":"白い手袋","quantity":1}]}""").dictionary).prizeList,
    };
}
