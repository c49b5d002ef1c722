/*
 * Takes the player's orders for the production line and applies them. Each deed has two halves: a
 * request method that checks and queues a command, and a processLocal method, reached through the
 * commands table, that checks again when its turn comes and skips the action if it is no longer
 * allowed. Slots travel between the halves as indexes into items, and flight pictures travel in
 * clientParams. The applying halves are the ones that change the line, improveState and
 * timeLimitedCraftSlots, so a request by itself alters none of them.
 */
using engine.core.analytics;
using engine.core.rules.craft;
using larkmoor.businesslogic.factory.models;

namespace larkmoor.gameobjects.objects;

// What the player does to the line: each deed as he asks for it, and as it is applied when its turn comes.
public partial class FactoryBase
{
    /// <summary>
    /// Holds a List&lt;DropParams&gt; for CREATE_PRODUCT but a single DropParams for
    /// REMOVE_FROM_QUEUE, so each reader tests the type before using it.
    /// </summary>
    protected const string DROP_PARAMS = "dropParams";
    private const string DROP_PARAMS_TABLE = "dropParamsTable";
    protected const string VISUAL_PARAMS = "visualParams";
    protected const string QUANTITY = "quantity";
    private const float MESSAGE_TIME = 2;

    public static readonly CommandRow[] commands =
    [
        deed(LarkmoorCommand.CREATE_PRODUCT, (factory, action) => factory.processLocalCreateProduct(action)),
        deed(LarkmoorCommand.COLLECT_PRODUCT, (factory, action) => factory.processLocalCollectProduct(action)),
        deed(LarkmoorCommand.REMOVE_FROM_QUEUE, (factory, action) => factory.processLocalRemoveFromQueue(action), repeats: false),
        deed(LarkmoorCommand.UPGRADE_BUILD, (factory, action) => factory.processLocalFactoryImprove(action)),
        deed(LarkmoorCommand.IMPROVE_BY_VIDEO, (factory, action) => factory.processLocalFactoryImproveByVideo(action)),
        deed(LarkmoorCommand.REMOVE_TIME_LIMITED_SLOT, (factory, action) => factory.processLocalFactoryRemoveTimeLimitedSlot(action)),
    ];

    /// <summary>
    /// Wraps a factory method as a table row. A command whose object is missing or is not a factory
    /// is skipped, so the methods themselves need not check it.
    /// </summary>
    protected static CommandRow deed(string name, Action<FactoryBase, GameAction> local, bool repeats = true, bool staysOnStop = false) => new(name, action =>
    {
        if (action.objectOnMap is FactoryBase factory)
            local(factory, action);
        else
            action.skip();
    })
    {
        onObject = true,
        repeats = repeats,
        staysOnStop = staysOnStop,
    };

    /// <summary>
    /// Null for an index that is missing or out of range. IndexOf gives -1 for a slot that has left
    /// the line, and that ends in null here too, so the command is skipped.
    /// </summary>
    protected FactorySlotItem? slotAt(GameAction action, string name) => items.ElementAtOrDefault(action.urlVars.getInt(name, -1));

    /// <summary>What a product's recipe takes or gives.</summary>
    private void apply(GameAction action, ItemMeta product, string list, bool revert = false, DropParams? flight = null) =>
        rewards.processActionRewards(meta, product.dropRoot(), list, action, revert, 0, flight);

    // ---- making ----

    /// <param name="flights">One for each ingredient, and the last one for the product.</param>
    public virtual void startCreateProduct(ItemMeta product, List<DropParams> flights)
    {
        // The checks go from the line to the product: a full line is told before a product's own
        // limit, and just these two have a message here.
        if (!canAddToCraft)
            tell("factorySlotItemsFull");
        else if (isItemLimitReached(product))
            tell("factoryLimitItemsFull");
        else if (WorkshopRules.isOpen(farm, product) && GameContext.gameShopUtils.isEnoughToBuy(product, get_craft_name, true))
            enqueue(LarkmoorCommand.CREATE_PRODUCT, new Dictionary<string, object> { [DROP_PARAMS] = flights }, ("craftId", product.id), (QUANTITY, 1));

        static void tell(string text) => GameContext.uiContext.showSingleNotification(GameContext.text[text], time: MESSAGE_TIME);
    }

