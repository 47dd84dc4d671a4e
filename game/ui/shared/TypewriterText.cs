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
    Action then;

    public bool IsWriting { get; private set; }

    public void Show(string whole, Action? then = null)
    {
        (this.whole, this.then) = (whole, then);
        Run(Write(), nameof(Write));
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
        StopRoutine(nameof(Write));
        IsWriting = false;
        text.Value = whole;
    }

    IEnumerator Write()
    {
        IsWriting = true;
        float letters = 0;
        for (int end = 0; end < whole.Length; letters += lettersPerSecond * World.Current.Clock.Delta)
        {
            for (; end < whole.Length && letters >= 1; letters--)
                // Tags come whole and cost no time.
                end = whole[end] == '<' && whole.IndexOf('>', end) is > 0 and var close ? close + 1 : end + 1;
            text.Value = whole[..end];
            yield return null;
        }
        IsWriting = false;
    }
}
