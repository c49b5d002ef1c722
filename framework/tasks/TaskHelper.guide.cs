using engine.core.gameobject.support;
using engine.core.world.camera3d;

namespace engine.core.tasks;

// The camera goes there, an arrow points, and then everything is as before, whatever has become of the object.
public abstract partial class TaskHelper
{
    private const uint HIGHLIGHT_COLOR = 0xA4A4A4C8;
    private const uint SELECTION_COLOR = 0x2EC397;

    /// <summary>What hangs higher fills the screen when one looks at it from above.</summary>
    private const float HIGH = 5;
    private const float VERY_HIGH = 10;

    /// <summary>Seconds for which the arrow stays when the camera has arrived.</summary>
    private const float POINTING_TIME = 2.1f;
    private const float OUTSIDE_POINTING_TIME = 2.2f;

    /// <summary>Whoever looked elsewhere sees it again, every few seconds, and always as long as it was away.</summary>
    private const float POINTING_PAUSE = 2;
    private const int POINTING_PAUSES = 8;
    private const float BEFORE_ACTION = 0.9f;
    private const float BEFORE_CUSTOMIZING = 1.2f;

    private sealed class Progress
    {
        public bool hasGuided;

        /// <summary>The player has touched his farm since something was pointed out.</summary>
        public bool isHeeded;

        /// <summary>What was pointed out last; none when it was only a place.</summary>
        public ObjectBase? meant;

        /// <summary>Brings back what is tall, when the last thing was shown.</summary>
        public string? timerOfTallThings;

        /// <summary>Of what is being shown, until its time is up.</summary>
        public Action? breakOff;

        /// <summary>Of the arrow that comes again.</summary>
        public Action? end;

        /// <summary>That arrow can be seen just now.</summary>
        public bool isMarkShown;

        public Progress() => GameEventManager.instance.onGameFieldMouseUp += () =>
        {
            isHeeded = true;
            end?.Invoke();
        };
    }

    /// <summary>The help that was asked for last has shown or said something.</summary>
    public static bool hasGuided { get => GameRoot.single<Progress>().hasGuided; set => GameRoot.single<Progress>().hasGuided = value; }

    /// <summary>The player is being shown something.</summary>
    public static bool isShowing => GameRoot.single<Progress>() is { breakOff: not null } or { end: not null };

    private static ICameraManager camera => GameContext.world.controller.camera;

    /// <summary>
    /// The player has seen enough: the camera stops and the arrow goes. What he came from is back at once, and what he was being led to
    /// doesn't open any more.
    /// </summary>
    /// <returns>Whether there was anything to see.</returns>
    public static bool endShowing()
    {
        var progress = GameRoot.single<Progress>();
        if (progress is { breakOff: null, isMarkShown: false })
            return false;
        camera.stopZooming();
        progress.isHeeded = true;
        progress.breakOff?.Invoke();
        progress.end?.Invoke();
        TimerHelper.clearTimeout(progress.timerOfTallThings);
        makeAllVisible();
        return true;
    }

    /// <summary>Seconds; the farther the object, the longer.</summary>
    public static float getCameraMoveTime(ObjectBase? obj)
    {
        if (obj?.view == null)
            return 3;
        var (x, _, z) = camera.getCurrentWorldCenterPosition();
        return Math.Clamp(getDistance(new Vec2(x, z), obj.center2d.x, obj.center2d.y) * 0.05f, 0.5f, 3);
    }

    /// <summary>The camera glides there, an arrow points at the object, and nothing tall hides it meanwhile.</summary>
    public static void highlightObject(ObjectBase? obj, bool closeWindows = true)
    {
        if (obj == null)
            return;
        if (closeWindows)
            GameContext.windowsManager.closeAll();
        GameContext.world.controller.haltCamera();
        float time = getCameraMoveTime(obj);
        highlightObjects([obj]);
        obj.highlight(HIGHLIGHT_COLOR);
        camera.centerCameraOnObject(obj, time, () => showArrow(obj), helpZoomIndex: obj.z >= VERY_HIGH ? 4 : obj.z >= HIGH ? 3 : -1);
        after(obj, time + POINTING_TIME, () => leaveMark(obj));
        var progress = GameRoot.single<Progress>();
        TimerHelper.clearTimeout(progress.timerOfTallThings);
        progress.timerOfTallThings = TimerHelper.setTimeout(makeAllVisible, time + POINTING_TIME, 1);
    }

    /// <summary>The camera is there at once, and an arrow points for a moment.</summary>
    /// <param name="then">Leads on from there.</param>
    /// <param name="back">Leads back to where the player was, and sooner if he doesn't wait. Whoever touches his farm meanwhile stays there.</param>
    public static void pointAt(ObjectBase? obj, float seconds, float shiftX = 0, float shiftY = 0, Action? then = null, Action? back = null)
    {
        if (obj == null)
            return;
        camera.centerCameraOnObject(obj, 0);
        showArrow(obj, shiftX, shiftY);
        after(
            obj, seconds,
            () =>
            {
                if (then == null && back == null)
                    leaveMark(obj, shiftX, shiftY);
                else
                    leave(then ?? (GameRoot.single<Progress>().isHeeded ? null : back));
            },
            () => leave(back));

        void leave(Action? next)
        {
            obj.objectUI?.hidePointArrow();
            next?.Invoke();
        }
    }

    /// <summary>Shows the object and then does what a tap on it does. What can't be reached yet is only pointed at.</summary>
    public static void activateObject(ObjectBase? obj, bool closeWindows, ParametersCollection? parameters = null) => approach(obj, closeWindows, there =>
    {
        if (there.isInField)
            there.executeSmartAction(parameters);
        else
            pointAt(there, OUTSIDE_POINTING_TIME);
    });

