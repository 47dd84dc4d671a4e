using System.Collections.Concurrent;
using System.Text.Json.Nodes;

namespace Server;

public sealed record ServerOptions
{
    /// <summary>Holds the player's state. Two servers must not share it.</summary>
    public required string DataFolder { get; init; }
    public required string ContentFolder { get; init; }
    /// <summary>Packed bundles and drawn pictures; may be shared and may be deleted.</summary>
    public required string CacheFolder { get; init; }

    /// <summary>32 and 16 ASCII characters that the client knows as well.</summary>
    public required string TransportKey { get; init; }
    public required string TransportIv { get; init; }

    /// <summary>A player without a saved state begins with the prologue, not with a full card box.</summary>
    public bool NewPlayer { get; init; }
    /// <summary>What waits on the home screen on each new day. The client needs the screens for it.</summary>
    public Greetings Greets { get; init; }
    /// <summary>Makes pictures and sounds ahead, on all cores. Not wanted in tests.</summary>
    public bool MakeAhead { get; init; }
    public Clock Clock { get; init; } = new();
    /// <summary>Called when a change could not be saved and therefore was not made; the player should know why.</summary>
    public Action<SaveFault> Unsaved { get; init; } = _ => { };
    public Action<string> Log { get; init; } = _ => { };
}

[Flags]
public enum Greetings { None, Posters, Gifts }

public enum Fault
{
    /// <summary>The connection closes without a word.</summary>
    Dead,
    /// <summary>Half of the answer comes, the rest never does.</summary>
    Stalled,
    /// <summary>The connection closes in the middle of the answer.</summary>
    Cut,
    /// <summary>All of the answer comes, its second half in ruins.</summary>
    Damaged,
}

/// <summary>What goes wrong on purpose, so that a client can show how it copes. May be changed while the server runs.</summary>
public sealed class Trouble
{
    readonly List<(string Part, Fault Fault, int Times)> faults = [];

    /// <summary>The planned end of the maintenance that is under way, none without one.</summary>
    public string? Maintenance { get; set; }
    /// <summary>0 none, 1 offered, 2 forced.</summary>
    public int Update { get; set; }
    public bool AccountBarred { get; set; }
    /// <summary>What logins and calls are answered with in place of what was asked for.</summary>
    public (int Status, string Message)? Refusal { get; set; }

    /// <summary>What another server might answer with, by call, as JSON. The call runs all the same: <c>Bodies["ItemBox.sale"] = "null"</c></summary>
    public ConcurrentDictionary<string, string> Bodies { get; } = [];
    /// <summary>Hears the call and its answer before it goes out, and may change that.</summary>
    public Action<string, JsonObject>? Meddle { get; set; }

    /// <summary>The next requests whose address (host, port, path and query) contains the text go wrong.</summary>
    public void Next(string addressPart, Fault fault, int times = 1)
    {
        lock (faults) faults.Add((addressPart, fault, times));
    }

    /// <summary>All that was to go wrong has.</summary>
    public bool IsOver { get { lock (faults) return faults.Count == 0; } }

    internal Fault? For(string address)
    {
        lock (faults)
        {
            var i = faults.FindIndex(entry => address.Contains(entry.Part, StringComparison.Ordinal));
            if (i < 0) return null;
            var (part, fault, times) = faults[i];
            if (times > 1) faults[i] = (part, fault, times - 1);
            else faults.RemoveAt(i);
            return fault;
        }
    }
}
