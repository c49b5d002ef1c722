using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>One shelf of the park's shop: a currency, gems, warmth, or decorations for one kind of money.</summary>
public sealed class FirUniversalShopWindow : ParkWindow
{
    public const string SANTA_STAFF = "santa_staff";
    public const string CHRISTMAS_KEY = "christmas_key";
    public const string SNOWBALL = "snowball";
    public const string PREMIUM = "premium";
    public const string DECOR = "decor";
    public const string WARM = "warm";

    private static readonly Vec2 CELL = new(180, 240);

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

    [Element("СloseButton")] private readonly IZephObject _closeButton = null!; // it begins with a Cyrillic letter
    [Element("HelpButton")] private readonly IZephObject _helpButton = null!;
    [Element("HelpButton/QuestionMark")] private readonly ITextFieldZephObject _questionMark = null!;
    [Element("WindowTitle")] private readonly ITextFieldZephObject _windowTitle = null!;
    [Element("DescText")] private readonly ITextFieldZephObject _descText = null!;
    [Element("CandyPanel")] private readonly IZephObject _candyPanel = null!;
    [Element("CandyPanel/CandyNumText")] private readonly ITextFieldZephObject _candyNumText = null!;
    [Element("PanelAnchor")] private readonly IZephObject _panelAnchor = null!;
    [Element("LeftArrow")] private readonly IZephObject _leftArrow = null!;
    [Element("RightArrow")] private readonly IZephObject _rightArrow = null!;

    private InfiniteScrollablePanelBase _items = null!;
    private string? _costToFilter;
    private string _helpText = "";

    public string? currentDepartment { get; private set; }

    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(_closeButton, _helpButton);
        ButtonHelper.setupButton(_helpButton, () => windows.showVovurazurDialogWindow(_helpText));
        _questionMark.text = "?";
        _windowTitle.text = GameContext.text["SantaStaffCategory"];
        _items = new(this, typeof(FirUniversalShopWindowIcon), Orientation.Horizontal, new Table(2, 3), 6, new Vec2(0, 0), CELL);
        _items.attachPanel(_panelAnchor);
        _items.attachArrows(_leftArrow, _rightArrow);
    }

    protected override void initBeforeShow()
    {
        currentDepartment = parameters?.GetValueOrDefault("department") as string;
        _costToFilter = parameters?.GetValueOrDefault("costToFilter") as string;
        _candyPanel.active = _costToFilter == LarkmoorResourceNames.FIR_CANDIES;
        if (Array.Find(SHELVES, shelf => shelf.department == currentDepartment && (shelf.currency is null || shelf.currency == _costToFilter)) is { department: not null } shown)
            (_windowTitle.text, _descText.text, _helpText) = (GameContext.text[shown.title], GameContext.text[shown.about], GameContext.text[shown.help]);
        else if (currentDepartment == DECOR)
            _windowTitle.text = GameContext.text["DecorShopCategory"];
        base.initBeforeShow();
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _candyNumText.text = $"{park.candies}";
        _items.reloadPanelData(getShopItemsData());
        _items.refreshPageContent();
    }

    private List<IShopItem> getShopItemsData()
    {
        IEnumerable<IShopItem> items = GameContext.gameManager.gameShopManager!.getShopItemsByDepartments(currentDepartment);
        if (currentDepartment == PREMIUM)
        {
            items = items.Where(isGems)
                .OrderByDescending(item => GameContext.apiManager.payments?.getExchangedCurrency(item.paymentCost ?? "", 1) ?? 0);
        }
        if (_costToFilter != null)
            items = items.Where(isPaidWithIt);
        return [.. items.Where(item => !item.meta.needShowVideoButton)];
    }

    private static bool isGems(IShopItem item) => item is { shopSubDepartment: not GameShopSubDepartments.COINS, paymentItem: true, meta.pseudoLimited: 0 };

    /// <summary>Where nothing is sold for money, there are none.</summary>
    public static bool hasGems => GameContext.gameManager.gameShopManager?.getShopItemsByDepartments(PREMIUM).Any(isGems) == true;

    private bool isPaidWithIt(IShopItem item)
    {
        if (!item.shoppable)
            return false;
        item.getBuyInfo(1, BuyInfoType.DEFAULT);
        return (!string.IsNullOrEmpty(item.meta.conditionReceivingItem) && canShowObject(item.meta)) || item.itemRequirements?.getFirstMoneyCost()?.meta?.itemName == _costToFilter;
    }

    /// <summary>The player may have another one.</summary>
    public static bool canShowObject(ItemMeta item) => item.limited < 1 || FirDecorExtras.countOf(item) < item.limited;
}
