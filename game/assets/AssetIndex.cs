using System.ComponentModel;
using ProtoBuf;
using ProtoBuf.Meta;

namespace Tarnesk.Vost;

// One list of the bundles on the content server.
[ProtoContract]
public sealed class AssetIndex : Message<AssetIndex>
{
    public const int ListFieldNumber = 1;

    [ProtoMember(ListFieldNumber)] public List<Manifest> List { get; } = [];

    public static AssetIndex ConvertByByte(byte[] bytes)
    {
        if (bytes is not { Length: > 0 }) return null;
        try
        {
            return Parse(bytes);
        }
        catch (Exception evt)
        {
            Log.Info($"ConvertByByte evt = {evt}, len = {bytes.Length}");
            return null;
        }
    }

    public static byte[] ConvertToByte(AssetIndex index) => index?.ToByteArray();
}

// One bundle.
[ProtoContract]
public sealed class Manifest : Message<Manifest>
{
    public const int NameFieldNumber = 1, HashStringFieldNumber = 2, AssetPathPrefixFieldNumber = 3, AssetShortPathsFieldNumber = 4,
        AssetNamesFieldNumber = 5, DependensiesFieldNumber = 6, DFieldNumber = 7;

    [ProtoMember(NameFieldNumber), DefaultValue("")]
    public string Name { get; set => field = Given(value); } = "";

    // The version: 32 hexadecimal digits.
    [ProtoMember(HashStringFieldNumber), DefaultValue("")]
    public string HashString { get; set => field = Given(value); } = "";

    // What the full paths of all its assets begin with.
    [ProtoMember(AssetPathPrefixFieldNumber), DefaultValue("")]
    public string AssetPathPrefix { get; set => field = Given(value); } = "";

    // The full paths without the prefix.
    [ProtoMember(AssetShortPathsFieldNumber)] public List<string> AssetShortPaths { get; } = [];

    [ProtoMember(AssetNamesFieldNumber)] public List<string> AssetNames { get; } = [];
    [ProtoMember(DependensiesFieldNumber)] public List<string> Dependensies { get; } = [];

    // The version folder on the content server.
    [ProtoMember(DFieldNumber), DefaultValue("")]
    public string D { get; set => field = Given(value); } = "";

    public UInt128 Hash
    {
        get => UInt128.TryParse(HashString, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var hash) ? hash : 0;
        set => HashString = value.ToString("x32", CultureInfo.InvariantCulture);
    }

    public string FileName => Name + "_" + HashString;

    static string Given(string value) => value ?? throw new ArgumentNullException(nameof(value));
}

// What every message of the format can do. Two are equal when they are written alike.
public abstract class Message<T> : IEquatable<T> where T : Message<T>, new()
{
    public static T Parse(byte[] bytes)
    {
        var message = new T();
        message.MergeFrom(bytes);
        return message;
    }

    public byte[] ToByteArray()
    {
        using var stream = new MemoryStream();
        Serializer.Serialize(stream, (T)this);
        return stream.ToArray();
    }

    public T Clone() => Parse(ToByteArray());

    // Texts that are set replace the own ones, lists are added.
    public void MergeFrom(T other) => MergeFrom(other.ToByteArray());
    public void MergeFrom(byte[] bytes) => Serializer.Merge(new MemoryStream(bytes), (T)this);

    public bool Equals(T other) => other != null && ToByteArray().AsSpan().SequenceEqual(other.ToByteArray());
    public override bool Equals(object other) => Equals(other as T);

    public override int GetHashCode()
    {
        var hash = new HashCode();
        hash.AddBytes(ToByteArray());
        return hash.ToHashCode();
    }

    public override string ToString() => System.Text.Json.JsonSerializer.Serialize((T)this);
}

public static class AssetIndexReflection
{
    // The format in words, for those who look into a file.
    public static string Descriptor { get; } = Serializer.GetProto(new SchemaGenerationOptions
    {
        Package = "Vost", Syntax = ProtoSyntax.Proto3, Types = { typeof(Manifest), typeof(AssetIndex) },
    });
}
