/*
 * Shows one task beside the park's other counters: initQuests builds a list with a single cell,
 * and refreshQuests refills it.
 */
using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.ui.panel;

// The first of the player's quests. In the park there are few.
public sealed partial class GuiTopPanelFirClicker
{
    [Element("TaskPanelAnchor")] private readonly IZephObject _questAnchor = null!;

    private ScrollablePanelBase _quests = null!;

    private void initQuests()
    {
        _quests = new ScrollablePanelBase(this, new Table(1, 1));
        _quests.place<FirTasksListItemIcon>(_questAnchor, new Vec2(0, 0));
    }

    private void refreshQuests()
    {
        // Without a task manager the cell keeps what it had.
        if (managers.taskManager is not { } tasks)
            return;
        // An empty task list simply gives an empty page.
        _quests.reloadPanelData([.. tasks.getTasksListWindowData().Take(1)]);
        _quests.refreshPageContent();
    }
}
