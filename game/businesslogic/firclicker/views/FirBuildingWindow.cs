/*
 * Shows the first material that a house asks for, how much of it is held, and the ways to get the
 * rest. One window serves all houses, so initBeforeShow takes the material from the present target
 * and onRefreshWindow derives quantities, prices and buttons from it. Snowballs go their own way:
 * they open a window of their own instead of the wish list and have no gem button. The upgrade
 * button collects a waiting reward, completes a stage that is ready, and closes the window.
 */
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>What a house of the park still needs before its next stage stands.</summary>
public sealed class FirBuildingWindow : ParkWindow
{
    private const string ENOUGH_MATERIAL_COLOR = "#0C3C73";
    private const string NOT_ENOUGH_MATERIAL_COLOR = "#f31c06ff";
    private const string SNOWBALL = "snowball";
    private const float GOLD_WIDTH = 50, GOLD_HEIGHT = 50;

    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly IZephObject HelpButton = null!;
    [Element] private readonly ITextFieldZephObject QuestionMark = null!;
    [Element] private readonly ITextFieldZephObject TitleText = null!;
    [Element] private readonly ITextFieldZephObject DescText = null!;
    [Element] private readonly ITextFieldZephObject UiNeededItem = null!;
    [Element] private readonly ITextFieldZephObject ItemNameText = null!;
    [Element] private readonly ITextFieldZephObject QuantityText = null!;
    [Element] private readonly ITextFieldZephObject CurrentQuantityText = null!;
    [Element] private readonly PictureSlot IconAnchor = null!;
    [Element] private readonly IZephObject AddToWishListButton = null!;
    [Element] private readonly IZephObject BuyButton = null!;
    [Element] private readonly IZephObject UpgradeButton = null!;

    /// <summary>
    /// The first of the building's materials, or null if it has none; held, required and missing
    /// are then all 0.
    /// </summary>
    private RewardItem? _material;
    /// <summary>
    /// Holds back further purchases once one has been accepted, until the window is shown again.
    /// </summary>
    private bool _isBuying;
    /// <summary>
    /// The place of the button before any move. Each refresh reckons from it, so repeated refreshes
    /// don't let the button drift.
    /// </summary>
    private float _wishButtonX;

    public override string windowName => "FirClickerBuildingWindow";

    private ClickerObject building => (ClickerObject)target!;
    private bool isSnowball => _material?.meta?.itemName == SNOWBALL;
    private long held => _material?.currentQuantity ?? 0;
    /// <summary>
    /// Zero or less once there is enough. With 10 required and 4 held it is 6.
    /// </summary>
    private long missing => materialRequiredCount() - held;

    /// <summary>
    /// A requirement that takes something is stored negative, so -10 becomes 10 here.
    /// </summary>
    public long materialRequiredCount() => -(long)(_material?.requiredQuantity ?? 0);

    public List<ResourceError> resourceErrorsForBuild() =>
        GameContext.gameManager.rewardManager.collectAllRequirements(building.buildRewardRoot, "produce_build").errors;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(CloseButton, HelpButton, "firClickerBuildHelp");
        QuestionMark.text = "?";
        DescText.text = GameContext.text["toUpgradeNextStage"];
        UiNeededItem.text = GameContext.text["needMaterial"];
        ButtonHelper.setupButton(UpgradeButton, onUpgradeClick, GameContext.text["btnImprove"]);
        ButtonHelper.setupButton(AddToWishListButton, onWishClick);
        _wishButtonX = AddToWishListButton.x;
        // Read when the hint is asked for, since the material changes with the house.
        hint(IconAnchor.view, () => _material?.meta?.descriptionText ?? "");
    }

    /// <summary>It is one window for all houses.</summary>
    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _isBuying = false;
        TitleText.text = building.description;
        _material = building.materialsData.FirstOrDefault();
        ItemNameText.text = _material?.meta?.description ?? "";
        IconAnchor.show(_material?.meta);
    }

    /// <summary>
    /// The quantities decide the buttons: both ways of getting more vanish as soon as nothing is
    /// missing.
    /// </summary>
    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        bool isSold = isSnowball || _material?.meta?.shoppable == true;
        ButtonHelper.setupButtonLabel(AddToWishListButton, GameContext.text[isSnowball ? "btnBuy" : "btnAdd"]);
        AddToWishListButton.active = missing > 0 && isSold;
        AddToWishListButton.x = isSnowball ? (_wishButtonX + BuyButton.x) / 2 : _wishButtonX; // gems buy no snowballs, and it stands alone
        CurrentQuantityText.text = $"{held}";
        CurrentQuantityText.color = missing > 0 ? NOT_ENOUGH_MATERIAL_COLOR : ENOUGH_MATERIAL_COLOR;
        QuantityText.text = $"/{materialRequiredCount()}";
        // Being sold and not a snowball means that there is a material with an item, on which the
        // next step relies.
        BuyButton.active = missing > 0 && !isSnowball && isSold && resourceErrorsForBuild().Count > 0;
        // The price for one is negative, so it is turned round and multiplied by what is missing:
        // -3 for each and 6 missing give 18.
        if (BuyButton.active && GameContext.gameShopUtils.getResourceRequirements(_material!.meta, Command.CREATE)?.getFirstMoneyCost() is { } price)
            ButtonHelper.setupPremiumButton(BuyButton, (_, _, _) => onBuyClick(), -price.requiredQuantity * missing, GOLD_WIDTH, GOLD_HEIGHT);
        ButtonHelper.setupButtonLabel(UpgradeButton, building.getCompleteFullButtonText());
    }

    /// <summary>
    /// Readiness is asked after the waiting reward has been processed, so one click can do both.
    /// The window closes whichever of them applied.
    /// </summary>
    private void onUpgradeClick()
    {
        if (building.isWaiting)
            building.processGetReward();
        if (building.isReadyToBuild)
            building.completeBuild();
        closeWindow();
    }

    /// <summary>
    /// The button shows only for something sold and missing, so there is an item here for the wish
    /// list.
    /// </summary>
    private void onWishClick()
    {
        if (isSnowball)
            LarkmoorEnoughResourceInfoHelper.instance.showSnowballWindow();
        else
            LarkmoorGiftManager.instance.openFirWishList(_material!.meta!);
    }

    /// <summary>
    /// Buys all that is missing in one go. An answer of false leaves the way open for another try;
    /// true shuts it, so a second click doesn't buy twice.
    /// </summary>
    private void onBuyClick()
    {
        if (!_isBuying)
            _isBuying = GameContext.gameShopUtils.buyPseudoItem(_material!.meta!, (int)missing);
    }
}
