namespace Assets.tamvikwrapper.analytics.backtrace;

/// <param name="key">The address that takes crash reports.</param>
public sealed record BacktraceSettings(string key, string token);
