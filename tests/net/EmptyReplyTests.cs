namespace Tests;

/// <summary>Many servers write an object without members as an empty list.</summary>
[Collection("game")]
public class EmptyReplyTests
{
    [Theory, InlineData("[]"), InlineData("null")]
    public void WhereThereIsNothingYetAScreenIsEmptyAndOpensAllTheSame(string answer)
    {
        using var game = new Game();
        game.Enter();
        foreach (var (call, screen) in new[]
                 {
                     ("CardBook.get_cards3", "CardCollectionView"), ("ScenarioCollection.get_scenario_collections", "ScenarioCollectionView"),
                     ("Report.get_reports", "HomeInformationPopUp"), ("Facility.get_all_buildings", "FacilityView"),
                     ("Facility.get_all_pavilion_rooms", "PavilionView"), ("Mission.get_attains_count", "SuperMenuView"),
                 })
        {
            game.Server.Trouble.Bodies[call] = answer;
            game.Open(screen);
            Assert.Equal(screen, game.Shown);
            game.Play.CloseOthers();
        }
    }

    [Fact]
    public void WhoHasNoGiftsForADayLetsThePlayerInAllTheSame()
    {
        using var game = new Game(greets: Server.Greetings.Gifts);
        game.Server.Trouble.Bodies["LoginBonus.get_unread_info"] = "null";
        game.Enter();
        game.Play.Rest(1);
        Assert.Equal("HomeView", game.Shown);
    }

    // What was paid for is done, so the question doesn't stay to be answered twice, and nothing is shown that isn't known.
    [Theory, InlineData("true"), InlineData("null"), InlineData("[]"), InlineData("{}")]
    public void ADeedWhoseAnswerTellsNothingIsPaidOnceAndLeadsToWhereAllIsFetchedAnew(string answer)
    {
        using var game = new Game();
        game.Enter();
        game.Server.Change(me => me.Of<Server.Town>().Of("smithy").Level = Server.Smithy.Engraves);
        foreach (var (call, question, yes) in new[]
                 {
                     ("Facility.set_rune_magic", "SmithyEngraveMagicConfirmationPopUp", "confirmButton"),
                     ("Facility.skip_wait", "FacilityImmediateExecutionPopUp", "confirmButton"), ("Facility.upgrade_building", "FacilityBuildingLvUpPopUp", "confirmButton"),
                     ("Facility.produce", "SmithyConfirmationPopUp", "confirmButton"), ("Facility.produce_magic", "SmithyMagicConfirmationPopUp", "confirmButton"),
                     ("Synthesis.synthesize", "SynthesisCheckView", "synthesisButton"), ("Facility.expand_card_capacity", "StrategyUpPossessionCardPopUp", "confirmButton"),
                 })
        {
            game.Server.Trouble.Bodies[call] = answer;
            game.Open(question);
            ViewService.Instance.GetView<HomeView>()!.Object.Name = "before";
            game.TapOnTop(yes);
            game.Until(() => game.Shown == "HomeView" && ViewService.Instance.GetView<HomeView>()!.Object.Name != "before", $"the home screen after {call}");
        }
    }
}
