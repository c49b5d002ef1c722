namespace engine.core.rules.craft;

/// <summary>
/// The line of a workshop. Its earliest products are made, a fixed number at a time; finished ones keep their place until
/// they are collected.
/// </summary>
public static class CraftLine
{
    /// <summary>
    /// Brings the line up to a moment, however long nobody looked: each product begins when the one before it was done. Run it
    /// after every change, too, since a place may have become free.
    /// </summary>
    /// <param name="atOnce">How many are made at the same time.</param>
    /// <param name="timeOf">Milliseconds that a recipe takes.</param>
    public static void run(IReadOnlyList<ICraftSlot> line, int atOnce, Func<Recipe, long> timeOf, long now)
    {
        while (line.Where(slot => slot.deadline <= now).MinBy(slot => slot.deadline) is { } done)
        {
            long moment = done.deadline!.Value;
            finish(done);
            startNext(line, atOnce, timeOf, moment);
        }
        startNext(line, atOnce, timeOf, now);
    }

    public static void finish(ICraftSlot slot)
    {
        slot.deadline = null;
        slot.isFinished = true;
    }

    private static void startNext(IReadOnlyList<ICraftSlot> line, int atOnce, Func<Recipe, long> timeOf, long moment)
    {
        foreach (var slot in line.Where(slot => !slot.isFinished).Take(atOnce))
        {
            if (slot.deadline != null)
                continue;
            slot.deadline = moment + timeOf(slot.recipe);
            slot.times = 1;
        }
    }
}
