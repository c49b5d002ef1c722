using engine.core;
using engine.core.managers.shop;
using engine.core.rules;
using engine.core.social;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.tests;

/// <summary>What the shop offers to whom, with the game's own goods.</summary>
public sealed class ShopTests : IDisposable
{
    private readonly FarmGame game = new();

    public ShopTests()
    {
        game.GoHome();
        game.Answer("<field></field>");
        Player.game_coins = 500;
        Player.level = 1;
    }

    public void Dispose() => game.Dispose();

    private GameUser Player => game.Manager.userManager.player;
    private GameShopManager Shop => game.Manager.gameShopManager!;

    private IShopItem Item(string name)
    {
        var item = Shop.getShopItemByName(name)!;
        item.getBuyInfo(1, BuyInfoType.DEFAULT);
        return item;
    }

    [Fact]
    public void BeingShortOfMoneyHidesNoPriceButALevelDoes()
    {
        Player.game_coins = 0;
        Assert.Equal((null, false), (Item("flower_bed_1").resError, Item("flower_bed_1").canBuy()));
        Player.game_coins = 500;
        Assert.True(Item("flower_bed_1").canBuy());
        Assert.Equal(("level", 3L), (Item("flower_bed_2").resError?.meta?.itemName, Item("flower_bed_2").resError!.requiredErrorQuantity));
        Assert.False(Item("flower_bed_2").canBuy());
        Player.level = 3;
        Assert.True(Item("flower_bed_2").canBuy());
    }

    [Fact]
    public void WhatALaterLevelOpensStandsLast()
    {
        Player.level = 4;
        var items = Shop.getShopItemsByDepartments("decor", "garden");
        foreach (var item in items) item.getBuyInfo(1, BuyInfoType.DEFAULT);
        var shelf = ShopShelf.sortDecor(items);
        Assert.Equal(items.Count, shelf.Count);
        int open = shelf.TakeWhile(item => item.resError == null).Count();
        Assert.InRange(open, 1, shelf.Count - 1);
        var levels = shelf.Skip(open).Select(item => item.resError?.requiredErrorQuantity).ToList();
        Assert.DoesNotContain(null, levels);
        Assert.Equal(levels.Order(), levels);
    }

    [Fact]
    public void NewGoodsStandOnTheirOwnShelfAndAmongTheNewOnes()
    {
        string[] all = [.. Shop.getShopItemsByDepartments("new_items", "common").Select(item => item.name)];
        Assert.Contains("flower_bed_1", all);
        Assert.DoesNotContain("flower_bed_2", all);
        Assert.Contains(Shop.getShopItemsByDepartments("decor", "garden"), item => item.name == "flower_bed_1");
        Assert.DoesNotContain(Shop.getShopItemsByDepartments("new_items", "garden"), item => item.name == "fence_1");
    }

    [Fact]
    public void AfterTheLastPurchaseOneWaits()
    {
        var item = Item("bench");
        (item.meta.pseudoLimited, item.meta.nextBuyTimeLength) = (2, 24);
        item.applyNewPseudoBuy(1);
        Assert.True(item.isEnoughByPseudoCount);
        item.applyNewPseudoBuy(1);
        Assert.False(item.isEnoughByPseudoCount);
        Assert.InRange(item.finishStatusNextBuyTime, 86_390, 86_400);

        item.loadItemInfo(Json.parse("""{"bc": 1}"""));
        Assert.Equal((1, true), (item.currentPseudoCount, item.isEnoughByPseudoCount));
        item.loadItemInfo(Json.parse("""{"bc": 2, "bt": 1000}"""));
        Assert.Equal(0, item.currentPseudoCount);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(25, "+25%")]
    [InlineData(-30, "-30%")]
    public void ASaleSaysHowMuch(int percent, string? text)
    {
        var item = Item("bench");
        item.meta.saleSplash = percent;
        Assert.Equal(text, item.saleSplash);
    }
}
