/*
 * Defines the calls that Analytics makes on each service. All members but isSupported have a
 * default body, so a service writes only what it can handle, and a new member with a default does
 * not break the existing ones. A default that a class does not replace can be called only through
 * the interface type.
 */
namespace engine.core.analytics;

/// <summary>One analytics service. It does with each report what it can, and nothing with the rest.</summary>
public interface IAnalyticPlatform
{
    void init(string? userID, string buildNumber)
    {
    }

    void reinit(string userID)
    {
    }

    /// <summary>
    /// May arrive before init, when Analytics.init is given a marker.
    /// </summary>
    void setDimension1(string dimension1)
    {
    }

    /// <summary>
    /// Read by addCore before init, so the answer must not depend on init.
    /// </summary>
    bool isSupported { get; }

    /// <summary>Settings that the service hands to this player, or none.</summary>
    Json? getCurrentRemoteConfigParams() => null;

    void newDesignEvent(string eventName, float eventValue)
    {
    }

    /// <summary>
    /// The severity is an Analytics.ErrorSeverity as a number, 0 to 5.
    /// </summary>
    void newErrorEvent(int errorSeverity, string message)
    {
    }

    void newBusinessEvent(string currency, int amount, string itemType, string itemId, string cartType)
    {
    }

    void newBusinessEvent(object realTypePayment, object eventPurchType)
    {
    }

    void onFailedPayment()
    {
    }

    void levelUp(int level)
    {
    }

    void earnVirtualCurrency(int count, string virtualCurrencyName)
    {
    }

    void spendVirtualCurrency(int count, string virtualCurrencyName, string itemName)
    {
    }

    void tutorialBegin()
    {
    }

    void tutorialComplete()
    {
    }

    void rewardedStart(int delay)
    {
    }

    void rewardedFinish()
    {
    }

    void firstUniquePayment(double amount)
    {
    }

    void sendEventProgress(int progressKeyId)
    {
    }

    void sendSocialLogin(ISocialApiWrapper platform)
    {
    }

    void sendAuthLogin()
    {
    }

    void sendRegistrationLogin()
    {
    }

    void appLoad()
    {
    }

    void appOpen()
    {
    }

    void firstAppOpen()
    {
    }

    void firstAppLoad()
    {
    }
}
