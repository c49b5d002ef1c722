/*
 * Turns a line typed in the developers' window, a command and up to four texts, into an action.
 * performCustomCommand looks for the command in three places and stops at the first that knows it:
 * the TUNING table of camera and drag settings, the handlers in _typed, and last the switch in
 * runHere. Tuning and camera moves first check that the player is a developer and that the text is
 * a finite number, and otherwise change nothing.
 */
namespace engine.core.managers.cheats;

// What developers type into their window.
public partial class CheatManager
{
    /// <summary>
    /// Commands are compared exactly, upper and lower case included: "setzoomheight" finds nothing.
    /// </summary>
    public const string DESTROY_USER_COMMAND = "destroyUser";
    public const string SET_USER_LEVEL_COMMAND = "setUserLevel";
    public const string SET_CAMERA_POSITION_COMMAND = "setCameraPosition";
    public const string ADD_VIP_POINTS_COMMAND = "addVipPoints";
    public const string SET_VIP_LEVEL_COMMAND = "setVipLevel";
    public const string COMPLETE_TASK = "completeTask";
    public const string START_OFFER = "startOffer";
    public const string ADD_ITEMS_TO_STORAGE = "addItemsToStorage";
    public const string ADD_ITEM = "addItem";
    public const string CHANGE_FOG_SPAWN_GRID = "showFogSpawnGrid";
    public const string SHOW_BORDERS = "showBorders";
    public const string SET_MOUSE_MOVE_THRESHOLD = "setMouseMoveThreshold";
    public const string SET_MIN_CONTINUE_DRAG_THRESHOLD = "setMinContinueDragThreshold";
    public const string SET_MIN_START_DRAG_THRESHOLD = "setMinStartDragThreshold";
    public const string SET_CAMERA_MOVE_SPEED = "setCameraMoveSpeed";
    public const string SET_MIN_VISIBLE_DRAG_SPEED_DIVISOR = "setMinVisibleDragSpeedDivisor";
    public const string SET_DRAG_VELOCITY = "setDragVelocity";
    public const string SET_CURRENT_VELOCITY_WEIGHT = "setCurrentVelocityWeight";
    public const string SET_ZOOM_HEIGHT = "setZoomHeight";
    public const string SET_ZOOM_DURATION = "setZoomDuration";
    public const string SET_BASE_TOUCH_ZOOM_SPEED = "setBaseTouchZoomSpeed";

    private const string LEVEL = "level";

    /// <summary>How the hand and the camera feel, to be tried on the spot.</summary>
    private static readonly Dictionary<string, Action<float>> TUNING = new()
    {
        [SET_MOUSE_MOVE_THRESHOLD] = value => controller.mouseMoveThreshold = value,
        [SET_MIN_CONTINUE_DRAG_THRESHOLD] = value => controller.minContinueDragThreshold = value,
        [SET_MIN_START_DRAG_THRESHOLD] = value => controller.minStartDragThreshold = value,
        [SET_CAMERA_MOVE_SPEED] = value => controller.cameraMoveSpeed = value,
        [SET_MIN_VISIBLE_DRAG_SPEED_DIVISOR] = value => controller.minVisibleDragSpeedDivisor = value,
        [SET_DRAG_VELOCITY] = value => controller.dragVelocity = value,
        [SET_CURRENT_VELOCITY_WEIGHT] = value => controller.currentVelocityWeight = value,
        [SET_ZOOM_HEIGHT] = value => controller.camera.curCamera.orthographicSize = value,
        [SET_ZOOM_DURATION] = value => controller.camera.cheatZoomDuration = value,
        [SET_BASE_TOUCH_ZOOM_SPEED] = value => controller.camera.baseTouchZoomSpeed = value,
    };

    /// <summary>
    /// Handlers by command. Each gets all four arguments as typed, so it has to parse and check
    /// them itself.
    /// </summary>
    private readonly Dictionary<string, Action<string[]>> _typed = [];

    /// <summary>
    /// Looked up at each use, so the static TUNING actions reach the controller of the present
    /// world and not one kept from when the table was built.
    /// </summary>
    private static WorldController controller => GameContext.world.controller;

    /// <summary>Runs a line of the window. What nobody knows does nothing.</summary>
    public virtual void performCustomCommand(string command, string arg1, string arg2, string arg3, string arg4)
    {
        // The order decides who wins: a handler in _typed under "completeTask" would run instead
        // of the case in runHere, while one under a TUNING name would never be reached.
        if (TUNING.TryGetValue(command, out var tune))
            tryTuning(tune, arg1);
        else if (_typed.TryGetValue(command, out var run))
            run([arg1, arg2, arg3, arg4]);
        else
            runHere(command, arg1, arg2, arg3);
    }

    private void runHere(string command, string arg1, string arg2, string arg3)
    {
        switch (command)
        {
            case DESTROY_USER_COMMAND: destroyUser(); break;
            case COMPLETE_TASK: completeTask(arg1); break;
            case SET_CAMERA_POSITION_COMMAND: setCameraPosition(arg1, arg2, arg3); break;
            // The setter does more than flip a flag: turning it on also has the locked land built
            // again, turning it off makes the map forget its grid, and both redraw the fog.
            case CHANGE_FOG_SPAWN_GRID: enableFogSpawnGrid = !enableFogSpawnGrid; break;
            case SHOW_BORDERS: showBorders = !showBorders; break;
        }
    }

    /// <summary>
    /// Goes the same way as a typed line, so a handler in _typed or an override of
    /// performCustomCommand sees it too; the two unused arguments are empty.
    /// </summary>
    public virtual void addItemToStorage(string itemName, string count) => performCustomCommand(ADD_ITEMS_TO_STORAGE, itemName, count, "", "");

    public void setCameraPosition(string x, string y, string z)
    {
        // All three must be numbers before any is applied: "10", "", "5" leaves the camera where
        // it was.
        if (!player.isDeveloper || !isNumber(x, out float toX) || !isNumber(y, out float toY) || !isNumber(z, out float toZ))
            return;
        var camera = controller.camera.curCamera;
        (camera.x, camera.y, camera.z) = (toX, toY, toZ);
        // Comes after the move, because items of the interface are placed anew for the new view.
        GameContext.gameObjectUIController?.updateUIItemsPositions();
    }

    private static void tryTuning(Action<float> tune, string typed)
    {
        if (!player.isDeveloper || !isNumber(typed, out float value))
            return;
        // The window closes only after a value was taken; a mistyped one leaves it open for
        // another try.
        tune(value);
        GameContext.gameObjectUIController?.updateUIItemsPositions(); // one sees the map from elsewhere, perhaps
        GameContext.windowsManager.getOpenedWindowInstance(CHEAT_WINDOW_NAME)?.closeWindow();
    }

    /// <summary>
    /// The invariant culture makes "1.5" mean the same in every language of the device, and "1,5"
    /// is refused. "NaN" and "Infinity" can be parsed, so IsFinite keeps them out of the camera and
    /// the controller.
    /// </summary>
    private static bool isNumber(string typed, out float number) => float.TryParse(typed, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
