using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace tamvik;

/// <summary>Plays any number of sounds at once. Without a sound device it stays silent, and nobody needs to care.</summary>
public sealed unsafe class Sound : IDisposable
{
    /// <summary>Clips leave room for others that play at the same time. They never need all of it, and players expect a game to be this loud.</summary>
    const float Gain = 1.4f;

    readonly List<Voice> voices = [];
    SDL_AudioDeviceID device;
    int known = -1;
    float volume = 1;

    public Sound()
    {
        HushSystem();
        SDL_Init(SDL_InitFlags.SDL_INIT_AUDIO);
        FindDevice();
    }

    /// <summary>Whether anything can be heard.</summary>
    public bool HasDevice => device != 0;

    /// <summary>Of everything that plays.</summary>
    public float Volume
    {
        get => volume;
        set => SDL_SetAudioDeviceGain(device, (volume = value) * Gain);
    }

    /// <param name="delay">Seconds until it begins.</param>
    /// <param name="pitch">2 is an octave higher, and twice as fast.</param>
    public Voice Play(SoundClip clip, float volume = 1, bool loop = false, float delay = 0, float pitch = 1)
    {
        FindDevice();
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            if (voices[i].Playing) continue;
            voices[i].Stop();
            voices.RemoveAt(i);
        }

        var voice = new Voice(device, clip, volume, loop, delay, pitch);
        voices.Add(voice);
        return voice;
    }

    /// <summary>Headphones may come long after the start, and what still plays is heard in them.</summary>
    void FindDevice()
    {
        if (device != 0) return;
        using var all = SDL_GetAudioPlaybackDevices();
        int count = all?.Count ?? 0;
        if (count == known) return; // trying in vain may take its time
        known = count;
        device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device == 0) return;
        Volume = volume;
        foreach (var voice in voices)
            if (voice.Playing) voice.Begin(device);
    }

    /// <summary>Linux' sound library writes a dozen lines to the screen when a machine has no sound device.</summary>
    static void HushSystem()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint library)
            && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged<delegate* unmanaged<byte*, int, byte*, int, byte*, void>, int>)setHandler)(&Ignore);
    }

    [UnmanagedCallersOnly]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    public void Dispose()
    {
        foreach (var voice in voices) voice.Stop();
        SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
