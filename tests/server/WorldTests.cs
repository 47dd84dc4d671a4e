using Server;
using JsonObject = System.Text.Json.Nodes.JsonObject;

namespace Tests.ServerSide;

/// <summary>The tables and stories of the sample world: every id that is named exists, and every story can be played to its end.</summary>
public sealed class WorldTests
{
    readonly Server.World world = new(Path.Combine(AppContext.BaseDirectory, "content"));

    [Fact]
    public void TablesAgreeWithEachOther()
    {
        var faults = new List<string>();
        void Check(bool fine, string what)
        {
            if (!fine) faults.Add(what);
        }
        foreach (var hero in world.Heroes.Values)
        {
            Check(hero.Id.ToString().Length == 8 && hero.Job is >= 101 and <= 108 && hero.Tribe is >= 1 and <= 3, $"{hero.Name}: id or tribe");
            Check(world.Skills.ContainsKey(hero.Skill) && world.Skills[hero.Passive].IsPassive && world.SpecialSkills.ContainsKey(hero.Special), $"{hero.Name}: skills");
            Check(Enumerable.Range(1, 3).All(rank => Sides.JobName(world, hero, rank) != ""), $"{hero.Name}: job");
            Check(Gear.Plain(world, hero).Part == Gear.Weapon, $"{hero.Name}: plain weapon");
        }
        foreach (var skill in world.SpecialSkills.Values) Check(Tarnesk.Battle.BattleRules.GetSpecialSkillVoice(skill.Id) is not null, $"{skill.Name}: voice");
        foreach (var enemy in world.Enemies.Values) Check(world.Skills.ContainsKey(enemy.Skill), $"{enemy.Name}: skill");
        foreach (var kind in world.Equipment.Values) Check((kind.Owner == 0 || world.Heroes.ContainsKey(kind.Owner)) && new Elements().Add(kind.Element, kind.Guards) is not null, kind.Name);
        foreach (var hand in world.Hands) Check(hand.Runes.All(world.Runes.ContainsKey) && new Elements().Add(hand.Element, hand.Guards) is not null, hand.Name);
        foreach (var lesson in world.Lessons) Check(world.Skills.ContainsKey(lesson.Skill), $"lesson {lesson.Skill}");
        foreach (var quest in world.Quests.Values)
        {
            Check(quest.Waves.All(wave => wave.All(place => place.Slot is >= 0 and < 6 && world.Enemies.ContainsKey(place.Enemy))), $"{quest.Id}: enemies");
            Check(quest.Waves.All(wave => wave.Select(place => place.Slot).Distinct().Count() == wave.Length), $"{quest.Id}: two enemies at one place");
            Check(quest.Rare.All(world.Items.ContainsKey) && (quest.Card == 0 || world.Heroes.ContainsKey(quest.Card)), $"{quest.Id}: items or hero");
            Check(quest.Card != 0 || world.Places.Any(place => place.Kind == quest.Kind && place.Part == quest.Part && place.Chapter == (quest.Kind == QuestKind.Daily ? 0 : quest.Chapter)), $"{quest.Id}: place");
            Check(quest.Waves.Count > 0 || world.Stories.Has(quest.Id.ToString()), $"{quest.Id}: neither story nor battle");
        }
        foreach (var pair in world.Tables.Rows<Pair>("pairs")) Check(world.Heroes.ContainsKey(pair.One) && world.Heroes.ContainsKey(pair.Other), $"{pair.Name}: heroes");
        foreach (var gift in world.Tables.Rows<Server.Calls.DayGift>("logins"))
        {
            Check(gift.Campaign != "beginner" || world.Heroes.Values.Any(hero => hero.Name == gift.Hero) && gift.Says.Contains('：') && gift.Then.Contains('：'),
                $"{gift.Campaign} {gift.Day}: hero");
        }
        foreach (var joining in world.Tables.Rows<Joining>("joins"))
            Check(world.Heroes.ContainsKey(joining.Hero) && (joining.Until == 0 || world.Quests[joining.Until].Waves.Count > 0 && joining.Then != null) && (world.Quests.GetValueOrDefault(joining.At)?.Waves.Count > 0 || Expeditions.IsKnown(world, joining.At) || $"{joining.At}" == Affection.Event), $"{joining.At}: who joins");
        foreach (var neighbour in world.Tables.Rows<Server.Neighbour>("neighbours")) Check(world.Heroes.ContainsKey(neighbour.Hero), $"{neighbour.Name}: hero");
        Assert.Empty(faults);
    }

    [Fact]
    public void AllGoodsOfAllTablesExist()
    {
        var read = 0;
        foreach (var file in Directory.EnumerateFiles(Path.Combine(world.ContentFolder, "world"), "*.txt"))
        {
            var rows = File.ReadLines(file).Where(line => line.Trim() is not "" and not ['#', ..]).Select(line => line.Split('|', StringSplitOptions.TrimEntries)).ToList();
            foreach (var column in rows[0].Index().Where(column => column.Item is "gives" or "goods" or "great").Select(column => column.Index))
                foreach (var cell in rows.Skip(1).Where(row => row.Length > column).Select(row => row[column]))
                    foreach (var good in Goods.Parse(cell).All)
                    {
                        Assert.True(good.IsIn(world) && good.Name(world) != "" && good.Unpacked(world).All(one => one.IsIn(world) && one.Icon(world) != 0), $"{Path.GetFileName(file)}: {cell}");
                        read++;
                    }
        }
        Assert.True(read > 50);
    }

