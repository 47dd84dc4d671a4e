namespace Tests;

/// <summary>Many servers write an object without members as an empty list.</summary>
[Collection("game")]
public class EmptyReplyTests
{
    [Fact]
    public void WhereThereIsNothingYetAScreenIsEmptyAndOpensAllTheSame()
    {
        using var game = new Game();
        game.Enter();
        foreach (var (call, screen) in new[]
                 {
                     ("CardBook.get_cards3", "CardCollectionView"), ("ScenarioCollection.get_scenario_collections", "ScenarioCollectionView"),
                     ("Report.get_reports", "HomeInformationPopUp"), ("Facility.get_all_buildings", "FacilityView"),
                 })
        {
            game.Server.Trouble.Bodies[call] = "[]";
            game.Open(screen);
            Assert.Equal(screen, game.Shown);
            game.Play.CloseOthers();
        }
    }
}
