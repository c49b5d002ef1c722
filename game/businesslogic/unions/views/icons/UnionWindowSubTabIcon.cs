/*
 * Draws a tab as an "on" and an "off" picture, of which the selection shows one, with a text and a
 * notification count. onRefresh fills in the texts, while onSelect and onUnSelect swap the
 * pictures. The hover effect works only on the "off" picture of a tab that isn't selected, and
 * returns to the scale remembered in initResourcesIcon. A tab without data, or an empty one,
 * neither grows nor reacts to clicks.
 */
using larkmoor.businesslogic.unions.models.tabs;

namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>A tab within a tab of the clan window.</summary>
public sealed class UnionWindowSubTabIcon : GameItemIconBase
{
    [Element] private readonly IZephObject SubTabOff = null!;
    [Element] private readonly ITextFieldZephObject SubTabOffText = null!;
    [Element] private readonly IZephObject SubTabOn = null!;
    [Element] private readonly ITextFieldZephObject SubTabOnText = null!;
    [Element] private readonly IZephObject NotificationContainer = null!;
    [Element] private readonly ITextFieldZephObject NotificationText = null!;
    [Element] private readonly IZephObject TimerContainer = null!;

    private Vec3 _scale = new(1, 1, 1);

    public UnionWindowSubTabData? tabDataEntity { get; private set; }

    public override IZephObject? onMouseOverObject => loadedView;

    protected override void initResourcesIcon()
    {
        (SubTabOn.active, SubTabOff.active) = (false, true);
        // The scale that the layout gave the picture. Hovering multiplies it and rest restores it,
        // so a layout scale other than 1 isn't lost.
        _scale = SubTabOff.getScale();
    }

    public override void setup(object? data)
    {
        tabDataEntity = data as UnionWindowSubTabData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // All are hidden first, so that nothing remains from an earlier tab when the new one is
        // empty or has no count.
        SubTabOffText.active = SubTabOnText.active = NotificationContainer.active = TimerContainer.active = false;
        if (tabDataEntity is { isEmpty: false } tab)
        {
            SubTabOffText.active = true;
            SubTabOffText.text = SubTabOnText.text = tab.tabText!;
        }
        // A missing tab and a count of 0 both leave the badge hidden; a count of 3 shows "3".
        if (tabDataEntity?.notificationsCount is not (null or 0) and var count)
        {
            NotificationText.text = $"{count}";
            NotificationContainer.active = true;
        }
        base.onRefresh();
    }

    public override void onSelect()
    {
        SubTabOn.active = SubTabOnText.active = true;
        SubTabOff.active = SubTabOffText.active = false;
    }

    public override void onUnSelect()
    {
        SubTabOn.active = SubTabOnText.active = false;
        SubTabOff.active = SubTabOffText.active = true;
        // The tab may have been selected while enlarged, and rest leaves selected tabs alone, so
        // the scale is restored here.
        SubTabOff.setScale(_scale);
    }

    protected override void onMouseOver(IZephObject element)
    {
        // From a scale of 1 this gives 1.01 in width and 1.05 in height.
        if (!isSelected && tabDataEntity is { isEmpty: false })
            SubTabOff.setScale(_scale.x * 1.01f, _scale.y * 1.05f, _scale.z * 1.05f);
    }

    protected override void onMouseOut(IZephObject element) => rest();

    protected override void onMouseDown(IZephObject element, float x, float y) => rest();

    private void rest()
    {
        if (!isSelected)
            SubTabOff.setScale(_scale);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (tabDataEntity is not { isEmpty: false })
            return;
        GameContext.sound?.playSound(Sounds.windowTabClick);
        // The pictures aren't touched here; swapping them is left to onSelect and onUnSelect.
        setSelected(true);
    }
}
