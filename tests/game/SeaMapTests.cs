using larkmoor.managers;

namespace larkmoor.tests;

/// <summary>What a tap on an island of the map leads to.</summary>
public sealed class SeaMapTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public SeaMapTests()
    {
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        windows.Farm.Manager.userManager.player.level = 9;
    }

    public void Dispose() => windows.Dispose();

    /// <param name="island">What the settings say of the only island on the route.</param>
    private string Tap(string island, string other = "{}")
    {
        GameContext.dynamicConfig.gameSettings["kelvarn_locations_config"] = Json.parse($$"""
            { "default_name_bg_image_title": "gui_locations_map/name_plate.png", "location": { "0": { "next_location": 2 }, "2": {{island}}, "4": {{other}} } }
            """);
        windows.Open(LarkmoorWindowProvider.LocationMapWindow);
        windows.Click("LocationMapBigIcon1");
        return windows.Top.windowName;
    }

    [Theory]
    [InlineData("{}", "{}", "LocationWindowGoHome")]
    [InlineData("""{ "required_level": 10 }""", "{}", "AvatarMessageWindow")]
    [InlineData("""{ "required_tasks": [3] }""", "{}", "AvatarMessageWindow")]
    [InlineData("""{ "close_location": 4, "required_location": 4 }""", "{}", "LocationCloseWindow")]
    [InlineData("""{ "close_location": 4, "required_location": 4 }""", """{ "dont_close_this_location": true }""", "LocationWindowGoHome")]
    [InlineData("""{ "close_location": 4 }""", "{}", "LocationWindowGoHome")] // there is none that could close
    public void AnIslandOpensOrSaysWhyNot(string island, string other, string expected) => Assert.Equal(expected, Tap(island, other));

    [Fact]
    public void WhoTravelsOnClosesTheIslandBehindHim()
    {
        Tap("""{ "close_location": 4, "required_location": 4 }""", """{ "time_for_close": "2d" }""");
        Assert.Contains("2d", windows.Text("Description"));
        windows.Click("OkButton");
        Assert.Equal(LarkmoorWindowProvider.LocationWindowGoHome, windows.Top.windowName);
        Assert.Equal([4], LarkmoorGameManager.instance.places.locationsClosed.Keys);
    }
}
