using System.Diagnostics;

namespace Tarnesk.Development;

/// <summary>A small panel over everything: memory, pictures, the connection, and the first fault that was noted. The log tells of every scene.</summary>
public class DevelopmentDebugService : Component
{
    const double DEF_1MB = 1 << 20;
    const float Seconds = 1;

    // Without a graphics card pictures lie in the machine's own memory; a quarter of it counts as theirs.
    static readonly double sysMemSizeMB = GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / DEF_1MB, gpuMemSizeMB = sysMemSizeMB / 4,
        warningMemSizeMB = (sysMemSizeMB - gpuMemSizeMB) * 0.25, budget = gpuMemSizeMB * 0.5;

    [Scene] bool dispMemory = true;
    [Scene] Text memoryText, faultText;
    [Scene] SceneObject fault;

    double useTexSize;
    float next;
    string _condition = "", _stackTrace = "", _type = "";

    protected override void Shown()
    {
        Object.Active = dispMemory;
        if (!dispMemory) return;
        Log.Written += OnLog;
        World.Current.Scenes.Came += OnSceneLoaded;
        World.Current.Scenes.Went += OnSceneUnLoaded;
    }

    protected override void Hidden()
    {
        Log.Written -= OnLog;
        World.Current.Scenes.Came -= OnSceneLoaded;
        World.Current.Scenes.Went -= OnSceneUnLoaded;
    }

    // No routine: the error screen, which comes with every fault, ends them all.
    protected override void Frame()
    {
        if (World.Current.Clock.UnscaledTime < next) return;
        next = World.Current.Clock.UnscaledTime + Seconds;
        using var process = Process.GetCurrentProcess();
        double useHeapMemSize = process.WorkingSet64 / DEF_1MB;
        CalcTexSize();
        memoryText.Value = $"Mem: {Coloured(useHeapMemSize, warningMemSizeMB / 2, warningMemSizeMB)} / {warningMemSizeMB:0} / {sysMemSizeMB:0} / {gpuMemSizeMB:0}\n"
            + $"Tex : {Coloured(useTexSize, budget * 0.8, budget)} / {budget:0}\n{GetSSID()}  {System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable()}";
        fault.Active = _type != "";
        faultText.Value = $"condition : {_condition}\nstackTrace : {_stackTrace}\ntype : {_type}";
    }

    static string Coloured(double value, double soon, double most) => value > most ? $"<color=red>{value:0.0}</color>" : value > soon ? $"<color=yellow>{value:0.0}</color>" : $"{value:0.0}";

    void CalcTexSize() => useTexSize = Texture.BytesInUse / DEF_1MB;

    // Only phones tell it.
    static string GetSSID() => "N/A";

    void OnSceneLoaded(string name) => Note(nameof(OnSceneLoaded), name);
    void OnSceneUnLoaded(string name) => Note(nameof(OnSceneUnLoaded), name);

    void Note(string what, string scene)
    {
        Log.Info($"Start {what}({scene})============");
        CalcTexSize();
        Log.Info($"End {what}({scene})============");
    }

    // Later ones mostly follow from the first.
    void OnLog(string condition, string stackTrace, LogKind type)
    {
        if (type != LogKind.Exception || _type != "") return;
        (_condition, _stackTrace, _type) = (condition, stackTrace, $"{type}");
        Log.Info(stackTrace);
    }
}
