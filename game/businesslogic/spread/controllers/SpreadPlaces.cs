/*
 * Finds free places and puts things on them, for SpreadItem and for the developers' tool. A caller
 * makes a sample object, gets one place from drawFree or all of them from freeFor, and hands its
 * choice to put, which sets the thing in the world and writes it into the command. No state is
 * kept here between calls; a list of places belongs to the caller, and draw shortens it.
 */
using engine.core.managers.random;

namespace larkmoor.businesslogic.spread.controllers;

/// <summary>Free places on the land, and how something is put there so that the server hears of it.</summary>
public static class SpreadPlaces
{
    private static double luck => RandomManager.instance.getUnsafeRandom();

    private const int TRIES = 100;

    /// <summary>Everywhere, or only in those of these names.</summary>
    private static WorldMapRegion[] regionsOf(Json? names) =>
        [.. GameContext.gameManager.locationManager.currentLocation.regions.Where(region => names is not { exists: true } || names.Any(name => name.asText() == region.name))];

    /// <summary>Any free place, each as likely as the others.</summary>
    public static (int x, int y)? drawFree(ObjectBase sample, Json? regions = null)
    {
        var land = regionsOf(regions);
        var open = GameContext.world.map.openTiles;
        // Trying tiles at random spares a test of the whole map while free ones are common. A
        // nearly full map can fail all the tries, so it takes the full search below to say that
        // there is none.
        for (int i = 0; i < TRIES && open.count > 0; i++)
        {
            var tile = open[draw(open.count)];
            if (isIn(land, tile) && isFree(sample, (tile.x, tile.y)))
                return (tile.x, tile.y);
        }
        return draw(freeFor(sample, regions), static _ => true);
    }

    public static List<(int x, int y)> freeFor(ObjectBase sample, Json? regions = null)
    {
        var free = new List<(int, int)>();
        var land = regionsOf(regions);
        var open = GameContext.world.map.openTiles;
        for (int i = 0; i < open.count; i++)
        {
            if (isIn(land, open[i]) && isFree(sample, (open[i].x, open[i].y)))
                free.Add((open[i].x, open[i].y));
        }
        return free;
    }

    private static bool isIn(WorldMapRegion[] land, WorldMapTile tile) => Array.Exists(land, region => region.contains(tile.x, tile.y));

    public static bool isFree(ObjectBase sample, (int x, int y) place) => GameContext.world.map.canPlaceObject(sample, place.x, place.y);

    /// <summary>
    /// With luck at 0.73 and a count of 10 this gives 7. Luck has to stay below 1 for the result to
    /// be a valid index.
    /// </summary>
    public static int draw(int count) => (int)(luck * count);

    /// <summary>One that is still free, or none. Those that are taken meanwhile leave the list.</summary>
    public static (int x, int y)? draw(List<(int x, int y)> places, Predicate<(int x, int y)> isFree)
    {
        while (places.Count > 0)
        {
            int index = draw(places.Count);
            var place = places[index];
            // The last place fills the gap, so nothing has to be shifted: drawing index 1 from A,
            // B, C, D leaves A, D, C.
            places[index] = places[^1];
            places.RemoveAt(places.Count - 1);
            if (isFree(place))
                return place;
        }
        return null;
    }

    /// <param name="number">Of the thing, in its command.</param>
    public static ObjectBase put(GameAction action, ItemMeta item, int number, int x, int y, float z, int? state)
    {
        string? rotation = SpreadRecord.rotationOf(item, luck);
        action.urlVars[$"x{number}"] = $"{x}";
        action.urlVars[$"y{number}"] = $"{y}";
        action.urlVars[$"spreadItem{number}"] = $"{item.id}";
        // Overwritten by each further thing of the command, so it ends up as the last number used.
        action.urlVars["spreadCount"] = $"{number}";
        if (rotation != null)
            action.urlVars[$"rotation{number}"] = rotation;
        return GameContext.world.put(action, item, x, y, z, NumberHelper.IntParse(rotation ?? "0"), state: state);
    }

    /// <summary>
    /// Writes a dot as decimal sign whatever the player's language: "1.5", not "1,5".
    /// </summary>
    public static string text(float height) => height.ToString(CultureInfo.InvariantCulture);
}
