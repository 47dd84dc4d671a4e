using System.Text.Json.Nodes;

namespace Server.Calls;

/// <summary>Each day the player takes one thing of three.</summary>
partial class DatedEvent
{
    static readonly int[] OfTheDay = [16010001, 14010001, 18010001];
    const int CanTake = 0, IsTaken = 1, IsGone = 2;

    int Taken => Mine.VotedAt == Clock.Today ? Mine.Chosen : 0;

    /// <summary>The earlier of the events reads keys with numbers, the later one a list.</summary>
    public object GetItemData()
    {
        if (Mine.GreetedAt != Clock.Today) (Mine.Greetings, Mine.GreetedAt) = (Mine.Greetings + 1, Clock.Today);
        var data = Wire.Join(new
        {
            loginCount = Mine.Greetings,
            itemData = OfTheDay.Select(id => World.Items[id]).Select(item => new
            {
                itemId = item.Id, itemName = item.Name, item.Description, itemReceaved = Taken == 0 ? CanTake : Taken == item.Id ? IsTaken : IsGone,
            }),
        });
        foreach (var (i, id) in OfTheDay.Index())
            (data[$"item_id_{i + 1}"], data[$"item_name_{i + 1}"], data[$"item_description_{i + 1}"], data[$"item_{i + 1}_received"]) =
                (id, World.Items[id].Name, World.Items[id].Description, Taken == id ? 1 : 0);
        return data;
    }

    /// <summary>Whoever asks for the same thing again, because the first answer was lost, hears the same. Everybody else hears a bare "false".</summary>
    public object SelectItem(long itemId)
    {
        if (!OfTheDay.Contains((int)itemId) || Taken != 0 && Taken != itemId) return JsonValue.Create(false);
        if (Taken == 0)
        {
            (Mine.Chosen, Mine.VotedAt) = ((int)itemId, Clock.Today);
            Me.Receive((int)itemId);
        }
        return GetItemData();
    }
}
