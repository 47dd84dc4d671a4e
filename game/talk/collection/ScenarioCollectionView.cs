namespace Tarnesk;

/// <summary>The stories that the player has lived through, to be read again.</summary>
public class ScenarioCollectionView : ViewBase
{
    public class Context : ViewContext
    {
        public string scenarioId;
        public List<JsonObject> questRecords;
    }
}
