/*
 * Fits the general quest row to the park's bar: the picture gets a fixed size of 84 by 87, the
 * whole loaded view reacts to the mouse, and the _goalDone mark is turned off whatever quest is
 * passed in.
 */
using larkmoor.businesslogic.tasks.views.icons;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>The player's first quest, on the bar of the park.</summary>
public sealed class FirTasksListItemIcon : QuestRowIcon
{
    public const float ITEM_ICON_WIDTH = 84;
    public const float ITEM_ICON_HEIGHT = 87;

    public override IZephObject onMouseOverObject => loadedView!;
    protected override Vec2 pictureSize { get; } = new(ITEM_ICON_WIDTH, ITEM_ICON_HEIGHT);

    protected override void showMarks(TaskBase? current) => _goalDone.active = false;
}
