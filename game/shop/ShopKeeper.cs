namespace Tarnesk;

/// <summary>Who keeps a shop: blinks, and says a line when the player comes in or taps. In a scene: <c>.keeper card=10515001 lines=#300665,#300666 voices=10030002,10030003</c></summary>
public class ShopKeeper : Component
{
    // Seconds between the blinks, and their kinds.
    static readonly (float Seconds, int Type)[] blinks = [(5, 0), (2, 1), (3, 2)];

    [Scene] HomeChara homeChara;
    [Scene] Text messageText;
    [Scene] long card;
    [Scene] string[]? lines;
    [Scene] long[]? voices;

    int spoken = -1;

    protected override void Started()
    {
        homeChara.onClickEvent += PlayVoice;
        homeChara.Setup(card, 0, 0, 0, true, false);
        PlayVoice();
        Run(Blink());
    }

    // Never the same twice in a row.
    void PlayVoice()
    {
        int next = Random.Shared.Next(spoken < 0 || lines.Length < 2 ? lines.Length : lines.Length - 1);
        if (lines.Length > 1 && spoken >= 0 && next >= spoken) next++;
        spoken = next;
        messageText.Value = lines[spoken];
        SoundService.Instance.LoadAndPlay_Voice(card, voices?.ElementAtOrDefault(spoken) ?? 0);
    }

    IEnumerator Blink()
    {
        for (int i = 0; ; i++)
        {
            yield return Wait.Seconds(blinks[i % blinks.Length].Seconds);
            homeChara.StartBlink(blinks[i % blinks.Length].Type);
        }
    }
}
