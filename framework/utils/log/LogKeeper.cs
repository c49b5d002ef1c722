namespace engine.core.utils.log;

/// <summary>Keeps the end of the log in memory, so that a mail to the support can carry it.</summary>
public class LogKeeper
{
    private static readonly LogTag[] PRIVATE_TAGS = [LogTag.PAYMENTS, LogTag.ANALYTICS];

    private readonly LogStorage _storage = new();

    public LogKeeper() => GameContext.logProvider.onMessage += storeMessage;

    public void storeMessage(LogRecord record) => _storage.store(record);

    public string getStoredLog() => _storage.dumpFiltered();

    /// <summary>What may leave the device.</summary>
    public string getFilteredLog() => _storage.dumpFiltered(PRIVATE_TAGS);
}
