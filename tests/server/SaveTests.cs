using System.Reflection;
using System.Text;
using System.Text.Json.Nodes;
using Server;

namespace Tests.ServerSide;

/// <summary>What a saved game bears.</summary>
public sealed class SaveTests
{
    /// <summary>Everything that only reads; a quest that was lost can't be taken up again.</summary>
    static readonly List<string> Reading = [.. typeof(CallGroup).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(CallGroup)) && !type.IsAbstract)
        .SelectMany(type => type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
        .Where(method => !method.IsSpecialName && method.GetParameters().All(parameter => parameter.IsOptional)
            && new[] { "Get", "All", "Has", "List", "App", "Main", "Daily", "Event", "Check" }.Any(method.Name.StartsWith))
        .Select(method => $"{method.DeclaringType!.Name}.{method.Name}")];

    const string Whole = "player.json", Changes = "player.json.changes", Double = "player.json.before";

    // What a worn disk or a copy that broke off leaves: the player still gets in, every list opens, nothing is lost with one file, and of what can't be saved the player is told.
    [Fact]
    public async Task NoDamageShutsAnybodyOutOrIsKeptSecret()
    {
        var save = await Busy();
        using var running = new Server.Clock().Run();
        var world = new Server.World(Path.Combine(AppContext.BaseDirectory, "content"));
        var (fault, told, all) = Open(world, save);
        Assert.Equal(("", false), (fault, told));
        // Chance seldom meets the number of a quest, nor that of the save.
        foreach (var (right, wrong) in new[] { ("{\"10010101\":", "{\"70010101\":"), ("\"id\":", "\"id\":1") })
        {
            (fault, told, _) = Open(world, new(save) { [Changes] = Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(save[Changes]).Replace(right, wrong)) });
            Assert.Equal(("", true), (fault, told));
        }
        var luck = new Random(5);
        for (var i = 0; i < 160; i++)
        {
            var name = new[] { Whole, Changes, Double }[i % 3];
            var (damaged, bytes, at) = (new Dictionary<string, byte[]>(save), (byte[])save[name].Clone(), luck.Next(save[name].Length));
            var kind = luck.Next(8);
            switch (kind)
            {
                case 0: damaged.Remove(name); break;
                case 1: damaged[name] = bytes[..(luck.Next(2) * at)]; break;
                case 2: Array.Clear(bytes, at, Math.Min(512, bytes.Length - at)); break;
                case 3 or 4:
                    while (!char.IsAsciiDigit((char)bytes[at])) at = (at + 1) % bytes.Length;
                    bytes[at] = (byte)('0' + luck.Next(10));
                    break;
                default: bytes[at] ^= (byte)(1 << luck.Next(8)); break;
            }
            if (kind > 1) damaged[name] = bytes;
            var hasDouble = luck.Next(2) == 0;
            if (!hasDouble && name == Whole && kind > 1) damaged.Remove(Double);
            (fault, told, var found) = Open(world, damaged);
            var what = $"{name}, damage {kind} after {Encoding.UTF8.GetString(save[name][Math.Max(0, at - 30)..at])}";
            Assert.True(fault == "", $"{fault}: {what}");
            // A list of changes whose end is missing looks like one that a call was just being written to.
            Assert.True(told || found == all || name == Changes && kind is 1 or 2, $"lost secretly: {what}");
            Assert.True(found == all || name == Changes || !damaged.ContainsKey(Double), $"lost: {what}");
        }
    }

    /// <summary>Saves in a folder of its own. What stands on the disk at any moment is what a power cut or a copy of the folder would leave.</summary>
    sealed class Desk : IDisposable
    {
        readonly string folder = Directory.CreateTempSubdirectory("tarnesk-save").FullName;

        public Desk(Dictionary<string, byte[]>? files = null)
        {
            foreach (var (name, bytes) in files ?? []) File.WriteAllBytes(Path.Combine(folder, name), bytes);
            Begin();
        }

        public Save Save { get; private set; } = null!;
        /// <summary>What the player is told at the start.</summary>
        public SaveTrouble? Told { get; private set; }
        public Dictionary<string, byte[]> Files => Directory.GetFiles(folder).Where(file => !file.EndsWith("in-use")).ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);
        /// <summary>Each call changes both, so that they must agree.</summary>
        public (long, int) State => (Save.Of<Purse>().Money, Save.Of<Bag>().Count(1));

        public Desk Call(int number)
        {
            (Save.Of<Purse>().Money, Save.Of<Bag>().Items[1]) = (number, number);
            Save.Write();
            return this;
        }

        void Begin()
        {
            try { Save = new(folder, _ => [], _ => { }); }
            catch (SaveFault fault)
            {
                Told = fault.Trouble;
                Save = new(folder, _ => [], _ => { });
            }
        }

        public void Dispose()
        {
            Save.Dispose();
            Directory.Delete(folder, recursive: true);
        }
    }

    static ((long, int), SaveTrouble?) Found(Dictionary<string, byte[]> files)
    {
        using var desk = new Desk(files);
        return (desk.State, desk.Told);
    }

    [Fact]
    public void AProgramThatEndsAnywhereGoesOnWithItsLastWholeCall()
    {
        using var desk = new Desk();
        var files = desk.Call(1).Call(2).Call(3).Files;
        var changes = files[Changes];
        Assert.Equal(((3, 3), null), Found(files));
        // Of the third call nothing is there, then more and more.
        var start = Array.LastIndexOf(changes, (byte)'\n', changes.Length - 2) + 1;
        for (var end = start; end < changes.Length; end++) Assert.Equal(((2, 2), null), Found(new(files) { [Changes] = changes[..end] }));

        // All is written anew: first the double, then the file itself, then the changes go.
        desk.Save.Dispose();
        var united = desk.Files;
        Assert.False(united.ContainsKey(Changes));
        Assert.Equal(((3, 3), null), Found(united));
        Assert.Equal(((3, 3), null), Found(new(files) { [Double] = united[Double] }));
        Assert.Equal(((3, 3), null), Found(new(united) { [Changes] = changes }));
        // Somebody puts an older file back: changes that don't belong to it stay out.
        using var later = new Desk(united);
        Assert.Equal(((3, 3), null), Found(new(later.Call(4).Files) { [Whole] = united[Whole] }));
    }

    [Fact]
    public void NothingIsLostWithOneDamagedFile()
    {
        using var desk = new Desk();
        var files = desk.Call(1).Call(2).Call(3).Files;
        Assert.Equal(((3, 3), SaveTrouble.Damaged), Found(new(files) { [Whole] = files[Whole][..^9] }));
        // A later call tells its parts whole.
        var changes = (byte[])files[Changes].Clone();
        changes[Array.IndexOf(changes, (byte)'\n') + 1] = (byte)'x';
        Assert.Equal(((3, 3), SaveTrouble.Damaged), Found(new(files) { [Changes] = changes }));
        Assert.Equal(((3, 3), null), Found(new(files) { [Double] = [] }));
        Assert.Equal(((3, 3), null), Found(files.Where(file => file.Key != Whole).ToDictionary()));
        // Nothing at all can be read: that is told once.
        Assert.Equal(((0, 0), SaveTrouble.Damaged), Found(new() { [Whole] = [1], [Double] = [1] }));
    }

    [Fact]
    public void OnlyWhatHasChangedIsWrittenAndNotForEver()
    {
        using var desk = new Desk();
        for (var i = 1; i <= 2000; i++) desk.Save.Of<Roster>().Heroes.Add(new() { Seq = i });
        desk.Call(0);
        long Length(string name) => desk.Files.TryGetValue(name, out var file) ? file.Length : 0;
        desk.Call(1);
        Assert.InRange(Length(Changes), 1, Length(Whole) / 100);
        for (var i = 0; i < 20; i++)
        {
            desk.Save.Of<Roster>().Heroes[i].Exp++;
            desk.Call(i);
            Assert.InRange(Length(Changes), 0, 11 * Length(Whole));
        }
        Assert.Equal(((19, 19), null), Found(desk.Files));
    }

    /// <summary>The saved game of somebody who is in the middle of everything.</summary>
    static async Task<Dictionary<string, byte[]>> Busy()
    {
        await using var game = new TestServer();
        await game.Login();
        game.Server.Change(me =>
        {
            me.Of<Town>().Of("strategy").Level = 2;
            return me.Purse.Stones -= 3;
        });
        var free = game.Server.Change(me => me.Roster.Heroes.Where(hero => !me.Decks.Exists(deck => deck.Slots.Contains(hero.Seq))).Select(hero => hero.Seq).ToList());
        await game.Body("Facility.start_guard", $"[\"smithy\",[{free[0]},{free[1]}]]");
        await game.Body("Facility.assign", $"[\"garden\",{free[2]}]");
        await game.Body("Facility.upgrade_building", "[\"strategy\",3]");
        await game.Body("Facility.start_plant", "[1,15010001,{}]");
        await game.Body("Facility.start_soul_recovery", $"[1,{free[3]},0,{{}}]");
        await game.Body("Expedition.depart", "[1,1,100]");
        await game.Body("SummonsGacha.summon", "[300]");
        await game.Body("BattleTower.get_information");
        var members = game.Server.Change(me => me.Decks[0].Slots.Where(seq => seq != 0).ToList());
        await game.Body("BattleTower.set_crew", $"[[{string.Join(',', members)}]]");
        await game.Body("BattleTower.set_slot", $"[0,{members[0]}]");
        await game.Body("BattleTower.enter", "[1]");
        await game.Body("Palace.set_publishing_status", "[1]");
        await game.Body("Quest.main_enter", "[10010101,0,false,0,0,0,false]");
        game.Server.Change(me => me.Of<Journey>().Quests[10010101] = new() { Times = 1 });
        return new[] { Whole, Changes, Double }.ToDictionary(name => name, name => File.ReadAllBytes(Path.Combine(game.Folder, "data", name)));
    }

    /// <summary>Starts with a saved game and asks for all there is to see; tells what can't be answered, whether the player hears of damage, and what the game goes on with.</summary>
    static (string Fault, bool Told, string Found) Open(Server.World world, Dictionary<string, byte[]> save)
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-save").FullName;
        try
        {
            foreach (var (name, bytes) in save) File.WriteAllBytes(Path.Combine(folder, name), bytes);
            // What is damaged is told at the first start.
            Save Start() => new(folder, one => Accord.Make(new(one, world)), _ => { });
            var (opened, told) = ((Save?)null, false);
            try { opened = Start(); }
            catch (SaveFault) { (opened, told) = (Start(), true); }
            using (opened)
            {
                var parts = JsonNode.Parse(File.ReadAllText(Path.Combine(folder, Whole)))!.AsObject();
                foreach (var name in new[] { "Edition", "Sum" }) parts.Remove(name);
                var found = string.Join('\n', parts.OrderBy(part => part.Key).Select(part => $"{part.Key} {part.Value}"));
                var (me, calls) = (new Player(opened, world), new CallTable("", world, "", _ => { }));
                if (me.Decks.Count == 0 || me.Decks[0].Slots.All(seq => seq == 0)) return ("no deck", told, found);
                foreach (var name in Reading.Prepend("Deck.get_all"))
                    try
                    {
                        me.Rest();
                        CallGroup.Gather(me, "", group => group.InUser);
                        calls.Answer(name, [], me);
                    }
                    catch (Exception e)
                    {
                        return ($"{name}: {e}", told, found);
                    }
                return ("", told, found);
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
