namespace engine.core.utils;

/// <summary>What the configuration says for single platforms.</summary>
public static class SocialNetworksHelper
{
    private const string ALL = "all";

    // Both ask the same: whether the list names this platform. What that means is the caller's to know.
    public static bool isDisabledOnNetworks(Json? networks) => isNamed(networks?.asText());
    public static bool isDisabledOnNetworks(string? networks) => isNamed(networks);
    public static bool isDisabledOnNetworks(IEnumerable<string>? networks) => isNamed(networks);
    public static bool isAvailableOnNetworks(Json? networks) => isNamed(networks?.asText());
    public static bool isAvailableOnNetworks(string? networks) => isNamed(networks);
    public static bool isAvailableOnNetworks(IEnumerable<string>? networks) => isNamed(networks);

    /// <summary>The variant of a key that is meant for the season and for whoever takes the money here.</summary>
    public static string getKeyForPaymentPlatform(Json root, string key) => GameContext.gameManager.rewardManager.getPreprocessedAction(root, key, 0);

    /// <summary>The value that a document has for this platform; where it has none, the one for all.</summary>
    public static Json forPlatform(Json root, string key) =>
        root[key + GameContext.apiManager.gamePlatform] is { exists: true } own ? own : root[key];

    private static bool isNamed(string? networks) => !string.IsNullOrEmpty(networks) && isNamed(networks.Split(','));

    private static bool isNamed(IEnumerable<string>? networks)
    {
        string platform = GameContext.apiManager.gamePlatform.ToString();
        return networks?.Any(network => network == ALL || network == platform) == true;
    }
}
