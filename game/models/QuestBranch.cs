namespace Tarnesk.Models;

/// <summary>One page of an event's branch stories.</summary>
public class QuestBranch(JsonDictionary raw) : Model(raw)
{
    public long itemQuantity;
    [Absent(1)] public long weekStatus;
    [Always] public List<QuestBranchButton> buttons;
    [Always] public List<string> openDispIds;
}

/// <summary>The button of one story.</summary>
public class QuestBranchButton(JsonDictionary raw) : Model(raw)
{
    public long tabId, dispId;
    public string dispWord, questId, questName, questDescription;
    public bool isOpen, isClear;
    public string conditionWord;
}
