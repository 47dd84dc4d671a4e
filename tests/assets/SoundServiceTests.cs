#nullable disable
using Tarnesk;
using static Tarnesk.SoundService.AudioSourceChannel;

namespace Tests;

[Collection("game")]
public class SoundServiceTests
{
    const long Akari = 10114002;

    static SoundService Sound => SoundService.Instance;

    [Fact]
    public void EffectsTellWhenTheyAreOverUnlessTheyWereStopped()
    {
        using var assets = new Assets().Begin();
        int ends = 0;
        Sound.PlaySe("_10380002", COMMON, () => ends++);
        Sound.PlaySe("_10380002", EFFECT_01, () => ends += 10);
        Assert.False(Sound.IsFinishPlayingSoundEffect(COMMON));
        Sound.StopSe(EFFECT_01);
        Sound.PlaySystemSe_forCode("BUTTON_CANCEL", EFFECT_02);
        assets.Client.Until(() => ends > 0);
        assets.Client.Until(() => Sound.IsFinishPlayingSoundEffect(EFFECT_02));
        Assert.Equal((1, true), (ends, Sound.IsFinishPlayingSoundEffect(COMMON)));

        // A sound that does not exist is silence.
        Sound.PlaySe("_00000000", COMMON, () => ends++);
        assets.Client.Until(() => Sound.IsFinishPlayingSoundEffect(COMMON));
        Assert.Equal(1, ends);
    }

    [Fact]
    public void CardsSpeakOnTheirOwnChannelAndSaySo()
    {
        using var assets = new Assets().Begin();
        var said = new List<string>();
        GlobalEvent.HomeSayEvent += said.Add;
        try
        {
            Sound.LoadAndPlay_Voice(Akari, 10060007, COMMON);
            Assert.Equal((true, false), (Sound.IsFinishPlayingSoundEffect(COMMON), Sound.IsFinishPlayingSoundEffect(VOICE_01)));
            Sound.LoadAndPlay_Voice(Akari, []);
            Sound.LoadAndPlay_Voice(0, 10060007);
            SaveDataService.Instance.SetValue(SaveDataKeys.VoiceVolume, 0);
            Sound.LoadAndPlay_Voice(Akari, 10060007);
            Assert.Equal([$"{Akari}:_10060007"], said);
        }
        finally { GlobalEvent.HomeSayEvent -= said.Add; }
    }

    [Fact]
    public void MusicBeginsWithTheLatestRequestAndWaitsForSound()
    {
        using var assets = new Assets().Begin();
        SaveDataService.Instance.SetValue(SaveDataKeys.EnableSound, 0);
        Sound.UpdateSettings();
        Sound.Play(BgmKeys.Gacha);
        var player = Sound.Object.GetBelow<AudioPlayer>();
        assets.Client.World.Step(0.1);
        Assert.Equal(("bgm_002", false), (Sound.currentBgmName, player.IsPlaying));

        SaveDataService.Instance.SetValue(SaveDataKeys.EnableSound, 1);
        Sound.UpdateSettings();
        Sound.Play(BgmKeys.Battle);
        Sound.Play(BgmKeys.Title);
        assets.Client.Until(() => player.IsPlaying);
        Assert.Equal(("bgm_014", "bgm_014"), (Sound.currentBgmName, player.Clip.Name));
    }

    [Fact]
    public void MusicThatWasStoppedBeforeItBeganStaysSilent()
    {
        using var assets = new Assets().Begin();
        var player = Sound.Object.GetBelow<AudioPlayer>();
        Sound.Play(BgmKeys.Gacha);
        Sound.Stop();
        assets.Client.Host.Run(0.5);
        Assert.Equal(("", false), (Sound.currentBgmName, player.IsPlaying));

        // Also when it is on its way already.
        Sound.Play(BgmKeys.Gacha);
        assets.Client.World.Step(0.05);
        Sound.Stop();
        assets.Client.Host.Run(0.5);
        Assert.Equal(("", false), (Sound.currentBgmName, player.IsPlaying));
    }
}
