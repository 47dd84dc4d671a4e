using System.Runtime.InteropServices;

namespace Tarnesk.Helpers;

/// <summary>What reports say about the player's machine.</summary>
public static class DeviceHelper
{
    const string IdKey = "InstallationId";

    public static string OperatingSystem => RuntimeInformation.OSDescription;
    public static string DeviceType =>
        System.OperatingSystem.IsBrowser() ? "webgl" : System.OperatingSystem.IsAndroid() ? "android" : System.OperatingSystem.IsIOS() ? "ios" : "plexa";
    public static string DeviceModel => RuntimeInformation.RuntimeIdentifier;
    public static string DeviceName => Environment.MachineName;

    /// <summary>Made up once for this installation; tells nothing about the machine.</summary>
    public static string DeviceUniqueIdentifier
    {
        get
        {
            if (!Preferences.Current.Has(IdKey)) Preferences.Current.Set(IdKey, Guid.NewGuid().ToString("N"));
            return Preferences.Current.GetString(IdKey);
        }
    }

    public static string GraphicsDevice => World.Current.Machine.Graphics.Name;
    /// <summary>OpenGL knows none.</summary>
    public static int GraphicsDeviceId => 0;

    /// <summary>In megabytes, like that of the system; 0 when the driver doesn't tell.</summary>
    public static int GraphicsMemory => World.Current.Machine.Graphics.Memory;
    public static int SystemMemory => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public static string ProcessorType => RuntimeInformation.ProcessArchitecture.ToString();
    public static int ProcessorCount => Environment.ProcessorCount;
}
