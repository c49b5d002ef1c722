/*
 * Raises the park's level and its attractiveness level, and hands out what each brings. The
 * location level is compared with the experience and raised through a queued command.
 * Attractiveness is instead offered in a window, which attractivenessLevelUpCheck requests through
 * Greetings whenever state is loaded.
 */
using engine.core.ui.managers;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.businesslogic.firclicker.controllers;

// The park grows, and gets prettier.
public sealed partial class FirClickerManager
{
    public void checkLocationLevelUp()
    {
        if (locationLevel < locationLevelForExp(firExp))
            queue.enqueueAction(LarkmoorCommand.FIR_CLICKER_LOCATION_LEVEL_UP);
    }

    public void processLocalLocationLevelUp(GameAction action)
    {
        // Gives the names of the reward lists in levelUpConfig; none means there was no level to
        // raise.
        var lists = raiseLocation();
        if (lists.Count == 0)
            action.skip();
        foreach (string list in lists)
            rewards.processActionRewards(null, levelUpConfig, list, action);
    }

    /// <summary>There is something to fetch for it, and the player is where he can.</summary>
    public bool isAttractivenessLevelReached() => getAttractivenessLevelByExp() is >= 1 and var level && inPark && attractivenessLevel < level;

    public void attractivenessLevelUpCheck()
    {
        if (isInited && isAttractivenessLevelReached() && !GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.FirAttractivenessWindow))
            Greetings.instance.showOwn(LarkmoorWindowProvider.FirAttractivenessWindow, showAttractiveness);
    }

    private static void showAttractiveness()
    {
        // Asked again because the greeting may come up later, when the level has been taken or the
        // player has left the park.
        if (instance.isAttractivenessLevelReached())
            windows.showWindow(LarkmoorWindowProvider.FirAttractivenessWindow);
    }

    public void processLocalAttractivenessLevelUp(GameAction action)
    {
        foreach (var (item, quantity) in attractivenessRewards)
        {
            action.rewards.Add(new RewardItem(
                ObjectManager.getMetaByName(item), quantity, LarkmoorTransactionManager.ATTRACTIVENESS_LEVEL_UP,
                dropParams: action.clientParams.GetValueOrDefault(item) as DropParams));
        }
        // One level for each command: with level 3 held and 5 reached,
        // isAttractivenessLevelReached stays true until a second one has been processed.
        attractivenessLevel++;
    }
}
