namespace larkmoor.businesslogic.tasks.controllers.customhandlers;

/// <summary>
/// Stays with the player until one of the first goals in the beds is reached: an arrow stands over the right bed until something
/// happens to it, and each request finds the next one.
/// </summary>
/// <param name="isRight">Which bed the goal is about. Without such a one the next that can be sown is shown.</param>
/// <param name="taskGoalIndex">The goal with which the help ends.</param>
/// <param name="zoomsOut">The player sees his whole farm at the end.</param>
public sealed class GardenBedHelp(Func<GardenBedBase, bool> isRight, int taskGoalIndex, bool zoomsOut = false) : ITaskHelpHandler
{
    private const float CAMERA_TIME = 1;

    /// <summary>One bed at a time has the arrow, whichever goal it is about.</summary>
    private sealed class Shown
    {
        public GardenBedBase? bed;
    }

    private int _taskId;

    private static GardenBedBase? _gardenBedBase { get => GameRoot.single<Shown>().bed; set => GameRoot.single<Shown>().bed = value; }

    private static LarkmoorTaskHelpController controller => LarkmoorTaskHelpController.instance;

    public bool handle(TaskGoal goal)
    {
        resetBedAccent(_gardenBedBase);
        _gardenBedBase = getGardenBed();
        accentOnGardenBed(_gardenBedBase);
        if (controller.isHelpRunned)
            return true;
        _taskId = goal.parentTaskId;
        controller.onHelpRunned();
        GameContext.uiContext.updateGuiPanelsOnAction();
        GameContext.framesListener.onUpdate -= onHelpCompleted;
        GameContext.framesListener.onUpdate += onHelpCompleted;
        return true;
    }

    // ---- the bed ----

    private GardenBedBase? getGardenBed()
    {
        var beds = GameContext.world.objects.getObjectsByItemName("garden_bed").OfType<GardenBedBase>().ToList();
        return BuyCropsShopHandler.findNext(beds.Where(isRight)) ?? BuyCropsShopHandler.findNext(beds);
    }

    private static void accentOnGardenBed(GardenBedBase? bed)
    {
        if (bed == null)
            return;
        TaskHelper.begin(bed);
        bed.objectUI?.showPointArrow();
        GameContext.world.controller.camera.centerCameraOnObject(bed, CAMERA_TIME);
        bed.onStateChanged += resetBedAccent;
    }

    private static void resetBedAccent(ObjectBase? bed)
    {
        if (bed == null)
            return;
        bed.onStateChanged -= resetBedAccent;
        if (!bed.destroyed)
            bed.objectUI?.hidePointArrow();
    }

    // ---- the end ----

    private void onHelpCompleted(float deltaTime)
    {
        // A quest that is over counts as reached, or the help would never end.
        if (LarkmoorTaskManager.instance.getTaskById(_taskId) is { isTaskCompleted: false } quest && !quest.isReadyGoal(taskGoalIndex))
            return;
        GameContext.framesListener.onUpdate -= onHelpCompleted;
        Task3HelpHandlerUtils.returnDidozoToStartPos();
        resetBedAccent(_gardenBedBase);
        controller.onHelpCompleted();
        if (zoomsOut)
            GameContext.world.controller.camera.zoomOutToScreenCenter(whenDrag: engine.core.world.camera3d.CameraDragStrategy.AllowDrag);
        GameContext.uiContext.updateGuiPanelsOnAction();
    }
}
