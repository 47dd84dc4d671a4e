namespace Tarnesk;

/// <summary>A word that runs through its window again and again.</summary>
public class MoveText : Component
{
    const float UnitsPerSecond = 40, Margin = 40;

    [Scene] Text _text1, _text2;

    string word;
    float width;

    public string GetWord() => word;

    public void Setup(string word)
    {
        this.word = word;
        _text1.Value = _text2.Value = word;
        width = _text1.SizeOf(word).X + Margin;
        // Who is hidden begins when he is seen.
        if (Object.ActiveInTree) Run(TextMove(), nameof(TextMove));
    }

    public void StopTextMove() => StopRoutine(nameof(TextMove));

    protected override void Shown()
    {
        if (word != null) Setup(word);
    }

    // One copy follows the other.
    IEnumerator TextMove()
    {
        for (float x = 0; ; x = (x + UnitsPerSecond * World.Current.Clock.UnscaledDelta) % width)
        {
            _text1.Object.AnchoredPosition = new(-x, 0);
            _text2.Object.AnchoredPosition = new(width - x, 0);
            yield return null;
        }
    }
}
