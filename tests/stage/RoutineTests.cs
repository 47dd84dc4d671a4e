namespace Tests;

public class RoutineTests
{
    readonly HeadlessHost host = new();
    readonly List<string> steps = [];
    readonly Text owner;

    public RoutineTests()
    {
        var thing = new SceneObject("owner");
        owner = thing.Add<Text>();
        thing.MoveTo(null);
        host.Step();
    }

    // Writes down the frame in which each part of the routine runs, counted from the start.
    IEnumerator Note(string name, params object?[] rests)
    {
        int start = host.World.Clock.Frame;
        steps.Add($"{name}{host.World.Clock.Frame - start}");
        foreach (var rest in rests)
        {
            yield return rest is Func<object> late ? late() : rest;
            steps.Add($"{name}{host.World.Clock.Frame - start}");
        }
    }

    public static TheoryData<string, Func<RoutineTests, object?>, string> Rests => new()
    {
        { "nothing", test => null, "a0 a1" },
        { "half a second", test => new Func<object>(() => Wait.Seconds(0.5f)), "a0 a15" },
        { "a hundredth", test => new Func<object>(() => Wait.Seconds(0.01f)), "a0 a1" },
        { "the end of the frame", test => Wait.EndOfFrame, "a0 a1" },
        { "an inner iterator", test => test.Note("b", null, null), "a0 b0 b1 b2 a2" },
        { "an inner one without rest", test => test.Note("b"), "a0 b0 a0" },
        { "a running routine", test => new Func<object>(() => test.owner.Run(test.Note("b", Wait.NextFrame))), "a0 b0 b1 a1" },
        { "an ended routine", test => test.owner.Run(test.Note("b")), "b0 a0 a0" },
        { "a task", test => Task.CompletedTask, "a0 a0" },
    };

    [Theory]
    [MemberData(nameof(Rests))]
    public void ARoutineRests(string name, Func<RoutineTests, object?> rest, string expected)
    {
        owner.Run(Note("a", rest(this)));
        host.Step(20);
        Assert.True(expected == string.Join(" ", steps), $"{name}: {string.Join(" ", steps)}");
    }

    public static TheoryData<string, Action<RoutineTests, Routine>, bool> Stops => new()
    {
        { "its handle", (test, routine) => routine.Stop(), true },
        { "its name", (test, routine) => test.owner.StopRoutine("a"), true },
        { "a new one of its name", (test, routine) => test.owner.Run(test.Note("b"), "a"), true },
        { "hiding the object", (test, routine) => { test.owner.Object.Active = false; test.owner.Object.Active = true; }, true },
        { "destroying the object", (test, routine) => test.owner.Object.Destroy(), true },
        { "all routines", (test, routine) => test.host.World.Routines.StopAll(), true },
        { "only disabling the component", (test, routine) => test.owner.Enabled = false, false },
    };

    [Theory]
    [MemberData(nameof(Stops))]
    public void ARoutineIsStoppedBy(string name, Action<RoutineTests, Routine> stop, bool stops)
    {
        var other = new SceneObject("other").Add<Text>();
        other.Object.MoveTo(null);
        var routine = owner.Run(Note("a", null, null, null), "a");
        var waiting = other.Run(Note("w", routine));
        host.Step();
        stop(this, routine);
        host.Step(5);
        Assert.True(stops == routine.IsStopped, name);
        Assert.Equal(!stops, waiting.IsDone);
        Assert.Equal(stops ? 2 : 4, steps.Count(step => step[0] == 'a'));
    }

    [Fact]
    public void ATweenReplacesTheOneOfItsKindAndRestsWithItsObject()
    {
        var ends = new List<string>();
        owner.Object.TweenX(100, 1, then: () => ends.Add("first"));
        owner.Object.TweenX(50, 1, then: () => ends.Add("second"));
        owner.Object.TweenY(10, 0, then: () => ends.Add("at once"));
        host.Run(0.5);
        Assert.Equal(25, owner.Object.Position.X, 1f);
        owner.Object.Active = false;
        host.Run(1);
        owner.Object.Active = true;
        Assert.Equal(25, owner.Object.Position.X, 1f);
        host.Run(0.6);
        Assert.Equal(["at once", "second"], ends);
        Assert.Equal(new Vector2(50, 10), owner.Object.Position);
    }
}
