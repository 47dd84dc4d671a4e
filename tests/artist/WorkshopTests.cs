using System.Diagnostics;
using System.Text.Json;
using Artist;

namespace Tests;

public sealed class WorkshopTests : IDisposable
{
    static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");
    readonly string cache = Directory.CreateTempSubdirectory("artist").FullName;

    public void Dispose() => Directory.Delete(cache, true);

    [Theory]
    [InlineData("Common/Images/icon/money.png")]
    [InlineData("Characters/chara_r2_s/Raw/10114002_1_1.png")]
    [InlineData("StillUnitImages/10114002_1/ally/pause_p0.png")]
    [InlineData("Vam/Words/win1.png")]
    [InlineData("SystemSE/_10670001.wav")]
    [InlineData("Voice/10114002/_10010001.ogg")]
    public void EveryKindIsMadeTheSameEachTime(string path)
    {
        var workshop = new Workshop(Content, cache);
        var first = workshop.Make(path);
        Assert.NotNull(first);
        Assert.Equal(path.EndsWith("png") ? "\x89PNG" : "RIFF", System.Text.Encoding.Latin1.GetString(first, 0, 4));
        Assert.Equal(first, new Workshop(Content, Path.Combine(cache, "other")).Make(path));
    }

    [Fact]
    public void APictureAndItsTableAreOneAndDamageIsMended()
    {
        // Both sides come from one drawing.
        string[] sheets = [.. new[] { "ally", "enemy" }.Select(side => $"StillUnitImages/10114002_1/{side}/pause_p0")];
        var table = JsonDocument.Parse(new Workshop(Content, cache).Make(sheets[0] + ".json")!).RootElement;
        var size = table.GetProperty("m").GetProperty("si");
        Assert.Equal(size.GetProperty("w").GetInt32(), size.GetProperty("h").GetInt32());

        var files = Directory.GetFiles(cache, "*", SearchOption.AllDirectories);
        Assert.Equal(4, files.Length);
        var good = files.Select(File.ReadAllBytes).ToArray();
        File.WriteAllBytes(files[0], [.. good[0][..^9], 1, 2, 3]);
        File.WriteAllText(files[1], "");
        var workshop = new Workshop(Content, cache);
        Parallel.For(0, 8, i => Assert.NotNull(workshop.Make(sheets[i / 2 % 2] + (i % 2 == 0 ? ".png" : ".json"))));
        Assert.Equal(good, files.Select(File.ReadAllBytes));
    }

    [Theory]
    [InlineData("wanted", 6 * 24, true), InlineData("wanted", 8 * 24, false), InlineData("other", 1, true), InlineData("other", 6, false)]
    public void WhatNobodyUsesGoes(string name, int hours, bool stays)
    {
        var file = Path.Combine(cache, name);
        File.WriteAllText(file, "");
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddHours(-hours));
        KeptFiles.Tidy(cache, wanted => wanted == "wanted");
        Assert.Equal(stays, File.Exists(file));
    }

    [Fact]
    public void ASecondProcessMakesWhatIsMissingAndEnds()
    {
        string[] missing = ["Common/Images/icon/money.png", "Voice/10114002/_10010001.ogg"];
        var workshop = Furnished(missing);
        var helper = workshop.TakeHelp(Helper.Again(Helper.Word, Content, cache))!;
        Assert.NotNull(workshop.Make(missing[0]));
        var patience = new Desktop.Patience();
        while (!helper.HasEnded && !patience.IsOver) Thread.Sleep(20);
        Assert.True(helper.HasEnded);
        Assert.All(missing, path => Assert.True(File.Exists(Kept(workshop, path)), path));
        // Now that all is there, nobody is called.
        Assert.Null(new Workshop(Content, cache).TakeHelp(Helper.Again("nothing")));
    }

    [Theory, InlineData("/no/such/program"), InlineData(null)]
    public void WithoutASecondProcessThatWorksTheGameDrawsAlone(string? program)
    {
        var workshop = Furnished("Common/Images/icon/money.png");
        var start = Helper.Again("-?");
        if (program != null) start.FileName = program;
        workshop.TakeHelp(start);
        Assert.NotNull(workshop.Make("Common/Images/icon/money.png"));
    }

    // It hangs or breaks down, once or each time; a second one, or else the game itself, does the work.
    [Theory]
    [InlineData("exec sleep 1000", true), InlineData("exec sleep 1000", false), InlineData("kill -9 $$", true), InlineData("kill -9 $$", false)]
    public void ASecondProcessThatHangsOrDiesIsBegunAnew(string trouble, bool once)
    {
        string[] missing = ["Common/Images/icon/money.png", "Common/Images/icon/magic.png"];
        var workshop = Furnished(missing);
        var real = Helper.Again(Helper.Word, Content, cache);
        var (mark, first) = (Path.Combine(cache, "mark"), once ? "touch \"$0\"; " : "");
        string[] words = ["-c", $$"""[ -e "$0" ] || { {{first}}{{trouble}}; }; exec "$@" """, mark, real.FileName, .. real.ArgumentList];
        var start = new ProcessStartInfo("sh", words) { RedirectStandardInput = true, RedirectStandardOutput = true };
        var helper = workshop.TakeHelp(start, patience: 4)!;
        Assert.NotNull(workshop.Make(missing[0]));
        var patience = new Desktop.Patience();
        while (!helper.HasEnded && !patience.IsOver) Thread.Sleep(20);
        Assert.True(helper.HasEnded);
        // Only another process makes what nobody has asked for.
        Assert.Equal(once, File.Exists(Kept(workshop, missing[1])));
    }

    string Kept(Workshop workshop, string path) => Path.Combine(cache, "artist", workshop.Version(path));

    // All but these files are there, if only by name.
    Workshop Furnished(params string[] missing)
    {
        var workshop = new Workshop(Content, cache);
        byte[] thing = [.. System.Security.Cryptography.MD5.HashData([1]), 1];
        Directory.CreateDirectory(Path.Combine(cache, "artist"));
        foreach (var path in workshop.Paths.Except(missing)) File.WriteAllBytes(Kept(workshop, path), thing);
        return workshop;
    }

    [Fact]
    public void UnknownPathsGiveNothing() => Assert.Null(new Workshop(Content, cache).Make("../heroes.txt"));

    [Fact]
    public void EveryScoreFitsItsLoop()
    {
        var programme = new Artist.Sounds.Programme(Path.Combine(Content, "artist", "scores"));
        foreach (var music in Artist.Sounds.Programme.Pieces.Keys)
            Assert.InRange(new Artist.Sounds.Performer(Artist.Sounds.ScoreReader.Read(music, programme.TextOf(music).Split('\n')), programme.LoopOf(music)).Tempo, 30, 200);
    }
}
