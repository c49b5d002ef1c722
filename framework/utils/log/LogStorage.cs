namespace engine.core.utils.log;

/// <summary>The last records of the log, oldest first. The engine writes from threads of its own, hence the lock.</summary>
public class LogStorage
{
    public const int MAX_SIZE = 1000;

    private readonly Queue<LogRecord> queue = new(MAX_SIZE);

    public void store(LogRecord record)
    {
        lock (queue)
        {
            while (queue.Count >= MAX_SIZE)
                queue.Dequeue();
            queue.Enqueue(record);
        }
    }

    /// <summary>The records as lines, without those of the given areas and without any that speaks of analytics.</summary>
    public string dumpFiltered(params LogTag[] excludedTags)
    {
        LogRecord[] kept;
        lock (queue)
            kept = queue.ToArray();
        var lines = kept.Where(record => !excludedTags.Contains(record.tag))
            .Select(record => record.ToString())
            .Where(line => !line.Contains("analyt", StringComparison.OrdinalIgnoreCase));
        return string.Join('\n', lines);
    }
}
