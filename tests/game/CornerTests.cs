/*
 * Opens windows of a farm whose season is fixed by a stub, then measures where the season's
 * decorations land. The constructor builds a farm with one mill on an 1800 by 720 screen, and each
 * test opens a window and finds the decoration by name.
 */
using engine.core.managers.seasons;

namespace larkmoor.tests;

/// <summary>What a season hangs up in windows keeps to the corners of the screen, whatever its shape.</summary>
public sealed class CornerTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public CornerTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        // Put in after initManagers and before a window opens, so that the windows ask this stub
        // which decorations to show.
        windows.Farm.Manager.seasonsManager = new Only("Spring");
        windows.Farm.GoHome();
        windows.Farm.Answer("<field><mill id='7' x='30' y='50'/></field>");
        windows.Farm.Resize(1800, 720);
    }

    public void Dispose() => windows.Dispose();

    [Theory]
    [InlineData("GameShopWindow")]
    [InlineData("StorageWindow")]
    [InlineData("FactoryWindow")]
    public void BlossomsHangAtTheEdge(string name)
    {
        windows.Open(name, new() { ["target"] = windows.Farm.World.objects.getById(7) });
        var blossom = windows.Find("SpringSeasonBottomLeftPanel");
        Assert.InRange(blossom.getWorldPosition().x, 0, 200);
    }

    [Fact]
    public void SnowOnATitleStaysThere()
    {
        windows.Farm.Manager.seasonsManager = new Only("Winter");
        windows.Open("GameShopWindow");
        // The ribbon may differ from the close button by 120 in height, no more.
        Assert.Equal(windows.Find("CloseButton").y, windows.Find("WinterSeasonRibbon").y, 120f);
    }

    private sealed class Only(string season) : SeasonsManager
    {
        /// <summary>
        /// Names without "Season" pass; of the others only those naming the season do. Under
        /// "Spring", WinterSeasonRibbon is refused.
        /// </summary>
        public override bool checkSeasonGUI(string name) => !name.Contains("Season", StringComparison.Ordinal) || name.Contains(season, StringComparison.Ordinal);
    }
}
