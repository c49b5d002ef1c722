/*
 * Opens the settings window and its neighbours on a test farm, clicks their buttons by path, and
 * checks what ends up in the profile, on the device or in the commands sent. The tests on names
 * work with three sources: the profile in use, the default state stored in it, and the user
 * profile in local storage. Others replace parts of GameContext with stubs or load settings
 * themselves, to see which tabs, switches and messages follow. After closing a window they let the
 * game rest before opening it again.
 */
using engine.core.localization;
using engine.core.managers.gamepromomanager;
using engine.core.managers.notifications;
using engine.core.ui.managers;
using engine.core.ui.utils;
using engine.core.ui.windows;
using larkmoor.businesslogic.energy.controllers;
using tamvikwrapper.platformwrappers;

namespace larkmoor.tests;

/// <summary>The settings window and those that it opens, as a player clicks through them.</summary>
public sealed class SettingsTests : IDisposable
{
    private readonly FarmWindows windows = new();
    /// <summary>
    /// The same object that the windows edit, so a saved change can be read here directly.
    /// </summary>
    private readonly SocialProfile profile;

    public SettingsTests()
    {
        windows.Farm.Manager.userManager.player.level = 1;
        profile = windows.Farm.Manager.userManager.player.profile;
    }

    public void Dispose() => windows.Dispose();

    [Theory]
    [InlineData("ButtonCancel", "Captain Mira")]
    [InlineData("ButtonOk", "Mira")]
    public void AnEmptiedNameCountsWhenItIsSaved(string button, string name)
    {
        profile.firstName = "Mira";
        // Only "Mira" belongs to the stored default; "Captain Mira" is set afterwards and counts
        // as his own change.
        profile.storeDefaultState();
        profile.fullName = "Captain Mira";
        windows.Open(LarkmoorWindowProvider.NameAndGenderWindow);
        windows.Click("TextInput/ButtonClear");
        // Clearing the box changes nothing yet. The placeholder already shows the default that
        // will count if the empty box is saved: Ok gives "Mira", Cancel keeps "Captain Mira".
        Assert.Equal(("Captain Mira", "Mira"), (profile.fullName, windows.Text("TextInput/Placeholder")));
        windows.Click(button);
        Assert.Equal(name, profile.fullName);
    }

    [Fact]
    public void ANameThatWasNotSavedIsForgotten()
    {
        windows.Open(LarkmoorWindowProvider.NameAndGenderWindow);
        ((ITextFieldZephObject)windows.Find("TextInput/Text")).text = "Otto";
        windows.Click("ButtonCancel");
        windows.Rest();
        windows.Open(LarkmoorWindowProvider.NameAndGenderWindow);
        // The typed text must be gone from the box too, not just unsaved, or the next Ok would
        // save it after all.
        Assert.Equal("", windows.Text("TextInput/Text"));
    }

    /// <summary>On a phone, where nobody has an address for letters. A complaint has reached the server all the same.</summary>
    [Theory]
    [InlineData(null, "no_support_address")]
    [InlineData("Ann is rude.", "chat_report_thanks")]
    public void NoLetterIsWrittenToNobody(string? complaint, string expected)
    {
        var phone = new TamvikAndroidPlatformWrapper();
        // A stub without any answers, so nothing of the real device is reached.
        GameContext.external = Stub.Make<IExternalInterface>();
        phone.openSupportCenter(null, complaint);
        windows.Farm.Settle(() => windows.Manager.activeWindow != null);
        // The text is read from the descriptor the message was opened with. With no complaint he
        // is told that there is no address; with one he is thanked.
        Assert.Equal(GameContext.text[expected], ((MessageWindowDescriptor)windows.Top.parameters![MessageBoxUtil.DESCRIPTOR]!).descriptionText);
    }

