/*
 * Tests the panels round the farm: the offers on the right, the counters above, and the buttons
 * and barn messages below. The constructor goes home, gives the farm an empty field and waits
 * until the offers panel is ready. Offer tests feed that panel with sources, which write their
 * name into a shared field when their window is opened, so a click tells which offer is on top.
 * The other bars are made on demand by Bar, which returns them loaded.
 */
using engine.core.managers.ads;
using engine.core.managers.payments;
using engine.core.managers.shop;
using engine.core.ui.panel.bases;
using engine.core.ui.utils;
using larkmoor.businesslogic.energy.controllers;
using larkmoor.ui.panel;
using tamvik;

namespace larkmoor.tests;

/// <summary>What stands round the farm, and what it says of the moment.</summary>
public sealed class HudTests : IDisposable
{
    private readonly FarmWindows windows = new();
    private readonly GuiRightPanel offers = new();
    private string opened = "";

    public HudTests()
    {
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        // The view joins the screen before loading starts, and no test may add offers until the
        // panel is initialized.
        UIContext.gui.addChild(offers.view);
        offers.load();
        windows.Farm.Settle(() => offers.isInitialized);
    }

    public void Dispose() => windows.Dispose();

    /// <summary>By the window that a click on the top one opens.</summary>
    private string TopOffer()
    {
        // Emptied first, so a missing icon or a click that opens nothing gives an empty string and
        // not the previous answer.
        opened = "";
        if (offers.view.findChildByName("OfferIcon0") is { } icon) windows.Click(icon.findChildByName("icon_anchor")!);
        return opened;
    }

    private Source Offer(string name, bool first = false, bool sells = true, string? cost = null)
    {
        // The item comes from the shop, and its meta is written on every call, also with the
        // defaults. A second Offer of the same name therefore overwrites the place and cost set by
        // the first. With sells false the source carries no item at all.
        var item = GameContext.gameManager.gameShopManager!.getShopItemByName(name)!;
        (item.meta.firstPlace, item.meta.paymentCost) = (first, cost);
        return new(name, sells ? item : null, this);
    }

    private sealed class Source(string offer, IShopItem? item, HudTests test) : IWindowLinkedObject
    {
        public string name => offer;
        /// <summary>
        /// A new SpecialOfferItem is built at each reading, so nothing may rely on its identity.
        /// </summary>
        public IEnumerable<SpecialOfferItem> itemsData => [new(this, "", null, "", "", item)];
        public void openWindow(object? data) => test.opened = offer;
    }

    [Theory]
    [InlineData(1, false)] // there the farm can be tapped
    [InlineData(2, true)]
    public void OffersTakeTheRoomThatTheyNeed(int count, bool takesTapsBelowTheFirst)
    {
        foreach (string name in new[] { "tent", "flags" }.Take(count)) offers.addDataSource(Offer(name));
        offers.refreshOffersPanel();
        windows.Farm.Settle(() => TopOffer() == "tent");
        var first = offers.view.findChildByName("OfferIcon0")!.getWorldPosition();
        var canvas = TamvikContext.canvas;
        // World positions count from the bottom and pointer positions from the top, so y is
        // flipped before going 120 units down. On a canvas 1080 pixels high, with an icon at 900
        // and one pixel per unit, the tap lands at 1080 - 900 + 120 = 300.
        var below = new Vector2(first.x, canvas.Pixels.Y - first.y + 120 * canvas.PixelsPerUnit);
        Assert.Equal(takesTapsBelowTheFirst, new EventRouter(canvas, new App()).Take(new(InputKind.PointerDown) { Position = below }));
    }

    [Fact]
    public void TheDearerPackStandsFirst()
    {
        StaticConfig.useSettings(Json.obj(("standInPayments", "true"))); // or nothing has a price
        GameContext.apiManager.platform.initPayments(null, null);
        // The dearest is added second, so its place at the top can't come from the order of
        // adding.
        foreach (var offer in new[] { Offer("balloons", cost: "cost1"), Offer("tent", cost: "cost3"), Offer("flags", cost: "cost2") }) offers.addDataSource(offer);
        offers.refreshOffersPanel();
        // The condition has a side effect: each check clicks the top icon, if there is one.
        windows.Farm.Settle(() => TopOffer() != "");
        Assert.Equal("tent", TopOffer());
        windows.Farm.Run(63);
        Assert.Equal("balloons", TopOffer());
    }

