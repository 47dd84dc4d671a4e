using System.Runtime.InteropServices;
using System.Buffers.Binary;
using System.IO.Compression;

namespace Tests;

public sealed class SoundTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly AudioPlayer player;

    // Each sample tells its own place.
    static readonly AudioClip Ramp = Clip("ramp", Enumerable.Range(0, 20000).Select(i => (short)i));
    static readonly AudioClip Flat = Clip("flat", Enumerable.Repeat((short)16384, 100000));

    internal static AudioClip Clip(string name, IEnumerable<short> samples) => new(name, MemoryMarshal.AsBytes<short>(samples.ToArray()).ToArray(), 1, Mixer.Rate);

    public SoundTests()
    {
        var thing = new SceneObject("sound");
        thing.MoveTo(null);
        host.World.Mixer.Volume = 1;
        player = thing.Add<AudioPlayer>();
        player.Clip = Ramp;
    }

    public void Dispose() => host.Dispose();

    float[] Take(int samples)
    {
        var output = new float[samples * 2];
        host.World.Mixer.Mix(output);
        return output;
    }

    [Fact]
    public void ALoopIsExactToTheSample()
    {
        player.LoopPoints = (5000, 9000);
        player.Play();
        var heard = Take(20000);
        for (int i = 0; i < 20000; i++)
            Assert.Equal((i < 9000 ? i : 5000 + (i - 9000) % 4000) / 32768f, heard[i * 2], 5);
    }

    [Fact]
    public void TimePassesWithoutLoudspeakers()
    {
        player.Play();
        host.Run(0.2);
        Assert.InRange(player.Time, 0.15f, 0.25f);
        host.Run(0.4);
        Assert.False(player.IsPlaying);

        player.Time = 0.3f;
        player.Play();
        Assert.Equal(13230, player.Samples);
        player.Pause();
        host.Run(1);
        Assert.Equal(13230, player.Samples);
        player.Play();
        player.Object.Active = false;
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void NothingClicksWhenTheVolumeFadesOrAClipIsReplaced()
    {
        player.Clip = Flat;
        player.Play();
        Take(1000);
        player.FadeTo(0.2f, 0.1f);
        var heard = Take(5000).ToList();
        player.Clip = Flat;
        player.Time = 0.5f;
        player.Play();
        heard.AddRange(Take(5000));
        player.Stop();
        heard.AddRange(Take(1000));
        Assert.Equal(0.1f, heard[4800 * 2], 3);
        Assert.Equal(0, heard[^1], 3);
        Assert.True(Enumerable.Range(1, heard.Count / 2 - 1).Max(i => Math.Abs(heard[i * 2] - heard[i * 2 - 2])) < 0.01f);
    }

    [Fact]
    public void MusicStepsBackForAVoiceAndLoudMomentsAreHeldBack()
    {
        player.Clip = Flat;
        player.Loops = true;
        // Begun several times at once it is heard once.
        for (int i = 0; i < 5; i++) player.Play();
        Assert.Equal(0.5f, Take(100).Max(), 2);
        var voice = new SceneObject("voice", player.Object).Add<AudioPlayer>();
        voice.Clip = Flat;
        voice.Play();
        Assert.InRange(Take(60000)[^1], 0.77f, 0.8f);
        voice.Stop();
        Assert.Equal(0.5f, Take(200000)[^1], 2);
        host.World.Mixer.Volume = 4;
        Assert.InRange(Take(5000).Max(), 0.8f, 0.85f);
    }

    [Fact]
    public void FilesAreToldApartByTheirFirstBytes()
    {
        byte[] wave = [.. "RIFF\0\0\0\0WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 2, 0, 0x44, 0xAC, 0, 0, 0, 0, 0, 0, 4, 0, 16, 0, .. "data"u8, 8, 0, 0, 0, 1, 0, 2, 0, 3, 0, 4, 0];
        var clip = AudioClip.Read("a", wave);
        Assert.Equal((2, 2, 44100), (clip.Length, clip.Channels, clip.Rate));
        BinaryPrimitives.WriteInt32LittleEndian(wave.AsSpan(40), int.MaxValue);
        Assert.Equal(2, AudioClip.Read("longer than the file", wave).Length);
        Assert.Throws<InvalidDataException>(() => AudioClip.Read("b", [1, 2, 3]));
        Assert.Throws<InvalidDataException>(() => AudioClip.Read("c", [.. "OggS"u8, 1, 2, 3]));
    }

    // Of music only what is being heard is in memory.
    [Fact]
    public void MusicPlaysFromItsBundleOnTheDisk()
    {
        var samples = Enumerable.Range(0, 2_000_000).Select(i => (short)(i * 7919 % 20011)).ToArray();
        var path = Path.GetTempFileName();
        File.Delete(path);
        using (var zip = ZipFile.Open(path, ZipArchiveMode.Create))
            foreach (var (name, bits) in new[] { ("a.wav", 16), ("b.wav", 24) })
            {
                byte[] head = [.. "RIFF\0\0\0\0WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 0x44, 0xAC, 0, 0, 0, 0, 0, 0, 2, 0, (byte)bits, 0, .. "data"u8, .. BitConverter.GetBytes(samples.Length * 2)];
                using var entry = zip.CreateEntry(name, CompressionLevel.NoCompression).Open();
                entry.Write([.. head, .. MemoryMarshal.AsBytes<short>(samples)]);
            }
        using var bundle = AssetBundle.Open("music", File.OpenRead(path))!;
        Assert.Null(bundle.Load<AudioClip>("b.wav"));
        var clip = bundle.Load<AudioClip>("a.wav")!;
        bundle.Dispose();
        File.Delete(path);
        Assert.Equal((samples.Length, 0), (clip.Length, clip.Bytes));
        player.Clip = clip;
        foreach (int from in new[] { 0, 1_900_000, 70_000 })
        {
            player.Samples = from;
            player.Play();
            Take(300);
            int at = player.Samples;
            var heard = Take(50_000);
            Assert.All(Enumerable.Range(0, 50_000), i => Assert.Equal(samples[at + i] / 32768f, heard[i * 2], 4));
            player.Stop();
            Take(300);
        }
    }
}
