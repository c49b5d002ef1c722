namespace engine.core.interfaces;

/// <summary>One loaded sound.</summary>
public interface ISoundSource
{
    float length { get; }
    string name { get; }
    float volume { get; set; }

    /// <summary>Of the next playing: 1 is as recorded, 2 an octave higher.</summary>
    float pitch { get; set; }

    /// <summary>True when the sound played to its end.</summary>
    event Action<bool>? onSoundStop;

    /// <summary><see cref="int.MaxValue"/> loops until stopped, 0 plays once, a negative count not at all.</summary>
    void play(float startTime, int loops, float soundVolume, Action<bool>? onSoundComplete);
    void stop();
}
