/*
 * Checks that a log provider and the engine's static log feed one stream: a record logged through
 * the provider also reaches the engine's handler, and a line written to the engine reaches the
 * provider's listeners until eject. The handler is static, so the constructor swaps in a
 * collecting one and Dispose puts the former back.
 */
using System.Collections.Concurrent;
using engine.core.utils.log;
using tamvik;

namespace larkmoor.tests;

public sealed class LogProviderTests : IDisposable
{
    /// <summary>
    /// Read in a field initializer, which runs before the constructor's body replaces the handler.
    /// </summary>
    private readonly ILogHandler before = EngineLog.Handler;
    private readonly TestGame game = new();
    private readonly Lines lines = new();

    public LogProviderTests() => EngineLog.Handler = lines;

    public void Dispose()
    {
        EngineLog.Handler = before;
        game.Dispose();
    }

    [Fact]
    public void TheEnginesLinesAndTheGamesAreOneLog()
    {
        var provider = new TamvikLogProvider();
        var heard = new List<(string Message, LogLevel Level, LogTag Tag)>();
        // Keeps only lines with this test's prefix, so that other log lines cannot upset the exact
        // comparison below.
        provider.onMessage += record => { if (record.message.StartsWith("test")) heard.Add((record.message, record.level, record.tag)); };

        provider.log(new LogRecord("test sound enabled", LogLevel.INFO, LogTag.SOUND));
        EngineLog.Write(LogType.Warning, "test warning");
        EngineLog.Write(LogType.Assertion, "test assertion");
        provider.eject();
        EngineLog.Write(LogType.Plain, "test unheard");

        Assert.Equal(
            [("test sound enabled", LogLevel.INFO, LogTag.SOUND), ("test warning", LogLevel.WARN, LogTag.TAMVIK), ("test assertion", LogLevel.ERROR, LogTag.TAMVIK)], heard);
        Assert.Contains(lines.All, line => line.EndsWith("[SOUND]<INFO>: test sound enabled"));
        Assert.Contains(lines.All, line => line == "test unheard");
    }

    private sealed class Lines : ILogHandler
    {
        /// <summary>Games of other tests write here, too.</summary>
        public ConcurrentQueue<string> All { get; } = [];

        public void Write(LogType type, object message) => All.Enqueue($"{message}");
    }
}
