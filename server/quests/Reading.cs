using System.Text.Json.Nodes;

namespace Server;

sealed record Pair(int Id, string Group, int One, int Other, string Name);

/// <summary>A story that is read outside a quest. Its choices are answered by their number alone, so the place must be kept.</summary>
sealed class Reading
{
    public string Id { get; set; } = "";
    public int Answers { get; set; }

    public JsonArray Open(World world, string id)
    {
        if (!id.All(char.IsAsciiDigit) || !world.Stories.Has(id)) throw new Refusal($"no story {id}");
        (Id, Answers) = (id, 0);
        return world.Stories.Read(id).All;
    }

    /// <summary>The page behind the next open question; a choice told by its id is found wherever it stands.</summary>
    public JsonArray Answer(World world, int number, string selection = "")
    {
        if (Id == "") throw new Overtaken("no story is open");
        var story = world.Stories.Read(Id);
        if (story.Choices.TryGetValue(selection, out var page)) return page;
        if (Answers >= story.Questions.Count || number < 1 || number > story.Questions[Answers].Count) throw new Refusal($"no answer {number}");
        return story.Choices[story.Questions[Answers++][number - 1]];
    }
}
