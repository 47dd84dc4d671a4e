using Tarnesk.Battle;

namespace Tests;

/// <summary>The pieces of the field, each alone.</summary>
[Collection("game")]
public sealed class FieldTests : IDisposable
{
    readonly Interface stage = new((nameof(EffectSpawner), "template EffectSpawner\n  .field 0x0\n  .air 0x0\n    *.effectPrefab 9x9\n      +Standing"),
        (nameof(DebugPanel), "template DebugPanel\n  .debugTextUI"));

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("right", 0, 1, 4, 2.5), InlineData("right", 5, 5, 2, 0.5), InlineData("left", 0, 5, 10, 10), InlineData("left", 4, 3, 12, 12)]
    public void TheSidesFaceEachOther(string side, long slot, float x, float z, float bossZ)
    {
        Assert.Equal(new(x, 0, z), BattleLayouter.SlotToGrid(side, slot, BattleLayouter.BaseSlotEnemy, BattleLayouter.BaseSlotAlly));
        Assert.Equal(new(x, 0, bossZ), BattleLayouter.BossSlotToGrid(side, slot));
    }

    [Fact]
    public void AnOverlayComesOutOfNothingAndGoesWhenItIsClear()
    {
        var thing = new SceneObject("overlay");
        (thing.Add<Image>().Color, thing.Active) = (Color.Black, false);
        var overlay = thing.Add<BattleOverlay>();
        thing.MoveTo(null);

        overlay.FadeTo(0.5f, 0.2f, Color.White);
        stage.Host.Run(0.1);
        Assert.True(thing.Active && overlay.Image.Color is { R: 1, A: > 0 and < 0.5f });
        stage.Host.Run(0.3);
        // Neither of these has anything to do on half a layer.
        overlay.FadeIn(0.1f, Color.Black);
        overlay.FadeOut(0.1f, Color.Black);
        stage.Host.Run(0.3);
        Assert.Equal(Color.White with { A = 0.5f }, overlay.Image.Color);
        overlay.FadeTo(0, 0.2f, Color.White);
        stage.Host.Run(0.3);
        Assert.False(thing.Active);
    }

    [Theory]
    [InlineData(7, "07", -512), InlineData(10, "00", -512), InlineData(14, "00 04", -462), InlineData(30, "03 00", -462), InlineData(47, "04 11 07", -382), InlineData(100, "01 02 03 04", null)]
    public void RoundsAreCountedInSigns(int round, string signs, int? textX)
    {
        var (pictures, x) = UIEffectSpawner.GetRoundPictures(round);
        Assert.Equal((signs, textX), (string.Join(' ', pictures.Select(picture => picture.Path[^6..^4])), (int?)x));
    }

    [Fact]
    public void WhereAPanelIsItKeepsAnAccountOfTheBattle()
    {
        // Without one nothing happens.
        DebugPanel.Log("nobody writes this down");
        var panel = ViewService.Library.Build(nameof(DebugPanel));
        panel.MoveTo(null);
        string Text() => panel.Find("debugTextUI")!.Get<Text>()!.Value;
        BattleUnit Unit(string side) => new(new(new() { { "side", new(side) }, { "card_name", new("朱里") }, { "max_life", new(9) }, { "now_life", new(7) } }), null!, null!);

        DebugPanel.LogDamage(Unit("right"), 5, true, ["poison", "burn"]);
        DebugPanel.LogDamage(Unit("left"), 5, false, []);
        Assert.Equal("""
            <color=red>right:0 朱里  5 的 会心伤害。 HP:7/9 SP:1/1 效果: poison burn</color>
            left:0 朱里  5 的 伤害。 HP:7/9 SP:1/1

            """, Text());
        DebugPanel.Log(new string('x', 600));
        Assert.Equal(512, Text().Length);
        panel.DestroyNow();
    }

    [Fact]
    public void PlayersOfEffectsAreUsedAgain()
    {
        var path = TestMovies.Write("movie blow 6\n  disc=9x9");
        var spawner = ViewService.Library.Build(nameof(EffectSpawner)).Get<EffectSpawner>()!;
        spawner.Object.MoveTo(null);
        BattleEffect Spawn(string movie, string type = "unit") => spawner.SpawnEffect(new(1, 0, 2), path, movie, type, "normal");

        var first = Spawn("blow");
        var second = Spawn("blow", "field");
        Assert.NotSame(first, second);
        Assert.Equal(("air", "field", new Vector3(1, 0, 2)), (first.Object.Parent!.Name, second.Object.Parent!.Name, first.Position));
        int ends = 0;
        first.OnCompleteEvent += () => ends++;
        stage.Host.Run(0.5);
        Assert.Equal((1, true, true), (ends, first.IsFinished, first.IsDetached));
        Assert.Same(first, Spawn("blow"));
        Assert.Null(Spawn("nothing of that name"));
        Assert.Null(spawner.SpawnEffect(default, "no such file", "blow", "unit", "normal"));
    }
}
