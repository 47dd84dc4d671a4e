using System.Diagnostics;

namespace Tarnesk.Development;

/// <summary>A small panel over everything: memory, the connection, and the first fault that was noted.</summary>
public class DevelopmentDebugService : Component
{
    const double Megabyte = 1 << 20, WarningPart = 0.25;
    const float Seconds = 1;

    [Scene] Text memoryText, faultText;

    static readonly double deviceMegabytes = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte, warningMegabytes = deviceMegabytes * WarningPart;

    protected override void Shown()
    {
        Log.Written += OnLog;
        Run(Refresh());
    }

    protected override void Hidden() => Log.Written -= OnLog;

    IEnumerator Refresh()
    {
        faultText.Object.Active = false;
        while (true)
        {
            using var process = Process.GetCurrentProcess();
            double used = process.WorkingSet64 / Megabyte;
            var colour = used > warningMegabytes ? "red" : used > warningMegabytes / 2 ? "yellow" : "white";
            memoryText.Value = $"Mem: <color={colour}>{used:0}</color> / {warningMegabytes:0} / {deviceMegabytes:0}   N/A  {System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable()}";
            yield return Wait.Seconds(Seconds);
        }
    }

    // Later ones mostly follow from the first.
    void OnLog(string condition, string stackTrace, LogKind type)
    {
        if (type != LogKind.Exception || faultText.Object.Active) return;
        faultText.Object.Active = true;
        faultText.Value = $"condition : {condition}\nstackTrace : {stackTrace}";
    }
}
