/*
 * Shows an order by switching between four containers laid over the same place. setup keeps the
 * data, and onRefresh lets choose pick the container from the order's state, its quest and the
 * expedition, hides the others and fills the chosen one. The golden or casual background is set
 * even when no container fits.
 */
using larkmoor.businesslogic.traveller.models;
using larkmoor.businesslogic.traveller.models.enums;
using larkmoor.businesslogic.traveller.views.parts;

namespace larkmoor.businesslogic.traveller.views.icons;

/// <summary>One of the three orders: to be done, ready to be handed over, done, or declined. While the next one is on its way there is only paper.</summary>
public sealed class TravellerExpeditionTaskIcon : GameItemIconBase
{
    [Element] private readonly IZephObject CasualBackView = null!;
    [Element] private readonly IZephObject PremiumBackView = null!;
    [Element] private readonly IZephObject ActiveContainerView = null!;
    [Element] private readonly IZephObject ReadyContainerView = null!;
    [Element] private readonly IZephObject CompletedContainerView = null!;
    [Element] private readonly IZephObject WaitContainerView = null!;

    private ActiveTaskContainer _active = null!;
    private ReadyTaskContainer _ready = null!;
    private CompletedTaskContainer _completed = null!;
    private WaitTaskContainer _wait = null!;
    private ExpeditionOrderWindowData? _data;
    private TaskContainer? _currentContainer;

    /// <summary>The window around the list.</summary>
    private UIWindow window => parentWindow!;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _active = new(window, ActiveContainerView);
        _ready = new(window, ReadyContainerView);
        _completed = new(window, CompletedContainerView);
        _wait = new(window, WaitContainerView);
    }

    public override void setup(object? data)
    {
        // Data of another type becomes null, and onRefresh then leaves the icon as it is.
        _data = data as ExpeditionOrderWindowData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_data is not { } data)
            return;
        var next = choose(data);
        foreach (var container in (TaskContainer[])[_active, _ready, _completed, _wait])
        {
            if (container != next)
                container.active = false;
        }
        _currentContainer = next;
        if (_currentContainer != null)
        {
            _currentContainer.active = true;
            _currentContainer.setup(data);
            // Cleared only after setup, so the container can still see that the state is new. An
            // order without a container keeps the flag until one is shown.
            data.isNewState = false;
        }
        (PremiumBackView.active, CasualBackView.active) = (data.isGolden, !data.isGolden);
        base.onRefresh();
    }

    /// <summary>
    /// The order of the questions matters. Once the expedition can start, an active order counts as
    /// completed even if its quest isn't; next, a quest that can be completed is shown as ready
    /// even if it was declined. An active order without a quest, like one waiting for information,
    /// gives null.
    /// </summary>
    private TaskContainer? choose(ExpeditionOrderWindowData data) => (data.state, data.task) switch
    {
        (TravellerExpeditionOrderState.FINISHED, _) => _completed,
        (TravellerExpeditionOrderState.ACTIVE, { } quest) => data.expedition.canStart() ? _completed : quest.canCompleteTask ? _ready : data.isDeclined ? _wait : _active,
        _ => null,
    };
}
