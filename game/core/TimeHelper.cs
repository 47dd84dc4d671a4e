namespace Tarnesk.Helpers;

/// <summary>Seconds since the start of 1970, universal time.</summary>
public static class TimeHelper
{
    public static double GetUnixTimeStamp() => (DateTime.UtcNow - DateTime.UnixEpoch).TotalSeconds;
    public static int GetUnixTimestamp() => (int)GetUnixTimeStamp();
    public static DateTime GetLocalTime(long unixtime) => DateTime.UnixEpoch.AddSeconds(unixtime).ToLocalTime();
    public static string GetLocalTimeString(long unixtime) => GetLocalTime(unixtime).ToString("yyyy/M/d H:mm:ss");
}
