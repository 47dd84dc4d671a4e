using System.IO.Compression;
using System.Text.Json.Nodes;

namespace Tests.ServerSide;

public sealed class BundleTests
{
    static async Task<ZipArchive> Fetch(TestServer game, string fileName) =>
        new(new MemoryStream(await game.Bytes("/asset/bundle/android/" + fileName) ?? throw new FileNotFoundException(fileName)));

    static byte[] Read(ZipArchive bundle, string path)
    {
        using var bytes = new MemoryStream();
        using var entry = bundle.GetEntry(path)!.Open();
        entry.CopyTo(bytes);
        return bytes.ToArray();
    }

    static async Task<Dictionary<string, Tarnesk.Vost.AssetIndex>> Indices(TestServer game)
    {
        var indices = new Dictionary<string, Tarnesk.Vost.AssetIndex>();
        foreach (var (name, entry) in (await game.Get("/asset/vost/prod/android/config/resourcesConfig_0.1.3_10.json")).AsObject())
            indices[name] = Tarnesk.Vost.AssetIndex.ConvertByByte(Read(await Fetch(game, (string)entry!["name"]!), "index.bytes"));
        return indices;
    }

    [Fact]
    public async Task EveryAssetIsInTheBundleThatTheIndexNames()
    {
        await using var game = new TestServer();
        var indices = await Indices(game);
        var manifests = indices.Values.SelectMany(index => index.List).ToDictionary(manifest => manifest.Name);
        foreach (var (bundle, path) in new[] { ("strlist", "StrList/StrListContent.json"), ("master", "Master/client_config.bytes"), ("vam", "Vam/love.bytes"),
            ("icons-runeimages", "Icons/RuneImages/Raw/1.png"), ("animatebg-field", "AnimateBG/field/field.bytes") })
        {
            var manifest = manifests[bundle];
            var full = "Assets/Bundles/" + path;
            Assert.Contains(full, manifest.AssetShortPaths.Select(rest => manifest.AssetPathPrefix + rest));
            Assert.NotEmpty(Read(await Fetch(game, manifest.FileName), full));
        }
        Assert.All(manifests.Keys, name => Assert.Equal(name.ToLowerInvariant(), name));
        Assert.Null(await game.Bytes("/asset/bundle/android/strlist_" + new string('0', 32)));
    }

    [Fact]
    public async Task AChangedFileBringsANewBundleAndLeavesTheOthers()
    {
        var content = Directory.CreateTempSubdirectory("tarnesk-content").FullName;
        void Put(string path, string text)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, path))!);
            File.WriteAllText(Path.Combine(content, path), text);
        }
        foreach (var folder in new[] { "world", "artist" })
            foreach (var file in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "content", folder), "*", SearchOption.AllDirectories))
                Put(Path.GetRelativePath(Path.Combine(AppContext.BaseDirectory, "content"), file), File.ReadAllText(file));
        Put("scenes/HomeView.plexa", "screen HomeView");
        Put("scenes/SmallThing.plexa", "template SmallThing");
        Put("bundles/Views/Odd/a.txt", "one");
        Put("texts/home.txt", "300001 はい\\nどうぞ\n# remark\n300002 いいえ");

        async Task<Dictionary<string, string>> Versions()
        {
            await using var game = new TestServer(content: content);
            var indices = await Indices(game);
            var home = indices["index"].List.Single(manifest => manifest.AssetNames.Contains("/HomeView.plexa"));
            Assert.NotEmpty(Read(await Fetch(game, home.FileName), "Assets/Scenes/HomeView.plexa"));
            return indices.Values.SelectMany(index => index.List).ToDictionary(manifest => manifest.Name, manifest => manifest.HashString);
        }

        var before = await Versions();
        // After a power cut the next program finds the name alone.
        File.WriteAllBytes(Path.Combine(Stage.UserFolder.Cache, "server", "bundles", $"views-home_{before["views-home"]}"), []);
        Put("scenes/SmallThing.plexa", "template SmallThing off");
        Put("texts/home.txt", "300001 はい");
        var after = await Versions();
        Assert.Equal(["common", "strlist"], after.Where(bundle => before[bundle.Key] != bundle.Value).Select(bundle => bundle.Key).Order());
        Directory.Delete(content, recursive: true);
    }

    [Fact]
    public async Task StoriesAreSpoken()
    {
        await using var game = new TestServer();
        var manifests = (await Indices(game)).Values.SelectMany(index => index.List).ToDictionary(manifest => manifest.Name);
        async Task<JsonNode> Text(string bundle, string path) => JsonNode.Parse(Read(await Fetch(game, manifests[bundle].FileName), "Assets/Bundles/" + path))!;
        var lines = (await Text("scenariojson-10010101", "ScenarioJson/10010101/10010101.txt"))["10010101"]!.AsArray();
        Assert.True(lines.Count > 5);
        var voices = await Fetch(game, manifests["scenariovoice-10010101"].FileName);
        Assert.All(lines, line => Assert.True(Read(voices, $"Assets/Bundles/ScenarioVoice/10010101/{line!["key"]}.ogg").AsSpan().StartsWith("RIFF"u8)));
        foreach (var (pack, size) in (await Text("voiceconfig", "VoiceConfig/voice_config_android.txt"))["data"]!.AsObject())
        {
            int kilobytes = (await game.Bytes("/asset/bundle/android/" + manifests["scenariovoice-" + pack].FileName))!.Length / 1024;
            Assert.InRange((int)size!, kilobytes / 2, kilobytes * 2);
        }
    }
}
