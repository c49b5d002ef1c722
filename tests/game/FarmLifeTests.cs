/*
 * Plays single deeds on a farm with real content and checks what becomes of the object, the purse
 * and the stores. A test usually puts one object on the map with Place, acts on it by its smart
 * action or by a command in the queue, and moves the clock with Wait instead of waiting. The
 * object's state and the player's belongings are then compared with the amounts set in the
 * constructor. Objects on their way out are first only marked, and leave the map after the game
 * has run on.
 */
using engine.core.actionProcessor;
using larkmoor.businesslogic.energy.controllers;
using larkmoor.world.useractions;

namespace larkmoor.tests;

/// <summary>What a player does on the farm, with the real content, and what becomes of the objects.</summary>
public sealed class FarmLifeTests : IDisposable
{
    private readonly FarmGame game = new();

    /// <summary>
    /// Runs before each test, as xUnit makes a new instance for each. The expected sums count from
    /// here: 1000 coins, 10 premium and 20 energy.
    /// </summary>
    public FarmLifeTests()
    {
        game.Manager.initManagers();
        game.GoHome();
        var player = game.Manager.userManager.player;
        player.game_coins = 1000;
        player.premium = 10;
        EnergyManager.instance.energy = 20;
    }

    public void Dispose() => game.Dispose();

    private static ActionsQueue Queue => GameActionProcessor.instance.actionsQueue;
    private static ItemMeta Item(string name) => ObjectManager.getMetaByName(name)!;
    private long Stored(string name) => game.Manager.storageManager.getItemQuantity(Item(name).id);

    /// <summary>
    /// The object arrives the way an answer brings it. The element must carry the id 7, by which it
    /// is looked up, and must be of the class asked for, or the cast throws.
    /// </summary>
    private T Place<T>(string element) where T : ObjectBase
    {
        game.Answer($"<field>{element}</field>");
        return (T)game.World.objects.getById(7)!;
    }

    private void Store(string name, int quantity) => game.Manager.storageManager.addItemToStorage(Item(name), quantity);

    /// <summary>Until the running stage of an object is over.</summary>
    private void Wait(ObjectBase obj)
    {
        // One second more than is left, so a stage of 120 seconds is passed by 121. The frame
        // afterwards lets the game notice it.
        GameRoot.current.clock.moveBy(TimeSpan.FromMilliseconds(obj.millisecondsToFinish + 1000));
        game.Frame();
    }

    [Fact]
    public void ACropGrowsBeforeThePlayersEyes()
    {
        var bed = Place<GardenBedBase>("<garden_bed id='7' x='30' y='20'/>");
        Assert.Equal("garden_bed_0.fbx", bed.model3DFileName);
        bed.seedPlant(Item("wheat"));
        // Wheat costs 2 coins: 1000 - 2 = 998.
        Assert.Equal((GardenBedBase.STATE_GROW, 998L), (bed.state, game.Manager.userManager.player.game_coins));
        Assert.Equal("crops/wheat/wheat_1_1.fbx", bed.model3dPath + bed.model3DFileName);
        Assert.Equal(120, bed.millisecondsToFinish / 1000);

        // After 41 of the 120 seconds the crop looks different, but its state is still the growing
        // one.
        GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(41));
        game.Frame();
        Assert.Equal("wheat_1_2.fbx", bed.model3DFileName);
        bed.executeSmartAction(); // a growing crop is left alone
        Assert.Equal(GardenBedBase.STATE_GROW, bed.state);

