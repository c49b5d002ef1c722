/*
 * Links the game to a cloud service for push messages, analytics and crash reports. initFirebase
 * stores the user's data, registers for analytics and settings changes, and has the cloud check
 * its dependencies; start then runs in the background and sets isInitialized as its last step.
 * Until then, analytics calls and updateSubscriptions return without doing anything. Tokens and
 * messages from the cloud are passed on through MainThreadTask.
 */
using engine.core.analytics;
using engine.core.events;
using engine.core.localization;
using engine.core.social.interfaces;
using tamvikwrapper.analytics.services;

namespace tamvikwrapper.firebase;

/// <summary>
/// The cloud: it sends messages to the device, by language and for who wants news, counts how far players get, and collects
/// crashes. Where there is none, everything here does nothing.
/// </summary>
public sealed class FirebaseWrapper : IAnalyticPlatform
{
    private const int MILESTONE_LEVELS = 5;
    private const string LEVEL_START = "level_start", LEVEL_END = "level_end", LEVEL_NAME = "level_name", VALUE = "value", CURRENCY = "virtual_currency_name";

    private static readonly Logger logger = Log.getLogger(LogTag.FIREBASE);

    private readonly ICloudService _cloud = AnalyticsServices.current.cloud;
    /// <summary>
    /// Set on the first call of initFirebase, whether or not the start succeeds, so the check is
    /// not tried again.
    /// </summary>
    private bool _initCalled;
    /// <summary>
    /// Written by a background thread and read from others; volatile lets them see the change, and
    /// with it what start did before.
    /// </summary>
    private volatile bool _isInitialized;
    private object? _app;
    private string? _userID, _userLocale, _messageToken;
    /// <summary>
    /// Holds one listener: a further getMessagingToken replaces it, and null removes it.
    /// </summary>
    private Action<string>? _onMessageTokenReceived;

    public event Action<Message>? onMessageReceived;

    public static FirebaseWrapper instance => GameRoot.single<FirebaseWrapper>();

    public bool isInitialized => _isInitialized;
    public bool isSupported => true;

    // ---- coming up ----

    public void initFirebase(IPlatformApiWrapper platform, Action? onComplete, Action<string>? onError)
    {
        if (StaticConfig.disableFirebase)
        {
            onError?.Invoke("firebase is not available");
            return;
        }
        (_userID, _userLocale, _messageToken) = (platform.analyticsID, LocalizationManager.instance.getUserLocale(platform), null);
        // A repeated call has already stored the new locale, which later subscriptions use, but
        // must not register again, or each settings change would be handled twice.
        if (_initCalled)
        {
            logger.error("firebase is initialized already");
            onComplete?.Invoke();
            return;
        }
        _initCalled = true;
        // Registered before the check is over; calls that come too early are dropped by the
        // isInitialized guards, not kept for later.
        Analytics.addCore(this);
        GameEventManager.instance.onNotificationSettingsChanged += topic => updateSubscriptions(topic, null, null);
        // The default scheduler runs start on the thread pool, not on the caller's thread context.
        // It also runs when the check failed or was cancelled, so start has to look at the outcome
        // itself.
        _cloud.checkDependencies().ContinueWith(start, TaskScheduler.Default);
    }

    private void start(Task<bool> check)
    {
        // The order matters: Result throws for a failed or cancelled task, so success is tested
        // first. On return isInitialized stays false.
        if (!check.IsCompletedSuccessfully || !check.Result)
            return;
        startCrashReports();
        logger.info("Firebase is inited");
        _cloud.setAnalyticsCollectionEnabled(true);
        _cloud.setUserId(_userID);
        // Wrapped in MainThreadTask because the token field and its listener are also used by
        // getMessagingToken.
        _cloud.onTokenReceived += token => MainThreadTask.run(() => takeToken(token));
        _cloud.onMessageReceived += sender => MainThreadTask.run(() =>
        {
            logger.info("Received a new message from: " + sender);
            onMessageReceived?.Invoke(new Message());
        });
        // Comes last, so that whoever sees true finds the user id set and both listeners attached.
        _isInitialized = true;
    }

    private void startCrashReports()
    {
        try
        {
            _app = _cloud.getDefaultApp();
            logger.info("Firebase Crashlytics has been successfully initialized");
        }
        catch (Exception error) // whatever the cloud's program throws: without crash reports the rest still works
        {
            logger.error("failed to initialize Firebase Crashlytics: " + error.Message);
        }
    }

