using System.Runtime.CompilerServices;

namespace engine.core.utils;

/// <summary>Runs one step of several. What fails is logged and reported, and the next step has its turn all the same.</summary>
public static class StepGuard
{
    /// <param name="step">The step.</param>
    /// <param name="name">What the log calls it; left out, it is the step's own text.</param>
    /// <param name="tag">The area of the log.</param>
    /// <returns>Whether it came to its end.</returns>
    public static bool run(Action step, [CallerArgumentExpression(nameof(step))] string name = "", LogTag tag = LogTag.SYSTEM)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception error)
        {
            Log.e($"{name} failed: {error}", tag);
            Analytics.trackClientException($"{name} failed: {error.Message}");
            return false;
        }
    }
}
