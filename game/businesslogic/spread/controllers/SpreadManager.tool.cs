/*
 * Fills the current place up to the counts in its tool config. The cheat in Spread calls
 * fillLocationBySpreadTool, which queues a command; when that runs,
 * processLocalCreateItemBySpreadTool puts the things down with the help of SpreadPlaces and writes
 * them into the command. The tiles they cover go into _lockedPos, which canPlaceGhostObject asks
 * before the next one is put.
 */
namespace larkmoor.businesslogic.spread.controllers;

// For developers: a place that is filled at once.
public sealed partial class SpreadManager
{
    private const int MOST_AT_ONCE = 200;
    private const int BEGUN = 1;

    private readonly HashSet<string> _lockedPos = [];

    private Json tool => config["location_spread_tool_config"];

    public bool hasSpreadTool => tool.exists;

    public void fillLocationBySpreadTool()
    {
        if (hasSpreadTool)
            GameContext.gameManager.gameActionProcessor.actionsQueue.enqueueActionWithObject(LarkmoorCommand.CREATE_ITEM_BY_SPREAD_TOOL, null, this);
    }

    /// <summary>The largest first, as long as there is room for them.</summary>
    public void processLocalCreateItemBySpreadTool(GameAction action)
    {
        int made = 0;
        // An entry reads "name,count", and names without a meta drop out. A thing of 3 by 3 tiles
        // (9) goes before one of 2 by 2 (4).
        foreach (var (item, count) in tool["items"].Select(entry => entry.asText().Split(','))
                     .Select(entry => (item: ObjectManager.getMetaByName(entry[0]), count: NumberHelper.IntParse(entry[1])))
                     .Where(entry => entry.item != null).OrderByDescending(entry => entry.item!.width * entry.item.height).ToArray())
        {
            // What stands already counts: with 10 asked for and 7 standing, 3 are made; with 12
            // standing, the kind is passed over.
            int remaining = count - WorldObjectsManager.instance.getWorldObjectsCountByTypeId($"{item!.id}");
            if (remaining < 1)
                continue;
            var sample = ObjectManager.createNewObjectBase(item.id);
            var places = SpreadPlaces.freeFor(sample);
            for (; remaining > 0; remaining--)
            {
                // The list was gathered once for this kind, and things put since may have taken
                // some of it, so a place is tested again when it is drawn.
                if (SpreadPlaces.draw(places, place => SpreadPlaces.isFree(sample, place) && canPlaceGhostObject(sample, place.x, place.y)) is not var (x, y))
                {
                    Log.w($"not available pos for spread {item.itemName}. Not created {remaining} objects", LogTag.WORLD);
                    break;
                }
                var obj = SpreadPlaces.put(action, item, made, x, y, GameContext.world.map.getMapElevation(x, y), BEGUN);
                action.urlVars[$"z{made}"] = SpreadPlaces.text(obj.z);
                action.urlVars[$"defaultState{made}"] = $"{BEGUN}";
                addLockedPoss(obj, x, y);
                if (++made > MOST_AT_ONCE)
                    return;
            }
        }
        if (made == 0)
            Log.w("SpreadManager: all objects are created", LogTag.WORLD);
    }

    /// <summary>Nothing that was put there this way before is in its way.</summary>
    public bool canPlaceGhostObject(ObjectBase obj, int x, int y) => !tilesOf(obj, x, y).Any(_lockedPos.Contains);

    public void addLockedPoss(ObjectBase obj, int x, int y) => _lockedPos.UnionWith(tilesOf(obj, x, y));

    /// <summary>
    /// A thing 2 wide and 3 high at (5, 7) gives "5,7" to "5,9" and "6,7" to "6,9".
    /// </summary>
    private static IEnumerable<string> tilesOf(ObjectBase obj, int x, int y) =>
        from column in Enumerable.Range(x, obj.meta.width)
        from row in Enumerable.Range(y, obj.meta.height)
        select $"{column},{row}";
}