    public virtual void processLocalCreateProduct(GameAction action)
    {
        var product = ObjectManager.getMetaById(action.urlVars.getInt("craftId", -1));
        // The same rules as at the request, except for the cost: another product may have taken
        // the last free place while this command waited.
        if (!canAddToCraft || product == null || !WorkshopRules.isOpen(farm, product) || isItemLimitReached(product))
        {
            action.skip();
            return;
        }
        apply(action, product, get_craft_name);
        if (action.clientParams.GetValueOrDefault(DROP_PARAMS) is List<DropParams> { Count: > 0 } flights)
        {
            // Flights are matched to rewards by position, and the last is kept back for the
            // product: of three flights, 0 and 1 go to the first two ingredients and 2 to the
            // product. A single flight leaves the ingredients as they are. The product is added
            // after the loop, so its flight is not overwritten.
            for (int i = 0; i < action.rewards.Count && i < flights.Count - 1; i++)
                action.rewards[i].dropParams = flights[i];
            // Only its picture flies.
            action.rewards.Add(new RewardItem(product, 0, -1, product, flights[^1]));
        }
        int quantity = action.urlVars.getInt(QUANTITY, -1);
        action.events.Add(new TaskEvent("factory_start_create", product.itemName, 0, quantity));
        addSlot(Json.obj((FactorySlotItem.CRAFT_ITEM_ID_INFO, product.id), (FactorySlotItem.CRAFT_ITEM_QUANTITY_INFO, quantity)));
        refreshCraftDataQueue();
    }

    public virtual void collectProduct(FactorySlotItem slot, DropParams? visualParams)
    {
        if (slot.isFinished)
            enqueue(LarkmoorCommand.COLLECT_PRODUCT, along(VISUAL_PARAMS, visualParams), ("collectIndex", items.IndexOf(slot)));
    }

    public void processLocalCollectProduct(GameAction action)
    {
        // The slot must be finished and its product known; either failing skips the command, and
        // the slot stays.
        if (slotAt(action, "collectIndex") is not { isFinished: true, itemMeta: { } product } slot)
        {
            action.skip();
            return;
        }
        apply(action, product, get_collect_name, flight: action.clientParams.GetValueOrDefault(VISUAL_PARAMS) as DropParams);
        int quantity = slot.quantity;
        removeSlot(slot);
        // Two events for one collecting: the first counts the product received, the second counts
        // for the factory itself.
        action.events.Add(new TaskEvent("factory_collect_product", slot.recipe.received, 0, quantity));
        action.events.Add(new TaskEvent("factory_collect", itemName, 0, quantity));
        if (Sounds.getByName("harvest") is { } sound)
            GameContext.sound?.playSoundOnObject(this, sound);
    }

    // ---- calling off ----

    private static bool mayBeRemoved(FactorySlotItem slot) => slot.isWait || (slot.isCrafting && slot.allowRemoveFromQueue);

    /// <param name="productFlight">The product flies off; without it the ingredients fly home.</param>
    /// <param name="ingredientFlights">By the ids of the ingredients.</param>
    public void removeFromQueue(FactorySlotItem slot, DropParams? productFlight, Dictionary<int, DropParams>? ingredientFlights)
    {
        if (!mayBeRemoved(slot))
            return;
        // A fresh dictionary even when productFlight is null, so the table of ingredient flights
        // can be added to it.
        var flights = along(DROP_PARAMS, productFlight);
        if (ingredientFlights != null)
            flights[DROP_PARAMS_TABLE] = ingredientFlights;
        enqueue(LarkmoorCommand.REMOVE_FROM_QUEUE, flights, ("removeIndex", items.IndexOf(slot)));
    }

    public void processLocalRemoveFromQueue(GameAction action)
    {
        // A slot that was waiting at the request may be crafting or finished by now, so the
        // permission is asked for again.
        if (slotAt(action, "removeIndex") is not { itemMeta: { } product } slot || !mayBeRemoved(slot))
        {
            action.skip();
            return;
        }
        // The same list that was taken when the slot was filled, now applied in reverse.
        apply(action, product, get_craft_name, revert: true);
        // The product's flight goes first: if both kinds were sent, the ingredient flights are not
        // looked at.
        if (action.clientParams.GetValueOrDefault(DROP_PARAMS) is DropParams flight)
        {
            action.rewards.Add(new RewardItem(product, 0, -1, product, flight));
        }
        else if (action.clientParams.GetValueOrDefault(DROP_PARAMS_TABLE) is Dictionary<int, DropParams> flights)
        {
            // An ingredient without a flight of its own keeps the dropParams it already has.
            foreach (var reward in action.rewards)
                reward.dropParams = flights.GetValueOrDefault(reward.meta!.id, reward.dropParams);
        }
        removeSlot(slot);
    }

    // ---- hurrying ----

    public virtual double getSpeedUpCost(long secondsLeft) =>
        WorkshopRules.speedUpUnits(secondsLeft) * GameContext.gameShopUtils.getPremiumCurrencyCost(meta, Command.SPEED_UP_BY_PREMIUM_CURRENCY, state);

