/*
 * Checks the helper window against a live farm game. xUnit builds the class anew for each test, so
 * the constructor prepares fresh windows. Each test then answers with a field, fetches helper 7
 * from the world, opens the window on it and lets the game settle.
 */
namespace larkmoor.tests;

/// <summary>What a helper's window offers.</summary>
public sealed class HelperWindowTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public HelperWindowTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
    }

    public void Dispose() => windows.Dispose();

    [Fact]
    public void WhoseTreeIsGoneCanBeShownAnother()
    {
        windows.Farm.Answer("""<location_data value='{"cla":0}'/><field><woodman_1 id='7' x='40' y='26' state='0' extra_int_data='8'/></field>""");
        var helper = (FactoryHelperBase)windows.Farm.World.objects.getById(7)!;
        windows.Open("FactoryHelperWindow", new() { ["target"] = helper });
        Assert.True(windows.Find("choose_mode").active);
        // Settle waits for the condition, so the helper may lose its missing tree some time after
        // the window has opened.
        windows.Farm.Settle(() => !helper.hasObjectForRemoving);
    }

    [Fact]
    public void TellsTheRightTimeAfterTheComputerHasSlept()
    {
        windows.Farm.Answer("""<location_data value='{"cla":0}'/><field><woodman_1 id='7' x='40' y='26' state='0'/><tree_3 id='8' x='50' y='30' state='1'/></field>""");
        var helper = (FactoryHelperBase)windows.Farm.World.objects.getById(7)!;
        helper.startRemoveWildObject((WildObjectBase)windows.Farm.World.objects.getById(8)!);
        windows.Open("FactoryHelperWindow", new() { ["target"] = helper });
        GameRoot.current.clock.moveBy(TimeSpan.FromMinutes(10));
        // The expected text is computed afresh at each check. The finish time is in milliseconds,
        // hence the division by 1000.
        windows.Farm.Settle(() => windows.Text("product_timer_count") == Date.getFormattedTimeTickString(helper.getFinishStatusTime / 1000 - 1, DateFormattedTimeType.DEFAULT));
    }
}
