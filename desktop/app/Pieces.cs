using System.Collections;
using Tarnesk;

namespace Desktop;

/// <summary>What many screens share, with things of the sample world: <c>./play picture Pieces x.png</c>.</summary>
public class Pieces : ViewBase
{
    [Scene] CostsPanel costs = null!;
    [Scene] BeforeAfter change = null!;
    [Scene] RestTimeViewer clock = null!;
    [Scene] Tabs tabs = null!;
    [Scene] ItemIconCommon prize = null!;

    internal static Costs SampleCosts => new(2500, 100, 1_000_000, 50, 0)
    {
        Materials = [new(18010001, 4, 2), new(11010001, 2, 12000)],
    };

    protected override void Started()
    {
        costs.Show(SampleCosts);
        change.Show("寝床", "1", "2");
        clock.Setup("完成まで", "完成", 3725);
        tabs.Setup(null, 1);
        tabs[0].IsNew = true;
        tabs[2].Count = 3;
        prize.Show(Prize.Item(16010001, 3));
    }
}

public class MagicPaySample : MagicPayView
{
    protected override string Message => "足りない資源を魔石で補って、花園を広げますか？";
    protected override Costs Missing => Pieces.SampleCosts;
    protected override (string, string, string)? Growth => ("花園", "Lv.1", "Lv.2");
    protected override RpcCommand Pay => null!;
    protected override void OnPaid(JsonObject body) { }

    public override IEnumerator OnViewDidLoad(ViewLoadEvent viewLoadEvent)
    {
        NeedMagic = 30;
        return base.OnViewDidLoad(viewLoadEvent);
    }
}

public class DoneSample : ConfirmView
{
    protected override void Setup(ViewLoadEvent viewLoadEvent)
    {
        Setup("完了", "寝床がふえました。", RemoveSelf);
        ShowChange("寝床", "1", "2");
    }
}
