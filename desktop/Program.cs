using Desktop;

const string Help = """
    tarnesk                              the game; TARNESK_SERVER names a server other than the one it brings along,
                                         TARNESK_LOG=1 shows what it does
    tarnesk road                         plays to the home screen by itself and tells how long each step takes
    tarnesk diary FOLDER [QUEST]         plays as a new player to the end of a quest and takes pictures on the way
    tarnesk show SCREEN                  one screen, opened after a quick login
    tarnesk picture SCREEN FILE.png [WIDTH]
    tarnesk pictures FOLDER [SCREEN...]  every screen, or those named, and contact sheets of them
    """;

try
{
    switch (args)
    {
        case []: return Play.Game();
        case ["road"]: return Road.Walk();
        case ["diary", var folder]: return Diary.Write(folder, 10010203);
        case ["diary", var folder, var quest] when int.TryParse(quest, out int id): return Diary.Write(folder, id);
        case ["show", var screen]: return Play.Show(screen);
        case ["picture", var screen, var file]: return Pictures.One(screen, file, 1024);
        case ["picture", var screen, var file, var width] when int.TryParse(width, out int pixels): return Pictures.One(screen, file, pixels);
        case ["pictures", var folder, .. var screens]: return Pictures.All(folder, screens);
    }
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidOperationException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
Console.Error.WriteLine(Help);
return args is ["help" or "--help" or "-h"] ? 0 : 2;
