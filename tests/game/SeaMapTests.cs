/*
 * Taps islands on the sea map and checks which window follows, how the pointing arrow moves, and
 * that a journey waits for its land. Tap writes a small route into the shared game settings, opens
 * the map and clicks the second icon; the settings must be there before the map opens. The test of
 * the arrow builds a longer route of its own, and the last one holds back a made-up place to keep
 * the loading window open.
 */
using engine.core.managers.location;
using larkmoor.managers;
using larkmoor.managers.location;

namespace larkmoor.tests;

/// <summary>What a tap on an island of the map leads to.</summary>
public sealed class SeaMapTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public SeaMapTests()
    {
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        // One below the required_level of 10 in the tests, so that island is refused for the
        // level.
        windows.Farm.Manager.userManager.player.level = 9;
    }

    public void Dispose() => windows.Dispose();

    /// <param name="island">What the settings say of the only island on the route.</param>
    private string Tap(string island, string other = "{}")
    {
        // The route runs from 0 to 2. Place 4 is described too, but no next_location leads to it:
        // it is there as the place that may close.
        GameContext.dynamicConfig.gameSettings["kelvarn_locations_config"] = Json.parse($$"""
            { "default_name_bg_image_title": "gui_locations_map/name_plate.png", "location": { "0": { "next_location": 2 }, "2": {{island}}, "4": {{other}} } }
            """);
        windows.Open(LarkmoorWindowProvider.LocationMapWindow);
        // Icons count from 0 along the route, so number 1 is place 2.
        windows.Click("LocationMapBigIcon1");
        return windows.Top.windowName;
    }

    /// <summary>
    /// The warning about closing needs close_location and required_location together. It is left
    /// out when the place to be closed has dont_close_this_location, or when required_location is
    /// missing.
    /// </summary>
    [Theory]
    [InlineData("{}", "{}", "LocationWindowGoHome")]
    [InlineData("""{ "required_level": 10 }""", "{}", "AvatarMessageWindow")]
    [InlineData("""{ "required_tasks": [3] }""", "{}", "AvatarMessageWindow")]
    [InlineData("""{ "close_location": 4, "required_location": 4 }""", "{}", "LocationCloseWindow")]
    [InlineData("""{ "close_location": 4, "required_location": 4 }""", """{ "dont_close_this_location": true }""", "LocationWindowGoHome")]
    [InlineData("""{ "close_location": 4 }""", "{}", "LocationWindowGoHome")] // there is none that could close
    public void AnIslandOpensOrSaysWhyNot(string island, string other, string expected) => Assert.Equal(expected, Tap(island, other));

    /// <summary>Home is where he is, and a tap on it ends the journey; the water beside it doesn't.</summary>
    [Theory]
    [InlineData("RouteAnchor", true)]
    [InlineData("TextLocationNameView", false)]
    [InlineData("IconAnchor", false)]
    public void OpenWaterIsNoIsland(string place, bool isWater)
    {
        windows.Open(LarkmoorWindowProvider.LocationMapWindow);
        var map = windows.Top;
        windows.Click("LocationMapBigIcon0/" + place);
        // The same map still active means that the tap did nothing; a tap on the name or the icon
        // brings another window or none.
        Assert.Equal(isWater, GameContext.windowsManager.activeWindow == map);
    }

    [Fact]
    public void WhoTravelsOnClosesTheIslandBehindHim()
    {
        Tap("""{ "close_location": 4, "required_location": 4 }""", """{ "time_for_close": "2d" }""");
        // The "2d" of the settings is shown with a no-break space between number and unit.
        Assert.Contains("2\u00A0d", windows.Text("Description"));
        windows.Click("OkButton");
        Assert.Equal(LarkmoorWindowProvider.LocationWindowGoHome, windows.Top.windowName);
        // One click both opens the way to the island and closes place 4, and no other.
        Assert.Equal([4], LarkmoorGameManager.instance.places.locationsClosed.Keys);
    }

    /// <summary>It means the island, wherever the player drags the map. When that is out of sight, its icon shows another one.</summary>
    [Fact]
    public void TheArrowGoesWithItsIsland()
    {
        // Home and up to six more places, enough for the map to be turned far away from the first
        // island.
        int[] route = [0, .. GameLocations.LOCATIONS.Select(place => place.id).Where(id => id > 0).Take(6)];
        // Zip pairs each place with the one after it, so the last has no entry and the route ends
        // there.
        GameContext.dynamicConfig.gameSettings["kelvarn_locations_config"] = Json.obj(
            ("default_name_bg_image_title", "gui_locations_map/name_plate.png"), ("location", Json.obj([.. route.Zip(route.Skip(1), (place, next) => ($"{place}", Json.obj(("next_location", next))))])));
        windows.Open(LarkmoorWindowProvider.LocationMapWindow, new() { ["show_location_id"] = route[1] });
        var (arrow, island) = (windows.Find("LocationIconPointArrowRoot"), windows.Find("LocationMapBigIcon1"));
        // The distance between island and arrow is kept from before the turn. After half a notch
        // the island must have moved while the distance stays within 30.
        float place = island.getWorldPosition().x, away = place - arrow.getWorldPosition().x;
        Turn(-.5f);
        Assert.NotEqual(place, island.getWorldPosition().x);
        Assert.Equal(away, island.getWorldPosition().x - arrow.getWorldPosition().x, 30f); // it bounces
        // Far enough to lose sight of the island. Its icon now stands for another one, so only the
        // arrow is looked at.
        Turn(-20);
        Assert.False(arrow.active);

        void Turn(float notches)
        {
            windows.Turn(island, notches);
            windows.Farm.Run(.1);
        }
    }

    /// <summary>A place whose land is on its way for as long as the test wants.</summary>
    private sealed class FarLand() : LarkmoorLocation(77, "far_land", 40, 40, [], [], [])
    {
        /// <summary>
        /// Left empty so that no loading begins and none can finish by itself; the test ends the
        /// wait through Come.
        /// </summary>
        protected override void loadWorldBackModel()
        {
        }

        public void Come() => _backgroundLoading = false;
    }

    [Fact]
    public void NobodyGoesAshoreBeforeThereIsLand()
    {
        var land = new FarLand();
        // The place must be known before the answer that sends the player to 77 arrives.
        GameLocations.LOCATIONS.Add(land);
        windows.Farm.Answer("""<location_data value='{"cla":77}'/>""");
        var sea = windows.Open(LarkmoorWindowProvider.FarmFriendLoaderWindow);
        sea.closeWindow();
        // Two seconds after it was told to close, the window must still be open; it goes only once
        // the land has come.
        windows.Farm.Run(2);
        Assert.True(sea.isOpened);
        land.Come();
        windows.Farm.Settle(() => !sea.isOpened);
    }
}
