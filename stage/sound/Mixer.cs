namespace Stage;

// Adds up what all players play, as stereo. It only moves on when somebody asks for sound:
// the loudspeakers, or without them the stage's own clock.
public sealed class Mixer
{
    public const int Rate = 44100;

    readonly List<AudioPlayer> playing = [];
    readonly List<Voice> leaving = [];
    float ceiling = 1;

    // The volume of everything. 3 dB below full, so that the loudest moments of a battle have room above them.
    public float Volume { get; set; } = 0.7f;

    // Whether loudspeakers ask for the sound.
    internal bool IsHeard { get; set; }

    internal void Join(AudioPlayer player)
    {
        if (!playing.Contains(player)) playing.Add(player);
    }

    // A voice that was replaced or stopped still fades out.
    internal void LetGo(Voice? voice)
    {
        if (voice is not { Ended: false } || voice.Level <= 0) return;
        (voice.Leaving, voice.Aim, voice.Pace) = (true, 0, voice.Level / Voice.Fade);
        leaving.Add(voice);
    }

    // Fills the span with the next sound: left and right in turn.
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (this)
        {
            for (int i = playing.Count - 1; i >= 0; i--) if (!playing[i].Mix(output, Volume)) playing.RemoveAt(i);
            for (int i = leaving.Count - 1; i >= 0; i--)
            {
                leaving[i].Mix(output, Volume);
                if (leaving[i].Ended) leaving.RemoveAt(i);
            }
        }
        for (int at = 0; at < output.Length; at += 128) Hold(output.Slice(at, Math.Min(128, output.Length - at)));
    }

    // Lowers loud moments instead of cutting their peaks off.
    void Hold(Span<float> part)
    {
        float peak = 0.95f;
        foreach (float value in part) peak = Math.Max(peak, Math.Abs(value));
        float before = ceiling, aim = 0.95f / peak;
        ceiling = aim < ceiling ? aim : ceiling + (aim - ceiling) * 0.01f;
        if (before == 1 && ceiling == 1) return;
        for (int i = 0; i < part.Length; i++)
            part[i] = Math.Clamp(part[i] * (before + (ceiling - before) * Math.Min(1, 4f * i / part.Length)), -1, 1);
        if (ceiling > 0.9999f) ceiling = 1;
    }

    // Lets time pass without anybody listening.
    public void Skip(double seconds)
    {
        Span<float> nowhere = stackalloc float[2048];
        for (int left = (int)Math.Round(seconds * Rate) * 2; left > 0 && playing.Count + leaving.Count > 0; left -= nowhere.Length)
            Mix(nowhere[..Math.Min(left, nowhere.Length)]);
    }
}
