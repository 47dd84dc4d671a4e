using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Stage;

// Takes the mixer's sound to the machine's loudspeakers. Without any, time passes all the same, in silence,
// and every few seconds it looks whether another device has appeared. To be made on the main thread.
sealed unsafe class Speakers : IDisposable
{
    // A supply of 50 ms bridges pauses of the program. Each time it runs out it grows, up to 150 ms: where others are at work on the machine, too, the music doesn't stutter.
    const int Block = 512, Step = Mixer.Rate / 40, MostAhead = Step * 6, FrameBytes = 8;
    const double RetrySeconds = 5;

    readonly Mixer mixer;
    readonly Thread thread;
    readonly bool isReady;
    volatile bool hasEnded;
    int failedDevices;

    public Speakers(Mixer mixer)
    {
        this.mixer = mixer;
        mixer.IsHeard = true;
        SilenceComplaints();
        isReady = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        thread = new Thread(Run) { Name = "sound", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        thread.Start();
    }

    void Run()
    {
        var stream = Open();
        var clock = Stopwatch.StartNew();
        double passed = 0, tried = 0;
        float* block = stackalloc float[Block * 2];
        // The first supply is one that has run out.
        int ahead = Step;
        while (!hasEnded)
        {
            double now = clock.Elapsed.TotalSeconds;
            if (stream != null)
            {
                if (SDL_GetAudioStreamQueued(stream) == 0) ahead = Math.Min(ahead + Step, MostAhead);
                while (stream != null && SDL_GetAudioStreamQueued(stream) < ahead * FrameBytes)
                {
                    mixer.Mix(new Span<float>(block, Block * 2));
                    if (!SDL_PutAudioStreamData(stream, (nint)block, Block * FrameBytes)) Close(ref stream);
                }
            }
            else
            {
                mixer.Skip(Math.Min(0.5, now - passed));
                if (now - tried > RetrySeconds) { tried = now; stream = Open(); }
            }
            passed = now;
            Thread.Sleep(5);
        }
        Close(ref stream);
    }

    SDL_AudioStream* Open()
    {
        if (!isReady) return null;
        int devices = 0;
        SDL_free(SDL_GetAudioPlaybackDevices(&devices));
        // The same devices would only fail again.
        if (devices == failedDevices) return null;
        var kind = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &kind, null, 0);
        if (stream != null && SDL_ResumeAudioStreamDevice(stream)) return stream;
        Close(ref stream);
        failedDevices = devices;
        return null;
    }

    // On a Linux machine without a sound card the system's library would write a page of errors.
    static void SilenceComplaints()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint library) && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint set))
            ((delegate* unmanaged<delegate* unmanaged<byte*, int, byte*, int, byte*, void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    static void Close(ref SDL_AudioStream* stream)
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
    }

    public void Dispose()
    {
        hasEnded = true;
        thread.Join();
        if (isReady) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        mixer.IsHeard = false;
    }
}
