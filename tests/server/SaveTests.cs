using System.Reflection;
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

    // One wrong letter or number somewhere, as a worn disk leaves it: the player still gets in, and every list opens.
    [Fact]
    public async Task AWrongLetterShutsNobodyOut()
    {
        var save = await Busy();
        using var running = new Server.Clock().Run();
        var world = new Server.World(Path.Combine(AppContext.BaseDirectory, "content"));
        Assert.Equal("", Open(world, save));
        var luck = new Random(5);
        for (var i = 0; i < 120; i++)
        {
            var (wrong, at) = ((byte[])save.Clone(), luck.Next(save.Length));
            if (i % 2 == 0) wrong[at] ^= (byte)(1 << luck.Next(8));
            else
            {
                while (!char.IsAsciiDigit((char)wrong[at])) at = (at + 1) % save.Length;
                wrong[at] = (byte)('0' + luck.Next(10));
            }
            var fault = Open(world, wrong);
            Assert.True(fault == "", $"{fault} after {System.Text.Encoding.UTF8.GetString(wrong, Math.Max(0, at - 30), 40)}");
        }
    }

    /// <summary>The saved game of somebody who is in the middle of everything.</summary>
    static async Task<byte[]> Busy()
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
        return await File.ReadAllBytesAsync(Path.Combine(game.Folder, "data", "player.json"));
    }

    /// <summary>Starts with a saved game and asks for all there is to see; tells what can't be answered.</summary>
    static string Open(Server.World world, byte[] save)
    {
        var folder = Directory.CreateTempSubdirectory("tarnesk-save").FullName;
        try
        {
            File.WriteAllBytes(Path.Combine(folder, "player.json"), save);
            // What is damaged is told at the first start.
            Save Start() => new(folder, one => Accord.Make(new(one, world)), _ => { });
            Save opened;
            try { opened = Start(); }
            catch (SaveFault) { opened = Start(); }
            using (opened)
            {
                var (me, calls) = (new Player(opened, world), new CallTable("", world, "", _ => { }));
                if (me.Decks.Count == 0 || me.Decks[0].Slots.All(seq => seq == 0)) return "no deck";
                foreach (var name in Reading.Prepend("Deck.get_all"))
                    try
                    {
                        me.Rest();
                        CallGroup.Gather(me, "", group => group.InUser);
                        calls.Answer(name, [], me);
                    }
                    catch (Exception e)
                    {
                        return $"{name}: {e}";
                    }
                return "";
            }
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
