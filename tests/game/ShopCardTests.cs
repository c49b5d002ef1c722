using System.Globalization;
using engine.core.managers.shop;
using larkmoor.world.useractions;
using larkmoor.businesslogic.shop.views;

namespace larkmoor.tests;

/// <summary>Between the drawing of a card and the click on it another card, or the clock, may have changed everything.</summary>
public sealed class ShopCardTests : IDisposable
{
    private readonly FarmWindows windows = new();
    private readonly Wants wants = new();

    public void Dispose() => windows.Dispose();

    [Theory]
    [InlineData("money", "coins 700/1")]
    [InlineData("level", "level 9/1")]
    [InlineData("limit", null)]
    [InlineData("offer", null)]
    public void ACardSellsOnlyWhatCanBeBoughtNow(string lost, string? heard)
    {
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        GameContext.enoughResourceInfoHelper = wants;
        _ = GameTicker.instance; // deadlines are kept from now on
        var player = GameContext.gameManager.userManager.player;
        (player.level, player.game_coins) = (9, 5000);
        var item = GameContext.gameManager.gameShopManager!.getShopItemByName("tent")!;
        item.loadItemInfo(Json.parse($$"""{"ios": 1, "ota": {{GameRoot.current.clock.milliseconds / 1000 + 60}}}"""));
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
                item.meta.limited = 1;
                windows.Farm.Answer("<field><tent id='1' x='30' y='20'/></field>");
                break;
            case "offer":
                GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(90));
                windows.Farm.Frame();
                break;
        }
        Assert.False(item.buy(true, 1, false));
        Assert.Equal(heard, wants.Heard.FirstOrDefault());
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
        windows.Farm.Answer("<field><bench id='1' x='30' y='20'/></field>");
        var player = GameContext.gameManager.userManager.player;
        (player.level, player.game_coins) = (3, 0);
        var item = GameContext.gameManager.gameShopManager!.getShopItemByName("bench")!;
        item.meta.limited = limited;
        var costs = price.Split(", ").Select(cost => cost.Split(' ')).Select(cost =>
            (cost[0], Json.obj([("min_quantity", int.Parse(cost[1], CultureInfo.InvariantCulture)), .. cost.Skip(2).Select(key => ("unlocker", (Json)key))])));
        item.meta.objectStates = Json.array(Json.obj(("drop", Json.obj(("create", Json.array(Json.obj(("items", Json.array(Json.obj([.. costs]))))))))));
        var shop = (GameShopWindow)windows.Open("GameShopWindow", new() { ["itemName"] = "bench" });
        windows.Farm.Settle(() => shop.getIconByMetaId(item.id) is { initialized: true });
        var card = shop.getIconByMetaId(item.id)!.loadedView!;
        string[] parts =
        [
            "yellow_button_with_icon", "premium_button_with_icon", "wood_button_with_icon", "green_button", "search_button_desc_bg", "store_level_paper_bg",
            "store_level_paper_bg2", "store_level_paper_bg4", "red_lock_icon", "TextItemCount", "TextItemCountLimited",
        ];
        Assert.Equal(shown, string.Join(' ', parts.Where(part => card.findChildByName(part)!.active)));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(90, 0)]
    public void WhatIsInTheHandWhenItsSaleEndsIsNotSold(int seconds, int sold)
    {
        windows.Farm.GoHome();
        windows.Farm.Answer("<field></field>");
        _ = GameTicker.instance;
        var player = GameContext.gameManager.userManager.player;
        (player.level, player.game_coins) = (9, 5000);
        var item = GameContext.gameManager.gameShopManager!.getShopItemByName("tent")!;
        item.loadItemInfo(Json.parse($$"""{"ios": 1, "ota": {{GameRoot.current.clock.milliseconds / 1000 + 60}}}"""));
        Assert.True(item.buy(true, 1, false));
        var tool = (LarkmoorUserActionBuyTool)GameContext.world.actionManager.currentAction!;
        GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(seconds));
        windows.Farm.Run(1);
        tool.target!.setPosition(30, 20, 0);
        tool.onAcceptAction();
        windows.Farm.Run(2);
        Assert.Equal(sold, GameContext.world.objects.countByItemName("tent"));
        Assert.True(tool.destroyed);
    }
}
