namespace Tarnesk;

/// <summary>
/// Calls static methods of the phone's own side by class and name. On a desktop small stand-ins take the place of those classes.
/// </summary>
public static class PhoneBridge
{
    /// <summary>What a class answers to a method and its values; null for a method without an answer.</summary>
    public delegate string Side(string method, object[] args);

    static readonly Dictionary<string, Side> sides = new()
    {
        [Sdk.VXGameSdk.SDK_JAVA_CLASS] = PublisherStandIn.Answer,
        [Sdk.KWGameSdk.SDK_JAVA_CLASS] = UnionStandIn.Answer,
        [IntentManager.ClassName] = DeviceStandIn.Answer,
    };

    public static string Call(string className, string method, params object[] args) =>
        sides.TryGetValue(className, out var side) ? side(method, args) : throw new InvalidOperationException($"the phone has no class {className}");

    public static void Provide(string className, Side side) => sides[className] = side;

    /// <summary>Sends a text to a component, between two frames as the phone does.</summary>
    public static void Reply<T>(Action<T, string> method, string message) where T : Component =>
        World.Current.Post(() =>
        {
            if (World.Current.FindAll<T>().FirstOrDefault() is { } listener) method(listener, message);
        });
}
