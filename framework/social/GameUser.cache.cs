using engine.core.managers;

namespace engine.core.social;

// Everybody that the game has met.
public partial class GameUser
{
    internal static Dictionary<string, GameUser> userCache => GameRoot.single<Users>().met;

    /// <summary>Those of whom only clan and top lists speak.</summary>
    private static Dictionary<string, GameUser> notRealServerInfoUserCache => GameRoot.single<Users>().listed;

    /// <summary>The one object for a farm id, from now on with this profile.</summary>
    public static GameUser get(string farmID, SocialProfile profile)
    {
        if (profile is null)
            throw new ArgumentException("profile cant be null");
        var user = getOrMake(userCache, farmID, () => profile);
        user.profile = profile;
        return user;
    }

    /// <summary>The one object for a farm id. The person counts only for a user who wasn't known.</summary>
    public static GameUser get(string farmID, string socialUID, SocialPlatform? platform = null) =>
        getOrMake(userCache, farmID, () => SocialProfile.get(socialUID, platform));

    public static GameUser get(string farmID) => get(farmID, farmID);

    /// <summary>For a farm of which only a list has told.</summary>
    public static GameUser createNewByFarmId(string farmID) => getOrMake(notRealServerInfoUserCache, farmID, () => SocialProfile.get(farmID));

    /// <summary>Somebody to show until more is known. Nobody finds him again.</summary>
    public static GameUser getOrReturnEmpty(string farmID)
    {
        if (userCache.TryGetValue(checkedId(farmID), out var known))
            return known;
        logger.info($"Creating empty user with farmID={farmID}");
        var nobody = SocialProfile.get(EMPTY_USER_ID);
        nobody.firstName = GameContext.text["your_friend"];
        nobody.lastName = "";
        return make(farmID, nobody);
    }

    /// <summary>None for a farm that the game hasn't heard of.</summary>
    public static GameUser? getByFarmIdOrReturnNull(string? farmID) => farmID == null ? null : userCache.GetValueOrDefault(farmID);

    public static GameUser? getByShortIdOrReturnNull(string shortID) => userCache.Values.FirstOrDefault(user => user.shortID == shortID);

    public static GameUser getOrFail(string farmID) => userCache.GetValueOrDefault(farmID) ?? notRealServerInfoUserCache.GetValueOrDefault(farmID)
        ?? throw new ApplicationException($"user farmID={farmID} not found");

    public static bool check(string farmID) => userCache.ContainsKey(farmID);

    /// <summary>A user of a list that nobody else shares.</summary>
    public static GameUser fromXML(XmlAttributeCollection attributes)
    {
        var profile = SocialProfile.get(text("social_id"), getSocialPlatform(text("social_platform")));
        profile.loadXml(attributes);
        return text("farm_id") is { Length: > 0 } farmID ? make(farmID, profile) : throw new ArgumentException("farm_id cant be null");

        string text(string name) => attributes.find(name)?.value ?? "";
    }

    /// <summary>The network by its name or number; the one in use for everything else.</summary>
    public static SocialPlatform getSocialPlatform(string? text) =>
        Enum.TryParse(text, true, out SocialPlatform platform) && Enum.IsDefined(platform) ? platform : GameContext.apiManager.socialPlatform;

    private static GameUser getOrMake(Dictionary<string, GameUser> cache, string farmID, Func<SocialProfile> profile)
    {
        if (cache.TryGetValue(checkedId(farmID), out var known))
            return known;
        logger.info($"Creating new user with empty social profile farmID='{farmID}'");
        return cache[farmID] = make(farmID, profile());
    }

    private static GameUser make(string farmID, SocialProfile profile) =>
        (GameUser)Activator.CreateInstance(UserManager.GAME_USER_CLASS_TYPE, farmID, profile)!;

    private static string checkedId(string farmID) => string.IsNullOrEmpty(farmID) ? throw new ArgumentException("farmID cant be empty") : farmID;

    private sealed class Users
    {
        public readonly Dictionary<string, GameUser> met = [];
        public readonly Dictionary<string, GameUser> listed = [];
    }
}
