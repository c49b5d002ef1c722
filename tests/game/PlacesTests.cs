/*
 * Checks the LocationManager and the locations: which are open, closed or announced, what they ask
 * for, who may travel there and what food goes along. The constructor puts a configuration of
 * three places into the game settings before any test runs. Tell then brings the player's own
 * state as an answer of the server, and FarmFacts stands in for quests and events where a test
 * needs them. The expected values follow from these two sources together with the player's level.
 */
using engine.core.managers.location;
using larkmoor.managers.location;
using larkmoor.managers.location.actions;

namespace larkmoor.tests;

/// <summary>Which places the player knows, what opens the next one, and what he packs for the way.</summary>
public sealed class PlacesTests : IDisposable
{
    private readonly FarmGame game = new();

    public PlacesTests()
    {
        GameFeatures.instance.registerCommands();
        game.Manager.initManagers();
        // A key that ends with the name of the platform goes before the plain one: place 2 leads
        // on to 1 and not to 4, and the places to be announced are 2, 1, 4 in this order.
        GameContext.dynamicConfig.gameSettings["kelvarn_locations_config"] = Json.parse($$"""
            { "locations_for_notifications": "1", "locations_for_notifications{{GameContext.apiManager.gamePlatform}}": "2,1,4", "location": {
              "1": { "required_level": 3, "required_tasks": [30, 12], "required_task": 20 },
              "2": { "required_level": 9, "next_location": 4, "next_location{{GameContext.apiManager.gamePlatform}}": 1, "need_show_complete_window": true },
              "4": { "need_calories": 25, "disabled_on_networks": "{{GameContext.apiManager.gamePlatform}}", "required_event": "regatta" } } }
            """);
    }

    public void Dispose() => game.Dispose();

    private LocationManager places => game.Manager.locationManager;

    private void Tell(string state) => game.Answer($"<location_data value='{state}'/>");

    [Fact]
    public void ClosingTimesAreReadOnceAndKnownPlacesOnlyGrow()
    {
        long now = game.Frames.Now / 1000;
        // Closing times are measured against this clock, so it has to be set before they are
        // judged.
        game.Manager.timeManager.learn(now);
        Tell($$"""{"cla":0,"cca":"3","opl":[1,2],"lc":{"1":{{now - 5}},"4":{{now + 60}},"2":0} }""");
        // The second answer adds place 3 to the open ones though it leaves out 1, but its closing
        // time for 11 is not taken over.
        Tell($$"""{"cla":0,"opl":[2,3],"lc":{"11":{{now}} } }""");
        Assert.Equal([1, 2, 3], places.locationsOpened!.Keys.Order());
        Assert.Equal([1, 2, 4], places.locationsClosed.Keys.Order());
        bool[] closed = [.. new[] { 1, 4, 2, 11 }.Select(id => GameLocations.getLocationById(id)!.isLocationClosed)];
        bool[] complete = [.. new[] { 1, 4, 2, 11 }.Select(id => GameLocations.getLocationById(id)!.isLocationComplete)];
        // Closed means that the time has passed, which holds for 1 alone: 4 has a minute left, and
        // 0 for place 2 is no time at all. Complete means that there is an entry, whatever its
        // time.
        Assert.Equal([true, false, false, false], closed);
        Assert.Equal([true, true, true, false], complete);
    }

    [Fact]
    public void ManyChopsAtOnceAreForIslands()
    {
        Tell("""{"cla":0,"cca":"3"}""");
        Assert.Equal("1", places.currentCombo);
        Tell("""{"cla":2,"cca":"3"}""");
        // The chosen combo counts on place 2 and is "1" at home, even when the same value is told.
        // An answer without it brings back "1".
        Assert.Equal("3", places.currentCombo);
        places.changeUserCombo("5");
        Assert.Equal("5", places.currentCombo);
        Tell("""{"cla":2}""");
        Assert.Equal("1", places.currentCombo);
    }

    [Theory]
    [InlineData(1, "", -1)]
    [InlineData(3, "", 1)]
    [InlineData(9, "", 2)]
    [InlineData(9, "2", 1)] // been there
    [InlineData(2, "2,1,4", -1)]
    public void ThePlayerHearsOfAPlaceThatHeCanGoTo(int level, string known, int expected)
    {
        game.Manager.userManager.player.level = level;
        // Place 4 is always among the known ones, so it is never announced. At level 9 both others
        // are within reach, and 2 is named because it comes first in the list; once it is known, 1
        // follows. With nothing left the answer is -1.
        Tell($$"""{"cla":0,"opl":[{{(known == "" ? "4" : known + ",4")}}]}""");
        Assert.Equal((expected, expected > 0), (places.getFirstAvailableNewLocationsId, places.isAvailableNewLocation));
    }

