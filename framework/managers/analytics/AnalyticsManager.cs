/*
 * Keeps the names of quest windows already opened, so that each is reported once.
 * trackUniqueTaskOpenWindow queues a command for an unknown name, and
 * processLocalTrackUniqueOpenWindow notes the name and reports it. The list comes from the server
 * through read.
 */
namespace engine.core.managers.analytics;

/// <summary>Reports the first time ever that the player opens a quest's window. The server remembers which ones were.</summary>
public class AnalyticsManager : StateManager
{
    private const string INFO_TRACKED_WINDOWS_ATTR = "twa";

    internal static readonly CommandRow[] commands =
    [
        new(Command.TRACK_UNIQUE_TASK_WINDOW_OPEN, action => instance.processLocalTrackUniqueOpenWindow(action)) { changes = ["analytics_data"] },
    ];

    private readonly Dictionary<string, TrackedWindowData> _trackedWindows = [];

    public AnalyticsManager() => GameRoot.onlyOne<AnalyticsManager>();

    public static AnalyticsManager instance => GameRoot.single<AnalyticsManager>();

    protected override string elementName => "analytics_data";

    protected override void read(Json json)
    {
        // A state without the list leaves the known names alone; one with it replaces them all.
        if (!json.has(INFO_TRACKED_WINDOWS_ATTR))
            return;
        _trackedWindows.Clear();
        foreach (string name in json[INFO_TRACKED_WINDOWS_ATTR].keys)
            _trackedWindows[name] = new TrackedWindowData(name);
    }

    public void trackUniqueTaskOpenWindow(string taskName)
    {
        if (!_trackedWindows.ContainsKey(taskName))
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.TRACK_UNIQUE_TASK_WINDOW_OPEN, new URLVariables("task_name", taskName));
    }

    public void processLocalTrackUniqueOpenWindow(GameAction action)
    {
        // Asked again here because two openings can be queued before the first is processed.
        // TryAdd lets the first through, and the second is skipped.
        if (action.urlVars["task_name"] is { } name && _trackedWindows.TryAdd(name, new TrackedWindowData(name)))
            Analytics.trackUniqueTaskWindowOpen(name, "unique_open");
        else
            action.skip();
    }
}
