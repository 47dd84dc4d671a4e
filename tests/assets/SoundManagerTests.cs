using Tarnesk;

namespace Tests;

[Collection("game")]
public class SoundManagerTests
{
    static AudioClip Tone(string name, int seconds) => SoundTests.Clip(name, Enumerable.Repeat((short)1000, seconds * 44100));

    [Fact]
    public void MusicLoopsBetweenItsTwoPlaces()
    {
        using var host = new HeadlessHost();
        var manager = new SceneObject("Sound", null).Add<SoundManager>();
        manager.Object.MoveTo(null);
        manager.RegisterBgm("bgm_001", Tone("bgm_001", 130));
        manager.RegisterBgm("short", Tone("short", 2));
        var player = manager.Object.Add<AudioPlayer>();

        Assert.False(manager.PlayBgm("none", 0, 0));
        Assert.True(manager.PlayBgm("bgm_001", 0, 0));
        Assert.Equal((100590, 5516777), player.LoopPoints);

        // Unknown music repeats whole, and does not take the places of the one before.
        manager.PlayBgm("short", 0, 0);
        Assert.Null(player.LoopPoints);
        host.Run(3);
        Assert.True(player.IsPlaying);
    }

    [Fact]
    public void MusicFadesInAndOut()
    {
        using var host = new HeadlessHost();
        var manager = new SceneObject("Sound", null).Add<SoundManager>();
        manager.Object.MoveTo(null);
        manager.RegisterBgm("a", Tone("a", 10));
        manager.setMasterVolumeBgm(0.5f);
        manager.PlayBgm("a", 2, 0);
        var player = manager.Object.Get<AudioPlayer>()!;
        Assert.Equal(0.5f, player.Volume);

        manager.StopBgm("fade", 2);
        host.Run(0.9);
        Assert.True(player.IsPlaying);
        host.Run(0.2);
        Assert.False(player.IsPlaying);

        manager.PlayBgm("a", 0, 0);
        manager.StopBgm("fade", 0.5f);
        Assert.False(player.IsPlaying);
    }
}
