using engine.core.ui.controls.objectbasetooltips.actiontooltips;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips;

/// <summary>
/// One round button over a map object. It acts as the finger comes down, so that the same finger can go on over the field with
/// what was chosen.
/// </summary>
public class ObjectBaseActionTooltipItemView
{
    private const float OVER_ICON_SCALE = 1.05f;
    private const float UNAVAILABLE_ITEM_ALPHA = 0.5f;

    private readonly IZephObject _imageAnchor;
    private readonly ITextFieldZephObject? _textLabel;
    private readonly IZephObject? _energySign;
    private ImageItem? _imageItem;
    private Action? _onSelect;

    /// <param name="button">With an element "imageAnchor", "TextFieldCount" where a number may stand, and "EnergySign" beside it.</param>
    public ObjectBaseActionTooltipItemView(IZephObject button)
    {
        view = button;
        _imageAnchor = button.findChildByName("imageAnchor") ?? button;
        _textLabel = button.findChildByName("TextFieldCount") as ITextFieldZephObject;
        _energySign = button.findChildByName("EnergySign");
        button.onMouseOver += _ => button.setScale(OVER_ICON_SCALE, OVER_ICON_SCALE, 1);
        button.onMouseOut += _ => button.setScale(1, 1, 1);
        button.onMouseDown += (_, _, _) =>
        {
            if (isAvailable)
                _onSelect?.Invoke();
        };
    }

    public IZephObject view { get; }
    public bool active { get => view.active; set => view.active = value; }
    public bool isAvailable { get; private set; }

    /// <param name="isAwake">Until then a press goes to what lies below.</param>
    public void setItemInfo(ObjectBaseActionTooltipItemInfo itemInfo, Action onSelect, bool isAwake = true)
    {
        _onSelect = onSelect;
        isAvailable = view.enable = itemInfo.isEnabled && isAwake;
        view.alpha = isAvailable ? 1 : UNAVAILABLE_ITEM_ALPHA;
        view.active = true;
        _textLabel?.active = itemInfo.showLabel;
        _textLabel?.text = itemInfo.showLabel ? itemInfo.takesEnergy ? $"{itemInfo.quantity}" : $"x{itemInfo.quantity}" : "";
        _energySign?.active = itemInfo.takesEnergy;
        if (PredefinedActionCursors.getFullUrl(itemInfo.iconCursorName) is { } url)
            _imageItem = ImageItem.CreateIfNeedAndOldDestroy(_imageItem, url, itemInfo.iconWidth, itemInfo.iconHeight, _imageAnchor);
        else
            Log.w("No image URL specified for ObjectBaseActionTooltipItemView.", LogTag._);
        onSetupItemInfo(itemInfo);
    }

    /// <summary>For what else a button shows.</summary>
    protected virtual void onSetupItemInfo(ObjectBaseActionTooltipItemInfo itemInfo)
    {
    }
}
