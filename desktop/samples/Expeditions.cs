using Tarnesk;
using Tarnesk.Models;
using Commands = Tarnesk.Commands;

namespace Desktop;

public static partial class Samples
{
    const long FirstExpedition = 1;
    const int SpareDeck = 1;

    // With a deck under way that no quest needs.
    static QuestExpedition Away(QuickStart game)
    {
        QuestExpedition Ask() => new(game.Ask(Commands.Expedition.GetExpeditionList()).dictionary);
        var expedition = Ask();
        if (expedition.status.Count == 0)
        {
            // Other samples leave the heroes tired, or busy in the town.
            game.Server.Change(me =>
            {
                me.Decks[SpareDeck].Slots = new long[6];
                foreach (var hero in me.Roster.Heroes) hero.Soul = Server.Owned.MaxSoul;
                new Server.Expeditions(me).Prepare();
                return true;
            });
            var area = expedition.expeditions.First(area => area.expeditionId == $"{FirstExpedition}");
            game.Ask(Commands.Expedition.Depart(FirstExpedition, SpareDeck, area.needMoney));
            expedition = Ask();
        }
        foreach (var away in expedition.status) away.endTime = game.World.Clock.Now.AddSeconds(away.restTime);
        return expedition;
    }

    static ViewContext ExpeditionImmediatePopUp(QuickStart game) =>
        Away(game) is var expedition ? new ExpeditionImmediatePopUp.Context { questExpedition = expedition, status = expedition.status[0] } : null!;

    static ViewContext ExpeditionForcingTerminationPopUp(QuickStart game) =>
        Away(game) is var expedition ? new ExpeditionForcingTerminationPopUp.Context { questExpedition = expedition, status = expedition.status[0] } : null!;

    // A great success.
    static ViewContext ExpeditionResultView(QuickStart game)
    {
        Away(game);
        game.Server.Clock.Advance(TimeSpan.FromDays(1));
        game.Server.Change(me => me.Of<Server.Tally>().Counts["expeditions"] = Enumerable.Range(0, 100).First(count => Server.Luck.Of(100, (int)FirstExpedition, count + 1) == 0));
        return new ExpeditionResultView.Context { expeditionFinish = new(game.Ask(Commands.Expedition.Complete(FirstExpedition))["result"].dictionary) };
    }
}
