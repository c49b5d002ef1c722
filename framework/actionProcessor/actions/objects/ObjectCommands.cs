/*
 * Ties command names to the functions that carry them out on the local map. RowAction.processLocal
 * calls a row's function with the command; that either hands the work to the target object or, for
 * buying and unpacking, checks and pays before the object is created. A refusal is marked with
 * skip, and shouldSkipRequest is read afterwards so that sounds and placement follow success only.
 * An object being placed is already on the map as a ghost, so a refusal must also remove it, which
 * takeBack does.
 */
namespace engine.core.actionProcessor.actions.objects;

/// <summary>The commands on single map objects. What each one does to an object, the object's class knows.</summary>
public static class ObjectCommands
{
    private const string CLASS_NAME = "className";

    /// <summary>
    /// Both create commands share one function, which tells them apart only by the action.name that
    /// it hands to the reward manager. Through RowAction, repeats turns canBeFrozen off, and
    /// staysOnStop turns clearOnStop off.
    /// </summary>
    public static readonly CommandRow[] rows =
    [
        new(Command.CREATE, create),
        new(Command.CREATE_BY_VIDEO, create),
        onObject(Command.PICK, (obj, action) => obj.processLocalPick(action), repeats: true),
        new(Command.TICK, tick) { onObject = true, staysOnStop = true, repeats = true }, // what is due doesn't wait until something has landed
        onObject(Command.SPEED_UP_BY_PREMIUM_CURRENCY, speedUpByPremium),
        onObject(Command.SPEED_UP_BY_SPEED_MIXTURE, speedUpByItem),
        onObject(Command.MOVE, (obj, action) => obj.processLocalMove(action)),
        onObject(Command.SELL, (obj, action) => obj.processLocalSell(action), Sounds.somethingSell),
        onObject(Command.ADD_ITEM_TO_SHED, (obj, action) => obj.processLocalAddToShed(action)),
        new(Command.RECEIVE_ITEM_FROM_SHED, receive),
        onObject(Command.CHANGE_CUSTOMIZE_SKIN, (obj, action) => obj.processLocalChangeCustomizeSkin(action), Sounds.somethingImprove),
    ];

    /// <summary>A command that an object carries out, with the sound of its success.</summary>
    public static CommandRow onObject(string name, Action<ObjectBase, GameAction> local, SoundEntity? sound = null, bool repeats = false, bool queuesUp = false, Func<GameAction, bool>? fetchesIf = null) =>
        new(name, action =>
        {
            if (action.objectOnMap is not { } obj)
                return;
            // The sound has to come after this call, since the object may still refuse by marking
            // the action as skipped.
            local(obj, action);
            if (!action.shouldSkipRequest && sound != null)
                GameContext.sound?.playSound(sound);
        })
        {
            onObject = true,
            repeats = repeats,
            queuesUp = queuesUp,
            fetchesIf = fetchesIf,
        };

    // ---- buying ----

    private static void create(GameAction action)
    {
        if (ObjectManager.getMetaByName(action.urlVars[CLASS_NAME]) is not { } item)
            return;
        // A pseudo item is handled without a target; anything else needs the object that is to
        // stand on the map.
        if (item.pseudoItem)
            createPseudoItem(item, action);
        else if (action.target is ObjectBase obj)
            createOnMap(item, obj, action);
    }

    /// <summary>What never stands on the map, such as a pack of coins.</summary>
    private static void createPseudoItem(ItemMeta item, GameAction action)
    {
        var manager = GameContext.gameManager;
        manager.rewardManager.processActionRewardsWithDefaultRoot(item, action.name, action);
        if (item.isLootboxForKeys)
            action.events.Add(new TaskEvent("buy_lootbox_for_keys", "", 0, 1));
        manager.gameShopManager?.processItemOnCreate(item, action, true);
    }

