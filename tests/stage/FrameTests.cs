namespace Tests;

public class FrameTests
{
    readonly HeadlessHost host = new();
    readonly List<string> calls = [];

    sealed class Recorder : Component
    {
        public List<string> Calls = [];
        public bool Fails;

        protected override void Created() => Add("created");
        protected override void Shown() => Add("shown");
        protected override void Hidden() => Add("hidden");
        protected override void Started() => Add("started");
        protected override void Frame() { Add("frame"); if (Fails) throw new InvalidOperationException("out of frames"); }
        protected override void LateFrame() => Add("late");
        protected override void Destroyed() => Add("destroyed");

        void Add(string call) => Calls.Add($"{Object.Name} {call}");
    }

    SceneObject Make(string name, SceneObject? parent = null)
    {
        var thing = new SceneObject(name, parent);
        thing.Add<Recorder>().Calls = calls;
        return thing;
    }

    string TakeCalls()
    {
        var taken = string.Join(", ", calls);
        calls.Clear();
        return taken;
    }

    [Fact]
    public void CallbacksComeInTheirOrder()
    {
        var parent = Make("a");
        var child = Make("b", parent);
        Assert.Equal("", TakeCalls());

        parent.MoveTo(null);
        Assert.Equal("a created, b created, a shown, b shown", TakeCalls());
        host.Step();
        Assert.Equal("a started, b started, a frame, b frame, a late, b late", TakeCalls());

        child.Active = false;
        host.Step();
        Assert.Equal("b hidden, a frame, a late", TakeCalls());

        child.Active = true;
        parent.Destroy();
        Assert.Empty(host.World.Roots);
        host.Step();
        Assert.Equal("b shown, a hidden, b hidden, a destroyed, b destroyed", TakeCalls());
    }

    [Fact]
    public void WhatWasNeverShownIsNeitherCreatedNorDestroyed()
    {
        var hidden = Make("a");
        hidden.Active = false;
        hidden.MoveTo(null);
        host.Step();
        hidden.DestroyNow();
        Assert.Equal("", TakeCalls());
    }

    [Fact]
    public void AnErrorInEveryFrameIsLoggedOnceAndTheOthersGoOn()
    {
        var errors = new List<string>();
        void Listen(string message, string trace, LogKind kind) { if (message.EndsWith("out of frames")) errors.Add($"{kind} {message}"); }
        Log.Written += Listen;
        var failing = Make("a");
        failing.Get<Recorder>()!.Fails = true;
        failing.MoveTo(null);
        Make("b").MoveTo(null);
        host.Step(3);
        Log.Written -= Listen;
        Assert.Equal(["Exception InvalidOperationException: out of frames"], errors);
        Assert.Equal(3, calls.Count(call => call == "b frame"));
    }

    [Fact]
    public void AStillPictureIsNotDrawnAgain()
    {
        var thing = new SceneObject("a");
        thing.Add<Image>().Color = Color.White;
        thing.MoveTo(null);
        host.Draw();
        host.Step();
        Assert.False(host.World.NeedsDrawing);
        thing.Get<Image>()!.Color = Color.Black;
        Assert.True(host.World.NeedsDrawing);
    }

    [Fact]
    public void TimeGoesOnAfterAWeek()
    {
        using var host = new HeadlessHost();
        var clock = host.World.Clock;
        clock.FixedDelta = 1;
        while (clock.RealTime < 7 * 24 * 3600) host.World.Step(1 / 3.0);
        var (time, unscaled) = (clock.Time, clock.UnscaledTime);
        for (int i = 0; i < 600; i++) host.World.Step(1 / 60.0);
        Assert.Equal((10, 10), (Math.Round(clock.Time - time), Math.Round(clock.UnscaledTime - unscaled)));
    }

    [Fact]
    public void AnErrorInATweenOrBehindAnInputDoesNotEndTheGame()
    {
        var thing = new SceneObject("thing") { Size = new(100, 100) };
        var input = thing.Add<TextInput>();
        input.Ended += _ => throw new InvalidOperationException("ended");
        thing.MoveTo(null);
        float passed = 0;
        thing.TweenNumber(0, 1, 1, _ => throw new InvalidOperationException("tween"));
        var other = new SceneObject("other");
        other.MoveTo(null);
        other.TweenNumber(0, 1, 1, part => passed = part);
        World.Current.Machine.FocusChanged += _ => throw new InvalidOperationException("focus");
        host.Click(thing);
        host.Click(new Vector2(400, 200));
        host.World.Machine.TellFocus(true);
        host.Run(2);
        Assert.Equal((false, 1), (input.HasFocus, passed));
    }
}
