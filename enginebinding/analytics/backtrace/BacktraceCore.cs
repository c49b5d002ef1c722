/*
 * Reads the key and token for crash reports from the configuration when init is called and keeps
 * them. It sends nothing itself and overrides no event methods.
 */
using Assets.tamvikwrapper.analytics.backtrace;
using engine.core.analytics;

namespace tamvikwrapper.analytics.backtrace;

/// <summary>Knows where crash reports go. Sending them is the platform's work.</summary>
public sealed class BacktraceCore : IAnalyticPlatform
{
    private BacktraceSettings? _backTraceSettings;

    public bool isSupported => StaticConfig.backtrace_ENABLED;

    public void init(string? userID, string buildNumber)
    {
        var source = Json.parse(StaticConfig.backtrace_SETTINGS)["backtrace_settings"];
        _backTraceSettings = new(source.getText("key"), source.getText("token"));
    }
}
