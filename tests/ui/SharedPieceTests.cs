using Tarnesk.Models;
using Prize = Tarnesk.Prize;

namespace Tests;

[Collection("game")]
public class SharedPieceTests
{
    public class SoldPopUp : ConfirmView
    {
        public class Context : ViewContext { public Action? onOk, onCancel; }

        protected override void Setup(ViewLoadEvent e)
        {
            var context = e.GetContext<Context>();
            Setup("売却", "売りますか？", () => Close(context.onOk), context.onCancel == null ? null : () => Close(context.onCancel));
        }
    }

    public class HurryPopUp : MagicPayView
    {
        public class Context : ViewContext { public Action? onPaid; }

        protected override string Message => "急ぎますか？";
        protected override Costs Missing => new(0, 10, 20);
        protected override RpcCommand Estimate => Tarnesk.Commands.Facility.EstimateMagic(Missing.ForServer());
        protected override RpcCommand Pay => Tarnesk.Commands.Facility.SkipWait("smithy", NeedMagic);
        protected override void OnPaid(JsonObject body) => Close(onPaid);

        Action? onPaid;

        public override IEnumerator OnViewDidLoad(ViewLoadEvent e)
        {
            onPaid = e.GetContext<Context>().onPaid;
            return base.OnViewDidLoad(e);
        }
    }

    [Fact]
    public void AConfirmationTakesItsLookFromTheFamily()
    {
        using var stage = new Interface();
        var missing = new List<string>();
        ViewService.Library.FieldMissing += missing.Add;
        string answer = "";
        stage.Views.AddModalView(new SoldPopUp.Context { onOk = () => answer = "sold", onCancel = () => answer = "kept" });
        stage.Host.Step(3);
        Assert.Equal("売りますか？", stage.Host.Find<Text>("messageText").Value);
        stage.Host.Click("cancelButton");
        Assert.Equal("kept", answer);

        stage.Views.AddModalView(new SoldPopUp.Context { onOk = () => answer = "sold" });
        stage.Host.Step(3);
        Assert.Null(stage.Host.World.Find("cancelButton"));
        stage.Host.Click("okButton");
        Assert.Equal("sold", answer);
        Assert.Null(stage.Views.GetView<SoldPopUp>());
        Assert.Empty(missing);
    }

    [Theory]
    // The server names a price that is too high, or none; one that rose while the player read it; and charges less than it said.
    [InlineData("129", 0, nameof(HurryPopUp), "129"), InlineData("", 0, nameof(HurryPopUp), "―")]
    [InlineData("100 120 120 120=120", 1, nameof(ErrorPopupView), ""), InlineData("100 120", 0, nameof(HurryPopUp), "120"), InlineData("100 90 90=80", 0, nameof(ChangeNeedMagicWarningPopUp), "100")]
    public void MagicIsPaidOnceAtAPriceThatWasSeen(string told, int paid, string shown, string price)
    {
        var answers = told.Split(' ').Select(word => word.Split('=') is [var estimate, var charge]
            ? $$"""{"estimate_magic":{{estimate}},"consume_magic":{{charge}}}""" : word == "" ? "{}" : $$"""{"need_magic":{{word}}}""").ToArray();
        int asked = 0, timesPaid = 0;
        using var server = new CannedServer(_ => $$"""{"status_code":200,"body":{{answers[asked++]}}}""");
        using var client = new Client(server);
        UserService.Instance.UpdateUser(Json.Deserialize("""{"resources":{"magic":128,"resource_1":4,"resource_2":50}}""")!.dictionary!);
        ViewService.Instance.AddModalView(new HurryPopUp.Context { onPaid = () => timesPaid++ });
        client.Until(() => client.Shown == nameof(HurryPopUp) && !client.IsWaiting);
        Assert.Equal(["6", "0"], client.World.FindAll<CostCell>().Take(2).Select(cell => cell.Object.Find("needText")!.Get<Text>()!.Value));
        // The player taps as often as he likes.
        client.Until(() =>
        {
            if (asked < answers.Length && !client.IsWaiting && client.Shown == nameof(HurryPopUp)) client.Host.Click("confirmButton");
            return asked == answers.Length;
        });
        // Once it is paid the question closes. Below it lies nothing, and a home screen that fails is not opened again and again.
        int quiet = 0;
        client.Until(() => (quiet = client.IsWaiting || client.Shown == "" ? 0 : quiet + 1) > 20);
        Assert.Equal((paid, shown), (timesPaid, client.Shown));
        if (price == "") return;
        Assert.Equal(price, client.Host.Find<Text>("needMagicText").Value);
        if (answers.Length == 1) Assert.False(client.Host.Find<Button>("confirmButton").Usable);
    }

