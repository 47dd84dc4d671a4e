using Desktop;

namespace Tests;

[Collection("game")]
public sealed class LessonTests : IDisposable
{
    readonly Game game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheGuideLeadsToTheTownAndAFirstWeaponThatCostsNothing()
    {
        game.Enter();
        int pieces = game.Server.Change(me =>
        {
            (me.Profile.Tutorials[6], me.Purse.Money) = (1, 0);
            me.Bag.Items.Clear();
            return me.Roster.Pieces.Count;
        });
        ViewService.Instance.ChangeView("HomeView");
        var player = new Newcomer(game.Play);
        player.Play(() => game.Shown == "FacilityView");
        player.Play(() => game.Shown == "SmithyDevisePopUp" && !TutorialService.Instance.already);
        Assert.Equal((pieces + 1, false), game.Server.Change(me => (me.Roster.Pieces.Count, me.Profile.Tutorials.ContainsKey(6))));
    }
}
