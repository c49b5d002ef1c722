/*
 * Decides at a tap whether a place may be built on. The level comes first, and then either the
 * required location must be closed or the required unlock be owned. After that build tries the
 * command and, if it is refused, looks for a reason to show. If the location isn't closed and no
 * unlock is known, a tap does nothing.
 */
namespace larkmoor.gameobjects.objects;

/// <summary>A place that waits until the player has seen another one to its end, or has the key.</summary>
public class CreatableCaveBuildingPlace(int typeId) : CreatableBuildingPlaces(typeId)
{
    public override bool canChangeState => true;

    /// <summary>
    /// Compares with the level in meta itself, while tryCompleteBuild uses requiredLevel, which an
    /// A/B test may change.
    /// </summary>
    public bool isLevelEnough => farm.level >= meta.requiredLevel;
    public bool locationIsClosed => meta.requiredLocation > 0 && GameLocations.getLocationById(meta.requiredLocation)?.isLocationClosed == true;
    public bool requiredUnlockExists => unlock is { } key && farm.isUnlocked(key.id);

    private ItemMeta? unlock => ObjectManager.getMetaByName(meta.requiredUnlock);

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (!isLevelEnough)
            windows.showDidozoDialogWindow(StringHelper.TryFormat(GameContext.text["not_enough_level"], $"{meta.requiredLevel}"));
        else if (locationIsClosed || requiredUnlockExists)
            build();
        else if (unlock != null)
            windows.showDidozoDialogWindow(StringHelper.TryFormat(GameContext.text["msgBlockedLocation"], GameLocations.getLocationById(meta.requiredLocation)?.description ?? ""));
    }

    /// <summary>Good news only when there are any.</summary>
    private void build()
    {
        // Collected before the command is tried, so it shows what was lacking at the tap. If
        // nothing was and the place still isn't ready, the quest is what is missing.
        var missing = rewards.collectAllRequirements(buildRewardRoot, PRODUCE_BUILD).errors;
        if (tryCompleteBuild())
            windows.showDidozoDialogWindow($"{GameContext.text["levelUpItemsAvailable"]}\n{description}");
        else if (missing.Count > 0)
            GameContext.enoughResourceInfoHelper?.showResourceMessage(missing, this);
        else if (!isReadyToBuild)
            windows.showDidozoDialogWindow(taskIsMissing);
    }
}
