using Tarnesk;
using Tarnesk.Models;

namespace Desktop;

public static partial class Samples
{
    static FacilityBuilding Hall(QuickStart game) => new(game.Ask(Tarnesk.Commands.Facility.GetBuilding("strategy")).dictionary);
    static List<Strategy> Strategies(QuickStart game) => [.. game.Ask(Tarnesk.Commands.Facility.GetStrategies()).collection.Select(raw => new Strategy(raw.dictionary))];

    static ViewContext StrategyAddStrategyPopUp(QuickStart game) => new StrategyAddStrategyPopUp.Context { data = Hall(game), strategies = Strategies(game) };
    static ViewContext StrategyAddConfirmationPopUp(QuickStart game) => new StrategyAddConfirmationPopUp.Context { data = Hall(game), strategy = Strategies(game)[1] };
    static ViewContext StrategyAddCompletionPopUp(QuickStart game) => new StrategyAddCompletionPopUp.Context { data = Strategies(game)[1] };
    static ViewContext StrategyUpPossessionCardPopUp(QuickStart game) => new StrategyUpPossessionCardPopUp.Context { data = Hall(game) };
    static ViewContext StrategyUpPossessionDeckPopUp(QuickStart game) => new StrategyUpPossessionDeckPopUp.Context { data = Hall(game) };
    static ViewContext StrategyUpPossessionEquipmentPopUp(QuickStart game) => new StrategyUpPossessionEquipmentPopUp.Context { data = Hall(game) };
    static ViewContext FacilityExpandCompletionPopUp() => new FacilityExpandCompletionPopUp.Context { expandType = Tarnesk.FacilityExpandCompletionPopUp.ExpandType.Card, before = 100, after = 110 };
}
