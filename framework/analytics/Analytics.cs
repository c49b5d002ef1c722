/*
 * Passes reports from the game to a list of services kept in one shared Session. The track methods
 * build a name from parts joined by colons and end in newDesignEvent; errors, payments and
 * milestones have their own calls. These reports all run through tell, which calls the cores one
 * after another and logs what they throw. Nothing is queued, so cores have to be added before
 * init: one added later gets neither the user id nor any earlier report.
 */
namespace engine.core.analytics;

/// <summary>
/// Where every feature reports what players do. It turns the reports into events and hands them to each of the
/// services that the build has.
/// </summary>
public partial class Analytics
{
    /// <summary>
    /// The numbers themselves reach the services, because newErrorEvent casts the value to int.
    /// Renumbering changes what they receive.
    /// </summary>
    public enum ErrorSeverity
    {
        Undefined = 0,
        Debug = 1,
        Info = 2,
        Warning = 3,
        Error = 4,
        Critical = 5,
    }

    /// <summary>What the reports of one process have in common.</summary>
    private sealed class Session
    {
        public readonly List<IAnalyticPlatform> cores = [];
        /// <summary>
        /// Names that trackEventOnce has used up. They live only in memory, so a restart of the
        /// program frees them again.
        /// </summary>
        public readonly HashSet<string> sentOnce = [];
        public string? advMarker, currentLocation, userID;
        public bool initialized;
    }

    private static readonly Logger logger = Log.getLogger(LogTag.ANALYTICS);

    private static Session session => GameRoot.single<Session>();

    public static IReadOnlyList<IAnalyticPlatform> cores => session.cores;

    /// <summary>The name of the place where the player is; events about resources and map objects carry it.</summary>
    public static string? currentLocation { get => session.currentLocation; set => session.currentLocation = value; }

    public static string? userID => session.userID;

    /// <summary>The advertisement that brought the player.</summary>
    public static string? advMarker
    {
        get => session.advMarker;
        set
        {
            // An unchanged value sends nothing. Null clears the marker here, but the services are
            // not told and keep the last dimension they got.
            if (value == session.advMarker)
                return;
            session.advMarker = value;
            if (value != null)
                setDimension1(value);
        }
    }

    public static void addCore(IAnalyticPlatform core)
    {
        // Support is asked once, on adding; a core that says no here gets no reports at all.
        if (core.isSupported)
            session.cores.Add(core);
    }

    public static void init(string? userID, string? marker, string buildNumber)
    {
        // The first call wins. A later one changes neither the user id nor the marker, and no core
        // is initialized twice through here.
        if (session.initialized)
        {
            logger.warn($"Analytics is initialized already. Ignoring new parameters userID={userID}, buildNumber={buildNumber}");
            return;
        }
        logger.info($"Initializing analytics with userID={userID}, buildNumber={buildNumber}");
        session.userID = userID;
        session.initialized = true;
        // This goes through the setter, so a core sees setDimension1 before its own init. If the
        // same marker was set earlier, the setter sends nothing now.
        if (marker != null)
            advMarker = marker;
        tell(core => core.init(userID, buildNumber));
    }

    /// <summary>
    /// Called directly, this leaves advMarker as it was; only the setter keeps the two in step.
    /// </summary>
    public static void setDimension1(string dimension1)
    {
        logger.info($"Setting dimension1 to '{dimension1}'");
        tell(core => core.setDimension1(dimension1));
    }

    public static Json? getCurrentRemoteConfigParams()
    {
        // Cores are asked in the order they were added, and the first with a real value wins. A
        // JSON null counts as no answer, so the search goes on.
        foreach (var core in session.cores)
        {
            if (core.getCurrentRemoteConfigParams() is { isNull: false } found)
                return found;
        }
        return null;
    }

    // ---- straight to the services ----

    public static void newDesignEvent(string eventName, float eventValue) => tell(core => core.newDesignEvent(eventName, eventValue));

    public static void newBusinessEvent(string currency, int amount, string itemType, string itemID, string cartType) =>
        tell(core => core.newBusinessEvent(currency, amount, itemType, itemID, cartType));

    public static void newBusinessEvent(object realTypePayment, object eventPurchType) =>
        tell(core => core.newBusinessEvent(realTypePayment, eventPurchType));

    public static void onFailedPayment() => tell(core => core.onFailedPayment());

    public static void earnVirtualCurrency(int count, string virtualCurrencyName) =>
        tell(core => core.earnVirtualCurrency(count, virtualCurrencyName));

    public static void spendVirtualCurrency(int count, string virtualCurrencyName, string itemName) =>
        tell(core => core.spendVirtualCurrency(count, virtualCurrencyName, itemName));

    /// <summary>0 and 1: the first tutorial begun and finished; 2, 3 and 6: levels 4, 6 and 8; 4 and 5: steps of later tutorials.</summary>
    public static void sendEventProgress(int progressKeyId) => tell(core => core.sendEventProgress(progressKeyId));