    /// <summary>A network's name for him goes before one that he hasn't chosen himself.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyWhoeverChangesAGivenNameHasChosenOne(bool changes)
    {
        var storage = GameContext.localStorageProvider;
        profile.storeDefaultState();
        // The picked name goes to the device and into the profile alike, and carries the mark that
        // it was given.
        profile.loadJSON(storage.userProfile = FarmersNames.pick("en_US"));
        windows.Open(LarkmoorWindowProvider.NameAndGenderWindow);
        // Saving an untouched name keeps the mark; emptying the box first and then saving takes it
        // away.
        if (changes) windows.Click("TextInput/ButtonClear");
        windows.Click("ButtonOk");
        Assert.Equal(!changes, storage.userProfile.getBool(FarmersNames.GIVEN));
    }

    /// <summary>Who began without a network has a given name on his device.</summary>
    [Fact]
    public void WhatIsSetUnderANetworksNameIsThereAgain()
    {
        var storage = GameContext.localStorageProvider;
        // The device holds the given name while the profile in use has the network's, "Ann Lee",
        // as its default.
        var given = storage.userProfile = FarmersNames.pick("en_US");
        profile.fullName = "Ann Lee";
        profile.storeDefaultState();
        windows.Open(LarkmoorWindowProvider.NameAndGenderWindow);
        windows.Click("CheckboxFemale");
        windows.Click("ButtonOk");
        // Apart from the given name only the sex is stored. "Ann Lee" must not be written to the
        // device, as nobody changed it in the window, and the given first name stays beside it.
        Assert.Equal($"{{\"sex\":{SocialProfile.SEX_FEMALE}}}", FarmersNames.withoutGiven(storage.userProfile).toText());
        Assert.Equal(given.getText("firstName"), storage.userProfile.getText("firstName"));
    }

    [Fact]
    public void ALanguageThatWasOnlyLookedAtIsForgotten()
    {
        windows.Open(LarkmoorWindowProvider.SettingsWindow);
        string own = windows.Text("TextLanguage");
        windows.Click("ArrowRightLang");
        Assert.NotEqual(own, windows.Text("TextLanguage"));
        windows.Top.closeWindow();
        windows.Rest();
        windows.Open(LarkmoorWindowProvider.SettingsWindow);
        // The arrow only leafs through the languages. After closing without a change the own one
        // is shown again, and the button that would change it is hidden because there is nothing
        // to change.
        Assert.Equal((own, false), (windows.Text("TextLanguage"), windows.Find("ButtonChangeLang").active));
    }

    /// <summary>The window is built while the game loads; what the player has switched off is known only later.</summary>
    [Fact]
    public void RemindersShowWhatIsSetAndOnlyThePlayerChangesIt()
    {
        windows.Manager.preinitWindow(LarkmoorWindowProvider.SettingsWindow);
        windows.Rest();
        // Must come after the window is built, as that is the order under test: a window that read
        // its switches only while being built would show the first one on.
        windows.Farm.Manager.notificationsManager.loadState(new Told("<notifications_data value='{\"max_energy_notification\":false}'/>"));

        windows.Open(LarkmoorWindowProvider.SettingsWindow);
        windows.Click("AnchorTabs/WinSimpleTabIcon1");
        Assert.Equal("off on", Switches());
        windows.Manager.refreshOpened();
        // Drawing the switches anew sets them from code, and that must not count as the player's
        // click and send a command.
        Assert.Equal(0, Commands());

        windows.Click("SettingsWindowNotificationIcon0/SwitchOff");
        windows.Manager.refreshOpened();
        // One click, one command: the second refresh adds none.
        Assert.Equal(("on on", 1), (Switches(), Commands()));
    }

    /// <summary>And who doesn't like the game is thanked for saying so.</summary>
    [Fact]
    public void NobodyWritesToNobody()
    {
        windows.Open(LarkmoorWindowProvider.SettingsWindow);
        Assert.False(windows.Find("ButtonSupport").active);
        GameContext.apiManager.platform.handleNegativeFeedBack();
        windows.Rest();
        // Without an address for letters, a bad opinion ends in a plain message and not in a
        // letter.
        Assert.Equal("MessageWindow", windows.Top.windowName);
    }

