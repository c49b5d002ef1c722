/*
 * Draws one research card and starts the research when the player asks for it. setup keeps the
 * recipe in its own type, and onRefresh either clears the card or fills it with name, time, lock,
 * picture and ingredients. create hands the item to the house, together with the drops that rise
 * from the ingredient icons.
 */
using engine.core.managers.drop;
using larkmoor.businesslogic.building.views.factory.icons;
using larkmoor.businesslogic.draftsman.models;

namespace larkmoor.businesslogic.draftsman.views.icons;

/// <summary>Something that the draftsman can find out.</summary>
public sealed class DraftsmanCraftIcon : CraftIconBase
{
    private static readonly Vec3 FLIGHT_SIZE = new(100, 100, 0);

    private DraftsmanFactoryBaseRecipeData? _data;

    public override string resourceClass => "DraftsmanCraftItemIcon";

    protected override void initResourcesIcon()
    {
        UIAlignHelper.swapObjectsPositionsForPersianLanguage(TextLevelNotEnough, ImageLevel, new Vec2(ImageLevel.width - TextLevelNotEnough.width, 0));
        base.initResourcesIcon();
    }

    protected override void createIngredients(ScrollablePanelBase panel) => panel.createPanelPage<DraftsmanIngredientItemIcon>();

    public override void setup(object? data)
    {
        // Stored first, so that anything base.setup sets off already finds the new recipe.
        _data = data as DraftsmanFactoryBaseRecipeData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        bool isThere = _data is { isEmpty: false };
        clear(!isThere);
        if (isThere)
            draw(_data!, _data!.itemMeta!);
        base.onRefresh();
    }

    private void draw(DraftsmanFactoryBaseRecipeData data, ItemMeta item)
    {
        TextRecipeName.text = item.description ?? "";
        // The recipe counts in milliseconds and the formatter is given seconds: 90000 becomes 90.
        TextTime.text = Date.getFormattedTimeTickString(data.time / 1000, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN).Trim();
        // Level 0 stands for no lock by level. If an item needs level 12 and the player has 10, 12
        // is passed; from level 12 on it is 0, and only a missing unlock can still lock the card.
        // The open look is drawn only when drawLock reports no lock.
        if (!drawLock(data.isLockedByLevel ? data.level : 0, data.isLockedByUnlock))
            drawOpen(item, data.rewards, "unlockButtonText", data.time);
        loadImage(data.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
        tell(ImageAnchor, item.descriptionText ?? "");
        showIngredients(data.ingredientsData);
    }

    /// <summary>What it takes rises from the card.</summary>
    protected override void create()
    {
        // The same pattern turns away an empty card and one without a house.
        if (_data is not { factory: { isSlotCrafting: false } house, itemMeta: { } item }) // he who presses once too often hasn't asked for two things
            return;
        house.startCreateProduct(item, [.. DropHelper.riseFrom(ingredientsPanel.objectsIcons!, FLIGHT_SIZE)]);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        base.onMouseClick(element, x, y);
        if (_data is { isEmpty: false } data)
            offerMore(data.itemMeta, data.iconBundleUrl());
    }
}