    [Theory]
    [InlineData(false, false, "balloons", "tent")]
    [InlineData(true, false, "flags", "flags")] // what comes first stays first
    [InlineData(false, true, "tent", "flags")] // what is no single thing stands before the goods, until it has had its turn
    public void OffersTakeTurnsAtTheTop(bool flagsFirst, bool tentSellsNothing, string top, string later)
    {
        // Balloons come twice on purpose. With no preference they are on top, though added last,
        // and tent follows after the run.
        foreach (var offer in new[] { Offer("tent", sells: !tentSellsNothing), Offer("flags", flagsFirst), Offer("balloons"), Offer("balloons") }) offers.addDataSource(offer);
        offers.refreshOffersPanel();
        windows.Farm.Settle(() => TopOffer() == top);
        windows.Farm.Run(63);
        Assert.Equal(later, TopOffer());
    }

    /// <summary>It trembles for itself, and with the others when they take turns.</summary>
    [Fact]
    public void AnOfferThatTremblesStaysWhereItIs()
    {
        offers.addDataSource(Offer("flags", first: true));
        offers.refreshOffersPanel();
        windows.Farm.Settle(() => TopOffer() != "");
        float place = left();
        // Any shift left behind by a round would add up: 240 rounds of 60.5 seconds make about
        // four hours.
        for (int i = 0; i < 4 * 60; i++)
        {
            run(60.5f);
            offers.refreshOffersPanel();
        }
        run(3); // what still trembles comes to rest
        Assert.Equal(place, left(), .01f);

        float left() => offers.view.findChildByName("icon_anchor")!.getWorldPosition().x;

        void run(float seconds)
        {
            // Small frames are needed to play the trembling: 60.5 seconds take 242 frames of a
            // quarter second.
            for (float gone = 0; gone < seconds; gone += .25f) windows.Farm.Frame(.25f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnOfferAppearsWhenThePlayerCanPayForIt(bool withFilm)
    {
        // The value is thrown away; the access alone matters, as it brings the ticker into being.
        _ = GameTicker.instance;
        var player = GameContext.gameManager.userManager.player;
        (player.level, player.game_coins) = (9, 1);
        var shop = GameContext.gameManager.gameShopManager!;
        // The clock gives milliseconds and this field wants seconds, so it lies 3600 seconds, one
        // hour, ahead.
        shop.getShopItemByName("tent")!.loadItemInfo(Json.parse($$"""{"ios": 1, "ota": {{GameRoot.current.clock.milliseconds / 1000 + 3600}}}"""));
        offers.addDataSource(shop);
        offers.refreshOffersPanel();
        windows.Farm.Run(.2);
        // One coin isn't enough, so no icon may be there yet. This makes the later appearance the
        // effect of the change below.
        Assert.Null(offers.view.findChildByName("icon_anchor"));
        // The film case leaves the single coin as it is, so the offer must come through the
        // advertisement alone.
        if (withFilm)
            (GameContext.gameManager.rewardedVideoManager, shop.getShopItemByName("tent")!.meta.canGetForAds) = (new Films(), true);
        else
            player.game_coins = 5000;
        // The offers panel isn't refreshed by hand here; this general update has to bring the
        // icon.
        offers.updateGuiPanelsOnAction();
        windows.Farm.Settle(() => offers.view.findChildByName("icon_anchor") != null);
    }

    [Fact]
    public void APackStandsWhereTheServerPutsIt()
    {
        var pack = PaymentSet.ofStored("tent", Json.parse("""{"psopt": 1}"""));
        var offer = new SpecialOfferItem(GameContext.gameManager.gameShopManager!, "", null, "", "", pack);
        Assert.Equal((int)HUDPanel.OfferPanelType.TopPanel, offer.offerPanelType);
    }

    /// <summary>Its pictures may come after the last change of the screen.</summary>
    [Fact]
    public void ABarThatComesLateStandsAtTheEdgeOfTheScreen()
    {
        // The size is changed before the bar exists, so the bar has to find the edge without
        // hearing of a change.
        windows.Farm.Resize(1920, 1080);
        windows.Farm.Frame();
        var bar = Bar<GuiBottomFirClicker>();
        var row = bar.view.findChildByName("panel")!;
        // The position is the middle of the row, so half its height in pixels is taken off to get
        // its lower edge. A row 100 pixels high must have its middle at 50, give or take one
        // pixel.
        Assert.Equal(0, row.getWorldPosition().y - row.height / 2 * TamvikContext.canvas.PixelsPerUnit, 1f);
    }

    /// <summary>
    /// Attaches, loads and waits, in this order; callers may look up children by name as soon as it
    /// returns.
    /// </summary>
    private T Bar<T>() where T : HUDPanel, new()
    {
        var bar = new T();
        UIContext.gui.addChild(bar.view);
        bar.load();
        windows.Farm.Settle(() => bar.isInitialized);
        return bar;
    }

    [Fact]
    public void WarmthAndVipPointsHaveTheirPlaces()
    {
        var bar = Bar<GuiTopPanel>();
        Assert.Equal("vip_level_icon", bar.dropTarget("vip_exp")?.name);
        Assert.Equal("vip_level_icon", bar.dropTarget("vip_level")?.name);
        var scarf = ObjectManager.getMetaByName("bench")!;
        (scarf.shopDepartment, scarf.shopSubDepartment) = ("warm", "common");
        var button = bar.view.findChildByName("AddWarmBtn")!;
        // The handler is called directly, without a pointer event, so this doesn't prove that the
        // button can be hit.
        ButtonHelper.getButton(button)!.onClick!(button, 0, 0);
        windows.Farm.Settle(() => windows.Manager.activeWindow != null);
        Assert.Equal("MiniMarketWindow", windows.Top.windowName);
    }

    [Fact]
    public void ACounterThatIsOutOfSightSaysNothing()
    {
        var bar = Bar<GuiTopPanel>();
        // The first value gives the second something to differ from. Going from 5 to 6 would show
        // a gain if this counter were in sight.
        bar.updateWarmPanel(5, 100);
        bar.updateWarmPanel(6, 100);
        Assert.Empty(UIContext.drop2d.children);
        bar.updateCoins(5);
        bar.updateCoins(6);
        // One child for two calls: the step from 5 to 6 is shown, and the first value is not.
        Assert.Single(UIContext.drop2d.children);
        bar.view.active = false; // as while a new level is cheered
        bar.updatePremiumCurrency(5);
        bar.updatePremiumCurrency(6);
        // Still the one from the coins, as the hidden bar has added nothing.
        Assert.Single(UIContext.drop2d.children);
        Assert.Empty(UIContext.staticsGui.children); // over windows
    }

    [Fact]
    public void WhatAFarmBringsAlongIsNoGain()
    {
        var bar = Bar<GuiTopPanel>();
        (GameContext.gameManager.userManager.player.level, EnergyManager.instance.energy) = (1, 30);
        bar.updateGuiPanelsOnAction();
        Assert.Empty(UIContext.drop2d.children);
        // Going from 30 to 29 is a loss, and it is shown as well; only the first update after
        // arriving is silent.
        EnergyManager.instance.energy--;
        bar.updateGuiPanelsOnAction();
        Assert.Single(UIContext.drop2d.children);
    }

    /// <summary>What flies there never counted.</summary>
    [Fact]
    public void AtTheLastLevelNoExperienceIsLost()
    {
        windows.Farm.Answer("<field><cow id='7' x='30' y='20'/></field>");
        var bar = Bar<GuiTopPanel>();
        var (player, levels) = (GameContext.gameManager.userManager.player, GameContext.gameManager.levelUpManager!);
        (player.level, player.exp) = (levels.maxLevel + 1, levels.maxUserExp);
        bar.updateGuiPanelsOnAction();
        GameContext.gameManager.dropManager!.loadState(new Told("")
        {
            target = GameContext.world.objects.getById(7), urlVars = new("no_drop", "True"), rewards = [new(ObjectManager.getMetaByName("exp"), 5, 1)],
        });
        bar.updateGuiPanelsOnAction();
        Assert.Empty(UIContext.drop2d.children);
    }

    private sealed class Tide : GameFeature
    {
        public int Boats { get; set; } = 3;

        /// <summary>
        /// Both badge functions are asked when the badge is drawn, so a changed Boats shows after
        /// updateBadges. The sign stands in when the news is zero: 3 gives "3", 0 gives "!".
        /// </summary>
        public override void fill(GameFeatures book) =>
            book.button(new HudButton("TideButton", "LetterWindow") { icon = "icon_mail", hint = "hudMail", news = () => Boats, sign = () => "!" });
    }

    /// <summary>Its place in the drawer, its badge and the arrow of goals come by themselves.</summary>
    [Fact]
    public void AFeatureHasAButtonInOneLine()
    {
        var tide = new Tide();
        // The feature has to be in the book before the bar is made, since the bar gets its button
        // from there.
        GameFeatures.instance.add(tide);
        GameContext.gameManager.userManager.player.level = 1;
        var bar = Bar<GuiBottomPanelHome>();
        bar.updateBadges();
        bar.accentOn("TideButton");
        var button = bar.view.findChildByName("TideButton")!;
        var badge = (ITextFieldZephObject)button.findChildByName("menu_badge_text")!;
        Assert.Equal((true, true, "3"), (button.active, bar.isPointing, badge.text));
        tide.Boats = 0;
        bar.updateBadges();
        Assert.Equal("!", badge.text);
        windows.Click(button);
        windows.Farm.Settle(() => windows.Manager.activeWindow?.windowName == "LetterWindow");
    }

    /// <summary>So it lies beneath windows, and goes where the button goes.</summary>
    [Fact]
    public void TheArrowBelongsToWhatItPointsAt()
    {
        var bar = Bar<GuiBottomPanelHome>();
        bar.accentOnFriendsButton();
        // While the drawer is folded, the friends button can't be pointed at, so the arrow hangs
        // on the button that unfolds it.
        Assert.NotNull(bar.expandFriendsPanelButtonView!.findChildByName("GuiBottomHelpPointArrowRoot"));
        windows.Click(bar.expandFriendsPanelButtonView);
        Assert.False(bar.isPointing);
        bar.accentOnFriendsButton();
        // The click has unfolded the drawer and ended the first arrow, so the same call now puts
        // one inside the drawer.
        Assert.NotNull(bar.unfolded!.findChildByName("GuiBottomHelpPointArrowRoot"));
    }

    /// <summary>The end of the former arrow comes all the same.</summary>
    [Fact]
    public void WhoIsShownTheBookAnewSeesTheArrow()
    {
        GameContext.gameManager.userManager.player.level = 1;
        var bar = Bar<GuiTopPanel>();
        bar.showTasksIcon();
        bar.accentOnQuestBookButton(waitForOpen: false);
        bar.accentOnQuestBookButton(waitForOpen: true);
        // Long enough for the end of the first arrow to arrive; it must not take away the second.
        windows.Farm.Run(1.5);
        Assert.True(bar.isPointing);
    }

    [Fact]
    public void WhatArrivesInTheBarnIsSummedUpBesideIt()
    {
        var bar = Bar<GuiBottomPanelHome>();
        // Wheat comes as 3 and 2 and is summed to 5 in its first place, Milk follows with 1, and
        // Egg with 0 gets no line.
        foreach (var (item, quantity) in new[] { ("Wheat", 3), ("Milk", 1), ("Wheat", 2), ("Egg", 0) }) bar.collectStorageDrop(item, quantity);
        windows.Farm.Settle(() => bar.view.findChildByName("generatedField") is ITextFieldZephObject { text: "+5 Wheat\n+1 Milk\n" });
        // Once the message has gone its sums are forgotten, so the next wheat reads +1 and not +6.
        windows.Farm.Settle(() => !bar.view.findChildByName("StorageDropCollectorRoot")!.active);
        bar.collectStorageDrop("Wheat", 1);
        Assert.Equal("+1 Wheat\n", ((ITextFieldZephObject)bar.view.findChildByName("generatedField")!).text);
    }

    private sealed class Films : RewardedVideoManager
    {
        public override bool getAdIsAvailable(bool interstitial) => true;

        /// <summary>
        /// Left empty, so no action changes these films and they stay available.
        /// </summary>
        public override void loadState(GameAction action)
        {
        }
    }
}
