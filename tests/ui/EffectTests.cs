namespace Tests;

[Collection("game")]
public class EffectTests
{
    [Fact]
    public void ParticlesComeInBurstsAndGo()
    {
        using var stage = new Interface(("UIParticleSystem", """
            template UIParticleSystem object startLifetime=1.5 startSpeed=2 spawnRange=0 emissionRate=3
              *.particleTemplate image 8x8
            """));
        var thing = ViewService.Library.Build(nameof(UIParticleSystem));
        thing.MoveTo(null);
        int Count() => thing.GetAllBelow<UIParticle>().Count();
        stage.Host.Run(0.9);
        Assert.Equal(0, Count());
        stage.Host.Run(0.2);
        Assert.Equal(3, Count());
        stage.Host.Run(0.5);
        Assert.All(thing.GetAllBelow<UIParticle>(), particle => Assert.True(particle.Object.Position.Y > 0 && particle.Object.Scale.X > 0));
        stage.Host.Run(1.1);
        Assert.Equal(3, Count());
    }

    [Fact]
    public void ARimChangesItsColourOverTime()
    {
        using var stage = new Interface();
        var thing = new SceneObject("Title");
        var text = thing.Add<Text>();
        thing.Add<MultiOutLine>().effectColor = Color.Clear;
        thing.MoveTo(null);
        TweenMultiOutLineCA.Add(thing, 0.2f, Color.White, delay: 0.3f);
        stage.Host.Run(0.2);
        Assert.Equal(Color.Clear, text.Outline);
        stage.Host.Run(0.4);
        Assert.Equal(Color.White, text.Outline);
    }
}
