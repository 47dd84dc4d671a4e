using static Tarnesk.Models.HomeReport.Constants;

namespace Tests;

[Collection("game")]
public class DestinationTests
{
    [Fact]
    public void ACodeLeadsToItsPlaceOrSaysWhyItIsClosed()
    {
        using var game = new Game();
        game.Enter();
        Assert.Null(Destination.Of(0));
        Assert.Null(Destination.Of(TypeDestinationStorage));
        var status = UserService.Instance.status;
        status.garden = new(Json.Deserialize("""{"state":"1"}""")!.dictionary!);
        status.isCardGiftOpened = false;
        var tips = new List<string>();
        GlobalEvent.TipsEvent += tips.Add;
        Destination.Of(TypeDestinationGarden).Open();
        Destination.Of(TypeDestinationCardGift).Open();
        GlobalEvent.TipsEvent -= tips.Add;
        Assert.Equal(["改装中のため移動不可", "本編1部1章5話完了で開放"], tips);
        Assert.Equal("HomeView", game.Shown);

        // A board has rows of its own.
        Assert.Equal("本殿へ", Destination.Of(45, new Dictionary<int, Destination> { [45] = Destination.To("本殿へ", "HomeView") }).Label);
        Destination.Of(TypeDestinationCardCollection).Open();
        game.Until(() => game.Shown == "CardCollectionView", "the card book");
        Destination.Of(44, BoardDestinations.All).Open();
        game.Until(() => game.Shown == "Event18022801StoryView" && game.Play.IsIdle, "the story of the second side");
        Assert.Equal(2, QuestBranchModel.Instance.TabId);
    }
}
