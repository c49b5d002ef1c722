using engine.core;
using larkmoor.businesslogic.shipment.controllers;
using larkmoor.ui.windows;

namespace larkmoor.tests;

/// <summary>What pirates leave behind.</summary>
public sealed class PirateTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public PirateTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
    }

    public void Dispose() => windows.Dispose();

    /// <summary>Several chests were opened before the first was looked at. Each is shown, one after the other, and each is paid once.</summary>
    [Fact]
    public void OpenedChestsWaitForEachOther()
    {
        ShipmentManager.instance.loadState(new Told("""<shipment_manager_data value='{"cpra":{"pirate_locket":1},"cpran":[{"pirate_locket":20},{"pirate_locket":300}]}'/>"""));
        var shown = new List<string>();
        for (int chest = 0; chest < 3; chest++)
        {
            windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == LarkmoorWindowProvider.VisitFriendBonusWindow && windows.Manager.isStill);
            shown.Add(windows.Text("panel_bg/reward_quantity_text"));
            windows.Click("green_button");
        }
        windows.Farm.Settle(() => windows.Manager.activeWindow == null);
        Assert.Equal(["+1", "+20", "+300"], shown);
        Assert.Equal(321, windows.Farm.Manager.storageManager.getItemQuantity(30123));
    }
}
