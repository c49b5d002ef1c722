namespace tamvikwrapper.analytics.services;

/// <summary>The programs of the outside services. A desktop has none of them: what they would hear stands in the log.</summary>
public sealed class AnalyticsServices
{
    private static readonly ServicesInLog _log = new();

    public static AnalyticsServices current => GameRoot.single<AnalyticsServices>();

    public IGameAnalyticsService events { get; init; } = _log;
    public IAttributionService attribution { get; init; } = _log;
    public IPurchaseTracker purchases { get; init; } = _log;
    public ITransactionService transactions { get; init; } = _log;
    public ICloudService cloud { get; init; } = new CloudInLog();
}
