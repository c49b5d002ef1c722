/*
 * Leads the player from a quest goal to the place where it can be done: a window, a shop, a house
 * or an object in the park. handle tries the goal's actions and class name from the most
 * particular to the most general, and the first match decides. Objects are pointed out through
 * FirTaskHelpFieldHandler. TaskHelper.hasGuided is set here when a resource window or a chest
 * message has served as the guidance.
 */
using engine.core.rules.cycle;
using larkmoor.businesslogic.firclicker.views;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.businesslogic.firclicker.controllers.tasks;

/// <summary>Where in the park one does what a goal counts.</summary>
public sealed class FirTaskHelpEventHandler : ITaskHelpHandler
{
    /// <summary>
    /// Serves both as a goal's class name and as the tag by which the chest is found in the park.
    /// </summary>
    public const string CHEST = "fir_chest_opened";
    public const string DECOR = "fir_clicker_decor_tag";

    private static readonly Dictionary<string, string> WINDOWS = new()
    {
        ["fir_clicker_order_feed_york"] = LarkmoorWindowProvider.FirDogWindow, ["fir_clicker_order_play_york"] = LarkmoorWindowProvider.FirDogWindow,
        ["fir_clicker_order_find_santa_staff"] = LarkmoorWindowProvider.FirElfWinfow, ["fir_clicker_order_send_elf"] = LarkmoorWindowProvider.FirElfWinfow,
    };

    private static LarkmoorEnoughResourceInfoHelper shop => LarkmoorEnoughResourceInfoHelper.instance;

    /// <returns>False for what it doesn't know.</returns>
    public bool handle(TaskGoal goal)
    {
        // If several actions have a window, the first in the goal's own order is used.
        if (goal.actions.FirstOrDefault(WINDOWS.ContainsKey) is { } deed)
            return TaskHelper.open(WINDOWS[deed]);
        if (goal.actions.Contains("sent_gifts_fir_clicker"))
            return TaskHelper.open(LarkmoorWindowProvider.FirMailWIndow, new() { [FirMailWindow.FRIEND] = null });
        // Has to come before the check for PICK, since houses can be picked from, too, and would
        // otherwise be treated as a resource or a field object.
        if (goal.className == ClickerCycle.CLASS)
            return showHouse(goal.actions);
        if (goal.actions.Contains(Command.CREATE) || goal.className == DECOR)
            return handleCreate(goal.className);
        if (!goal.actions.Contains(Command.PICK))
            return false;
        if (!goal.handleTaskAsField)
            return tryHandleUserResource(goal.className);
        // The goal counts as handled whatever the search finds, even when handleField returns
        // early because of the tutorial or the location.
        FirTaskHelpFieldHandler.handleField(goal.className ?? "", true, goal.tip);
        return true;
    }

    private static bool handleCreate(string? item)
    {
        // A created item without a case here opens nothing, and the goal still counts as handled.
        switch (item)
        {
            case CHEST: showChest(); break;
            case LarkmoorResourceNames.DOG_EXP: TaskHelper.open(LarkmoorWindowProvider.FirDogWindow); break;
            case LarkmoorResourceNames.SNOWBALL or LarkmoorResourceNames.SANTA_STAFF: TaskHelper.open(LarkmoorWindowProvider.FirUniversalShopWindow, new() { ["department"] = item }); break;
            case DECOR: TaskHelper.open(LarkmoorWindowProvider.FirFactoryWnd, new() { ["Tab"] = FirFactoryWindow.Tabs.DECOR }); break;
        }
        return true;
    }

    public static bool tryHandleUserResource(string? resource)
    {
        Action? way = resource switch
        {
            LarkmoorResourceNames.PREMIUM_CURRENCY => shop.showGoldWindow,
            LarkmoorResourceNames.WARM => shop.showWarmWindow,
            LarkmoorResourceNames.SNOWBALL => shop.showSnowballWindow,
            LarkmoorResourceNames.CHRISTMAS_KEY => shop.showChristmasKeyWindow,
            LarkmoorResourceNames.SANTA_STAFF => shop.showSantaStaffWindow,
            _ => null,
        };
        way?.Invoke();
        // Only ever switches the flag on, so an unknown resource leaves earlier guidance standing.
        TaskHelper.hasGuided |= way != null;
        return way != null;
    }

    /// <summary>All of them look alike at first. The one where he gets on soonest has the arrow.</summary>
    private static bool showHouse(IReadOnlyCollection<string> deeds)
    {
        // Fetching a reward needs a house that is waiting, picking one with chops to remove, and
        // any other deed one that isn't at its last stage. The reward is asked for first, so it
        // wins if a goal has both.
        Func<ClickerObject, bool> isMeant = deeds.Contains(LarkmoorCommand.GET_REWARD) ? static house => house.isWaiting
            : deeds.Contains(Command.PICK) ? static house => house.hasChopsToRemove
            : static house => !house.isLastStage;
        var houses = GameContext.world.objects.getAllByClass(typeof(ClickerObject)).Cast<ClickerObject>().Where(isMeant);
        // With 12, 4 and 9 strokes left, the house with 4 is chosen. If none fits, MinBy gives
        // null and the goal is reported as not handled.
        if (houses.MinBy(house => house.strokesLeft) is not { } next)
            return false;
        FirTaskHelpFieldHandler.activateObject(next, true);
        return true;
    }

    private static void showChest()
    {
        // A chest standing in the park gets the arrow. Otherwise the first kind with the tag is
        // described in a message, and if there is no such kind, nothing is shown.
        if (GameContext.world.objects.getFirstByQuestTag(CHEST) is { } chest)
            FirTaskHelpFieldHandler.activateObject(chest, true);
        else if (ObjectManager.getAllMetasByTaskTag(CHEST).FirstOrDefault() is { } kind)
        {
            MessageBoxUtil.showMessage(kind.descriptionText ?? "", titleText: kind.description);
            TaskHelper.hasGuided = true;
        }
    }
}
