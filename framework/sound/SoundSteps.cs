using engine.core.managers.random;

namespace engine.core.sound;

/// <summary>What becomes of a sound that is heard again and again.</summary>
public enum SoundManner
{
    /// <summary>What has a melody stays as it is.</summary>
    same,

    /// <summary>No two strokes of an axe are alike.</summary>
    varies,

    /// <summary>Each of a quick row is one step higher: a sweep over many beds plays a scale.</summary>
    climbs,
}

/// <summary>Gives each playing of one sound its pitch and its part of the volume.</summary>
internal sealed class SoundSteps
{
    private const double ROW_ENDS_AFTER = 0.6;
    private const float VARIETY = 0.04f;
    private const int LOUD_STEPS = 3;
    private const float SOFTER = 0.88f;
    private const float SOFTEST = 0.5f;

    /// <summary>Semitones above the sound itself: G A B D E, and the first two again. A longer row turns back at the top.</summary>
    private static readonly int[] SCALE = [0, 2, 4, 7, 9, 12, 14];

    private DateTimeOffset _last;
    private int _step;

    public (float pitch, float loudness) next(SoundManner manner) => manner switch
    {
        SoundManner.varies => (1 + VARIETY * (2 * (float)RandomManager.instance.getUnsafeRandom() - 1), 1),
        SoundManner.climbs => climb(),
        _ => (1, 1),
    };

    private (float pitch, float loudness) climb()
    {
        var now = GameRoot.current.clock.GetUtcNow();
        _step = (now - _last).TotalSeconds < ROW_ENDS_AFTER ? _step + 1 : 0;
        _last = now;
        int top = SCALE.Length - 1, place = _step % (2 * top);
        int semitones = SCALE[place <= top ? place : 2 * top - place];
        return (MathF.Pow(2, semitones / 12f), Math.Max(SOFTEST, MathF.Pow(SOFTER, Math.Max(0, _step - LOUD_STEPS + 1))));
    }
}
