using System.Diagnostics;
using tamvik;

namespace larkmoor.tests;

public class SoundTests
{
    /// <summary>A chord with a sharp beginning and some noise, which is as hard as sounds get here.</summary>
    static float[] MakeSound(int length, int channels)
    {
        var random = new Random(3);
        var samples = new float[length * channels];
        for (int i = 0; i < samples.Length; i++)
        {
            float time = i / channels / 44100f, fade = MathF.Exp(-3 * time);
            float tone = MathF.Sin(time * 440 * MathF.Tau) + MathF.Sin(time * (i % channels == 0 ? 554 : 659) * MathF.Tau) + .5f * MathF.Sin(time * 1760 * MathF.Tau);
            samples[i] = fade * (.3f * tone + .01f * random.NextSingle());
        }
        return samples;
    }

    [Theory]
    [InlineData(1, 44100)]
    [InlineData(2, 44107)]
    public void PackedSoundIsTheSameToTheEar(int channels, int length)
    {
        var samples = MakeSound(length, channels);
        var clip = new SoundClip(new SoundClip(samples, channels).File);
        Assert.Equal((channels, length, 44100), (clip.Channels, clip.Length, clip.Rate));
        Assert.True(clip.File.Length < samples.Length * sizeof(short) / 4.9);

        var reader = new SoundReader(clip);
        var back = new short[samples.Length + 10];
        int count = 0;
        while (reader.Read(back.AsSpan(count, Math.Min(777, back.Length - count))) is > 0 and var part) count += part;
        Assert.Equal(samples.Length, count);

        double signal = 0, noise = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            signal += samples[i] * samples[i];
            noise += Math.Pow(samples[i] - back[i] / 32767f, 2);
        }
        Assert.True(10 * Math.Log10(signal / noise) > 40, $"{10 * Math.Log10(signal / noise):F1} dB");
    }

    [Fact]
    public void ForeignFileIsNoSound()
    {
        var file = new SoundClip(new float[100]).File;
        Assert.Throws<InvalidDataException>(() => new SoundClip(file[..^1]));
        Assert.Throws<InvalidDataException>(() => new SoundClip(new byte[40]));
    }

    [Fact, Trait("speed", "slow")]
    public void SoundsEndAndLoopsGoOn()
    {
        Environment.SetEnvironmentVariable("SDL_AUDIO_DRIVER", "dummy"); // takes the samples in real time, and nobody hears them
        SDL.SDL3.SDL_SetHint(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        using var alone = Sdl.Door.EnterScope();
        using var sound = new Sound();
        Assert.True(sound.HasDevice);
        var clip = new SoundClip(MakeSound(13230, 2), 2);
        var clock = Stopwatch.StartNew();
        var once = sound.Play(clip);
        Assert.True(once.Playing || clock.Elapsed.TotalSeconds > .1); // it may be over before a busy machine looks
        var late = sound.Play(clip, delay: 3600);
        var loop = sound.Play(clip, loop: true);
        while (once.Playing && clock.Elapsed.TotalSeconds < 60) Thread.Sleep(5);
        Assert.Equal((false, true, true), (once.Playing, late.Playing, loop.Playing));
        loop.Volume = .1f;
        loop.Stop();
        Assert.False(loop.Playing);
    }

    /// <summary>The music of a game that began without them goes on in them.</summary>
    [Fact]
    public void HeadphonesMayComeLater()
    {
        using var alone = Sdl.Door.EnterScope();
        SDL.SDL3.SDL_SetHintWithPriority(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "none"u8, SDL.SDL_HintPriority.SDL_HINT_OVERRIDE);
        using var sound = new Sound();
        var clip = new SoundClip(MakeSound(13230, 2), 2);
        var loop = sound.Play(clip, loop: true);
        SDL.SDL3.SDL_SetHintWithPriority(SDL.SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8, SDL.SDL_HintPriority.SDL_HINT_OVERRIDE);
        Assert.True(SDL.SDL3.SDL_Init(SDL.SDL_InitFlags.SDL_INIT_AUDIO));
        sound.Play(clip);
        Assert.Equal((true, true), (sound.HasDevice, loop.Playing));
        loop.Stop();
        Assert.False(loop.Playing);
    }
}
