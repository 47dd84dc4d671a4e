using System.Buffers.Text;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Server;

/// <summary>
/// The envelope of remote calls and login posts: {"data","key","nonce","hash"}. "data" is the query, plain or enciphered;
/// "key" the session id of a call, a random id of a login. The answer travels in the form in which it was asked.
/// </summary>
sealed class Envelope
{
    readonly string callKey, iv;
    readonly bool plain;

    public string Key { get; }
    public string Nonce { get; }
    /// <summary>Whose call it is, what it asks for, and with what. A login has none of them.</summary>
    public string? User { get; }
    public string? Method { get; }
    public JsonArray Arguments { get; }
    public string ArgumentText { get; }

    /// <summary>A name that stands twice would only be found when somebody reads it.</summary>
    static readonly JsonDocumentOptions Once = new() { AllowDuplicateProperties = false };

    /// <exception cref="InvalidDataException">It was not made with our transport key, or is damaged.</exception>
    public Envelope(byte[] bytes, string transportKey, string transportIv)
    {
        try
        {
            var envelope = JsonNode.Parse(bytes, null, Once)!.AsObject();
            string data = (string)envelope["data"]!, nonce = (string)envelope["nonce"]!;
            (Key, Nonce) = ((string)envelope["key"]!, nonce);
            callKey = Md5(transportKey + Key + nonce);
            iv = transportIv;
            if ((string?)envelope["hash"] != Md5(data + callKey)) throw new InvalidDataException("the hash does not match");
            plain = data.StartsWith('{');
            var query = JsonNode.Parse(plain ? Encoding.UTF8.GetBytes(data) : Cipher().DecryptCbc(Convert.FromBase64String(data), Iv), null, Once)!.AsObject();
            (User, Method, Arguments) = ((string?)query["user_id"], (string?)query["method"], query["args"] as JsonArray ?? []);
            // Half a character, too, is only found when somebody reads it.
            ArgumentText = Arguments.ToJsonString();
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or NullReferenceException or FormatException or CryptographicException
            or ArgumentException)
        {
            throw new InvalidDataException("no proper envelope", e);
        }
    }

    /// <summary>Writes an answer and seals it.</summary>
    public byte[] Answer(object answer)
    {
        if (plain) return Wire.Text(answer);
        using var zipped = new MemoryStream();
        using (var gzip = new GZipStream(zipped, CompressionLevel.Fastest, leaveOpen: true)) JsonSerializer.Serialize(gzip, answer, Wire.Json);
        var secret = Cipher().EncryptCbc(zipped.GetBuffer().AsSpan(0, (int)zipped.Length), Iv);
        var text = new byte[Base64.GetMaxEncodedToUtf8Length(secret.Length)];
        Base64.EncodeToUtf8(secret, text, out _, out _);
        return text;
    }

    byte[] Iv => Encoding.UTF8.GetBytes(iv);

    Aes Cipher()
    {
        var aes = Aes.Create();
        aes.Key = Encoding.UTF8.GetBytes(callKey);
        return aes;
    }

    static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
