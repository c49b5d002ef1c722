/*
 * Fills a popup with one item, fixed at construction or asked from a function. Popup.show calls
 * readContent once, and timer ticks repeat it with autoUpdate; frame updates then pass the item to
 * the view. Nothing opens until a container is set, as initPopup does.
 */
namespace engine.core.ui.controls.popuptext;

/// <summary>What an item is, opened by a click on a control.</summary>
public class ItemPopupText : ClickPopup<ItemPopupTextView>
{
    private readonly Func<ItemMeta>? _getItemMeta;
    private ItemMeta? _itemMeta;

    public ItemPopupText(Func<ItemMeta>? getItemMeta, Align align, bool autoUpdate, float showDelay) : this(null, getItemMeta, align, autoUpdate, showDelay)
    {
    }

    public ItemPopupText(IZephObject? clickObject, Func<ItemMeta>? getItemMeta, Align align, bool autoUpdate, float showDelay)
        : base(clickObject, false, align, autoUpdate, showDelay) => _getItemMeta = getItemMeta;

    public ItemPopupText(IZephObject? clickObject, ItemMeta? itemMeta, Align align, float showDelay) : base(clickObject, false, align, false, showDelay) =>
        _itemMeta = itemMeta;

    /// <summary>
    /// While this is false the view waits out of sight and its delay starts over.
    /// </summary>
    protected override bool hasContent => _itemMeta != null;

    protected override ItemPopupTextView? createView() => GameContext.popupsController.createItemPopupTextView();
    protected override void fill(ItemPopupTextView view) => view.setItemMeta(_itemMeta!);

    protected override void readContent()
    {
        // Without a function the item from the constructor stays.
        if (_getItemMeta != null)
            _itemMeta = _getItemMeta();
    }
}
