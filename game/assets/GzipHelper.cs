using System.Buffers.Binary;
using System.IO.Compression;

namespace Tarnesk.AssetBundleManager;

public static class GzipHelper
{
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
        using var gzip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var clear = new MemoryStream();
        gzip.CopyTo(clear);
        // The stream takes cut-off data without a word. Its last four bytes tell how long the whole is.
        if (bytes.Length < 18 || BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(^4..)) != (uint)clear.Length)
            throw new InvalidDataException("the packed data is cut off");
        return clear.ToArray();
    }
}
