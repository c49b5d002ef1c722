namespace tamvikwrapper.analytics.services;

/// <summary>What a service must do that counts purchases by the advertisement that brought the player.</summary>
public interface IPurchaseTracker
{
    void configure(string devKey, string appId, bool isDebug);
    void setCustomerUserId(string? userID);
    void start();
    void sendEvent(string eventName, IReadOnlyDictionary<string, string> values);
}
