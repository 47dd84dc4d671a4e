namespace Stage;

// Adds up what all players play, as stereo. It only moves on when somebody asks for sound:
// the loudspeakers, or without them the stage's own clock.
public sealed class Mixer
{
    public const int Rate = 44100;

    // 1.7 dB below full, so that the curve between two samples stays within bounds, too.
    const float Ceiling = 0.82f;
    // Sound is levelled in steps of 1.5 ms.
    const int Step = 64 * 2;

    readonly List<AudioPlayer> playing = [];
    readonly List<Voice> leaving = [];
    float[] front = [];
    float ceiling = 1, foreground;

    // The volume of everything. The player's settings begin at half, and there everything is heard as it was recorded.
    public float Volume { get; set; } = 2;

    // Whether loudspeakers ask for the sound.
    internal bool IsHeard { get; set; }

    internal void Join(AudioPlayer player)
    {
        if (!playing.Contains(player)) playing.Add(player);
    }

    // A voice that was replaced or stopped still fades out. Music takes half a second, so that one piece passes into the next.
    internal void LetGo(Voice? voice)
    {
        if (voice is not { Ended: false, Sounded: true } || voice.Level <= 0) return;
        (voice.Leaving, voice.Aim, voice.Pace) = (true, 0, voice.Level / (voice.Loops ? Rate / 2 : Voice.Fade));
        leaving.Add(voice);
    }

    // Fills the span with the next sound: left and right in turn.
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (this)
        {
            if (front.Length < output.Length) front = new float[output.Length];
            var before = front.AsSpan(0, output.Length);
            before.Clear();
            Play(output, before, Volume);
            for (int at = 0; at < output.Length; at += Step) Blend(output[at..Math.Min(output.Length, at + Step)], before[at..]);
        }
        Hold(output);
    }

    // What loops sounds apart from the rest.
    void Play(Span<float> ground, Span<float> before, float volume)
    {
        for (int i = playing.Count - 1; i >= 0; i--) if (!playing[i].Mix(playing[i].Loops ? ground : before, volume)) playing.RemoveAt(i);
        for (int i = leaving.Count - 1; i >= 0; i--)
        {
            leaving[i].Mix(leaving[i].Loops ? ground : before, volume);
            if (leaving[i].Ended) leaving.RemoveAt(i);
        }
    }

    // What loops is the ground for the rest: it steps back by up to 5 dB while voices and fanfares sound. Short taps hardly move it.
    void Blend(Span<float> ground, ReadOnlySpan<float> before)
    {
        float power = 0;
        for (int i = 0; i < ground.Length; i++) power += before[i] * before[i];
        float strength = Math.Min(1, MathF.Sqrt(power / ground.Length) / 0.12f), was = foreground;
        foreground += (strength - foreground) * (strength > foreground ? 0.015f : 0.003f);
        if (foreground < 1e-5f) foreground = 0;
        for (int i = 0; i < ground.Length; i++) ground[i] = ground[i] * (1 - 0.44f * (was + (foreground - was) * i / ground.Length)) + before[i];
    }

    // Lowers loud moments instead of cutting their peaks off, and begins a step ahead of them.
    void Hold(Span<float> output)
    {
        float next = Bearable(output, 0);
        for (int at = 0; at < output.Length; at += Step)
        {
            var part = output[at..Math.Min(output.Length, at + Step)];
            float before = ceiling, now = next;
            next = Bearable(output, at + Step);
            float aim = Math.Min(now, next);
            ceiling = aim < ceiling ? aim : Math.Min(aim, ceiling + (1 - ceiling) * 0.01f + 1e-5f);
            if (before == 1 && ceiling == 1) continue;
            // Only a peak at the very start of the span comes unforeseen.
            float pace = before > now ? 8f : 1;
            for (int i = 0; i < part.Length; i++)
                part[i] = Math.Clamp(part[i] * (before + (ceiling - before) * Math.Min(1, pace * i / part.Length)), -Ceiling, Ceiling);
        }
    }

    // The factor that brings a step below the ceiling.
    static float Bearable(Span<float> output, int at)
    {
        float peak = Ceiling;
        if (at < output.Length) foreach (float value in output[at..Math.Min(output.Length, at + Step)]) peak = Math.Max(peak, Math.Abs(value));
        return Ceiling / peak;
    }

    // Lets time pass without anybody listening.
    public void Skip(double seconds)
    {
        Span<float> nowhere = stackalloc float[2048];
        lock (this)
            for (int left = (int)Math.Round(seconds * Rate) * 2; left > 0 && playing.Count + leaving.Count > 0; left -= nowhere.Length)
                Play(nowhere[..Math.Min(left, nowhere.Length)], nowhere[..Math.Min(left, nowhere.Length)], 0);
    }
}
