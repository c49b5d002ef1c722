/*
 * Puts together up to four sentences about waiting gifts, boxes in the barn, collections that can
 * be completed and the next level, asking the managers afresh whenever all is read. Each source
 * yields null when it has nothing to tell, and all drops the nulls, so the list can be empty. The
 * wording comes from tell, and names turns items into a short list.
 */
using larkmoor.businesslogic.collections.controllers;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.levelup.views;

namespace larkmoor.businesslogic.guests.controllers;

/// <summary>What friends tell the player when he greets them: what lies there and waits for him, and what he can look forward to.</summary>
public static class Tidings
{
    private const int MOST_NAMES = 3;

    /// <summary>A sentence each; the most useful one is the first.</summary>
    public static List<string> all => [.. new[] { letters, parcels, collections, nextLevel }.OfType<string>()];

    private static string? letters => LarkmoorGiftManager.instance.giftCount is > 0 and var count ? tell("tidingsLetters", $"{count}") : null;

    private static string? parcels => GameContext.gameManager.storageManager.itemsStored.Values.Select(entry => entry.itemMeta).Where(item => item?.superClass == "box").ToList() is { Count: > 0 } shut
        ? tell("tidingsParcels", names(shut)) : null;

    /// <summary>
    /// Below the needed level the pattern fails and no collection is looked at.
    /// </summary>
    private static string? collections => CollectionManager.instance is { isEnoughLevel: true } known && known.collections.FindAll(known.canComplete) is { Count: > 0 } whole
        ? tell("tidingsCollections", names(whole.Select(ObjectManager.getMetaById))) : null;

    private static string? nextLevel
    {
        get
        {
            // A player at level 7 hears about level 8, and nothing if that level opens no
            // shoppable item.
            int level = GameContext.gameManager.userManager.player.level + 1;
            var opened = LevelUpWindow.accessItemsData(level).FindAll(one => one.itemMeta is { shoppable: true });
            return opened.Count > 0 ? tell("tidingsLevel", $"{level}", names(opened.Select(one => one.itemMeta))) : null;
        }
    }

    private static string tell(string key, params string[] about) => StringHelper.TryFormat(GameContext.text[key], about);

    /// <summary>
    /// Equal descriptions are merged before the cut, so five items with two different descriptions
    /// give two names.
    /// </summary>
    private static string names(IEnumerable<ItemMeta?> items) => LanguageHelper.listed(items.Select(item => item?.description).OfType<string>().Distinct().Take(MOST_NAMES));
}
