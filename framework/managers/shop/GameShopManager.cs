using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.core;
using engine.core.gameobject.generates;
using engine.core.managers.specialtooltipmanager;
using engine.core.ui;

namespace engine.core.managers.shop;

/// <summary>The catalogue of the shop, and what was bought there.</summary>
public abstract class GameShopManager : IGameUpdatePipeline, IWindowLinkedObject
{
    public const string INFO_ITEMS_DATA_ATTR = "it";

    private Dictionary<int, IShopItem>? _shopItems;

    protected abstract IShopItem createShopItem(int itemId, ShopPurchases? purchases);

    /// <summary>A card of its own for an item, with quantities that leave the shop's card alone. What was bought counts for both.</summary>
    public IShopItem createShopItem(ItemMeta meta) => createShopItem(meta.id, shopItems.GetValueOrDefault(meta.id)?.purchases);

    /// <summary>Smaller ones stand first in the second row of tabs.</summary>
    public abstract int getSubDepartmentSortOrder(string? subDepartment);

    /// <summary>Made from the configuration when somebody first asks.</summary>
    public Dictionary<int, IShopItem> shopItems => _shopItems ??=
        GameContext.dynamicConfig.shopDepartments.members.SelectMany(section => section.Value).Select(id => id.asInt()).Distinct()
            .ToDictionary(id => id, id => createShopItem(id, null));

    public IShopItem? getShopItemByName(string? itemName) =>
        ObjectManager.getMetaByName(itemName) is { } meta ? shopItems.GetValueOrDefault(meta.id) : null;

    /// <summary>What a department shows now; without a second name all of it.</summary>
    public List<IShopItem> getShopItemsByDepartments(string? department, string? subDepartment = null) =>
    [
        .. shopItems.Values.Where(item => isIn(item, department, subDepartment) && item.canViewInShopNow)
            .OrderBy(item => item.sortOrder).ThenBy(item => item.level),
    ];

    private static bool isIn(IShopItem item, string? department, string? subDepartment)
    {
        bool isPart = string.IsNullOrEmpty(subDepartment) || item.shopSubDepartment == subDepartment;
        return department == GameShopDepartments.NEW_ITEMS
            ? item.isNew && item.canViewNewItemInShopNow && (isPart || subDepartment == GameShopDepartments.COMMON)
            : isPart && item.shopDepartment == department;
    }

    // ---- things sold only so often ----

    public bool isLimitedByPseudo(ItemMeta? meta) => meta is { pseudoLimited: > 0 };

    public int getCurrentPseudoCount(ItemMeta? meta) =>
        isLimitedByPseudo(meta) ? shopItems.GetValueOrDefault(meta!.id)?.currentPseudoCount ?? 0 : 0;

    /// <summary>Counts the purchase of an item that is sold only so many times. One too many skips the command.</summary>
    public virtual void processItemOnCreate(ItemMeta item, GameAction action, bool withError)
    {
        if (!isLimitedByPseudo(item) || !shopItems.TryGetValue(item.id, out var entry))
            return;
        if (withError && !entry.isEnoughByPseudoCount)
            action.skip();
        else
            count(entry);
    }

    private static void count(IShopItem entry)
    {
        entry.applyNewPseudoBuy(1);
        UIContext.refreshOffersPanels();
        SpecialTooltipManager.instance.refreshSpecialTooltip();
    }

    public virtual void loadState(GameAction action)
    {
        if (StateManager.findValue(action, "shop_manager_data") is not { } data)
            return;
        foreach (var (id, state) in data[INFO_ITEMS_DATA_ATTR].members)
        {
            if (!shopItems.TryGetValue(NumberHelper.IntParse(id), out var entry))
                continue;
            entry.loadItemInfo(state);
            SpecialTooltipManager.instance.addItem(entry);
        }
        UIContext.addDataSourceInPanels(this);
        UIContext.refreshOffersPanels();
        SpecialTooltipManager.instance.refreshSpecialTooltip();
    }

    // ---- offers on the HUD ----

    public string name => "GameShopManagerOfferList";

    public IEnumerable<SpecialOfferItem> itemsData =>
        shopItems.Values.Where(SpecialTooltipManager.instance.canShow)
            .Select(item => new SpecialOfferItem(this, $"{item.id}", item.iconBundleUrl(), item.textTitle, "", item));

    /// <summary>The shop itself, at the item on offer.</summary>
    public void openWindow(object? data)
    {
        if (data is IShopItem item)
            GameContext.enoughResourceInfoHelper.showShopWindow(null, null, item.name);
    }
}
