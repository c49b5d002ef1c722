namespace engine.core.ai;

/// <summary>Moves on the spot.</summary>
/// <param name="animation">A clip, or what the names of several begin with.</param>
/// <param name="duration">Seconds; 0 for as long as the clip takes.</param>
/// <param name="repeat">How often the clip plays.</param>
/// <param name="noInterrupt">While a clip with this in its name plays, the new one isn't begun.</param>
public sealed class AiCharacterPlayAnimation(string animation, float duration = 0, int repeat = 1, string? noInterrupt = null) : AiCharacterTask
{
    private readonly string _animation = animation;
    private readonly long _duration = (long)(duration * 1000);
    private readonly int _repeat = repeat;
    private readonly string? _noInterrupt = noInterrupt;
    private long? _startTime;
    private bool _finished;

    private static long now => GameRoot.current.clock.milliseconds;

    public override bool execute(AiContext context)
    {
        if (_startTime is not { } start)
        {
            begin();
            return false;
        }
        if (_duration > 0)
            return now - start > _duration;
        if (_finished || character.model?.AnimationPlayer is not { currentAnimation: { } playing } player)
            return true;
        return playing.name.StartsWith(_animation, StringComparison.Ordinal) || player.isPlayingPrerequisite ? !player.isPlaying() : true;
    }

    /// <summary>Whoever still walks arrives first.</summary>
    private void begin()
    {
        if (character.isMoving)
            return;
        var player = character.model?.AnimationPlayer;
        if (_noInterrupt == null || player?.currentAnimation?.name.Contains(_noInterrupt, StringComparison.Ordinal) != true)
            player?.playRandomWithPattern(_animation, _repeat, _duration > 0 ? null : _ => _finished = true);
        _startTime = now;
    }
}
