/*
 * Chooses what a park shop window offers from the parameters it was opened with. Before showing,
 * it stores department and currency, and looks up the matching title and texts in a table. On
 * refresh the base class asks getItems for the goods, which are narrowed by department, by payment
 * for gems and by currency, and lays them out. The stored pair also tells the base class which
 * shelf is on display and which text an empty one gets.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>One shelf of the park's shop: a currency, gems, warmth, or decorations for one kind of money.</summary>
public sealed class FirUniversalShopWindow : ParkShelfWindow
{
    public const string SANTA_STAFF = "santa_staff";
    public const string CHRISTMAS_KEY = "christmas_key";
    public const string SNOWBALL = "snowball";
    public const string PREMIUM = "premium";
    public const string DECOR = "decor";
    public const string WARM = "warm";

    /// <summary>
    /// A null currency matches whatever filter is set. The two decor rows name theirs, as they
    /// share a department and differ only in the money.
    /// </summary>
    private static readonly (string department, string? currency, string title, string about, string help)[] SHELVES =
    [
        (SANTA_STAFF, null, "SantaStaffCategory", "tooltipSmallFCSantaStaffDescription", "tooltipFCSantaStaffDescription"),
        (CHRISTMAS_KEY, null, "ChristmasKeyCategory", "tooltipSmallFCChristmasKeyDescription", "tooltipFCChristmasKeyDescription"),
        (SNOWBALL, null, "SnowballCategory", "tooltipSmallFCSnowballDescription", "tooltipFCSnowballDescription"),
        (PREMIUM, null, "DollarShopCategory", "tooltipSmallFCGoldDescription", "tooltipFCGoldDescription"),
        (DECOR, LarkmoorResourceNames.FIR_CANDIES, "DecorShopCategory", "tooltipSmallFCCandyShop", "tooltipSmallFCCandyShop"),
        (DECOR, ResourceNames.PREMIUM_CURRENCY, "DecorShopCategory", "tooltipSmallFCZooShop", "tooltipSmallFCZooShop"),
        (WARM, null, "warm", "warmHelpDesc", "warmHelpDesc"),
    ];

    [Element("CandyPanel")] private readonly IZephObject _candyPanel = null!;
    [Element("CandyPanel/CandyNumText")] private readonly ITextFieldZephObject _candyNumText = null!;

    private string? _costToFilter;

    public string? currentDepartment { get; private set; }

    protected override Type cardType => typeof(FirUniversalShopWindowIcon);
    protected override string emptyKey => currentDepartment == PREMIUM ? "no_gems_in_the_park" : "empty_shop_text";
    /// <summary>
    /// Both values together, so that the candy and the premium decorations count as different
    /// shelves though their department is the same.
    /// </summary>
    protected override object shelf => (currentDepartment, _costToFilter);

    protected override void initBeforeShow()
    {
        // These fields feed emptyKey, shelf and getItems, so they are set before the base class
        // goes on.
        currentDepartment = parameters?.GetValueOrDefault("department") as string;
        _costToFilter = parameters?.GetValueOrDefault("costToFilter") as string;
        _candyPanel.active = _costToFilter == LarkmoorResourceNames.FIR_CANDIES;
        // Find returns an empty tuple when no row fits, hence the test for a department.
        // Decorations with some other currency, or with none, fall through to the next branch,
        // which sets the title and leaves the line and the help text as they were.
        if (Array.Find(SHELVES, shelf => shelf.department == currentDepartment && (shelf.currency is null || shelf.currency == _costToFilter)) is { department: not null } shown)
            describe(shown.title, shown.about, shown.help);
        else if (currentDepartment == DECOR)
            describe("DecorShopCategory");
        base.initBeforeShow();
    }

    protected override void onRefreshWindow()
    {
        _candyNumText.text = $"{park.candies}";
        base.onRefreshWindow();
    }

    protected override IReadOnlyList<object> getItems()
    {
        if (parameters?.GetValueOrDefault("sub_department") is GameShopSubDepartments.COINS)
            return []; // they are to be had at home
        IEnumerable<IShopItem> items = GameContext.gameManager.gameShopManager!.getShopItemsByDepartments(currentDepartment);
        // Dearest first. A price that can't be had, because payments or the exchanged value are
        // missing, counts as 0 and goes to the end.
        if (currentDepartment == PREMIUM)
        {
            items = items.Where(isGems)
                .OrderByDescending(item => GameContext.apiManager.payments?.getExchangedCurrency(item.paymentCost ?? "", 1) ?? 0);
        }
        if (_costToFilter != null)
            items = items.Where(isPaidWithIt);
        return [.. items.Where(item => !item.meta.needShowVideoButton)];
    }

    /// <summary>
    /// Also used by hasGems, so a change here alters both this shelf and the answer to whether gems
    /// are on sale.
    /// </summary>
    private static bool isGems(IShopItem item) => item is { shopSubDepartment: not GameShopSubDepartments.COINS, paymentItem: true, meta.pseudoLimited: 0 };

    /// <summary>Where nothing is sold for money, there are none.</summary>
    public static bool hasGems => GameContext.gameManager.gameShopManager?.isAnySold(PREMIUM, isGems) == true;

    private bool isPaidWithIt(IShopItem item)
    {
        if (!item.shoppable)
            return false;
        // The result isn't used; the call stands before itemRequirements is read below, and that
        // order should be kept.
        item.getBuyInfo(1, BuyInfoType.DEFAULT);
        // Two ways in. An item with a receiving condition passes whatever its currency, if it
        // suits the location and the player may have another: with a limit of 3, owning 2 passes
        // and owning 3 doesn't, while a limit below 1 means no limit. Any other item needs its
        // first money cost to be in the chosen currency.
        return (!string.IsNullOrEmpty(item.meta.conditionReceivingItem) && canShowObject(item.meta) && GameContext.gameShopUtils.isAvailableForCurrentLocation(item.meta))
            || item.itemRequirements?.getFirstMoneyCost()?.meta?.itemName == _costToFilter;
    }

    /// <summary>The player may have another one.</summary>
    public static bool canShowObject(ItemMeta item) => item.limited < 1 || FirDecorExtras.countOf(item) < item.limited;
}