    /// <summary>Paid for first, so that neither a shortage nor a refusal uses up a purchase.</summary>
    private static void createOnMap(ItemMeta item, ObjectBase obj, GameAction action)
    {
        // Location and master are checked before anything is paid, so these refusals have nothing
        // to give back.
        if (!GameContext.gameShopUtils.isAvailableForCurrentLocation(item))
        {
            takeBack(obj, action);
            return;
        }
        var manager = GameContext.gameManager;
        IDependecyObject? master = null;
        // Type 0 asks for no master: it stays null, and the linking further down is left out.
        if (obj.meta.dependencyObjectType != 0)
        {
            master = GameContext.world.objects.getFirstByTypeID(obj.meta.dependencyObjectType) as IDependecyObject;
            // One test refuses three cases: no object of that type, one that isn't an
            // IDependecyObject, and one whose getStatus doesn't say true.
            if (master?.getStatus(obj.meta) != true)
            {
                takeBack(obj, action);
                return;
            }
        }
        manager.rewardManager.processActionRewardsWithDefaultRoot(item, action.name, action);
        manager.gameShopManager?.processItemOnCreate(obj.meta, action, true);
        // The payment may refuse too, by marking the action; the object then goes before it is
        // linked or created.
        if (action.shouldSkipRequest)
        {
            takeBack(obj, action);
            return;
        }
        if (master != null)
        {
            // The master's id is put on both the object and the command, and before
            // processLocalMeCreate, so that the link is there when the object is created.
            action.urlVars["dependency_id"] = obj.dependencyObjectID = $"{((ObjectBase)master).objectDBID}";
            master.onDependencyCreate(obj);
        }
        obj.processLocalMeCreate(action);
        Analytics.trackItemCreateToField(obj.itemName, Command.CREATE, WorldObjectsManager.instance.getWorldObjectsCountByTypeId($"{obj.typeId}"));
    }

    private static void receive(GameAction action)
    {
        if (action.target is not ObjectBase obj)
        {
            // Without an object there is no ghost to remove, so skipping is enough.
            action.skip();
            return;
        }
        // The location is asked first because || stops there: receiveItemFromShed isn't called for
        // a place that refuses the item. Having no shed manager counts as a refusal.
        if (!GameContext.gameShopUtils.isAvailableForCurrentLocation(obj.meta) || GameContext.gameManager.shedManager?.receiveItemFromShed(obj.meta) != true)
        {
            takeBack(obj, action);
            return;
        }
        action.events.Add(new TaskEvent(action.name, obj.itemName, 0, 1));
        obj.processLocalMeCreate(action);
    }

    /// <summary>It stands there already, as if it were bought; now it makes room again.</summary>
    private static void takeBack(ObjectBase obj, GameAction action)
    {
        action.skip();
        GameContext.world.removeGhostObject(obj);
    }

    // ---- what grows ----

    /// <summary>The stage may have been ended by hand while this waited; then its timer runs no more, and nothing is due.</summary>
    private static void tick(GameAction action)
    {
        // The order matters: doTick is called only for an object whose timer is set and has run
        // out. With time left the pattern fails, and the command is skipped without touching the
        // object.
        if (action.objectOnMap is not { timerForNextTick: { isUndefined: false, isEllapsed: true } } obj || !obj.doTick(action))
            action.skip();
    }

    private static void speedUpByPremium(ObjectBase obj, GameAction action)
    {
        int cost = obj.getSpeedUpPremiumCost();
        if (!GameContext.gameShopUtils.isEnoughPremiumCurrency(cost, true))
        {
            action.skip();
            return;
        }
        // At a cost of 0 no quantity is set, yet the object is still sped up.
        if (cost > 0)
            action.urlVars["quantity"] = $"{cost}";
        obj.processLocalSpeedUpByPremium(action);
        play(action, Sounds.speedUpWithPremium);
    }

    /// <summary>The object's own lists say what it costs.</summary>
    public static void speedUpByItem(ObjectBase obj, GameAction action)
    {
        obj.processLocalSpeedUpBySpeedMixture(action);
        if (action.shouldSkipRequest)
            return;
        // The state is read after the speed-up, so the event carries the one that the object has
        // by then.
        action.events.Add(new TaskEvent("speed_up_process", obj.itemName, obj.state, 1));
        play(action, Sounds.speedUpWithSeed);
    }

    private static void play(GameAction action, SoundEntity sound)
    {
        if (!action.shouldSkipRequest)
            GameContext.sound?.playSound(sound);
    }
}
