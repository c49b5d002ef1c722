/*
 * Tells the ShipmentManager about ships and loot as a server would, and checks the boats, windows
 * and payments that follow. The constructor prepares the managers and an empty farm at home. Tell
 * then loads a state directly into the manager, and a test may tell a second state to see what
 * becomes of the first. Orders are brought to their end by calling onTick by hand, and windows are
 * awaited with Settle before they are read or clicked.
 */
using larkmoor.businesslogic.shipment.controllers;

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

    private static ShipmentManager ships => ShipmentManager.instance;

    /// <summary>
    /// The state is JSON within single quotes; other adds whole attributes beside it, such as the
    /// list of ships to be created.
    /// </summary>
    private void Tell(string state, string other = "") => ships.loadState(new Told($"<shipment_manager_data value='{state}' {other}/>"));

    /// <summary>A pirate has much to say, and some players go for a coffee meanwhile.</summary>
    [Fact]
    public void WhoListensForLongKeepsTheNextTrader()
    {
        var settings = ships.config;
        settings["pirate_tutor_chance"] = 100;
        // Both tutor tasks count as completed, and with the chance at 100 above, the pirates come
        // on this very order.
        windows.Farm.Manager.taskManager!.loadState(new Told($"<tasks><task id='{settings.getInt("traders_tutor_last_task")}' completed_at='1'/><task id='{settings.getInt("pirate_tutor_task")}' completed_at='1'/></tasks>"));
        windows.Farm.Manager.storageManager.addItemToStorage(ObjectManager.getMetaById(27003), 5);
        // Seconds, two and a half hours ahead, so the order doesn't run out by itself while the
        // test lasts.
        long later = windows.Farm.Frames.Now / 1000 + 9000;
        Tell($$"""{"os":[{"id":1,"tp":2,"mi":190304,"is":[{"oid":27003,"oiq":5}],"t":{{later}}}]}""");
        var robbed = ships.boatsController.getBoatById("1")!;
        ships.completeOrder(ships.getOrder(1)!, null);
        windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == LarkmoorWindowProvider.AvatarMessageWindow && windows.Manager.isStill);
        Assert.True(robbed.capturedByPirates);

        // The end of the order makes room at the pier while the pirate is still talking. The same
        // id is then told once more, now with a ship to be created.
        ships.getOrder(1)!.onTick();
        windows.Farm.Run(.5);
        Tell($$"""{"os":[{"id":1,"tp":2,"mi":190304,"is":[{"oid":27003,"oiq":5}],"t":{{later}}}]}""", "create_ships='[1]'");
        var next = ships.boatsController.getBoatById("1");
        Assert.NotSame(robbed, next);
        // Clicks the talk through to its end. Whatever is tidied up then must concern the robbed
        // boat and not the one that has taken its id.
        while (windows.Manager.activeWindow != null)
            windows.Click("dialogue_button_blue");
        // NotSame above would pass with null too, and Same below would pass with two nulls, so
        // this line gives both of them their meaning.
        Assert.NotNull(next);
        Assert.Same(next, ships.boatsController.getBoatById("1"));
    }

    /// <summary>Only the window of the ship that leaves closes.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void WhoLooksAtAnotherPierGoesOnLooking(int leaves, bool closes)
    {
        long later = windows.Farm.Frames.Now / 1000 + 9000;
        Tell($$"""{"os":[{"id":0,"tp":1,"mi":190304,"is":[{"oid":27003,"oiq":5}],"t":{{later}}},{"id":1,"tp":2,"mi":190304,"is":[{"oid":27003,"oiq":5}],"t":{{later}}}]}""");
        // The window always shows order 1, while the parameter decides which order goes: with 0 it
        // has to stay open, with 1 it has to close.
        windows.Open("ShipmentOrderWindow", new() { ["order"] = ships.getOrder(1) });
        ships.getOrder(leaves)!.onTick();
        windows.Farm.Run(1);
        windows.Rest();
        // The order is gone in both cases, so a window that stays open doesn't merely mean that
        // nothing has left.
        Assert.Null(ships.getOrder(leaves));
        Assert.Equal(closes, windows.Manager.activeWindow == null);
    }

    /// <summary>Its time is up, and the next one isn't here yet.</summary>
    [Fact]
    public void AShipThatIsAboutToLeaveShowsNoTimeOfAnotherOne()
    {
        long later = windows.Farm.Frames.Now / 1000 + 9000;
        Tell($$"""{"os":[{"id":0,"tp":1,"mi":190304,"is":[{"oid":27003,"oiq":5}]},{"id":1,"tp":2,"mi":190304,"is":[{"oid":27003,"oiq":5}],"t":{{later}}}]}""");
        // Pier 1, which has a time, is opened first and gives the two True. Pier 0, told without
        // one, comes after it and must hide both parts, even though the window before it had shown
        // them.
        Assert.Equal("True True False False", string.Join(' ', new[] { 1, 0 }.SelectMany(pier =>
        {
            windows.Open("ShipmentOrderWindow", new() { ["order"] = ships.getOrder(pier) });
            bool[] seen = [windows.Find("TimerMovie").active, windows.Find("WillLeavePierText").active];
            windows.Top.closeWindow();
            windows.Rest();
            return seen;
        })));
    }

    /// <summary>What the server tells on the way to a neighbour waits until the player is home again: there he could only look at it.</summary>
    [Fact]
    public void NobodyIsPaidOnAFriendsFarm()
    {
        const string loot = """{"cpra":{"pirate_locket":1}}""";
        var users = windows.Farm.Manager.userManager;
        // Makes another farm the one on the scene, so that the player is a guest there when the
        // loot is told.
        users.setupSceneOwnerInfo(GameUser.createNewByFarmId("farm2").farmID);
        Tell(loot);
        windows.Farm.Run(.5);
        Assert.Null(windows.Manager.activeWindow);
        users.setupSceneOwnerInfo(users.player.farmID);
        // The loot is told again after the return, and this time the window has to come.
        Tell(loot);
        windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == LarkmoorWindowProvider.VisitFriendBonusWindow);
    }

    /// <summary>Several chests were opened before the first was looked at. Each is shown, one after the other, and each is paid once.</summary>
    [Fact]
    public void OpenedChestsWaitForEachOther()
    {
        // The first chest stands in one field and the others wait in a list. Each amount has a
        // digit of its own, so the sum shows what went wrong: 20 paid twice would give 341 instead
        // of 321.
        Tell("""{"cpra":{"pirate_locket":1},"cpran":[{"pirate_locket":20},{"pirate_locket":300}]}""");
        var shown = new List<string>();
        for (int chest = 0; chest < 3; chest++)
        {
            // Waits for stillness too, so that the text is read and the button clicked on the
            // window of this chest and not on one still closing.
            windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == LarkmoorWindowProvider.VisitFriendBonusWindow && windows.Manager.isStill);
            shown.Add(windows.Text("panel_bg/reward_quantity_text"));
            windows.Click("green_button");
        }
        windows.Farm.Settle(() => windows.Manager.activeWindow == null);
        Assert.Equal(["+1", "+20", "+300"], shown);
        Assert.Equal(321, windows.Farm.Manager.storageManager.getItemQuantity(30123));
    }
}
