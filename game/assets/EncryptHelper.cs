using System.Security.Cryptography;
using System.Text;

namespace Tarnesk.AssetBundleManager;

// AES with texts as key and vector, and the digests that go with it.
public static class EncryptHelper
{
    static long lastNonce;

    // The seconds since 1970. Every one is larger than the last, so no two calls share a key.
    public static string GetNonce()
    {
        lastNonce = Math.Max(lastNonce + 1, (DateTime.UtcNow - DateTime.UnixEpoch).Ticks / 100);
        return (lastNonce / 100_000m).ToString(CultureInfo.InvariantCulture);
    }

    public static string GenerateKey(string privatekey, string publickey, string nonce) => Md5hex(privatekey + publickey + nonce);

    public static string Md5hex(string text) => Md5hex(Encoding.UTF8.GetBytes(text));
    public static string Md5hex(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    // In and out as Base64.
    public static string Encrypt(string text, string key, string iv) => Convert.ToBase64String(Encrypt(Encoding.UTF8.GetBytes(text), key, iv));
    public static byte[] Decrypt(string text, string key, string iv) => string.IsNullOrEmpty(text) ? null : Decrypt(Convert.FromBase64String(text), key, iv);

    public static byte[] Encrypt(byte[] bytes, string key, string iv)
    {
        if (bytes is not { Length: > 0 }) return null;
        using var aes = GetAes(key, iv);
        return aes.EncryptCbc(bytes, aes.IV);
    }

    public static byte[] Decrypt(byte[] bytes, string key, string iv)
    {
        if (bytes is not { Length: > 0 }) return null;
        using var aes = GetAes(key, iv);
        return aes.DecryptCbc(bytes, aes.IV);
    }

    static Aes GetAes(string key, string iv)
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(key);
        aes.IV = Encoding.UTF8.GetBytes(iv);
        return aes;
    }
}
