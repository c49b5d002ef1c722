using engine.core.managers.tutor.tools;
using larkmoor.ui.panel;

namespace larkmoor.businesslogic.tutor.controllers;

/// <summary>
/// Everything that a tutorial does to the screen, the map and the camera. What belongs to one moment (arrow, outline, lock,
/// handlers, timers) goes with <see cref="clear"/>; bars, wheel, drag and map clicks stay from step to step, so that nothing
/// flickers in between, until <see cref="strike"/> gives the player all of it.
/// </summary>
public sealed class TutorStage : IReloadable
{
    private const uint OUTLINE = 0xBFBFBFCF;
    private const float LOOK_TIME = 0.8f;

    /// <summary>The nearest step of the camera that a player can choose himself, and the one before it, for what is as small as a hen.</summary>
    public const int CLOSE = 1, CLOSEST = 0;

    private readonly PickTool _pick = new();
    private readonly List<Action> _undo = [];
    private readonly List<string> _timers = [];
    private Bars? _bars;
    private PointArrow? _arrow;
    private (Func<IZephObject?> element, AlignPointArrow side, float x, float y)? _pointed;
    private (Func<IZephObject?> root, Func<IZephObject?> element)? _lock;
    private Vec3? _pointedAt;
    private ObjectBase? _marked;
    private float _askedFor, _handAfter;

    public static TutorStage instance => GameRoot.single<TutorStage>();

