using engine.core.social;

namespace tamvikwrapper.platformwrappers.ads;

/// <summary>One network's part of the advertise settings: its account, and its films by platform.</summary>
/// <param name="name">Of the section.</param>
/// <param name="title">For the log.</param>
/// <param name="platforms">What the settings call the platforms that the network is for.</param>
/// <param name="unknown">Stands for missing settings.</param>
/// <param name="make">From the section, and from its part for the platform.</param>
internal sealed class AdSettingsSection<T>(
    string name, string title, IReadOnlyDictionary<GamePlatform, string> platforms, T unknown, Func<Json, Json, T> make)
{
    private static readonly Logger logger = Log.getLogger(LogTag.PLATFORM);

    /// <summary>As the log calls it on a platform that the network isn't for.</summary>
    public string? titleWithoutPlatform { get; init; }

    public T get(GamePlatform platform) => platforms.TryGetValue(platform, out string? key) ? get(key) : missing(titleWithoutPlatform ?? title);

    public T get(string platformKey)
    {
        Json.tryParse(StaticConfig.ADVERTISE_SETTINGS, out var settings);
        var networks = settings["advertise_settings"];
        if (!networks.hasChild(name))
            return missing(title);
        var network = networks[name];
        if (network.hasChild(platformKey))
            return make(network, network[platformKey]);
        logger.info($"{title} configuration has not been provided for platform '{platformKey}'.");
        return unknown;
    }

    private T missing(string whose)
    {
        logger.info($"{whose} configuration has not been provided by server.");
        return unknown;
    }
}
