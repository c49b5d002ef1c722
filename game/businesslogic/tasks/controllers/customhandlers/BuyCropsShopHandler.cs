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
        if (findNext(GameContext.world.objects.getObjectsByItemName("garden_bed").OfType<GardenBedBase>()) is { } next)
            LarkmoorTaskHelper.say(GameContext.text[Array.Find(STATES, state => state.isSo(next)).text], () => accentOnGardenBed(next));
        else
            LarkmoorTaskHelper.say(GameContext.text["helpPlantCropToAbsentBedText"]);
        return true;
    }

    /// <summary>The closest that is free, else weedy, else ripe; else the one that is ripe first.</summary>
    public static GardenBedBase? findNext(IEnumerable<GardenBedBase> beds)
    {
        var fitting = STATES.Select(state => beds.Where(state.isSo).ToList()).FirstOrDefault(found => found.Count > 0) ?? [];
        return fitting is [{ isGROW: true }, ..] ? fitting.MinBy(static bed => bed.millisecondsToFinish) : (GardenBedBase?)TaskHelper.getClosestObject(fitting);
    }

    private static void accentOnGardenBed(GardenBedBase bed)
    {
        if (bed.view is null)
            return; // it has been sold meanwhile
        (GameContext.world.actionManager.currentAction as LarkmoorUserActionSmart)?.processFakeObjectClick(bed);
        GameContext.world.controller.camera.centerCameraOnObject(bed, 0);
    }
}
