using engine.core.analytics;
using engine.core.events.args;
using engine.core.managers.levelup;
using engine.core.world.display.visualEffects;
using larkmoor.businesslogic.avatar.controllers;
using larkmoor.managers.location;

namespace larkmoor.businesslogic.levelup.controllers;

/// <summary>A new level is a little scene: the farmer cheers, the window shows what it brings, and then it counts.</summary>
public sealed class LarkmoorLevelUpManager : LevelUpManager, IReloadable
{
    private const float CHEER_DELAY = 0.5f;
    private const float WINDOW_DELAY = 3;
    private const int CHEER_ROTATION = 45;
    private const float RETURN_TIME = 0.6f;

    /// <summary>How the books call a gain from a new level.</summary>
    private const int LEVEL_UP_TRANSACTION = 80;

    private readonly List<string> _steps = [];
    private bool _isStaged;

    /// <summary>The place and the zoom that the player looked at when the scene took the camera.</summary>
    private (Vec3 centre, int zoom)? _viewBefore;

    /// <summary>Until the first look at the player's experience, he has seen nothing of the farm to which he could return.</summary>
    private bool _isArriving;
    private bool _endsAtFarmer;

    public static LarkmoorLevelUpManager instance => GameRoot.single<LarkmoorLevelUpManager>();

    /// <summary>The command for the level that the player has just reached.</summary>
    public static CommandRow levelUpCommand { get; } = new(Command.LEVEL_UP, static action => instance.processLocalUserLevelUp(action))
    {
        waits = true,
        progressDelay = 1500,
    };

    private static bool isOwnFarm => GameContext.gameManager.userManager is { } users && users.sceneOwner == users.player;

    /// <summary>A scene that begins with the farm ends at the farmer.</summary>
    public void onArrival()
    {
        _isArriving = !isInProcess;
        _endsAtFarmer = isInProcess;
    }

    public override void checkOnLevelUp()
    {
        bool isArriving = _isArriving;
        _isArriving = false;
        if (player.exp > maxUserExp)
            player.exp = maxUserExp;
        if (isInProcess || !isOwnFarm || isLevelReached || player.exp < 1 || player.exp < experienceToNextLevel)
            return;
        isInProcess = true;
        _endsAtFarmer = isArriving;
        var avatar = AvatarManager.instance.currentAvatar;
        VisualEffectManager.instance.playEffectAtObject(VisualEffects.LEVEL_UP_EFFECT, avatar, sticky: true);
        GameActionProcessor.instance.stopGameActions();
        GameContext.windowsManager.closeAll();
        if (!GameContext.gameManager.tutorManager.tutorIsActive)
            setStage(true);
        if (avatar != null && GameContext.gameManager.locationManager.currentLocation != LarkmoorGameLocations.FIR_TREE_LOCATION)
        {
            var camera = GameContext.world.controller.camera;
            _viewBefore = (camera.getCurrentWorldCenterPosition(), camera.curCameraInfo.currentZoomInfo!.stepIndex);
            avatar.setRotation(CHEER_ROTATION);
            GameContext.world.controller.zoomInMaxToObject(avatar);
        }
        _steps.Add(TimerHelper.setTimeout(cheer, CHEER_DELAY, 1));
        _steps.Add(TimerHelper.setTimeout(openLevelUpWindow, WINDOW_DELAY, 1));
    }

    private static void cheer()
    {
        AvatarManager.instance.currentAvatar?.playLevelUpAnimation();
        GameActionProcessor.instance.stopGameActions();
        GameContext.gameManager.dropManager?.collectAllDrop();
    }

    public void openLevelUpWindow() => GameEventManager.instance.dispatchOpenWindow(new WindowEventArgs(LarkmoorWindowProvider.LevelUpWindow));

    public List<RewardItem> rewardsForLeaving(int level) =>
    [
        .. rewards[level.ToString(CultureInfo.InvariantCulture)].members
            .Select(gift => new RewardItem(ObjectManager.getMetaByName(gift.Key), gift.Value.asInt(), LEVEL_UP_TRANSACTION)),
    ];

    public override void processLocalUserLevelUp(GameAction action)
    {
        if (player.exp < getExperienceRequiredForLevel(player.level))
        {
            action.skip();
            endScene();
            return;
        }
        action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(LarkmoorResourceNames.LEVEL), 1));
        action.rewards.AddRange(rewardsForLeaving(player.level));
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
        Analytics.trackAcceptLevel(player.level + 1);
        AvatarManager.instance.currentAvatar?.playLevelUpCompleteAnimation();
        endScene();
    }

    /// <summary>However the scene ends, the player gets the farm back, and goes on where he was.</summary>
    public void endScene()
    {
        if (!isInProcess)
            return;
        if (_viewBefore is { } before)
        {
            var camera = GameContext.world.controller.camera;
            if (!_endsAtFarmer || !camera.centerCameraOnObject(AvatarManager.instance.currentAvatar, RETURN_TIME, helpZoomIndex: before.zoom))
                camera.centerCameraOnPos(camera.worldToScreenPoint(before.centre), RETURN_TIME, helpZoomIndex: before.zoom);
        }
        onReload();
        GameEventManager.instance.dispatchOnLevelUpCompleted();
    }

    /// <summary>A scene that was broken off begins again when the farm is back.</summary>
    public void onReload()
    {
        _steps.ForEach(TimerHelper.clearTimeout);
        _steps.Clear();
        isInProcess = _endsAtFarmer = false;
        _viewBefore = null;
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
        UIContext.currentBottomHUD?.view.enable = !staged;
        foreach (var panel in (ReadOnlySpan<engine.core.ui.panel.bases.HUDPanel?>)[UIContext.currentTopHUD, UIContext.currentRightPanel, UIContext.currentLeftPanel])
            panel?.view.active = !staged;
    }
}
