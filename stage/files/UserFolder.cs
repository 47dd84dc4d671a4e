namespace Stage;

// Where the program keeps what belongs to the player: TARNESK_DATA, or the folder that the system has for it.
public static class UserFolder
{
    public static string Path { get; } = Named("TARNESK_DATA") ?? System.IO.Path.Combine(SystemFolder(), "tarnesk");

    // What can be made or fetched again. All players of this machine's user share it.
    public static string Cache { get; } = Named("TARNESK_CACHE") ?? System.IO.Path.Combine(SystemFolder(), "tarnesk-cache");

    static string? Named(string variable) => Environment.GetEnvironmentVariable(variable) is { Length: > 0 } named
        ? System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(named)) : null;

    static string SystemFolder() =>
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } folder
            ? folder : System.IO.Path.GetTempPath();

    public static long FreeBytes => FreeBytesFor(Path);

    // Next to nothing can be written any more.
    public static bool IsFull => Math.Min(FreeBytesFor(Path), FreeBytesFor(Cache)) < LeastBytes;

    const long LeastBytes = 32 << 20;

    static long FreeBytesFor(string? folder)
    {
        for (; folder != null; folder = System.IO.Path.GetDirectoryName(folder))
            if (Directory.Exists(folder)) return new DriveInfo(folder).AvailableFreeSpace;
        return 0;
    }
}
