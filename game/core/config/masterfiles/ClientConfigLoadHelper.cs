using Tarnesk.Config;

namespace Tarnesk;

/// <summary>Loads the reference data that the client carries itself: four files in one asset.</summary>
public class ClientConfigLoadHelper : SingletonComponent<ClientConfigLoadHelper>
{
    // In the order of the container: cards, equipment, items, help pages.
    static readonly ConfigHelper[] files = [CardConfigHelper.Instance, EquipmentConfigHelper.Instance, ItemConfigHelper.Instance, InformationConfigHelper.Instance];

    public IEnumerator GetClientConfigs()
    {
        yield return AssetBundleService.Instance.LoadAssetBundleAsync("Master",
            bundle => ReadStream(bundle.Load<byte[]>("Assets/Bundles/Master/client_config.bytes")), BundleCacheLevel.MIN, force: true, insideApp: true);
    }

    /// <summary>The number of files, then each one's length and its bytes; numbers have 32 bits, lowest byte first.</summary>
    public void ReadStream(byte[] netBytes)
    {
        using var reader = new BinaryReader(new MemoryStream(netBytes));
        var count = reader.ReadInt32();
        if (count != files.Length) Log.Warning($"读取的数据流数量和配置的不一样, StreamCount = {count} ConfigCount = {files.Length}");
        foreach (var file in files.Take(count))
        {
            var length = reader.ReadInt32();
            var bytes = reader.ReadBytes(length);
            if (bytes.Length < length) throw new EndOfStreamException("client_config is cut off");
            file.GetModel(bytes, false);
        }
    }
}
