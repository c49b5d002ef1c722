using engine.core.ui.panel;
using larkmoor.businesslogic.draftsman.models;

namespace larkmoor.businesslogic.draftsman.views.icons;

/// <summary>Something to find out: what it is, what it takes, how long it lasts, and a button to begin.</summary>
public sealed class DraftsmanCraftIcon : GameItemIconBase
{
    private const float EMPTY_ALPHA = 0.5f;
    private const float PICTURE_SIZE = 100;
    private const float TOOLTIP_DELAY = 1;
    private const float RISE = 50;
    private const float FLIGHT_TIME = 0.3f;

    private static readonly Table INGREDIENTS = new(1, 4);
    private static readonly Vec2 INGREDIENT_CELL = new(160, 150);
    private static readonly Vec2 INGREDIENTS_CORRECTION = new(405, -6);
    private static readonly Vec3 FLIGHT_SIZE = new(100, 100, 0);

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

    private DraftsmanFactoryBaseRecipeData? _data;
    private ScrollablePanelBase _ingredients = null!;

    public override string resourceClass => "DraftsmanCraftItemIcon";
    public override string resourcePath => "windows/DraftsmanCraftItemIcon.json";
    public override IZephObject imageHolder => ImageAnchor;
    public override IZephObject onMouseOverObject => ImageAnchor;

    protected override void initResourcesIcon()
    {
        BGEmpty.alpha = EMPTY_ALPHA;
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(TextLevelNotEnough, ImageLevel, new Vec2(ImageLevel.width - TextLevelNotEnough.width, 0));
        ButtonHelper.setupButton(ButtonCreate, (_, _, _) => onCreate(), GameContext.text["btnCreate"]);
        TextLevelNotEnough.text = GameContext.text["needLevel"];
        tell(TextStorageQuantity, GameContext.text["inBarnTip"]);
        tell(TextTime, GameContext.text["craftTime"]);
        tell(ButtonCreate, StringHelper.TryFormat(GameContext.text["clickFor"], GameContext.text["do_factoring"]));
        _ingredients = new(this, INGREDIENTS) { direction = -1 };
        _ingredients.setupCorrection(INGREDIENT_CELL, INGREDIENTS_CORRECTION);
        _ingredients.attachPanel(AnchorIngredients);
        _ingredients.createPanelPage<DraftsmanIngredientItemIcon>();
    }

    private void tell(IZephObject element, string text) => setTooltip(element, text, TOOLTIP_DELAY, false, Align.LowerLeft);

    public override void setup(object? data)
    {
        _data = data as DraftsmanFactoryBaseRecipeData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        foreach (var part in (ReadOnlySpan<IZephObject>)[PlaqueLevel, PlaqueLimitAndUnlock, ButtonHelp, ButtonWish, ButtonGift, ButtonSocial, IconStorage, ButtonCreate, ButtonCreateDisabled])
            part.active = false;
        bool isThere = _data is { isEmpty: false };
        (BGEmpty.active, BGActive.active) = (!isThere, isThere);
        if (isThere)
            draw(_data!, _data!.itemMeta!);
        base.onRefresh();
    }

    private void draw(DraftsmanFactoryBaseRecipeData data, ItemMeta item)
    {
        TextRecipeName.text = item.description ?? "";
        TextTime.text = time(DateFormattedTimeType.WITHOUT_MIN_AND_SEC);
        IconLock.active = data.isLocked;
        if (data.isLockedByLevel)
        {
            PlaqueLevel.active = true;
            TextLevel.text = $"{data.level}";
        }
        else if (data.isLockedByUnlock)
        {
            showPlaque("craftableUnlockText");
        }
        else
        {
            drawOpen(data, item);
            tell(IconTimer, StringHelper.TryFormat(GameContext.text["createProcessTime"], time(DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN)));
        }
        loadImage(data.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
        tell(ImageAnchor, item.descriptionText ?? "");
        _ingredients.reloadPanelData(data.ingredientsData);
        _ingredients.refreshPageContent();

        string time(DateFormattedTimeType type) => Date.getFormattedTimeTickString(data.time / 1000, type).Trim();
    }

    private void drawOpen(DraftsmanFactoryBaseRecipeData data, ItemMeta item)
    {
        int found = (int)(data.rewards?.getResourceByMeta(item)?.requiredQuantity ?? 0);
        string label = GameContext.text[item.btnCreate is { Length: > 0 } own ? own : "unlockButtonText"];
        ButtonHelper.setupButtonLabel(ButtonCreate, found >= 2 ? $"{label} x{found}" : label);

        long stored = GameContext.gameManager.storageManager.getItemQuantity(item.id);
        bool isFull = item.limited > 0 && stored == item.limited;
        ButtonCreate.active = !isFull;
        IconStorage.active = true;
        tell(IconStorage, StringHelper.TryFormat(GameContext.text["uiShedShopIconTitle"], $"{stored}"));
        TextStorageQuantity.text = item.limited > 0 ? $"{stored}/{item.limited}" : $"{stored}";
        if (!isFull)
            return;
        IconLock.active = true;
        showPlaque("limitOver");
    }

    private void showPlaque(string text)
    {
        PlaqueLimitAndUnlock.active = true;
        TextLimitAndUnlock.text = GameContext.text[text];
    }

    /// <summary>What it takes rises from the card.</summary>
    private void onCreate()
    {
        if (_data is not { factory: { } house, itemMeta: { } item })
            return;
        house.startCreateProduct(item, [.. _ingredients.objectsIcons!.Where(icon => icon.visible).Select(icon =>
        {
            var from = icon.imageHolder!.getWorldPosition();
            return new DropParams(from, new Vec3(from.x, from.y + RISE, 0), FLIGHT_SIZE, FLIGHT_SIZE)
            {
                screenDrop = true,
                visualizeNegative = true,
                dropDelay = 0,
                notificationAtStart = true,
                needSplitDrop = false,
                duration = FLIGHT_TIME,
            };
        })]);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        base.onMouseClick(element, x, y);
        if (_data is { isEmpty: false } data)
            WishHelpPostGiftControl.Create(data.itemMeta, data.iconBundleUrl(), ImageAnchor.getWorldPosition(), ButtonHelp.active, ButtonSocial.active, ButtonWish.active, ButtonGift.active);
    }
}
