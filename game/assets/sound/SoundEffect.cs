namespace Tarnesk;

// Plays one sound at a time and tells when it is over. A sound that was stopped never tells.
public class SoundEffect : Component
{
    const string Playing = "playing", Fading = "fading";

    AudioPlayer audioSource => field ??= Object.Get<AudioPlayer>() ?? Object.Add<AudioPlayer>();

    // From the call on, also while the sound is still being loaded.
    public bool IsPlaying { get; private set; }
    public float volume { get => audioSource.Volume; set => audioSource.Volume = value; }

    // Without a clip it falls silent again, and nothing is called.
    public void PlayAsync(string path, float volume, Action onComplete = null)
    {
        Stop();
        IsPlaying = true;
        Run(LoadAndPlay(path, volume, onComplete), Playing);
    }

    public void Play(AudioClip clip, float volume, Action onComplete = null)
    {
        Stop();
        IsPlaying = true;
        Run(PlayToEnd(clip, volume, onComplete), Playing);
    }

    public void Stop()
    {
        StopRoutine(Playing);
        StopRoutine(Fading);
        audioSource.Clip = null;
        IsPlaying = false;
    }

    // Falls to a third of its volume in that time, and so on until nothing is heard.
    public void StopFading(float seconds)
    {
        if (IsPlaying) Run(FadeOut(seconds), Fading);
    }

    public void setClip(AudioClip clip) => audioSource.Clip = clip;
    public void clearClip() => setClip(null);

    IEnumerator LoadAndPlay(string path, float volume, Action onComplete)
    {
        AudioClip clip = null;
        yield return AssetBundleService.Instance.LoadAssetAsyncCoroutine<AudioClip>(path, loaded => clip = loaded, BundleCacheLevel.MIN, true);
        if (clip == null) IsPlaying = false; else yield return PlayToEnd(clip, volume, onComplete);
    }

    // In true time: slowing the game down does not stretch sounds.
    IEnumerator PlayToEnd(AudioClip clip, float volume, Action onComplete)
    {
        audioSource.Clip = clip;
        audioSource.Volume = volume;
        audioSource.Play();
        if (clip != null) yield return Wait.RealSeconds((float)clip.Seconds);
        IsPlaying = false;
        onComplete?.Invoke();
    }

    IEnumerator FadeOut(float seconds)
    {
        while (volume > 0.01f)
        {
            yield return null;
            volume -= volume * Math.Min(1, World.Current.Clock.Delta / seconds);
        }
        Stop();
    }
}
