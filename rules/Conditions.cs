using System.Globalization;

namespace engine.core.rules;

/// <summary>Whether something counts for this player, here and now.</summary>
public static class Conditions
{
    public const int CHRISTMAS_PARK = 14;

    /// <summary>A drop counts only while all that it names holds.</summary>
    public static bool dropCounts(IFarmFacts farm, Json drop)
    {
        var quests = drop["need_active_quest"];
        if (quests.exists && !quests.Any(quest => farm.isQuestActive(quest.asInt())))
            return false;
        var events = drop["need_active_event"];
        var buildings = drop["required_for_buildings"];
        if (events.exists && buildings.exists && !events.Any(name => farm.isEventActive(name.asText())) && !isNeededByBuildings(farm, buildings))
            return false;
        if (drop.has("need_user_level") && farm.level < drop.getInt("need_user_level"))
            return false;
        return isAvailableOnLocation(farm.locationId, drop.getText("disabled_on_locations"), drop.getText("available_on_locations"));
    }

    /// <summary>Lists of location ids joined by commas. A location that is disabled stays so, but for a list that is about home alone.</summary>
    public static bool isAvailableOnLocation(int locationId, string disabledOn, string availableOn)
    {
        if (lists(disabledOn, locationId))
            return availableOn == "0" && locationId == 0;
        return availableOn is "" or "all" || lists(availableOn, locationId);
    }

    /// <summary>Whether one of the named objects stands on the map; a name may be an item's or a task tag.</summary>
    public static bool isNeededByBuildings(IFarmFacts farm, Json names)
    {
        foreach (var entry in names)
        {
            string name = entry.asText();
            var item = farm.item(name);
            bool isTag = item == null || item.taskTagsAsHash.Contains(name);
            if ((isTag ? farm.placed(name) : farm.placedByName(name)) > 0)
                return true;
        }
        return false;
    }

    /// <summary>A task group decides alone; otherwise one of the named events has to run.</summary>
    public static bool isShown(IFarmFacts farm, ItemRecord item)
    {
        if (!string.IsNullOrEmpty(item.showIfTaskGroup))
            return farm.isQuestGroupActive(item.showIfTaskGroup);
        return item.showIf switch
        {
            null => true,
            "miniEventOrReward" or "miniEventThisTarget" => false,
            _ => item.showIf.Split(',').Any(farm.isEventActive),
        };
    }

    /// <summary>Whatever it costs, some things are sold only during an event, after a quest, or to who has what belongs to them.</summary>
    public static bool isSold(IFarmFacts farm, ItemRecord item) =>
        isShown(farm, item) && (item.showIfTask < 1 || farm.isQuestCompleted(item.showIfTask))
        && (item.pseudoLimited > 0 || item.requiredForSell?.Split(':') is not [var needed, var count] || farm.placed(needed) >= int.Parse(count, CultureInfo.InvariantCulture));

    /// <summary>Some buildings wait until a quest is done, or an event is over.</summary>
    public static bool mayBeBuilt(IFarmFacts farm, ItemRecord item) =>
        (item.requiredTaskForMsg < 1 || farm.isQuestCompleted(item.requiredTaskForMsg)) && (string.IsNullOrEmpty(item.requiredEvent) || !farm.isEventActive(item.requiredEvent));

    /// <summary>The level that an item needs; an event may lower it while it runs.</summary>
    public static int levelFor(IFarmFacts farm, ItemRecord item)
    {
        int level = item.requiredLevel;
        foreach (string pair in (item.activeEventLevel ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = pair.Split(':');
            if (farm.isEventActive(parts[0]))
                level = Math.Min(level, int.Parse(parts[1], CultureInfo.InvariantCulture));
        }
        return level;
    }

    /// <summary>On sale from the one moment to the other, both included; none is no bound. All in seconds.</summary>
    public static bool isInTimeFrame(long now, long? from, long? until) => now >= (from ?? now) && now <= (until ?? now);

    /// <summary>Whether one of the named product kinds is this item's.</summary>
    public static bool isOfKind(ItemRecord item, IEnumerable<string> kinds) => kinds.Any(kind => kind switch
    {
        "is_wild_product" => item.isWildProduct,
        "is_plant_product" => item.isPlantProduct,
        "is_fruit_tree_product" => item.isFruitTreeProduct,
        "is_animal_product" => item.isAnimalProduct,
        "is_base_material" => item.isBaseMaterial,
        "is_building_product" => item.isBuildingProduct,
        "is_food" => item.isFood,
        "is_flower_collection" => item.isFlowerCollection,
        _ => false,
    });

    /// <summary>A box without a list of places is never opened.</summary>
    public static bool opensOn(ItemRecord item, int locationId) => isNamed(item.openOnLocations, locationId);

    /// <summary>In a list of places that may say "all". None names no place.</summary>
    public static bool isNamed(string? places, int locationId) => places != null && (places.Split(',').Contains("all") || lists(places, locationId));

    private static bool lists(string ids, int locationId) => ids.Length > 0 && ids.Split(',').Contains(locationId.ToString());
}
