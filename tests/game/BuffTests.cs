/*
 * Checks when buffs change the farm's figures, what using one takes, what it costs and when one is
 * offered. State comes in as the server would tell it, through Tell or game.Answer, and is read
 * back from the shared buff manager or from the farm's facts. Tests that need something for sale
 * replace the API manager first. Time passes only through game.Run.
 */
using engine.core.rules.orders;
using engine.core.social.wrappers;
using larkmoor.businesslogic.buffs.controllers;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.tests;

public sealed class BuffTests : IDisposable
{
    private readonly FarmGame game = new();

    /// <summary>
    /// Level 30 matters below: the variant that asks for level 31 must shut this player out by just
    /// one.
    /// </summary>
    public BuffTests()
    {
        game.Manager.initManagers();
        game.GoHome();
        game.Manager.userManager.player.level = 30;
    }

    private static LarkmoorBuffManager Buffs => LarkmoorBuffManager.instance;
    private static IFarmFacts Farm => FarmFacts.instance;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The records stand in an attribute with single quotes, so their JSON may hold double quotes
    /// but no single one.
    /// </summary>
    private static void Tell(string records) => Buffs.loadState(new Told("<premium_buff_data value='{\"bd\":" + records + "}'/>"));

    /// <summary>
    /// Gives the game a platform with payments, without which no offers appear. File addresses come
    /// back unchanged.
    /// </summary>
    private static void Sell() => GameContext.apiManager = new ApiManager
    {
        platform = Stub.Make<IPlatformApiWrapper>(("payments", new LocalPaymentsApiWrapper()), ("getFileStaticUrl", (string path) => path)),
    };

    /// <summary>Only what is at work changes anything, and nothing does in the park, nor after its time.</summary>
    [Fact]
    public void WhatIsAtWorkChangesTheFigures()
    {
        // The clock gives milliseconds and the records take seconds; this is 100 seconds ahead.
        long soon = TimeManager.instance.currentServerTimeInMilliseconds() / 1000 + 100;
        // Both known records end at the same time and differ in their state: the coins one doubles
        // its figure, the experience one leaves it at 1. A kind nobody knows must not disturb the
        // others.
        string told = $$"""{"coins_buff":{"bs":"bsa","in":"coins_buff_3","ocs":-1,"bstf":{{soon}} },"exp_buff":{"bs":"bso","in":"exp_buff_2","ocs":0,"bstf":{{soon}} },"unknown":{} }""";
        Tell(told);
        Assert.Equal((2, 1), (Farm.factor(OrderRules.COINS), Farm.factor(OrderRules.EXPERIENCE)));
        // A message without buff data leaves what was loaded as it is.
        Buffs.loadState(new Told("<other/>"));
        Assert.Equal(2, Farm.factor(OrderRules.COINS));
        game.Answer($$"""<location_data value='{"cla":{{Conditions.CHRISTMAS_PARK}}}'/>""");
        Assert.Equal(1, Farm.factor(OrderRules.COINS));
        game.GoHome();
        Tell(told);
        Assert.Equal(2, Farm.factor(OrderRules.COINS));
        // One second past the end, with no word from the server: the factor falls back to 1 by the
        // clock alone.
        game.Run(101);
        Assert.Equal(1, Farm.factor(OrderRules.COINS));
    }

    /// <summary>It takes one from the barn. Without one nothing happens, and other kinds of the same only add their time.</summary>
    [Fact]
    public void PuttingOneToUseTakesIt()
    {
        var coals = ObjectManager.getMetaByName("craft_buff_1")!;
        // The barn holds none yet, so the buff must stay inactive.
        Buffs.tryBuffActivate(coals);
        game.Run(1);
        Assert.True(Buffs.buffItems["craft_buff"].isInactiveState);

        game.Manager.storageManager.addItemToStorage(coals, 2);
        Buffs.tryBuffActivate(coals);
        game.Run(1);
        // One gives an hour, 3600 seconds; the range leaves room for the second that was run.
        Assert.InRange(Buffs.buffItems["craft_buff"].getTimeToFinish, 3590, 3600);
        GameContext.windowsManager.closeAll();
        Buffs.tryBuffActivate(coals);
        game.Run(1);
        // The second is added to what is left, about 7200 seconds, rather than starting the hour
        // again.
        Assert.InRange(Buffs.buffItems["craft_buff"].getTimeToFinish, 7180, 7200);
        // Two were put in and two used; the attempt with an empty barn took nothing.
        Assert.Equal(0, game.Manager.storageManager.getItemQuantity(coals.id));
    }

