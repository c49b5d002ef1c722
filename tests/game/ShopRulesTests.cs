/*
 * Checks the shop's rules on one item, the bench, whose meta data each test rewrites before
 * asking. Drops replaces its price lists, and other tests set its limit, hiding rules or sale. The
 * questions go to the LarkmoorGameShopUtils singleton or to a card made by Card. Events, clan
 * skills and films are replaced by small functions or fakes, so that a row alone decides the
 * answer. The constructor brings the game home first, as the player and the shop are needed from
 * the start.
 */
using engine.core.localization;
using engine.core.managers.ads;
using engine.core.managers.shop;
using engine.core.managers.specialtooltipmanager;
using engine.core.social.wrappers;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.tests;

/// <summary>Prices, gains, limits and gates, and how the shop puts them into words.</summary>
public sealed class ShopRulesTests : IDisposable
{
    private readonly FarmGame game = new();

    public ShopRulesTests() => game.GoHome();

    public void Dispose() => game.Dispose();

    private static LarkmoorGameShopUtils Shop => LarkmoorGameShopUtils.instance;
    private static ItemMeta Bench => ObjectManager.getMetaByName("bench")!;

    /// <summary>
    /// Gives the bench exactly one state, number 0, with these lists under drop. Asking for any
    /// other state therefore finds nothing.
    /// </summary>
    private static void Drops(string lists) => Bench.objectStates = Json.parse($"[{{\"drop\": {lists}}}]");

    [Fact]
    public void APriceIsWhatTheCommandTakes()
    {
        Drops("""{"create": [{"items": [{"gold": {"min_quantity": -40}, "coins": {"min_quantity": -100}, "level": {"min_quantity": -3}}]}], "sell": [{"items": [{"coins": {"min_quantity": 5}, "exp": {}}]}]}""");
        // The signs differ: the gold cost comes back positive, as 40, while coins and level keep
        // the minus of the list.
        Assert.Equal((40, -100, -3), (Shop.getPremiumCurrencyCost(Bench, "create"), Shop.getCoinsCost(Bench, "create"), Shop.getRequiredLevel(Bench, "create")));
        // An entry without min_quantity, as exp here, counts as 1. Gold that isn't listed at all
        // counts as 0.
        Assert.Equal((5, 1, 0), (Shop.getCoinsCost(Bench, "sell"), Shop.getSellExpInfo(Bench, "sell"), Shop.getPremiumCurrencyCost(Bench, "sell")));
        Assert.Equal("coins", Shop.getSingleReward(Bench, "sell")?.itemName);
        // State 7 doesn't exist. The cost is then 0 and the requirements are null, not an
        // exception.
        Assert.Equal(0, Shop.getCoinsCost(Bench, "create", 7));
        Assert.Null(Shop.getResourceRequirements(Bench, "create", 7));
    }

    /// <summary>
    /// With 3 pieces the listed 12 is shown as it stands beside the count. A negative amount is no
    /// gain, so the question becomes one about removing.
    /// </summary>
    [Theory]
    [InlineData(1, "{\"coins\": {\"min_quantity\": 12}, \"water\": {\"min_quantity\": 2}}", "Sell Bench? You get 12 coins, 2 buckets of water.")]
    [InlineData(3, "{\"coins\": {\"min_quantity\": 12}}", "Sell Bench? You get 12 coins for 3 pieces.")]
    [InlineData(1, "{\"coins\": {\"min_quantity\": -12}}", "Remove Bench?")]
    public void WhoSellsHearsWhatHeGets(int amount, string gains, string question)
    {
        // The expected questions contain readable names, such as Bench and buckets of water, so
        // the meta data is translated before asking.
        GameContext.dynamicConfig.translateMetaData();
        Drops($"{{\"sell\": [{{\"items\": [{gains}]}}]}}");
        Assert.Equal(question, Shop.getSellObjectMessage(Bench, 0, amount));
    }

    /// <summary>Asked again and again, as by a window's clock: what was kept has to be what is worked out.</summary>
    [Theory]
    [InlineData(.99f, 0)]
    [InlineData(585.2f, 3)]
    [InlineData(70201, 20)]
    public void AWaitHasItsPrice(float seconds, int gold)
    {
        // Another time is asked first, then the same one twice. A kept price that ignored the
        // changed time would show in the last answer.
        foreach (float time in new[] { 1, seconds, seconds }) Shop.getSpeedPremiumCurrencyCost(time);
        Assert.Equal(gold, Shop.getSpeedPremiumCurrencyCost(seconds));
    }