    /// <summary>
    /// The request shows a message when currency is short; the applying half asks silently, since
    /// the player was told at the tap.
    /// </summary>
    private bool canSpeedUp(FactorySlotItem slot, bool showMessage) =>
        slot.isCrafting && GameContext.gameShopUtils.isEnoughPremiumCurrency((long)getSpeedUpCost(slot.finishStatusTime), showMessage);

    public void speedUpByPremium(FactorySlotItem slot)
    {
        if (canSpeedUp(slot, true))
            enqueue(Command.SPEED_UP_BY_PREMIUM_CURRENCY, ("itemIndex", items.IndexOf(slot)));
    }

    /// <summary>The price depends on the product.</summary>
    public override int getSpeedUpPremiumCost() => 0;

    public override void processLocalSpeedUpByPremium(GameAction action)
    {
        if (slotAt(action, "itemIndex") is not { } slot || !canSpeedUp(slot, false))
        {
            action.skip();
            return;
        }
        // The units come from the time still left, so they must be worked out before finish() ends
        // it. The request carried only itemIndex, so the quantity is written into the action here.
        action.urlVars[QUANTITY] = $"{WorkshopRules.speedUpUnits(slot.finishStatusTime)}";
        slot.finish();
        rewards.processActionRewards(meta, defaultDropRootByState, action.name, action);
        refreshCraftDataQueue();
    }

    // ---- further places ----

    public void improve()
    {
        if (canImprove && GameContext.gameShopUtils.isEnoughPremiumCurrency((long)getImproveCost, true))
            enqueue(LarkmoorCommand.UPGRADE_BUILD);
    }

    public void processLocalFactoryImprove(GameAction action)
    {
        if (!canImprove)
        {
            action.skip();
            return;
        }
        // Two lists make up one improvement, and both are applied before improveState goes up.
        foreach (string list in (string[])[currentImproveCommand, WorkshopRules.IMPROVE_SLOT])
            rewards.processActionRewards(meta, defaultDropRootByState, list, action, state: state);
        improveState++;
        GameContext.sound?.playSound(Sounds.speedUpWithPremium);
        // Reported with the number already raised: going from 1 to 2, the text ends in 2.
        Analytics.trackItemChangeOnField(itemName, $"{IMPROVE_INDICATOR}{improveState}");
    }

    public void addCraftSlotByVideo()
    {
        // The first reward in the list names the item whose timeLife sets how long the place
        // lasts; without one there is nothing to ask for. The time sent along is that of the
        // request.
        if (rewards.collectAllRequirements(defaultDropRoot, WorkshopRules.IMPROVE_BY_VIDEO).rewards.FirstOrDefault()?.meta is { } paid)
            enqueue(LarkmoorCommand.IMPROVE_BY_VIDEO, ("uniq_item_id", paid.id), ("time", GameContext.gameManager.timeManager.currentServerTimeInSeconds()));
    }

    public void processLocalFactoryImproveByVideo(GameAction action)
    {
        if (!canAddTimeLimitedSlots || ObjectManager.getMetaById(action.urlVars.getInt("uniq_item_id", -1)) is not { } paid)
        {
            action.skip();
            return;
        }
        rewards.processActionRewards(meta, defaultDropRootByState, WorkshopRules.IMPROVE_BY_VIDEO, action, state: state);
        // What is stored is the end of the place in server seconds, counted from the request and
        // not from this moment. timeLife is in minutes: a time of 1,000,000 and a timeLife of 30
        // give 1,001,800.
        timeLimitedCraftSlots.Add(NumberHelper.LongParse(action.urlVars["time"]!) + (long)paid.timeLife * 60);
    }

    /// <summary>Its time is over.</summary>
    public void removeTimeLimitedSlot(long end) => enqueue(LarkmoorCommand.REMOVE_TIME_LIMITED_SLOT, ("timeForRemove", end));

    public void processLocalFactoryRemoveTimeLimitedSlot(GameAction action)
    {
        // The end time is the only key of a place. It is removed just when that time has come and
        // is still in the list, so a repeated command for a single place is skipped; two places
        // with the same end need two commands.
        if (long.TryParse(action.urlVars["timeForRemove"], out long end) && end <= GameContext.gameManager.timeManager.currentServerTimeInSeconds()
            && timeLimitedCraftSlots.Remove(end))
            GameContext.windowsManager.refreshOpened();
        else
            action.skip();
    }

    /// <summary>
    /// A null value gives an empty table instead of a null entry. The table is new at each call, so
    /// the caller may add to it.
    /// </summary>
    protected static Dictionary<string, object> along(string name, object? value) => value == null ? [] : new() { [name] = value };
}
