namespace Tests;

public class AnimatorTests
{
    readonly HeadlessHost host = new();

    Animator Make(string table)
    {
        var path = TestMovies.Write("animator a\n" + table);
        var animator = TestMovies.Show<Animator>(animator =>
        {
            animator.States = path + ":a";
            new SceneObject("Card", animator.Object) { AnchoredPosition = new(10, 0) }.Add<Image>();
        });
        host.Step();
        return animator;
    }

    [Fact]
    public void ATriggerLeadsThroughTheStatesAndTheSceneComesBack()
    {
        var animator = Make("  Stop\n  KnockOut 4 on=Play then=Stop\n    Card x=0..30 alpha=0.5");
        var card = host.Find("Card");
        var seen = new List<string>();
        animator.SetTrigger("Play");
        for (int i = 0; i < 6; i++)
        {
            host.Step();
            seen.Add($"{animator.StateName[11..]} {animator.NormalizedTime:0.##} {card.Position.X}");
        }
        Assert.Equal(["KnockOut 0 10", "KnockOut 0.25 20", "KnockOut 0.5 30", "KnockOut 0.75 40", "Stop 0 10", "Stop 1 10"], seen);
        Assert.Equal(Animator.Hash("Base Layer.Stop"), animator.StateHash);
        Assert.Equal(1, card.Get<Group>()!.Alpha);
    }

    [Theory]
    [InlineData("trigger", "Wait Open Wait")]
    [InlineData("bool", "Wait Open Open")]
    [InlineData("number", "Wait Walk Walk")]
    [InlineData("unknown", "Wait Wait Wait")]
    [InlineData("limited", "Wait Wait Wait")]
    public void SignalsAreUsedUpOrStay(string signal, string states)
    {
        var animator = Make("  Wait on=Done\n  Open on=Play,Day\n  Walk on=Move=3\n  Late on=Never from=Open");
        var seen = new List<string> { animator.StateName[11..] };
        switch (signal)
        {
            case "trigger": animator.SetTrigger("Play"); break;
            case "bool": animator.SetBool("Day", true); break;
            case "number": animator.SetInteger("Move", 3); break;
            case "unknown": animator.SetTrigger("Sing"); break;
            case "limited": animator.SetTrigger("Never"); break;
        }
        host.Step(2);
        seen.Add(animator.StateName[11..]);
        if (signal == "trigger") animator.SetTrigger("Done");
        host.Step(2);
        seen.Add(animator.StateName[11..]);
        Assert.Equal(states, string.Join(" ", seen));
    }

    [Fact]
    public void AStateLetsMoviesPlay()
    {
        var thing = new SceneObject("tap");
        thing.Add<Animator>().States = "Vam/flying:tap";
        var movie = new SceneObject("Movie", thing).Add<MoviePlayer>();
        movie.Shows = "Vam/marks:tap";
        thing.MoveTo(null);
        host.Step(25);
        Assert.Equal(0, movie.Object.Get<Group>()!.Alpha);

        thing.Get<Animator>()!.SetTrigger("Play");
        host.Step(3);
        Assert.Equal((1, 3), (movie.Object.Get<Group>()!.Alpha, movie.Root.Find("tap")!.CurrentFrame));
        host.Step(20);
        Assert.True(thing.Get<Animator>()!.IsIn("Base Layer.tap_stop"));
    }

    [Fact]
    public void WithoutATableEveryStateIsReached()
    {
        var animator = TestMovies.Show<Animator>(_ => { });
        animator.SetTrigger("Play");
        host.Step();
        Assert.True(animator.IsIn("Base Layer.Stop") && animator.NormalizedTime >= 1);
    }

    [Fact]
    public void SparksFlyToTheirEndWhenTheSourceStops()
    {
        var path = TestMovies.Write("emitter e 5-10 burst=3 rate=30\n  dot");
        var emitter = TestMovies.Show<Emitter>(emitter => emitter.Shows = path + ":e");
        Assert.False(emitter.IsEmpty);
        host.Step(4);
        emitter.Stop();
        host.Step(4);
        Assert.False(emitter.IsEmpty);
        host.Step(6);
        Assert.True(emitter.IsEmpty);
    }

    [Fact]
    public void InAWorldTheNearerIsLargerAndOnTop()
    {
        var view = TestMovies.Show<WorldView>(_ => { });
        foreach (var (name, z, order) in new[] { ("near", -0.5f, 0), ("far", 1f, 0), ("above", 2f, 1) })
        {
            var standing = new SceneObject(name, view.Object).Add<Standing>();
            (standing.Place, standing.Order) = (new(0.1f, 0.1f, z), order);
        }
        host.Step();
        Assert.Equal(["far", "near", "above"], view.Object.Children.Select(child => child.Name));
        Assert.True(host.Find("near").Scale.X > host.Find("far").Scale.X);
        var (point, unit) = view.See(default)!.Value;
        Assert.Equal((Vector2.Zero, 537.5f), (point, MathF.Round(unit * 2) / 2));
    }
}
