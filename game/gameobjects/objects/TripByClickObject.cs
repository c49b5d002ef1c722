/*
 * Asks the player whether he wants to travel and, on yes, starts loading the location named in the
 * meta; an unfinished required task leads to its quest instead.
 */
namespace larkmoor.gameobjects.objects;

/// <summary>Something that takes the player to another place: a path, a cave, a hot-air balloon.</summary>
public class TripByClickObject(int typeId) : BuildingBase(typeId)
{
    public override string model3dPath => model3dName == "" ? "" : $"objects/{model3dName}/";

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        // A missing task manager counts as not completed; a requiredTask of 0 skips the check.
        if (meta.requiredTask > 0 && GameContext.gameManager.taskManager?.isTaskCompleted(meta.requiredTask) != true)
        {
            TaskHelper.handleTask(meta.requiredTask, TaskHelper.questFirst(meta.requiredTask));
            return;
        }
        MessageBoxUtil.showAsk(GameContext.text[meta.customTitle ?? ""], GameContext.text["btnYes"], goToLocation, GameContext.text["btnNo"]);
    }

    private void goToLocation()
    {
        // An unknown location id ends the trip silently.
        if (GameLocations.getLocationById(meta.locationId) is not { } place)
            return;
        // Both coordinates are needed: "12" and "7" give (12, 7, 0), while one alone passes null
        // as the arrival.
        Vec3? arrival = string.IsNullOrEmpty(meta.newAvatarPositionX) || string.IsNullOrEmpty(meta.newAvatarPositionY)
            ? null : new Vec3(NumberHelper.IntParse(meta.newAvatarPositionX), NumberHelper.IntParse(meta.newAvatarPositionY), 0);
        GameContext.gameManager.locationManager.setupNewLocationLoading(place, GameContext.gameManager.userManager.player, null, arrival);
    }
}
