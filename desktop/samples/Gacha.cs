using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    static ViewContext SummonsSelectView() => new SummonsSelectView.Context { needNumSingle = 1000, needNumMultiple = 9600, limitTime = "2026-04-03" };
    static ViewContext SummonsCheckDrawView() => new SummonsCheckDrawView.Context { needMagic = 9600, isMultiple = true };

    static ViewContext GachaCheckDrawView() => new GachaCheckDrawView.Context
    {
        needMagic = 9600, isShowDrawCardPrize = 1, drawCardPrize = 300, context = new() { gachaType = 1 }, gachaGeneration = new(Raw("{}")),
    };
}
