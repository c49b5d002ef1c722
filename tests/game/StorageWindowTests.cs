using engine.core;
using engine.core.actionProcessor;
using engine.core.gameobject.core;
using larkmoor.actionprocessor;
using larkmoor.managers.location;

namespace larkmoor.tests;

/// <summary>What can be done with goods out of the barn's window.</summary>
public sealed class StorageWindowTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public StorageWindowTests()
    {
        LarkmoorGameActions.init();
        windows.Farm.Manager.initManagers();
    }

    public void Dispose() => windows.Dispose();

    private void Open(string item, int location)
    {
        windows.Farm.Answer($$"""<location_data value='{"cla":{{location}}}'/><field></field>""");
        windows.Farm.Manager.storageManager.addItemToStorage(ObjectManager.getMetaByName(item)!, 2);
        windows.Open("StorageWindow");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void GoodsAreSaidToBeOnTheirWayOnlyWhenTheyAre(bool isTaken)
    {
        ObjectManager.getMetaByName("product_wood")!.freeTripFrom = "all";
        ObjectManager.getMetaByName("product_wood")!.canTrip = false;
        Open("product_wood", LarkmoorGameLocations.FIR_TREE_LOCATION_ID);
        GameActionProcessor.instance.actionsQueue.enable = isTaken;
        windows.Click("StorageWindowItemIcon0/gray_button");
        Assert.Equal(isTaken ? "MessageWindow" : "StorageWindow", windows.Top.windowName);
        Assert.Equal(isTaken ? 0 : 2, windows.Farm.Manager.storageManager.storageCurrentSize);
    }

    [Fact]
    public void AParcelGivesWhatIsInIt()
    {
        Open("box_welcome", 0);
        windows.Click("StorageWindowItemIcon0/green_button_small");
        var storage = windows.Farm.Manager.storageManager;
        Assert.Equal((1, 3), (storage.getItemQuantity(ObjectManager.getMetaByName("box_welcome")!.id), storage.getItemQuantity(ObjectManager.getMetaByName("product_cow_feed")!.id)));
    }
}
