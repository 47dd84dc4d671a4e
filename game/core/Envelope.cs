using System.Security.Cryptography;
using System.Text;
using Tarnesk.AssetBundleManager;

namespace Tarnesk;

/// <summary>
/// One exchange with the game server, with a key of its own: made of a key that both sides have, a public one and a nonce.
/// What is sent is {"data","key","nonce","hash"}: the enciphered text, the public key, the nonce, a digest of data and key.
/// </summary>
public class Envelope(string privateKey, string publicKey)
{
    readonly string nonce = EncryptHelper.GetNonce(), iv = NetworkService.Instance.ENCRYPT_IV;

    static Configs.General General => ConfigService.Instance.General;

    /// <summary>With the key of the server in use and a new public one.</summary>
    public Envelope() : this(NetworkService.Instance.ENCRYPT_KEY, Guid.NewGuid().ToString("N")) { }

    string Key => field ??= EncryptHelper.GenerateKey(privateKey, publicKey, nonce);

    public byte[] Seal(string json)
    {
        var data = General.EncryptionNetwork ? EncryptHelper.Encrypt(json, Key, iv) : json;
        return Encoding.UTF8.GetBytes(Json.Serialize(new OrderedDictionary<string, string>
        {
            ["data"] = data, ["key"] = publicKey, ["nonce"] = nonce, ["hash"] = EncryptHelper.Md5hex(data + Key),
        }));
    }

    /// <summary>A question in the clear, whose answer is enciphered all the same.</summary>
    public byte[] Ask(OrderedDictionary<string, string> question)
    {
        (question["key"], question["nonce"]) = (publicKey, nonce);
        return Encoding.UTF8.GetBytes(Json.Serialize(question));
    }

    /// <summary>The text of a reply; empty when it is damaged.</summary>
    public string Open(string reply)
    {
        if (!General.EncryptionNetwork || string.IsNullOrEmpty(reply)) return reply ?? "";
        try
        {
            var bytes = EncryptHelper.Decrypt(reply, Key, iv);
            return Encoding.UTF8.GetString((General.IsSP() ? GzipHelper.Decompress(bytes) : bytes) ?? []);
        }
        catch (Exception error) when (error is FormatException or CryptographicException or InvalidDataException)
        {
            Log.Info($"a reply cannot be read: {error.Message}");
            return "";
        }
    }
}
