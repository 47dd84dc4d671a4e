namespace Stage;

// Plays one clip at a time. Everything may be changed while it plays. It falls silent when its object is hidden.
public sealed class AudioPlayer : Component
{
    readonly Mixer mixer = World.Current.Mixer;
    Voice? voice;
    int samples;

    // Changing the clip ends what plays.
    public AudioClip? Clip { get; set { lock (mixer) { Stop(); field = value; } } }

    public bool IsPlaying { get { lock (mixer) return voice is { Ended: false } && !IsPaused; } }
    public bool IsPaused { get; private set; }

    // From 0 to 1. Changes are drawn out over a few milliseconds.
    [Scene] public float Volume { get; set { field = Math.Clamp(value, 0, 1); Fade(0); } } = 1;

    // At its end the clip starts over.
    [Scene] public bool Loops { get; set { lock (mixer) { field = value; voice?.Loops = value; } } }

    // Where the clip turns back, exact to the sample. Clips that end before the turning point repeat whole, if they loop.
    public (int Return, int Turning)? LoopPoints { get; set { lock (mixer) { field = value; voice?.LoopPoints = Usable(value); } } }

    // The place in the clip.
    public int Samples
    {
        get { lock (mixer) return voice is { Ended: false } ? (int)voice.Position : samples; }
        set
        {
            lock (mixer)
            {
                samples = Math.Clamp(value, 0, Math.Max(0, (Clip?.Length ?? 0) - 1));
                if (voice is not { Ended: false } old || (int)old.Position == samples) return;
                voice = old.Copy(samples, IsPaused ? old.Level : 0);
                if (!IsPaused) mixer.LetGo(old);
            }
        }
    }

    // The same in seconds.
    public float Time
    {
        get => Clip == null ? 0 : Samples / (float)Clip.Rate;
        set => Samples = Clip == null ? 0 : (int)Math.Round((double)value * Clip.Rate);
    }

    // From the place that was set, else from the start.
    public void Play()
    {
        lock (mixer)
        {
            if (Clip == null) return;
            if (IsPaused) { IsPaused = false; if (voice != null) return; }
            int from = voice is { Ended: false } ? 0 : samples;
            mixer.LetGo(voice);
            voice = new(Clip) { Position = from, Loops = Loops, LoopPoints = Usable(LoopPoints), Level = from == 0 ? Volume : 0, Aim = Volume };
            samples = 0;
            mixer.Join(this);
        }
    }

    // Silent at once; the place is kept.
    public void Pause()
    {
        lock (mixer)
        {
            if (!IsPlaying) return;
            mixer.LetGo(voice!.Copy(voice.Position, voice.Level));
            voice.Level = 0;
            IsPaused = true;
        }
    }

    public void Stop()
    {
        lock (mixer)
        {
            if (!IsPaused) mixer.LetGo(voice);
            (voice, samples, IsPaused) = (null, 0, false);
        }
    }

    // Moves the volume evenly to a new value.
    public void FadeTo(float volume, float seconds)
    {
        lock (mixer)
        {
            Volume = volume;
            Fade(seconds);
        }
    }

    protected internal override void Hidden() => Stop();

    void Fade(float seconds)
    {
        lock (mixer)
        {
            if (voice == null) return;
            voice.Aim = Volume;
            voice.Pace = Math.Max(1e-7f, Math.Abs(Volume - voice.Level) / Math.Max(Voice.Fade, (int)(seconds * Mixer.Rate)));
        }
    }

    (int, int)? Usable((int Return, int Turning)? points) =>
        Clip != null && points is { } p && p.Return >= 0 && p.Return < p.Turning && p.Turning <= Clip.Length ? points : null;

    // False when there is nothing more to play.
    internal bool Mix(Span<float> output, float volume)
    {
        if (voice == null) return false;
        if (IsPaused) return true;
        voice.Mix(output, volume);
        if (!voice.Ended) return true;
        voice = null;
        return false;
    }
}
