using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;
using NVorbis;

namespace Stage;

// A sound, ready to play. Lengths and positions are counted in samples of one channel.
// The samples stay where they were read: in memory, or those of music in their file.
public sealed class AudioClip
{
    const int LongestMinutes = 20;

    readonly ReadOnlyMemory<byte> data;
    readonly FarSamples? far;
    readonly int channels;

    public AudioClip(string name, ReadOnlyMemory<byte> data, int channels, int rate) : this(name, channels, rate, data.Length) => this.data = data;
    AudioClip(string name, FarSamples far, int channels, int rate) : this(name, channels, rate, far.Length) => this.far = far;

    AudioClip(string name, int channels, int rate, int bytes) =>
        (Name, this.channels, Rate, Length) = (name, channels, rate, bytes / sizeof(short) / channels);

    public string Name { get; }
    public int Channels => channels;
    public int Rate { get; }
    public int Length { get; }
    public double Seconds => Length / (double)Rate;

    // In memory.
    public int Bytes => data.Length;

    ReadOnlySpan<short> Samples(int from, int count) =>
        far != null ? far.Read(from * channels * sizeof(short), count * channels * sizeof(short)) : MemoryMarshal.Cast<byte, short>(data.Span).Slice(from * channels, count * channels);

    // From a WAV or OGG file, told apart by the first bytes. Long ones take a while, so this is best done in a task.
    public static AudioClip Read(string name, byte[] file)
    {
        if (file.AsSpan().StartsWith("OggS"u8)) return ReadOgg(name, file);
        if (file.AsSpan().StartsWith("RIFF"u8) && FindWave(name, file, file.Length) is var (from, length, channels, rate)) return new(name, file.AsMemory(from, length), channels, rate);
        throw new InvalidDataException($"{name} is no sound");
    }

    // From a WAV file that is a part of another one. Nothing when it is something else.
    internal static AudioClip? Open(string name, SafeFileHandle file, long start, int length)
    {
        var head = new byte[Math.Min(length, 4096)];
        RandomAccess.Read(file, head, start);
        return head.AsSpan().StartsWith("RIFF"u8) && FindWave(name, head, length) is var (from, size, channels, rate)
            ? new(name, new FarSamples(file, start + from, size), channels, rate) : null;
    }

    static AudioClip ReadOgg(string name, byte[] file)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(file));
            int channels = Math.Min(reader.Channels, 2);
            if (reader.TotalSamples > reader.SampleRate * 60L * LongestMinutes) throw new InvalidDataException($"{name} is too long");
            var data = new byte[reader.TotalSamples * channels * sizeof(short)];
            var samples = MemoryMarshal.Cast<byte, short>(data.AsSpan());
            var part = new float[reader.Channels * 4096];
            int at = 0;
            for (int count; at < samples.Length && (count = reader.ReadSamples(part, 0, part.Length)) > 0;)
                for (int i = 0; i < count && at < samples.Length; i += reader.Channels)
                    for (int channel = 0; channel < channels; channel++) samples[at++] = (short)(Math.Clamp(part[i + channel], -1, 1) * 32767);
            return new(name, data, channels, reader.SampleRate);
        }
        catch (Exception error) when (error is not InvalidDataException) { throw new InvalidDataException($"{name} is damaged", error); }
    }

    // Where its samples lie, as far as the beginning of the file tells.
    static (int From, int Length, int Channels, int Rate)? FindWave(string name, byte[] file, int length)
    {
        int channels = 0, rate = 0;
        for (long at = 12; at + 8 <= file.Length;)
        {
            var head = file.AsSpan((int)at, 8);
            long size = BinaryPrimitives.ReadUInt32LittleEndian(head[4..]);
            var body = file.AsSpan((int)at + 8, (int)Math.Min(size, file.Length - at - 8));
            if (head.StartsWith("fmt "u8) && body.Length >= 16)
            {
                (channels, rate) = (BinaryPrimitives.ReadInt16LittleEndian(body[2..]), BinaryPrimitives.ReadInt32LittleEndian(body[4..]));
                bool isPlain = BinaryPrimitives.ReadInt16LittleEndian(body) == 1 && BinaryPrimitives.ReadInt16LittleEndian(body[14..]) == 16;
                if (!isPlain || channels is not (1 or 2) || rate <= 0) throw new InvalidDataException($"{name}: only WAV files of 16 bits, mono or stereo, can be read");
            }
            else if (head.StartsWith("data"u8) && channels > 0)
                return ((int)at + 8, (int)Math.Min(size, length - at - 8) / (2 * channels) * 2 * channels, channels, rate);
            at += 8 + size + (size & 1);
        }
        return file.Length < length ? null : throw new InvalidDataException($"{name} holds no samples");
    }

    // The curve at a place between two samples; silence outside the clip.
    internal (float Left, float Right) At(double position)
    {
        int i = (int)position;
        float part = (float)(position - i);
        if (part == 0) return (Value(i, 0), Value(i, channels - 1));
        float left = Between(i, 0, part);
        return (left, channels == 1 ? left : Between(i, 1, part));
    }

    float Value(int i, int channel) => (uint)i < (uint)Length ? Samples(i, 1)[channel] / 32768f : 0;

    float Between(int i, int channel, float x)
    {
        float a = Value(i - 1, channel), b = Value(i, channel), c = Value(i + 1, channel), d = Value(i + 2, channel);
        return b + 0.5f * x * (c - a + x * (2 * a - 5 * b + 4 * c - d + x * (3 * (b - c) + d - a)));
    }

    // Adds samples from a whole position on, at the clip's own rate.
    internal void Add(Span<float> output, int from, float level, float step)
    {
        int right = channels - 1;
        var data = Samples(from, output.Length / 2);
        for (int i = 0, at = 0; i < output.Length; i += 2, at += channels, level += step)
        {
            output[i] += data[at] / 32768f * level;
            output[i + 1] += data[at + right] / 32768f * level;
        }
    }
}
