/*
 * Checks which reminders the manager keeps, how switches and tags rule them, and when they are
 * handed to the device. The constructor puts in settings and a stubbed wrapper that writes what is
 * scheduled into the device list, so the tests compare plain rows. Tell delivers the saved
 * switches through loadState; until then the manager leaves the device alone. After that,
 * createAllNotifications hands the reminders over and cancelAllNotification takes them back.
 */
using engine.core.config;
using engine.core.managers.notifications;
using larkmoor.businesslogic.notifications.controllers;

namespace larkmoor.tests;

/// <summary>Which reminders there are, and what the device gets of them.</summary>
public sealed class NotificationsTests : IDisposable
{
    private readonly TestGame game = new();
    private readonly List<string> device = [];
    /// <summary>
    /// The stub returns this very dictionary, so a test can still fill it after the constructor has
    /// run.
    /// </summary>
    private readonly Dictionary<string, NotificationParameters> leftByTheLastGame = [];
    private readonly LarkmoorNotificationsManager reminders = LarkmoorNotificationsManager.instance;

    public NotificationsTests()
    {
        // One kind with its own switch, one turned off, one that is no object at all, and two that
        // share a tag and bring their own delay.
        GameContext.dynamicConfig = new Settings("""
            { "enabled": true, "notifications_types": {
              "rested": { "enabled": true }, "off": { "enabled": false }, "broken": 5,
              "day": { "enabled": true, "notification_tag": "back_in_game_notification", "dont_show_in_settings_window": true, "time_delay_sec": 86400 },
              "week": { "enabled": true, "notification_tag": "back_in_game_notification", "dont_show_in_settings_window": true, "time_delay_sec": 604800 } } }
            """);
        GameContext.notifications = Stub.Make<INotificationsWrapper>(
            ("loadNotifications", leftByTheLastGame),
            ("createNotification", (NotificationParameters it) =>
            {
                it.scheduled = true;
                // The reminder's time is in seconds and game.Now in milliseconds, hence the
                // division. A title would show up right behind the type, which is how a stale one
                // is noticed.
                device.Add($"{it.type}{it.title} in {it.time - game.Now / 1000}");
            }),
            ("CancelNotification", (NotificationParameters it) => device.RemoveAll(row => row.StartsWith(it.type))),
            ("cancelAllNotifications", () => device.Clear()));
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// With first set, the kinds that have a time_delay_sec are planned as well; without it they do
    /// not appear on the device.
    /// </summary>
    private void Tell(string settings, bool first = false) =>
        reminders.loadState(new Told($"<notifications_data value='{settings}'/>") { urlVars = new("first_request", first ? "True" : "") });

    [Fact]
    public void EveryKindAndEveryTagHasOneSwitch()
    {
        Tell("""{"back_in_game_notification":false}""");
        // Day and week share one row under their tag, while off and broken have none. Turning the
        // tag off also turns off week.
        Assert.Equal(["rested True", "back_in_game_notification False"], reminders.getNotificationsSettingsData().Select(row => $"{row.notificationKey} {row.isEnabled}"));
        Assert.Equal((true, false, false, false), (
            reminders.getNotificationEnabledByType("rested"), reminders.getNotificationEnabledByType("off"),
            reminders.getNotificationEnabledByType("broken"), reminders.getNotificationEnabledByType("week")));
    }

    [Fact]
    public void TheDeviceHasThemWhileNobodyPlays()
    {
        Tell("{}", first: true);
        reminders.addNotification(100, "rested");
        // The later time replaces the earlier one, so 60 stands and not 100. The kind that is off
        // is not taken up at all.
        reminders.addNotification(60, "rested");
        reminders.addNotification(60, "off");
        reminders.createAllNotifications();
        reminders.createAllNotifications(); // a pause, and then the end
        // Zero does not withdraw a reminder the device already holds. Below, after
        // cancelAllNotification, the same zero removes day.
        reminders.addNotification(0, "rested"); // a window that is minimised goes on, and then he is
        Assert.Equal(["day in 86400", "week in 604800", "rested in 60"], device);
        reminders.cancelAllNotification();
        Assert.Empty(device);

        // The 60 seconds of rested are over by now, so it is not handed over again, while the
        // delay of week counts anew from the handover.
        game.Wait(61);
        reminders.addNotification(0, "day");
        reminders.createAllNotifications();
        Assert.Equal(["week in 604800"], device);
    }

    /// <summary>The farmer goes on working while the window is minimised, and with a potion he has more strength than he needs.</summary>
    [Fact]
    public void TheDeviceHearsWhatChangesMeanwhile()
    {
        Tell("{}");
        // Hands over nothing yet, but from here on a change goes to the device at once: 90 takes
        // the place of 60, and a time in the past changes nothing.
        reminders.createAllNotifications();
        reminders.addNotification(60, "rested");
        reminders.addNotification(90, "rested");
        Assert.Equal(["rested in 90"], device);
        reminders.addNotification(-30, "rested");
        reminders.addNotification(-30, "rested");
        Assert.Equal(["rested in 90"], device);
    }

    /// <summary>What the last game left is older than what this one has read already, and may be in another language.</summary>
    [Fact]
    public void WhatTheLastGameLeftIsBroughtUpToDate()
    {
        foreach (string type in (string[])["rested", "week"]) leftByTheLastGame[type] = new() { type = type, time = game.Now / 1000 + 5, title = " wie früher" };
        // Comes before the old reminders are read, and must win over the old one that is due in 5
        // seconds. Week gets its full delay again and loses the old title.
        reminders.addNotification(90, "rested");
        Tell("{}", first: true);
        reminders.createAllNotifications();
        Assert.Equal(["rested in 90", "week in 604800", "day in 86400"], device);
    }

    /// <summary>A look away while the game still loads, and back.</summary>
    [Fact]
    public void TheLastGamesRemindersStayUntilTheyAreRead()
    {
        device.Add("day, from the last game");
        reminders.createAllNotifications();
        // Would empty the device list if it reached the wrapper; before loadState it must not.
        reminders.cancelAllNotification();
        Assert.Single(device);
    }

    [Fact]
    public void WhatIsSwitchedOffComesNoMore()
    {
        Tell("{}", first: true);
        reminders.addNotification(60, "rested");
        // The switch names the tag, not a kind, so day and week both go and rested stays.
        reminders.processLocalSetNotificationEnabled(new Told("<a/>") { urlVars = new("notificationType", "back_in_game_notification") { ["isEnabled"] = "False" } });
        reminders.createAllNotifications();
        Assert.Equal(["rested in 60"], device);
    }

    private sealed class Settings : DynamicConfig
    {
        public Settings(string notifications) => _gameSettingsData = Json.obj(("notifications_settings", Json.parse(notifications)));
    }
}
