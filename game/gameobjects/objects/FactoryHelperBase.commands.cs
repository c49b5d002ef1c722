/*
 * Turns the player's wishes for the helper into queued commands and applies them when their turn
 * comes. Each public method makes a quick check and calls ask; the row in commands later leads to
 * the processLocal method, which checks again, since helper, target and barn may have changed in
 * between. The target's id lives in extraIntData and the pieces in _barnItems, both shared with
 * the rest of the class. Whatever sets a target or makes room ends in tryStartProduction, which
 * starts the timer if it is idle.
 */
using larkmoor.world.useractions;

namespace larkmoor.gameobjects.objects;

// What the player asks of the helper: each deed as he asks for it, and as it is applied when its turn comes.
public partial class FactoryHelperBase
{
    private const string FACTORY_ID = "factoryID";
    private const string TARGET_ID = "targetID";
    private const string PLACE = "itemAtBarnIndex";
    private const string TYPE_ID = "typeID";
    private const string VISUAL_PARAMS = "visualParams";
    private const string COLLECTED = "factory_helper_collect";
    private const int GOLD_FROM_FACTORY = 450;

    public static readonly CommandRow[] commands =
    [
        deed(LarkmoorCommand.START_REMOVE_WILD_OBJ_BY_FACTORY, (helper, action) => helper.processLocalStartRemoveWildObject(action)),
        deed(LarkmoorCommand.RESET_REMOVING_OBJ, (helper, action) => helper.processLocalResetRemovingObject(action)),
        deed(LarkmoorCommand.REMOVE_FROM_FACTORY_BARN, (helper, action) => helper.processLocalRemoveFromBarn(action)),
        deed(LarkmoorCommand.TAKE_ALL_FROM_FACTORY_BARN, (helper, action) => helper.processLocalTakeAllFromBarn(action)),
        deed(LarkmoorCommand.TAKE_ALL_OF_TYPE_FROM_FACTORY_BARN, (helper, action) => helper.processLocalTakeAllOfTypeFromBarn(action)),
    ];

    /// <summary>
    /// Handlers run only for a helper that still stands and is not being removed, so they need not
    /// check this themselves; otherwise the action is skipped.
    /// </summary>
    private static CommandRow deed(string name, Action<FactoryHelperBase, GameAction> local) => new(name, action =>
    {
        if (action.target is FactoryHelperBase { destroyed: false, inProcessRemoving: false } helper)
            local(helper, action);
        else
            action.skip();
    });

    /// <summary>
    /// Numbers are written in the invariant culture, so the player's locale cannot alter them. The
    /// flights go into the client parameters, apart from the command's fields.
    /// </summary>
    private bool ask(string command, object? visualParams = null, params ReadOnlySpan<(string name, int value)> parameters)
    {
        var fields = new URLVariables(FACTORY_ID, objectDBID.ToString(CultureInfo.InvariantCulture));
        foreach (var (name, value) in parameters)
            fields[name] = value.ToString(CultureInfo.InvariantCulture);
        return queue.enqueueActionWithObject(command, fields, this, clientParams: visualParams == null ? null : new() { [VISUAL_PARAMS] = visualParams });
    }

    private static int transactionOf(ItemMeta item) => item.itemName == ResourceNames.PREMIUM_CURRENCY ? GOLD_FROM_FACTORY : -1;

    // ---- what he works on ----

    public void startRemoveWildObject(WildObjectBase? target)
    {
        // canClear is false for null, which is why the target may be used without a further check
        // below.
        if (hasObjectForRemoving || !canClear(target))
            return;
        LarkmoorWorldUserActionManager.instance?.setDefaultAction();
        queue.removeCommandsForObject(target!, true);
        ask(LarkmoorCommand.START_REMOVE_WILD_OBJ_BY_FACTORY, null, (TARGET_ID, target!.objectDBID));
    }

    private void processLocalStartRemoveWildObject(GameAction action)
    {
        // An id that is no longer on the map, or that belongs to something other than a wild
        // object, ends in a skip like a helper who is already busy.
        if (hasObjectForRemoving || world.objects.getById(action.urlVars.getInt(TARGET_ID, -1)) is not WildObjectBase wild || !canClear(wild))
        {
            action.skip();
            return;
        }
        // Has to be set before tryStartProduction, which does nothing without a target. With a
        // full barn the target is kept, but the timer starts only once there is room.
        extraIntData = wild.objectDBID;
        tryStartProduction();
        if (GameContext.windowsManager?.getOpenedWindowInstance(openingWindowName) == null)
            openWindow();
        action.events.Add(new TaskEvent("factory_helper_start", wild.meta.rewardItem ?? "", 0, 1));
    }

