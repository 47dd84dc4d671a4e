// Measures what must be fast: dotnet run -c Release --project bench, or only some of it: … bench still rooms
using Bench;

Stage.Log.Prints = false;
(string Name, Action Run)[] all = [("memory", Memory.Run), ("replies", Replies.Run), ("frames", Frames.Run), ("still", Still.Run), ("battles", Battles.Run), ("rooms", Rooms.Run), ("crowd", Crowd.Run), ("openings", Openings.Run), ("taps", Taps.Run), ("beginning", Beginning.Run), ("screens", Screens.Run)];
foreach (var (name, run) in all) if (args.Length == 0 || args.Contains(name)) run();
