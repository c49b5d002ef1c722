using System.Globalization;

namespace engine.core.rules;

/// <summary>Where objects may stand, alone and together.</summary>
public static class Placement
{
    /// <summary>An object, or one that is about to be placed.</summary>
    public readonly record struct Placed(int objectId, ItemRecord item, Footprint area);

    /// <summary>The map as far as building on it goes.</summary>
    public interface ITiles
    {
        /// <summary>Open ground for this item: inside the map, land or water as it needs, bought, and free of fog.</summary>
        bool isOpenFor(ItemRecord item, int x, int y);

        /// <summary>In the order in which they were placed.</summary>
        IEnumerable<Placed> objectsAt(int x, int y);
    }

    /// <summary>Its record names the locations where it may stand at all.</summary>
    public static bool belongsTo(ItemRecord item, int locationId) => item.isAvailableForCurrentLocation(locationId.ToString(CultureInfo.InvariantCulture));

    public static bool canPlace(ITiles tiles, Placed coming)
    {
        for (int x = coming.area.x; x < coming.area.x + coming.area.width; x++)
        {
            for (int y = coming.area.y; y < coming.area.y + coming.area.height; y++)
            {
                if (!tiles.isOpenFor(coming.item, x, y) || tiles.objectsAt(x, y).Any(standing => !mayShare(standing, coming)))
                    return false;
            }
        }
        return true;
    }

    /// <summary>Whether an object lets another one onto its tiles, by the lists in its record.</summary>
    public static bool mayShare(Placed standing, Placed coming)
    {
        if (standing.objectId == coming.objectId)
            return true;
        var record = standing.item;
        bool sameItem = record.itemName == coming.item.itemName;
        if (record.connectingWith.count == 0
            || names(record.notConnectingWith, coming.item)
            || (sameItem && has(record.notConnectingWith, "self")))
        {
            return false;
        }
        if (!names(record.connectingWith, coming.item))
        {
            bool onlyItself = has(record.connectingWith, "self");
            if (onlyItself ? !sameItem : !has(record.connectingWith, "all"))
                return false;
        }
        if (sameItem && standing.area == coming.area)
            return false;
        return record.maxConnectingTile == 0 || standing.area.sharedTiles(coming.area) <= record.maxConnectingTile;
    }

    private static bool names(Json list, ItemRecord item) => list.Any(entry => item.taskTagsAsHash.Contains(entry.asText()));

    private static bool has(Json list, string word) => list.Any(entry => entry.asText() == word);
}
