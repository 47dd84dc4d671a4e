using System.Buffers.Binary;
using System.Runtime.InteropServices;
namespace Artist.Sounds;

/// Sound files of the WAV kind, with 16 bits a sample.
public static class Wave
{
    public static byte[] Bytes(Strip sound, bool stereo = true)
    {
        int channels = stereo ? 2 : 1, size = sound.Length * channels * 2;
        var bytes = new byte[44 + size];
        var head = new MemoryStream(bytes);
        using var writer = new BinaryWriter(head);
        writer.Write("RIFF"u8);
        writer.Write(36 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)channels);
        writer.Write(Strip.Rate);
        writer.Write(Strip.Rate * channels * 2);
        writer.Write((short)(channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(size);
        var samples = MemoryMarshal.Cast<byte, short>(bytes.AsSpan(44));
        for (int i = 0; i < sound.Length; i++)
            if (stereo) { samples[i * 2] = Round(sound.Left[i]); samples[i * 2 + 1] = Round(sound.Right[i]); }
            else samples[i] = Round((sound.Left[i] + sound.Right[i]) / 2);
        return bytes;
    }

    static short Round(float value) => (short)Math.Clamp(MathF.Round(value * 32767), -32767, 32767);

    /// The samples of a file as they lie in it, channel after channel, with the number of channels and the rate.
    public static (short[] Samples, int Channels, int Rate) Read(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file.Slice(8, 4).SequenceEqual("WAVE"u8)) throw new InvalidDataException("no WAV data");
        int channels = 0, rate = 0;
        for (int at = 12; at + 8 <= file.Length;)
        {
            var name = file.Slice(at, 4);
            long size = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]);
            var body = file.Slice(at + 8, (int)Math.Min(size, file.Length - at - 8));
            if (name.SequenceEqual("fmt "u8) && body.Length >= 16)
            {
                channels = BinaryPrimitives.ReadInt16LittleEndian(body[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(body[4..]);
                if (BinaryPrimitives.ReadInt16LittleEndian(body) != 1 || BinaryPrimitives.ReadInt16LittleEndian(body[14..]) != 16 || channels is not (1 or 2) || rate <= 0) throw new InvalidDataException("only WAV data of 16 bits, mono or stereo, can be read");
            }
            else if (name.SequenceEqual("data"u8))
                return channels > 0 ? (MemoryMarshal.Cast<byte, short>(body[..(body.Length / (2 * channels) * 2 * channels)]).ToArray(), channels, rate) : throw new InvalidDataException("WAV data without a format");
            long next = at + 8 + size + (size & 1);
            if (next > file.Length) break;
            at = (int)next;
        }
        throw new InvalidDataException("WAV file without samples");
    }
}
