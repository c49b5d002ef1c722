/*
 * Shows the chosen decoration with its craft time, its ingredients and a create button. setup
 * keeps the data, and onRefresh switches the parts on or off and passes a decoration that is not
 * empty to draw. draw fills two inner panels, one with the picture and one with the ingredients;
 * initResourcesIcon builds both, so it has to run first. A press of the button goes through create
 * to the factory window, which receives this icon, the item and the picture's holder.
 */
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>The decoration that the player has chosen: what it takes, how long it lasts, and the button that begins it.</summary>
public sealed class FirDecorCraftIcon : GameItemIconBase
{
    private const string CRAFTABLE_UNLOCK = "craftable_unlock";
    private const float INGREDIENT_CELL = 89;

    [Element("craftIconAnchor")] private readonly IZephObject iconAnchor = null!;
    [Element] private readonly IZephObject timer = null!;
    [Element("timer/timerText")] private readonly ITextFieldZephObject timerText = null!;
    [Element] private readonly IZephObject createButton = null!;
    [Element] private readonly ITextFieldZephObject uiIngredientsText = null!;
    [Element("ingredientsAnchor")] private readonly IZephObject panelAnchor = null!;
    [Element("descText")] private readonly ITextFieldZephObject ingredientsDescText = null!;

    private ScrollablePanelBase _decorIcon = null!;
    private FirDecorData? _decorData;

    public ScrollablePanelBase ingredientsPanel { get; private set; } = null!;

    public bool needGreyFilter { set => loadedView?.shade(value, FirCardIcon.LOCKED_WITH_TEXT); }

    protected override void initResourcesIcon()
    {
        uiIngredientsText.text = GameContext.text["ingredientsText"];
        UIAlignHelper.changeLineSpacingForJapaneseLanguage(ingredientsDescText, 1);
        ButtonHelper.setupButton(createButton, create, GameContext.text["btnCreate"]);
        ingredientsPanel = new ScrollablePanelBase(this, new Table(1, 3)) { centerByX = true };
        ingredientsPanel.place<FirIngredientIcon>(panelAnchor, new Vec2(INGREDIENT_CELL, 0));
        _decorIcon = new ScrollablePanelBase(this, new Table(1, 1));
        _decorIcon.place<FirDecorIcon>(iconAnchor, new Vec2(0, 0));
    }

    public override void setup(object? data)
    {
        // Data of another type becomes null, which onRefresh treats like an empty decoration:
        // text, timer and button all go.
        _decorData = data as FirDecorData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        bool isThere = _decorData is { isEmpty: false };
        ingredientsDescText.active = uiIngredientsText.active = timer.active = isThere;
        // isThere comes first, so the lock is not read when there is no data.
        createButton.active = isThere && !_decorData!.isLocked;
        if (isThere)
            draw(_decorData!);
        base.onRefresh();
    }

    private void draw(FirDecorData decor)
    {
        timerText.text = Date.getFormattedTimeTickString(decor.craftTime, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY);
        needGreyFilter = decor.isLocked; // before the piece is drawn, whose white name needs its own dark plate
        _decorIcon.reloadPanelData([new FirDecorData(decor.data!, decor.isCrafting, false)]);
        _decorIcon.refreshPageContent();
        createButton.showReady(decor.isEnoughToBuy());
        // Under a level lock the text names the level that is needed; otherwise it is the general
        // line about ingredients.
        ingredientsDescText.text = decor.data!.IsLockedByLevel
            ? StringHelper.TryFormat(GameContext.text["need_level"], $"{decor.craftLevel}") : GameContext.text["ingredientsDescriptionText"];
        // Costs arrive as negative quantities and stay so, since FirIngredientIcon turns the sign
        // when it draws. The craftable_unlock entry is left out of the row, and a decoration
        // without ingredients clears the panel instead of keeping the last one's.
        ingredientsPanel.reloadPanelData([.. decor.craftIngredients()?.getNegativeRewardsArray().Where(cost => cost.meta?.modelName != CRAFTABLE_UNLOCK) ?? []]);
        ingredientsPanel.refreshPageContent();
    }

    private void create()
    {
        // Nothing happens outside a FirFactoryWindow or without an item. The first cell is there
        // to be read because draw has loaded the picture panel before the button can be pressed.
        if (parentWindow is FirFactoryWindow window && _decorData?.itemMeta is { } decor)
            window.onStartCreate(this, decor, _decorIcon.objectsIcons![0].imageHolder!);
    }
}
