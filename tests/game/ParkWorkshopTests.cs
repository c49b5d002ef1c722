/*
 * Opens the workshop, the stores, the settings and the task bar of the winter park in a
 * FarmWindows and reads what they show. The constructor prepares the managers and a player of
 * level 30; GoToPark then answers with the place and one workshop, whose queue the test chooses.
 * Windows are opened by name, and their parts are found by path or name. A test that opens several
 * windows closes each one and lets things rest before the next.
 */
using engine.core.gameobject.objects;
using engine.core.managers.taskmanager;
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.views;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.firclicker.views.parts;
using larkmoor.businesslogic.inventory.views;
using larkmoor.businesslogic.tasks.models;
using larkmoor.managers.location;
using tamvik;

namespace larkmoor.tests;

/// <summary>The windows of the winter park that show much at once, and those that hardly anybody sees.</summary>
public sealed class ParkWorkshopTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public ParkWorkshopTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        windows.Farm.Manager.userManager.player.level = 30;
    }

    public void Dispose() => windows.Dispose();

    /// <summary>
    /// Whole seconds, the unit in which the craft line tells when a piece is ready.
    /// </summary>
    private static long Now => GameRoot.current.clock.milliseconds / 1000;

    /// <summary>
    /// The line is JSON inside an attribute with single quotes, so its double quotes need no
    /// escape, but a single quote in it would end the attribute. Called a second time, it tells of
    /// the same workshop, id 7, with another queue.
    /// </summary>
    private void GoToPark(string line = "[]") => windows.Farm.Answer($$"""
        <location_data value='{"cla":{{LarkmoorGameLocations.FIR_TREE_LOCATION_ID}}}'/>
        <field><fir_open_sign_shop_red_roof id='7' x='119' y='90' state='0' craft_line='{{line}}'/></field>
        """);

    /// <summary>
    /// Names each part that is active, in this fixed order. Two parts open at once would give
    /// "collections craft", so comparing with a single name also proves that the other three are
    /// hidden.
    /// </summary>
    private string Shown() => string.Join(' ', from name in (string[])["collections", "craft", "all_decor", "materials"] where windows.Find(name + "_part_anchor").active select name);

    /// <summary>Each show begins with the collections, unless somebody looks for something.</summary>
    [Fact]
    public void WhoLooksForAPieceFindsIt()
    {
        GoToPark();
        // A piece by name leads to the list of all pieces, a tab by value to that tab, and no
        // parameter to the collections. The last opening follows the two others, so a choice that
        // was remembered would be noticed.
        windows.Open(LarkmoorWindowProvider.FirFactoryWnd, new() { ["decorName"] = "park_samovar" });
        windows.Reads("all_decor_part_anchor/select_back/timerText", "1\u00A0h "); // the samovar takes longest
        Assert.Equal("all_decor", Shown());
        windows.Top.closeWindow();
        windows.Rest();
        windows.Open(LarkmoorWindowProvider.FirFactoryWnd, new() { ["Tab"] = FirFactoryWindow.Tabs.MATERIALS });
        Assert.Equal("materials", Shown());
        windows.Top.closeWindow();
        windows.Rest();
        windows.Open(LarkmoorWindowProvider.FirFactoryWnd);
        Assert.Equal("collections", Shown());
    }

    /// <summary>A cell has shown another piece before, with its price and its charm.</summary>
    [Fact]
    public void ACellKeepsNothingOfThePieceBefore()
    {
        var (cup, sugar) = (ObjectManager.getMetaByName("park_teacup")!, ObjectManager.getMetaByName("park_sugar")!);
        // From here on the sugar may not be speeded up while the cup still may. This is the
        // difference that the cell has to show after its change.
        sugar.dropRoot()["craft_fir_open_sign_shop_red_roof"][0].set("allow_speed_up_in_craft_state", false);
        // Ready in 200 seconds, so the piece is still under way and its cell has a timer and a
        // button.
        GoToPark($$"""[{"id":{{cup.id}},"q":1,"t":{{Now + 200}}}]""");
        windows.Open(LarkmoorWindowProvider.FirFactoryWnd, new() { ["Tab"] = FirFactoryWindow.Tabs.CRAFT });
        Assert.True(windows.Find("FirQueueIcon0/speedUpButton").active);
        GoToPark($$"""[{"id":{{sugar.id}},"q":1,"t":{{Now + 200}}}]""");
        // The window stays open and is only refreshed. The same cell passes from cup to sugar, and
        // a button left over from the cup would still be seen.
        windows.Manager.refreshOpened();
        windows.Farm.Settle(() => !windows.Find("FirQueueIcon0/speedUpButton").active);
        Assert.True(windows.Find("FirQueueIcon0/timerIcon").active);

        // Without this entry the first icon has no charm to show and must empty its text, while
        // the second still reads +11.
        cup.dropRoot().remove(FirClickerManager.COLLECT_DECOR);
        windows.Manager.refreshOpened();
        Assert.Equal(("", "+11"), (windows.Text("collections_part_anchor/FirCollectionPartIcon0/attractivenessRewardText"), windows.Text("collections_part_anchor/FirCollectionPartIcon1/attractivenessRewardText")));
    }

    [Fact]
    public void TheStopwatchLeavesRoomForHours()
    {
        // 7199 seconds are 1 hour, 59 minutes and 59 seconds, so the time has hours in it and
        // takes much room.
        GoToPark($$"""[{"id":{{ObjectManager.getMetaByName("park_samovar")!.id}},"q":1,"t":{{Now + 7199}}}]""");
        windows.Open(LarkmoorWindowProvider.FirFactoryWnd, new() { ["Tab"] = FirFactoryWindow.Tabs.CRAFT });
        var (watch, time) = (windows.Find("FirQueueIcon0/timerIcon"), windows.Find("FirQueueIcon0/bottomText"));
        // Both x are taken as centres: the right edge of the watch has to lie left of the left
        // edge of the text. The measured size of the lines counts here, not the width of the
        // field.
        Assert.True(watch.x + watch.width / 2 < time.x - ((Label)time.rawData!).Lines.Size.X / 2);
    }

    private sealed class Race(int seconds) : ISpeedrun
    {
        public string titleText => "Against the ice";
        public string getPanelIcon => "gui/icon_order.png";
        public string getMainRewardIcon => "";
        public string currentProgressOnGui => "40%";
        public bool isActiveState => true;
        public bool isCompletedState => false;
        /// <summary>
        /// Set once when the race is made, so its end stays fixed while the clock moves on.
        /// Reckoned anew at each reading, it would never come nearer.
        /// </summary>
        public EntityTick? timer { get; } = new(null, $"race {seconds}", GameRoot.current.clock.milliseconds + seconds * 1000);
        public TaskBase? getFirstNotCompletedTask => null;

        public void openWindow()
        {
        }
    }

    /// <summary>Whoever comes next on the bar isn't told the time of the one before.</summary>
    [Fact]
    public void ARowOfTheBarShowsItsOwnTime()
    {
        var icon = new FirTasksListItemIcon();
        icon.attachIcon(UIContext.gui);
        icon.loadIcon();
        // The view is there only after some frames, and the texts and containers below are looked
        // up in it.
        windows.Farm.Settle(() => icon.loadedView != null);
        icon.setup(LarkmoorTasksListItemData.createSpeedrunItemData(new Race(3000)));
        var time = (ITextFieldZephObject)icon.loadedView!.findChildByName("TimerCounterLabel")!;
        string before = time.text;
        // A race of 0 seconds is over as it begins, so the row has to change from the running time
        // to the notice that time is up.
        icon.setup(LarkmoorTasksListItemData.createSpeedrunItemData(new Race(0)));
        Assert.Equal((false, true), (icon.loadedView.findChildByName("TimerContainer")!.active, icon.loadedView.findChildByName("TimeIsUpContainer")!.active));
        // If the row still followed the first race, its label would now read 48 minutes and 30
        // seconds, since 3000 - 90 = 2910. An unchanged text shows that it was let go.
        GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(90));
        windows.Farm.Run(2);
        Assert.Equal(("50\u00A0min 0\u00A0s", before), (before, time.text));
    }

    // ---- what no button leads to ----

    [Fact]
    public void TheStoresWithDepartmentsOpen()
    {
        GoToPark();
        windows.Farm.Manager.storageManager.addItemToStorage(ObjectManager.getMetaByName("fir_ribbon")!, 5);
        // No button leads to this window, so it is registered under a name of the test's own
        // before it can be shown.
        LarkmoorWindowProvider.instance.register("FirStores", static () => new FirStorageWindow());
        LarkmoorWindowProvider.instance.showWindow("FirStores");
        Assert.Equal("5", windows.Text("StorageWindowItemIcon0/storage_white_icon_text"));
    }

    /// <summary>What stands on the page is kept when one leaves it; an emptied name is again the one he came with.</summary>
    [Theory]
    [InlineData("Captain Mira", "Captain Mira", "Captain Mira")]
    [InlineData("Captain  Mira the Great", "Captain Mira ", "Captain Mira")]
    [InlineData("  ", " ", "Mira")]
    public void TheProfileIsKeptWhenItsPageGoes(string typed, string written, string kept)
    {
        var profile = windows.Farm.Manager.userManager.player.profile;
        profile.firstName = "Mira";
        // Stored after the name is set: this is the "Mira" to which an emptied name goes back.
        profile.storeDefaultState();
        GoToPark();
        var settings = windows.Open(LarkmoorWindowProvider.FirSettingsWindow);
        Assert.False(windows.Find("AnchorProfile").active || windows.Find("AnchorNews").active);
        // Opening the settings shows neither this page nor the news, so the page is built by hand
        // upon its anchor.
        var page = new FirProfileTab(settings, windows.Find("AnchorProfile")) { active = true };
        page.refresh();
        // In the second case the double space shrinks to one and the end is cut off, which leaves
        // "Captain Mira " with a space behind it; the kept name loses that space too. In the third
        // a lone space remains, which counts as no name.
        windows.Type("NameTextField", typed);
        Assert.Equal(written, windows.Text("NameTextField/TextInput")); // he sees what won't be kept
        windows.Click("AnchorProfile/CheckboxFemale");
        // Nothing is pressed to save. Closing the window has to carry both the name and the sex
        // into the profile.
        settings.closeWindow();
        windows.Rest();
        Assert.Equal((kept, SocialProfile.SEX_FEMALE), (profile.fullName, profile.sex));
    }

    /// <summary>Where the player could take his farm he finds the networks, and the one that has it is switched on.</summary>
    [Fact]
    public void NetworksHaveARowWhereThereAreAny()
    {
        windows.Open(LarkmoorWindowProvider.FirSettingsWindow);
        Assert.False(windows.Find("SocialBlock").active);
        // The height without networks, measured in FirSettingsWindow and compared below with
        // SettingsWindow. The test relies on both placing this button alike.
        float lowest = windows.Find("ButtonPrivacyPolicy").y;
        windows.Top.closeWindow();
        windows.Rest();
        GameContext.apiManager.platform.supportedSocialPlatforms!.AddRange([SocialPlatform.FB, SocialPlatform.VK, SocialPlatform.OD]);
        // Three networks are supported but only two are set up, so one step to the right leads to
        // the last of them and the arrow has to go.
        foreach (var platform in (SocialPlatform[])[SocialPlatform.FB, SocialPlatform.VK])
            GameContext.dynamicConfig.socialPlatforms[platform] = new(platform, Json.obj(("name", $"{platform}")));
        windows.Open(LarkmoorWindowProvider.SettingsWindow); // built only now
        Assert.Equal((true, true, false), (windows.Find("SocialBlock").active, windows.Find("ArrowRightSocial").active, windows.Find("SwitchSocial/SwitchOn").active));
        Assert.True(windows.Find("ButtonPrivacyPolicy").y < lowest);
        windows.Click("ArrowRightSocial");
        Assert.False(windows.Find("ArrowRightSocial").active); // the third one isn't set up
        windows.Top.closeWindow();
        windows.Rest();
        windows.Open(LarkmoorWindowProvider.SettingsWindow);
        Assert.True(windows.Find("ArrowRightSocial").active); // whoever only had a look at another one begins anew
    }
}
