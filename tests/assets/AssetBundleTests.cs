#nullable disable
using Server;
using Tarnesk;

namespace Tests;

[Collection("game")]
public class AssetBundleTests
{
    [Fact]
    public void StartUpBringsTextsScreensAndPictures()
    {
        using var assets = new Assets().Begin();
        Assert.Equal("", assets.Client.Shown);
        Assert.NotEmpty(StrHelper.ConvertStr("300363"));
        Assert.NotNull(assets.Service.LoadAsset<Sprite>("Common/Images/icon/money.png"));
        Assert.NotNull(ViewService.Library.Build("TipsBar").Get<TipsBar>());
        Assert.Equal("views-dialog", assets.Service.AssetIndices.GetABNameFromIndexByViewName("/DialogView.plexa"));

        // What lies in no bundle is a gap, and nobody waits for it.
        Assert.Null(assets.Load<Texture>("Nowhere/at/all.png"));
        Assert.Equal(new(64, 64), new BundleScenes("").Sprite("nowhere/nothing").Size);
    }

    [Fact]
    public void ABundleIsTransferredOnceAndKeptAsLongAsItIsNeeded()
    {
        using var assets = new Assets().Begin();
        var service = assets.Service;
        var arrived = new List<AssetBundle>();
        service.LoadAssetBundleAsync("Vam", arrived.Add, BundleCacheLevel.MIN);
        service.LoadAssetBundleAsync("vam", arrived.Add, BundleCacheLevel.MAX);
        service.Unload(BundleCacheLevel.MAX);
        assets.Client.Until(() => arrived.Count == 2);
        Assert.Same(arrived[0], arrived[1]);

        service.Unload(BundleCacheLevel.MIN);
        Assert.NotNull(service.GetAssetBundle("vam"));
        Assert.False(service.CheckLoadAssetBundle("Vam", null, BundleCacheLevel.MAX));
        service.Unload(BundleCacheLevel.MAX, "vam");
        Assert.NotNull(service.GetAssetBundle("vam"));
        service.UnloadAsset("Vam/marks.bytes", true);
        Assert.Null(service.GetAssetBundle("vam"));
    }

    [Theory]
    [InlineData("/index_asset_", Fault.Damaged, 2)]
    [InlineData("/index_", Fault.Dead, 3)]
    [InlineData("/strlist_", Fault.Cut, 4)]
    [InlineData("/common_", Fault.Dead, 4)]
    [InlineData("/common_", Fault.Stalled, 4)]
    public void WhatCannotBeLoadedEndsOnTheErrorScreenAndTheNextStartIsGood(string address, Fault fault, int times)
    {
        using var assets = new Assets();
        assets.Trouble.Next(address, fault, times);
        assets.Service.Run(assets.Service.InitIndexForEngine());
        assets.Client.Until(() => assets.Client.Shown == "ErrorPopupView", fault == Fault.Stalled ? 0.5 : 1 / 60.0);

        var again = assets.Service.Run(assets.Service.InitIndexForEngine());
        assets.Client.Until(() => again.IsDone);
        Assert.NotNull(assets.Service.LoadAsset<Sprite>("Common/Images/icon/money.png"));
        Assert.NotNull(assets.Service.AssetIndices.GetAssetIndexByName("index_asset_sound"));
    }

    // The program's own copy serves while the servers are away, and the servers when that copy cannot.
    // One after the other, since other files than those beside the program are never read.
    [Fact]
    public void WhatShipsWithTheProgramIsTakenFromThere()
    {
        foreach (var copy in new[] { "whole", "damaged", "gone" })
        {
            using var assets = new Assets().Begin();
            var (name, general) = ($"vam_{assets.Service.GetMainfest("vam").HashString}", ConfigService.Instance.General);
            var folder = Directory.CreateDirectory(new Uri(PathHelper.GetAssetPath(true)).LocalPath);
            if (copy == "damaged") File.WriteAllText(Path.Combine(folder.FullName, name), copy);
            if (copy == "whole")
            {
                using var original = WebTransfer.Get(PathHelper.Combine(PathHelper.GetAssetPath(false), name));
                assets.Client.Until(() => original.IsDone);
                File.WriteAllBytes(Path.Combine(folder.FullName, name), original.Bytes);
                assets.Trouble.Next("/vam_", Fault.Dead, 100);
            }
            general.ForceStreamingassets = true;
            ConfigService.Instance.StreamingAssets.files.Add(name);
            try { Assert.True(assets.Load<byte[]>("Vam/marks.bytes") != null, copy); }
            finally
            {
                general.ForceStreamingassets = false;
                ConfigService.Instance.StreamingAssets.files.Clear();
                folder.Delete(recursive: true);
            }
        }
    }

    [Fact]
    public void WhatComesDamagedIsAskedForOnceMore()
    {
        using var assets = new Assets();
        foreach (var address in new[] { "/index_", "/strlist_", "/common_" }) assets.Trouble.Next(address, Fault.Damaged);
        assets.Begin();
        Assert.Equal("", assets.Client.Shown);
        Assert.NotEmpty(StrHelper.ConvertStr("300363"));
    }

    [Fact]
    public void APictureThatItsServerDoesNotHaveStopsNobody()
    {
        using var assets = new Assets().Begin();
        bool isOver = false;
        assets.Run(assets.Service.LoadExternalAsync($"{assets.Client.Sample.Server.Address}/none.png", picture => isOver = picture == null));
        Assert.Equal((true, ""), (isOver, assets.Client.Shown));
    }

    [Fact]
    public void WithoutRoomOnTheDiskTheGameStartsAndSaysSo()
    {
        using var assets = new Assets();
        var file = Path.Combine(UserData.Folder, "no-folder");
        File.WriteAllText(file, "");
        DownloadCache.Default = new(file);
        assets.Begin();
        Assert.Equal("", assets.Client.Shown);
        Assert.NotEmpty(StrHelper.ConvertStr("300363"));
        Assert.Contains("保存できません", assets.Client.Host.Find<Text>("MessageText").Value);
    }

    [Fact]
    public void APreloadListTellsHowFarItIs()
    {
        using var assets = new Assets().Begin();
        var helper = new AssetBundleLoadHelperBase();
        var told = new List<float>();
        helper.ProgressLoadEvent += (part, _) => told.Add(part);
        helper.CompleteLoadEvent += () => told.Add(1);
        assets.Run(helper.LoadWait([new("Views/Dialog", BundleCacheLevel.MIN), new("index_asset_enemy", isIndex: true), new("Vam"), new("Nowhere")]));
        Assert.Equal([0.25f, 0.5f, 0.75f, 1], told);
        Assert.NotNull(assets.Service.AssetIndices.GetAssetIndexByName("index_asset_enemy"));
        Assert.Equal((null, true), (assets.Service.GetAssetBundle("views-dialog"), assets.Service.GetAssetBundle("vam") != null));
    }
}
