using engine.core.managers.location;
using larkmoor.businesslogic.neighbors.controllers;
using larkmoor.managers;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>To a neighbour, to the island, home, somewhere that is too far, or to where he is; and what he takes along.</summary>
public sealed class Trips : TriedFeature
{
    /// <summary>The second has fog, and a boat that is loaded there.</summary>
    private static readonly int[] Places = [0, 0, 2, 2, 2, 4, 99];

    public override double Share => 9;

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (player.Next(farm.Game.places.inHomeLocation ? 5 : 2) == 0) player.Do("travel", () => travel(player, farm.Game));
        else player.Do("cargo", () => load(player, farm.Game));
    }

    private static void load(RandomPlayer player, LarkmoorGameManager game)
    {
        if (player.Next(2) == 0 && player.Pick(game.boatManager.itemsStored.Values) is { } aboard)
            game.boatManager.removeItemsFromBoat(new() { [aboard.itemID] = player.Next((int)aboard.quantity) + 1 });
        else if (player.Pick(game.storageManager.itemsStored.Values.Where(entry => entry.itemMeta is { canTrip: true })) is { } goods)
            game.boatManager.addItemsToBoat(new() { [goods.itemID] = player.Next(5) + 1 });
        if (player.Next(3) == 0)
            game.places.changeUserCombo($"{1 + 2 * player.Next(3)}");
    }

    private static void travel(RandomPlayer player, LarkmoorGameManager game)
    {
        if (player.Next(4) == 0 && player.Pick(LarkmoorNeighborsManager.instance.realNeighbours) is { } friend)
            Sail(game, GameLocations.HOME, friend);
        else
            Sail(game, GameLocations.getLocationById(player.Pick(Places)), game.userManager.player, provisions(player, game));
    }

    /// <summary>Perhaps enough.</summary>
    private static Dictionary<int, int> provisions(RandomPlayer player, LarkmoorGameManager game)
    {
        var food = game.storageManager.itemsStored.Values.Where(entry => entry is { quantity: > 0, itemMeta.isFood: true }).ToDictionary(entry => entry.itemID, entry => (int)Math.Min(entry.quantity, player.Next(3) == 0 ? player.Next(9) + 1 : 9));
        return food.Count > 0 ? food : new() { [ObjectManager.getMetaByName("product_bread")!.id] = 1 };
    }

    public static void Sail(LarkmoorGameManager game, Location? where, GameUser whose, Dictionary<int, int>? food = null)
    {
        if (GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.PromoTaskEventWindow)) return; // he is still reading it
        game.places.choose(where, whose);
        game.places.onLoaderFarmFriendsWndCompleted(new() { ["foodData"] = food });
    }

    public override void Describe(PlayedFarm farm, FarmState state)
    {
        state.Add("place", $"{farm.Game.places.currentLocation.name}, {farm.Game.places.currentCombo} at once");
        state.Add("open ground", farm.Farm.World.map.tiles?.Count(tile => tile.isActiveTileFog));
        foreach (var entry in farm.Game.boatManager.itemsStored.Values) state.Add("hold " + entry.itemMeta?.itemName, entry.quantity);
    }

    /// <summary>With less of it he was only just arriving.</summary>
    public override bool Excuses(FarmChange change, Absence absence) => change.Name == "open ground"
        && !(int.TryParse(change.Before.what, out int before) && int.TryParse(change.After.what, out int after) && after < before);

    // ---- who plays as people do ----

    /// <summary>So long nothing may happen on any island, while the stories there go on.</summary>
    private const int DAYS = 7;

    public override IEnumerable<Promise> Promises =>
    [
        new("an island with a story", DAYS, turn => string.Join(' ', untold(turn).Select(island => $"{island.id}:{stories(turn, island).Count(quest => turn.isQuestCompleted(quest.id))}")) is { Length: > 0 } all ? all : null,
            player => player.look(today) is { } island && player.CallAt(island)) { Rests = turn => !untold(turn).Any() },
    ];

    /// <summary>Where he may go at any time, and hasn't heard everything yet.</summary>
    private static IEnumerable<IslandLand> untold(Turn turn) => IslandLand.all.Where(island =>
        !turn.Content.Settings["kelvarn_locations_config"]["location"][$"{island.id}"].has("required_event") && server.features.Trips.IsOpen(turn, island.id) && stories(turn, island).Any(quest => !turn.isQuestCompleted(quest.id)));

    /// <summary>Each evening another one.</summary>
    private static IslandLand? today(Turn turn) => untold(turn).ToArray() is { Length: > 0 } all ? all[turn.Now / 86_400_000 % all.Length] : null;

    /// <summary>What is asked there, and at home because of it. A race that was lost doesn't come again.</summary>
    private static IEnumerable<TaskRecord> stories(Turn turn, IslandLand island) => turn.Content.Quests.Values.Where(quest => quest is { autoStart: true, achievement: null, activeOnSpeedrun: null or "" }
        && (isThere(quest, island) || quest.require.Any(before => before.getText("type") == "task" && isThere(turn.Content.Quests[before.getInt("count")], island))));

    private static bool isThere(TaskRecord quest, IslandLand island) => quest.availableOnLocations == $"{island.id}";
}