    [Fact]
    public void PagesComeWhenThereIsSomethingOnThem()
    {
        windows.Open(LarkmoorWindowProvider.SettingsWindow);
        Assert.Equal(["Settings", "Notifications"], Tabs());
        windows.Top.closeWindow();
        windows.Rest();

        GameContext.dynamicConfig.gameUrls["kelvarn"] = new("kelvarn", Json.parse("""
            { "social_community_urls": { "_FB_": [{ "text": "settingsCommunity", "icon_path": "icon_friends.png", "url": "https://farmers.test" }] } }
            """));
        // Rows belong to the network named in the line above them. The one under "_VK_" is left
        // out, and the empty line ends the list, so "After the end" is not read.
        GamePromoManager.instance.readList("""
            _VK_,,
            ,1,Elsewhere,true,1,,,https://elsewhere.test,false,1,,
            _FB_,,
            ,2,Skyfields,true,3,,,https://skyfields.test,false,1,,
            ,3,For payers,TRUE,1,,,https://payers.test,True,1,,

            ,4,After the end,true,1,,,,false,1,,
            """);
        Assert.Equal(["Skyfields", "For payers"], GamePromoManager.instance.allPromoDataList.Select(game => game.name));
        // Both rows of the network are kept, but only one is active for this farm.
        Assert.Equal("Skyfields", Assert.Single(GamePromoManager.instance.activePromoDataList).name);
        Assert.True(Greetings.instance.isWaiting(LarkmoorWindowProvider.GamePromoWindow)); // for a farm
        windows.Open(LarkmoorWindowProvider.SettingsWindow);
        // Three tabs fit at a time. With four pages Notifications falls off the end, and the arrow
        // moves the row on by one.
        Assert.Equal(["Settings", "Community", "More games"], Tabs());
        windows.Click("AnchorTabs/WinSimpleTabIcon2");
        Assert.True(windows.Find("OtherGameItemIcon1").active);
        windows.Click("ArrowRightTab");
        Assert.Equal(["Community", "More games", "Notifications"], Tabs());
    }

    private IEnumerable<string> Tabs()
    {
        _ = windows.Find("AnchorTabs/WinSimpleTabIcon2");
        // Places without a page stay in the row but are inactive, so they are left out; the labels
        // come in the order shown.
        return windows.Find("AnchorTabs").children[0].children.Where(tab => tab.active).Select(tab => ((ITextFieldZephObject)tab.findChildByName("win_tabs_off_TextField")!).text);
    }

    /// <summary>A tired farmer calls when he has rested, unless the player doesn't want to hear it.</summary>
    [Fact]
    public void ATiredFarmerCallsWhenHeHasRested()
    {
        List<string> device = [];
        // Notes the kind of each reminder and how many seconds from now it is due, in place of
        // asking the device.
        GameContext.notifications = Stub.Make<INotificationsWrapper>(("createNotification", (NotificationParameters it) => device.Add($"{it.type} {it.time - Date.now.seconds}")));
        var energy = EnergyManager.instance;
        // Filled up first, so that exactly 3 are missing. The call is due when all are back: at
        // 120 seconds for each, after 360.
        energy.energy = energy.maxEnergy;
        energy.addEnergy(-3);
        windows.Farm.Manager.notificationsManager.createAllNotifications();
        Assert.Equal([$"max_energy_notification {3 * energy.updateSecondsInteval}"], device);
    }

    /// <summary>
    /// Reads the first two rows from the top, such as "off on" when only the first reminder is
    /// switched off.
    /// </summary>
    private string Switches() => string.Join(' ', Enumerable.Range(0, 2).Select(
        row => windows.Find($"SettingsWindowNotificationIcon{row}/SwitchOn").active ? "on" : "off"));

    /// <summary>
    /// Counts over the whole log since the farm began, so a later number includes the earlier ones.
    /// </summary>
    private int Commands() => windows.Farm.Frames.Logged.Count(line => line.message.EndsWith("Command: set_notification_enabled"));
}
