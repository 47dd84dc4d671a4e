using System.Buffers.Binary;
using System.IO.Compression;

namespace Tarnesk.AssetBundleManager;

public static class GzipHelper
{
    // More than any honest data has; a few packed bytes could fill the memory.
    const int MostBytes = 256 << 20;

    public static byte[] Compress(byte[] bytes)
    {
        if (bytes is not { Length: > 0 }) return null;
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionLevel.Optimal)) gzip.Write(bytes);
        return packed.ToArray();
    }

    public static byte[] Decompress(byte[] bytes)
    {
        if (bytes is not { Length: > 0 }) return null;
        // The last four bytes tell how long the whole is. The stream alone takes cut-off data without a word.
        uint length = bytes.Length < 18 ? uint.MaxValue : BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(^4..));
        if (length > MostBytes) throw new InvalidDataException("the packed data is cut off or too large");
        var clear = new byte[length];
        using var gzip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        if (gzip.ReadAtLeast(clear, clear.Length, throwOnEndOfStream: false) < clear.Length || gzip.ReadByte() >= 0) throw new InvalidDataException("the packed data is damaged");
        return clear;
    }
}
