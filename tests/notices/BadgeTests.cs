namespace Tests.House;

[Collection("game")]
public class BadgeTests
{
    [Theory]
    [InlineData(BadgeAnimatorObject.Constants.TypeRankNew, "New"), InlineData(BadgeAnimatorObject.Constants.TypeRankMatu, "Matsu"), InlineData(7, null)]
    public void ABadgeShowsOneMarkUntilItIsStopped(int type, string? mark)
    {
        using var stage = new Interface();
        stage.Host.World.Movies = new(Content.MovieText, new Content().Sprite);
        var thing = ViewService.Library.Build(nameof(BadgeAnimatorObject));
        thing.MoveTo(null);
        stage.Host.Step(2);
        string? Seen() => thing.Find("animator")!.Children.SingleOrDefault(child => child.Get<Group>()!.Alpha > 0)?.Name;
        Assert.Null(Seen());

        var badge = thing.Get<BadgeAnimatorObject>()!;
        badge.Setup(0);
        badge.PlayAnimation();
        badge.Setup(type);
        badge.PlayAnimation();
        stage.Host.Step(5);
        Assert.Equal(mark, Seen());
        badge.StopAnimation();
        stage.Host.Step(3);
        Assert.Null(Seen());
    }

    [Theory]
    [InlineData("storage", "summer", "syukanzou_mc"), InlineData("tower", "summer", "karou_mc"), InlineData("storage", "winter", null)]
    public void AHouseMovesAsItsSeasonSays(string building, string season, string? movie)
    {
        using var stage = new Interface(("HouseVam", "template HouseVam movie\n  .vamPlayer\n  .list key=summer path=Vam/houses"));
        stage.Host.World.Movies = new(Content.MovieText, new Content().Sprite);
        var thing = ViewService.Library.Build(nameof(HouseVam));
        thing.MoveTo(null);
        var house = thing.Get<HouseVam>()!;
        house.ChangeAnimation(building, season);
        stage.Host.Step(2);
        Assert.Equal(movie, house.VamPlayer.linkageName);
        Assert.Equal(movie != null, house.VamPlayer.Valid);
    }
}
