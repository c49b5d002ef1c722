using engine.core.extensions;
using engine.core.managers.inventory;

namespace engine.core.managers.shop;

// How many of an item, or of a kind of object, the player may have, and what the shop says about it.
public abstract partial class GameShopUtils
{
    private static IFarmFacts farm => FarmFacts.instance;

    public bool isLimitedByObject(ItemMeta? meta) => getLimitCount(meta) != 0;
    public int getLimitCount(ItemMeta? meta) => meta?.limited ?? 0;
    public bool isLimitedByObjectType(ItemMeta? meta) => meta != null && Limits.isLimitedByType(meta);

    /// <summary>At the player's level.</summary>
    public int limitCountByObjectType(ItemMeta? meta) => isLimitedByObjectType(meta) ? Limits.typeLimit(farm, meta!) : 0;

    public int calculateObjectTypeLimit(ItemMeta meta, int baseLimitCount) => baseLimitCount + getUnionBuffTypeLimit(meta);

    /// <summary>What a clan adds for animals and fruit trees.</summary>
    public int getUnionBuffTypeLimit(ItemMeta meta) => Limits.clanBonus(farm, meta);

    /// <summary>The next step up: the level that brings it, or the limit from then on. 0 when it is the last one.</summary>
    public int getInfoLimitCountByObjectType(ItemMeta meta, bool needLevel) =>
        nextLimit(meta) is not var (level, count) ? 0 : needLevel ? level : count;

    /// <summary>None of its kind may stand on the farm yet: the level at which the first one may.</summary>
    public ResourceError? levelOfFirst(ItemMeta meta) => !meta.isLimitedByUnionBuff() && limitCountByObjectType(meta) == 0 && nextLimit(meta) is var (level, _)
        ? new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, gameobject.core.ObjectManager.getMetaByName(ResourceNames.LEVEL), level, farm.level)
        : null;

    /// <summary>No further one may be bought. Who places one is asked more exactly by the rewards.</summary>
    public bool limitIsReached(ItemMeta? meta) => meta != null && Limits.isReached(farm, meta);

    /// <summary>How many of its kind stand on the map, and how many may.</summary>
    public (int count, int limit) countByObjectType(ItemMeta meta) => (Limits.placedOfType(farm, meta), limitCountByObjectType(meta));

    /// <summary>The limit that counts for an item: that of its kind before its own; none when there may be any number.</summary>
    public (int count, int limit)? countOf(ItemMeta meta)
    {
        if (farm.isMakingMaps)
            return null;
        (int count, int limit)? own = isLimitedByObject(meta) ? (Limits.totalCountEverywhere(farm, meta), getLimitCount(meta)) : null;
        if (!isLimitedByObjectType(meta) || own is var (count, limit) && count >= limit)
            return own;
        return countByObjectType(meta);
    }

    public string limitReachedText(ItemMeta meta) => GameContext.text[(isLimitedByObjectType(meta) ? meta.objectTypeLimit.getText("name") : "") switch
    {
        "animal" => "limited_text_animals",
        "garden_bed" => "limited_text_buildings",
        "tree" => "limited_text_trees",
        _ => "limited_text_default",
    }];

    /// <summary>How many the player has and may have, and when there will be more.</summary>
    public string getShopIconTooltipLimitCountByObjectType(ItemMeta meta)
    {
        var text = GameContext.text;
        var (placed, limit) = countByObjectType(meta);
        string now = "\n\n" + StringHelper.TryFormat(text["limited_text_current_count"], $"{placed}", $"{limit}");
        if (nextLimit(meta) is not var (level, count))
            return now;
        return now + "\n" + (meta.isLimitedByUnionBuff()
            ? StringHelper.TryFormat(text["limited_text_count_on_skill"], $"{level}", FarmFacts.instance.nameOfClanSkill(skillOf(meta)), $"{count}")
            : StringHelper.TryFormat(text["limited_text_count_on_level"], $"{level}", $"{count}"));
    }

    private static (int level, int count)? nextLimit(ItemMeta meta) =>
        meta.isLimitedByUnionBuff() ? FarmFacts.instance.nextOfClanSkill(skillOf(meta)) : Limits.nextTypeLimit(farm, meta);

    private static string skillOf(ItemMeta meta) => meta.objectTypeLimit.getText("union_buff_dependency");
}