    // ---- messages ----

    private void takeToken(string token)
    {
        // The token itself stays out of the log.
        logger.info("A registration token was received");
        _messageToken = token;
        _onMessageTokenReceived?.Invoke(token);
    }

    /// <summary>By the token the game's server reaches this device. It comes now, if it is known, and whenever there is a new one.</summary>
    public void getMessagingToken(Action<string>? onComplete)
    {
        if (StaticConfig.disableFirebase)
            return;
        // A known token is handed over at once, and the listener is stored in either case for
        // later ones. Before the first token arrives, the call only stores it.
        if (_messageToken != null)
            onComplete?.Invoke(_messageToken);
        _onMessageTokenReceived = onComplete;
    }

    /// <summary>Of all languages only the player's, and news as he likes.</summary>
    public void updateSubscriptions(MessageTopic topic, Action? onComplete, Action<string>? onError)
    {
        if (StaticConfig.disableFirebase || !isInitialized)
            return;
        logger.info("updating notification subscriptions");
        logger.info($"updating subscription languages (locale={_userLocale})");
        // One request for each language: with "en", "de" and "fr" available and "de" the player's,
        // it subscribes to "/topics/de" and unsubscribes from the other two. A locale that is not
        // in the list leaves no language subscribed.
        var languages = Task.WhenAll(StaticConfig.availableLocalesKeys.Select(locale => subscribe(locale, locale == _userLocale)).ToList());
        // The name of the enum member is the topic, "/topics/NEWS", so renaming the member would
        // change the topic too.
        var news = subscribe(nameof(MessageTopic.NEWS), topic.HasFlag(MessageTopic.NEWS));
        AsyncHelper.awaitTask(Task.WhenAll(languages, news), onComplete, onError);
    }

    private Task subscribe(string name, bool isWanted)
    {
        string topic = "/topics/" + name;
        logger.info(isWanted ? $"subscribing for '{topic}'" : $"unsubscribing from '{topic}'");
        return isWanted ? _cloud.subscribe(topic) : _cloud.unsubscribe(topic);
    }

    // ---- how far players get ----

    public void levelUp(int level)
    {
        // Reaching a level means the one before is done: level 6 logs the end of 5, the start of 6
        // and, as 5 divides by 5, "complete_level_5". Level 7 logs no milestone.
        int done = level - 1;
        if (!isInitialized)
            return;
        logger.info($"firebase levelup accept {level} end {done}");
        _cloud.logEvent(LEVEL_END, (LEVEL_NAME, done));
        _cloud.logEvent(LEVEL_START, (LEVEL_NAME, level));
        if (done % MILESTONE_LEVELS == 0)
            _cloud.logEvent($"complete_level_{done}");
        _cloud.logEvent("level_up", ("character", "base_level"), ("level", level));
    }

    public void earnVirtualCurrency(int count, string virtualCurrencyName) =>
        report($"earnVirtualCurrency:{virtualCurrencyName} : {count}", "earn_virtual_currency", (VALUE, count), (CURRENCY, virtualCurrencyName));

    public void spendVirtualCurrency(int count, string virtualCurrencyName, string itemName) => report(
        $"spendVirtualCurrency:{virtualCurrencyName} : {count} : {itemName}", "spend_virtual_currency", ("item_name", itemName), (VALUE, count),
        (CURRENCY, virtualCurrencyName));

    /// <summary>
    /// Reports the start of level 1, whose end comes with levelUp(2). The second report passes null
    /// so that the log gets one line, not two.
    /// </summary>
    public void tutorialBegin()
    {
        report("tutorialBegin", LEVEL_START, (LEVEL_NAME, 1));
        report(null, "tutorial_begin");
    }

    public void tutorialComplete() => report("tutorialComplete", "tutorial_complete");

    /// <summary>
    /// The common way for currency and tutorial events: the guard comes before the log line, so an
    /// event that isn't sent isn't logged either.
    /// </summary>
    private void report(string? line, string name, params IReadOnlyList<(string name, object value)> parameters)
    {
        if (!isInitialized)
            return;
        if (line != null)
            logger.info(line);
        _cloud.logEvent(name, parameters);
    }
}
