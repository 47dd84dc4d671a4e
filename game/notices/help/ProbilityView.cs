namespace Tarnesk.Information;

/// <summary>How likely the rarities are in the two kinds of summoning, with and without what can be used for it.</summary>
public class ProbilityView : ViewBase
{
    const int Blocks = 2, Rows = 3, Rarities = 3;

    [Scene] Button closeBt;
    [Scene] ProbilityBlock block;

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        closeBt.Clicked += RemoveSelf;
        JsonCollection reply = null;
        yield return Fetch(Commands.Message.GachaChanceAll(), body => reply = body.collection);
        for (int b = 0; b < Blocks; b++)
        {
            var chances = reply?.ElementAtOrDefault(b);
            string Rates(string key) => string.Join("　　", Enumerable.Range(1, Rarities).Select(rarity =>
                StrHelper.ConvertFormatStr($"{300906 + rarity}", (float)chances?.GetObject(string.Format(key, rarity)))));
            block.Object.Copy().Get<ProbilityBlock>().Setup(StrHelper.ConvertStr($"{300902 + b}"),
                [.. Enumerable.Range(1, Rows).Select(row => (StrHelper.ConvertStr($"{300903 + row}"), Rates($"card_rarity_{{0}}_has_{row}"))),
                    (StrHelper.ConvertStr("300910"), Rates("card_rarity_{0}"))]);
        }
    }
}

/// <summary>One kind of summoning.</summary>
public class ProbilityBlock : Component
{
    [Scene] Text titleText;

    public void Setup(string title, (string Label, string Rates)[] rows)
    {
        titleText.Value = title;
        foreach (var (i, (label, rates)) in rows.Index())
        {
            var line = Object.Find($"Line{i + 1}");
            (line.Find("Label").Get<Text>().Value, line.Find("Rates").Get<Text>().Value) = (label, rates);
        }
    }
}
