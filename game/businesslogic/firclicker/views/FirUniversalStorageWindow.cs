/*
 * Shows what lies in the storage and the shed together on the park's shelves. The base class lays
 * out what getItems returns; after each refresh the same list decides whether the block with the
 * ways to the gift and factory windows appears.
 */
using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>All that the player has in the park.</summary>
public sealed class FirUniversalStorageWindow : ParkShelfWindow
{
    [Element] private readonly IZephObject Nothing = null!;
    [Element("Nothing/Presents")] private readonly IZephObject _presents = null!;
    [Element("Nothing/Workshop")] private readonly IZephObject _workshop = null!;

    protected override Type cardType => typeof(FirUniversalStorageWindowIcon);

    protected override void initWindowResources()
    {
        base.initWindowResources();
        describe("uiInventory", "firStorageWindowDesc");
        ButtonHelper.setupButton(_presents, static () => windows.showWindow(LarkmoorWindowProvider.FirGiftWindow), GameContext.text["uiGifts"]);
        ButtonHelper.setupButton(_workshop, static () => windows.showWindow(LarkmoorWindowProvider.FirFactoryWnd), GameContext.text["bottomPanelFactoryButton"]);
    }

    /// <summary>An empty barn shows where things come from.</summary>
    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Runs after the base class and builds the list anew, so this block and the shelves follow
        // the same filter.
        Nothing.active = getItems().Count == 0;
    }

    protected override IReadOnlyList<object> getItems()
    {
        var managers = GameContext.gameManager;
        // Stored things come first, then those from the shed, where entries with nothing left are
        // dropped. An entry without meta fails the pattern and is left out too, like unlocks and
        // things marked as hidden from the storage.
        return
        [
            .. managers.storageManager.itemsStored.Values.Concat(managers.shedManager!.itemsStored.Values.Where(entry => entry.quantity > 0))
                .Where(entry => entry.itemMeta is { notShowInStorage: false, itemType: not "unlock" }),
        ];
    }
}
