namespace Tarnesk;

/// <summary>
/// Writes a text letter by letter. A tap completes it, the next one goes on.
/// <code>speech.Show("ようこそ。", then: NextLine);   // and for a tap anywhere: speech.Tap()</code>
/// </summary>
public class TypewriterText : Component
{
    [Scene] Text text;
    [Scene] float lettersPerSecond = 30;

    string whole = "";
    Action then, written;
    float letters;
    int end;

    public bool IsWriting { get; private set; }

    /// <summary>Calls written as soon as all of it can be read, and then at the next tap. The first letters may be there already.</summary>
    public void Show(string whole, Action? then = null, Action? written = null, int from = 0)
    {
        (this.whole, this.then, this.written, letters, end, IsWriting) = (whole, then, written, 0, from, true);
        text.Value = whole[..from];
    }

    public void Tap()
    {
        if (IsWriting) Complete();
        else
        {
            var next = then;
            then = null;
            next?.Invoke();
        }
    }

    public void Complete()
    {
        if (!IsWriting) return;
        IsWriting = false;
        text.Value = whole;
        written?.Invoke();
    }

    // It rests while it is hidden.
    protected override void Frame()
    {
        if (!IsWriting) return;
        letters += lettersPerSecond * World.Current.Clock.Delta;
        for (; end < whole.Length && letters >= 1; letters--)
            // Tags come whole.
            end = whole[end] == '<' && whole.IndexOf('>', end) is > 0 and var close ? close + 1 : end + 1;
        if (end < whole.Length) text.Value = whole[..end]; else Complete();
    }
}
