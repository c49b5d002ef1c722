/*
 * Draws one ingredient of a recipe as a picture with the owned and required amounts, and offers
 * ways to get more. setup stores the data ahead of the base call, and onRefresh goes on to draw
 * only when the data has an item. draw sets four marks by what WishHelpPostGiftControl allows for
 * that item. A tap on the icon reads the state of those marks back to open the same control, so
 * draw has to run first; the help button goes to the task helper instead.
 */
using larkmoor.businesslogic.factory.models;

namespace larkmoor.businesslogic.building.views.factory.icons;

/// <summary>What a recipe takes of one thing, and what there is of it. What is missing is one tap away.</summary>
public class FactoryIngredientItemIcon : GameItemIconBase
{
    protected const string NOT_ENOUGH_COLOR = "#ff1b00";
    private const string ENOUGH_COLOR = "#94cb00";
    private const float PICTURE_SIZE = 100;

    [Element] protected readonly IZephObject ImageAnchor = null!;
    [Element] protected readonly IZephObject ButtonWish = null!;
    [Element] protected readonly IZephObject ButtonHelp = null!;
    [Element] protected readonly IZephObject ButtonSocial = null!;
    [Element] protected readonly IZephObject ButtonGift = null!;
    [Element] protected readonly ITextFieldZephObject TextQurrentQuantity = null!;
    [Element] protected readonly ITextFieldZephObject TextRequiredQuantity = null!;

    private FactoryBaseIngredientData? _data;

    public override IZephObject imageHolder => ImageAnchor;
    public override IZephObject onMouseOverObject => ImageAnchor;

    /// <summary>Below 0, as costs are.</summary>
    public int requiredQuantity => (int)(_data?.RewardItem.requiredQuantity ?? 0);
    public ItemMeta? rewardMeta => _data?.itemMeta;

    protected override void initResourcesIcon()
    {
        ButtonHelper.setupButton(ButtonHelp, onHelpHandler);
        // These three get no handler of their own. Whether they are shown is what matters, as
        // onMouseClick passes it on.
        foreach (var mark in (ReadOnlySpan<IZephObject>)[ButtonWish, ButtonGift, ButtonSocial])
            ButtonHelper.setupButton(mark, null);
    }

    public override void setup(object? data)
    {
        _data = data as FactoryBaseIngredientData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_data is { itemMeta: { } item, RewardItem: var cost })
            draw(item, cost);
        base.onRefresh();
    }

    protected virtual void draw(ItemMeta item, RewardItem cost)
    {
        ButtonHelp.active = WishHelpPostGiftControl.getStatusHelpButtonVisibility(item);
        ButtonWish.active = WishHelpPostGiftControl.getStatusWishButtonVisibility(item);
        ButtonGift.active = WishHelpPostGiftControl.getStatusGiftButtonVisibility(item);
        ButtonSocial.active = WishHelpPostGiftControl.getStatusSocialButtonVisibility(item);
        // The cost is below 0, so its sign is dropped here: -3 reads "/3".
        TextRequiredQuantity.text = "/" + Math.Abs(cost.requiredQuantity).ToString(CultureInfo.InvariantCulture);
        TextQurrentQuantity.text = cost.currentQuantity.ToString(CultureInfo.InvariantCulture);
        // The colour follows isEnoughForApply and not a comparison of the two numbers shown.
        TextQurrentQuantity.color = cost.isEnoughForApply ? ENOUGH_COLOR : NOT_ENOUGH_COLOR;
        UiLayoutHelper.centreRow(1, TextQurrentQuantity, TextRequiredQuantity);
        loadImage(GameItemIconBaseDataEntity.pictureOf(item), PICTURE_SIZE, PICTURE_SIZE);
        setTooltip(ImageAnchor, item.about, 1, false, Align.LowerLeft);
    }

    /// <summary>Leads to where it is made or sold.</summary>
    protected virtual void onHelpHandler()
    {
        // tryHandleUserResource has the first say, and handleCreate runs only when it returns
        // false. Without an item, a task manager or a helper the tap does nothing.
        if (_data is { itemMeta: { } item } && GameContext.gameManager.taskManager?.taskHelper is { } helper && !helper.tryHandleUserResource(item.itemName))
            helper.handleCreate(item.itemName, item.about);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (_data is { } data)
            WishHelpPostGiftControl.Create(data.itemMeta, data.iconBundleUrl(), ImageAnchor.getWorldPosition(), ButtonHelp.active, ButtonSocial.active, ButtonWish.active, ButtonGift.active);
    }
}
