using larkmoor.world.useractions;

namespace larkmoor.businesslogic.tasks.controllers.customhandlers;

/// <summary>Who wants seeds is led to the bed that can take them soonest.</summary>
public sealed class BuyCropsShopHandler : ITaskHelpHandler
{
    private static readonly (Func<GardenBedBase, bool> isSo, string text)[] STATES =
    [
        (static bed => bed.isWait, "helpPlantCropToCleanBedText"),
        (static bed => bed.isDirty, "helpPlantCropToDirtyBedText"),
        (static bed => bed.isCOMPLETED, "helpPlantCropToReadyHarvestBedText"),
        (static bed => bed.isGROW, "helpPlantCropToGrowingBedText"),
    ];

    public bool handle(TaskGoal goal)
    {
        // Looked up each time: beds come and go.
        var beds = GameContext.world.objects.getObjectsByItemName("garden_bed").OfType<GardenBedBase>().ToList();
        var (isSo, text) = STATES.FirstOrDefault(state => beds.Exists(bed => state.isSo(bed)));
        if (isSo == null)
        {
            LarkmoorTaskHelper.say(GameContext.text["helpPlantCropToAbsentBedText"]);
            return true;
        }
        var fitting = beds.FindAll(bed => isSo(bed));
        var next = fitting[0].isGROW ? fitting.MinBy(static bed => bed.millisecondsToFinish)! : (GardenBedBase)TaskHelper.getClosestObject(fitting)!;
        LarkmoorTaskHelper.say(GameContext.text[text], () => accentOnGardenBed(next));
        return true;
    }

    private static void accentOnGardenBed(GardenBedBase bed)
    {
        if (bed.view is null)
            return; // it has been sold meanwhile
        (GameContext.world.actionManager.currentAction as LarkmoorUserActionSmart)?.processFakeObjectClick(bed);
        GameContext.world.controller.camera.centerCameraOnObject(bed, 0);
    }
}
