using Tarnesk.Models;

namespace Tarnesk;

/// <summary>An older list of conditions, for <see cref="SortWindow"/>. Lists use <see cref="SortCard"/>.</summary>
public static class CardSort
{
    public enum eSortCondition
    {
        GET, SYLLABARY, LEVEL, CLASS, DEAR, GENERATION, MAX_SOUL, TYPE, REMAIN_SOUL, HP, ATTACK, EVASION, ATTACK_MAGIC, CRITICAL, DEFENSE, DEFENSE_MAGIC,
        ATTRIBUTE_ATTACK_FIRE, ATTRIBUTE_ATTACK_WATER, ATTRIBUTE_ATTACK_WOOD, ATTRIBUTE_ATTACK_GOLD, ATTRIBUTE_ATTACK_SOIL, ATTRIBUTE_ATTACK_SOLAR, ATTRIBUTE_ATTACK_SHADOW,
        DEFENSE_ATTACK_FIRE, DEFENSE_ATTACK_WATER, DEFENSE_ATTACK_WOOD, DEFENSE_ATTACK_GOLD, DEFENSE_ATTACK_SOIL, DEFENSE_ATTACK_SOLAR, DEFENSE_ATTACK_SHADOW,
    }

    public enum eSortOrder { ASCENDING, DESCENDING }

    static readonly SortTable<Card> table = new()
    {
        { "300124", card => card.str },
        { "300125", card => card.cardName },
        { "300129", card => card.level },
        { "300126", card => card.jobId },
        { "300130", card => card.trustLevel },
        { "300127", card => card.generation },
        { "300132", card => card.maxSoul },
        { "300128", card => card.tribe },
        { "300131", card => card.soul },
        { "300133", card => card.maxHp },
        { "300134", card => card.attack },
        { "300138", card => card.evasion },
        { "300135", card => card.mattack },
        { "300139", card => card.critical },
        { "300136", card => card.defense },
        { "300137", card => card.mdefense },
        { 300140, Sorting.Elements },
    };

    public static TextList NameList => table.Names;

    /// <summary>Null for an unknown condition or order.</summary>
    public static List<Card> GetCardSortList(List<Card> list, eSortCondition sortCondition, eSortOrder sortOrder) => table.Sort(list, (int)sortCondition, (int)sortOrder);
}

/// <summary>All conditions as buttons.</summary>
public class SortWindow : Component
{
    [Scene] SceneObject buttonGrid;
    [Scene] Button buttonPrefab, m_ascendingButton, m_descendingButton, m_decisionButton;

    readonly List<Button> conditionButtons = [];
    CardSort.eSortCondition m_eSelectCondition;
    CardSort.eSortOrder m_eSelectOrder;

    public event Action<CardSort.eSortCondition, CardSort.eSortOrder> onClickDecisionEvent;

    protected override void Created()
    {
        foreach (var (i, name) in CardSort.NameList.Index())
        {
            var button = buttonPrefab.Object.Copy(buttonGrid).Get<Button>();
            button.Object.GetBelow<Text>().Value = name;
            button.Clicked += () => Setup((CardSort.eSortCondition)i, m_eSelectOrder);
            conditionButtons.Add(button);
        }
        m_ascendingButton.Clicked += () => Setup(m_eSelectCondition, CardSort.eSortOrder.ASCENDING);
        m_descendingButton.Clicked += () => Setup(m_eSelectCondition, CardSort.eSortOrder.DESCENDING);
        m_decisionButton.Clicked += () => onClickDecisionEvent?.Invoke(m_eSelectCondition, m_eSelectOrder);
        Setup();
    }

    public void Setup(CardSort.eSortCondition condition = CardSort.eSortCondition.GET, CardSort.eSortOrder order = CardSort.eSortOrder.ASCENDING)
    {
        (m_eSelectCondition, m_eSelectOrder) = (condition, order);
        foreach (var (i, button) in conditionButtons.Index()) Mark(button, i == (int)condition);
        Mark(m_ascendingButton, order == CardSort.eSortOrder.ASCENDING);
        Mark(m_descendingButton, order == CardSort.eSortOrder.DESCENDING);
    }

    static void Mark(Button button, bool isChosen) => button.Chosen = isChosen;
}
