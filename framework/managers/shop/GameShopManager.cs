using engine.core.managers.specialtooltipmanager;
using engine.core.ui.managers;

namespace engine.core.managers.shop;

/// <summary>The catalogue of the shop, and what was bought there.</summary>
public abstract class GameShopManager : IGameUpdatePipeline, IWindowLinkedObject
{
    public const string INFO_ITEMS_DATA_ATTR = "it";

    /// <summary>How an item is sold: its own entry, an entry that is paid for with a film, or both.</summary>
    private enum itemTypeCreating
    {
        shop_item,
        video_shop_item,
    }

    private bool is_first_offer_initing = true;
    private readonly List<IShopItem> _shopItemsExtra = [];
    private readonly List<IShopItem> _shopItemsVideo = [];
    private Dictionary<int, IShopItem>? _shopItems;
    private Dictionary<int, IShopItem> _advertisingSubscriptionItems = [];

    // ---- the entries; all of an item share what was bought ----

    protected abstract IShopItem createShopItem(int itemId, ShopPurchases? purchases);

    /// <summary>For who pays with a film.</summary>
    protected abstract IShopItem createShopItemVideo(int itemId, ShopPurchases? purchases);

    /// <summary>Doesn't sell the item, but leads to where it is made.</summary>
    protected abstract IShopItem createShopItemExtra(int itemId, ShopPurchases? purchases);

    /// <summary>A card of its own for an item, with quantities that leave the shop's card alone.</summary>
    public IShopItem createShopItem(ItemMeta meta) => createMainItem(meta, shopItems.GetValueOrDefault(meta.id)?.purchases);

    /// <summary>The same, for who pays with a film.</summary>
    public IShopItem createShopItemVideo(ItemMeta meta) => createShopItemVideo(meta.id, shopItems.GetValueOrDefault(meta.id)?.purchases);

    private IShopItem createMainItem(ItemMeta meta, ShopPurchases? purchases) =>
        meta.itemName == ShopItemVideo.ITEM_NAME ? new ShopItemVideo(meta.id, purchases)
        : isMadeAs(meta, itemTypeCreating.video_shop_item) && !isMadeAs(meta, itemTypeCreating.shop_item) && !isDisabledHere(meta)
            ? createShopItemVideo(meta.id, purchases)
        : createShopItem(meta.id, purchases);

    /// <summary>One for each item, made from the configuration when somebody first asks.</summary>
    public Dictionary<int, IShopItem> shopItems => _shopItems ?? fill();

    /// <summary>What spares the player the films.</summary>
    public Dictionary<int, IShopItem> advertisingSubscriptionItems
    {
        get => shopItems.Count > 0 ? _advertisingSubscriptionItems : [];
        set => _advertisingSubscriptionItems = value;
    }

    /// <summary>What is there only for a while.</summary>
    public Dictionary<int, IShopItem> shopItemsOffer => shopItems.Where(entry => entry.Value.isOffer && !isDisabledHere(entry.Value.meta)).ToDictionary();

    private Dictionary<int, IShopItem> fill()
    {
        _shopItems = [];
        foreach (int id in GameContext.dynamicConfig.shopDepartments.members.SelectMany(section => section.Value).Select(id => id.asInt()).Distinct())
        {
            var meta = ObjectManager.getMetaById(id);
            if (meta.needShowVideoButton && !GameContext.gameShopUtils.isAdAvailable(meta))
                continue;
            var entry = _shopItems[id] = createMainItem(meta, null);
            if (entry.isAdvertisingSubscription)
                _advertisingSubscriptionItems[id] = entry;
            if (isDisabledHere(meta))
                continue;
            if (meta.needExtraShopIcon)
                _shopItemsExtra.Add(createShopItemExtra(id, entry.purchases));
            if (meta.needVideoShopIcon || isMadeAs(meta, itemTypeCreating.shop_item) && isMadeAs(meta, itemTypeCreating.video_shop_item))
                _shopItemsVideo.Add(createShopItemVideo(id, entry.purchases));
        }
        return _shopItems;
    }

    /// <summary>Films pay for it, if not only they.</summary>
    public static bool isSoldForFilms(ItemMeta meta) => isMadeAs(meta, itemTypeCreating.video_shop_item);

    private static bool isMadeAs(ItemMeta meta, itemTypeCreating kind) => meta.itemTypeCreating.Any(name => name.asText() == kind.ToString());
    private static bool isDisabledHere(ItemMeta meta) => SocialNetworksHelper.isDisabledOnNetworks(meta.disabledOnNetworks);

    // ---- the shelves ----

    /// <summary>Smaller ones stand first in the second row of tabs.</summary>
    public abstract int getSubDepartmentSortOrder(string? subDepartment);

