namespace Tarnesk;

/// <summary>Learns at the start where the servers are and whether this version may still run.</summary>
public class NetworkService : SingletonComponent<NetworkService>
{
    /// <summary>The transport key and vector of the server in use.</summary>
    public string ENCRYPT_KEY => "";
    public string ENCRYPT_IV => "";

    /// <summary>0 without a network, 1 by phone, 2 by cable or radio.</summary>
    public int CheckNetwork() => 2;

    public IEnumerator GetConfigsAndNew(Action<bool> onSuccess)
    {
        onSuccess(true);
        yield break;
    }
}
