using engine.core.ui.controls.pointarrow;
using engine.core.ui.panel;
using larkmoor.businesslogic.factory.models;

namespace larkmoor.businesslogic.building.views.factory.icons;

/// <summary>A recipe: what it takes, what it gives and how long it lasts, with a button to begin.</summary>
public sealed class FactoryCraftIcon : GameItemIconBase
{
    private const string CRAFTABLE_UNLOCK = "craftable_unlock";
    private const float EMPTY_ALPHA = 0.5f;
    private const float PICTURE_SIZE = 100;
    private const float TOOLTIP_DELAY = 1;
    private const float ARROW_TIME = 1.5f;
    private const float PERSIAN_LANGUAGE_IMAGE_LEVEL_CORRECTION = -140;

    private static readonly Table INGREDIENTS = new(1, 4);
    private static readonly Vec2 INGREDIENT_CELL = new(160, 150);
    private static readonly Vec2 INGREDIENTS_CORRECTION = new(405, -6);

    [Element] private readonly IZephObject BGEmpty = null!;
    [Element] private readonly IZephObject BGActive = null!;
    [Element] private readonly ITextFieldZephObject TextRecipeName = null!;
    [Element] private readonly IZephObject IconStorage = null!;
    [Element] private readonly ITextFieldZephObject TextStorageQuantity = null!;
    [Element] private readonly IZephObject IconTimer = null!;
    [Element] private readonly ITextFieldZephObject TextTime = null!;
    [Element] private readonly IZephObject PlaqueLevel = null!;
    [Element] private readonly ITextFieldZephObject TextLevelNotEnough = null!;
    [Element] private readonly IZephObject ImageLevel = null!;
    [Element] private readonly ITextFieldZephObject TextLevel = null!;
    [Element] private readonly IZephObject PlaqueLimitAndUnlock = null!;
    [Element] private readonly ITextFieldZephObject TextLimitAndUnlock = null!;
    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly IZephObject ButtonCreate = null!;
    [Element] private readonly IZephObject ButtonCreateDisabled = null!;
    [Element] private readonly IZephObject IconLock = null!;
    [Element] private readonly IZephObject ButtonGift = null!;
    [Element] private readonly IZephObject ButtonWish = null!;
    [Element] private readonly IZephObject ButtonHelp = null!;
    [Element] private readonly IZephObject ButtonSocial = null!;
    [Element] private readonly IZephObject AnchorIngredients = null!;

    private FactoryBaseRecipeData? _data;
    private ScrollablePanelBase? ingredientsPanel;

    public override string resourceClass => "FactoryCraftItemIcon";
    public override IZephObject imageHolder => ImageAnchor;

    /// <summary>On the other side the list ends.</summary>
    protected override AlignPointArrow helpArrowSide => AlignPointArrow.Right;
    public override IZephObject onMouseOverObject => ImageAnchor;

    /// <summary>What the player gets; some recipes only stand for another product.</summary>
    public ItemMeta? itemMeta => ObjectManager.getMetaByName(_data?.itemMeta?.collectProduct) ?? _data?.itemMeta;

    public ItemMeta? craftProductReward => _data?.Rewards?.getFirstProductReward()?.meta;

    /// <summary>Hops when more of it has come.</summary>
    public IZephObject storageBadge => IconStorage;

    public IEnumerable<FactoryIngredientItemIcon> ingredientIcons => ingredientsPanel?.objectsIcons?.OfType<FactoryIngredientItemIcon>().Where(icon => icon.visible) ?? [];

    /// <summary>What opens a recipe is no ingredient.</summary>
    private List<FactoryBaseIngredientData> panelIngredientsData =>
    [
        .. _data!.Ingredients!.getNegativeRewardsArray().Where(cost => cost.meta?.itemName != CRAFTABLE_UNLOCK)
            .Select(cost => new FactoryBaseIngredientData(cost, _data.IsLockedByLevel)),
    ];

    protected override void initResourcesIcon()
    {
        BGEmpty.alpha = EMPTY_ALPHA;
        ButtonHelper.setupButton(ButtonCreate, (_, _, _) => onStartCraftHandler(), GameContext.text["btnCreate"]);
        TextLevelNotEnough.text = GameContext.text["needLevel"];
        tell(TextStorageQuantity, GameContext.text["inBarnTip"]);
        tell(TextTime, GameContext.text["craftTime"]);
        tell(ButtonCreate, StringHelper.TryFormat(GameContext.text["clickFor"], GameContext.text["do_factoring"]));
        ingredientsPanel = new(this, INGREDIENTS) { direction = -1 };
        ingredientsPanel.setupCorrection(INGREDIENT_CELL, INGREDIENTS_CORRECTION);
        ingredientsPanel.attachPanel(AnchorIngredients);
        ingredientsPanel.createPanelPage<FactoryIngredientItemIcon>();
        UIAlignHelper.swapObjectPositionForPersianLanguage(ImageLevel, PERSIAN_LANGUAGE_IMAGE_LEVEL_CORRECTION);
    }

