using System.Text;
using Tarnesk.Helpers;

namespace Tarnesk;

/// <summary>The reports of errors on this device, the latest at the end: "crash.log" of the data folder, a JSON list.</summary>
public static class LogReport
{
    const int Most = 300, MostLetters = 1 << 20, LongestText = 1 << 16;

    public static string FilePath => Path.Combine(UserFolder.Path, "crash.log");

    /// <summary>Null when there are none that can be read.</summary>
    public static List<IDictionary<string, string>> Read()
    {
        if (!File.Exists(FilePath) || Json.Deserialize(File.ReadAllText(FilePath))?.collection is not { } list) return null;
        return [.. list.Objects()
            .Select(report => new OrderedDictionary<string, string>(report.Where(pair => pair.Value != null).Select(pair => KeyValuePair.Create(pair.Key, pair.Value.ToString()))))];
    }

    /// <summary>A report that cannot be written is no reason for another one.</summary>
    public static void Write(IDictionary<string, string> reportObject)
    {
        try
        {
            var reports = Read();
            if (reports == null && File.Exists(FilePath)) File.Move(FilePath, FilePath + ".damaged", overwrite: true);
            reports ??= [];
            reportObject["create_at"] = World.Current.Clock.Now.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
            reportObject["user_agent"] = Json.Serialize(new OrderedDictionary<string, object>
            {
                ["os"] = DeviceHelper.OperatingSystem,
                ["device_type"] = DeviceHelper.DeviceType,
                ["device_model"] = DeviceHelper.DeviceModel,
                ["graphics_device"] = DeviceHelper.GraphicsDevice,
                ["processor_type"] = DeviceHelper.ProcessorType,
                ["graphics_memory"] = DeviceHelper.GraphicsMemory,
                ["system_memory"] = DeviceHelper.SystemMemory,
            });
            foreach (var (key, text) in reportObject.ToArray()) if (text?.Length > LongestText) reportObject[key] = text[..LongestText];
            int letters = 0;
            var latest = reports.Append(reportObject).Reverse().Take(Most).Select(Json.Serialize).TakeWhile(report => (letters += report.Length) < MostLetters);
            SafeFile.Write(FilePath, Encoding.UTF8.GetBytes($"[{string.Join(',', latest.Reverse())}]"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"the error report cannot be written: {e.Message}");
        }
    }
}