    [Fact]
    public void APlaceSaysWhatItAsksFor()
    {
        var (first, second, third) = (LarkmoorGameLocations.ARCHEOLOGY_LOCATION, LarkmoorGameLocations.LOST_ISLAND_LOCATION, LarkmoorGameLocations.ISLAND_LOST_SHIPS_LOCATION);
        FarmFacts.instance.questCompleted = id => id == 12;
        // The list and the single task are merged and sorted. With 12 done, 20 is the first one
        // missing, so the place isn't ready.
        Assert.Equal([12, 20, 30], first.requiredTasks);
        Assert.Equal((3, 20, false), (first.requiredLevel, first.getFirstUncompletedTask, first.isTaskReady));
        Assert.Equal((1, true, -1, true), (second.nextLocationId, second.needShowCompleteWindow, second.closeLocationId, second.isTaskReady));
        // The third is an event place, and this very platform is among the networks on which it is
        // disabled, so it can't be looked at either.
        Assert.Equal((true, false, false), (third.isEventlocation, third.isAvailableOnNetworks, third.canViewLocation));
        Assert.Equal((true, "-1", -1), (second.canViewLocation, second.timeForClose, second.iconSizeX));
    }

    /// <summary>The travel window may have been open for long.</summary>
    [Theory]
    [InlineData(true, 3, "30,12,20", "{}")]
    [InlineData(false, 2, "30,12,20", "{}")]
    [InlineData(false, 3, "30,12", "{}")]
    [InlineData(false, 3, "30,12,20", """{ "1": 5 }""")] // it has closed
    [InlineData(true, 3, "", "{}", 4, true)]
    [InlineData(false, 3, "", "{}", 4, false)] // its event is over
    public void OnlyOpenPlacesAreTravelledTo(bool isOpen, int level, string done, string closed, int place = 1, bool isEventTime = false)
    {
        game.Manager.timeManager.learn(game.Frames.Now / 1000);
        game.Manager.userManager.player.level = level;
        // Place 1 asks for level 3 and for the tasks 12, 20 and 30, and each failing case lacks
        // just one thing: a level, task 20, or time, as second 5 is long past. Place 4 depends on
        // its event.
        FarmFacts.instance.questCompleted = id => done.Split(',').Contains($"{id}");
        FarmFacts.instance.eventTimeIsNow = name => name == "regatta" && isEventTime;
        Tell($$"""{"cla":0,"lc":{{closed}}}""");
        var trip = new LarkmoorChangeUserField { urlVars = new URLVariables("view_location_id", $"{place}") };
        places.processLocalChangeUserField(trip);
        // A trip that isn't allowed is marked here, on the player's side, so that its request is
        // skipped.
        Assert.Equal(isOpen, !trip.shouldSkipRequest);
    }

    [Fact]
    public void FoodIsPackedUntilItIsEnough()
    {
        var trip = new LarkmoorLocation { needCalories = 25 };
        var foods = GameContext.dynamicConfig.allProductItems.Take(2).Select(id => ObjectManager.getMetaById(id.asInt())).ToArray();
        (foods[1].isFood, foods[1].calories, foods[0].isFood, foods[0].calories) = (true, 10, true, 20);
        game.Manager.storageManager.addItemToStorage(foods[1], 2);
        game.Manager.storageManager.addItemToStorage(foods[0], 5);

        places.autoChooseFood(trip);
        // 25 are needed. Two portions of 10 give 20, which is too little, and one of 20 brings the
        // load to 40.
        Assert.Equal((2, 1, 40, true), (places.itemQuantityInFoodSet(foods[1].id), places.itemQuantityInFoodSet(foods[0].id), places.currentLoad, places.isEnoughFoodToTrip(trip)));
        // With 40 the trip already has enough, so one more portion is not taken and the quantity
        // stays at 1. Taking one away is still possible and leaves 10 + 20 = 30.
        places.changeFoodQuantity(foods[0].id, 1, trip);
        places.changeFoodQuantity(foods[1].id, -1, trip);
        Assert.Equal((1, 1), (places.itemQuantityInFoodSet(foods[1].id), places.itemQuantityInFoodSet(foods[0].id)));

        // A negative quantity takes the food out of the stores. What is no longer there can't stay
        // packed, so the load falls from 30 to 10.
        game.Manager.storageManager.addItemToStorage(foods[0], -5);
        Assert.Equal((10, 0), (places.currentLoad, places.itemQuantityInFoodSet(foods[0].id)));
    }
}
