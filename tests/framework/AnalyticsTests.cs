/*
 * Sends reports through the static Analytics and compares what a recording platform hears. Three
 * platforms are registered: one that isn't supported, one that throws, and the recorder, whose
 * Heard list holds events, levels, progress and spending in the order of their arrival. One
 * sequence of calls feeds one expected list, so moving a call changes the lines after it.
 */
using engine.core.analytics;

namespace larkmoor.tests;

public sealed class AnalyticsTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly Service service = new();

    public AnalyticsTests()
    {
        Analytics.addCore(new Service { isSupported = false });
        Analytics.addCore(new Broken());
        // The recorder comes after the one that throws, so a full list also shows that a failing
        // platform doesn't keep reports from the others.
        Analytics.addCore(service);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ReportsBecomeEventsThatKeepTheirNames()
    {
        Analytics.trackEvent("end", "type", 2, "");
        Analytics.trackItemChangeOnField("mill", "upgrade");
        // The sign goes into the name: -5 becomes "energy_out" with the value 5.
        Analytics.trackEnergy("bed", "pick", -5);
        // From here on "home" stands in the field, item and premium events; the "mill" event
        // before it has no place in its name.
        Analytics.currentLocation = "home";
        Analytics.trackItemCreateToField("mill", "buy", 3);
        Analytics.trackItemsDrop("wood", "tree", "chop", 4);
        Analytics.trackPremium(null, "shop", 0);
        Analytics.trackAdv("one");
        Analytics.trackInviteAccept("7", true);
        // The same advert again adds nothing: "adv:one 1" is expected once.
        Analytics.trackAdv("one");
        Analytics.trackRewarded("film", "ads", true);
        // One level gives three entries: the event, "level 4" and "progress 2".
        Analytics.trackAcceptLevel(4);
        Assert.Equal(
            [
                "type::end 2", "field:mill:upgrade 1", "energy_out::pick:bed 5", "field:home:mill:buy_3 1", "items_drop_in:home:wood:chop:tree 4",
                "premium_out:home:shop 0", "spend 0 premium shop", "adv:one 1", "invite:accept 1", "ads:film:-1 1", "level:accept:4 1", "level 4",
                "progress 2",
            ],
            service.Heard);
    }

    private class Service : IAnalyticPlatform
    {
        public List<string> Heard { get; } = [];
        public bool isSupported { get; init; } = true;
        public void newDesignEvent(string eventName, float eventValue) => Heard.Add($"{eventName} {eventValue}");
        public void levelUp(int level) => Heard.Add($"level {level}");
        public void sendEventProgress(int progressKeyId) => Heard.Add($"progress {progressKeyId}");
        public void spendVirtualCurrency(int count, string name, string item) => Heard.Add($"spend {count} {name} {item}");
    }

    private sealed class Broken : IAnalyticPlatform
    {
        public bool isSupported => true;
        public void newDesignEvent(string eventName, float eventValue) => throw new InvalidOperationException("offline");
    }
}
