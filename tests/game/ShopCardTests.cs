/*
 * Checks shop cards and windows when money, level, limit or time changes between showing a thing
 * and buying it. Most sale tests start with OfferForAMinute, which puts a tent on sale for 60
 * seconds, and let it run out with Pass. A purchase only puts the tent into the hand, and Place
 * then sets it down and counts the tents. The other tests open the shop window and look at its
 * tabs, arrows and card parts. Player and shop are reached through the global GameContext, so a
 * test must go home before it changes them.
 */
using System.Globalization;
using engine.core.managers.shop;
using larkmoor.world.useractions;
using larkmoor.businesslogic.shop.views;

namespace larkmoor.tests;

/// <summary>Between the drawing of a card and the click on it another card, or the clock, may have changed everything.</summary>
public sealed class ShopCardTests : IDisposable
{
    private readonly FarmWindows windows = new();
    /// <summary>
    /// Takes the place of the helper that the shop tells about missing resources, so that a test
    /// can read what was asked for.
    /// </summary>
    private readonly Wants wants = new();

    public void Dispose() => windows.Dispose();

    /// <summary>
    /// The second value reads as needed/owned: 700 coins are wanted while the test leaves 1. Null
    /// means the purchase is refused without telling the helper of a shortage.
    /// </summary>
    [Theory]
    [InlineData("money", "coins 700/1")]
    [InlineData("level", "level 9/1")]
    [InlineData("limit", null)]
    [InlineData("offer", null)]
    public void ACardSellsOnlyWhatCanBeBoughtNow(string lost, string? heard)
    {
        GameContext.enoughResourceInfoHelper = wants;
        var item = OfferForAMinute();
        var player = GameContext.gameManager.userManager.player;
        // Works out the purchase while everything still allows it. The buy below must refuse
        // although this earlier result said yes.
        item.getBuyInfo(1, BuyInfoType.DEFAULT);
        Assert.True(item.canViewInShopNow && item.canBuy());
        switch (lost)
        {
            case "money":
                player.game_coins = 1;
                break;
            case "level":
                player.level = 1;
                break;
            case "limit":
                // The limit of 1 is reached because the new field already holds one tent.
                item.meta.limited = 1;
                windows.Farm.Answer("<field><tent id='1' x='30' y='20'/></field>");
                break;
            case "offer":
                // The offer runs for 60 seconds, so 90 put the clock past its end.
                Pass(90);
                break;
        }
        Assert.False(item.buy(true, 1, false));
        Assert.Equal(heard, wants.Heard.FirstOrDefault());
    }

    /// <summary>Also the first time, when its layout comes after the question.</summary>
    [Fact]
    public void TheArrowLiesOverTheCardThatItPointsAt()
    {
        windows.Farm.GoHome();
        int bench = ObjectManager.getMetaByName("bench")!.id;
        var shop = (GameShopWindow)windows.Open("GameShopWindow", new() { ["itemName"] = "bench" });
        // The card's layout arrives after the window opens, and its children can only be checked
        // once the icon is initialized.
        windows.Farm.Settle(() => shop.getIconByMetaId(bench) is { initialized: true });
        // The last child lies over its siblings, hence the check of the last one and not merely of
        // its presence.
        Assert.Contains("PointArrow", shop.getIconByMetaId(bench)!.view.children.Last().name, StringComparison.Ordinal);
    }

    [Fact]
    public void ADepartmentBeginsWithItsFirstShelfHoweverFarOneWasInTheLast()
    {
        windows.Farm.GoHome();
        GameContext.gameManager.userManager.player.level = 6;
        var shop = (GameShopWindow)windows.Open("GameShopWindow");
        windows.Click("ArrowSmallRight");
        windows.Click("ArrowSmallRight");
        // The two clicks have moved the previous department on. The new one must not take over
        // that position.
        shop.changeTabs("farm", null);
        Assert.NotNull(shop.getSubTabByName("crops"));
    }

