namespace engine.core.resources;

/// <summary>A file that was lost on its way costs its owner a moment, and not the rest of the game.</summary>
public static class LoadAgain
{
    /// <summary>Seconds; before that a failed file isn't asked for again.</summary>
    private const float FIRST_PAUSE = 11;
    private const float LONGEST_PAUSE = 90;

    /// <param name="attempt">Loads, and calls what it gets when that has failed.</param>
    /// <param name="isWanted">Whether anybody still waits for it.</param>
    public static void untilThere(Action<Action> attempt, Func<bool> isWanted) => start(attempt, isWanted, FIRST_PAUSE);

    private static void start(Action<Action> attempt, Func<bool> isWanted, float pause) => attempt(() => TimerHelper.setTimeout(
        () =>
        {
            if (isWanted())
                start(attempt, isWanted, Math.Min(pause * 2, LONGEST_PAUSE));
        },
        pause, 1));
}