    public static void rewardedStart(int delay) => tell(core => core.rewardedStart(delay));

    public static void rewardedFinish() => tell(core => core.rewardedFinish());

    public static void firstUniquePayment(double amount) => tell(core => core.firstUniquePayment(amount));

    public static void sendSocialLogin(ISocialApiWrapper platform) => tell(core => core.sendSocialLogin(platform));

    public static void sendAuthLogin() => tell(core => core.sendAuthLogin());

    public static void sendRegistrationLogin() => tell(core => core.sendRegistrationLogin());

    public static void appLoad() => tell(core => core.appLoad());

    public static void appOpen() => tell(core => core.appOpen());

    public static void firstAppOpen() => tell(core => core.firstAppOpen());

    public static void firstAppLoad() => tell(core => core.firstAppLoad());

    public static void levelUp(int level)
    {
        tell(core => core.levelUp(level));
        // Each level goes out through levelUp, but only three also count as progress: level 6
        // sends key 3, while level 5 gives -1 and sends no key.
        int milestone = level switch { 4 => 2, 6 => 3, 8 => 6, _ => -1 };
        if (milestone >= 0)
            sendEventProgress(milestone);
    }

    public static void baseTutorialBegin()
    {
        tell(core => core.tutorialBegin());
        sendEventProgress(0);
    }

    public static void baseTutorialComplete()
    {
        logger.debug("New tutorialComplete");
        tell(core => core.tutorialComplete());
        sendEventProgress(1);
    }

    // ---- design events ----

    /// <summary>type[:subType][:subType2][:name]. A part that is none is left out; an empty one stays.</summary>
    public static string getTrackEventString(string? name, string type, string? subType = null, string? subType2 = null) =>
        string.Join(':', new[] { type, subType, subType2, name }.Where(part => part != null));

    /// <summary>
    /// The name comes first in the call but last in the event: name "open", type "window" and
    /// subType "shop" become "window:shop:open". The integer value is widened to float.
    /// </summary>
    public static void trackEvent(string? name, string type, int value, string? subType = null, string? subType2 = null) =>
        newDesignEvent(getTrackEventString(name, type, subType, subType2), value);

    /// <summary>Only the first of a name goes out in a run of the program, whatever its type.</summary>
    public static void trackEventOnce(string name, string type, int value, string? subType = null, string? subType2 = null)
    {
        // Add both checks and marks the name. The mark is set before sending and tell swallows
        // failures, so a report that a service failed to take is not repeated.
        if (session.sentOnce.Add(name))
            trackEvent(name, type, value, subType, subType2);
    }

    /// <summary>
    /// The parts are joined in the order given: "a", "b" becomes "a:b". Unlike in
    /// getTrackEventString, a null part is not dropped but leaves an empty place between colons.
    /// </summary>
    public static void trackEventByPath(params string[] path) => newDesignEvent(string.Join(':', path), 1);

    // ---- errors and payments ----

    public static void newErrorEvent(ErrorSeverity errorSeverity, string message, bool withUserID) =>
        tell(core => core.newErrorEvent((int)errorSeverity, withUserID ? $"{session.userID} - {message}" : message));

    /// <summary>
    /// Without the user id the text is the same for each player who meets the warning.
    /// </summary>
    public static void trackWarningError(string message) => newErrorEvent(ErrorSeverity.Warning, message, false);

    /// <summary>
    /// With the user id in front, user 42 and message "no file" give "42 - no file". Before init
    /// the id is null and the text starts with " - ".
    /// </summary>
    public static void trackClientException(string message) => newErrorEvent(ErrorSeverity.Error, message, true);

    public static void trackServerError(string message) => newErrorEvent(ErrorSeverity.Critical, message, true);

    public static void trackUntranslatedKey(string message) => newErrorEvent(ErrorSeverity.Warning, message, true);

    /// <summary>
    /// The three names merge into one item id: type "card", group "shop", name "small", item
    /// "gold", cost 499 and "usd" are sent as "USD", 499, "card", "shop_small_gold" and an empty
    /// cart type.
    /// </summary>
    public static void trackReal(string paymentType, string paymentGroup, string paymentName, string itemName, int cost, string currency) =>
        newBusinessEvent(currency.ToUpperInvariant(), cost, paymentType, $"{paymentGroup}_{paymentName}_{itemName}", "");

    // A service that fails is its own trouble: neither the other services nor the play may suffer for a report.
    private static void tell(Action<IAnalyticPlatform> report)
    {
        // This walks the live list, so a report must not add a core: changing a List during
        // foreach throws, and that happens outside the try below.
        foreach (var core in session.cores)
        {
            try
            {
                report(core);
            }
            catch (Exception error)
            {
                logger.error($"{core.GetType().Name} failed: {error}");
            }
        }
    }

    /// <summary>
    /// The invariant culture keeps event names alike on every device, even the minus sign of a
    /// negative number.
    /// </summary>
    private static string text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
