/*
 * Draws one asked-for good as a picture with the owned and the required count, and offers ways to
 * get it. onRefresh fills everything from the icon's data, and the help button and a click on the
 * picture read the same data when pressed. Data of another type leaves the icon as it was, and
 * both handlers then do nothing.
 */
using larkmoor.businesslogic.orders.models;

namespace larkmoor.businesslogic.orders.views.icons;

/// <summary>A good that an order asks for, and how many there are in the barn.</summary>
public sealed class OrderDetailItemIcon : GameItemIconBase
{
    public const string COLOR_RED = "#F2210B";
    public const string COLOR_BROWN = "#5C3826";

    private const float PICTURE_SIZE = 80;
    private const int MOST_SHOWN = 99;

    [Element("image_holder")] private readonly IZephObject _picture = null!;
    [Element("additional_button_help_icon")] private readonly IZephObject _help = null!;
    [Element("required_res_text")] private readonly ITextFieldZephObject _required = null!;
    [Element("available_res_text")] private readonly ITextFieldZephObject _available = null!;

    public override IZephObject imageHolder => _picture;
    public override IZephObject onMouseOverObject => _picture;
    private OrderItemBase? good => IconDataEntity as OrderItemBase;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        ButtonHelper.setupButton(_help, showWhereFrom);
    }

    public override void onRefresh()
    {
        if (good is { itemMeta: { } item } asked)
        {
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
            setTooltip(_picture, item.about, 0.4f, align: Align.LowerLeft);
            _required.text = $"/{asked.count}";
            // The count is cut only when the good is ready: 120 owned then reads "99+", while a
            // good still short shows its full number in red.
            _available.text = asked.isReady && asked.userCount > MOST_SHOWN ? $"{MOST_SHOWN}+" : $"{asked.userCount}";
            _available.color = asked.isReady ? COLOR_BROWN : COLOR_RED;
            _help.active = !asked.isReady;
        }
        base.onRefresh();
    }

    private void showWhereFrom()
    {
        // Until the base tutorial is completed the help button does nothing, so it can't close
        // windows in the middle of a lesson.
        if (!GameContext.gameManager.tutorManager.isCompletedBaseTutor || good?.itemMeta is not { } item)
            return;
        // The item was already taken into a local, so closing the windows, this icon's own among
        // them, can't lose it before the task is made.
        GameContext.windowsManager.closeAll();
        LarkmoorTaskHelper.instance.handleCreate(item.itemName, item.about);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (good?.itemMeta is { } item)
            WishHelpPostGiftControl.Create(item, ResourcePaths.getItemBundleSpecificUrl(item.iconName), _picture.getScreenCoords(), post: false, gift: false);
    }
}
