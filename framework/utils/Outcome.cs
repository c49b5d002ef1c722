namespace engine.core.utils;

/// <summary>
/// The answer to somebody who waits. Exactly one comes: the first outcome counts, later ones are nobody's, and a step that
/// breaks on the way is a failure like any other.
/// </summary>
public sealed class Outcome<T>(Action<T>? onSuccess, Action<string>? onError)
{
    public bool isOver { get; private set; }

    public void succeed(T result)
    {
        if (end())
            onSuccess?.Invoke(result);
    }

    public void fail(string message)
    {
        if (end())
            onError?.Invoke(message);
    }

    /// <summary>Does a part of the work. What breaks after the answer is the business of those who got it.</summary>
    public void run(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error) when (!isOver)
        {
            Log.e($"It ends here: {error}", LogTag.SYSTEM);
            fail(error.Message);
        }
    }

    private bool end()
    {
        bool isFirst = !isOver;
        isOver = true;
        return isFirst;
    }
}
