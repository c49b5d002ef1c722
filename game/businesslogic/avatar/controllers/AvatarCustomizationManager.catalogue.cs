/*
 * Reads the wardrobe's tabs, pieces, rarities and skin colours from the dynamic config and keeps
 * what it has built. A tab's list is made for each gender from the configured ids and the unlocks
 * that fit; a rarity filter then draws a new, sorted list from it. Everything is built on first
 * use, and an empty result is built again on the next call, so that asking too early leaves no
 * empty list behind.
 */
namespace larkmoor.businesslogic.avatar.controllers;

// What hangs in the wardrobe, and in which order.
public partial class AvatarCustomizationManager
{
    /// <summary>How hard a piece is to come by.</summary>
    public static class CustomizationItemType
    {
        public const string NORMAL = "normal";
        public const string RARE = "rare";
        public const string EXOTIC = "exotic";
        public const string EPIC = "epic";
        public const string LEGENDARY = "legendary";
    }

    private List<WindowTabData>? _tabData;
    private List<uint>? _skinColors;
    private readonly Dictionary<string, List<int>> _tabItems = [];
    private readonly Dictionary<string, int> _sortOrder = [];

    public List<WindowTabData> getTabData() =>
        _tabData is { Count: > 0 } known ? known : _tabData = [.. tabsConfig.Select(tab => new WindowTabData(tab.getText("name"), tab.getText("icon_name")))];

    public List<string> getItemTypes() =>
        [CustomizationItemType.NORMAL, CustomizationItemType.RARE, CustomizationItemType.EXOTIC, CustomizationItemType.EPIC, CustomizationItemType.LEGENDARY];

    /// <summary>The pieces of a tab for the present gender.</summary>
    /// <param name="tabName">A part of the body.</param>
    /// <param name="filter">Which rarities to show; none for the plain list.</param>
    public List<int> getItemsData(string tabName, Dictionary<string, bool>? filter = null)
    {
        // The key joins tab and gender, as in "hatsmale", because both genders share the tab
        // names; the same word picks the config field, here "items_male".
        string gender = avatarIsMale ? "male" : "female", key = tabName + gender;
        if (!_tabItems.TryGetValue(key, out var items) || items.Count == 0)
        {
            var tab = tabsConfig.FirstOrDefault(tab => tab.getText("name") == tabName);
            // Configured ids come first, in their configured order, then the unlocks whose
            // department and sex match. A tab the config doesn't know can still get unlocks.
            _tabItems[key] = items =
            [
                .. (tab?["items_" + gender] ?? Json.empty).Select(id => id.asInt()),
                .. GameContext.dynamicConfig.allUnlocks.Select(id => id.asInt()).Where(id =>
                    ObjectManager.getMetaById(id) is var item && item.shopDepartment == tabName && item.sex == (int)avatarGender),
            ];
        }
        return getFilteredItemsData(items, filter);
    }

    public List<int> getFilteredItemsData(List<int> items, Dictionary<string, bool>? filter)
    {
        // Without a filter the caller gets the kept list itself, unsorted; changing it would
        // change what later calls see.
        if (filter == null)
            return items;
        // A rarity missing from the filter counts as switched off, so an empty filter lets only an
        // empty list through.
        List<int> passing = [.. items.Where(id => filter.GetValueOrDefault(ObjectManager.getMetaById(id).shopSubDepartment ?? ""))];
        passing.Sort(sortCustomizeItems);
        return passing;
    }

    /// <summary>By rarity, and within one as the records say.</summary>
    public int sortCustomizeItems(int first, int second)
    {
        ItemMeta one = ObjectManager.getMetaById(first), other = ObjectManager.getMetaById(second);
        int ranks = rankOf(one).CompareTo(rankOf(other));
        return ranks != 0 ? ranks : one.sortOrder.CompareTo(other.sortOrder);
    }

    /// <summary>
    /// A rarity that the config doesn't name ranks last.
    /// </summary>
    private int rankOf(ItemMeta item) => sortOrder.GetValueOrDefault(item.shopSubDepartment ?? "", int.MaxValue);

    public Dictionary<string, int> sortOrder
    {
        get
        {
            if (_sortOrder.Count == 0)
            {
                // The rank is the position in the config, from 0; a rarity named twice keeps the
                // lower one.
                foreach (var (rank, rarity) in sortOrderConfig.Index())
                    _sortOrder.TryAdd(rarity.asText(), rank);
            }
            return _sortOrder;
        }
    }

    /// <summary>What a piece costs.</summary>
    public List<RewardItem> getRequiredItemsData(ItemMeta? item) => item == null
        ? []
        : GameContext.gameManager.rewardManager.collectAllRequirements(item.dropRoot(), Command.CREATE).getNegativeRewardsArray();

    public List<uint> getSkinColorData() => _skinColors is { Count: > 0 } known ? known : _skinColors = [.. skinColorsConfig.Select(color => (uint)color.asInt())];

    /// <summary>All heads have one colour yet.</summary>
    public void setSkinColor(uint color)
    {
    }
}
