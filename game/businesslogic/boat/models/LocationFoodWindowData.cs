/*
 * Describes one kind of food for a trip; the chosen amount is held by LocationManager, not by the
 * row or the boat's stash.
 */
namespace larkmoor.businesslogic.boat.models;

/// <summary>Something to eat on the way.</summary>
public sealed class LocationFoodWindowData(int itemID, Action onChangeValueCallback) : GameItemIconBaseDataEntity(ObjectManager.getMetaById(itemID)), IPackedGoods
{
    private static LocationManager places => GameContext.gameManager.locationManager;

    public Location? openedForLocation { get; set; }
    public Action onChangeValueCallback { get; } = onChangeValueCallback;
    public int storageQuantity => (int)GameContext.gameManager.storageManager.getItemQuantity(itemID);
    public int boatQuantity => places.itemQuantityInFoodSet(itemID);
    public int calories => itemMeta!.calories;
    /// <summary>
    /// Choosing food doesn't lower storageQuantity, so the choice is subtracted here: 10 in stock
    /// with 4 chosen leave 6.
    /// </summary>
    public int balanceAfterTrip => storageQuantity - boatQuantity;

    public bool canIncreaseValue => balanceAfterTrip > 0 && openedForLocation is { } target && !places.isEnoughFoodToTrip(target);
    public bool canDecreaseValue => boatQuantity > 0;

    /// <summary>
    /// Without a location the step is dropped, but the callback still runs.
    /// </summary>
    public void change(int step)
    {
        if (openedForLocation is { } target)
            places.changeFoodQuantity(itemID, step, target);
        onChangeValueCallback();
    }
}
