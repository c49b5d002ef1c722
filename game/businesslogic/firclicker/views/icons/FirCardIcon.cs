namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>What cards of the park have in common: they grow under the pointer, and what isn't there yet lies in the dark.</summary>
public abstract class FirCardIcon : GameItemIconBase
{
    public const uint LOCKED = 0x666666;

    /// <summary>For cards that are dark as a whole. Any darker, and nobody could read what stands on them.</summary>
    public const uint LOCKED_WITH_TEXT = 0xAAAAAA;
    private const float UNDER_POINTER = 1.05f;

    public override IZephObject? onMouseOverObject => loadedView;

    /// <summary>The pointer finds it.</summary>
    protected virtual bool isMouseActive => true;

    protected void scale(float size) => loadedView?.setScale(size, size, size);

    protected static void shade(IZephObject element, PictureSlot? picture, bool isDark, uint color = LOCKED)
    {
        element.shade(isDark, color);
        picture?.grey = isDark;
    }

    protected override void onMouseOver(IZephObject element)
    {
        if (isMouseActive && !isSelected)
            scale(UNDER_POINTER);
    }

    protected override void onMouseOut(IZephObject element)
    {
        if (isMouseActive && !isSelected)
            scale(1);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (isMouseActive)
            setSelected(true);
    }

    public override void onSelect() => scale(UNDER_POINTER);
    public override void onUnSelect() => scale(1);
}
