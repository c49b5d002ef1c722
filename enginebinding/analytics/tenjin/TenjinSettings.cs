/*
 * Carries the session key and store name that TenjinObjectScript connects with.
 */
namespace tamvikwrapper.analytics.tenjin;

public sealed record TenjinSettings(string apikey, string platform);