    /// <summary>He is still on the boat, or is asked about its load: no lesson begins.</summary>
    public static bool isLanding => GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.FarmFriendLoaderWindow)
        || GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.MessageWindow);

    /// <summary>What the arrow shows the player: a thing on the farm, or an element of the interface.</summary>
    public ObjectBase? marked => _marked;
    public IZephObject? pointed => _pointed?.element();

    private static WorldController controller => GameContext.world.controller;

    // ---- what stays from step to step ----

    public void set(Bars bars)
    {
        if (_bars == null)
            GameContext.framesListener.onUpdate += update;
        bool isNew = _bars != bars;
        _bars = bars;
        controller.enabledWheel = controller.isDragEnabled = false;
        if (isNew && UIContext.top is GuiTopPanel top)
        {
            if (bars.HasFlag(Bars.Top))
            {
                top.showAllPanels();
            }
            else
            {
                top.hideAllPanels();
                top.showExpPanel();
            }
        }
        accept();
        showBars();
    }

    /// <summary>Answers of the server and windows that close show the bars again.</summary>
    private void showBars()
    {
        if (_bars is not { } bars)
            return;
        show(UIContext.currentBottomHUD, bars.HasFlag(Bars.Home), true);
        show(UIContext.top, bars.HasFlag(Bars.Top) || bars.HasFlag(Bars.Level), bars.HasFlag(Bars.Top));
        show(UIContext.right, false, false);
        show(UIContext.taskHelpHudPanel, false, false);

        static void show(HUDPanel? panel, bool isThere, bool takesInput)
        {
            if (panel == null)
                return;
            if (panel.view.active != isThere)
                panel.view.active = isThere;
            if (panel.view.enable != takesInput)
                panel.view.enable = takesInput;
        }
    }

    /// <summary>Only these objects can be tapped; none, when there are none.</summary>
    public void accept(params ObjectBase?[] objects) => controller.addAcceptableObjects([.. objects.OfType<ObjectBase>()]);

    public void acceptAll() => controller.resetAcceptableObjects();

    /// <summary>The camera goes there, and along with whoever walks on.</summary>
    /// <param name="zoom">The step of the camera, for what is small; by default it keeps its own.</param>
    /// <param name="shiftY">Pixels by which it stands above the middle of the screen, so that there is room beneath it.</param>
    public void follow(ObjectBase? obj, float time = LOOK_TIME, int zoom = -1, float shiftY = 0)
    {
        controller.haltCamera(); // first, since who is stopped snaps to the old goal
        controller.camera.snapCameraToObject(null, 0, -shiftY);
        if (obj?.view != null)
            controller.camera.centerCameraOnObject(obj, time, stay, stay, helpZoomIndex: zoom);

        void stay()
        {
            if (_bars != null && obj is MobileObjectBase { destroyed: false })
                controller.camera.snapCameraToObject(obj, 0, -shiftY);
        }
    }

    /// <summary>It stays in sight right of what is about to cover the middle of the screen.</summary>
    public void setAside(ObjectBase? obj, float pixels)
    {
        if (obj?.view?.getScreenCoords() is var (x, y, z))
            controller.camera.centerCameraOnPos(new Vec3(x - pixels, y, z), LOOK_TIME);
    }

    // ---- one moment ----

    /// <summary>An arrow, an outline, and the only object that can be tapped. Who hesitates at its buttons sees a hand.</summary>
    public void mark(ObjectBase? obj, float handAfter = 3)
    {
        _marked = obj;
        (_askedFor, _handAfter) = (0, handAfter);
        accept(obj);
        obj?.objectUI?.showPointArrow();
        obj?.objectUI?.showSelection(OUTLINE);
    }

    /// <summary>The arrow goes where the element goes, and waits for one that isn't there yet.</summary>
    public void pointAt(Func<IZephObject?> element, AlignPointArrow side, float shiftX = 0, float shiftY = 0) => _pointed = (element, side, shiftX, shiftY);

    /// <summary>Of all that lies under the root only the element can be pressed.</summary>
    public void allowOnly(Func<IZephObject?> root, Func<IZephObject?> element) => _lock = (root, element);

    public void onClick(IZephObject element, Action then)
    {
        element.onMouseClick += clicked;
        _undo.Add(() =>
        {
            if (!element.destroyed)
                element.onMouseClick -= clicked;
        });

        void clicked(IZephObject clickedElement, float x, float y) => then();
    }

    public void after(float seconds, Action then) => _timers.Add(TimerHelper.setTimeout(then, seconds, 1));

    /// <summary>To be run when the moment is over, however it ends.</summary>
    public void finallyDo(Action undo) => _undo.Add(undo);

    public void clear()
    {
        _timers.ForEach(TimerHelper.clearTimeout);
        _timers.Clear();
        foreach (var undo in _undo.ToArray())
            StepGuard.run(undo);
        _undo.Clear();
        _lock = null;
        _pick.deactivate();
        GameContext.popupsController?.hideActive();
        _pointed = null;
        hideArrow();
        if (_marked is { destroyed: false, objectUI: { } overlay })
        {
            overlay.hidePointArrow();
            overlay.hideSelection();
            overlay.hideHandHelpTool();
        }
        _marked = null;
    }

    /// <summary>A lesson holds back some of the screen.</summary>
    public bool isSet => _bars != null;

    /// <summary>The tutorial is over, or broken off: the player has the whole screen and the whole map.</summary>
    public void strike()
    {
        clear();
        if (_bars == null)
            return;
        _bars = null;
        GameContext.framesListener.onUpdate -= update;
        controller.enabledWheel = controller.isDragEnabled = true;
        acceptAll();
        controller.camera.snapCameraToObject(null);
        if (UIContext.top is GuiTopPanel top)
        {
            top.showAllPanels();
            top.updateGuiOnChangeLocation(); // he may have left the lesson for somebody else's farm
        }
        GameContext.gameManager.everyDailyGiftManager?.showButton(); // the bars leave it to the calendar
        foreach (var panel in (ReadOnlySpan<HUDPanel?>)[UIContext.currentBottomHUD, UIContext.top, UIContext.right])
        {
            if (panel != null)
                panel.view.active = panel.view.enable = true;
        }
        UIContext.taskHelpHudPanel?.view.enable = true;
    }

    /// <summary>The next step sets its own stage, if there is one.</summary>
    public void onReload() => strike();

    // ---- frame by frame ----

    private void update(float seconds)
    {
        showBars();
        if (_lock is { } held && held.root() is { destroyed: false } root && held.element() is { destroyed: false } free)
        {
            // What no longer hears of the pointer doesn't hear it leave either.
            if (_pick.root != root)
                GameContext.popupsController?.hideActive();
            _pick.activate(root, free);
        }
        keepArrow();
        helpAt(seconds);
    }

    private void keepArrow()
    {
        if (_pointed is not { } pointed)
            return;
        var place = pointed.element() is { destroyed: false, activeInHierarchy: true } element ? element.getUIScreenCoords() : null;
        if (place is null ? _pointedAt is null : _pointedAt is { } former && isNear(place, former))
            return;
        hideArrow();
        _pointedAt = place;
        if (place is null)
            return;
        _arrow = new PointArrow();
        _arrow.showOnToDisplayElement(pointed.element(), pointed.side, pointed.x, pointed.y);
    }

    private static bool isNear(Vec3 one, Vec3 other) => Math.Abs(one.x - other.x) < 2 && Math.Abs(one.y - other.y) < 2;

    private void hideArrow()
    {
        _arrow?.destroy();
        _arrow = null;
        _pointedAt = null;
    }

    private void helpAt(float seconds)
    {
        if (_marked is not { destroyed: false, objectUI: { } overlay })
            return;
        if (!overlay.isClickTooltipDisplayed)
        {
            if (_askedFor > 0)
                overlay.showPointArrow();
            _askedFor = 0;
            return;
        }
        if (_askedFor == 0)
            overlay.hidePointArrow();
        _askedFor += seconds;
        if (_askedFor > _handAfter && canShowHandToolOnObject(_marked))
            overlay.showHandHelpTool();
    }

    /// <summary>Its buttons wait, and no hand leads to them yet.</summary>
    public static bool canShowHandToolOnObject(ObjectBase? obj) =>
        obj?.objectUI is { isClickTooltipDisplayed: true, isHandHelpToolActive: false };
}