    [Fact]
    public void OnlyWhatStandsInTheShedIsPlacedForNothing()
    {
        game.Manager.userManager.player.game_coins = 0;
        var water = ObjectManager.getMetaByName("water")!;
        game.Manager.storageManager.addItemToStorage(water, 5);
        // Five buckets in the storage don't help, for only the shed spares the player the price.
        Assert.False(Shop.isEnoughToBuy(water, "create"));
        Assert.False(Shop.isEnoughToBuy(Bench, "create"));
        game.Manager.shedManager!.addItemToShed(Bench, 1);
        Assert.True(Shop.isEnoughToBuy(Bench, "create"));
        Drops("""{ "craft_joinery": [{ "items": [{ "coins": { "min_quantity": -5 } }] }] }""");
        // The bench in the shed covers create alone. Crafting still wants 5 coins, and the purse
        // is empty.
        Assert.False(Shop.isEnoughToBuy(Bench, "craft_joinery"));
    }

    /// <summary>
    /// Each count reads "from level, how many". At level 9 the entry "1,2" applies and "10,4" is
    /// announced; without a later entry the second line is left out.
    /// </summary>
    [Theory]
    [InlineData("{\"name\": \"animal\", \"count\": [\"1,2\", \"10,4\"]}", "You have 0 of 2\nFrom level 10: 4")]
    [InlineData("{\"name\": \"animal\", \"count\": [\"1,2\"]}", "You have 0 of 2")]
    [InlineData("{\"name\": \"animal\", \"union_buff_dependency\": \"herding\"}", "You have 0 of 3\nAt level 2 of the skill Herding: 5")]
    public void ACardTellsWhenThereWillBeRoomForMore(string limit, string text)
    {
        // The skill gives 3 now and 5 at its level 2, which are the numbers of the last row.
        var facts = FarmFacts.instance;
        (facts.effectOfClan, facts.nextOfClanSkill, facts.nameOfClanSkill) = (skill => skill == "herding" ? 3 : 0, _ => (2, 5), _ => "Herding");
        game.Manager.userManager.player.level = 9;
        Bench.objectTypeLimit = Json.parse(limit);
        Assert.Equal(text, Shop.getShopIconTooltipLimitCountByObjectType(Bench).Trim());
    }

    [Theory]
    [InlineData("fair", "", "", true)]
    [InlineData("", "fair", "", true)]
    [InlineData("", "", "fair", true)]
    [InlineData("", "", "", false)]
    public void SomethingElseMayTakeItsPlace(string running, string over, string onSale, bool isHidden)
    {
        // One match in a comma-separated list is enough: fair is the second name in hideIf.
        // Without anything on sale hideIfItem has to be null, or its items could hide the bench
        // and spoil the other rows.
        var facts = FarmFacts.instance;
        (facts.eventActive, facts.eventCompleted) = (name => name == running, name => name == over);
        (Bench.hideIf, Bench.hideIfItem) = ("market,fair", onSale == "" ? null : "tent,flower_bed_1");
        game.Answer("<field></field>");
        Assert.Equal(isHidden, Shop.getHideIfResult(Bench));
    }

    /// <summary>
    /// An item of the video kind alone falls back to the ordinary create action while no film is
    /// ready. With both kinds, the film adds a second card.
    /// </summary>
    [Theory]
    [InlineData("shop_item", "create", "create")]
    [InlineData("video_shop_item", "create", "create_by_video")]
    [InlineData("shop_item,video_shop_item", "create", "create create_by_video")]
    public void AFilmPaysWhileThereIsOne(string kinds, string without, string with)
    {
        var films = new Films();
        game.Manager.rewardedVideoManager = films;
        game.Answer("<field></field>");
        Bench.itemTypeCreating = Json.array(kinds.Split(','), kind => kind);
        Assert.Equal(without, cards());
        films.Here = true;
        Assert.Equal(with, cards());

        // Asks the shop anew at each call, so the second answer must follow the changed Here
        // without another reload.
        string cards() => string.Join(' ', game.Manager.gameShopManager!.getShopItemsByDepartments("decor").OfType<ShopItem>()
            .Where(card => card.name == "bench").Select(card => card.defaultCreateActionName));
    }

