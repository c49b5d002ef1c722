using larkmoor.businesslogic.boat.controllers;

namespace larkmoor.gameobjects.objects;

/// <summary>The player's boat. It lies wherever he is; a tap leads to the map of the world, and from an island home. Building it further makes its hold larger.</summary>
public class BoatBuilding : BuildingBase
{
    public const int YML_ID = 150004;

    /// <summary>Whatever was asked for, this is what it is.</summary>
    public BoatBuilding(int typeId) : base(YML_ID)
    {
    }

    private static BoatManager boat => LarkmoorGameManager.instance.boatManager;

    public int barnLevel => boat.boatLevel;
    public int barnSize => boat.storageMaxCapacity;
    public int nextBarnSize => canBuild ? BoatRules.capacity(farm, barnLevel + 1) : 0;

    /// <summary>The player knows the sea well enough.</summary>
    public bool isActive => farm.level >= meta.requiredLevel && (meta.requiredDialog < 1 || GameContext.gameManager.dialogManager.isDialogCompleted(meta.requiredDialog));

    public override string model3dPath => $"objects/{model3dName}/";
    public override bool canChangeState => true;
    public override bool canBuild => isActive && !boat.isBoatLevelMax;

    // ---- a larger hold ----

    /// <summary>It grows by the list of its upgrades, not by its own record.</summary>
    public override Json buildRewardRoot => BoatRules.upgrade(farm.gameSettings, barnLevel);

    public override string getBuildinfWindowStepString() => StringHelper.TryFormat(GameContext.text["boatBuildingWindowTitle"], $"{nextBarnSize}");

    public override void openBuildWindow()
    {
        if (canBuild)
            base.openBuildWindow();
        else
            windows.showDidozoDialogWindow(GameContext.text["msgBoatMaxBarnLevel"]);
    }

    public override void completeBuild()
    {
        if (canBuild && farm.level >= meta.requiredLevel && isReadyToBuild)
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(LarkmoorCommand.UPGRADE_BOAT, null, GameContext.gameManager.locationManager);
    }

    // ---- a tap ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (maySail(meta))
            openTravel();
    }

    /// <summary>Who may not yet hears why.</summary>
    /// <param name="place">Where he wants to set out.</param>
    internal static bool maySail(ItemMeta place)
    {
        string? refusal = farm.level < place.requiredLevel ? StringHelper.TryFormat(GameContext.text["msgTripNotEnoughLevel"], $"{place.requiredLevel}")
            : place.requiredTask >= 1 && !farm.isQuestCompleted(place.requiredTask) ? GameContext.text["tripsNotAvailableNow"] : null;
        if (refusal != null)
            windows.showDidozoDialogWindow(refusal);
        return refusal == null;
    }

    /// <summary>The map of the world at home, and elsewhere the way back.</summary>
    public static void openTravel()
    {
        if (GameContext.gameManager.locationManager.inHomeLocation)
            windows.showWindow(LarkmoorWindowProvider.LocationMapWindow);
        else
            windows.showWindow(LarkmoorWindowProvider.LocationWindowGoHome, new ParametersCollection { ["location"] = GameLocations.HOME });
    }
}
