/*
 * Carries the three values with which GameAnalyticsAppsFlyerCore configures its service.
 */
namespace tamvikwrapper.analytics.appsflyer;

public sealed record AppsFlyerSettings(string id, bool debug, string appsFlyerDevKey);
