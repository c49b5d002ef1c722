/*
 * Opens the order board and lets the farm go on behind it. Orders come in through
 * OrderManager.loadState as XML with JSON inside; the tests then click, run game time and call
 * refreshOpened, which makes open windows draw themselves anew. Many of them check that such a
 * refresh disturbs nobody, be it an extra window, a bubble, a popup or a clock. The rest look at
 * clocks that must stop, at a question that must close and at the arrows of the list. Times in the
 * orders are absolute server seconds, so they are worked out from the present before the data is
 * loaded.
 */
using engine.core.managers.ads;
using engine.core.timers;
using larkmoor.businesslogic.levelup.controllers;
using larkmoor.businesslogic.orders.controllers;
using larkmoor.businesslogic.orders.views;
using tamvik;

namespace larkmoor.tests;

/// <summary>The board's window while the farm goes on behind it.</summary>
public sealed class OrderWindowTests : IDisposable
{
    private const string MORE = "AdditionalRewardWindow";

    private readonly FarmWindows windows = new();

    public OrderWindowTests()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
    }

    public void Dispose() => windows.Dispose();

    /// <summary>Whatever else happens on the farm, the player reads on until it is too late, or until he looks at another order.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatAQuickOneGetsCanBeReadInPeace(bool looksElsewhere)
    {
        int wheat = ObjectManager.getMetaByName("wheat")!.id, tonic = ObjectManager.getMetaByName("speed_mixture")!.id;
        // The gift ends 20 seconds from now. The three seconds after opening leave it running when
        // it is clicked, and the 25 further below go safely past its end.
        long end = TimeManager.instance.currentServerTimeInSeconds() + 20;
        string goods = $$"""[{"i": {{wheat}}, "c": 2}]""";
        string gifts = $$"""{ "{{tonic}}": { "c": 1, "t": {{end}} } }""";
        var orders = new Told($$"""<order_data value='{ "1": { "id": 1, "items": {{goods}}, "iatr": {{gifts}} }, "2": { "id": 2, "items": {{goods}} } }'/>""");
        OrderManager.instance.loadState(orders);
        var board = (OrderWindow)windows.Open("OrderWindow", new() { ["target"] = null });
        board.ordersPanel.selectedDataIndex = 0;
        windows.Farm.Run(3);
        windows.Click("additionalRewardBackground/blue_button");
        windows.Manager.refreshOpened();
        windows.Rest();
        Assert.Equal(MORE, windows.Top.windowName);
        // The same orders arrive again, as after an answer from the server. The board below must
        // still show the gift of the first order and its clock.
        OrderManager.instance.loadState(orders);
        windows.Manager.refreshOpened();
        Assert.True(board.loadedView!.findChildByName("additionalRewardBackground")!.active);
        Assert.True(board.loadedView.findChildByName("OrderItemIcon0")!.findChildByName("icon_clock_blue")!.active);
        // Two ways lead back to the board: choosing the second order, which has no gift, or
        // letting the time of the gift run out. After either the extra window must be gone.
        if (looksElsewhere)
            board.ordersPanel.selectedDataIndex = 1;
        else
            windows.Farm.Run(25);
        windows.Rest();
        Assert.Equal("OrderWindow", windows.Top.windowName);
    }

    /// <summary>He throws away the order that he was asked about, and no other one that hangs in its place since.</summary>
    [Theory]
    [InlineData("hedda_wagon", true)]
    [InlineData("lantern_captain", false)]
    public void OnlyTheOrderInQuestionIsThrownAway(string customer, bool isStillAsked)
    {
        Tell("hedda_wagon");
        windows.Open("OrderWindow", new() { ["target"] = null });
        windows.Click("tp_red_button_cancel_order");
        Assert.Equal("MessageWindow", windows.Top.windowName);
        // The new order has the same id 1 and hangs in the same place, so just the customer tells
        // whether it is still the one in question. If he is the same, the question must outlive
        // the reload.
        Tell(customer);
        windows.Farm.Run(3);
        Assert.Equal(isStillAsked ? "MessageWindow" : "OrderWindow", windows.Top.windowName);

        static void Tell(string customer) => OrderManager.instance.loadState(new Told(
            $$"""<order_data value='{ "1": { "id": 1, "n": {{ObjectManager.getMetaByName(customer)!.id}}, "items": [{"i": {{ObjectManager.getMetaByName("wheat")!.id}}, "c": 2}] } }'/>"""));
    }

    /// <summary>The board is refreshed at whatever happens on the farm.</summary>
    [Fact]
    public void ACustomerWhoStaysDoesntSayItAgain()
    {
        OrderManager.instance.loadState(new Told(
            $$"""<order_data value='{ "1": { "id": 1, "n": {{ObjectManager.getMetaByName("hedda_wagon")!.id}}, "items": [{"i": {{ObjectManager.getMetaByName("wheat")!.id}}, "c": 2}] } }'/>"""));
        windows.Open("OrderWindow", new() { ["target"] = null });
        windows.Farm.Run(2); // the bubble grows
        windows.Click("tp_red_button_cancel_order");
        windows.Click("grey_button_big");
        windows.Rest();
        windows.Manager.refreshOpened();
        windows.Farm.Run(.1);
        // The bubble has long grown to full size. Had the refresh made it speak anew, it would
        // still be growing a tenth of a second later, with a scale other than 1.
        Assert.Equal(1, windows.Find("didozo_replic_popup").getScale().x);
    }

    /// <summary>Nobody looks at its clocks any more.</summary>
    [Fact]
    public void AClosedBoardCountsNothing()
    {
        int wheat = ObjectManager.getMetaByName("wheat")!.id, tonic = ObjectManager.getMetaByName("speed_mixture")!.id;
        // Ten minutes are far more than the test runs, so a clock can't have stopped because its
        // time was up. When the listeners are gone in the end, closing the window has removed
        // them.
        long end = TimeManager.instance.currentServerTimeInSeconds() + 600;
        OrderManager.instance.loadState(new Told(
            $$"""<order_data value='{ "1": { "id": 1, "items": [{"i": {{wheat}}, "c": 2}], "iatr": { "{{tonic}}": { "c": 1, "t": {{end}} } } } }'/>"""));
        windows.Open("OrderWindow", new() { ["target"] = null });
        windows.Farm.Run(3);
        // Proves that the open board does count, without which the zero at the end would say
        // nothing.
        Assert.NotEqual(0, GlobalCountDownTimer.instance.currentListenersCount);
        windows.Top.closeWindow();
        windows.Farm.Run(8);
        Assert.Equal(0, GlobalCountDownTimer.instance.currentListenersCount);
    }

    /// <summary>The board is refreshed at whatever happens on the farm.</summary>
    [Fact]
    public void ThanksStandStillWhileOneReads()
    {
        var customer = ObjectManager.getMetaByName("hedda_wagon")!;
        var wheat = ObjectManager.getMetaByName("wheat")!;
        LarkmoorLevelUpManager.instance.player.level = 9; // a new one would come between
        // Exactly the two that the order asks for, so it can be delivered at once.
        windows.Farm.Manager.storageManager.addItemToStorage(wheat, 2);
        OrderManager.instance.loadState(new Told($$"""<order_data value='{ "1": { "id": 1, "n": {{customer.id}}, "items": [{"i": {{wheat.id}}, "c": 2}] } }'/>"""));
        windows.Open("OrderWindow", new() { ["target"] = null });
        windows.Click("tp_yellow_button_order");
        var thanks = windows.Find("central_panel_wait/Thanks");
        windows.Farm.Settle(() => thanks.activeInHierarchy);
        windows.Farm.Run(2); // it grows
        for (int i = 0; i < 5; i++)
        {
            // Five refreshes come .2 seconds apart. A thanks that was hidden, or that began to
            // grow again, would show up as inactive or with a scale below 1.
            windows.Manager.refreshOpened();
            windows.Farm.Run(.2);
            Assert.Equal((true, 1f), (thanks.activeInHierarchy, thanks.getScale().x));
        }
    }

    /// <summary>Whoever waits for the next order looks at the clock until it has come, and not at a gap. When none comes, nothing stands there.</summary>
    [Fact]
    public void TheClockStandsThereUntilTheNextOrderHasCome()
    {
        long next = TimeManager.instance.currentServerTimeInSeconds() + 5;
        // An order without items but with a time to refresh is a place that waits for its next
        // order.
        OrderManager.instance.loadState(new Told($$"""<order_data value='{ "1": { "id": 1, "time_to_refresh": {{next}} } }'/>"""));
        long due = OrderManager.instance.ordersData[0].newOrderTime;
        windows.Open("OrderWindow", new() { ["target"] = null });
        IZephObject page = windows.Find("central_panel_wait"), clock = windows.Find("OrderItemIcon0/timer_text");
        // The due time is in milliseconds of the game's clock. The loop goes one second past it,
        // because the next order may take a moment to come and the clock must not leave a gap
        // meanwhile. Three seconds later none has come, and page and clock must be gone.
        for (; GameRoot.current.clock.milliseconds < due + 1000; windows.Farm.Run(.1)) Assert.Equal((true, true), (page.active, clock.active));
        windows.Farm.Run(3);
        Assert.Equal((false, false), (page.active, clock.active));
    }

    /// <summary>The board is refreshed at whatever happens on the farm, and draws its orders anew then.</summary>
    [Theory]
    [InlineData("OrderItemIcon0/OrderItemRewardIcon0/image_holder")]
    [InlineData("OrderDetailRewardItemIcon0/image_holder")]
    public void WhoeverReadsWhatSomethingIsReadsOnUntilItIsGone(string reward)
    {
        int wheat = ObjectManager.getMetaByName("wheat")!.id;
        OrderManager.instance.loadState(new Told($$"""<order_data value='{ "1": { "id": 1, "items": [{"i": {{wheat}}, "c": 2}] } }'/>"""));
        windows.Open("OrderWindow", new() { ["target"] = null });
        windows.PointAt(windows.Find(reward));
        // The popup comes a little after the pointer has stopped, so it gets time to appear before
        // the first refresh.
        windows.Farm.Run(1.5);
        for (int i = 0; i < 5; i++)
        {
            Assert.Contains(UIContext.popups.children, IsSeen);
            windows.Manager.refreshOpened();
            windows.Farm.Run(.1);
        }
        // Hides the thing that is pointed at together with the window, and the popup has to follow
        // within a tenth of a second.
        windows.Top.loadedView!.active = false;
        windows.Farm.Run(.1);
        Assert.DoesNotContain(UIContext.popups.children, IsSeen);

        static bool IsSeen(IZephObject bubble) => bubble.y < 1000; // one that waits is far above the screen
    }

    /// <summary>The board may be refreshed in the last moment, too.</summary>
    [Theory]
    [InlineData(.1f)]
    [InlineData(.4f)]
    [InlineData(.7f)]
    public void WhatMakesAnOrderComeSoonerGoesOnce(float later)
    {
        GameContext.gameManager.rewardedVideoManager = new Films();
        long next = TimeManager.instance.currentServerTimeInSeconds() + 5;
        OrderManager.instance.loadState(new Told($$"""<order_data value='{ "1": { "id": 1, "time_to_refresh": {{next}} } }'/>"""));
        long due = OrderManager.instance.ordersData[0].newOrderTime;
        // This listener starts the shared one-second beat before the board is opened. How long the
        // farm then runs decides where within a second the board joins in: after .1, .4 or .7.
        GlobalCountDownTimer.instance.addMeOnTick(this, static _ => { }); // the shared second has begun before
        windows.Farm.Run(later);
        windows.Open("OrderWindow", new() { ["target"] = null });
        var offer = windows.Find("central_panel_wait/SpeedUpOrderText");
        Assert.True(offer.active);
        windows.Farm.Settle(() => !offer.active);
        // From the moment the offer has gone until a second after the order is due, the board is
        // refreshed every .1 seconds, and none of these refreshes may bring it back.
        for (; GameRoot.current.clock.milliseconds < due + 1000; windows.Farm.Run(.1))
        {
            windows.Manager.refreshOpened();
            Assert.False(offer.active);
        }
    }

    private sealed class Films : RewardedVideoManager
    {
        /// <summary>
        /// Lets a film be had whatever the settings say, since without one the board would have no
        /// reason to offer a speed-up.
        /// </summary>
        public override bool adIsAvailableAndConfigAllows(Json? config, string key) => true;
    }

    /// <summary>An arrow stands there exactly while a piece of an order is hidden on its side.</summary>
    [Theory]
    [InlineData(1024, 768, 8)]
    [InlineData(1280, 720, 8)]
    [InlineData(1600, 900, 8)]
    [InlineData(1920, 1080, 8)]
    [InlineData(1280, 720, 3)]
    public void TheArrowsKnowWhetherOrdersAreHidden(int width, int height, int count)
    {
        int wheat = ObjectManager.getMetaByName("wheat")!.id;
        windows.Farm.Resize(width, height);
        var orders = Enumerable.Range(1, count).Select(place => $$"""
            "{{place}}": { "id": {{place}}, "items": [{"i": {{wheat}}, "c": 2}] }
            """);
        OrderManager.instance.loadState(new Told($$"""<order_data value='{ {{string.Join(", ", orders)}} }'/>"""));
        var list = ((OrderWindow)windows.Open("OrderWindow", new() { ["target"] = null })).ordersPanel;
        IZephObject up = windows.Find("TopArrow/tab_bar_arrow_button_yellow_up1"), down = windows.Find("BottomArrow/tab_bar_arrow_button_yellow_down1");
        Check();
        // The presses are limited by the number of orders, so an arrow that never goes out ends in
        // a failed check and not in an endless loop.
        for (int presses = 0; down.active && presses < count; presses++) Press(down);
        Check();
        Assert.False(down.active);
        for (int presses = 0; up.active && presses < count; presses++) Press(up);
        Check();
        Assert.False(up.active);
        // Small turns stop between two orders, where one is partly cut off, while 9 and -9 run
        // against the ends of the list.
        foreach (float notches in (float[])[-.05f, -.5f, -.3f, -9, .05f, 1, 9, -9])
        {
            windows.Turn(list.view, notches);
            Check();
        }
        // A higher screen has room for more orders, and the arrows have to notice this while the
        // window stays open.
        windows.Farm.Resize(1280, 1100);
        Check();

        void Press(IZephObject arrow)
        {
            windows.Click(arrow);
            windows.Farm.Run(.5);
        }

        void Check()
        {
            windows.Farm.Run(.5);
            var seen = CoverAudit.Pixels((Element)list.view.rawData!);
            // The upper arrow belongs to the first order and the lower one to the last. As y grows
            // upwards, the first is cut when its top is above the list's. Two pixels are allowed
            // for rounding: with the list's top at 500, an order reaching 501 counts as seen and
            // one reaching 503 as hidden.
            Assert.Equal((IsHidden(0, order => order.Max.Y > seen.Max.Y + 2), IsHidden(count - 1, order => order.Min.Y < seen.Min.Y - 2)), (up.active, down.active));
        }

        // An order that has no icon at the moment counts as hidden, because the list need not hold
        // icons for those out of sight. Otherwise its edges decide.
        bool IsHidden(int place, Func<Area, bool> isCut) =>
            list.objectsIcons.Find(icon => icon.iconIndex == place) is not { } order || isCut(CoverAudit.Pixels((Element)order.view.rawData!));
    }
}
