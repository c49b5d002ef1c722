using engine.core.managers.random;
using engine.core.world;

namespace larkmoor.businesslogic.spread.controllers;

/// <summary>Free places on the land, and how something is put there so that the server hears of it.</summary>
public static class SpreadPlaces
{
    private static double luck => RandomManager.instance.getUnsafeRandom();

    private const int TRIES = 100;

    /// <summary>Everywhere, or only in those of these names.</summary>
    private static WorldMapRegion[] regionsOf(Json? names) =>
        [.. GameContext.gameManager.locationManager.currentLocation.regions.Where(region => names is not { exists: true } || names.Any(name => name.asText() == region.name))];

    /// <summary>Any free place, each as likely as the others. Only on land that is nearly full all of it is looked through.</summary>
    public static (int x, int y)? drawFree(ObjectBase sample, Json? regions = null)
    {
        var land = regionsOf(regions);
        int size = land.Sum(region => region.width * region.height);
        for (int i = 0; i < TRIES && size > 0; i++)
        {
            if (tileOf(land, draw(size)) is var place && isFree(sample, place))
                return place;
        }
        return draw(freeFor(sample, regions), static _ => true);
    }

    private static (int x, int y) tileOf(WorldMapRegion[] land, int number)
    {
        int i = 0;
        for (; number >= land[i].width * land[i].height; i++)
            number -= land[i].width * land[i].height;
        return (land[i].left + number / land[i].height, land[i].top + number % land[i].height);
    }

    public static List<(int x, int y)> freeFor(ObjectBase sample, Json? regions = null)
    {
        var free = new List<(int, int)>();
        foreach (var region in regionsOf(regions))
        {
            for (int x = region.left; x < region.right; x++)
            {
                for (int y = region.top; y < region.bottom; y++)
                {
                    if (isFree(sample, (x, y)))
                        free.Add((x, y));
                }
            }
        }
        return free;
    }

    public static bool isFree(ObjectBase sample, (int x, int y) place) => GameContext.world.map.canPlaceObject(sample, place.x, place.y);

    public static int draw(int count) => (int)(luck * count);

    /// <summary>One that is still free, or none. Those that are taken meanwhile leave the list.</summary>
    public static (int x, int y)? draw(List<(int x, int y)> places, Predicate<(int x, int y)> isFree)
    {
        while (places.Count > 0)
        {
            int index = draw(places.Count);
            var place = places[index];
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
        action.urlVars["spreadCount"] = $"{number}";
        if (rotation != null)
            action.urlVars[$"rotation{number}"] = rotation;
        return GameContext.world.put(action, item, x, y, z, NumberHelper.IntParse(rotation ?? "0"), state: state);
    }

    public static string text(float height) => height.ToString(CultureInfo.InvariantCulture);
}
