using System.Text;
using Tarnesk.AssetBundleManager;

namespace Tarnesk.Config;

/// <summary>Reads one of the files of reference data that the client carries.</summary>
public class ConfigHelper
{
    public virtual void GetModel(byte[] bytes, bool encrypt) { }

    /// <summary>Deciphers and unpacks a file. One that is neither comes back as it is.</summary>
    public byte[] ConvertByEncryptByte(byte[] srcBytes)
    {
        try
        {
            var key = CipherKeys.Of("MasterData");
            return GzipHelper.Decompress(EncryptHelper.Decrypt(srcBytes, key.Key, key.Iv));
        }
        catch (Exception) { return srcBytes; }
    }

    /// <summary>Null for a file without content.</summary>
    protected JsonObject Read(byte[] bytes, bool encrypt)
    {
        var text = Encoding.UTF8.GetString(encrypt ? ConvertByEncryptByte(bytes) : bytes);
        var document = Json.Deserialize(text);
        if (document == null && text != "") Log.Warning($"{GetType().Name}: the file cannot be read");
        return document;
    }
}
