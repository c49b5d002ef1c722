/*
 * Applies the server's account data to the player, keeps whose farm the scene shows, and handles
 * the birth year. The birth year takes two steps: setBirthYear only queues a command with the date
 * in its variables, and processLocalSetBirthYear reads that date back from the action, stores it
 * in the player and then reports the age bracket.
 */
namespace engine.core.managers;

/// <summary>Who plays, and whose farm is on the screen.</summary>
public abstract class UserManager : IGameUpdatePipeline
{
    private const string BIRTH_DATE = "user_birthdate";

    /// <summary>
    /// Sorted by rising upper limit, the limit included, because yearAnalytics takes the first
    /// bracket that fits: 9 fails 5 and 8 and lands in year_9_12. The int.MaxValue row has to stay
    /// last, and lets First find a match for any age.
    /// </summary>
    private static readonly (int oldest, string eventName)[] AGES =
    [
        (5, "year_5"),
        (8, "year_5_8"),
        (12, "year_9_12"),
        (15, "year_13_15"),
        (17, "year_16_17"),
        (int.MaxValue, "year_18"),
    ];

#pragma warning disable CS0067 // Platforms subscribe to them; no login of today reports itself this way.
    public event Action? onInit;
    public event Action<string>? onFailed;
#pragma warning restore CS0067

    /// <summary>The class that users are made of.</summary>
    public static Type GAME_USER_CLASS_TYPE { get; set; } = typeof(GameUser);

    public abstract GameUser player { get; }

    /// <summary>The player, or the friend who is being visited.</summary>
    public GameUser? sceneOwner { get; set; }

    /// <summary>Somebody else invited the player here.</summary>
    public bool hasRealInviter =>
        GameContext.apiManager.social?.inviterID is { Length: > 0 } inviter && inviter != "0" && inviter != player.profile.socialUID;

    public static void init(Type userClass) => GAME_USER_CLASS_TYPE = userClass;

    public virtual void setupSocialUserPlayer(GameUser user) => sceneOwner = user;

    /// <summary>Shows a user's farm. Whoever is not the player has to be known already.</summary>
    public void setupSceneOwnerInfo(string farmID) => sceneOwner = farmID == player.farmID ? player : GameUser.getOrFail(farmID);

    /// <summary>Asks the server for everything.</summary>
    public void loadUserServerData() =>
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.GET_USER_DATA, null, Controller.GET_USER_DATA);

    public virtual void loadState(GameAction action)
    {
        // An answer without game data leaves the player as he is.
        if (action.gameDataXml is null)
            return;
        player.loadXml(action.gameDataXml, realServerProfile: true);
        if (player.isDeveloper)
            Log.i("player is developer", LogTag._);
        // Has to follow loadXml, or analytics would get the marker from before this answer.
        Analytics.advMarker = player.advMarker;
    }

    public void onDayTick()
    {
    }

    /// <summary>Asks for what changes with the day.</summary>
    public void refreshDayData() => GameActionProcessor.instance.actionsQueue.enqueueAction(Command.REFRESH_DAY_DATA);

    public void setBirthYear(int year)
    {
        // Only the year is known, so January 1 fills the rest. The invariant culture has to match
        // the parsing in processLocalSetBirthYear: 2010 travels as 01/01/2010.
        string date = new DateTime(year, 1, 1).ToString("d", CultureInfo.InvariantCulture);
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SET_BIRTH_YEAR, new URLVariables(BIRTH_DATE, date));
    }

    public void processLocalSetBirthYear(GameAction action)
    {
        string? date = action.urlVars[BIRTH_DATE];
        if (string.IsNullOrEmpty(date))
        {
            // Without a date the player keeps his birth date, and nothing is reported.
            action.skip();
            return;
        }
        player.birthDate = DateTime.Parse(date, CultureInfo.InvariantCulture);
        yearAnalytics();
    }

    public void yearAnalytics()
    {
        Analytics.trackBirthYear("year_complete");
        // Only the years are subtracted, since the day is made up: born in 2010, the player counts
        // as 14 throughout 2024 and falls into year_13_15.
        int age = GameRoot.current.clock.GetLocalNow().Year - player.birthDate.Year;
        Analytics.trackBirthYear(AGES.First(bracket => age <= bracket.oldest).eventName);
    }
}
