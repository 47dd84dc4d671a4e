using System.Globalization;
using System.Text.Json;

namespace Stage;

// Small values that outlive the program. Without a file they live as long as the stage.
public sealed class Preferences(string? file = null)
{
    readonly Dictionary<string, string> values = Read(file);
    bool isChanged;

    // Those of the player, kept in the user's folder.
    public static Preferences OfUser() => new(Path.Combine(UserFolder.Path, "preferences.json"));

    public static Preferences Current => World.Current.Preferences;

    public bool Has(string key) { lock (values) return values.ContainsKey(key); }

    public string GetString(string key, string otherwise = "") { lock (values) return values.GetValueOrDefault(key, otherwise); }
    public int GetInt(string key, int otherwise = 0) => int.TryParse(GetString(key), CultureInfo.InvariantCulture, out int value) ? value : otherwise;
    public float GetFloat(string key, float otherwise = 0) => float.TryParse(GetString(key), CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    public void Set(string key, string value)
    {
        lock (values)
        {
            if (values.TryGetValue(key, out var old) && old == value) return;
            values[key] = value ?? "";
            isChanged = true;
        }
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Delete(string key) { lock (values) isChanged |= values.Remove(key); }

    // The stage does this by itself from time to time and at its end.
    public void Save()
    {
        lock (values)
        {
            if (!isChanged || file == null) return;
            try
            {
                SafeFile.Write(file, JsonSerializer.SerializeToUtf8Bytes(values));
                isChanged = false;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"the preferences cannot be stored: {error.Message}"); }
        }
    }

    // What cannot be read is kept beside, and the player starts afresh.
    static Dictionary<string, string> Read(string? file)
    {
        if (!File.Exists(file)) return [];
        try { return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file)) ?? []; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"the preferences cannot be read: {error.Message}");
            if (error is JsonException) File.Move(file, file + ".broken", overwrite: true);
            return [];
        }
    }
}
