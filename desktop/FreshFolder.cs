namespace Desktop;

/// <summary>A place for a player who is forgotten when the program ends.</summary>
static class FreshFolder
{
    public static string Make()
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            try { Directory.Delete(folder, recursive: true); }
            catch (IOException) { } // the system clears its temporary files itself
        };
        return folder;
    }
}