    public void resetRemovingObject()
    {
        if (hasObjectForRemoving)
            ask(LarkmoorCommand.RESET_REMOVING_OBJ);
    }

    private void processLocalResetRemovingObject(GameAction action)
    {
        if (!hasObjectForRemoving)
        {
            action.skip();
            return;
        }
        // removingObject is looked up through extraIntData, so the work display must be switched
        // off before the id is cleared; afterwards the lookup would give null.
        removingObject?.showWork(false);
        extraIntData = 0;
        updateTick(0);
        updateStatus();
    }

    // ---- what he has brought in ----

    public void removeFromBarn(int index, DropParams? visualParams)
    {
        if (index < currentBarnSize)
            ask(LarkmoorCommand.REMOVE_FROM_FACTORY_BARN, visualParams, (PLACE, index));
    }

    public void takeAllFromBarn(List<DropParams> visualParams)
    {
        if (currentBarnSize > 0)
            ask(LarkmoorCommand.TAKE_ALL_FROM_FACTORY_BARN, visualParams);
    }

    public void takeAllOfType(int productTypeID, DropParams? visualParams)
    {
        if (currentBarnSize > 0)
            ask(LarkmoorCommand.TAKE_ALL_OF_TYPE_FROM_FACTORY_BARN, visualParams, (TYPE_ID, productTypeID));
    }

    private void processLocalRemoveFromBarn(GameAction action)
    {
        int place = action.urlVars.getInt(PLACE, -1);
        // The place was chosen when the player asked; earlier commands may have shortened the barn
        // since.
        if (place < 0 || place >= currentBarnSize)
        {
            action.skip();
            return;
        }
        take(action, place, action.clientParams.GetValueOrDefault(VISUAL_PARAMS) as DropParams);
        tidyUp();
    }

    private void processLocalTakeAllOfTypeFromBarn(GameAction action)
    {
        if (currentBarnSize == 0)
        {
            action.skip();
            return;
        }
        int type = action.urlVars.getInt(TYPE_ID, -1);
        // Searches anew after each removal, because the places behind it move up. For type 7 in
        // [7, 3, 7] it takes place 0, then place 1 of [3, 7], and stops at [3].
        while (_barnItems.IndexOf(type) is >= 0 and var place)
            take(action, place, action.clientParams.GetValueOrDefault(VISUAL_PARAMS) as DropParams);
        tidyUp();
    }

    private void processLocalTakeAllFromBarn(GameAction action)
    {
        if (currentBarnSize == 0)
        {
            action.skip();
            return;
        }
        var flights = action.clientParams.GetValueOrDefault(VISUAL_PARAMS) as List<DropParams> ?? [];
        int count = currentBarnSize;
        // With fewer flights than pieces the last flight serves the rest: two flights for four
        // pieces are used as 0, 1, 1, 1. With none, the pieces get null.
        for (int i = 0; i < count; i++)
            give(action, ObjectManager.getMetaById(_barnItems[i]), flights.Count == 0 ? null : flights[Math.Min(i, flights.Count - 1)]);
        // Reads the last piece, so it must come before the barn is cleared; the check above has
        // made sure that there is one.
        action.events.Add(new TaskEvent(COLLECTED, ObjectManager.getMetaById(_barnItems[^1]).itemName, 0, count));
        _barnItems.Clear();
        tidyUp();
    }

    /// <summary>
    /// The caller must pass a valid place. The item is read before RemoveAt, after which the same
    /// place means the next piece.
    /// </summary>
    private void take(GameAction action, int place, DropParams? flight)
    {
        var item = ObjectManager.getMetaById(_barnItems[place]);
        give(action, item, flight);
        action.events.Add(new TaskEvent(COLLECTED, item.itemName, 0, 1));
        _barnItems.RemoveAt(place);
    }

    private static void give(GameAction action, ItemMeta item, DropParams? flight) => action.rewards.Add(new RewardItem(item, 1, transactionOf(item), item, flight));

    /// <summary>There is room again.</summary>
    private void tidyUp()
    {
        if (Sounds.getByName("harvest") is { } sound)
            GameContext.sound?.playSoundOnObject(this, sound);
        // Has an effect only if the helper has a target and his timer is idle, as after a full
        // barn; a chop already under way keeps its deadline.
        tryStartProduction();
    }
}
