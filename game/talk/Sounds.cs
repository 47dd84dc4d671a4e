namespace Tarnesk.Talk;

// Effects and voices of stories share a channel, and auto play waits for it to fall silent.

/// <summary>Ends as soon as it has begun.</summary>
public abstract class InstantCommand(JsonDictionary record) : TalkCommandModel(record)
{
    protected static SoundService Sound => SoundService.Instance;

    protected override void OnInitialize()
    {
        Invoke();
        IsFinish = true;
    }

    protected virtual void Invoke() { }
}

public class PlayBgm(JsonDictionary record) : InstantCommand(record)
{
    protected override void Invoke() => Sound.Play(args[0], args[1], Duration, false);
}

public class StopBgm(JsonDictionary record) : InstantCommand(record)
{
    protected override void Invoke() => Sound.Stop(args[1], Duration);
}

public class PlaySe(JsonDictionary record) : TalkCommandModel(record)
{
    const float Seconds = 2;

    protected override void OnInitialize()
    {
        if (Shared.IsFast || Shared.IsAuto)
        {
            IsFinish = true;
            return;
        }
        SoundService.Instance.LoadAndPlay_ScenarioSE(args[0]);
        engine.Object.After(Seconds, Finish);
    }

    protected override void OnFinish() => IsFinish = true;
}

public class StopSe(JsonDictionary record) : InstantCommand(record)
{
    protected override void Invoke() => Sound.StopSoundWhileFading(SoundService.AudioSourceChannel.VOICE_02, Duration);
}

/// <summary>Scripts still hold these two; voices come with their lines.</summary>
public class PlayVoice(JsonDictionary record) : InstantCommand(record);
public class StopVoice(JsonDictionary record) : InstantCommand(record);

public class FullVoice(JsonDictionary record) : InstantCommand(record)
{
    protected override void Invoke()
    {
        if (!Shared.IsFast) ScenarioVoiceService.Instance.PlayFullVoice(args[0], args[1]);
    }
}
