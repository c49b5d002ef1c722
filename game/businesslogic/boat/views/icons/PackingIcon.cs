namespace larkmoor.businesslogic.boat.views.icons;

/// <summary>Goods of one kind: how many there are, and how many come along, with a button for one more and one for one less.</summary>
public abstract class PackingIcon : GameItemIconBase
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
    protected abstract GameItemIconBaseDataEntity? row { get; }
    protected abstract int stored { get; }
    protected abstract int packed { get; }
    protected abstract bool canIncrease { get; }
    protected abstract bool canDecrease { get; }
    protected abstract void change(int step);

    protected override void initResourcesIcon()
    {
        if (ButtonPlusActiveView == null)
            return;
        _buttons = new PlusMinusHoldControl(ButtonPlusActiveView, ButtonMinusActiveView, ButtonPlusDisabledView, ButtonMinusDisabledView);
        _buttons.setupCallbacks(() => row != null && canIncrease, () => row != null && canDecrease, step =>
        {
            change(step);
            updateStorageView();
        });
    }

    public override void onRefresh()
    {
        view.active = row != null;
        if (row is { } data)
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
        (WhiteStorageView.active, RedStorageView.active) = (stored > 0, stored <= 0);
        _storageText.text = _emptyStorageText.text = number(stored);
        CountTextView?.text = number(packed);
        paint(CountTextView);
    }

    protected void paint(ITextFieldZephObject? text) => text?.color = packed > 0 ? SOME_COLOR : NONE_COLOR;

    protected static string number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
