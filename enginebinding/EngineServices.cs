using engine.core.analytics;
using engine.core.localstorage;
using engine.core.social.interfaces;

namespace tamvikwrapper;

/// <summary>
/// How the loader makes the services that stand on the engine. One that isn't set leaves its place in the context as it
/// is, so that a test or a tool brings only what it needs.
/// </summary>
public sealed record EngineServices
{
    public Func<IZephObject>? canvas { get; init; }
    public Func<ILogProvider>? log { get; init; }
    public Func<LocalStorageProvider>? localStorage { get; init; }
    public Func<IFramesListener, ResolutionProvider>? resolution { get; init; }
    public Func<IJsonSerializer>? json { get; init; }
    public Func<IClassProvider>? classes { get; init; }
    public Func<IAsyncExecutor>? async { get; init; }
    public Func<ICultureConverter>? culture { get; init; }
    public Func<IGameObjectProvider>? gameObjects { get; init; }
    public Func<IProcessorDataProvider>? processors { get; init; }
    public Func<IDownloadersProvider>? downloaders { get; init; }
    public Func<ICryptographyProvider>? cryptography { get; init; }
    public Func<IDeviceInfoProvider>? deviceInfo { get; init; }
    public Func<ITransportProvider>? transport { get; init; }
    public Func<IUISettings>? uiSettings { get; init; }
    public Func<IClipboardProvider>? clipboard { get; init; }
    public Func<INotificationsWrapper>? notifications { get; init; }
    public Func<IExternalInterface>? outside { get; init; }

    /// <summary>Makes the platform's wrapper and calls back when it is ready.</summary>
    public required Action<Action<IPlatformApiWrapper>> platform { get; init; }

    /// <summary>Analytics services by the names under which the loader starts them.</summary>
    public Dictionary<string, Func<IAnalyticPlatform>> analytics { get; init; } = [];

    /// <summary>Starts the cloud messages: the platform, what to do when they run, and when they don't.</summary>
    public Action<IPlatformApiWrapper, Action, Action<string>>? messaging { get; init; }
}
