/*
 * Shows one colour as a card that grows under the mouse and gets a background when selected. setup
 * stores the colour and onRefresh paints it, while the mouse handlers change the look only as long
 * as the card isn't selected; a click selects it.
 */
namespace larkmoor.businesslogic.avatar.views.icons;

/// <summary>A colour to choose.</summary>
public sealed class AvatarCustomizationColorIcon : GameItemIconBase
{
    private const float GROWTH = 1.05f;

    [Element("Background")] private readonly IZephObject _backgroundView = null!;
    [Element("ColorIcon")] private readonly IZephObject _colorIconView = null!;

    private uint _color = 0xFFFFFFFF;
    private Vec3 _colorScale = new(1, 1, 1);

    public override IZephObject? imageHolder => _colorIconView;
    public override IZephObject? onMouseOverObject => loadedView;

    protected override void initResourcesIcon()
    {
        _backgroundView.active = false;
        // Taken once, before any growth. Hovering multiplies this stored scale and not the current
        // one, so 1 becomes 1.05 each time and doesn't creep upwards.
        _colorScale = _colorIconView.getScale();
    }

    public override void setup(object? data)
    {
        // Data of another type leaves the earlier colour, which is opaque white at first.
        if (data is uint color)
            _color = color;
        base.setup(data);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        _colorIconView.applyColorFilter(_color);
    }

    public override void onSelect() => _backgroundView.active = true;

    /// <summary>
    /// settle is called without asking isSelected, so the background goes whatever the flag says at
    /// this moment.
    /// </summary>
    public override void onUnSelect() => settle();

    protected override void onMouseOver(IZephObject element)
    {
        if (isSelected)
            return;
        _backgroundView.active = false;
        _colorIconView.setScale(_colorScale.x * GROWTH, _colorScale.y * GROWTH, _colorScale.z);
    }

    protected override void onMouseOut(IZephObject element) => settleUnlessSelected();

    protected override void onMouseDown(IZephObject element, float x, float y) => settleUnlessSelected();

    private void settleUnlessSelected()
    {
        if (!isSelected)
            settle();
    }

    private void settle()
    {
        _backgroundView.active = false;
        _colorIconView.setScale(_colorScale);
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => setSelected(true);
}