    [Fact]
    public void AnArrowOfTheSecondRowLeavesTheShelfAsItIs()
    {
        windows.Farm.GoHome();
        GameContext.gameManager.userManager.player.level = 6;
        var shop = windows.Open("GameShopWindow");
        windows.Click("ArrowSmallRight");
        shop.refreshWindow();
        Assert.False(windows.Find("EmptyShopText").active);
    }

    [Fact]
    public void AtHomeThereAreSeedsAlsoAfterAnIsland()
    {
        // The shop is first opened at another location, then again at home. What it showed there
        // must not decide which tabs exist here.
        windows.Farm.Answer("""<location_data value='{"cla":1}'/>""");
        GameContext.gameManager.userManager.player.level = 16;
        windows.Open("GameShopWindow", new() { ["department"] = "farm" }).closeWindow();
        windows.Rest();
        windows.Farm.GoHome();
        Assert.NotNull(((GameShopWindow)windows.Open("GameShopWindow")).getSubTabByName("crops"));
    }

    /// <param name="price">Reads like "coins -10, level -7 KEY", with the item that opens a lock.</param>
    /// <param name="shown">What the card shows of it.</param>
    /// <param name="limited">How many there may be; one stands already.</param>
    [Theory]
    [InlineData("coins -10", "yellow_button_with_icon")]
    [InlineData("gold -10", "premium_button_with_icon")]
    [InlineData("coins -10, product_wood -9", "search_button_desc_bg")]
    [InlineData("coins -10, level -7", "store_level_paper_bg2 red_lock_icon")]
    [InlineData("coins -10, level -7 speed_mixture", "premium_button_with_icon store_level_paper_bg2 red_lock_icon")]
    [InlineData("coins -10", "store_level_paper_bg TextItemCountLimited", 1)]
    [InlineData("coins -10", "yellow_button_with_icon TextItemCount", 2)]
    public void ACardTellsThePriceOrWhatIsInTheWay(string price, string shown, int limited = 0)
    {
        windows.Farm.GoHome();
        // One bench already stands, so a limit of 1 is used up, while 2 leaves room and the price
        // button stays. The rows without a limit pass 0.
        windows.Farm.Answer("<field><bench id='1' x='30' y='20'/></field>");
        var player = GameContext.gameManager.userManager.player;
        (player.level, player.game_coins) = (3, 0);
        var item = GameContext.gameManager.gameShopManager!.getShopItemByName("bench")!;
        item.meta.limited = limited;
        // Turns each part into a name with a min_quantity, and a third word into its unlocker.
        // From "level -7 speed_mixture" comes level with min_quantity -7 and unlocker
        // speed_mixture.
        var costs = price.Split(", ").Select(cost => cost.Split(' ')).Select(cost =>
            (cost[0], Json.obj([("min_quantity", int.Parse(cost[1], CultureInfo.InvariantCulture)), .. cost.Skip(2).Select(key => ("unlocker", (Json)key))])));
        // Wraps the costs as the create list of the bench's first state, where the shop looks for
        // the price.
        item.meta.objectStates = Json.array(Json.obj(("drop", Json.obj(("create", Json.array(Json.obj(("items", Json.array(Json.obj([.. costs]))))))))));
        var shop = (GameShopWindow)windows.Open("GameShopWindow", new() { ["itemName"] = "bench" });
        windows.Farm.Settle(() => shop.getIconByMetaId(item.id) is { initialized: true });
        var card = shop.getIconByMetaId(item.id)!.loadedView!;
        string[] parts =
        [
            "yellow_button_with_icon", "premium_button_with_icon", "wood_button_with_icon", "green_button", "search_button_desc_bg", "store_level_paper_bg",
            "store_level_paper_bg2", "store_level_paper_bg4", "red_lock_icon", "TextItemCount", "TextItemCountLimited",
        ];
        // The names are joined in the order of the array above, so the expected strings must keep
        // that order. Each part has to exist in the layout, active or not, or the lookup fails.
        Assert.Equal(shown, string.Join(' ', parts.Where(part => card.findChildByName(part)!.active)));
    }

