/*
 * Swaps a tab between two sets of elements, selected and off, each a background and a text. The
 * fields are filled from the loaded layout before initResourcesIcon records the resting scale,
 * from which the hover effect grows and to which it returns. Deriving classes supply shownText and
 * can call showText and selectWithSound, while the base icon routes selection and pointer events
 * to the overrides here.
 */
namespace engine.core.ui.controls.tab;

/// <summary>What tabs of every size do: one look while selected, one while not, which grows a little under the pointer.</summary>
public abstract class TabIconBase : GameItemIconBase
{
    [Element("win_tabs_select")] public readonly IZephObject winTabsSelect = null!;
    [Element("win_tabs_selected_TextField")] public readonly ITextFieldZephObject winTabsSelectText = null!;
    [Element("win_tabs_off")] public readonly IZephObject winTabsOff = null!;
    [Element("win_tabs_off_TextField")] public readonly ITextFieldZephObject winTabsOffText = null!;

    protected Vec3 _tabScale { get; private set; } = new(1, 1, 1);
    protected virtual float scaleFactorX => 1.05f;
    protected virtual float scaleFactorY => 1.05f;
    protected virtual float scaleFactorZ => 1.05f;

    /// <summary>Without it the tab is empty, and stays as it is whatever the pointer does.</summary>
    protected abstract string? shownText { get; }

    public override IZephObject? onMouseOverObject => loadedView;

    protected override void initResourcesIcon()
    {
        // Read before any hover, so growth starts from rest: 1 becomes 1.05 and is still 1.05 on a
        // second hover, not 1.1025.
        _tabScale = winTabsOff.getScale();
        winTabsSelect.active = false;
        winTabsOff.active = true;
    }

    protected void showText()
    {
        // For the panel's selected tab, refresh calls onSelect after onRefresh, which shows this
        // text again.
        winTabsSelectText.active = false;
        winTabsOffText.active = shownText != null;
        if (shownText != null)
            winTabsSelectText.text = winTabsOffText.text = shownText;
    }

    public override void onSelect()
    {
        winTabsSelect.active = winTabsSelectText.active = true;
        winTabsOff.active = winTabsOffText.active = false;
    }

    public override void onUnSelect()
    {
        // This also turns the backgrounds back to off; an override that doesn't would leave the
        // selected one showing.
        mouseOutGFX();
        winTabsSelectText.active = false;
        winTabsOffText.active = true;
    }

    protected override void onMouseOver(IZephObject element)
    {
        // mouseOverGFX turns the selected background off, so a selected tab must not reach it.
        if (shownText != null && !isSelected)
            mouseOverGFX();
    }

    protected override void onMouseOut(IZephObject element)
    {
        if (shownText != null && !isSelected)
            mouseOutGFX();
    }

    protected override void onMouseDown(IZephObject element, float x, float y)
    {
        if (!isSelected)
            mouseOutGFX();
    }

    protected void selectWithSound()
    {
        if (shownText is null)
            return;
        GameContext.sound?.playSound(Sounds.windowTabClick);
        // In a panel this unselects the former tab before onSelect runs here.
        setSelected(true);
    }

    protected virtual void mouseOverGFX()
    {
        winTabsSelect.active = false;
        winTabsOff.active = true;
        winTabsOff.setScale(_tabScale.x * scaleFactorX, _tabScale.y * scaleFactorY, _tabScale.z * scaleFactorZ);
    }

    protected virtual void mouseOutGFX()
    {
        winTabsSelect.active = false;
        winTabsOff.active = true;
        winTabsOff.setScale(_tabScale);
    }
}
