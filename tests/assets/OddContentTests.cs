#nullable disable
using Tarnesk;
using Tarnesk.Battle;
using Tarnesk.Vost;

namespace Tests;

/// <summary>What another content server may leave out of its tables.</summary>
[Collection("game")]
public class OddContentTests
{
    [Fact]
    public void TablesWithGapsAreReadAsFarAsTheyGo()
    {
        using var assets = new Assets(
            ("Furniture/Animations/1/1.prefab", "nonsense"),
            ("Vam/wrong.movie", "use Vam/gone\nmovie m"),
            ("Common/Etc/BgmSetting.json", """{"setting":[null,{"turning":1},{"name":"short","goto":1}]}"""),
            ("LoadingCharaBg/atlas_loading_chara_0.txt", """{"frames":{"none":null,"far":{"frame":{"x":9999,"y":0,"w":9,"h":9}},"near":{"frame":{"w":9,"h":9}},"turned":{"frame":{"w":9,"h":4},"rotated":true}}}""")).Begin();
        Assert.Equal("", assets.Client.Shown);
        Assert.Equal((true, false), (AssetCacheService_Vost.loadingSprites.ContainsKey("near"), AssetCacheService_Vost.loadingSprites.ContainsKey("far")));
        Assert.Equal(new(4, 9), AssetCacheService_Vost.loadingSprites["turned"].Size);

        // Movies and templates that can't be read are none.
        Assert.NotNull(assets.Load<string>("Furniture/Animations/1/1.prefab"));
        Assert.Null(assets.Load<SceneObject>("Furniture/Animations/1/1.prefab"));
        Assert.NotNull(assets.Load<byte[]>("Vam/wrong.bytes"));
        Assert.Null(UIVAMPlayer.GetMovieLinkageNames("Vam/wrong"));

        // The music repeats whole.
        var music = SoundService.Instance.SoundManager;
        music.RegisterBgm("short", SoundTests.Clip("short", Enumerable.Repeat((short)1000, 44100)));
        Assert.True(music.PlayBgm("short", 0, 0));
        assets.Client.Host.Run(1.5);
        Assert.True(music.Object.Get<AudioPlayer>().IsPlaying);

        bool isOver = false;
        assets.Service.Run(assets.Service.LoadExternalAsync("", picture => isOver = picture == null));
        Assert.True(isOver);
    }

    [Fact]
    public void AFrameWithoutItsCutIsTheWholePicture()
    {
        var frames = SpriteData.Read(Json.Deserialize("""{"fs":{"a":{"f":{"x":5,"w":20,"h":40}},"b":null}}""").dictionary);
        Assert.Equal((new(20, 40), Vector2.Zero, false), (frames[0].scale, frames[0].offset, frames[0].rotated));
        Assert.Equal(2, frames.Count);
    }

    [Theory]
    [InlineData("110409", "weapon01", true)]
    [InlineData("110402", "left", false)]
    [InlineData("110302", "weapon01", false)]
    [InlineData("", "weapon01", false)]
    public void WeaponsOfTheHighestKindsShine(string weapon, string layer, bool shines) => Assert.Equal(shines, MotionHelper.GetEffectColor(weapon, layer) != null);

    // The table may come later than the picture, or be damaged: the hero keeps the tiles that were there.
    [Fact]
    public void ADamagedTableOfTilesLeavesThePictureAsItIs()
    {
        using var host = new HeadlessHost();
        var image = new SceneObject("hero").Add<DicingImage>();
        image.Initialize(null, """{"info":{"size":256,"crop_size":"128"},"dices":{"base":{"0":{"u":"1","x":128},"1":null},"joy":null}}""");
        Assert.Equal(2, image.Tiles.Count);
        foreach (var table in new[] { "", "{}", """{"dices":{"base":{}}}""", """{"info":{"size":256},"dices":{"base":{"0":{}}}}""" }) image.Initialize(null, table);
        Assert.Equal(2, image.Tiles.Count);
    }
}
