/*
 * Shows one of two views, plain or selected, and writes the same caption into both, so that a
 * change of selection needs no new text. A click only plays its sound and asks the base to select;
 * the views are swapped in onSelect and onUnSelect.
 */
using engine.core.managers.neighbors;

namespace larkmoor.ui.panel.icons;

/// <summary>A tab of the friends' strip.</summary>
public sealed class FriendPanelTabIcon : GameItemIconBase
{
    [Element("TextNormal")] private readonly ITextFieldZephObject? TextNormal = null;
    [Element("TextSelected")] private readonly ITextFieldZephObject? TextSelected = null;
    [Element("Normal")] private readonly IZephObject Normal = null!;
    [Element("Selected")] private readonly IZephObject Selected = null!;

    /// <summary>
    /// The whole loaded view answers to the pointer, whichever of the two faces is active.
    /// </summary>
    public override IZephObject? onMouseOverObject => loadedView;

    /// <summary>
    /// Without it both faces could show at once until the first selection.
    /// </summary>
    protected override void initResourcesIcon() => show(isSelected: false);

    public override void onRefresh()
    {
        base.onRefresh();
        // The entity is the tab's kind. Any other value, null included, leaves the caption empty.
        string text = IconDataEntity switch
        {
            FriendsTypes.Friends => GameContext.text["UIFriendsWord"],
            FriendsTypes.Neighbours => GameContext.text["UINeighboursWord"],
            _ => "",
        };
        TextNormal?.text = text;
        TextSelected?.text = text;
    }

    public override void onSelect()
    {
        show(isSelected: true);
        base.onSelect();
    }

    public override void onUnSelect()
    {
        show(isSelected: false);
        base.onUnSelect();
    }

    /// <summary>
    /// Sets both together, so exactly one of them is active afterwards.
    /// </summary>
    private void show(bool isSelected) => (Normal.active, Selected.active) = (!isSelected, isSelected);

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        GameContext.sound?.playSound(Sounds.windowTabClick);
        setSelected(true);
    }
}
