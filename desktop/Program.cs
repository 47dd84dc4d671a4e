using Desktop;

const string Help = """
    tarnesk                              the game; TARNESK_SERVER names a server other than the one it brings along,
                                         TARNESK_LOG=1 shows what it does
    tarnesk road [new]                   plays to the home screen by itself, as somebody who knows the game or as a newcomer, and tells what each step takes
    tarnesk diary FOLDER [QUEST]         plays as a new player to the end of a quest and takes pictures on the way
    tarnesk show SCREEN                  one screen, opened after a quick login
    tarnesk picture SCREEN FILE.png [WIDTH]
    tarnesk pictures FOLDER [WIDTH] [SCREEN...]  every screen, or those named, and contact sheets of them
    tarnesk story FILE                   a story as content/stories has them; when it begins anew the file is read again
    tarnesk battle QUEST [DECK]          any quest at once
    tarnesk skill ID [PLACE]             one special skill, by its number or that of its hero
    tarnesk figure [HERO]                a figure of the battles, motion by motion and frame by frame
    tarnesk dev                          choice of servers, login by id and the debug menu
    """;

Allocator.Set();
try
{
    switch (args)
    {
        case []: return Play.Game();
        case [Artist.Helper.Word, var content, var cache]: Artist.Helper.Work(content, cache); return 0;
        case ["road"]: return Road.Walk(isNew: false);
        case ["road", "new"]: return Road.Walk(isNew: true);
        case ["diary", var folder]: return Diary.Write(folder, 10010203);
        case ["diary", var folder, var quest] when int.TryParse(quest, out int id): return Diary.Write(folder, id);
        case ["show", var screen]: return Play.Show(screen);
        case ["story", var file]: return Tools.Show(tools => tools.Story(file));
        case ["battle", var quest]: return Tools.Show(tools => tools.Battle(quest, 1));
        case ["battle", var quest, var deck] when int.TryParse(deck, out int number): return Tools.Show(tools => tools.Battle(quest, number));
        case ["skill", var id, .. var place] when int.TryParse(id, out int skill): return Tools.Show(tools => tools.Skill(skill, place.FirstOrDefault() ?? "field"));
        case ["figure", .. var hero]: return Tools.Show(tools => tools.Figure(hero.FirstOrDefault() ?? ""));
        case ["dev"]: return Tools.Begin();
        case ["picture", var screen, var file]: return Pictures.One(screen, file, 1024);
        case ["picture", var screen, var file, var width] when int.TryParse(width, out int pixels): return Pictures.One(screen, file, pixels);
        case [Pictures.Share, var folder, var width, .. var screens]: return Pictures.Take(folder, screens, int.Parse(width));
        case ["pictures", var folder, var width, .. var screens] when int.TryParse(width, out int pixels): return Pictures.All(folder, screens, pixels);
        case ["pictures", var folder, .. var screens]: return Pictures.All(folder, screens, 1024);
    }
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidOperationException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
if (args is ["help" or "--help" or "-h"])
{
    Console.WriteLine(Help);
    return 0;
}
Console.Error.WriteLine($"\"{string.Join(' ', args)}\" is none of these:\n\n{Help}");
return 2;
