using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>All that the player has in the park.</summary>
public sealed class FirUniversalStorageWindow : ParkShelfWindow
{
    protected override Type cardType => typeof(FirUniversalStorageWindowIcon);

    protected override void initWindowResources()
    {
        base.initWindowResources();
        describe("uiInventory", "firStorageWindowDesc");
    }

    protected override IReadOnlyList<object> getItems()
    {
        var managers = GameContext.gameManager;
        return
        [
            .. managers.storageManager.itemsStored.Values.Concat(managers.shedManager!.itemsStored.Values.Where(entry => entry.quantity > 0))
                .Where(entry => entry.itemMeta is { notShowInStorage: false, itemType: not "unlock" }),
        ];
    }
}
