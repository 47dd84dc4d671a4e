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
        public class Context : ViewContext { public int price; }

        protected override string Message => "急ぎますか？";
        protected override RpcCommand Pay => null!;
        protected override void OnPaid(JsonObject body) { }

        public override IEnumerator OnViewDidLoad(ViewLoadEvent e)
        {
            NeedMagic = e.GetContext<Context>().price;
            return base.OnViewDidLoad(e);
        }
    }

    [Fact]
    public void A_confirmation_takes_its_look_from_the_family()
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
    [InlineData(50, true, "78"), InlineData(129, false, "0")]
    public void Nobody_pays_magic_that_is_not_there(int price, bool isUsable, string rest)
    {
        using var stage = new Interface();
        stage.LogIn();
        stage.Views.AddModalView(new HurryPopUp.Context { price = price });
        stage.Host.Step(3);
        Assert.Equal((isUsable, rest), (stage.Host.Find<Button>("confirmButton").Usable, stage.Host.Find<Text>("afterMagicText").Value));
    }

    [Fact]
    public void A_held_button_counts_ever_faster_and_stops_at_the_end()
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
        stage.Host.Run(0.4);
        Assert.Equal(5, stepper.Value);
        stage.Host.Run(2);
        Assert.Equal(9, stepper.Value);
        Assert.False(stage.Host.Find<Button>("plusButton").Usable);
    }

    [Fact]
    public void A_tap_completes_what_is_being_written_and_the_next_one_goes_on()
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