    [Fact]
    public void WhateverThereIsCanBeHad()
    {
        string[] first = ["32010000", "32020000", "32030000"];
        var tables = Directory.EnumerateFiles(Path.Combine(world.ContentFolder, "world"), "*.txt").Where(file => Path.GetFileName(file) is not ("items.txt" or "furniture.txt" or "runes.txt"));
        var named = tables.SelectMany(File.ReadLines).Where(line => !line.StartsWith('#')).SelectMany(line => System.Text.RegularExpressions.Regex.Split(line, "[^0-9]+")).ToHashSet();
        Assert.Empty(world.Items.Values.Where(item => item.Sub != 0 && !named.Contains($"{item.Id}") && !first.Contains($"{item.Id}")).Select(item => item.Name));
    }

    public static TheoryData<string> StoryFiles =>
        [.. Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "content", "stories")).Select(file => Path.GetFileNameWithoutExtension(file)).Order()];

    [Theory, MemberData(nameof(StoryFiles))]
    public void StoriesCanBePlayedToTheirEnd(string id)
    {
        string[] commands =
        [
            "text", "show_background", "hide_background", "show_foreground", "hide_foreground", "enter_character", "exit_character", "fade_in", "fade_out", "shake", "selection", "jump",
            "play_bgm", "stop_bgm", "play_se", "stop_se", "battle", "wait", "change_color", "reset_color", "play_effect", "stop_effect", "change_character_scale", "end",
        ];
        var story = world.Stories.Read(id);
        Assert.Equal("end", (string?)story.Main[^1]["command"]);
        var all = story.Main.Concat(story.Choices.Values.SelectMany(page => page).Select(record => record!.AsObject())).ToList();
        Assert.Empty(all.Select(record => (string)record["command"]!).Except(commands));
        Assert.Equal(all.Count, all.Select(record => (string)record["id"]!).Distinct().Count());
        // Who enters must be somebody with a picture, at a place of the stage.
        Assert.All(all.Where(record => (string)record["command"]! == "enter_character"), record => Assert.Matches("^[lcr][1-9]$", (string)record["args"]![3]!));
        Assert.All(all.Where(record => (string)record["command"]! == "enter_character"), record => Assert.NotEmpty((string)record["args"]![0]!["card_id"]!));
        foreach (var choice in story.Main.Where(record => (string)record["command"]! == "selection"))
        {
            var page = story.Choices[(string)choice["id"]!];
            Assert.Equal((string)choice["args"]![2]!, (string)page[0]!["id"]!);
            var back = (string)page[^1]!["args"]![2]!;
            Assert.True(story.Main.FindIndex(record => (string)record["id"]! == back) > story.Main.IndexOf(choice));
        }
        if (int.TryParse(id, out var number) && world.Quests.TryGetValue(number, out var quest))
            Assert.Equal(quest.Waves.Count > 0 ? 1 : 0, story.Main.Count(record => (string)record["command"]! == "battle"));
    }

    [Fact]
    public void WhoSpeaksStandsInAPaintedPlace()
    {
        var faults = new List<string>();
        var painted = new Artist.Workshop(world.ContentFolder, Directory.CreateTempSubdirectory("places").FullName).Paths;
        foreach (var id in world.Stories.Ids)
        {
            var story = world.Stories.Read(id);
            var stage = new HashSet<string>();
            foreach (var record in story.Main) Play(record);

            void Play(JsonObject record)
            {
                var (command, arguments) = ((string)record["command"]!, record["args"]!.AsArray());
                var who = arguments.Count > 0 && arguments[0] is JsonObject hero ? (string)hero["card_id"]! : "";
                if (command == "show_background" && !painted.Contains($"AnimateBG/{arguments[0]}/{arguments[0]}.png")) faults.Add($"{id}: {arguments[0]}");
                if (command == "enter_character") stage.Add(who);
                if (command == "battle" || command == "exit_character" && who == "") stage.Clear(); else if (command == "exit_character") stage.Remove(who);
                if (command == "text" && who != "" && !stage.Contains(who)) faults.Add($"{id}: {record["text"]}");
                // The pictures hold no other faces; such a speaker would keep a straight one.
                if (command is "text" or "enter_character" && who != "" && (string)arguments[2]! is not ("normal" or "joy" or "anger" or "sorrow" or "lose" or "close" or "half" or "special1")) faults.Add($"{id}: {arguments[2]}");
                if (command == "selection") foreach (var answer in story.Choices[(string)record["id"]!]) Play(answer!.AsObject());
            }
        }
        Assert.Empty(faults);
    }
}
