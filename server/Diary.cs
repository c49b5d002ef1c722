/*
 * Gathers tallies in memory until Take turns them into a line of text and starts them anew. The
 * event of the farms brings players, commands and refusals, while Count brings the times, so all
 * of it is written with atomic steps.
 */
using System.Collections.Concurrent;

namespace larkmoor.server;

/// <summary>What the server has done lately, in one line for whoever looks after it.</summary>
public sealed class Diary
{
    const int Longest = 10_000;

    /// <summary>
    /// Place n counts batches that took from n up to n + 1 ms; the last one takes all that were
    /// longer.
    /// </summary>
    readonly int[] times = new int[Longest + 1];
    readonly ConcurrentDictionary<string, bool> players = new();
    int commands, refused;

    internal Diary(Farms farms) => farms.Received += (farm, batch, refusal) =>
    {
        players[farm] = true;
        Interlocked.Add(ref commands, batch.Commands.Count);
        if (refusal != null) Interlocked.Increment(ref refused);
    };

    /// <summary>A batch was answered.</summary>
    internal void Count(TimeSpan took) => Interlocked.Increment(ref times[Math.Min((int)took.TotalMilliseconds, Longest)]);

    /// <summary>Since the last one.</summary>
    internal string Take(int talking, long onDisk)
    {
        // Each place is read and emptied in one step, so a batch counted meanwhile falls into this
        // line or the next.
        int[] taken = [.. times.Select((_, place) => Interlocked.Exchange(ref times[place], 0))];
        int batches = taken.Sum(), slowest = 0;
        // With 150 batches in place 0, 47 in place 1 and 3 in place 40, 198 are needed: 197 is too
        // few, so it stops at 40 and tells 41 ms. Without batches it stops at once.
        for (int seen = taken[0]; seen < batches * .99; seen += taken[slowest]) slowest++;
        string line = string.Create(CultureInfo.InvariantCulture,
            $"{players.Count} played, {talking} connected to the chat; {batches} batches with {Interlocked.Exchange(ref commands, 0)} commands, {Interlocked.Exchange(ref refused, 0)} refused, 99% within {slowest + 1} ms; {Environment.WorkingSet >> 20} MB of memory, {onDisk >> 20} MB on the disk");
        players.Clear();
        return line;
    }
}
