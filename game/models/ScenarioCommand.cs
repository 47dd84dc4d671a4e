namespace Tarnesk.Models;

/// <summary>One story command: up to five arguments, the first of which may name a card.</summary>
public class ScenarioCommand : Component
{
    public string arg1, arg2, arg3, arg4, arg5, cardId, cardName;

    public ScenarioCommand() { }

    public ScenarioCommand(JsonObject json)
    {
        var args = json.collection ?? [];
        var card = args[0].dictionary;
        arg1 = card == null ? args[0].ToString() : "";
        (arg2, arg3, arg4, arg5) = ((string)args[1], (string)args[2], (string)args[3], (string)args[4]);
        if (card != null) (cardId, cardName) = (card.GetValue("card_id", ""), card.GetValue("card_name", ""));
    }
}
