// Measures what must be fast: dotnet run -c Release --project bench, or only some of it: … bench still rooms
using Bench;

Stage.Log.Prints = false;
(string Name, Action Run)[] all = [("memory", Memory.Run), ("replies", Replies.Run), ("frames", Frames.Run), ("still", Still.Run), ("battles", Battles.Run), ("rooms", Rooms.Run), ("crowd", Crowd.Run), ("openings", Openings.Run), ("taps", Taps.Run), ("beginning", Beginning.Run), ("screens", Screens.Run)];
if (args.Except(all.Select(one => one.Name)).FirstOrDefault() is { } unknown)
{
    Console.Error.WriteLine($"there is no figure {unknown}, but {string.Join(", ", all.Select(one => one.Name))}");
    return 1;
}
try
{
    foreach (var (name, run) in all) if (args.Length == 0 || args.Contains(name)) run();
    return 0;
}
catch (Exception error) when (error is InvalidOperationException or System.ComponentModel.Win32Exception)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
