/*
 * Checks what the shop promises: that sold rewards can be applied, that the platform decides
 * between money and films, and that offer windows show the fitting buttons. The tests that open
 * windows go through Begin, which sets up payments, farm, player and window queue for one kind of
 * monetization. They then change the data of an item, open its offer and read the buttons by name.
 * The others prepare just the managers or the platform that they ask about.
 */
using engine.core.managers.shop;
using engine.core.ui.managers;
using tamvikwrapper.platformwrappers;

namespace larkmoor.tests;

/// <summary>What offers promise, and how one gets it.</summary>
public sealed class OfferTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public void Dispose() => windows.Dispose();

    /// <summary>
    /// Settings, platform and payments are in place before the managers start, so whatever these
    /// read at their start already belongs to the wanted monetization. The level is set after going
    /// home, and windows are let through last.
    /// </summary>
    private void Begin(string monetization)
    {
        StaticConfig.useSettings(Json.obj(("standInFilms", "true"), ("standInPayments", "true"), ("monetizationType", monetization)));
        GameContext.apiManager.platform = new TamvikLocalPlatformWrapper();
        GameContext.apiManager.platform.initPayments(null, null);
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
        GameContext.gameManager.userManager.player.level = 12;
        windows.Manager.startDisplayingWindows(); // offers wait for their turn
    }

    /// <summary>A gain that nobody can give would be a broken promise.</summary>
    [Fact]
    public void EverythingThatIsSoldCanBeGiven()
    {
        windows.Farm.Manager.initManagers();
        var settings = GameContext.dynamicConfig.gameSettings;
        // Names come from two places: the contents of the packs, and what the creation of a
        // shoppable item yields. Of the latter the positive amounts alone are taken, since a
        // negative one in a drop is a price.
        string[] promised =
        [
            .. settings["packs"].SelectMany(pack => pack["items"].keys),
            .. GameContext.dynamicConfig.allItemsByName.Values.Where(item => item.shoppable).SelectMany(item => GameContext.gameManager.rewardManager.collectAllRequirements(item.dropRoot(), "create", item).getPositiveRewardsArray()).Select(gain => gain.item.itemName),
        ];
        foreach (string name in promised.Distinct())
        {
            var item = ObjectManager.getMetaByName(name)!;
            // A reward is a resource that needs a function to apply it, so each is given once
            // here. Items of other types are passed over.
            if (item.itemType == "reward") GameContext.gameManager.rewardManager.applyUserResource(new RewardItem(item, 1, 181));
        }
        // A resource without a function leaves a line in the log, and that is what is looked for.
        // The words have to stay the same as those that are logged, or the test would no longer
        // notice.
        Assert.DoesNotContain(windows.Farm.Frames.Logged, record => record.message.StartsWith("Resource apply Function not found", StringComparison.Ordinal));
    }

    /// <summary>One maker of phones lets nobody sell in a page.</summary>
    [Theory]
    [InlineData(true, true, MonetizationType.RV)]
    [InlineData(true, false, MonetizationType.IAP)]
    [InlineData(false, false, MonetizationType.IAP)]
    public void APageOnSomePhonesSellsForFilmsOnly(bool isPhone, bool isIOS, MonetizationType expected)
    {
        GameContext.apiManager.platform = Stub.Make<IPlatformApiWrapper>(
            ("isMobileWebglDevice", isPhone), ("isMobileWebglIOSDevice", isIOS), ("socialPlatform", SocialPlatform.VK), ("paymentPlatform", PaymentPlatform._VK_));
        // Money is what is asked for in all three cases. The answer turns to films when the page
        // runs on a phone and that phone is an iOS one; neither another phone nor a desktop
        // changes it.
        Assert.Equal(expected, engine.core.managers.payments.PaymentsSetManager.getMonetizationType(MonetizationType.IAP));
    }

    /// <summary>Nothing can be bought there.</summary>
    [Fact]
    public void WithoutAStoreNoOfferGreetsWhoComesBack()
    {
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
        // The pack itself says that it may be shown now, so the lack of a store is what has to
        // hold it back: Begin isn't called here, and no payments are set up.
        OfferShowManager.instance.addOffer(Stub.Make<IShopItem>(("uniqItemID", "pack"), ("canShowOfferWindowNow", true)), isFirstIniting: true);
        GameContext.eventManager.dispatchOnGameWakeUp(61_000);
        Assert.False(Greetings.instance.isWaiting("pack"));
    }

    /// <summary>A pack for money that films pay for as well.</summary>
    [Theory]
    [InlineData("IAP", true, false)]
    [InlineData("RV", false, true)]
    [InlineData("MIXED", true, true)]
    public void WhereTheGameLivesOnDecidesWhichButtonsThereAre(string monetization, bool isForMoney, bool isForFilms)
    {
        Begin(monetization);
        var pack = ObjectManager.getMetaByName("gems_pocket")!;
        // Gives the pack a second price, in films. The amount is negative because it is taken
        // away, and -3 with none seen so far appears on the button as 0/3.
        pack.objectStates[0]["drop"].set("rv_create", Json.parse("""[{ "items": [{ "film_stub": { "min_quantity": -3 } }] }]"""));
        windows.Open(LarkmoorWindowProvider.OfferActionWindowBase, new() { ["shopItem"] = GameContext.gameManager.gameShopManager!.shopItems[pack.id] });
        var (money, films) = (windows.Find("premium_button_big"), windows.Find("RVMonetizationButton"));
        Assert.Equal((isForMoney, isForFilms), (money.active, films.active));
        if (isForFilms) Assert.Equal("0/3", windows.Text("RVMonetizationButton/TextButton"));
        // When both buttons are there they stand side by side. A single one has the same x as the
        // hidden one.
        Assert.Equal(isForMoney && isForFilms, money.x != films.x);
    }

    /// <summary>What is had for films alone: with one ticket of two there is a film, with both it can be taken.</summary>
    [Theory]
    [InlineData(1, "VideoButton", "1/2")]
    [InlineData(2, "GetButton", "Take it")]
    public void WithEnoughTicketsItCanBeTaken(int tickets, string button, string text)
    {
        Begin("IAP");
        var table = ObjectManager.getMetaByName("picnic_table")!;
        (table.inActionList, table.offerWindowName, table.itemTypeCreating) = (true, LarkmoorWindowProvider.OfferActionCustomImageWindow, Json.array("video_shop_item"));
        // The tickets are in the storage before the window opens, since its button depends on
        // them. The price is two: with one the film button reads 1/2, with two the other button
        // takes its place.
        GameContext.gameManager.storageManager.addItemToStorage(ObjectManager.getMetaByName("film_ticket")!, tickets);
        var offer = GameContext.gameManager.gameShopManager!.shopItems[table.id];
        windows.Open(LarkmoorWindowProvider.OfferActionCustomImageWindow, new() { ["shopItem"] = offer });
        // Compares the whole list of active buttons, so a second one that shows up beside the
        // right one fails the test as well.
        Assert.Equal([button], new[] { "premium_button_big", "RVMonetizationButton", "GetButton", "VideoButton" }.Where(name => windows.Find(name).active));
        Assert.StartsWith(text, windows.Text(button + "/TextButton"));
    }
}
