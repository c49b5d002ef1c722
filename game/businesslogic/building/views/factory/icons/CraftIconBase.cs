namespace larkmoor.businesslogic.building.views.factory.icons;

/// <summary>The card of something to make or to find out: what it takes, how long it lasts, how many are there, and a button to begin.</summary>
public abstract class CraftIconBase : GameItemIconBase
{
    protected const float PICTURE_SIZE = 100;
    private const float EMPTY_ALPHA = 0.5f;
    private const float TOOLTIP_DELAY = 1;

    private static readonly Table INGREDIENTS = new(1, 4);
    private static readonly Vec2 INGREDIENT_CELL = new(160, 150);
    private static readonly Vec2 INGREDIENTS_CORRECTION = new(405, -6);

    [Element] private readonly IZephObject BGEmpty = null!;
    [Element] private readonly IZephObject BGActive = null!;
    [Element] protected readonly ITextFieldZephObject TextRecipeName = null!;
    [Element] protected readonly IZephObject IconStorage = null!;
    [Element] private readonly ITextFieldZephObject TextStorageQuantity = null!;
    [Element] private readonly IZephObject IconTimer = null!;
    [Element] protected readonly ITextFieldZephObject TextTime = null!;
    [Element] private readonly IZephObject PlaqueLevel = null!;
    [Element] protected readonly ITextFieldZephObject TextLevelNotEnough = null!;
    [Element] protected readonly IZephObject ImageLevel = null!;
    [Element] private readonly ITextFieldZephObject TextLevel = null!;
    [Element] private readonly IZephObject PlaqueLimitAndUnlock = null!;
    [Element] private readonly ITextFieldZephObject TextLimitAndUnlock = null!;
    [Element] protected readonly IZephObject ImageAnchor = null!;
    [Element] private readonly IZephObject ButtonCreate = null!;
    [Element] private readonly IZephObject ButtonCreateDisabled = null!;
    [Element] private readonly IZephObject IconLock = null!;
    [Element] protected readonly IZephObject ButtonGift = null!;
    [Element] protected readonly IZephObject ButtonWish = null!;
    [Element] protected readonly IZephObject ButtonHelp = null!;
    [Element] protected readonly IZephObject ButtonSocial = null!;
    [Element] private readonly IZephObject AnchorIngredients = null!;

    private float _middleOfIngredients;

    protected ScrollablePanelBase ingredientsPanel { get; private set; } = null!;

    public override IZephObject imageHolder => ImageAnchor;
    public override IZephObject onMouseOverObject => ImageAnchor;

    /// <summary>The player begins.</summary>
    protected abstract void create();

    /// <summary>Makes the cells of what it takes.</summary>
    protected abstract void createIngredients(ScrollablePanelBase panel);

    protected override void initResourcesIcon()
    {
        BGEmpty.alpha = EMPTY_ALPHA;
        ButtonHelper.setupButton(ButtonCreate, create, GameContext.text["btnCreate"]);
        TextLevelNotEnough.text = GameContext.text["needLevel"];
        tell(ButtonCreate, StringHelper.TryFormat(GameContext.text["clickFor"], GameContext.text["do_factoring"]));
        ingredientsPanel = new(this, INGREDIENTS) { direction = -1 };
        ingredientsPanel.setupCorrection(INGREDIENT_CELL, INGREDIENTS_CORRECTION);
        ingredientsPanel.attachPanel(AnchorIngredients);
        _middleOfIngredients = AnchorIngredients.x;
        createIngredients(ingredientsPanel);
    }

    /// <summary>They stand in the middle of the room for them, as large as it allows.</summary>
    protected void showIngredients(IReadOnlyList<object?> ingredients)
    {
        ingredientsPanel.reloadPanelData(ingredients);
        ingredientsPanel.refreshPageContent();
        int count = Math.Max(1, ingredientsPanel.countVisiblesIcons);
        float scale = Math.Min(1, AnchorIngredients.width / (INGREDIENT_CELL.x * count));
        AnchorIngredients.setScale(scale, scale, 1);
        AnchorIngredients.x = _middleOfIngredients - scale * (INGREDIENTS_CORRECTION.x - INGREDIENT_CELL.x * (count + 1) / 2);
    }