    /// <summary>Shows the object, and leaves the rest to the player.</summary>
    public static void showObject(ObjectBase? obj, bool closeWindows) => approach(obj, closeWindows, static there => pointAt(there, OUTSIDE_POINTING_TIME));

    private static void approach(ObjectBase? obj, bool closeWindows, Action<ObjectBase> then)
    {
        if (obj == null)
            return;
        if (closeWindows)
            closeOthers(obj);
        lookAt(obj);
        obj.highlight(HIGHLIGHT_COLOR);
        obj.objectUI?.showSelection(SELECTION_COLOR);
        after(
            obj, BEFORE_ACTION,
            () =>
            {
                hideSelection();
                if (closeWindows)
                    closeOthers(obj);
                then(obj);
            },
            hideSelection);

        void hideSelection()
        {
            if (GameContext.world.controller.objectUnderCursor != obj)
                obj.objectUI?.hideSelection();
        }
    }

    /// <returns>Whether there is one.</returns>
    public static bool activateObjectByClass(Type objectClass, bool closeWindows, bool withAccent = false)
    {
        var closest = getClosestObject(GameContext.world.objects.getAllByClass(objectClass));
        activateObject(closest, closeWindows);
        return closest != null;
    }

    /// <summary>All that is tall steps back behind these.</summary>
    public static void highlightObjects(IEnumerable<ObjectBase> objects)
    {
        GameContext.world.hideAllHighObjects();
        foreach (var obj in objects)
            obj.stepsBack = false;
    }

    public static void makeAllVisible() => GameContext.world.showAllHighObjects();

    /// <summary>The camera shows where something lies under fog.</summary>
    public static void highlightWay(PseudoFogItem? item)
    {
        if (item == null)
            return;
        begin(null);
        GameContext.windowsManager.closeAll();
        // What stands there may be the fog itself, which has no look of its own.
        if (GameContext.world.getFirstObjectAtPosition(item.x, item.y) is not { z: < HIGH } above || !camera.centerCameraOnObject(above, 0))
            camera.centerCameraOnPos(camera.worldToScreenPoint(new Vec3(item.x, 0, item.y)), 0);
    }

    public static bool tryActivateCustomizeObject(ObjectBase? obj)
    {
        if (obj == null)
            return false;
        GameContext.windowsManager.closeAll();
        lookAt(obj);
        after(
            obj, BEFORE_CUSTOMIZING,
            () =>
            {
                if (obj.isCustomizeEnabled)
                    obj.openCustomizeWindow();
                else
                    obj.executeSmartAction();
            },
            static () => { });
        return true;
    }

    /// <summary>What was pointed out before is no longer meant.</summary>
    public static void begin(ObjectBase? obj)
    {
        var progress = GameRoot.single<Progress>();
        progress.end?.Invoke();
        if (progress.meant is { destroyed: false } former && former != obj)
            former.objectUI?.hidePointArrow();
        (progress.hasGuided, progress.isHeeded, progress.meant) = (true, false, obj);
    }

    private static void lookAt(ObjectBase obj)
    {
        begin(obj);
        if (obj.z < HIGH)
            camera.centerCameraOnObject(obj, 0);
    }

    private static void showArrow(ObjectBase obj, float shiftX = 0, float shiftY = 0)
    {
        begin(obj);
        if (!obj.destroyed)
            obj.objectUI?.showPointArrow(shiftX, shiftY);
    }

    /// <summary>The arrow goes and comes again until the player touches his farm.</summary>
    private static void leaveMark(ObjectBase obj, float shiftX = 0, float shiftY = 0)
    {
        var progress = GameRoot.single<Progress>();
        if (progress.isHeeded || progress.meant != obj)
        {
            obj.objectUI?.hidePointArrow();
            return;
        }
        obj.objectUI?.restPointArrow();
        progress.end?.Invoke();
        int left = POINTING_PAUSES;
        string? timer = null;
        timer = TimerHelper.setTimeout(turn, POINTING_PAUSE, POINTING_PAUSES);
        progress.end = forget;

        void turn()
        {
            progress.isMarkShown = !progress.isMarkShown;
            if (--left == 0 || obj.destroyed)
                forget();
            else if (progress.isMarkShown)
                obj.objectUI?.showPointArrow(shiftX, shiftY);
            else
                obj.objectUI?.restPointArrow();
        }

        void forget()
        {
            TimerHelper.clearTimeout(timer);
            (progress.end, progress.isMarkShown) = (null, false);
            if (!obj.destroyed)
                obj.objectUI?.hidePointArrow();
        }
    }

    /// <summary>The light on the object ends with the time.</summary>
    /// <param name="step">Only while the object is there.</param>
    /// <param name="whenBrokenOff">In its place, when the player doesn't wait for it. Without one it comes at once.</param>
    public static void after(ObjectBase obj, float seconds, Action step, Action? whenBrokenOff = null)
    {
        var progress = GameRoot.single<Progress>();
        progress.hasGuided = true;
        string? timer = null;
        timer = TimerHelper.setTimeout(() => end(step), seconds, 1);
        progress.breakOff = breakOff;

        void breakOff() => end(whenBrokenOff ?? step);

        void end(Action next)
        {
            TimerHelper.clearTimeout(timer);
            if (progress.breakOff == breakOff)
                progress.breakOff = null;
            if (obj.destroyed)
                return;
            if (GameContext.world.controller.objectUnderCursor != obj)
                obj.clearHighlight(HIGHLIGHT_COLOR);
            next();
        }
    }

    /// <summary>All windows but the one that the object itself opens.</summary>
    private static void closeOthers(ObjectBase obj) => GameContext.windowsManager.closeAll(obj is IWIndowOpener opener ? [opener.openingWindowName] : null);
}
