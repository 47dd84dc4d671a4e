using System.Text.Json;
using System.Text.Json.Serialization;
using Tarnesk.Configs;

namespace Tarnesk;

/// <summary>What a build is made for: its publisher channel, its servers, its switches. Ships as "ConfigService.json".</summary>
public class ConfigService
{
    static readonly JsonSerializerOptions format = new() { IncludeFields = true, IgnoreReadOnlyProperties = true, Converters = { new JsonStringEnumConverter() } };

    static ConfigService instance;

    public General general = new();
    public StreamingAssets streamingAssets_android = new(), streamingAssets_ios = new(), streamingAssets_webgl = new();
    General generalInstance;

    public static ConfigService Instance => instance ??= Load();

    /// <summary>The copy that the run may change; a fresh start begins with the shipped values again.</summary>
    public General General => generalInstance ??= general.Copy();

    public StreamingAssets StreamingAssets => streamingAssets_android;

    [JsonIgnore] public Asset Asset { get; set; } = new();

    static ConfigService Load()
    {
        using var resource = typeof(ConfigService).Assembly.GetManifestResourceStream("ConfigService.json");
        return resource == null ? new() : JsonSerializer.Deserialize<ConfigService>(resource, format);
    }

    public void SetupInitializeUri(string uri) => General.ApiUri = uri;

    /// <summary>Sets the addresses that are given; the last one is not kept.</summary>
    public void SetupUri(string appUri, string assetUri, string imgUri, string temporaryUri)
    {
        if (!string.IsNullOrEmpty(appUri)) General.ApiUri = appUri;
        if (!string.IsNullOrEmpty(assetUri)) General.AssetUri = assetUri;
        if (!string.IsNullOrEmpty(imgUri)) General.ImgUri = imgUri;
    }
}
