/*
 * Checks what the shop offers at different levels and purses, using the game's own goods. The
 * constructor puts a player with 500 coins and level 1 on an empty field at home, and the tests
 * then change level, coins or time and ask again. Item looks up a card and works out its purchase,
 * which has to happen before resError and canBuy are read. Tests over many levels set Player.level
 * themselves before each question.
 */
using engine.core.managers.shop;
using larkmoor.businesslogic.levelup.views;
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

    /// <summary>
    /// Works out the price for one piece at each call, so a test that changes the player and calls
    /// it again sees the new state. The name must exist in the shop.
    /// </summary>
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
        // Missing coins leave resError null although canBuy is false. A missing level, further
        // down, fills resError with the level that is needed.
        Assert.Equal((null, false), (Item("flower_bed_1").resError, Item("flower_bed_1").canBuy()));
        Player.game_coins = 500;
        Assert.True(Item("flower_bed_1").canBuy());
        Assert.Equal(("level", 3L), (Item("flower_bed_2").resError?.meta?.itemName, Item("flower_bed_2").resError!.requiredErrorQuantity));
        Assert.False(Item("flower_bed_2").canBuy());
        Player.level = 3;
        Assert.True(Item("flower_bed_2").canBuy());
    }

    /// <summary>Who lacks money is led there, also where nothing is sold for it.</summary>
    [Theory]
    [InlineData("coins")]
    [InlineData("gold")]
    public void NobodyIsLedToAnEmptyShelf(string money) =>
        Assert.Contains(Shop.getShopItemsByDepartments("premium", money), card => card is { canViewInShopNow: true, paymentItem: false });

    [Fact]
    public void EachLevelHasNewsForItsWindowAndForTheShop()
    {
        // Returns the levels from 2 to 30 that have no news, so a failure names them. It sets the
        // player's level before each question, which is why the second use can ignore its
        // argument.
        string[] without(Func<int, bool> hasNews) => [.. Enumerable.Range(2, 29).Where(level =>
        {
            Player.level = level;
            return !hasNews(level);
        }).Select(level => $"level {level}")];
        Assert.Empty(without(level => LevelUpWindow.accessItemsData(level).Count > 0));
        Assert.Empty(without(_ => Shop.shopItems.Values.Any(item => ShopNews.isNews(item) && item.canViewInShopNow)));
    }

    /// <summary>Whoever follows the number on the shop's button finds what it counts.</summary>
    [Fact]
    public void EachNewThingIsCountedAtATab()
    {
        for (Player.level = 2; Player.level < 60; Player.level++)
            Assert.Equal((Player.level, Count(null)), (Player.level, ((string[])["new_items", "premium", "farm", "buildings", "decor", "other"]).Sum(Count)));

        // The badge is null where nothing is new, which counts as 0 in the sum.
        static int Count(string? department) => int.Parse(ShopNews.badge(department) ?? "0");
    }

    /// <summary>The shop opens there.</summary>
    [Fact]
    public void TheShelfOfNewThingsIsNeverBare() => Assert.DoesNotContain(Enumerable.Range(2, 59), level =>
    {
        Player.level = level;
        // Fewer than three cards count as bare. The range starts at 2 and has 59 entries, so it
        // ends at level 60.
        return Shop.getShopItemsByDepartments("new_items", "common").Count < 3;
    });

    /// <summary>
    /// A piece costs 300 coins by default and 100 with a film. With 400 coins, two by default need
    /// 600 and fail, one needs 300, and two with a film need 200.
    /// </summary>
    [Theory]
    [InlineData(BuyInfoType.DEFAULT, 2, false)]
    [InlineData(BuyInfoType.DEFAULT, 1, true)]
    [InlineData(BuyInfoType.VIDEO, 2, true)]
    public void WhatWasTooDearIsForSaleAsSoonAsThePlayerCanPay(BuyInfoType type, int quantity, bool isEnough)
    {
        var item = Item("flower_bed_1");
        item.meta.objectStates = Json.parse(
            """[{"drop": {"create": [{"items": [{"coins": {"min_quantity": -300}}]}], "create_by_video": [{"items": [{"coins": {"min_quantity": -100}}]}]}}]""");
        Player.game_coins = 0;
        // Type and quantity are fixed here, while the purse is empty. The later canBuy has to
        // judge them against the new coins without being told again.
        item.getBuyInfo(quantity, type);
        Assert.False(item.canBuy());
        Player.game_coins = 400;
        Assert.Equal(isEnough, item.canBuy());
    }

    /// <summary>
    /// Both limits belong to the sale: it runs at the very second of start and of end. An empty
    /// text sets no limit on that side.
    /// </summary>
    [Theory]
    [InlineData("2030-05-01 08:00:00", "", true)]
    [InlineData("2030-05-01 08:00:01", "", false)]
    [InlineData("", "2030-05-01 08:00:00", true)]
    [InlineData("", "2030-05-01 07:59:59", false)]
    [InlineData("", "", true)]
    public void ASaleBeginsAndEndsToTheSecond(string start, string end, bool isOn)
    {
        var now = DateTimeOffset.Parse("2030-05-01T08:00:00Z", System.Globalization.CultureInfo.InvariantCulture);
        GameRoot.current.clock.moveBy(now - GameRoot.current.clock.GetUtcNow());
        Assert.Equal(isOn, GameShopUtils.isInATimeFrame(start, end));
    }

    [Fact]
    public void WhatALaterLevelOpensStandsLast()
    {
        Player.level = 4;
        var items = Shop.getShopItemsByDepartments("decor", "garden");
        // Fills resError on each card first. The sorting test below reads it to tell open cards
        // from locked ones.
        foreach (var item in items) item.getBuyInfo(1, BuyInfoType.DEFAULT);
        var shelf = ShopShelf.sortDecor(items);
        Assert.Equal(items.Count, shelf.Count);
        int open = shelf.TakeWhile(item => item.resError == null).Count();
        // At least one card must be open and one locked, or the order of the two groups would
        // prove nothing.
        Assert.InRange(open, 1, shelf.Count - 1);
        var levels = shelf.Skip(open).Select(item => item.resError?.requiredErrorQuantity).ToList();
        // A null here would be an open card standing after a locked one.
        Assert.DoesNotContain(null, levels);
        Assert.Equal(levels.Order(), levels);
    }

    [Fact]
    public void NewGoodsStandOnTheirOwnShelfAndAmongTheNewOnes()
    {
        string[] all = [.. Shop.getShopItemsByDepartments("new_items", "common").Select(item => item.name)];
        Assert.Contains("flower_bed_1", all);
        // The second flower bed needs level 3, and the player of this test has level 1.
        Assert.DoesNotContain("flower_bed_2", all);
        Assert.Contains(Shop.getShopItemsByDepartments("decor", "garden"), item => item.name == "flower_bed_1");
        Assert.DoesNotContain(Shop.getShopItemsByDepartments("new_items", "garden"), item => item.name == "bench");
    }

    [Theory]
    [InlineData(24)]
    [InlineData(30 * 24)] // more milliseconds than 32 bits hold
    public void AfterTheLastPurchaseOneWaits(int hours)
    {
        var item = Item("bench");
        (item.meta.pseudoLimited, item.meta.nextBuyTimeLength) = (2, hours);
        // With a limit of 2 the first purchase leaves one more, and the second starts the waiting
        // time.
        item.applyNewPseudoBuy(1);
        Assert.True(item.isEnoughByPseudoCount);
        item.applyNewPseudoBuy(1);
        Assert.False(item.isEnoughByPseudoCount);
        // The remaining wait is in seconds. Ten are allowed for time that passes during the test.
        Assert.InRange(item.finishStatusNextBuyTime, hours * 3600 - 10, hours * 3600);

        // Loaded data replaces what the purchases above left behind: with bc 1 the item can be
        // bought again at once.
        item.loadItemInfo(Json.parse("""{"bc": 1}"""));
        Assert.Equal((1, true), (item.currentPseudoCount, item.isEnoughByPseudoCount));
        item.loadItemInfo(Json.parse("""{"bc": 2, "bt": 1000}"""));
        Assert.Equal(0, item.currentPseudoCount);
    }
}