        Wait(bed);
        Assert.Equal(("wheat_2.fbx", GardenBedBase.STATE_COMPLETED), (bed.model3DFileName, bed.state));
        bed.executeSmartAction();
        // The harvest brings 2 wheat and empties the bed, which shows its first model again.
        Assert.Equal((GardenBedBase.STATE_WAIT, 0, 2L), (bed.state, bed.extraIntData, Stored("wheat")));
        Assert.Equal("garden_bed_0.fbx", bed.model3DFileName);
    }

    [Fact]
    public void WhatCannotBePaidLeavesTheBedAsItWas()
    {
        var bed = Place<GardenBedBase>("<garden_bed id='7' x='30' y='20'/>");
        // One coin less than wheat costs.
        game.Manager.userManager.player.game_coins = 1;
        bed.seedPlant(Item("wheat"));
        Assert.Equal((GardenBedBase.STATE_WAIT, 0), (bed.state, bed.extraIntData));
        // The 5 coins stay the same for both tries with carrots, so only the level can make the
        // difference between them.
        game.Manager.userManager.player.game_coins = 5;
        bed.seedPlant(Item("carrot")); // comes with the second level
        Assert.Equal(GardenBedBase.STATE_WAIT, bed.state);
        game.Manager.userManager.player.level = 2;
        bed.seedPlant(Item("carrot"));
        Assert.Equal((GardenBedBase.STATE_GROW, Item("carrot").id), (bed.state, bed.extraIntData));
    }

    [Fact]
    public void GoldEndsAWait()
    {
        var bed = Place<GardenBedBase>("<garden_bed id='7' x='30' y='20'/>");
        bed.seedPlant(Item("wheat"));
        // Asked before paying, because the price belongs to the wait that the next line ends.
        int cost = bed.getSpeedUpPremiumCost();
        bed.speedUpByPremiumCurrency();
        Assert.Equal((GardenBedBase.STATE_COMPLETED, 10L - cost), (bed.state, game.Manager.userManager.player.premium));
        Assert.True(bed.timerForNextTick!.isUndefined);

        // The end of the stage that waited meanwhile is no second end.
        Queue.enqueueAction(Command.TICK, new URLVariables("itemID", "7"));
        Assert.Equal(GardenBedBase.STATE_COMPLETED, bed.state);
    }

    [Fact]
    public void AnAnimalIsFedAndThanksForIt()
    {
        // One call does a different thing at each stage: it feeds the waiting cow if there is
        // feed, and collects the milk when that is ready. With 24 at the start, this one round is
        // enough to end her time.
        var cow = Place<AnimalBase>("<cow id='7' x='30' y='20' extra_int_data='24'/>");
        cow.executeSmartAction();
        Assert.True(cow.isWaiting); // no feed, no milk
        Store("product_cow_feed", 1);
        cow.executeSmartAction();
        Assert.True(cow.isWorking);
        Wait(cow);
        Assert.True(cow.isProductCompleted);
        cow.executeSmartAction();
        Assert.Equal((1L, 0L), (Stored("product_cow_milk"), Stored("product_cow_feed")));
        Assert.True(cow.inProcessRemoving); // it was her last
    }

    [Fact]
    public void ACalfGrowsUpWhereItStood()
    {
        var calf = Place<AnimalBase>("<cow_baby id='7' x='30' y='20' extra_int_data='2' rotation='90'/>");
        Store("product_cow_feed", 1);
        // One feeding completes the growth. The cow then appears by herself when the time is up,
        // without another action, and is looked up by name.
        calf.executeSmartAction();
        Wait(calf);
        var cow = game.World.objects.getFirstByItemName("cow")!;
        Assert.Equal((30, 20, 90), (cow.x, cow.y, cow.rotation));
        // The view stands in the middle of the field it covers, while x and y name its corner: a
        // width of 4 would put the view at 32.
        Assert.Equal((30 + cow.fieldWidth / 2f, 20 + cow.fieldHeight / 2f), (cow.view!.x, cow.view.z));
        Assert.True(((AnimalBase)cow).isWaiting);
    }

    [Fact]
    public void ATreeGivesItsHarvestsAndIsFelled()
    {
        // With 9 at the start, the next harvest is the last. Watering takes the one water, the
        // second action picks 3 apples and leaves a withered tree, and the third fells it.
        var tree = Place<FruitTreeBase>("<apple_tree id='7' x='30' y='20' state='1' extra_int_data='9'/>");
        Assert.Equal("fruit_trees/apple_tree/apple_tree_01.fbx", tree.model3dPath + tree.model3DFileName);
        Store("water", 1);
        tree.executeSmartAction();
        Wait(tree);
        Assert.True(tree.isCompleted);
        tree.executeSmartAction();
        Assert.Equal((true, 3L, false), (tree.isWizened, Stored("product_apple"), tree.canMove));
        tree.executeSmartAction();
        Assert.True(tree.inProcessRemoving);
        // The amount of wood may be 2 or 3, so a range is checked.
        Assert.InRange(Stored("product_wood"), 2, 3);
        game.Run(1);
        Assert.Null(game.World.objects.getById(7));
    }

    [Fact]
    public void AWildTreeTakesItsChops()
    {
        var wild = Place<WildObjectBase>("<tree_1 id='7' x='30' y='20' state='1'/>");
        // Each chop costs one energy and the whole tree yields as much wood as it takes chops, so
        // this number serves for both sums below.
        int needed = wild.needChops;
        wild.executeSmartAction();
        Assert.Equal((1, 19L), (wild.madeChops, EnergyManager.instance.energy));
        // Makes the remaining chops at one go. Together with the first they cost exactly the
        // number needed, not one more.
        wild.executeSmartAction(new ParametersCollection { ["force_all"] = true });
        Assert.True(wild.inProcessRemoving);
        Assert.Equal((20L - needed, (long)needed), (EnergyManager.instance.energy, Stored("product_wood")));
    }

    [Fact]
    public void AHareIsCaughtOnlyByWhoCanPayForIt()
    {
        var hare = Place<WildAnimalBase>("<hare id='7' x='30' y='20'/>");
        EnergyManager.instance.energy = 0;
        // Sent straight to the queue, without the smart action, so the refusal for want of energy
        // is seen on the command itself.
        Queue.enqueueActionWithObject(Command.PICK, new URLVariables("itemID", "7"), hare);
        Assert.False(hare.delayDestroyed);
        EnergyManager.instance.energy = 1;
        hare.executeSmartAction();
        Assert.Equal((true, 0L), (hare.delayDestroyed, EnergyManager.instance.energy));
        // The server has it no more, and would refuse all that came along.
        foreach (string tool in new[] { Command.SELL, Command.ADD_ITEM_TO_SHED }) Queue.enqueueActionWithObject(tool, new URLVariables("itemID", "7"), hare);
        // Neither command takes the caught hare away early: it stays on the map until its delay is
        // over, and is gone 1.2 seconds later.
        Assert.Same(hare, game.World.objects.getById(7));
        game.Run(1.2);
        Assert.Null(game.World.objects.getById(7));
    }

    [Fact]
    public void TheLastOneIsSoldAndWhatCouldNotBePaidUsesUpNothing()
    {
        game.Answer("<field></field>");
        // Two benches are the most that may stand, so the fourth purchase below is refused
        // although it costs no coins.
        Item("bench").pseudoLimited = 2;
        Item("bench").dropRoot()[Command.CREATE_BY_VIDEO] = Json.parse("""[{ "items": [{ "exp": {} }] }]""");
        var player = game.Manager.userManager.player;
        (player.game_coins, player.exp) = (79, 0);
        // A bench costs 80 coins. With 79 nothing is built; with 81 one is, and 1 coin is left.
        // The video then brings the second without touching that coin.
        Assert.Equal(0, buy(Command.CREATE));
        player.game_coins = 81;
        Assert.Equal(1, buy(Command.CREATE));
        Assert.Equal(2, buy(Command.CREATE_BY_VIDEO));
        Assert.Equal(2, buy(Command.CREATE_BY_VIDEO));
        Assert.Equal((1L, 2L), (player.game_coins, player.exp));
        // The refused purchases have to clear away their ghosts as well as the successful ones.
        Assert.Empty(game.World._ghostObjects.objects);

        // Goes the way of a purchase: a ghost is placed, its copy is shown on the map, and the
        // command is queued with that copy. Returns how many benches stand afterwards, so a
        // refusal shows as an unchanged number.
        int buy(string command)
        {
            var ghost = ObjectManager.createNewObjectBase(Item("bench").id);
            // Moves 3 further for each bench that stands, so that a lack of room is not what
            // refuses the next one.
            ghost.loadPosition(0, 20 + 3 * count(), 20, 0, 1);
            var copy = ObjectCopies.makeOf(ghost);
            game.World.addGhostObject(copy);
            ObjectCopies.enqueue(command, copy);
            return count();
        }

        int count() => game.World.objects.getObjectsByItemName("bench").Count();
    }

    [Fact]
    public void WhatIsSoldOrPutAwayLeavesTheMap()
    {
        var bed = Place<GardenBedBase>("<garden_bed id='7' x='30' y='20'/>");
        Queue.enqueueActionWithObject(Command.SELL, new URLVariables("itemID", "7"), bed);
        // The sale pays 10 coins at once, while the bed is only marked as leaving; its tile is
        // free after the game has run on.
        Assert.Equal((true, 1010L), (bed.inProcessRemoving, game.Manager.userManager.player.game_coins));
        game.Run(1);
        Assert.Empty(game.World.map.getTileSafe(30, 20)!.objects); // there is room for another one
    }

    [Fact]
    public void WhatIsTappedSaysWhatCanBeDone()
    {
        var bed = Place<GardenBedBase>("<garden_bed id='7' x='30' y='20'/>");
        bed.seedPlant(Item("wheat"));
        var offer = bed.getClickTooltipDescriptor(null)!;
        Assert.Equal(["speed_mixture", "gold"], offer.items.Select(item => item.iconCursorName));
        // No time has passed since sowing, so what is left equals the whole 120 seconds.
        Assert.Equal((120L, 120L), (offer.firstIndicatorDescriptor!.currentValue, offer.firstIndicatorDescriptor.totalValue));
        Wait(bed);
        // Once the crop is ripe, the two ways to hurry it give place to the sickle alone.
        Assert.Equal("sickle", Assert.Single(bed.getClickTooltipDescriptor(null)!.items).iconCursorName);
        Assert.Equal("wheat", Assert.Single(bed.getTooltipIconsDescriptor(null)!.items).itemMeta!.itemName);
    }
}