    public IShopItem? getShopItemByName(string? itemName) =>
        ObjectManager.getMetaByName(itemName) is { } meta ? shopItems.GetValueOrDefault(meta.id) : null;

    /// <summary>What a department shows now; without a second name all of it.</summary>
    public List<IShopItem> getShopItemsByDepartments(string? department, string? subDepartment = null) =>
    [
        .. itemsOf(department, subDepartment).OrderBy(item => item.sortOrder).ThenBy(item => item.level).ThenBy(item => item.extraItem),
    ];

    private IEnumerable<IShopItem> itemsOf(string? department, string? subDepartment = null) =>
        shopItems.Values.Concat(_shopItemsExtra).Concat(_shopItemsVideo).Concat(packs).Where(item => isIn(item, department, subDepartment) && item.canViewInShopNow);

    /// <summary>
    /// Whether a button of the HUD would lead to something. The HUD stands before the farm has arrived, and the shop can't be
    /// asked so early: what it leaves out when it is first asked, it leaves out for good.
    /// </summary>
    public bool isAnySold(string department, Func<IShopItem, bool>? such = null) =>
        GameContext.world is { isLoaded: true } && itemsOf(department).Any(item => such?.Invoke(item) != false);

    private static IEnumerable<IShopItem> packs => GameContext.gameManager.paymentsSetManager?.sortedActivePaymentSetItems.Values ?? Enumerable.Empty<IShopItem>();

    private static bool isIn(IShopItem item, string? department, string? subDepartment)
    {
        bool isPart = string.IsNullOrEmpty(subDepartment) || item.shopSubDepartment == subDepartment;
        return department == GameShopDepartments.NEW_ITEMS
            ? item.isNew && item.canViewNewItemInShopNow && (isPart || subDepartment == GameShopSubDepartments.COMMON)
            : isPart && item.shopDepartment == department;
    }

    // ---- things sold only so often ----

    public bool isLimitedByPseudo(ItemMeta? meta) => getPseudoLimitedCount(meta) > 0;
    public int getPseudoLimitedCount(ItemMeta? meta) => meta?.pseudoLimited ?? 0;

    public int getCurrentPseudoCount(ItemMeta? meta) =>
        isLimitedByPseudo(meta) ? shopItems.GetValueOrDefault(meta!.id)?.currentPseudoCount ?? 0 : 0;

    /// <summary>Counts the purchase of an item that is sold only so many times. One too many skips the command.</summary>
    public virtual void processItemOnCreate(ItemMeta item, GameAction action, bool withError)
    {
        if (!isLimitedByPseudo(item) || !shopItems.TryGetValue(item.id, out var entry))
            return;
        if (withError && !entry.isEnoughByPseudoCount)
        {
            action.skip();
            return;
        }
        entry.applyNewPseudoBuy(1);
        UIContext.refreshOffersPanels();
        SpecialTooltipManager.instance.refreshSpecialTooltip();
    }

    public virtual void loadState(GameAction action)
    {
        if (StateManager.findValue(action, "shop_manager_data") is not { } data)
            return;
        StateManager.readEach("shop_manager_data", data[INFO_ITEMS_DATA_ATTR].members, state =>
        {
            if (!shopItems.TryGetValue(NumberHelper.IntParse(state.Key), out var entry))
                return;
            entry.loadItemInfo(state.Value);
            SpecialTooltipManager.instance.addItem(entry);
        });
        UIContext.addDataSourceInPanels(this);
        UIContext.refreshOffersPanels();
        SpecialTooltipManager.instance.refreshSpecialTooltip();
    }

    // ---- offers on the HUD ----

    public string name => "GameShopManagerOfferList";

    public IEnumerable<SpecialOfferItem> itemsData
    {
        get
        {
            var shown = shopItems.Values.Concat(_shopItemsVideo).Where(SpecialTooltipManager.instance.canShow).ToList();
            foreach (var item in shown)
                OfferShowManager.instance.addOffer(item, is_first_offer_initing);
            is_first_offer_initing = false;
            return shown.ConvertAll(item => new SpecialOfferItem(this, $"{item.id}", item.iconBundleUrl(), item.textTitle, "", item));
        }
    }

    /// <summary>What one gets for a film.</summary>
    public void showFirstVideoAdItem() => openShopWindow(new() { ["itemName"] = "ad_reward_pack" });

    public void openShopWindow(ParametersCollection? parameters) => GameContext.windowsManager.windowProvider.showWindow("GameShopWindow", parameters);

    public void openWindow(object? data) => (data as IShopItem)?.openSpecificShopWindow();
}
