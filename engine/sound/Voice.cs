using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace tamvik;

/// <summary>One sound while it plays.</summary>
public sealed unsafe class Voice
{
    readonly SoundClip clip;
    readonly SoundReader reader;
    readonly short[] part;
    readonly bool loop;
    readonly float pitch;
    SDL_AudioStream* stream;
    GCHandle self;
    float volume;
    int silence;
    volatile bool ended;

    internal Voice(SDL_AudioDeviceID device, SoundClip clip, float volume, bool loop, float delay, float pitch)
    {
        (this.clip, this.pitch) = (clip, pitch);
        this.loop = loop && clip.Length > 0;
        this.volume = volume;
        silence = (int)(delay * clip.Rate) * clip.Channels;
        reader = new(clip);
        part = new short[2048 * clip.Channels];
        if (device != 0) Begin(device);
    }

    internal void Begin(SDL_AudioDeviceID device)
    {
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = clip.Channels, freq = clip.Rate };
        stream = SDL_CreateAudioStream(&format, null);
        Volume = volume;
        if (pitch != 1) SDL_SetAudioStreamFrequencyRatio(stream, pitch);
        self = GCHandle.Alloc(this);
        SDL_SetAudioStreamGetCallback(stream, &Refill, GCHandle.ToIntPtr(self));
        SDL_BindAudioStream(device, stream);
    }

    /// <summary>Can be changed while the sound plays.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            if (stream != null) SDL_SetAudioStreamGain(stream, value);
        }
    }

    /// <summary>Without a device a loop waits for one.</summary>
    public bool Playing => stream == null ? loop && !ended : !ended || SDL_GetAudioStreamAvailable(stream) > 0;

    public void Stop()
    {
        ended = true;
        if (stream == null) return;
        SDL_DestroyAudioStream(stream);
        stream = null;
        self.Free();
    }

    /// <summary>Called by the sound thread whenever it needs more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Refill(nint self, SDL_AudioStream* stream, int missing, int total) => ((Voice)GCHandle.FromIntPtr(self).Target!).Feed(stream, missing);

    void Feed(SDL_AudioStream* stream, int missing)
    {
        while (missing > 0 && !ended)
        {
            int count = Math.Min(silence, part.Length);
            if (count > 0)
            {
                part.AsSpan(0, count).Clear();
                silence -= count;
            }
            else if ((count = reader.Read(part)) == 0)
            {
                if (loop)
                {
                    reader.Rewind();
                    continue;
                }
                ended = true;
                SDL_FlushAudioStream(stream);
                return;
            }
            fixed (short* samples = part) SDL_PutAudioStreamData(stream, (nint)samples, count * sizeof(short));
            missing -= count * sizeof(short);
        }
    }
}
