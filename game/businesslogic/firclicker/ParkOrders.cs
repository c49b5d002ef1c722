/*
 * Enters the orders of the winter park in the book of features: their reader, their windows and
 * their commands. Completing, declining and refreshing an order all go to FirClickerOrderManager,
 * which is fetched when the command runs.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.views;
using larkmoor.businesslogic.inventory.views;

namespace larkmoor.businesslogic.firclicker;

/// <summary>Who lives in the winter park wants something now and then.</summary>
public sealed class ParkOrders : GameFeature
{
    private static FirClickerOrderManager board => FirClickerOrderManager.instance;

    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.firClickerOrder, () => board);
        // The class FirStorageWindow is entered without a name, while the name FirStorageWindow
        // belongs to FirUniversalStorageWindow on the next line; don't take one for the other.
        book.unlisted<FirStorageWindow>();
        book.window<FirUniversalStorageWindow>(LarkmoorWindowProvider.FirStorageWindow);
        book.window<FirWishWindow>(LarkmoorWindowProvider.FirWishListWindow);
        book.window<FirTaskAchivementWindow>(LarkmoorWindowProvider.FirTaskAchievementWindow);
        // ADD_TASKS_BONUS is the one command here without a handler.
        book.commands(
            new CommandRow(LarkmoorCommand.FIR_CLICKER_COMPLETE_ORDER, action => board.processLocalCompleteOrder(action)) { waits = true },
            new CommandRow(LarkmoorCommand.FIR_CLICKER_DECLINE_ORDER, action => board.processLocalDeclineOrder(action)) { waits = true },
            new CommandRow(LarkmoorCommand.FIR_CLICKER_REFRESH_ORDER, action => board.processLocalRefreshOrder(action)) { waits = true },
            new CommandRow(LarkmoorCommand.ADD_TASKS_BONUS) { waits = true });
    }
}
