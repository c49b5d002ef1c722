/*
 * Checks the scene that is played when the player gains a level: who holds the map, where the
 * camera ends, which window is in front and what is counted. The constructor starts the scene, so
 * a test finds it already running. Tests that need land, a camera position or an open window first
 * call onReload to drop that run, prepare what they need and call checkOnLevelUp again. From there
 * AwaitWindow waits for the window, and a click on its blue button ends the scene. The level
 * manager and the game context are reached through static members, so the order of these calls
 * matters.
 */
using engine.core.managers.ads;
using larkmoor.businesslogic.gifts.views;
using larkmoor.businesslogic.levelup.controllers;

namespace larkmoor.tests;

/// <summary>The scene takes the farm from the player, and has to give it back however it ends.</summary>
public sealed class LevelUpTests : IDisposable
{
    private readonly FarmWindows windows = new();
    private readonly Films films = new();

    /// <summary>
    /// Sets level 1 with 20 experience, just enough for level 2, so that checkOnLevelUp begins the
    /// scene. The farm has to be home and have its field before that.
    /// </summary>
    public LevelUpTests()
    {
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        GameFeatures.instance.registerCommands();
        (Levels.player.level, Levels.player.exp) = (1, 20);
        Levels.checkOnLevelUp();
    }

    public void Dispose() => windows.Dispose();

    private static LarkmoorLevelUpManager Levels => LarkmoorLevelUpManager.instance;
    /// <summary>
    /// Whether the scene runs, and whether the map can be dragged. It is (true, false) during the
    /// scene and (false, true) once the farm is given back.
    /// </summary>
    private static (bool, bool) State => (Levels.isInProcess, GameContext.world.controller.isDragEnabled);

