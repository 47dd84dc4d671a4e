namespace Tarnesk;

/// <summary>Runs a batch of routines on a component, a few at a time, and tells the loading widgets how far it is.</summary>
public class CoroutineUnifier(Component executor, int maxCoroutines = 0) : IDisposable
{
    const int DefaultMaxConnection = 2, StageCount = 8;

    readonly int maxCoroutines = maxCoroutines < 1 ? DefaultMaxConnection : maxCoroutines;
    readonly List<IEnumerator> waitings = [], executings = [];
    readonly List<Routine> coroutines = [];
    readonly Dictionary<IEnumerator, string> _en2Str = [];
    float _loadCount;
    int _max;

    /// <summary>0 reports loads, anything else downloads.</summary>
    public int CoroutineType { get; set; }

    /// <summary>Which eighth of a longer load this batch is; -1 for a load of its own.</summary>
    public int ChildLoadStage { get; set; } = -1;

    public void Add(IEnumerator routine) => waitings.Add(routine);

    public void AddDic(IEnumerator routine, string bundle)
    {
        _en2Str.Add(routine, bundle);
        Add(routine);
    }

    public int GetWaitCount() => waitings.Count;
    public void InitCount(int current, int max) => (_loadCount, _max) = (current, max);

    /// <summary>To be waited for; nothing starts without it.</summary>
    public IEnumerator Wait()
    {
        if (CoroutineType == 0) InitCount(0, waitings.Count);
        while (!Update()) yield return null;
    }

    /// <summary>Starts what may start. True when everything is done.</summary>
    public bool Update()
    {
        for (var free = Math.Min(maxCoroutines - executings.Count, waitings.Count); free > 0; free--) coroutines.Add(executor.Run(Exec(waitings[0])));
        if (ChildLoadStage == StageCount) GlobalEvent.DispatchCompleteLoad(1);
        return waitings.Count == 0 && executings.Count == 0;
    }

    IEnumerator Exec(IEnumerator routine)
    {
        waitings.Remove(routine);
        executings.Add(routine);
        yield return routine;
        executings.Remove(routine);
        _loadCount++;
        if (CoroutineType == 0) ReportLoad();
        else ReportDownload(_en2Str.GetValueOrDefault(routine, ""));
    }

    void ReportLoad()
    {
        var (start, share) = ChildLoadStage < 0 ? (0, 1f) : (ChildLoadStage, 1f / StageCount);
        if (_loadCount < _max) GlobalEvent.DispatchProgressLoad((start + _loadCount / _max) * share);
        else GlobalEvent.DispatchCompleteLoad((start + 1) * share);
    }

    void ReportDownload(string bundleName)
    {
        if (_loadCount < _max) GlobalEvent.DispatchProgressDownload(_loadCount / _max, bundleName);
        else GlobalEvent.DispatchCompleteDownload(bundleName);
    }

    /// <summary>Stops everything, the newest first.</summary>
    public void Dispose()
    {
        for (var i = coroutines.Count - 1; i >= 0; i--) coroutines[i].Stop();
        coroutines.Clear();
        executings.Clear();
        waitings.Clear();
    }
}
