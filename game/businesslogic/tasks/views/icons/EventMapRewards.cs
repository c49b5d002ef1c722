/*
 * Lays out a campaign's rewards as TaskEventMapRewardIcon cells in a scrolling panel of one row
 * with two places. The constructor ties the panel to the view; show wraps the rewards in data for
 * the cells and redraws them.
 */
using engine.core.managers.taskmanager.entities;
using larkmoor.businesslogic.tasks.models;

namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>The rewards of a whole campaign, two at a time.</summary>
public sealed class EventMapRewards : ElementControl, IParentPanel
{
    private const int REWARDS_PER_ROW = 2;
    private const int TOTAL_REWARD_ROWS = 1;

    private static readonly Vec2 CELL = new(196, 196);

    private readonly ScrollablePanelBase _list;

    public EventMapRewards(IZephObject view) : base(view)
    {
        _list = new ScrollablePanelBase(this, new Table(TOTAL_REWARD_ROWS, REWARDS_PER_ROW), REWARDS_PER_ROW);
        _list.centerByX = true;
        _list.place<TaskEventMapRewardIcon>(view, CELL);
    }

    /// <summary>
    /// Neither event is raised here, so the accessors accept subscribers and keep none.
    /// </summary>
    public event Action? executeWhenRemoveFromScene { add { } remove { } }
    public event Action? executeWhenAddToScene { add { } remove { } }

    public bool isActive => true;
    public IZephObject? resourceView => view;

    public void attachArrows(IZephObject left, IZephObject right) => _list.attachArrows(left, right);

    /// <param name="of">The campaign.</param>
    public void show(IReadOnlyList<TaskEventRewardInfo> rewards, Action onClick, string of = "")
    {
        // All cells get the same callback. CustomTaskEventMapRewardStepIcon passes its own click,
        // so there a click on a reward counts as one on the step.
        _list.reloadPanelData([.. rewards.Select(reward => new TaskEventMapRewardData(reward, onClick))], of);
        _list.refreshPageContent();
    }
}
