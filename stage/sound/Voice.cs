namespace Stage;

// A clip on its way through the loudspeakers. When something else takes its place,
// it fades within a few milliseconds, so that nothing clicks.
sealed class Voice(AudioClip clip)
{
    public const int Fade = 264;

    public double Position;
    public bool Loops;

    // Return and turning point; without them a repeating clip repeats whole.
    public (int From, int To)? LoopPoints;
    public float Level, Aim;

    // By how much the level moves with every sample.
    public float Pace = 1f / Fade;
    public bool Leaving;

    // Whether any of it has been heard.
    public bool Sounded;
    public bool Ended { get; private set; }

    public Voice Copy(double position, float level) =>
        new(clip) { Position = position, Loops = Loops, LoopPoints = LoopPoints, Level = level, Aim = Aim, Pace = Pace, Sounded = Sounded };

    public void Mix(Span<float> output, float volume)
    {
        Sounded = true;
        double speed = clip.Rate / (double)Mixer.Rate;
        while (output.Length > 0 && !Ended)
        {
            int end = LoopPoints is { } loop && Position < loop.To ? Math.Min(loop.To, clip.Length) : clip.Length;
            int count = (int)Math.Min(output.Length / 2, Math.Ceiling((end - Position) / speed));
            float step = 0;
            if (Level != Aim)
            {
                step = Aim > Level ? Pace : -Pace;
                int left = (int)Math.Ceiling(Math.Abs(Aim - Level) / Pace);
                if (left <= 1) { Level = Aim; step = 0; } else count = Math.Min(count, left - 1);
            }
            if (count <= 0) { Turn(end); continue; }

            Add(output[..(count * 2)], speed, Level * volume, step * volume);
            Position += count * speed;
            Level += step * count;
            output = output[(count * 2)..];
            if (Leaving && Level <= Pace) Ended = true;
            if (Position >= end) Turn(end);
        }
    }

    void Add(Span<float> output, double speed, float level, float step)
    {
        if (level == 0 && step == 0) return;
        if (speed == 1 && Position == Math.Floor(Position)) { clip.Add(output, (int)Position, level, step); return; }
        for (int i = 0; i < output.Length; i += 2, level += step)
        {
            var (left, right) = clip.At(Position + i / 2 * speed);
            output[i] += left * level;
            output[i + 1] += right * level;
        }
    }

    void Turn(int end)
    {
        if (LoopPoints is { } loop && end == Math.Min(loop.To, clip.Length) && loop.From < end) Position -= end - loop.From;
        else if (Loops && clip.Length > 0) Position -= clip.Length;
        else Ended = true;
        if (Position < 0) Position = 0;
    }
}
