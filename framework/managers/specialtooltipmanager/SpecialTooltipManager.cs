namespace engine.core.managers.specialtooltipmanager;

/// <summary>Which offers of the shop are advertised over which objects of the map.</summary>
public sealed class SpecialTooltipManager
{
    public SpecialTooltipManager() => GameRoot.onlyOne<SpecialTooltipManager>();

    public static SpecialTooltipManager instance => GameRoot.single<SpecialTooltipManager>();

    /// <summary>By the item names of the objects.</summary>
    public Dictionary<string, List<IShopItem>> tooltipForObjects { get; } = [];

    /// <summary>It is on offer, and the player can have it: for what he owns, for a film, or for answers.</summary>
    public bool canShow(IShopItem shopItem) =>
        shopItem is { inActionList: true, canViewInShopNow: true } && (shopItem.canBuy() || shopItem.canGetForAds || shopItem.canGetForSurvey);

    public void addItem(IShopItem shopItem)
    {
        if (!canShow(shopItem))
        {
            deleteItem(shopItem);
            return;
        }
        foreach (string name in objectsOf(shopItem))
        {
            if (!tooltipForObjects.TryGetValue(name, out var offers))
                tooltipForObjects[name] = offers = [];
            int place = offers.FindIndex(offer => offer.name == shopItem.name);
            if (place < 0)
                offers.Add(shopItem);
            else
                offers[place] = shopItem;
            updateStatusObjectBase(name);
        }
    }

    public void deleteItem(IShopItem shopItem)
    {
        foreach (string name in objectsOf(shopItem))
            remove(name, offer => offer.name == shopItem.name);
    }

    /// <summary>Drops what is sold out or over.</summary>
    public void refreshSpecialTooltip()
    {
        foreach (string name in tooltipForObjects.Keys)
            remove(name, offer => !canShow(offer));
    }

    private static IEnumerable<string> objectsOf(IShopItem shopItem) => shopItem.specialTooltipForObjects.Select(name => name.asText());

    private void remove(string name, Predicate<IShopItem> isOver)
    {
        if (tooltipForObjects.TryGetValue(name, out var offers) && offers.RemoveAll(isOver) > 0)
            updateStatusObjectBase(name);
    }

    private static void updateStatusObjectBase(string itemName)
    {
        foreach (var obj in GameContext.world?.objects.getObjectsByItemName(itemName) ?? [])
            obj.updateStatus();
    }
}