    /// <summary>
    /// Time passes between taking the tent and setting it down: after 0 seconds it is sold, after
    /// 90 the 60-second sale is over and no tent stands.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(90, 0)]
    public void WhatIsInTheHandWhenItsSaleEndsIsNotSold(int seconds, int sold)
    {
        var item = OfferForAMinute();
        Assert.True(item.buy(true, 1, false));
        Pass(seconds);
        Assert.Equal(sold, Place());
    }

    /// <summary>
    /// The reverse of the case above: the offer ended before its window opened, yet the purchase
    /// started from that window still goes through.
    /// </summary>
    [Fact]
    public void TheWindowOfAnOfferThatHasEndedSellsItOnceMore()
    {
        var item = OfferForAMinute();
        Pass(90);
        windows.Open("OfferWithDecorActionWindow", new() { ["shopItem"] = item });
        windows.Click("PremiumButton");
        Assert.Equal(1, Place());
    }

    /// <summary>Who left it open overnight finds it closed, and isn't sold what the server no longer gives.</summary>
    [Fact]
    public void ALastChanceEndsWithItsWindow()
    {
        var item = OfferForAMinute();
        Pass(90);
        windows.Open("OfferWithDecorActionWindow", new() { ["shopItem"] = item });
        // Nine minutes after opening, the last chance still holds. The further minute below ends
        // it and closes the window too.
        Pass(9 * 60);
        Assert.True(item.lastChanceToBuy);
        Pass(60);
        windows.Rest();
        Assert.Equal((false, null), (item.lastChanceToBuy, windows.Manager.activeWindow));
    }

    [Fact]
    public void ALastChanceIsOverHoweverItsWindowIsClosed()
    {
        var item = OfferForAMinute();
        Pass(90);
        windows.Open("OfferWithDecorActionWindow", new() { ["shopItem"] = item }).closeWindow();
        windows.Rest();
        Assert.False(item.lastChanceToBuy);

        // Sets the mark by hand, without any window that could clear it on closing. Starting a new
        // offer has to clear it instead.
        item.lastChanceToBuy = true; // nobody has seen that window
        OfferForAMinute();
        Assert.False(item.lastChanceToBuy);
    }

    /// <summary>
    /// Prepares a home with an empty field and a player with level 9 and 5000 coins, enough for the
    /// tent. The end of the offer is given in seconds, so the clock's milliseconds are divided by
    /// 1000 before 60 is added.
    /// </summary>
    private IShopItem OfferForAMinute()
    {
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        windows.Manager.startDisplayingWindows();
        var player = GameContext.gameManager.userManager.player;
        (player.level, player.game_coins) = (9, 5000);
        var item = GameContext.gameManager.gameShopManager!.getShopItemByName("tent")!;
        item.loadItemInfo(Json.parse($$"""{"ios": 1, "ota": {{GameRoot.current.clock.milliseconds / 1000 + 60}}}"""));
        return item;
    }

    /// <summary>
    /// Moving the clock alone tells the game nothing, so it also runs a little to notice the new
    /// time.
    /// </summary>
    private void Pass(int seconds)
    {
        GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(seconds));
        windows.Farm.Run(1);
    }

    /// <summary>Puts down what the player has in his hand.</summary>
    /// <returns>How many tents stand there then.</returns>
    private int Place()
    {
        // Needs a successful buy before it, since the current action must be the buying tool or
        // the cast fails.
        var tool = (LarkmoorUserActionBuyTool)GameContext.world.actionManager.currentAction!;
        tool.target!.setPosition(30, 20, 0);
        tool.onAcceptAction();
        windows.Farm.Run(2);
        // The tool must be gone in either case, also when the sale was refused and nothing was
        // placed.
        Assert.True(tool.destroyed);
        return GameContext.world.objects.countByItemName("tent");
    }
}
