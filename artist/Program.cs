// Looks at what the workshop makes:  dotnet run --project artist -- look PICTURE.png PART-OF-PATH...   a contact sheet
//                                    dotnet run --project artist -- make FOLDER PART-OF-PATH...         the files themselves
//                                    dotnet run --project artist -- warm                                how long the first start takes
//                                    dotnet run --project artist -- cost PART-OF-PATH...                what each work takes of processor time and memory
using System.Diagnostics;
using Artist;

string repository = Environment.CurrentDirectory;
while (!Directory.Exists(Path.Combine(repository, "content"))) repository = Path.GetDirectoryName(repository) ?? throw new DirectoryNotFoundException("run it inside the repository");
var workshop = new Workshop(Path.Combine(repository, "content"), Path.Combine(Path.GetTempPath(), "tarnesk-workshop"));

string[] Paths(string[] parts) => [.. workshop.Paths.Where(path => parts.Any(path.Contains)).Order(StringComparer.Ordinal)];
int None(string[] parts)
{
    Console.Error.WriteLine($"nothing has {string.Join(" or ", parts)} in its path");
    return 1;
}

if (args is ["warm"])
{
    var clock = Stopwatch.StartNew();
    workshop.Prepare();
    Console.WriteLine($"ready for the first screens after {clock.Elapsed.TotalSeconds:0.0} s");
    return 0;
}
if (args is ["cost", .. { Length: > 0 } kinds])
{
    if (Paths(kinds).Length == 0) return None(kinds);
    string empty = Directory.CreateTempSubdirectory("tarnesk-cost").FullName;
    Cost.Tell(new(Path.Combine(repository, "content"), empty), kinds);
    Directory.Delete(empty, true);
    return 0;
}
if (args is not ["look" or "make", var target, .. { Length: > 0 } parts])
{
    Console.Error.WriteLine("look PICTURE.png PART-OF-PATH... | make FOLDER PART-OF-PATH... | warm | cost PART-OF-PATH...");
    return 2;
}
string[] paths = Paths(parts);
if (paths.Length == 0) return None(parts);
var watch = Stopwatch.StartNew();
if (args[0] == "look") ContactSheet.Write(target, [.. paths.Where(path => path.EndsWith(".png") || path.EndsWith(".jpg"))], workshop);
else
    Parallel.ForEach(paths, path =>
    {
        string file = Path.Combine(target, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, workshop.Make(path)!);
    });
Console.WriteLine($"{paths.Length} files in {watch.Elapsed.TotalSeconds:0.0} s");
return 0;
