/*
 * Sends game events through the wrappers of several analytics, payment and cloud services and
 * checks what would reach each service. The services are stubs that write every call as one line
 * into `heard`, so a test compares whole sequences, including what must be missing. `Use` sets the
 * stubs in the current game root and `Settle` sets the configuration, and both have to come before
 * the wrapper in question is started.
 */
using System.Globalization;
using engine.core.analytics;
using engine.core.events;
using tamvikwrapper.analytics.adjust;
using tamvikwrapper.analytics.appsflyer;
using tamvikwrapper.analytics.services;
using tamvikwrapper.analytics.tenjin;
using tamvikwrapper.firebase;
using tamvikwrapper.platformwrappers.payments;

namespace larkmoor.tests;

/// <summary>What each outside service hears of the same events.</summary>
public sealed class ServiceCoresTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    private void Settle(string name, string settings) => StaticConfig.useSettings(Json.obj((name, settings)));

    private void Use(AnalyticsServices services) => GameRoot.current.set(services);

    [Fact]
    public void EventsWithoutATokenAreNotReported()
    {
        // Token, revenue and parameter become one line. Trimming removes the space that is left
        // where an event has nothing but its token.
        Use(new() { attribution = Stub.Make<IAttributionService>(("trackEvent", (AttributionEvent it) => heard.Add($"{it.token} {it.revenue}{it.partnerParameter}".Trim()))) });
        // Only events that have a token here may be reported. There is none for a finished film,
        // so `rewardedFinish` leaves no line.
        Settle("ADJUST_ANALYTICS_SETTINGS", """{"adjust_settings":{"app_token":"a","environment":"production","rew_start":"film","new_level":"level","revenue_all":"sold","progress_events":["p0","p1","p2"]}}""");
        Analytics.addCore(new GameAnalyticsAdjustCore());
        Analytics.init("player", null, "179");
        // Level 4 sends both "level" and "p2", the last of the three progress tokens. Level 6
        // sends "level" alone.
        Analytics.levelUp(4);
        Analytics.levelUp(6); // its milestone has no token
        Analytics.rewardedStart(0);
        Analytics.rewardedStart(7);
        Analytics.rewardedFinish();
        Analytics.newBusinessEvent("EUR", 200000, "", "", "");
        Assert.Equal(["level", "p2", "level", "film", "film (Delay, 7)", "sold (2, USD)"], heard);
    }

    [Fact]
    public void PurchasesKeepTheirPrice()
    {
        // The price is written in the invariant culture, so it reads 1.99 on a machine whose
        // language uses a comma, too.
        Use(new()
        {
            purchases = Stub.Make<IPurchaseTracker>(("sendEvent", (string name, IReadOnlyDictionary<string, string> values) => heard.Add($"{name} {values["af_revenue"]} {values["af_currency"]}"))),
            transactions = Stub.Make<ITransactionService>(("getInstance", Stub.Make<ITransactionSession>(
                ("setAppStoreType", (StoreType store) => heard.Add($"{store}")),
                ("transaction", (string id, string currency, int quantity, double price, string? transaction, string? receipt, string? signature) =>
                    heard.Add(string.Create(CultureInfo.InvariantCulture, $"{id} {quantity} {price} {currency} {receipt} {signature}")))))),
        });
        var sale = new GameAnalyticsAppsFlyerCore();
        // Without settings and start this sale is dropped. Only the same sale after `init` is
        // heard, with 199 written as 1.99.
        sale.newBusinessEvent("EUR", 199, "", "", "");
        Settle("APPSFLYER_ANALYTICS_SETTINGS", """{"appsflyer_settings":{"id":"i","AppsFlyerDevKey":"k"}}""");
        sale.init("player", "179");
        sale.newBusinessEvent("EUR", 199, "", "", "");

        Settle("TENJIN_ANALYTICS_SETTINGS", """{"tenjin_settings":{"api_key":"k","platform":"Amazon"}}""");
        var store = new GameAnalyticsTenjinCore();
        store.init("player", "179");
        // Price and currency are only here. The bought product has just a name and a receipt, and
        // takes 1.99 EUR from this one.
        var shelved = new StoreProduct(Json.obj(("id", "gems"), ("price", 1.99), ("currency", "EUR")));
        // The receipt is JSON that holds more JSON as text. Both layers must be unpacked to get
        // "bought" and "signed".
        var product = new StoreProduct(Json.obj(("id", "gems"), ("receipt", """{"Payload":"{\"json\":\"bought\",\"signature\":\"signed\"}"}""")), shelved);
        var purchase = new StorePurchase(product);
        store.newBusinessEvent(product, purchase); // not connected yet
        // The connection is made within these frames, and the purchase offered before them isn't
        // sent later.
        game.Frame();
        game.Frame();
        // The purchase is offered by name and by product, but it must be heard just once.
        store.newBusinessEvent("gems", purchase);
        store.newBusinessEvent(product, purchase);
        Assert.Equal(["af_purchase 1.99 usd", "Amazon", "gems 1 1.99 EUR bought signed"], heard);
    }

    [Fact]
    public void TheCloudKnowsTheLanguageAndWhoWantsNews()
    {
        Action<string>? token = null;
        Use(new() { cloud = new Cloud(heard, listener => token = listener) });
        var cloud = FirebaseWrapper.instance;
        var platform = Stub.Make<IPlatformApiWrapper>(("analyticsID", "player"), ("systemLanguage", "de_DE"));
        cloud.initFirebase(platform, null, null);
        game.Run(0.3);
        // The start may finish outside the frames, so this waits for it, for a minute at most.
        SpinWait.SpinUntil(() => cloud.isInitialized, 60000);

        GameEventManager.instance.dispatchOnNotificationSettingsChanged(MessageTopic.NEWS);
        // Two of the nine lines are subscriptions, for the language and the chosen topic. The
        // other seven can only be cancelled subscriptions or logged events, as nothing else writes
        // here.
        Assert.Equal(9, heard.Count);
        Assert.Equal(["+/topics/de_DE", "+/topics/NEWS"], heard.Where(line => line.StartsWith('+')));

        heard.Clear();
        // Reaching level 6 ends level 5, which has an event of its own, "complete_level_5".
        // Reaching level 7 ends level 6, which has none.
        Analytics.levelUp(6);
        Analytics.levelUp(7);
        Assert.Equal(
            [
                "level_end (level_name, 5)", "level_start (level_name, 6)", "complete_level_5", "level_up (character, base_level) (level, 6)",
                "level_end (level_name, 6)", "level_start (level_name, 7)", "level_up (character, base_level) (level, 7)",
            ],
            heard);

        heard.Clear();
        // Asked before there is a token, so the wrapper has to keep the listener until one
        // arrives.
        cloud.getMessagingToken(heard.Add);
        token!("one");
        game.Run(0.3);
        // The later listener gets the known token and then the new one. The first listener no
        // longer hears of "two".
        cloud.getMessagingToken(later => heard.Add("again " + later));
        token("two");
        game.Run(0.3);
        Assert.Equal(["one", "again one", "again two"], heard);
    }

    private sealed class Cloud(List<string> heard, Action<Action<string>> onListener) : ICloudService
    {
        public event Action<string>? onTokenReceived
        {
            // Passes the listener to the test instead of keeping it, so the test can send tokens
            // whenever it likes.
            add => onListener(value!);
            remove { }
        }

        public event Action<string>? onMessageReceived
        {
            add { }
            remove { }
        }

        public Task<bool> checkDependencies() => Task.FromResult(true);
        public object getDefaultApp() => throw new InvalidOperationException("no crash reports here"); // and everything else goes on

        public void setAnalyticsCollectionEnabled(bool isEnabled)
        {
        }

        public void setUserId(string? userID) => Assert.Equal("player", userID);
        /// <summary>
        /// Each parameter prints as a pair, such as "(level, 6)", after the name of the event.
        /// </summary>
        public void logEvent(string name, params IReadOnlyList<(string name, object value)> parameters) => heard.Add(string.Join(' ', [name, .. parameters]));

        public Task subscribe(string topic)
        {
            heard.Add('+' + topic);
            return Task.CompletedTask;
        }

        public Task unsubscribe(string topic)
        {
            heard.Add('-' + topic);
            return Task.CompletedTask;
        }
    }
}