    [Fact]
    public void CostsTellWhatIsShortAndWhatTheServerIsTold()
    {
        using var stage = new Interface();
        UserService.Instance.UpdateUser(Json.Deserialize("""{"resources":{"money":99,"resource_1":4,"resource_4":5000000000}}""")!.dictionary!);
        var panel = ViewService.Library.Build(nameof(CostsPanel)).Get<CostsPanel>()!;
        panel.Object.MoveTo(null);
        stage.Host.Step();
        Assert.True(panel.Show(new Costs(99, 4)));
        var costs = new Costs(100, 4, 0, 0, 5000000001) { Materials = [new(18010001, 2, 12000, "玉鋼")] };
        Assert.False(panel.Show(costs));
        Assert.Equal((false, false, true, 1), (costs.HasMoney, costs.HasResources, costs.HasMaterials, costs.Missing(3)));
        Assert.Equal("2/9999+", stage.Host.World.FindAll<CostCell>().Last().Object.Find("needText")!.Get<Text>()!.Value);
        Assert.Equal("""{"money":100,"resource_1":4,"resource_2":0,"resource_3":0,"resource_4":5000000001}""", Json.Serialize(costs.ForServer(withMoney: true)));
    }

    [Fact]
    public void PrizesReadAlikeWhereverTheyComeFrom()
    {
        using var game = new Game();
        game.Enter();
        static JsonDictionary Raw(string json) => Json.Deserialize(json)!.dictionary!;
        static string Tell(IEnumerable<Prize> prizes) => string.Join(' ', prizes.Select(prize => $"{prize.Name}{prize.CountText}({prize.TipId}{prize.CardId}{prize.EquipmentId})"));
        Assert.Equal("白米×20(400) 金子×300(100) 金平糖×2(1601000100) 朱里(0101140020)", Tell(Prize.Of(new Mission(Raw("""
            {"resource_1":20,"money":300,"item_id_1":16010001,"item_quantity_1":2,"card_id":10114002,"card_quantity":1}
            """)))));
        Assert.Equal("緋焔の太刀(001014002) 贈りもの×2(1601000100)", Tell(Prize.Of(new LoginBonus.BeginnersBonus(Raw("""
            {"recipe":[{"equipment_id":"1014002","icon_id":"1002"}],"item_1":{"item_id":16010001,"item_name":"贈りもの","icon_id":"16010001"},"quantity_1":2}
            """)))));
        Assert.Equal("魔石×50(300) 花(000)", Tell([Prize.Item(60010001, 50), Prize.Item(123, 1, "花")]));
        Assert.Equal("戦貨袋×9(200)", Tell([Prize.Of(new PanelMissionPrizeInfo(Raw("""{"icon_id":"","prize_category":3,"title":"戦貨袋","quantity":"×9"}""")))]));

        int closed = 0;
        PrizesView.Open("", [Prize.Item(16010001, 2)], () => closed++);
        game.Tap("closeButton");
        Assert.Equal((1, "HomeView"), (closed, game.Shown));
    }

    [Fact]
    public void AHeldButtonCountsEverFasterAndStopsAtTheEnd()
    {
        using var stage = new Interface();
        var thing = ViewService.Library.Build(nameof(NumberStepper));
        thing.MoveTo(null);
        stage.Host.Step();
        var told = new List<int>();
        var stepper = thing.Get<NumberStepper>()!;
        stepper.Setup(1, 9, told.Add);
        stage.Host.Click("plusButton");
        Assert.Equal([1, 2], told);

        stage.Host.World.Pointer.Press(stage.Host.Find("plusButton").WorldPosition);
        stage.Host.Run(0.35);
        Assert.Equal(3, stepper.Value);
        stage.Host.Run(0.25);
        Assert.Equal(5, stepper.Value);
        stage.Host.Run(2);
        Assert.Equal(9, stepper.Value);
        Assert.False(stage.Host.Find<Button>("plusButton").Usable);
    }

    [Fact]
    public void ATapCompletesWhatIsBeingWrittenAndTheNextOneGoesOn()
    {
        using var stage = new Interface(("TypewriterText", "template TypewriterText text"));
        var thing = ViewService.Library.Build(nameof(TypewriterText));
        thing.MoveTo(null);
        int read = 0;
        var writer = thing.Get<TypewriterText>()!;
        var text = thing.Get<Text>()!;
        writer.Show("あ<color=red>い</color>うえお", () => read++);
        stage.Host.Run(0.1);
        Assert.Equal("あ<color=red>い", text.Value);
        writer.Tap();
        Assert.Equal(("あ<color=red>い</color>うえお", 0), (text.Value, read));
        writer.Tap();
        writer.Tap();
        Assert.Equal(1, read);
    }
}
