/*
 * Opens the windows of the winter park on a played farm and reads from their elements what is
 * shown and what can be clicked. GoToPark answers the client with the park as its location, and
 * most window tests call it before they open anything, since the place decides what a window
 * offers. Changes to an item's data are made before its window opens. The arithmetic behind
 * bonuses, dots and bars is checked without any window.
 */
using engine.core.rules.park;
using engine.core.ui.controls.paginator;
using engine.core.ui.utils;
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.managers.location;

namespace larkmoor.tests;

/// <summary>What the windows of the winter park show, and what they let one do.</summary>
public sealed class ParkLifeTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public ParkLifeTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
    }

    public void Dispose() => windows.Dispose();

    /// <summary>
    /// The client is moved by an answer as the server would give it, with the place in "cla" and an
    /// empty field.
    /// </summary>
    private void GoToPark() => windows.Farm.Answer($$"""<location_data value='{"cla":{{LarkmoorGameLocations.FIR_TREE_LOCATION_ID}}}'/><field></field>""");

    /// <summary>
    /// From 0 on each step of 5 asks for 5 more orders than the step before did: 5, then 10 more,
    /// then 15 more. For a bonus of 10 that is 5 + 10 + 15 = 30. The -1 stands outside this row and
    /// gives 3.
    /// </summary>
    [Theory]
    [InlineData(-1, 3)]
    [InlineData(0, 5)]
    [InlineData(5, 15)]
    [InlineData(10, 30)]
    [InlineData(15, 50)]
    [InlineData(20, 75)]
    [InlineData(25, 105)]
    [InlineData(30, 140)]
    [InlineData(35, 180)]
    [InlineData(40, 225)]
    public void EachBonusTakesMoreOrders(int bonus, int orders) => Assert.Equal(orders, ParkBoard.ordersForNextBonus(bonus));

    /// <summary>No dot leads beyond the last page, and none to the page of another one.</summary>
    [Theory]
    [InlineData(33, "1 3 4 5 6 8 9")]
    [InlineData(36, "1 3 4 5 6 8 9")]
    [InlineData(40, "1 3 4 5 6 8 9 10")]
    public void ADotLeadsToAPageThatExists(int rows, string pages) =>
        Assert.Equal(pages, string.Join(' ', new PageDots(rows, 4, 8).starts(4).Select(start => start / 4 + 1)));

    /// <summary>
    /// The bar covers only the way from the step before to this one: (30 - 10) / (50 - 10) = 0.5.
    /// Below its start it would be negative and is held at 0, and beyond its end, 60 / 40, it is
    /// held at 1. If both steps are equal there is nothing to divide by, and it counts as full.
    /// </summary>
    [Theory]
    [InlineData(30, 50, 10, 0.5f)]
    [InlineData(0, 50, 10, 0)] // it begins below the step before
    [InlineData(10, 10, 10, 1)] // as much as the step before
    [InlineData(70, 50, 10, 1)]
    public void ABarIsNeverLessThanEmptyNorMoreThanFull(int current, int required, int before, float share) =>
        Assert.Equal(share, FirAchievementStage.shareOf(current, required, 0, before, isCounting: true));

    /// <summary>Each show begins with what has come. Whoever waits for something is looked for once, and then anybody can be.</summary>
    [Fact]
    public void AGiftLeadsToItsSender()
    {
        GoToPark();
        var mail = (FirMailWindow)windows.Open(LarkmoorWindowProvider.FirMailWIndow);
        var friend = GameUser.get("farm2", new SocialProfile("friend", SocialPlatform.NONE) { fullName = "Juniper Moss" });
        windows.Find("tabAnchor/FirTabsIcon1");
        mail.openSendTab(friend);
        Assert.Equal((false, true), (windows.Find("receivePart").active, windows.Find("sendFreeGiftTab").active));
        Assert.True(windows.Find("tabAnchor/FirTabsIcon1/win_tabs_select").active);
        Assert.Equal("Juniper Moss", windows.Text("text_input/TextInput"));
        ((ITextFieldZephObject)windows.Find("text_input/TextInput")).text = "Li";
        // Drawing the window anew must keep what was typed. The sender's name is put in once, when
        // the tab is opened for him.
        windows.Manager.refreshOpened();
        Assert.Equal("Li", windows.Text("text_input/TextInput"));
        mail.closeWindow();
        windows.Rest();
        // The window is opened without a friend this time, and has to show the gifts received, not
        // the tab it was closed on.
        windows.Open(LarkmoorWindowProvider.FirMailWIndow);
        Assert.Equal((true, false), (windows.Find("receivePart").active, windows.Find("sendFreeGiftTab").active));
    }

    /// <summary>Messages put on a scarf, and take it off again at home.</summary>
    [Fact]
    public void WhoSpeaksInTheParkIsDressedForIt()
    {
        // The places are gone through one by one while the text is joined: the farm, the park, the
        // farm again. The last one shows that the scarf doesn't stay on.
        Assert.Equal("False True False", string.Join(' ', new[] { 0, LarkmoorGameLocations.FIR_TREE_LOCATION_ID, 0 }.Select(place =>
        {
            windows.Farm.Answer($$"""<location_data value='{"cla":{{place}}}'/><field></field>""");
            MessageBoxUtil.showMessage("It snows.");
            windows.Rest();
            bool isDressed = windows.Top.loadedView.findChildByName("Scarf") != null;
            Assert.Equal("It snows.", windows.Text("TextDescription"));
            // Each message is closed and settled before the next place, so that Top can't be the
            // one from before.
            windows.Top.closeWindow();
            windows.Rest();
            return isDressed;
        })));
    }

    /// <summary>Coins are to be had at home. What a later level opens stands behind what can be had.</summary>
    [Fact]
    public void TheParksShopHasItsOwnShelves()
    {
        GoToPark();
        windows.Farm.Manager.userManager.player.level = 22;
        var decor = GameContext.gameManager.gameShopManager!.getShopItemsByDepartments("decor");
        // Puts the last item on a shelf for coins, so the missing tab isn't due to an empty shelf.
        decor[^1].meta.shopSubDepartment = "coins";
        // Asks for level 40 where the player has 22, which gives the first item a resError. It
        // would otherwise stand at the front.
        decor[0].meta.objectStates[0]["drop"]["create"][0]["items"][0].set("level", Json.obj(("min_quantity", -40)));
        var shop = (FirGameShopWindow)windows.Open(LarkmoorWindowProvider.FirGameShopWindow, new() { ["department"] = "decor" });
        Assert.Null(shop.getSubTabByName("coins"));
        Assert.NotNull(shop.getSubTabByName(decor[0].shopSubDepartment!));
        var sorted = ShopShelf.sortOpenFirst(decor);
        // Skipping the open items leaves all from the first closed one on. The closed item has to
        // be in that rest, and no open one may follow.
        Assert.Contains(decor[0], sorted.SkipWhile(item => item.resError is null));
        Assert.DoesNotContain(sorted.SkipWhile(item => item.resError is null), item => item.resError is null);
    }

    /// <summary>The farm's buildings stay on the farm.</summary>
    [Theory]
    [InlineData("flower_pot_1", "0", false)]
    [InlineData("flower_pot_1", "0,14", true)]
    public void OnlyWhatBelongsToTheParkCanBeSetUpThere(string item, string places, bool canStand)
    {
        // The item is made to belong to the farm alone or to the farm and place 14. Only in the
        // second case may its button for taking it out be there.
        var kind = ObjectManager.getMetaByName(item)!;
        (kind.availableOnLocations, kind.freeTripFrom) = (places, "");
        GoToPark();
        windows.Farm.Manager.shedManager!.addItemToShed(kind, 1);
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.FirStorageWindow);
        Assert.Equal(canStand, windows.Find("FirUniversalStorageWindowIcon0/TakeButton").active);
    }

    /// <summary>Thirty a day, and no more than there is.</summary>
    [Theory]
    [InlineData(5, 10, 3)]
    [InlineData(2, 1, 2)]
    public void AParcelIsNoLargerThanThePostCarries(int stored, int cost, int most)
    {
        // The lower of two limits counts. At a cost of 10, thirty a day allow 3 of the 5 stored.
        // At a cost of 1 they would allow 30, but only 2 are there.
        var ribbon = ObjectManager.getMetaByName("fir_ribbon")!;
        ribbon.sendGiftCost = cost;
        GoToPark();
        windows.Farm.Manager.storageManager.addItemToStorage(ribbon, stored);
        LarkmoorGiftManager.instance.openSendGiftWindow(ribbon, null, false);
        windows.Rest();
        for (int i = 0; i < most; i++)
            windows.Click("ButtonPlusActiveView");
        // At the limit the plus button has to vanish, so that no further click can go beyond it.
        Assert.Equal(($"{most}", false), (windows.Text("GiftedCountTextView"), windows.Find("ButtonPlusActiveView").active));
    }
}
