namespace Tests.Core;

[Collection("game")]
public sealed class CoroutineUnifierTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly Component executor = new SceneObject("loader").Add<SystemSoundNames>();
    readonly List<string> log = [];

    public CoroutineUnifierTests()
    {
        executor.Object.MoveTo(null);
        GlobalEvent.ProgressLoadEvent += Loaded;
        GlobalEvent.CompleteLoadEvent += Finished;
        GlobalEvent.CompleteDownloadEvent += Downloaded;
    }

    public void Dispose()
    {
        GlobalEvent.ProgressLoadEvent -= Loaded;
        GlobalEvent.CompleteLoadEvent -= Finished;
        GlobalEvent.CompleteDownloadEvent -= Downloaded;
        host.Dispose();
    }

    void Loaded(float progress) => log.Add($"{progress}");
    void Finished(float progress) => log.Add($"done {progress}");
    void Downloaded(string bundle) => log.Add($"got {bundle}");

    IEnumerator Load(string name, int frames)
    {
        log.Add(name);
        for (; frames > 0; frames--) yield return null;
    }

    [Fact]
    public void TwoRunAtATimeInTheOrderTheyCame()
    {
        var batch = new CoroutineUnifier(executor);
        foreach (var (name, frames) in new[] { ("a", 3), ("b", 1), ("c", 5), ("d", 1) }) batch.Add(Load(name, frames));
        Assert.Empty(log);
        var wait = executor.Run(batch.Wait());
        Assert.Equal(["a", "b"], log);
        host.Step(15);
        Assert.Equal(["a", "b", "0.25", "c", "0.5", "d", "0.75", "done 1"], log);
        Assert.True(wait.IsDone);
    }

    [Theory]
    [InlineData(2, "0.3125", "done 0.375"), InlineData(7, "0.9375", "done 1")]
    public void AStageReportsItsEighthOfTheWhole(int stage, string half, string end)
    {
        var batch = new CoroutineUnifier(executor) { ChildLoadStage = stage };
        batch.Add(Load("a", 1));
        batch.Add(Load("b", 2));
        executor.Run(batch.Wait());
        host.Step(5);
        Assert.Equal(["a", "b", half, end], log);
    }

    [Fact]
    public void DownloadsTellTheirNamesAndAnEmptyBatchNothing()
    {
        var batch = new CoroutineUnifier(executor) { CoroutineType = 1 };
        Assert.True(executor.Run(batch.Wait()).IsDone);
        batch.AddDic(Load("a", 1), "voices");
        executor.Run(batch.Wait());
        host.Step(3);
        Assert.Equal(["a", "got voices"], log);
    }

    [Fact]
    public void DisposingStopsWhatRuns()
    {
        var batch = new CoroutineUnifier(executor, 1);
        batch.Add(Load("a", 2));
        batch.Add(Load("b", 2));
        executor.Run(batch.Wait());
        batch.Dispose();
        host.Step(6);
        Assert.Equal(["a"], log);
    }
}
