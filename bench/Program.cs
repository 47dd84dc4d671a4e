// Measures what must be fast: dotnet run -c Release --project bench
using Bench;

Replies.Run();
Frames.Run();
Battles.Run();
Rooms.Run();
Screens.Run();
