using engine.core.managers;
using System.Globalization;
using engine.core.xml;

namespace engine.core.social;

/// <summary>A player of the game. There is one object for each farm id, shared by everybody who speaks of that player.</summary>
public class GameUser(string farmID, SocialProfile profile)
{
    public const int UNINITIALIZED = -1;

    public SocialProfile profile { get; private set; } = profile;
    public string farmID { get; } = farmID;
    public int level { get; set; } = UNINITIALIZED;
    public long exp { get; set; } = UNINITIALIZED;
    public long game_coins { get; set; } = UNINITIALIZED;
    public long premium { get; set; } = UNINITIALIZED;
    public int daysInGame { get; set; }
    public int unionScore { get; set; }
    public int seasonPassPoints { get; set; }
    public string? advMarker { get; set; }
    public DateTime birthDate { get; set; }
    public bool isDeveloper { get; set; }

    /// <summary>What developers do with premium currency would spoil the figures.</summary>
    public bool canTrackPremiumValues => !isDeveloper || GameContext.apiManager?.isLocal == true;

    /// <summary>Everybody that the game has met, by farm id.</summary>
    internal static Dictionary<string, GameUser> userCache => GameRoot.single<Users>().byFarmID;

    /// <summary>The user who plays here.</summary>
    public virtual bool isPlayer => GameContext.gameManager?.userManager?.player == this;

    /// <summary>The one object for a farm id, made of the game's own class at the first call.</summary>
    public static GameUser get(string farmID, SocialProfile profile)
    {
        if (!userCache.TryGetValue(farmID, out var known))
            userCache[farmID] = known = (GameUser)Activator.CreateInstance(UserManager.GAME_USER_CLASS_TYPE, farmID, profile)!;
        else if (known.profile != profile)
            known.profile = profile;
        return known;
    }

    /// <summary>None for a farm that the game hasn't heard of.</summary>
    public static GameUser? find(string? farmID) => farmID == null ? null : userCache.GetValueOrDefault(farmID);

    public static GameUser getOrFail(string farmID) =>
        userCache.GetValueOrDefault(farmID) ?? throw new ApplicationException($"user farmID={farmID} not found");

    /// <summary>Takes over what an element says; what it doesn't mention stays.</summary>
    public virtual void loadXml(XmlElement userXml, bool realServerProfile)
    {
        game_coins = number("game_coins", game_coins);
        premium = number("gold", premium);
        level = (int)number("level", level);
        exp = number("exp", exp);
        daysInGame = (int)number("days_in_game", daysInGame);
        unionScore = (int)number("union_score", unionScore);
        seasonPassPoints = (int)number("season_pass_points", seasonPassPoints);
        advMarker = text("adv_marker") ?? advMarker;
        isDeveloper = text("is_developer") is { } developer ? developer == "true" : isDeveloper;
        if (text("user_birthdate") is { Length: > 0 } date)
            birthDate = DateTime.Parse(date, CultureInfo.InvariantCulture);

        string? text(string name) => userXml.attributes.find(name)?.value;
        long number(string name, long present) => text(name) is { } value ? NumberHelper.LongParse(value) : present;
    }

    private sealed class Users
    {
        public readonly Dictionary<string, GameUser> byFarmID = [];
    }
}
