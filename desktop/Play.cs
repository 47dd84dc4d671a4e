using System.Runtime.InteropServices;
using Tarnesk;

namespace Desktop;

/// <summary>Shows the game in a window until that is closed.</summary>
static class Play
{
    const string Title = "Tarnesk";

    public static int Game()
    {
        ConfigService.Instance.General.IsLog = Environment.GetEnvironmentVariable("TARNESK_LOG") is { Length: > 0 };
        var world = new World { Preferences = Preferences.OfUser() };
        using var window = new WindowHost(world, Title);
        Session? session = null;
        SaveNotice.Begin(world, new()
        {
            Address = Environment.GetEnvironmentVariable("TARNESK_SERVER") is { Length: > 0 } address ? address : null, MakeAhead = true, NewPlayer = true,
            Greets = Server.Greetings.Posters | Server.Greetings.Gifts,
        }, begun =>
        {
            session = begun;
            // Another game may have been open until now, and have kept something, too.
            world.Preferences = Preferences.OfUser();
            // The game's own scene takes the place of all that was there before.
            if (begun.Server is { } server) world.Post(() => FirstStart.Watch(server));
        });
        RunToTheEnd(window);
        session?.Dispose();
        return 0;
    }

    // Who ends the program from the terminal gets the same end as who closes the window: everything is saved.
    internal static void RunToTheEnd(WindowHost window)
    {
        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            window.World.Post(window.World.Machine.Quit);
        }
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        window.Run();
    }

    /// <summary>The login runs unseen; then the window opens on the screen.</summary>
    public static int Show(string screen)
    {
        using var game = new QuickStart(new() { DataFolder = FreshFolder.Make(), MakeAhead = true });
        game.Enter();
        game.Open(screen);
        InWindow(game.World, $"{Title}: {screen}");
        return 0;
    }

    internal static void InWindow(World world, string title)
    {
        using var window = new WindowHost(world, title);
        RunToTheEnd(window);
    }
}
