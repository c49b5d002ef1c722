using engine.core.actionProcessor.interfaces;
using larkmoor.businesslogic.spread.models;
using larkmoor.configs;

namespace larkmoor.businesslogic.spread.controllers;

/// <summary>What comes to the places of the farm by itself. Each place has kinds of its own, and each of those a deadline.</summary>
public sealed partial class SpreadManager : StateManager, IQueuedActionObject
{
    public const string INFO_ITEMS_DATA_ATTR = "it";

    private readonly Dictionary<string, Dictionary<string, SpreadItem>> _spreadItems = [];

    public static SpreadManager instance => GameRoot.single<SpreadManager>();

    protected override string elementName => "spread_data";

    public bool objectActionStatus(ActionsQueue queue, string commandName) => true;

    public string currentLocation => GameContext.gameManager.locationManager.currentLocation.idAsString;

    private Json config => LarkmoorDynamicConfig.instance.SpreadConfig["location_" + currentLocation];

    public bool hasSpreadForCurrentLocation => config.getBool("enabled");

    /// <summary>The kinds of the place where the player is.</summary>
    public Dictionary<string, SpreadItem> spreadItems
    {
        get
        {
            if (_spreadItems.TryGetValue(currentLocation, out var known))
                return known;
            var kinds = hasSpreadForCurrentLocation ? config["spread_types"].members : [];
            return _spreadItems[currentLocation] = kinds.ToDictionary(kind => kind.Key, kind => new SpreadItem(kind.Key, kind.Value));
        }
    }

    /// <summary>The kind that comes around a thing of that name.</summary>
    public SpreadItem? getItemWithAnchor(string anchor) => spreadItems.Values.FirstOrDefault(item => item.hasAnchor && item.spreadAnchor == anchor);

    public override void loadState(GameAction action)
    {
        // What belongs to another place waits there, and doesn't come after the player.
        foreach (var (location, left) in _spreadItems.Where(place => place.Key != currentLocation).ToArray())
        {
            foreach (var item in left.Values)
                item.reset();
            _spreadItems.Remove(location);
        }
        if (hasSpreadForCurrentLocation)
            base.loadState(action);
    }

    protected override void read(Json json)
    {
        if (json.has(INFO_ITEMS_DATA_ATTR))
        {
            foreach (var item in spreadItems.Values)
                item.reset();
            _spreadItems.Clear();
            foreach (var (name, state) in json[INFO_ITEMS_DATA_ATTR].members)
                spreadItems.GetValueOrDefault(name)?.loadItemInfo(state);
        }
        tryTriggerSpread();
    }

    /// <summary>
    /// An answer may have made its kind anew while the command waited: what has come meanwhile doesn't come again. Nor does it come to the
    /// friend whom the player visits by now.
    /// </summary>
    public void processLocalSpreadItemCreate(GameAction action)
    {
        if (GameContext.gameManager.userManager.sceneOwner is not { isPlayer: false } && spreadItems.GetValueOrDefault(action.urlVars["spreadType"] ?? "") is { } item)
            item.processLocalSpreadItemCreate(action);
        else
            action.skip();
    }

    public void tryTriggerSpread()
    {
        foreach (var item in spreadItems.Values.ToArray())
            item.trySpreads();
    }
}
