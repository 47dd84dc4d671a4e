namespace Artist;

/// <summary>What each work takes of the processor's time, and how much memory it adds at most to what the program holds.</summary>
static class Cost
{
    static readonly TimeSpan Worth = TimeSpan.FromMilliseconds(5);

    public static void Tell(Workshop workshop, string[] parts)
    {
        foreach (string path in workshop.Paths.Where(path => parts.Any(path.Contains)))
        {
            GC.Collect(2, GCCollectionMode.Aggressive);
            long before = Environment.WorkingSet, most = before;
            var worked = Environment.CpuUsage.TotalTime;
            // On a thread of the kind that works ahead, where nothing is spread over several cores.
            var making = new Thread(() => workshop.Make(path)) { Name = Workshop.Behind };
            making.Start();
            while (!making.Join(1)) most = Math.Max(most, Environment.WorkingSet);
            var took = Environment.CpuUsage.TotalTime - worked;
            // The other files of a work are there already.
            if (took > Worth) Console.WriteLine($"{took.TotalSeconds,7:0.00} s {most - before >> 20,5} MB  {path}");
        }
    }
}
