using engine.core.managers.location;
using engine.core.ui.managers;
using engine.core.ui.panel.bases;
using engine.core.world.display.visualEffects;
using larkmoor.businesslogic.bubbles.controllers;
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.tutor.controllers;
using larkmoor.managers.location;

namespace larkmoor.businesslogic.levelup.controllers;

/// <summary>
/// What a new level of any kind looks like: the screen is cleared, the farmer cheers, and a window tells what it brings. Whoever begins
/// it ends it, whichever way it goes, and the player gets his farm back as he had it.
/// </summary>
public sealed class LevelUpScene(Action openWindow)
{
    private const float CHEER_DELAY = 0.5f;
    private const float WINDOW_DELAY = 3;
    private const int CHEER_ROTATION = 45;
    private const float RETURN_TIME = 0.6f;

    private readonly List<string> _steps = [];
    private bool _isStaged;

    /// <summary>The bar that the scene has switched off. Another place has another one.</summary>
    private HUDPanel? _bar;
    private int _lastLook;
    private bool _isFirstLook;

    /// <summary>The place and the zoom that the player looked at when the scene took the camera.</summary>
    private (Vec3 centre, int zoom)? _viewBefore;

    /// <summary>To what he had open.</summary>
    private List<Action> _waysBack = [];

    private static CameraScenes scenes => CameraScenes.instance;

    public bool isOn => scenes.isCurrent(this);

    /// <summary>
    /// Looks after each answer, since the game may have been left before the last level counted. The farmer is put in his place only when all
    /// have read it, so that his scene begins a frame later, and not before he can be seen.
    /// </summary>
    public static void lookAfterAnswers(GameManager game, Action look)
    {
        game.onAllHaveRead += lookSoon;
        GameEventManager.instance.OnAllWindowsClosed += lookSoon; // a puzzle was left, and on a phone the next answer may take minutes

        void lookSoon()
        {
            if (GameContext.world is { isLoaded: true }) // there is none yet when a login fails
                MainThreadTask.run(() => LocationManager.whenAshore(lookIfLoaded));
        }

        void lookIfLoaded()
        {
            if (GameContext.world.isLoaded) // the way may have ended because the game loads itself anew
                look();
        }
    }

    /// <summary>Called at each look whether it is time, so that it knows what the player has seen before.</summary>
    public void beginWhen(bool isDue)
    {
        if (isOn)
            return;
        bool isFirstLook = _lastLook != scenes.arrivals;
        _lastLook = scenes.arrivals;
        if (!isDue || scenes.isOn || LocationManager.isUnderWay || isPlaying)
            return;
        _isFirstLook = isFirstLook;
        scenes.begin(this);
        begin();
    }

    /// <summary>The clock of a puzzle would run on behind the scene, and a life would be gone.</summary>
    private static bool isPlaying => DoublesGameManager.instance.isUnderWay || BubblesGameManager.instance.isUnderWay;

    private void begin()
    {
        var avatar = AvatarManager.instance.currentAvatar;
        VisualEffectManager.instance.playEffectAtObject(VisualEffects.LEVEL_UP_EFFECT, avatar, sticky: true);
        var zoomBefore = GameContext.world.actionManager.currentAction?.zoomBefore; // whatever he holds is taken out of his hand now
        GameActionProcessor.instance.stopGameActions();
        _waysBack = GameContext.gameManager.tutorManager.tutorIsActive ? [] : GameContext.windowsManager.waysBack;
        GameContext.windowsManager.closeAll();
        if (!GameContext.gameManager.tutorManager.tutorIsActive)
            setStage(true);
        if (avatar != null && GameContext.gameManager.locationManager.currentLocation != LarkmoorGameLocations.FIR_TREE_LOCATION)
        {
            var camera = GameContext.world.controller.camera;
            GameContext.world.controller.haltCamera();
            _viewBefore = (camera.getCurrentWorldCenterPosition(), (zoomBefore ?? camera.curCameraInfo.currentZoomInfo!).stepIndex);
            avatar.setRotation(CHEER_ROTATION);
            camera.centerCameraOnObject(avatar, CHEER_DELAY, showAvatar, helpZoomIndex: TutorStage.CLOSE);
        }
        _steps.Add(TimerHelper.setTimeout(cheer, CHEER_DELAY, 1));
        _steps.Add(TimerHelper.setTimeout(openWindow, WINDOW_DELAY, 1));

        void showAvatar()
        {
            if (isOn)
                avatar.objectUI?.showThrough(); // he may have picked a tree's fruit
        }
    }

    private static void cheer()
    {
        AvatarManager.instance.currentAvatar?.playLevelUpAnimation();
        GameActionProcessor.instance.stopGameActions();
        GameContext.gameManager.dropManager?.collectAllDrop();
    }

    /// <summary>Goes back to what the player looked at. If he has seen nothing of the place yet, that is his farmer.</summary>
    public void end()
    {
        if (_viewBefore is { } before)
        {
            var camera = GameContext.world.controller.camera;
            bool staysAtFarmer = _isFirstLook || _lastLook != scenes.arrivals;
            if (!staysAtFarmer || !camera.centerCameraOnObject(AvatarManager.instance.currentAvatar, RETURN_TIME, helpZoomIndex: before.zoom))
                camera.centerCameraOnPos(camera.worldToScreenPoint(before.centre), RETURN_TIME, helpZoomIndex: before.zoom);
        }
        leave();
        if (GameContext.windowsManager.waysBack.Count == 0) // or they would lie over what has opened since
            _waysBack.ForEach(static open => open()); // the next scene may begin at once, and puts them away again
        scenes.end(this);
        Greetings.instance.haveGreeted("level");
    }

    public void breakOff()
    {
        leave();
        scenes.end(this, isBrokenOff: true);
    }

    private void leave()
    {
        _lastLook = scenes.arrivals;
        _steps.ForEach(TimerHelper.clearTimeout);
        _steps.Clear();
        _viewBefore = null;
        AvatarManager.instance.currentAvatar?.objectUI?.endShowingThrough();
        setStage(false);
    }

    /// <summary>Clears the screen for the scene, or gives everything back.</summary>
    private void setStage(bool staged)
    {
        if (_isStaged == staged)
            return;
        _isStaged = staged;
        var controller = GameContext.world.controller;
        if (staged)
            controller.addAcceptableObjects([]);
        else
            controller.resetAcceptableObjects();
        controller.isDragEnabled = controller.enabledWheel = !staged;
        if (staged)
            _bar = UIContext.currentBottomHUD;
        _bar?.view.enable = !staged;
        foreach (var panel in (ReadOnlySpan<HUDPanel?>)[UIContext.currentTopHUD, UIContext.currentRightPanel, UIContext.currentLeftPanel])
            panel?.view.active = !staged;
    }
}
