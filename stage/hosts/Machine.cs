namespace Stage;

// What the stage asks of the machine around it. This one has no window and only remembers what it was asked.
public class Machine
{
    readonly List<string> opened = [];

    public virtual string Clipboard { get; set; } = "";

    // The size of the whole picture in pixels, bars included.
    public virtual Vector2 Pixels { get; internal set; } = World.Size;

    // The addresses that were handed to the browser.
    public IReadOnlyList<string> Opened => opened;

    // What draws the picture, and how many megabytes of its own it has; 0 when that is not known.
    public virtual (string Name, int Memory) Graphics => ("", 0);

    // The end begins with the next frame.
    public bool IsQuitting { get; private set; }
    public event Action? Quitting;

    // When the player goes to another window, and when he comes back.
    public event Action<bool>? FocusChanged;

    // Shows a page in the system's browser. False for anything but a full web address.
    public bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https")) return false;
        opened.Add(uri.AbsoluteUri);
        return Browse(uri.AbsoluteUri);
    }

    public void Quit()
    {
        if (IsQuitting) return;
        IsQuitting = true;
        Quitting?.Invoke();
    }

    protected virtual bool Browse(string address) => true;

    // Hosts do, and tests.
    public void TellFocus(bool hasFocus) => World.Try(() => FocusChanged?.Invoke(hasFocus));
}
