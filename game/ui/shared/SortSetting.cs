namespace Tarnesk;

/// <summary>How a list is sorted and filtered, as one number of the player's settings: <c>SortSetting.Unpack(saved).Condition</c>.</summary>
public readonly record struct SortSetting(int Order, int Condition, int Filter)
{
    public int Pack() => Order + 10 * Condition + 1000 * Filter;
    public static SortSetting Unpack(int packed) => new(packed % 10, packed / 10 % 100, packed / 1000);
}