    /// <summary>
    /// Being the active window isn't enough: the manager must be still as well, so that a click
    /// doesn't fall into the opening movement.
    /// </summary>
    private void AwaitWindow() => windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == "LevelUpWindow" && windows.Manager.isStill);

    [Theory]
    [InlineData(20, 2)]
    [InlineData(19, 1)] // the server took some back meanwhile
    public void TheFarmIsBackWhetherTheLevelCountsOrNot(int experience, int level)
    {
        Assert.Equal((true, false), State);
        AwaitWindow();
        Assert.Equal("2", windows.Text("star/level_text"));
        // The experience changes while the window already promises level 2. The click decides by
        // what is there then: 20 still gives level 2, 19 leaves the player at 1, and the map comes
        // back in both cases.
        Levels.player.exp = experience;
        windows.Click("blue_button");
        Assert.Equal((false, true), State);
        Assert.Equal(level, Levels.player.level);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(1)]
    public void ThePlayerGoesOnWhereHeWas(int zoom)
    {
        var camera = GameContext.world.controller.camera;
        // Ends the run that the constructor began, so that the camera can be placed before the
        // scene takes it.
        Levels.onReload();
        windows.Farm.Answer("<heroes><farmer id='100000' farm_id='farm1' x='40' y='70'/></heroes>");
        windows.Farm.Settle(() => GameContext.gameManager.locationManager.currentLocation.backgroundModel != null); // the land moves the camera when it arrives
        camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(35, 0, 20)), 0, helpZoomIndex: zoom);
        var before = camera.getPosition() * 1; // the camera changes its own
        camera.zoomTo(camera.curCameraInfo.currentZoomInfo!, camera.getScreenCenterPosition(), .3f); // as when he has put something up
        // Only .1 of the .3 seconds of the zoom pass, so the scene begins while the camera is
        // still moving. The place to return to is the one noted before that zoom.
        windows.Farm.Run(.1);
        Levels.checkOnLevelUp();
        AwaitWindow();
        // 8.2 is the height of the camera at its nearest zoom, and the centre of the view has to
        // lie within 3 of the farmer on both axes.
        Assert.Equal(8.2f, camera.getPosition().y, 2);
        var seen = camera.getCurrentWorldCenterPosition();
        Assert.Equal((40, 70), (seen.x, seen.z), static (farmer, centre) => Math.Abs(farmer.x - centre.x) < 3 && Math.Abs(farmer.z - centre.z) < 3);
        windows.Click("blue_button");
        windows.Farm.Run(1);
        Assert.Equal(0, before.distanceTo(camera.getPosition()), .1f);
    }

    /// <summary>What the player had open comes back, but not over what has opened since, such as a race that is won.</summary>
    [Theory]
    [InlineData(null, LarkmoorWindowProvider.StorageWindow)]
    [InlineData(LarkmoorWindowProvider.NeighboursWindow, LarkmoorWindowProvider.NeighboursWindow)]
    public void TheLatestWindowStaysInFront(string? since, string front)
    {
        Levels.onReload();
        windows.Open(LarkmoorWindowProvider.StorageWindow);
        Levels.checkOnLevelUp();
        // Opened after the scene has begun but before its window shows. With null nothing comes
        // between, and the storage has to return to the front.
        if (since != null) windows.Open(since);
        AwaitWindow();
        windows.Click("blue_button");
        windows.Farm.Settle(() => windows.Manager is { isStill: true, openedWindows.Count: > 0 } && !windows.Manager.hasOpenedWindow("LevelUpWindow"));
        Assert.Equal(front, windows.Manager.activeWindow?.windowName);
    }

    /// <summary>Also what waits until nothing else is open, and at the page to which he had turned, wherever he was led at first.</summary>
    [Theory]
    [InlineData(LarkmoorWindowProvider.MailNewsWindow, "WinTabIcon1", "gifts_part_anchor")]
    [InlineData(LarkmoorWindowProvider.DailyGiftWindow)]
    [InlineData(LarkmoorWindowProvider.ToolsHelpWindow)]
    [InlineData(LarkmoorWindowProvider.NameAndGenderWindow)]
    public void WhatThePlayerHadOpenComesBack(string name, string? tab = null, string? page = null)
    {
        Levels.onReload();
        windows.Manager.startDisplayingWindows();
        // The parameter goes along with whichever window is opened. The mail window starts at the
        // news because of it, and a click then turns to another tab, so finding that tab's page
        // afterwards shows that the turned page was kept and not the first one.
        windows.Open(name, new() { [MailNewsWindow.PARAMETER] = MailNewsWindow.OPEN_FOR_NEWS_PARAM });
        if (tab != null) windows.Click(tab);
        Levels.checkOnLevelUp();
        AwaitWindow();
        windows.Click("blue_button");
        windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == name && windows.Manager.isStill);
        if (page != null) Assert.True(windows.Find(page).active);
    }

    /// <summary>Whoever presses Escape while his farmer cheers wants to get on.</summary>
    [Fact]
    public void NobodyIsAskedWhetherHeLeavesTheScene()
    {
        // Pressed while the scene runs and its window isn't there yet. No question may open, and
        // the level window still has to come.
        GameContext.apiManager.platform.handleBackButtonClick();
        Assert.False(windows.Manager.isAnyAskedFor);
        AwaitWindow();
    }

    /// <summary>Its layout is lost, or Escape calls it off while it loads.</summary>
    [Fact]
    public void TheFarmIsBackThoughTheWindowNeverCame()
    {
        // Waits only until the window is asked for, not until it is open, because callOffOpening
        // has to meet it on the way. The level counts all the same.
        windows.Farm.Settle(() => windows.Manager.openedOrOpeningWindowNames.Contains("LevelUpWindow"));
        windows.Manager.callOffOpening();
        Assert.Equal((false, true), State);
        Assert.Equal(2, Levels.player.level);
    }

    /// <summary>Whoever closed the game in the middle of it has seen nothing yet when it begins again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatBeganWithTheFarmEndsAtTheFarmer(bool isGarland)
    {
        Levels.onReload();
        windows.Farm.Answer("<heroes><farmer id='100000' farm_id='farm1' x='40' y='70'/></heroes>");
        windows.Farm.Settle(() => GameContext.gameManager.locationManager.currentLocation.backgroundModel != null);
        var camera = GameContext.world.controller.camera;
        // The corner at (1, 1) is far from the farmer at (40, 70), so the final check can't pass
        // just because the camera stayed where it was.
        camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(1, 0, 1)), 0, helpZoomIndex: 4);
        CameraScenes.instance.onArrival();
        if (isGarland)
        {
            // Without experience there is no level to gain, so the scene is begun by hand here,
            // with an empty callback, and ended by hand too.
            Levels.player.exp = 0;
            Levels.checkOnLevelUp();
            var garland = new LevelUpScene(() => { });
            garland.beginWhen(true);
            Assert.True(garland.isOn);
            windows.Farm.Run(2); // so long he is looked at from near
            garland.end();
        }
        else
        {
            Levels.checkOnLevelUp();
            windows.Farm.Run(2);
            Levels.endScene();
        }
        windows.Farm.Run(1);
        Assert.False(CameraScenes.instance.isOn);
        var centre = camera.getCurrentWorldCenterPosition();
        Assert.Equal((40, 70), (centre.x, centre.z), (a, b) => Math.Abs(a.x - b.x) < 3 && Math.Abs(a.z - b.z) < 3);
    }

    [Fact]
    public void AReloadInTheMiddleLetsItBeginAnew()
    {
        Levels.onReload();
        Assert.Equal((false, true), State);
        // Four seconds give the dropped run time to open its window late, which it must not do.
        // The level wasn't counted by the reload, so the next check can begin the scene again.
        windows.Farm.Run(4);
        Assert.Null(windows.Manager.activeWindow);
        Levels.checkOnLevelUp();
        AwaitWindow();
    }

    [Fact]
    public void AFilmIsOfferedOncePerLevel()
    {
        // Put in place before the window opens, as the window shows its film button by what this
        // manager answers. While the film is on offer the blue button is hidden; once it has been
        // seen the two change places.
        GameContext.gameManager.rewardedVideoManager = films;
        AwaitWindow();
        Assert.False(windows.Find("blue_button").active);
        windows.Click("VideoButton");
        Assert.Equal("level_up", films.Shown);
        Assert.Equal((true, false), (windows.Find("blue_button").active, windows.Find("VideoButton").active));
    }

    /// <summary>
    /// Claims that a film is there for whatever is asked, notes the trigger and reports success
    /// within the same call, so the test needn't wait after its click. Failure and "nothing shown"
    /// are not played here.
    /// </summary>
    private sealed class Films : RewardedVideoManager
    {
        public string? Shown { get; private set; }
        public override bool isAnyAdvAvailable => true;
        public override bool adIsAvailableAndConfigAllows(Json? config, string key) => true;

        public override void viewAd(string trigger, Action? onSuccess, Action? onFail, int targetId = -1, Action? onNothing = null)
        {
            Shown = trigger;
            onSuccess?.Invoke();
        }

        public override void loadState(GameAction action)
        {
        }
    }
}
