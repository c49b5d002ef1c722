/*
 * Holds the values that one variant puts in place of the configured ones. Construction goes
 * through load; RecordReader fills the properties marked with Key, and the constructor works out
 * those that depend on the platform. A value that the variant doesn't name is left as -1, null or
 * empty JSON, which ABTestManager checks before it prefers the variant.
 */
namespace engine.core.managers.abtestmanager;

/// <summary>What one variant of a test changes about an item, a quest or a place. What it doesn't name stays as it is.</summary>
public class ObjectAbTestConfig
{
    /// <summary>
    /// Not above 0, so ABTestManager's above0 drops it and the place's own requirement holds.
    /// </summary>
    private const int MISSING = -1;

    /// <summary>
    /// The null for a source that is no object stays in ObjectAbTestConfigList as an entry, so the
    /// variants after it keep their numbers.
    /// </summary>
    public static ObjectAbTestConfig? load(Json source) => source.isObject ? new(source) : null;

    private ObjectAbTestConfig(Json source)
    {
        RecordReader.read(this, source);
        // These have no Key because their value depends on the platform, so they are looked up by
        // hand.
        requiredTask = SocialNetworksHelper.forPlatform(source, "required_task").asInt(MISSING);
        requiredLocation = SocialNetworksHelper.forPlatform(source, "required_location").asInt(MISSING);
        var byPlatform = source["require_platforms"];
        require = firstArray(source["require"], byPlatform["all"], byPlatform[GameContext.apiManager.gamePlatform.ToString()]);
    }

    /// <summary>
    /// Set by the constructor in every case, to empty JSON when no candidate is an array.
    /// </summary>
    public Json require { get; set; }
    [Key("required_level")] public int requiredLevel { get; set; } = MISSING;
    public int requiredTask { get; set; }
    public int requiredLocation { get; set; }
    [Key("level")] public int level { get; set; } = MISSING;
    [Key("payment_cost")] public string? paymentCost { get; set; }
    [Key("main_offer_reward")] public string? mainOfferReward { get; set; }
    [Key("main_offer_reward_valentines")] public string? mainOfferRewardValentines { get; set; }
    [Key("main_offer_reward_winter")] public string? mainOfferRewardWinter { get; set; }
    [Key("main_offer_reward_spring")] public string? mainOfferRewardSpring { get; set; }
    [Key("icon_name")] public string? iconName { get; set; }
    [Key("icon_name_valentines_season")] public string? iconNameValentinesSeason { get; set; }
    [Key("icon_name_winter_season")] public string? iconNameWinterSeason { get; set; }
    [Key("icon_name_spring_season")] public string? iconNameSpringSeason { get; set; }
    [Key("icon_path_for_network")] public Json iconPathForNetwork { get; set; } = Json.empty;
    [Key("object_states")] public Json objectStates { get; set; } = Json.empty;
    [Key("goal")] public Json goal { get; set; } = Json.empty;

    /// <summary>
    /// The order of the arguments is the precedence. An empty array is an array too and wins: of an
    /// object, [] and [x], the result is [].
    /// </summary>
    internal static Json firstArray(params ReadOnlySpan<Json> candidates)
    {
        foreach (var candidate in candidates)
        {
            if (candidate.isArray)
                return candidate;
        }
        return Json.empty;
    }
}