    private void tell(IZephObject element, string text) => setTooltip(element, text, TOOLTIP_DELAY, false, Align.LowerLeft);

    public override void setup(object? data)
    {
        _data = data as FactoryBaseRecipeData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        bool isRecipe = _data is { IsEmpty: false, itemMeta: not null };
        BGEmpty.active = !isRecipe;
        BGActive.active = isRecipe;
        if (isRecipe)
            draw(_data!, _data!.itemMeta!);
        base.onRefresh();
    }

    private void draw(FactoryBaseRecipeData data, ItemMeta recipe)
    {
        foreach (var part in (ReadOnlySpan<IZephObject>)[PlaqueLevel, PlaqueLimitAndUnlock, ButtonHelp, ButtonWish, ButtonGift, ButtonSocial, IconStorage, ButtonCreate, ButtonCreateDisabled])
            part.active = false;
        resetTooltip(IconStorage);
        resetTooltip(IconTimer);
        TextRecipeName.text = recipe.description ?? "";
        string time = Date.getFormattedTimeTickString(data.Time / 1000, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
        TextTime.text = time;
        IconLock.active = data.IsLocked;
        if (data.IsLockedByLevel)
        {
            PlaqueLevel.active = true;
            TextLevel.text = $"{data.Level}";
        }
        else if (data.IsLockedByUnlock)
        {
            PlaqueLimitAndUnlock.active = true;
            TextLimitAndUnlock.text = GameContext.text["craftableUnlockText"];
        }
        else
        {
            drawOpen(data, recipe, itemMeta!);
            tell(IconTimer, StringHelper.TryFormat(GameContext.text["createProcessTime"], time));
        }
        loadImage(data.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
        ingredientsPanel!.reloadPanelData(panelIngredientsData);
        ingredientsPanel.refreshPageContent();
        if (data.needShowHelpArrow)
            showHelpArrow(ARROW_TIME);
    }

    private void drawOpen(FactoryBaseRecipeData data, ItemMeta recipe, ItemMeta product)
    {
        long stored = GameContext.gameManager.storageManager.getItemQuantity(product.id);
        bool isFull = product.limited > 0 && stored == product.limited;
        ButtonHelp.active = !isFull && WishHelpPostGiftControl.getStatusHelpButtonVisibility(recipe);
        ButtonWish.active = !isFull && WishHelpPostGiftControl.getStatusWishButtonVisibility(recipe);
        ButtonGift.active = !isFull && WishHelpPostGiftControl.getStatusGiftButtonVisibility(recipe);
        ButtonSocial.active = !isFull && WishHelpPostGiftControl.getStatusSocialButtonVisibility(recipe);

        int made = (int)(data.Rewards?.getResourceByMeta(product)?.requiredQuantity ?? 0);
        string label = GameContext.text[product.btnCreate is { Length: > 0 } own ? own : "btnCreate"];
        ButtonHelper.setupButtonLabel(ButtonCreate, made >= 2 ? $"{label} x{made}" : label);
        ButtonCreate.active = !isFull;

        IconStorage.active = true;
        tell(IconStorage, StringHelper.TryFormat(GameContext.text["uiShedShopIconTitle"], $"{stored}"));
        TextStorageQuantity.text = product.limited > 0 ? $"{stored}/{product.limited}" : $"{stored}";
        if (!isFull)
            return;
        PlaqueLimitAndUnlock.active = IconLock.active = true;
        TextLimitAndUnlock.text = GameContext.text["limitOver"];
    }

    private void onStartCraftHandler()
    {
        if (_data?.itemMeta is { } recipe)
            FactoryWindow.opened?.onStartCreate(this, recipe);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (_data is { IsEmpty: false } data)
            WishHelpPostGiftControl.Create(itemMeta, data.iconBundleUrl(), ImageAnchor.getWorldPosition(), ButtonHelp.active, ButtonSocial.active, ButtonWish.active, ButtonGift.active);
    }
}
