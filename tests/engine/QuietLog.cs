using System.Runtime.CompilerServices;
using larkmoor.server;
using tamvik;
using tamvikwrapper.resources;

namespace larkmoor.tests;

/// <summary>Tests break things on purpose, and what the engine says about it would read like trouble.</summary>
sealed class QuietLog : ILogHandler
{
    [ModuleInitializer]
    internal static void Begin()
    {
        Environment.SetEnvironmentVariable("TZ", "UTC"); // midnight comes at the same moment on every machine
        EngineLog.Handler = new QuietLog();
        KeyStore.OutlivesTheMachine = FarmStore.OutlivesTheMachine = false;
        Texture.DecodesLate = PackageReader.remembers = Json.remembers = true;
    }

    public void Write(LogType type, object message) { }
}
