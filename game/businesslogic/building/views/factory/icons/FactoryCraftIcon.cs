/*
 * Draws one recipe and passes the player's wish to make it to the open FactoryWindow. setup stores
 * the data, and onRefresh clears the card before drawing, with the lock, stock and ingredient
 * layout left to CraftIconBase. The window in turn uses the card's pictures as ends for its
 * flights.
 */
using larkmoor.businesslogic.factory.models;

namespace larkmoor.businesslogic.building.views.factory.icons;

/// <summary>A recipe of a workshop.</summary>
public sealed class FactoryCraftIcon : CraftIconBase
{
    private const string CRAFTABLE_UNLOCK = "craftable_unlock";
    private const float ARROW_TIME = 1.5f;
    private const float PERSIAN_LANGUAGE_IMAGE_LEVEL_CORRECTION = -140;

    /// <summary>
    /// Null when setup was given nothing or data of another type; the card is then drawn as empty.
    /// </summary>
    private FactoryBaseRecipeData? _data;

    public override string resourceClass => "FactoryCraftItemIcon";

    /// <summary>On the other side the list ends.</summary>
    protected override AlignPointArrow helpArrowSide => AlignPointArrow.Right;

    /// <summary>What the player gets; some recipes only stand for another product.</summary>
    public ItemMeta? itemMeta => ObjectManager.getMetaByName(_data?.itemMeta?.collectProduct) ?? _data?.itemMeta;

    /// <summary>
    /// Taken from the rewards, not from the recipe's own item. FactoryWindow.getCraftIcon finds a
    /// card by this id.
    /// </summary>
    public ItemMeta? craftProductReward => _data?.Rewards?.getFirstProductReward()?.meta;

    /// <summary>Hops when more of it has come.</summary>
    public IZephObject storageBadge => IconStorage;

    /// <summary>
    /// Visible cells only, since flights start and end at them; empty while there is no panel yet.
    /// </summary>
    public IEnumerable<FactoryIngredientItemIcon> ingredientIcons => ingredientsPanel?.objectsIcons?.OfType<FactoryIngredientItemIcon>().Where(icon => icon.visible) ?? [];

    /// <summary>What opens a recipe is no ingredient.</summary>
    private List<FactoryBaseIngredientData> panelIngredientsData =>
    [
        .. _data!.Ingredients!.getNegativeRewardsArray().Where(cost => cost.meta?.itemName != CRAFTABLE_UNLOCK)
            .Select(cost => new FactoryBaseIngredientData(cost, _data.IsLockedByLevel)),
    ];

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        UIAlignHelper.swapObjectPositionForPersianLanguage(ImageLevel, PERSIAN_LANGUAGE_IMAGE_LEVEL_CORRECTION);
    }

    protected override void createIngredients(ScrollablePanelBase panel) => panel.createPanelPage<FactoryIngredientItemIcon>();

    public override void setup(object? data)
    {
        // Stored before the base call, so anything drawn from there already sees the new data.
        _data = data as FactoryBaseRecipeData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        bool isRecipe = _data is { IsEmpty: false, itemMeta: not null };
        // Hides all plaques and buttons first, so draw only has to turn on what applies and
        // nothing stays from the recipe shown before.
        clear(!isRecipe);
        if (isRecipe)
            draw(_data!, _data!.itemMeta!);
        base.onRefresh();
    }

    private void draw(FactoryBaseRecipeData data, ItemMeta recipe)
    {
        TextRecipeName.text = recipe.description ?? "";
        TextTime.text = Date.getFormattedTimeTickString(data.Time / 1000, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
        // A recipe locked by level 12 passes 12 and shows that number; one that isn't passes 0. A
        // locked recipe skips this block, so its buttons and stock stay hidden.
        if (!drawLock(data.IsLockedByLevel ? data.Level : 0, data.IsLockedByUnlock))
        {
            bool hasRoom = drawOpen(itemMeta!, data.Rewards, "btnCreate", data.Time);
            // Once the stock is at its limit, none of the four ways to get more is offered.
            ButtonHelp.active = hasRoom && WishHelpPostGiftControl.getStatusHelpButtonVisibility(recipe);
            ButtonWish.active = hasRoom && WishHelpPostGiftControl.getStatusWishButtonVisibility(recipe);
            ButtonGift.active = hasRoom && WishHelpPostGiftControl.getStatusGiftButtonVisibility(recipe);
            ButtonSocial.active = hasRoom && WishHelpPostGiftControl.getStatusSocialButtonVisibility(recipe);
        }
        loadImage(data.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
        showIngredients(panelIngredientsData);
        if (data.needShowHelpArrow)
            showHelpArrow(ARROW_TIME);
    }

    protected override void create()
    {
        if (_data?.itemMeta is { } recipe)
            FactoryWindow.opened?.onStartCreate(this, recipe);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (_data is { IsEmpty: false } data)
            offerMore(itemMeta, data.iconBundleUrl());
    }
}
