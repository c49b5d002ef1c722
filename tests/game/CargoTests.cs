/*
 * Checks which buildings count as under construction at a location, and how goods are swapped
 * between the boat and the barn. The constructor sets up a farm at level 30 with one boat on it,
 * and the tests then call the managers directly.
 */
using engine.core.managers.location;

namespace larkmoor.tests;

/// <summary>What goes over the pier.</summary>
public sealed class CargoTests : IDisposable
{
    private readonly FarmGame game = new();

    public CargoTests()
    {
        GameFeatures.instance.registerCommands();
        game.Manager.initManagers();
        game.Manager.userManager.player.level = 30;
        game.GoHome();
        game.Answer($"<field><{BoatRules.BOAT} id='7' x='30' y='50' state='0'/></field>");
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhatTheServerNoLongerNamesIsNoLongerBuilt()
    {
        var buildings = BuildingProgressManager.instance;
        buildings.loadState(new Told("""<building_progress_data value='{"1":{"7":{"3":1},"8":{}}}'/>"""));
        Assert.Equal([7, 8], buildings.buildingsForLocation(1));
        // The second state leaves out building 7, so loading has to replace what was known of the
        // location and not add to it.
        buildings.loadState(new Told("""<building_progress_data value='{"1":{"8":{}}}'/>"""));
        Assert.Equal([8], buildings.buildingsForLocation(1));
    }

    /// <summary>The hold is full. What goes ashore makes room first, and what is still too much stays where it is, all of it.</summary>
    [Fact]
    public void ASwapOnAFullBoatIsDoneAsFarAsItFits()
    {
        var (boat, barn) = (game.Manager.boatManager, game.Manager.storageManager);
        ItemMeta stone = ObjectManager.getMetaByName("product_stone")!, wood = ObjectManager.getMetaByName("product_wood")!;
        stone.weight = wood.weight = 1;
        int full = boat.storageMaxCapacity;
        // With a full hold, 5 out and 5 in fits. With 5 out and 6 in one is too many, so no wood
        // comes aboard at all, yet the 5 stones still leave.
        foreach (var (going, coming, isTaken) in new[] { (5, 5, true), (5, 6, false), (0, 1, false), (3, 2, true) })
        {
            // Amounts are added, not set, so each case adds the difference to what it needs and
            // owes nothing to the case before.
            boat.addItemToStorage(stone, full - boat.getItemQuantity(stone.id));
            boat.addItemToStorage(wood, -boat.getItemQuantity(wood.id));
            barn.addItemToStorage(wood, 10 - barn.getItemQuantity(wood.id));
            boat.addToStash(stone.id, -going);
            boat.addToStash(wood.id, coming);
            boat.commitStash();
            Assert.Equal((full - going, isTaken ? coming : 0, isTaken ? 10 - coming : 10, 0), (boat.getItemQuantity(stone.id), boat.getItemQuantity(wood.id), barn.getItemQuantity(wood.id), boat.getStash.Count));
        }
    }
}
