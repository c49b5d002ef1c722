/*
 * Draws goods that can be packed and lets the player change the amount one step at a time. setup
 * stores the typed data, and onRefresh draws the whole icon. A plus or minus step goes to the
 * data's own change method, and then only updateStorageView runs again, so figures that depend on
 * the amount belong in that method or its overrides. The limits are also asked of the data, not
 * kept here.
 */
using larkmoor.businesslogic.boat.models;

namespace larkmoor.businesslogic.boat.views.icons;

/// <summary>Goods of one kind: how many there are, and how many come along, with a button for one more and one for one less.</summary>
public abstract class PackingIcon<T> : GameItemIconBase where T : GameItemIconBaseDataEntity, IPackedGoods
{
    private const string SOME_COLOR = "#f0dfbe";
    private const string NONE_COLOR = "#6b2712";

    [Element] private readonly PictureSlot ProductImageAnchorView = null!;
    [Element] private readonly ITextFieldZephObject ItemNameTextView = null!;
    [Element] private readonly IZephObject WhiteStorageView = null!;
    [Element("WhiteStorageView/WhiteStorageTextView")] private readonly ITextFieldZephObject _storageText = null!;
    [Element] private readonly IZephObject RedStorageView = null!;
    [Element("RedStorageView/RedStorageTextView")] private readonly ITextFieldZephObject _emptyStorageText = null!;
    [Element] private readonly ITextFieldZephObject? CountTextView = null;
    [Element] private readonly IZephObject? ButtonPlusActiveView = null;
    [Element] private readonly IZephObject? ButtonPlusDisabledView = null;
    [Element] private readonly IZephObject? ButtonMinusActiveView = null;
    [Element] private readonly IZephObject? ButtonMinusDisabledView = null;

    private PlusMinusHoldControl? _buttons;

    protected override PictureSlot picture => ProductImageAnchorView;
    protected T? _data { get; private set; }

    protected override void initResourcesIcon()
    {
        // A layout without the plus button gets no control at all: _buttons stays null and
        // onRefresh passes over it.
        if (ButtonPlusActiveView == null)
            return;
        _buttons = new PlusMinusHoldControl(ButtonPlusActiveView, ButtonMinusActiveView, ButtonPlusDisabledView, ButtonMinusDisabledView);
        // The functions read _data when they are called, so they follow the icon when it is given
        // other goods. Comparing with true makes missing data count as not allowed.
        _buttons.setupCallbacks(() => _data?.canIncreaseValue == true, () => _data?.canDecreaseValue == true, step =>
        {
            _data!.change(step);
            updateStorageView();
        });
    }

    public override void setup(object? data)
    {
        _data = data as T;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without data the icon is hidden and the drawing skipped, which is why updateStorageView
        // may use _data unchecked.
        view.active = _data != null;
        if (_data is { } data)
        {
            ItemNameTextView.text = data.description;
            ProductImageAnchorView.show(data.itemMeta);
            setTooltip(ProductImageAnchorView.view, data.descriptionText, 1, align: Align.LowerLeft);
            _buttons?.onRefresh();
            updateStorageView();
        }
        base.onRefresh();
    }

    protected virtual void updateStorageView()
    {
        int stored = _data!.storageQuantity;
        (WhiteStorageView.active, RedStorageView.active) = (stored > 0, stored <= 0);
        // Both texts get the number because only one of their parents is visible: the white one
        // from 1 upwards, the red one at 0 or below.
        _storageText.text = _emptyStorageText.text = number(stored);
        CountTextView?.text = number(_data.boatQuantity);
        paint(CountTextView);
    }

    /// <summary>
    /// The colour follows the amount packed, whatever the text itself says. A text that the layout
    /// lacks is passed over.
    /// </summary>
    protected void paint(ITextFieldZephObject? text) => text?.color = _data!.boatQuantity > 0 ? SOME_COLOR : NONE_COLOR;

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (_data is { } goods)
            WishHelpPostGiftControl.Create(goods.itemMeta, goods.iconBundleUrl(), picture.view.getWorldPosition());
    }

    protected static string number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
