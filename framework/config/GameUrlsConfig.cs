/*
 * Holds the name, banner and links of one game, read from its settings record when the object is
 * built and not changed afterwards. byPlatform turns the two records keyed by platform name into
 * dictionaries, from which DynamicConfig.communityPages takes the links for the platform in use.
 */
namespace engine.core.config;

/// <summary>The pages of one game: this one's, or a sister's.</summary>
public sealed class GameUrlsConfig
{
    public GameUrlsConfig(string gameName, Json source)
    {
        this.gameName = gameName;
        bannerPath = source.getTextOrNull("banner_path");
        gameNameL10nKey = source.getTextOrNull("game_name_key");
        googlePlayPath = source.getTextOrNull("google_play");
        iosPath = source.getTextOrNull("ios");
        gameUrls = byPlatform(source["social_game_urls"], url => url.asText());
        // A platform whose array of links is empty still gets an entry with an empty list.
        // communityPages then returns that list and does not fall back to the group link.
        communityUrls = byPlatform<IReadOnlyList<CommunityUrlConfig>>(
            source["social_community_urls"], links => links.Select(link => new CommunityUrlConfig(link)).ToList());
    }

    public string gameName { get; }
    public string? bannerPath { get; }
    public string? gameNameL10nKey { get; }
    public string? googlePlayPath { get; }
    public string? iosPath { get; }
    public IReadOnlyDictionary<GamePlatform, string> gameUrls { get; }
    public IReadOnlyDictionary<GamePlatform, IReadOnlyList<CommunityUrlConfig>> communityUrls { get; }

    /// <summary>
    /// Looked up at each access and not in the constructor, so the object can be built before the
    /// texts are loaded.
    /// </summary>
    public string localizedGameName => GameContext.text[gameNameL10nKey ?? ""];

    /// <summary>What stands under a name that is no platform is passed over.</summary>
    private static Dictionary<GamePlatform, T> byPlatform<T>(Json source, Func<Json, T> read)
    {
        var found = new Dictionary<GamePlatform, T>();
        foreach (var (name, value) in source.members)
        {
            // Should two names parse to the same platform, the later value replaces the earlier
            // one, where Add would throw.
            if (EnumHelper.parseOrNull<GamePlatform>(name) is { } platform)
                found[platform] = read(value);
        }
        return found;
    }
}
