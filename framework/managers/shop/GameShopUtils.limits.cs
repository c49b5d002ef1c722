using engine.core.actionProcessor;
using engine.core.extensions;
using engine.core.gameobject.core;
using engine.core.gameobject.generates;
using engine.core.rewardmanager;

namespace engine.core.managers.shop;

// Who may see an item in the shop, how many he may have, and what the shop says about it.
public abstract partial class GameShopUtils
{
    private static IFarmFacts farm => FarmFacts.instance;

    public virtual bool limitIsReached(ItemMeta meta) => Limits.isReached(farm, meta);

    /// <summary>How many of its kind stand on the map, and how many may.</summary>
    public (int count, int limit) countByObjectType(ItemMeta meta) => (Limits.placedOfType(farm, meta), Limits.typeLimit(farm, meta));

    /// <summary>The limit that counts for an item: that of its kind before its own; none when there may be any number.</summary>
    public (int count, int limit)? countOf(ItemMeta meta)
    {
        (int count, int limit)? own = meta.limited == 0 ? null : (Limits.totalCount(farm, meta), meta.limited);
        if (!Limits.isLimitedByType(meta) || own is var (count, limit) && count >= limit)
            return own;
        return countByObjectType(meta);
    }

    public virtual string limitReachedText(ItemMeta meta) => GameContext.text[(Limits.isLimitedByType(meta) ? meta.objectTypeLimit.getText("name") : "") switch
    {
        "animal" => "limited_text_animals",
        "garden_bed" => "limited_text_buildings",
        "tree" => "limited_text_trees",
        _ => "limited_text_default",
    }];

    public virtual bool getShowIfResult(ItemMeta meta) => Conditions.isShown(farm, meta);

    /// <summary>An event, or another item on sale, takes its place.</summary>
    public virtual bool getHideIfResult(ItemMeta meta) =>
        names(meta.hideIf).Any(farm.isEventActive)
        || names(meta.hideIfItem).Any(name => GameContext.gameManager.gameShopManager?.getShopItemByName(name)?.canViewInShopNow == true);

    private static string[] names(string? list) => (list ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Dates as the configuration writes them; a missing one is no bound.</summary>
    public static bool isInATimeFrame(string? timeStart, string? timeEnd) =>
        Conditions.isInTimeFrame(GameContext.gameManager.timeManager.currentServerTimeInSeconds(), seconds(timeStart), seconds(timeEnd));

    private static long? seconds(string? date) => string.IsNullOrEmpty(date) ? null : Date.parse(date).seconds;

    /// <summary>How many the player has and may have, and when there will be more.</summary>
    public virtual string getShopIconTooltipLimitCountByObjectType(ItemMeta meta)
    {
        var text = GameContext.text;
        string now = "\n\n" + StringHelper.TryFormat(text["limited_text_current_count"], $"{Limits.placedOfType(farm, meta)}", $"{Limits.typeLimit(farm, meta)}");
        if (Limits.nextTypeLimit(farm, meta) is not var (level, count))
            return now;
        string skill = ObjectManager.getMetaByName(meta.objectTypeLimit.getText("union_buff_dependency"))?.description ?? "";
        return now + "\n" + (meta.isLimitedByUnionBuff()
            ? StringHelper.TryFormat(text["limited_text_count_on_skill"], $"{level}", skill, $"{count}")
            : StringHelper.TryFormat(text["limited_text_count_on_level"], $"{level}", $"{count}"));
    }

    /// <summary>Buys what never stands on the map.</summary>
    /// <returns>Whether the command was taken.</returns>
    public virtual bool buyPseudoItem(ItemMeta meta, long quantity) =>
        meta.pseudoItem && isEnoughToBuy(meta, "create", true, 0, (int)quantity)
        && GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(
            "create", new URLVariables { ["className"] = meta.itemName, ["quantity"] = quantity.ToString(System.Globalization.CultureInfo.InvariantCulture) }, null);
}
