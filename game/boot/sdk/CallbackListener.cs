namespace Tarnesk.Sdk;

/// <summary>Reads the answers of a publisher's part: {"callbackType", "code", "data"}, where the data is a text even when it holds JSON.</summary>
public abstract class CallbackListener : Component
{
    /// <summary>By the type of the answer. Others are of no interest.</summary>
    protected Dictionary<string, Action<int, string>> handlers;

    protected void Receive(string jsonstr)
    {
        var message = Read(jsonstr);
        if (!message.ContainsKey("code") || !message.ContainsKey("data")) throw new FormatException("the publisher's answer lacks its code or data");
        var type = message.GetValue("callbackType", "");
        // Names and tokens are in the data.
        Log.Info($"{type}: {(int)message["code"]}");
        if (handlers.TryGetValue(type, out var handler)) handler((int)message["code"], (string)message["data"]);
    }

    protected static JsonDictionary Read(string json) => Json.Deserialize(json)?.dictionary ?? throw new FormatException("the publisher's answer is no JSON object");
}
