namespace engine.core.gameobject.generates;

/// <summary>What is settled when the program is built.</summary>
public static class StaticConfig
{
    public const int MobBundleVersionCode = 179;

    public static bool backtrace_ENABLED => false;
    public static bool NATIVE_ANALYTICS_ENABLED => true;
    public static bool JS_ANALYTICS_ENABLED => false;
    public static bool ADJUST_ANALYTICS_ENABLED => false;
    public static bool APPSFLYER_ANALYTICS_ENABLED => false;
    public static bool TENJIN_ANALYTICS_ENABLED => false;
    public static string mobilePaymentSystem => "google_play";
    public static LogLevel defaultLogLevel => LogLevel.INFO;

    /// <summary>The tags that write more, or less, than the rest.</summary>
    public static IReadOnlyDictionary<LogTag, LogLevel> logLevels { get; } = new Dictionary<LogTag, LogLevel>
    {
        [LogTag.SOCIAL] = LogLevel.DEBUG,
        [LogTag.NEIGHBOURS] = LogLevel.DEBUG,
        [LogTag.JS] = LogLevel.DEBUG,
        [LogTag.FB] = LogLevel.DEBUG,
    };

    public static LoaderParams LOADER_PARAMS => GameRoot.single<LoaderParams>();
}