    /// <summary>Whoever can't pay for an offer may still see a film, or answer questions for it.</summary>
    [Theory]
    [InlineData(false, false, false, false)]
    [InlineData(true, false, false, true)]
    [InlineData(false, true, false, true)]
    [InlineData(false, false, true, true)]
    public void AnOfferIsShownToWhoCanHaveIt(bool canPay, bool hasFilm, bool hasQuestions, bool isShown)
    {
        // The stub is listed and can be viewed in every row, so only the three ways to get the
        // offer vary, and any one suffices.
        var offer = Stub.Make<IShopItem>(
            ("inActionList", true), ("canViewInShopNow", true), ("canBuy", canPay), ("canGetForAds", hasFilm), ("canGetForSurvey", hasQuestions));
        Assert.Equal(isShown, SpecialTooltipManager.instance.canShow(offer));
    }

    /// <summary>
    /// The former price undoes the change on the present 7: 7 / 1.25 = 5.6 and 7 / 0.7 = 10. At
    /// -100% that division has no result, so the number is 0 and the text shows 3, the value of
    /// cost4.
    /// </summary>
    [Theory]
    [InlineData(25, "+25%", 5.6, "5.6")]
    [InlineData(-30, "-30%", 10, "10")]
    [InlineData(-100, "-100%", 0, "3")]
    [InlineData(0, null, 0, "")]
    public void ASaleTellsTheFormerPrice(int splash, string? label, double before, string text)
    {
        GameContext.dynamicConfig.gameSettings["payments_settings"] = Json.parse("""
            { "many_costs": { "cost4": { "_QV_": 3 }, "pack": { "_QV_": 7, "rewards": [{ "items": [{ "vip_exp": { "min_quantity": 12 } }] }] } } }
            """);
        GameContext.culture = new CsharpCultureConverter();
        GameContext.apiManager = new() { platform = Stub.Make<IPlatformApiWrapper>(("payments", new NonePaymentsApiWrapper())) };
        (Bench.saleSplash, Bench.paymentCost) = (splash, "pack");
        var card = Card();
        // Rounding removes the floating-point remainder of the division, and replacing the comma
        // makes the text independent of the decimal sign.
        Assert.Equal((label, before, text, "12"), (card.saleSplash, Math.Round(card.saleOffer, 6), card.saleOfferText.Replace(',', '.'), card.vipSplash));
    }

    /// <summary>An offer's last moment: the shop has put it away, its window may still come once.</summary>
    [Fact]
    public void AnOfferThatEndsHasALastChance()
    {
        game.Answer("<field></field>");
        (Bench.isTimeOffer, Bench.inActionList, Bench.canGetForAds) = (true, true, true);
        var card = Card();
        long now = game.Frames.Now / 1000;
        // The time manager has to know the same second from which the offer's end is counted
        // below.
        game.Manager.timeManager.learn(now);
        card.loadItemInfo(Json.parse($$"""{ "ios": 1, "ota": {{now + 60}}, "jsa": 1 }"""));
        // With 60 seconds to go the finish time reads 61, one second more than the difference.
        Assert.Equal((true, true, true, 61L), (card.needShowOffer, card.canViewInShopNow, card.canShowOfferWindowNow, card.finishStatusOfferTime));
        // The end now lies 60 seconds back. The card leaves the shop, but the last chance still
        // lets its window be shown, until the flag is cleared.
        card.loadItemInfo(Json.parse($$"""{ "ios": 1, "ota": {{now - 60}} }"""));
        Assert.Equal((false, true, true), (card.canViewInShopNow, card.lastChanceToBuy, card.canShowOfferWindowNow));
        card.lastChanceToBuy = false;
        Assert.False(card.canShowOfferWindowNow);
    }

    /// <summary>
    /// Makes a card straight from the meta data, so a test sets the bench's fields before calling
    /// it.
    /// </summary>
    private IShopItem Card() => game.Manager.gameShopManager!.createShopItem(Bench);

    /// <summary>
    /// Stands in for the film service. Here alone decides whether a film is ready, for both kinds
    /// of ad, and loading a state does nothing.
    /// </summary>
    private sealed class Films : RewardedVideoManager
    {
        public bool Here { get; set; }
        public override bool getAdIsAvailable(bool interstitial) => Here;

        public override void loadState(GameAction action)
        {
        }
    }
}
