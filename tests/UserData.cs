using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>Tests leave the player's own files alone.</summary>
static class UserData
{
    public static string Folder { get; } = Directory.CreateTempSubdirectory("tarnesk-test").FullName;

    [ModuleInitializer]
    public static void UseFolderOfItsOwn()
    {
        Environment.SetEnvironmentVariable("TARNESK_DATA", Folder);
        Environment.SetEnvironmentVariable("TARNESK_CACHE", Path.Combine(Path.GetTempPath(), $"tarnesk-test-cache-{Environment.UserName}"));
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(Folder, recursive: true);
    }
}
