/*
 * Supplies EventMapWindow with steps and arrows from a layout that is loaded while the window is
 * already open. Showing picks a map from _loadedMaps by event name, or hides the old one and
 * starts a load; until that arrives steps is empty and a refresh draws nothing. The loaded layout
 * is cloned, wrapped in a Map, kept, and shown if its event is still the wanted one.
 */
using engine.core.managers.taskmanager.entities;
using larkmoor.businesslogic.tasks.views.icons;

namespace larkmoor.businesslogic.tasks.views;

/// <summary>A map that was drawn for one campaign, with as many steps as that has. Each stays when it has been loaded once.</summary>
public sealed class CustomTaskEventMapWindow : EventMapWindow
{
    [Element] private readonly IZephObject NewTaskMapAnchor = null!;

    /// <summary>
    /// Keyed by eventName, so two campaigns with the same layout still have a clone each.
    /// </summary>
    private readonly Dictionary<string, Map> _loadedMaps = [];
    private Map? _map;

    protected override IReadOnlyList<EventMapStep> steps => _map?.steps ?? [];
    protected override IEnumerable<TaskEventMapArrowIcon> arrowsBehind(int step) => _map?.arrows[step] ?? [];
    protected override IZephObject? rewardPanel => _map?.rewardStep.view;
    protected override void showRewards(IReadOnlyList<TaskEventRewardInfo> rewards) => _map?.rewardStep.updateRewardsData(rewards);
    protected override string? hintOf(TaskBase task) => task.taskData.helpTooltipOnMap is { Length: > 0 } key ? GameContext.text[key] : null;

    protected override void initBeforeShow()
    {
        // The base reads the parameters first, for eventName and taskIds below depend on them.
        base.initBeforeShow();
        var wanted = _loadedMaps.GetValueOrDefault(eventName);
        if (wanted != null && wanted == _map)
            return;
        // With no kept map this clears _map, which the repeat condition in loadMap and the empty
        // steps rely on.
        show(wanted);
        if (wanted == null)
            loadMap(eventName);
        else
            showRewardArrow();
    }

    private void show(Map? map)
    {
        _map?.view.active = false;
        _map = map;
        map?.view.active = true;
    }

    /// <summary>Another map may be wanted when it arrives; it is kept for its own.</summary>
    private void loadMap(string name)
    {
        string? layout = taskEvent != null ? taskEvent.customTaskEventMap : LarkmoorTaskManager.instance.getTaskById(taskIds.FirstOrDefault())?.taskData.customTaskEventMap;
        string url = ResourcePaths.getGuiUrl(layout ?? "");
        // Taken now, for taskIds may belong to another event when the layout arrives.
        int count = taskIds.Count;
        LoadAgain.untilThere(
            failed => GameContext.resourceManager.loadWindowView(url, null, (_, _) => onLoadContainerView(name, count, (IZephObject)GameContext.resourceManager.getAsset(url).data!), _ => failed()),
            () => isOpened && eventName == name && _map == null);
    }

    private void onLoadContainerView(string name, int count, IZephObject layout)
    {
        // A second load of the same name finds the first one's map here, so no second clone is
        // added and no step gets its click handler twice.
        if (!_loadedMaps.TryGetValue(name, out var map))
        {
            var view = layout.clone();
            view.name = name;
            NewTaskMapAnchor.addChild(view);
            view.active = false;
            _loadedMaps[name] = map = new Map(view, count);
            foreach (var step in map.steps)
                step.onClick += onTaskStepClick;
        }
        if (eventName != name || _map == map)
            return;
        show(map);
        showRewardArrow();
        // The refresh at opening found no steps, so the quests are drawn now.
        refreshWindow();
    }

    protected override void showStep(EventMapStep step, TaskBase task, TaskState state, int number)
    {
        base.showStep(step, task, state, number);
        // The base numbers active steps alone. onTaskStepClick finds a quest by its number, and 0
        // would give the general message in place of the quest's own hint.
        step.setStepNumber(number); // also what is locked says why
    }

    /// <summary>One drawn map: its places are called "task0" and so on, what lies between them "arrow0", and the last one "RewardPanel".</summary>
    private sealed class Map
    {
        public readonly IZephObject view;
        public readonly List<EventMapStep> steps = [];
        public readonly List<TaskEventMapArrowIcon>[] arrows;
        public readonly CustomTaskEventMapRewardStepIcon rewardStep;

        /// <summary>
        /// The last quest lies on the reward panel: a count of 5 needs "task0" to "task3" and
        /// "RewardPanel", and makes five lists of arrows, one for each step index.
        /// </summary>
        public Map(IZephObject view, int count)
        {
            this.view = view;
            for (int i = 0; i < count - 1; i++)
                steps.Add(new CustomTaskEventMapStepIcon(view.findChildByName($"task{i}")!));
            steps.Add(rewardStep = new CustomTaskEventMapRewardStepIcon(view.findChildByName("RewardPanel")!));
            arrows = [.. Enumerable.Range(0, count).Select(i => allNamed(view, $"arrow{i}").Select(piece => new TaskEventMapArrowIcon(piece)).ToList())];
        }

        /// <summary>
        /// Goes down the whole tree, as a way may be drawn in several pieces of one name. It
        /// doesn't look inside a piece that matches.
        /// </summary>
        private static IEnumerable<IZephObject> allNamed(IZephObject view, string name) =>
            view.children.SelectMany(child => child.name == name ? [child] : allNamed(child, name));
    }
}
