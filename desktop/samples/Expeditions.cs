using Tarnesk;
using Tarnesk.Models;
using Commands = Tarnesk.Commands;

namespace Desktop;

public static partial class Samples
{
    const long FirstExpedition = 1;

    // With a deck under way.
    static QuestExpedition Away(QuickStart game)
    {
        var known = new QuestExpedition(game.Ask(Commands.Expedition.GetExpeditionList()).dictionary);
        if (known.status.Count > 0) return known;
        var area = known.expeditions.First(area => area.expeditionId == $"{FirstExpedition}");
        game.Ask(Commands.Expedition.Depart(FirstExpedition, 0, area.needMoney));
        return new(game.Ask(Commands.Expedition.GetExpeditionList()).dictionary);
    }

    static ViewContext ExpeditionImmediatePopUp(QuickStart game) =>
        Away(game) is var expedition ? new ExpeditionImmediatePopUp.Context { questExpedition = expedition, status = expedition.status[0] } : null!;

    static ViewContext ExpeditionForcingTerminationPopUp(QuickStart game) =>
        Away(game) is var expedition ? new ExpeditionForcingTerminationPopUp.Context { questExpedition = expedition, status = expedition.status[0] } : null!;

    static ViewContext ExpeditionResultView(QuickStart game)
    {
        Away(game);
        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        return new ExpeditionResultView.Context { expeditionFinish = new(game.Ask(Commands.Expedition.Complete(FirstExpedition)).dictionary) };
    }
}
