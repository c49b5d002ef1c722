/*
 * Holds the app token, the environment and the event tokens that GameAnalyticsAdjustCore reports
 * with. A token that is null makes the core skip its event.
 */
namespace tamvikwrapper.analytics.adjust;

/// <summary>The service's token for each event. What has none isn't reported.</summary>
public sealed record AdjustSettings(
    string appToken, string environment, string? rewStart, string? rewFinish, string? revenueAll, string? revenueFail, string? uniquePu, string? fbLogin,
    IReadOnlyList<string>? progressEvents, string? tutorStart, string? tutorEnd, string? newLevel, string? appLoad, string? appOpen, string? firstAppLoad,
    string? firstAppOpen)
{
    /// <summary>
    /// Optional entries become null when they are missing. The progress tokens keep the order of
    /// the list, because sendEventProgress uses the progress id as an index into it; a missing or
    /// null list gives null, and no progress is reported.
    /// </summary>
    internal static AdjustSettings read(Json it) => new(
        it.getText("app_token"), it.getText("environment"), it.getTextOrNull("rew_start"), it.getTextOrNull("rew_finish"), it.getTextOrNull("revenue_all"),
        it.getTextOrNull("revenue_fail"), it.getTextOrNull("unique_pu"), it.getTextOrNull("fb_login"),
        it["progress_events"] is { isNull: false } progress ? [.. progress.Select(token => token.asText())] : null, it.getTextOrNull("tutor_start"),
        it.getTextOrNull("tutor_end"), it.getTextOrNull("new_level"), it.getTextOrNull("app_load"), it.getTextOrNull("app_open"),
        it.getTextOrNull("first_app_load"), it.getTextOrNull("first_app_open"));
}
