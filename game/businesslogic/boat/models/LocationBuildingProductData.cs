/*
 * Supplies the rows of the materials tab: one class stands for a building, the other for a
 * material it needs. A material row stores no counts; it works them out at each read from the
 * barn, the hold, the boat's stash and the building's requirements. A change goes into the stash,
 * and the callback then lets the view redraw.
 */
using larkmoor.businesslogic.boat.controllers;

namespace larkmoor.businesslogic.boat.models;

/// <summary>A building of an island that still has to be built.</summary>
public sealed class LoadedProductsBuildingData(int buildingID) : GameItemIconBaseDataEntity(ObjectManager.getMetaById(buildingID))
{
    public int buildingID { get; } = buildingID;

    public override string descriptionText => itemMeta is { finalBuildStep: > 0 } building
        ? $"{base.descriptionText} {StringHelper.TryFormat(GameContext.text["quantity_n_slash_m"], $"{building.currentBuildStep}", $"{building.finalBuildStep}")}"
        : base.descriptionText;

    public List<int> getRequiredMaterials(int locationID) =>
        BuildingProgressManager.instance.getRequirements(locationID, buildingID) is { } needed ? [.. needed.itemRequirements.Keys] : [];
}

/// <summary>One of its materials: how many it takes, how many are there, and how many come along. Changes wait in the boat's stash.</summary>
public sealed class LocationBuildingProductData(int materialID, int buildingID, Location openedForLocation, Action onChangeValueCallback)
    : GameItemIconBaseDataEntity(ObjectManager.getMetaById(materialID)), IPackedGoods
{
    /// <summary>
    /// Looked up once, when the row is made. Without requirements, required and transported are 0.
    /// </summary>
    private readonly LocationBuildingRequirements? _building = BuildingProgressManager.instance.getRequirements(openedForLocation.id, buildingID);

    private static BoatManager boat => BoatManager.instance;
    private static StorageManager barn => GameContext.gameManager.storageManager;

    public Location openedForLocation { get; } = openedForLocation;
    public Action onChangeValueCallback { get; } = onChangeValueCallback;

    /// <summary>What is planned: above 0 it comes aboard, below 0 it goes ashore.</summary>
    public int getStashQuantity => boat.getStashQuantity(materialID);
    public int storageClearQuantity => (int)barn.getItemQuantity(materialID);
    public int boatClearQuantity => (int)boat.getItemQuantity(materialID);
    /// <summary>
    /// The barn as it will be after the plan: 10 in stock with +3 planned show 7, with -2 planned
    /// 12.
    /// </summary>
    public int storageQuantity => storageClearQuantity - getStashQuantity;
    public int balanceAfterTrip => storageQuantity;
    public int boatQuantity => boatClearQuantity + getStashQuantity;
    public int required => _building?.getRequiredToBuild.GetValueOrDefault(materialID) ?? 0;
    public int transported => _building?.itemRequirements.GetValueOrDefault(materialID) ?? 0;
    /// <summary>
    /// With 20 required, 5 aboard or planned and 8 transported, 7 are left. With common storage the
    /// full requirement stands.
    /// </summary>
    public int toTransport => barn.commonStorageEnabled ? required : required - boatQuantity - transported;

    /// <summary>
    /// Tests room for one more piece beside hold and plan: at 95 + 3 of 100, a weight of 2 still
    /// fits and 3 doesn't.
    /// </summary>
    public bool canIncreaseValue =>
        toTransport > 0 && storageQuantity >= 1 && boat.storageCurrentWeight + boat.getStashWeight + itemMeta!.weight <= boat.storageMaxCapacity;

    public bool canDecreaseValue => boatQuantity > 0;

    /// <summary>
    /// Takes the step as given; the limits are in canIncreaseValue and canDecreaseValue.
    /// </summary>
    public void change(int step)
    {
        boat.addToStash(materialID, step);
        onChangeValueCallback();
    }
}
