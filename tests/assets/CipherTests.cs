using System.Security.Cryptography;
using System.Text;
using Tarnesk.AssetBundleManager;

namespace Tests;

public class CipherTests
{
    const string Key = "0123456789abcdef0123456789ABCDEF", Iv = "fedcba9876543210";

    [Theory, InlineData(15, 16), InlineData(16, 32), InlineData(100_000, 100_000 / 16 * 16 + 16)]
    public void WhatIsEncipheredComesBack(int length, int expected)
    {
        var clear = new byte[length];
        new Random(length).NextBytes(clear);
        var sealedBytes = EncryptHelper.Encrypt(clear, Key, Iv);
        Assert.Equal(expected, sealedBytes.Length);
        Assert.Equal(clear, EncryptHelper.Decrypt(sealedBytes, Key, Iv));
        Assert.Equal("言葉", Encoding.UTF8.GetString(EncryptHelper.Decrypt(EncryptHelper.Encrypt("言葉", Key, Iv), Key, Iv)));
        Assert.Throws<CryptographicException>(() => EncryptHelper.Decrypt(sealedBytes[..^1], Key, Iv));
    }

    [Fact]
    public void KeysAreMadeOfThreeTexts()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", EncryptHelper.GenerateKey("a", "b", "c"));
        Assert.Matches(@"^\d{10}(\.\d{1,5})?$", EncryptHelper.GetNonce());
    }

    [Fact]
    public void WhatIsPackedComesBackWhole()
    {
        byte[] clear = [.. Enumerable.Range(0, 50_000).Select(i => (byte)(i * i))], packed = GzipHelper.Compress(clear);
        Assert.Equal(clear, GzipHelper.Decompress(packed));
        Assert.Null(GzipHelper.Decompress([]));
        foreach (var damaged in new byte[][] { packed[..^9], [.. packed[..^4], 0xff, 0xff, 0xff, 0xff], [.. packed[..^4], 1, 0, 0, 0], [1, 2, 3] })
            Assert.ThrowsAny<InvalidDataException>(() => GzipHelper.Decompress(damaged));
    }
}
