using System.Diagnostics;

namespace Desktop;

/// <summary>How long to wait for something that may never come. A busy machine does little in a minute, so the work done counts, too.</summary>
public sealed class Patience
{
    static readonly TimeSpan Short = TimeSpan.FromMinutes(1), Long = TimeSpan.FromMinutes(5);

    readonly Stopwatch watch = Stopwatch.StartNew();
    TimeSpan seen, worked = Work;

    static TimeSpan Work => Environment.CpuUsage.TotalTime;

    public bool IsOver => watch.Elapsed - seen > Short && Work - worked > Short || watch.Elapsed > Long;

    /// <summary>Something goes on: the server may have pictures to draw before it can answer.</summary>
    public void Renew() => (seen, worked) = (watch.Elapsed, Work);
}
