#nullable disable
using Tarnesk;
using Tarnesk.Battle;
using Tarnesk.Development;
using Tarnesk.Models;

namespace Tests;

[Collection("game")]
public class FigureTests
{
    static readonly Card Akari = new() { cardId = 10114002, jobId = 101, jobRank = 1, jobType = 1, gender = 2, rarity = 5, rarityUpped = true, weaponImageId = "110201" };

    [Fact]
    public void AHeroStandsOnTheScreen()
    {
        using var assets = new Assets().Begin();
        assets.Run(new AssetBundleLoadHelperBase().LoadWait([new("index_asset_unit_pause", isIndex: true)]));
        var figure = new SceneObject("figure").Add<UVAnimationTester>();
        figure.Object.MoveTo(null);
        figure.Play(Akari, 1);
        Assert.True(figure.GetIsLoading());
        assets.Client.Until(figure.CheckLoad);
        assets.Client.Host.Step(2);
        Assert.NotNull(figure.UVAnimator.Glow);
        assets.Client.Host.Draw();
        Assert.NotEqual(Color.Black, assets.Client.Host.PixelAt(new(0, 20)));
    }

    [Fact]
    public void ADeckStandsInItsFormation()
    {
        const string Scene = """
            template Unit3DManager object 1024x576
              .unit3DContainer 1024x576 @260,40
                *group unit3DPrefab 10x10
                  UVAnimationTester Figure 10x10
              .troopIconManager object 10x10
                group leader 10x10
                  image Mark{1..6} 20x20 @143,-60|34,-90|-74,-118|61,-10|-48,-40|-156,-68 color=gold
            """;
        using var assets = new Assets().Begin();
        assets.Run(new AssetBundleLoadHelperBase().LoadWait([new("index_asset_unit_pause", isIndex: true)]));
        var folder = Directory.CreateDirectory(Path.Combine(UserData.Folder, "scenes")).FullName;
        File.WriteAllText(Path.Combine(folder, "Unit3DManager.plexa"), Scene);
        var manager = new SceneLibrary(new BundleScenes(folder), typeof(ViewService).Assembly).Build("Unit3DManager").Get<Unit3DManager>();
        manager.Object.MoveTo(null);

        Card In(int slot, long id, bool leader = false) => new() { cardId = id, jobRank = 1, jobType = 1, slot = slot, leader = leader, weaponImageId = "110201" };
        var deck = new Deck(Json.Deserialize("""{"deck_index":1,"cards":[]}""").dictionary);
        deck.cards = [In(0, 10114002, true), In(3, 10122002), In(5, 10213001), In(1, 10513001), In(2, 10415001), In(4, 10314001)];
        assets.Run(manager.Set3DModel(deck));

        // Those behind come first, so that the others stand before them.
        var container = manager.Object.Find("unit3DContainer");
        Assert.Equal([3, 4, 5, 0, 1, 2], container.Children.Where(unit => unit.Active).Select(unit => Array.IndexOf(Unit3DManager.Constants.Positions, unit.Position)));
        string Leaders() => string.Concat(manager.Object.Find("leader").Children.Where(mark => mark.Active).Select(mark => mark.Name));
        Assert.Equal("Mark1", Leaders());

        (deck.cards[0].slot, deck.cards[3].slot) = (1, 0);
        assets.Run(manager.Change3DModel(deck, 0, 1));
        Assert.Equal(("Mark2", 6), (Leaders(), container.Children.Count(unit => unit.Active)));
        manager.Hide3DModel();
        Assert.Equal("", Leaders());
        manager.Show3DModel();
        Assert.Equal("Mark2", Leaders());
    }
}
