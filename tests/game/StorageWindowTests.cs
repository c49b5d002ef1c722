/*
 * Opens the barn's window on a farm that gets prepared answers, clicks in it and checks what is
 * shown and what is left in the storage. The constructor registers the commands and starts the
 * managers, which has to happen before goods can be added. Several tests change an item's
 * description through ObjectManager.getMetaByName and look it up again later, so they count on
 * getting the same object each time. Windows are opened after the goods are in, either through
 * Open or step by step.
 */
using engine.core.actionProcessor;
using engine.core.ui.controls;
using larkmoor.businesslogic.inventory.views;
using larkmoor.managers.location;

namespace larkmoor.tests;

/// <summary>What can be done with goods out of the barn's window.</summary>
public sealed class StorageWindowTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public StorageWindowTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
    }

    public void Dispose() => windows.Dispose();

    /// <summary>
    /// Moves the player to the location by an answer from the server, puts two pieces of the item
    /// into the storage and opens the window. The tests that count goods rely on these two. In the
    /// text with two dollar signs only doubled braces are filled in, so location 0 gives {"cla":0}.
    /// </summary>
    private void Open(string item, int location)
    {
        windows.Farm.Answer($$"""<location_data value='{"cla":{{location}}}'/><field></field>""");
        windows.Farm.Manager.storageManager.addItemToStorage(ObjectManager.getMetaByName(item)!, 2);
        windows.Open("StorageWindow");
    }

    /// <summary>
    /// The queue decides whether the command is taken. If it is, both pieces leave the barn (2
    /// becomes 0) and a message comes up; if not, the window stays on top and the 2 pieces stay
    /// where they are.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void GoodsAreSaidToBeOnTheirWayOnlyWhenTheyAre(bool isTaken)
    {
        // Makes the wood fit for a trip from anywhere, whatever the content says about it, so that
        // only the queue makes the difference between the two cases.
        ObjectManager.getMetaByName("product_wood")!.freeTripFrom = "all";
        ObjectManager.getMetaByName("product_wood")!.canTrip = false;
        Open("product_wood", LarkmoorGameLocations.FIR_TREE_LOCATION_ID);
        // Switched only now, after the window is open, so that a closed queue meets nothing but
        // the click.
        GameActionProcessor.instance.actionsQueue.enable = isTaken;
        windows.Click("StorageWindowItemIcon0/gray_button");
        Assert.Equal(isTaken ? "MessageWindow" : "StorageWindow", windows.Top.windowName);
        Assert.Equal(isTaken ? 0 : 2, windows.Farm.Manager.storageManager.storageCurrentSize);
    }

    /// <summary>Luck is used where it was found. In the park none works, and so it may go home from there.</summary>
    [Theory]
    [InlineData(0, "purple_button")]
    [InlineData(1, "purple_button")]
    [InlineData(LarkmoorGameLocations.FIR_TREE_LOCATION_ID, "gray_button")]
    public void LuckIsUsedWhereverItWorks(int location, string button)
    {
        Open("energy_max_buff_2", location);
        // Gathers the names of those buttons that are visible and compares the whole list, so both
        // at once, or none, fails as well as the wrong one.
        Assert.Equal([button], from name in new[] { "purple_button", "gray_button" } where windows.Find($"StorageWindowItemIcon0/{name}").active select name);
    }

    /// <summary>A new level, a trip or a failure closes all windows, and nobody has chosen yet.</summary>
    [Fact]
    public void TheChoiceOverAGoodGoesWithItsWindow()
    {
        Open("product_wood", 0);
        windows.Click("StorageWindowItemIcon0");
        // Without this wait the windows could close before the choice has come up, and the last
        // check would hold without proving anything.
        windows.Farm.Settle(() => WishHelpPostGiftControl.control is { active: true, initialized: true });
        windows.Manager.closeAll();
        windows.Rest();
        Assert.False(WishHelpPostGiftControl.control!.active);
    }

    /// <summary>Whoever opens it may have it search, or point at a thing; the next one finds it without either.</summary>
    [Theory]
    [InlineData("search_element", "wheat", 1, false)]
    [InlineData("search_element", "nothing like it", 0, false)]
    [InlineData("itemName", "product_stone", 3, true)]
    [InlineData("itemName", "product_grass", 3, false)] // there is none
    public void ItShowsWhatWasAskedFor(string parameter, string value, int shown, bool isPointedAt)
    {
        foreach (string item in new[] { "wheat", "product_stone", "product_wood" })
        {
            // The description becomes the item's name, so that the result of a search doesn't
            // depend on the language: "wheat" fits one of the three.
            ObjectManager.getMetaByName(item)!.description = item;
            windows.Farm.Manager.storageManager.addItemToStorage(ObjectManager.getMetaByName(item)!, 2);
        }
        windows.Farm.GoHome();
        windows.Open("StorageWindow", new() { [parameter] = value });
        windows.Farm.Run(0.5);
        // The arrow may take some frames to appear, so the farm runs on until it is as expected.
        windows.Farm.Settle(() => hasArrow() == isPointedAt);
        // The text about an empty search has to be visible exactly when no card is: with "nothing
        // like it" that is 0 cards and true.
        Assert.Equal((shown, shown == 0, isPointedAt), (cards(), windows.Find("EmptySearchText").active, hasArrow()));
        windows.Top.closeWindow();
        windows.Farm.Run(2);
        // Opened a second time without parameters: all three goods, no text and no arrow, so
        // neither the search nor the pointing has outlived the first window.
        windows.Open("StorageWindow");
        windows.Farm.Run(0.5);
        Assert.Equal((3, false, false), (cards(), windows.Find("EmptySearchText").active, hasArrow()));

        // Hidden cards remain among the children, so only the active ones are counted.
        int cards() => windows.Find("ItemsAnchor").children[0].children.Count(card => card.active);
        bool hasArrow() => windows.Find("ItemsAnchor").findChildByName("PointArrowRoot") != null;
    }

    /// <summary>The first thing that may be given away, and there the sign for it.</summary>
    [Fact]
    public void ItShowsHowToGiveSomethingAway()
    {
        foreach (string item in new[] { "product_stone", "wheat" })
        {
            // Stone goes in as well but may not be given away, so the arrow has to pass it over
            // and find the wheat.
            ObjectManager.getMetaByName(item)!.giftFromBarn = item == "wheat";
            windows.Farm.Manager.storageManager.addItemToStorage(ObjectManager.getMetaByName(item)!, 2);
        }
        windows.Farm.GoHome();
        windows.Open("StorageWindow", new() { [StorageWindow.SHOW_GIFT] = true });
        var pointer = windows.Find("ItemsAnchor/PointArrowRoot");
        // Both places are read before the farm runs on, because the arrow is gone after that. It
        // has to stand at the height of the sign, give or take 1, and to the left of it.
        var (arrow, sign) = (pointer.getWorldPosition(), pointer.parent!.findChildByName("additional_button_gift_icon")!.getWorldPosition());
        Assert.Equal(sign.y, arrow.y, 1f);
        Assert.True(arrow.x < sign.x);
        windows.Farm.Run(2);
        Assert.Null(windows.Top.loadedView!.findChildByName("PointArrowRoot"));
    }

    /// <summary>What can't be read is passed over, and everything else is there.</summary>
    [Fact]
    public void ABrokenEntryOfAnAnswerHidesNoOther()
    {
        var managers = windows.Farm.Manager;
        // Each block mixes entries that can be read with others whose id is "x" or missing. The
        // quantities 3 and 5 of the broken ones must not be counted, so the storage holds 4 + 2 =
        // 6.
        var answer = new Told("""
            <storage_data all='true'><item id='x' quantity='3'/><item id='20101' quantity='4'/><item quantity='5'/><item id='20102' quantity='2'/></storage_data>
            <shed_data value='{"shed_items": {"x": 1, "24038": 2}}'/>
            <shop_manager_data value='{"it": {"x": {}, "24038": {"bc": 3}}}'/>
            """);
        // All three get the same answer, and each takes its own block out of it.
        foreach (var reader in (IGameUpdatePipeline[])[managers.storageManager, managers.shedManager!, managers.gameShopManager!])
            reader.loadState(answer);
        Assert.Equal((4, 2, 6), (managers.storageManager.getItemQuantity(20101), managers.storageManager.getItemQuantity(20102), managers.storageManager.storageCurrentSize));
        Assert.Equal((2, 3), (managers.shedManager!.countObjectInShed(24038), managers.gameShopManager!.shopItems[24038].currentPseudoCount));
    }

    /// <summary>
    /// Open lays two parcels into the barn and the click opens one: one is left, and three pieces
    /// of cow feed have come out.
    /// </summary>
    [Fact]
    public void AParcelGivesWhatIsInIt()
    {
        Open("box_welcome", 0);
        windows.Click("StorageWindowItemIcon0/green_button_small");
        var storage = windows.Farm.Manager.storageManager;
        Assert.Equal((1, 3), (storage.getItemQuantity(ObjectManager.getMetaByName("box_welcome")!.id), storage.getItemQuantity(ObjectManager.getMetaByName("product_cow_feed")!.id)));
    }
}
