/*
 * Writes one log line under the ANALYTICS tag for each analytics call. The methods hand a short
 * label and, as far as they have something to show, their arguments to tell, which builds the line
 * and passes it to the logger. Nothing is kept between calls, so they may come in any order, even
 * before init.
 */
using System.Globalization;
using engine.core.analytics;
using engine.core.social.interfaces;

namespace tamvikwrapper.analytics;

/// <summary>What happens in the game stands in the log, and goes nowhere.</summary>
public sealed class LogAnalyticsCore : IAnalyticPlatform
{
    private static readonly Logger logger = Log.getLogger(LogTag.ANALYTICS);

    public bool isSupported => true;

    /// <summary>
    /// A missing user becomes an empty text, since tell takes no nulls; its place stays visible as
    /// two spaces, as in "Event start:  77" for build 77.
    /// </summary>
    public void init(string? userID, string buildNumber) => tell("start", userID ?? "", buildNumber);
    public void reinit(string userID) => tell("user", userID);
    public void setDimension1(string dimension1) => tell("dimension 1", dimension1);
    public void newDesignEvent(string eventName, float eventValue) => tell("design", eventName, eventValue);
    public void newErrorEvent(int errorSeverity, string message) => tell("error", errorSeverity, message);
    public void newBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType) => tell("business", currency, amount, itemType, itemId, cartType);
    /// <summary>
    /// Both objects are written by their own text form, so a type without one shows up as its type
    /// name.
    /// </summary>
    public void newBusinessEvent(object realTypePayment, object eventPurchType) => tell("purchase", realTypePayment, eventPurchType);
    public void onFailedPayment() => tell("payment failed");
    public void levelUp(int level) => tell("level", level);
    public void earnVirtualCurrency(int count, string virtualCurrencyName) => tell("earned", count, virtualCurrencyName);
    public void spendVirtualCurrency(int count, string virtualCurrencyName, string itemName) => tell("spent", count, virtualCurrencyName, itemName);
    public void tutorialBegin() => tell("tutorial begun");
    public void tutorialComplete() => tell("tutorial completed");
    public void rewardedStart(int delay) => tell("film asked for", delay);
    public void rewardedFinish() => tell("film paid");
    public void firstUniquePayment(double amount) => tell("first payment", amount);
    public void sendEventProgress(int progressKeyId) => tell("progress", progressKeyId);
    /// <summary>
    /// Only the fact of the login is written; the platform isn't.
    /// </summary>
    public void sendSocialLogin(ISocialApiWrapper platform) => tell("social login");
    public void sendAuthLogin() => tell("login");
    public void sendRegistrationLogin() => tell("registration");
    public void appLoad() => tell("loaded");
    public void appOpen() => tell("opened");
    public void firstAppOpen() => tell("opened for the first time");
    public void firstAppLoad() => tell("loaded for the first time");

    /// <summary>
    /// Joins label and values with spaces: levelUp(5) gives "Event level: 5". The invariant culture
    /// keeps numbers alike on every machine, so 0.5 never turns into "0,5".
    /// </summary>
    private static void tell(string what, params object[] values) =>
        logger.info(string.Join(' ', values.Select(value => Convert.ToString(value, CultureInfo.InvariantCulture)).Prepend($"Event {what}:")));
}
