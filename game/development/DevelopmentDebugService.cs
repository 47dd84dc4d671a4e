using System.Diagnostics;

namespace Tarnesk.Development;

/// <summary>A small panel over everything: memory, pictures, the connection, and the first fault that was noted. The log tells of every scene.</summary>
public class DevelopmentDebugService : Component
{
    const double Megabyte = 1 << 20, WarningPart = 0.25, PicturePart = 0.125, SoonPart = 0.8;
    const float Seconds = 1;

    [Scene] Text memoryText, faultText;
    [Scene] SceneObject fault;

    static readonly double deviceMegabytes = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / Megabyte, warningMegabytes = deviceMegabytes * WarningPart,
        pictureMegabytes = deviceMegabytes * PicturePart;

    protected override void Shown()
    {
        Log.Written += OnLog;
        World.Current.Scenes.Came += OnSceneLoaded;
        World.Current.Scenes.Went += OnSceneUnLoaded;
        Run(Refresh());
    }

    protected override void Hidden()
    {
        Log.Written -= OnLog;
        World.Current.Scenes.Came -= OnSceneLoaded;
        World.Current.Scenes.Went -= OnSceneUnLoaded;
    }

    IEnumerator Refresh()
    {
        fault.Active = false;
        while (true)
        {
            using var process = Process.GetCurrentProcess();
            double used = process.WorkingSet64 / Megabyte, pictures = CalcTexSize();
            memoryText.Value = $"Mem: {Coloured(used, warningMegabytes / 2, warningMegabytes)} / {warningMegabytes:0} / {deviceMegabytes:0}\n"
                + $"Tex: {Coloured(pictures, pictureMegabytes * SoonPart, pictureMegabytes)} / {pictureMegabytes:0}\nN/A  {System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable()}";
            yield return Wait.Seconds(Seconds);
        }
    }

    static string Coloured(double value, double soon, double most) => $"<color={(value > most ? "red" : value > soon ? "yellow" : "white")}>{value:0.0}</color>";

    static double CalcTexSize() => Texture.BytesInUse / Megabyte;

    static void OnSceneLoaded(string name) => Note(nameof(OnSceneLoaded), name);
    static void OnSceneUnLoaded(string name) => Note(nameof(OnSceneUnLoaded), name);
    static void Note(string what, string scene) => Log.Info($"{what}({scene}): {CalcTexSize():0.0} MB of pictures");

    // Later ones mostly follow from the first.
    void OnLog(string condition, string stackTrace, LogKind type)
    {
        if (type != LogKind.Exception || fault.Active) return;
        fault.Active = true;
        faultText.Value = $"condition : {condition}\nstackTrace : {stackTrace}";
    }
}