    /// <summary>While levels or prices are tried out, both sides go by the player's own.</summary>
    [Fact]
    public void ThePlayersVariantSaysWhenLuckBeginsAndWhatItCosts()
    {
        GameContext.apiManager = new ApiManager
        {
            platform = Stub.Make<IPlatformApiWrapper>(("payments", new LocalPaymentsApiWrapper()), ("paymentPlatform", PaymentPlatform._AN_)),
        };
        // Puts the player in variant 1 of "luck", which picks the second entry of the lists set
        // below. The first entry is empty and changes nothing.
        game.Manager.abtestManager.loadState(new Told("<abtest_manager_data value='{\"luck\":1}'/>"));
        var (kind, pack) = (ObjectManager.getMetaByName("coins_buff")!, ObjectManager.getMetaByName("coins_buff_1_pack")!);
        // Read before the pack gets its variants, so this is the ordinary price.
        float before = priceOfAnHour();
        (kind.abtest, pack.abtest) = (Json.parse("""{ "luck": [{}, { "level": 31 }] }"""), Json.parse("""{ "luck": [{}, { "payment_cost": "buff_3" }] }"""));
        Assert.False(engine.core.managers.buffs.BuffManager.isLevelEnough(kind));
        game.Manager.userManager.player.level = 31;
        Assert.True(engine.core.managers.buffs.BuffManager.isLevelEnough(kind));
        Assert.True(priceOfAnHour() > before);

        // Makes the icon's data anew at each call, so that the cost is worked out after the
        // change. The variant is set on the pack, yet the price of the single buff must follow it.
        static float priceOfAnHour() => new engine.core.managers.buffs.BuyBuffIconData(ObjectManager.getMetaByName("coins_buff_1")!).cost;
    }

    [Fact]
    public void OnAFriendsFarmOneHearsThatItWorksAtHome()
    {
        var users = game.Manager.userManager;
        GameUser.get("friend", "friend");
        users.setupSceneOwnerInfo("friend");
        Assert.False(engine.core.managers.buffs.BuffManager.canUseHere());
        // Back on his own farm the same question gets the other answer, so it depends on whose
        // farm is shown, not on who plays.
        users.setupSceneOwnerInfo(users.player.farmID);
        Assert.True(engine.core.managers.buffs.BuffManager.canUseHere());
    }

    [Fact]
    public void WhoHasNoEnergyLeftIsOfferedAHelper()
    {
        // Comes first, since a helper is offered only where something can be bought.
        Sell();
        game.Answer(game.NewFarm());
        game.Answer("<heroes><farmer id='100000' farm_id='farm1' x='40' y='70'/></heroes>");
        LarkmoorEnoughResourceInfoHelper.instance.showResourceMessage([new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, ObjectManager.getMetaByName("energy"), 1, 0)]);
        // Exactly one buff may be offered, not one for each kind that might help.
        Assert.Single(Buffs.buffItems.Values, buff => buff.hasBeenOffered);
    }

    /// <summary>Two offers lie about in a day's play, and none of a kind twice. Where nobody sells any there are none.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 2)]
    public void OffersStayFew(bool isSold, int expected)
    {
        if (isSold) Sell();
        game.Answer(game.NewFarm());
        // Anything on the farm that can be seen will do as the place where offers drop.
        int board = game.World.objects.objects.Values.First(it => it.view != null).objectDBID;
        // Goes through all buffs twice, so that each gets a second chance to drop and the limit is
        // tried well beyond two.
        foreach (var buff in Buffs.buffItems.Values.Concat(Buffs.buffItems.Values)) buff.dropBuffIconFromObject(board);
        Assert.Equal(expected, Buffs.buffItems.Values.Count(buff => buff.hasBeenOffered));
        Assert.False(game.Manager.dropManager!.dropInProgress);

        // What lay there when the player left may come again.
        game.Manager.dropManager.removeAllDrop();
        // Clearing the drops must also take back the mark on each buff, or the next round would
        // find its places taken and offer nothing.
        Assert.DoesNotContain(Buffs.buffItems.Values, buff => buff.hasBeenOffered);
        foreach (var buff in Buffs.buffItems.Values) buff.dropBuffIconFromObject(board);
        Assert.Equal(expected, Buffs.buffItems.Values.Count(buff => buff.hasBeenOffered));
    }
}
