/*
 * Stands in for the outside services by writing their calls to the log. AnalyticsServices uses one
 * instance for four of its services by default, and CloudInLog borrows tell for its own lines. The
 * settings are the only state; the other members write a line or return a fixed answer, so no
 * order of calls is needed.
 */
using System.Globalization;

namespace tamvikwrapper.analytics.services;

/// <summary>What services would hear that aren't on this machine.</summary>
internal sealed class ServicesInLog : IGameAnalyticsService, IAttributionService, IPurchaseTracker, ITransactionService, ITransactionSession
{
    private static readonly Logger logger = Log.getLogger(LogTag.ANALYTICS);

    /// <summary>
    /// Builds lines such as "Service store: Amazon". A null value becomes an empty text, so its
    /// place shows only as an extra space.
    /// </summary>
    internal static void tell(string what, params object?[] values) =>
        logger.info(string.Join(' ', values.Select(value => Convert.ToString(value, CultureInfo.InvariantCulture)).Prepend($"Service {what}:")));

    // ---- what players do ----

    public GameAnalyticsSettings? settings { get; set; }
    public string platform => "Desktop";
    /// <summary>
    /// Writes the first build of the settings, or nothing after the label when there are no
    /// settings or no builds.
    /// </summary>
    public void initialize() => tell("starts", settings?.build.FirstOrDefault());
    public void setCustomId(string? userID) => tell("user", userID);
    public void setCustomDimension01(string dimension) => tell("dimension", dimension);
    public void newDesignEvent(string eventName, float eventValue) => tell("design", eventName, eventValue);
    public void newErrorEvent(int severity, string message) => tell("error", severity, message);
    public void newBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType) => tell("business", currency, amount, itemType, itemId);
    /// <summary>
    /// Remote settings never become ready here, and the values below are null, so callers have to
    /// get by with their own defaults.
    /// </summary>
    public bool isRemoteConfigsReady => false;
    public string? remoteConfigsContent => null;
    public string? getRemoteConfigsValue(string key) => null;
    public string? abTestingId => null;
    public string? abTestingVariantId => null;

    // ---- where they come from, and what they buy ----

    public void start(string appToken, AttributionEnvironment environment, bool sendInBackground, bool eventBuffering, bool launchDeferredDeeplink) =>
        tell("attribution starts", environment);

    /// <summary>
    /// A revenue that is set is written as a pair such as (2.5, USD); one that isn't leaves a gap.
    /// </summary>
    public void trackEvent(AttributionEvent reported) => tell("attribution", reported.token, reported.revenue, reported.partnerParameter);

    public void configure(string devKey, string appId, bool isDebug) => tell("purchases of", appId);
    public void setCustomerUserId(string? userID) => tell("customer", userID);
    public void start() => tell("purchases start");
    /// <summary>
    /// The dictionary is flattened to pairs in brackets, as in "[af_quantity, 1] [af_content_type,
    /// general]".
    /// </summary>
    public void sendEvent(string eventName, IReadOnlyDictionary<string, string> values) => tell("purchase", eventName, string.Join(' ', values));

    /// <summary>
    /// The service is its own session, so the key makes no difference and every caller shares this
    /// object.
    /// </summary>
    public ITransactionSession getInstance(string apiKey) => this;
    public void setAppStoreType(StoreType store) => tell("store", store);
    public void connect() => tell("transactions connect");

    /// <summary>
    /// Transaction id, receipt and signature are left out of the line.
    /// </summary>
    public void transaction(string productId, string currencyCode, int quantity, double unitPrice, string? transactionId, string? receipt, string? signature) =>
        tell("transaction", productId, quantity, unitPrice, currencyCode);
}
