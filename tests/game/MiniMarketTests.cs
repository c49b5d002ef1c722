/*
 * Checks the offer built from a list of shortages: which cards it holds, in what order, for how
 * much, and when it has one price for the lot. Sell rewrites the price of an item in its metadata,
 * and Offer turns pairs of item and missing amount into the resource errors that MiniMarketOffer
 * takes. The prices have to be set before the offer is built, and a card has to be asked for its
 * buy info before its requirements or its error are read.
 */
using engine.core.managers.shop;
using larkmoor.businesslogic.shop.models;

namespace larkmoor.tests;

/// <summary>What is offered to who lacks something, and what all of it costs.</summary>
public sealed class MiniMarketTests : IDisposable
{
    private readonly FarmGame game = new();

    public MiniMarketTests()
    {
        game.GoHome();
        game.Answer("<field></field>");
    }

    public void Dispose() => game.Dispose();

    private static MiniMarketOffer Offer(params (string item, int needed)[] missing) =>
        new(new([.. missing.Select(it => new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, ObjectManager.getMetaByName(it.item), it.needed, 0))],
            EnoughResourceInfoHelperType.TYPE_RES));

    /// <summary>The price reads like "5 gold, 1 coins".</summary>
    private static void Sell(string item, string price)
    {
        var meta = ObjectManager.getMetaByName(item)!;
        meta.shoppable = true;
        // A cost is a drop with a negative quantity: "5 gold, 1 coins" becomes "gold":
        // {"min_quantity": -5}, "coins": {"min_quantity": -1}. The parts are split at comma and
        // space, so another spacing would break the names.
        string costs = string.Join(", ", price.Split(", ").Select(part => part.Split(' ')).Select(part => $"\"{part[1]}\": {{\"min_quantity\": -{part[0]}}}"));
        meta.objectStates = Json.parse($"[{{\"drop\": {{\"create\": [{{\"items\": [{{{costs}}}]}}]}}}}]");
    }

    [Theory]
    [InlineData("5 gold", "3 gold", 22L)]
    [InlineData("5 gold", "3 coins", null)]
    [InlineData("5 gold", "3 gold, 1 coins", null)]
    public void AllIsSoldAtOnceWhenAllCostsGems(string one, string other, long? price)
    {
        Sell("product_wood", one);
        Sell("product_stone", other);
        // Stone is asked for first, yet wood comes first among the cards. In the first case the
        // sum is 2 * 5 + 4 * 3 = 22 gold; one coin in any of the prices makes it null.
        var offer = Offer(("product_stone", 4), ("product_wood", 2));
        Assert.Equal(["product_wood", "product_stone"], offer.cards.Select(card => card.name));
        Assert.Equal(price, offer.priceOfAll);
        // A single card has no price of all, even where it costs nothing but gold.
        Assert.Null(Offer(("product_wood", 2)).priceOfAll);
    }

    /// <summary>Who lacks energy may pay with a film where that is possible.</summary>
    [Theory]
    [InlineData("""["shop_item"]""", false)]
    [InlineData("""["shop_item", "video_shop_item"]""", true)]
    public void WhatFilmsPayForIsOfferedForThem(string soldAs, bool isForFilms)
    {
        var parcel = ObjectManager.getMetaByName("product_wood")!;
        parcel.itemTypeCreating = Json.parse(soldAs);
        // Built without Offer, because a lack of energy is asked for with TYPE_POWER. The kind of
        // card follows from the item's own itemTypeCreating, which therefore has to be set first.
        var offer = new MiniMarketOffer(new([new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, parcel, 1, 0)], EnoughResourceInfoHelperType.TYPE_POWER));
        Assert.Equal(isForFilms, Assert.Single(offer.cards) is LarkmoorShopItemForVideoCurrency);
    }

    /// <summary>The shop sows it into a bed. Nobody gets a sack of it there.</summary>
    [Fact]
    public void WhatGrowsIsLookedForInTheField()
    {
        game.Manager.initManagers();
        var wheat = ShopCardFace.of(Assert.Single(Offer(("wheat", 2)).cards));
        // A null price together with canSearch means that the card sends the player to look for
        // wheat instead of selling it.
        Assert.Equal((null, true), (wheat.price, wheat.canSearch));
    }

    /// <summary>A new farm has hens, cows and pigs, and they are hungry from the first day.</summary>
    [Theory]
    [InlineData("chicken")]
    [InlineData("cow")]
    [InlineData("pig")]
    public void BeginnersMayBuyFeed(string animal)
    {
        game.Manager.initManagers();
        game.Manager.userManager.player.level = 1;
        Assert.All(Offer((ObjectManager.getMetaByName(animal)!.feedProduct!, 1)).cards, feed =>
        {
            // Called for what it leaves on the card, as its result is dropped: resError is read
            // right after. A missing level must not be the obstacle, while too little money may
            // be.
            feed.getBuyInfo(feed.buyQuantity, BuyInfoType.DEFAULT);
            Assert.NotEqual("level", feed.resError?.meta?.itemName);
        });
    }

    /// <summary>On a large farm twenty are hungry at once, and nobody buys twenty times. Who needs more gets as many packs as hold it.</summary>
    [Theory]
    [InlineData("water")]
    [InlineData("product_chicken_feed")]
    [InlineData("product_cow_feed")]
    [InlineData("product_pig_feed")]
    [InlineData("product_pet_food")]
    public void FoodIsSoldForManyAtOnce(string food)
    {
        game.Manager.initManagers();
        foreach (int missing in new[] { 1, 50 })
        {
            // The first card holds exactly what is missing, the second is the bulk pack. Any other
            // number of cards ends the test with an exception.
            var (one, pack) = Offer((food, missing)).cards is [var first, var second] ? (first, second) : throw new InvalidOperationException("one card, or three");
            var (each, all) = (bought(one), bought(pack));
            Assert.Equal(missing, each.count);
            // For 1 missing the pack may hold 20 to 41, for 50 missing 50 to 90: never less than
            // is needed, nor far more.
            Assert.InRange(all.count, Math.Max(missing, 20), missing + 40);
            Assert.True(all.coins / all.count < each.coins / each.count);
        }

        (float count, float coins) bought(IShopItem card)
        {
            card.getBuyInfo(card.buyQuantity, BuyInfoType.DEFAULT);
            // Costs are kept as negative quantities, so the sign is turned to compare prices per
            // piece.
            return (card.itemRequirements!.rewards.Single(gain => gain.meta!.itemName == food).requiredQuantity, -card.itemRequirements.getFirstMoneyCost()!.requiredQuantity);
        }
    }

    [Fact]
    public void WhatEndsTheSameShortageIsPaidOnce()
    {
        Sell("product_wood", "5 gold");
        Sell("product_stone", "3 gold");
        var (wood, entry) = (ObjectManager.getMetaByName("product_wood")!, game.Manager.gameShopManager!.getShopItemByName("water")!);
        wood.specialItem = "water";
        Sell("water", "9 gold");
        // Three cards for two shortages: wood, stone, and water as the special item that stands in
        // for wood.
        var offer = Offer(("product_wood", 50), ("product_stone", 1));
        Assert.Equal(3, offer.cards.Count);
        // Water's 9 gold stay out of the sum, since wood already ends that shortage: 250 for wood
        // and 3 for stone.
        Assert.Equal(50 * 5 + 3, offer.priceOfAll);
        Assert.Equal((0L, 1L), (entry.requiredQuantity, entry.buyQuantity)); // the shop's own card sells one, as ever

        // With wood no longer for sale, its special item is still offered in its place.
        wood.shoppable = false;
        Assert.Equal(["product_stone", "water"], Offer(("product_wood", 50), ("product_stone", 1)).cards.Select(card => card.name));
    }
}