    protected void tell(IZephObject element, string text) => setTooltip(element, text, TOOLTIP_DELAY, false, Align.LowerLeft);

    /// <summary>An empty card, or one on which nothing is drawn yet.</summary>
    protected void clear(bool isEmpty)
    {
        (BGEmpty.active, BGActive.active) = (isEmpty, !isEmpty);
        foreach (var part in (ReadOnlySpan<IZephObject>)[PlaqueLevel, PlaqueLimitAndUnlock, ButtonHelp, ButtonWish, ButtonGift, ButtonSocial, IconStorage, ButtonCreate, ButtonCreateDisabled])
            part.active = false;
        tell(IconStorage, GameContext.text["inBarnTip"]);
        tell(IconTimer, GameContext.text["craftTime"]);
    }

    /// <summary>What keeps the player from it.</summary>
    /// <param name="level">Too high for him; 0 if it isn't.</param>
    /// <param name="byUnlock">Something has to open it first.</param>
    /// <returns>False when nothing does.</returns>
    protected bool drawLock(int level, bool byUnlock)
    {
        IconLock.active = level > 0 || byUnlock;
        if (level > 0)
        {
            PlaqueLevel.active = true;
            TextLevel.text = $"{level}";
        }
        else if (byUnlock)
        {
            showPlaque("craftableUnlockText");
        }
        return IconLock.active;
    }

    /// <summary>How many the player has, and whether he can have more.</summary>
    /// <param name="item">What the card offers.</param>
    /// <param name="rewards">What comes of it, which may be a product of another name.</param>
    /// <param name="verb">On the button, if the item has no word of its own.</param>
    /// <param name="milliseconds">How long it takes.</param>
    /// <returns>Whether there is room for more.</returns>
    protected bool drawOpen(ItemMeta item, ResourceRequirements? rewards, string verb, long milliseconds)
    {
        string label = GameContext.text[item.btnCreate is { Length: > 0 } own ? own : verb];
        int made = (int)(rewards?.getResourceByMeta(item)?.requiredQuantity ?? 0);
        ButtonHelper.setupButtonLabel(ButtonCreate, made >= 2 ? $"{label} x{made}" : label);
        tell(IconTimer, StringHelper.TryFormat(GameContext.text["createProcessTime"], Date.getFormattedTimeTickString(milliseconds / 1000, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN).Trim()));

        var product = rewards?.getFirstProductReward()?.meta ?? item;
        long stored = GameContext.gameManager.storageManager.getItemQuantity(product.id);
        bool isFull = product.limited > 0 && stored == product.limited;
        ButtonCreate.active = !isFull;
        IconStorage.active = true;
        tell(IconStorage, StringHelper.TryFormat(GameContext.text["uiShedShopIconTitle"], $"{stored}"));
        TextStorageQuantity.text = product.limited > 0 ? $"{stored}/{product.limited}" : $"{stored}";
        if (isFull)
        {
            IconLock.active = true;
            showPlaque("limitOver");
        }
        return !isFull;
    }

    private void showPlaque(string text)
    {
        PlaqueLimitAndUnlock.active = true;
        TextLimitAndUnlock.text = GameContext.text[text];
    }

    /// <summary>What else can be done about it: to wish for it, to ask for help, to give it away.</summary>
    protected void offerMore(ItemMeta? item, string? picture) => WishHelpPostGiftControl.Create(
        item, picture, ImageAnchor.getWorldPosition(), ButtonHelp.active, ButtonSocial.active, ButtonWish.active, ButtonGift.active);
}
