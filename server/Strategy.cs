namespace Server;

/// <summary>A formation, a row of strategies.txt: what it makes of the heroes of a deck, in percent. With an element it only helps those who have it.</summary>
sealed record Strategy(int Id, string Name, int Points, int Kind, string? Element, int Life, int Attack, int Defence, int Speed)
{
    /// <summary>The one that a deck knows before any other.</summary>
    public const int First = 101;

    /// <summary>What it does, for the player.</summary>
    public string Effect => (Element == null ? "" : $"{Counsel.Names[Element]}の") +
        string.Join('・', new[] { ("体力", Life), ("攻撃", Attack), ("防御", Defence), ("速さ", Speed) }.Where(gain => gain.Item2 > 0).Select(gain => $"{gain.Item1}+{gain.Item2}%"));

    public static Cards.Values Raise(World world, int id, Hero hero, Cards.Values values)
    {
        var strategy = world.Tables.Rows<Strategy>("strategies").FirstOrDefault(one => one.Id == id);
        if (strategy is null || strategy.Element is { } element && element != hero.Element) return values;
        static int More(int value, int percent) => value * (100 + percent) / 100;
        return values with
        {
            Life = More(values.Life, strategy.Life), Attack = More(values.Attack, strategy.Attack), Magic = More(values.Magic, strategy.Attack),
            Defence = More(values.Defence, strategy.Defence), MagicDefence = More(values.MagicDefence, strategy.Defence), Speed = More(values.Speed, strategy.Speed),
        };
    }
}
