using System.Runtime.CompilerServices;
using tamvik;

namespace larkmoor.tests;

/// <summary>Tests break things on purpose, and what the engine says about it would read like trouble.</summary>
sealed class QuietLog : ILogHandler
{
    [ModuleInitializer]
    internal static void Begin()
    {
        EngineLog.Handler = new QuietLog();
        KeyStore.OutlivesTheMachine = false;
        Texture.DecodesLate = true;
    }

    public void Write(LogType type, object message) { }
}
