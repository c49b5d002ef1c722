/*
 * Holds one record for each kind of buff and moves it from state to state through four commands.
 * The public methods check whether a step is allowed and queue it; the processLocal methods check
 * again when the command runs and hand the outcome to change(), which writes it into the action's
 * parameters and lets the record load itself from them. Other features read the figures through
 * buffEffect, which looks at active records only. A record whose time is over calls buffTick, and
 * BuffRules names the state that follows.
 */
using engine.core.managers.inventory;

namespace engine.core.managers.buffs;

/// <summary>
/// What works for a while: more coins for orders, faster ovens. Some deeds of the player bring an offer along; what he has in
/// his barn he puts to use himself. What is at work changes the figures of other features.
/// </summary>
public abstract partial class BuffManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const string INFO_BUFF_DATA_ATTR = "bd";
    public const string BUFF_LIST_WINDOW_NAME = "BuffListWindow";
    public const string BUY_BUFF_WINDOW_NAME = "BuyBuffWindow";

    /// <summary>Entries of a kind's list.</summary>
    private const int GATE = 0, OFFERED = 1, OPTIONS = 3;

    private const string KIND = "buffTypeName";
    private const string ITEM = "buffItemName";

    /// <summary>
    /// Null until buffItems is first read, so getBuffItems of the derived class isn't called while
    /// the manager is being constructed.
    /// </summary>
    private Dictionary<string, BuffItemBase>? _buffItems;

    /// <summary>
    /// Only the tick is marked for other farms: the timers run on during visits, whereas putting a
    /// buff to use there is refused by canUseHere.
    /// </summary>
    public static readonly CommandRow[] commands =
    [
        new(Command.BUFF_RUN_OFFER, action => manager.processLocalBuffRunOffer(action)),
        new(Command.BUFF_TICK, action => manager.processLocalBuffTick(action)) { onFriendFarm = true },
        new(Command.BUFF_ACTIVATE, action => manager.processLocalBuffActivate(action)),
        new(Command.BUFF_ADD_TIME, action => manager.processLocalBuffAddTime(action)),
    ];

    private static BuffManager manager => GameContext.gameManager.buffManager!;

    /// <summary>The states of all kinds, by kind.</summary>
    public IReadOnlyDictionary<string, BuffItemBase> buffItems => _buffItems ??= getBuffItems();

    /// <summary>Somebody takes money for them, or a film. Otherwise they are only earned.</summary>
    public bool isSold => GameContext.apiManager.isStoreAvailable || GameContext.gameManager.rewardedVideoManager?.adIsAvailable == true;

    public abstract bool buffsEnabled { get; }
    protected abstract Dictionary<string, BuffItemBase> getBuffItems();
    public abstract void loadState(GameAction action);

    private static ItemMeta? typeOf(string? kind) => ObjectManager.getMetaByName(kind);
    /// <summary>
    /// The name must have a meta and its id must be in the configured list. A null or unknown kind
    /// is simply not one.
    /// </summary>
    private static bool isKind(string? kind) => typeOf(kind) is { } type && GameContext.dynamicConfig.allBuffTypes.Contains(type.id);
    private BuffItemBase? recordOf(ItemMeta item) => buffItems.GetValueOrDefault(item.buffType ?? "");
    /// <summary>
    /// No item is never enough. The level needed comes from the abtestManager and not straight from
    /// the item, so it can differ between players.
    /// </summary>
    public static bool isLevelEnough(ItemMeta? item) =>
        item is not null && GameContext.gameManager.userManager.player.level >= GameContext.gameManager.abtestManager.level(item);

    // ---- what they do ----

    public float buffEffect(string kind, float otherwise) => buffItems.GetValueOrDefault(kind) is { isActiveState: true } active ? active.effect : otherwise;

    /// <summary>
    /// Factors fall back to 1 and additions to 0, so a buff that isn't active changes nothing. With
    /// an effect of 1.5 this is 1.5 while the buff is active and 1 in any other state.
    /// </summary>
    public float coinsBuffMultiplier => buffEffect(BuffItemBase.COINS_BUFF, 1);
    public float expBuffMultiplier => buffEffect(BuffItemBase.EXP_BUFF, 1);
    public float energySpeedBuffMultiplier => buffEffect(BuffItemBase.ENERGY_SPEED_BUFF, 1);
    /// <summary>
    /// The cast cuts fractions off: an effect of 2.9 adds 2.
    /// </summary>
    public int additionToEnergyLimit => (int)buffEffect(BuffItemBase.ENERGY_MAX_BUFF, 0);
    public float craftBuffMultiplier => buffEffect(BuffItemBase.CRAFT_BUFF, 1);
    public int additionalCraftSlots => (int)buffEffect(BuffItemBase.ADD_CRAFT_SLOT_BUFF, 0);
    public int additionToBoatCapacity => (int)buffEffect(BuffItemBase.BOAT_CAPACITY_BUFF, 0);

    // ---- what windows ask ----

    public bool getCanActivate(ItemMeta item) => recordOf(item) is { isActiveState: false };
    /// <summary>
    /// Either the kind allows it in general, or the item is the very one on record. It doesn't ask
    /// whether the buff is active; tryBuffActivate has settled that before.
    /// </summary>
    public bool getCanProlong(ItemMeta item) => typeOf(item.buffType)?.canProlong == true || recordOf(item)?.buffItemName == item.itemName;
    public string getActivateButtonText(ItemMeta item) => GameContext.text[getCanActivate(item) ? "apply" : "btnAddTime"];
    public string getBuffTypeAndEffect(ItemMeta item) => $"{typeOf(item.buffType)?.description}({item.effectText})";

    /// <summary>
    /// Counts only what could be used now: an item in the barn that can neither start nor prolong
    /// the buff doesn't make this true.
    /// </summary>
    public bool isBuffInStorage(BuffItemBase buff) =>
        getAllBuffsOfType(buff).Exists(item => (getCanActivate(item) || getCanProlong(item)) && GameContext.gameManager.storageManager.getItemQuantity(item.id) > 0);

    /// <summary>The ways to get one. The last of them is a film.</summary>
    public List<ItemMeta> getAllBuffsOfType(BuffItemBase buff)
    {
        bool hasFilms = GameContext.gameManager.rewardedVideoManager?.adIsAvailable == true;
        // Takes entries 0 to 2, and with films entry 3 too. A number past the end of the list
        // gives null, which OfType drops, so a short list just yields fewer.
        var options = Enumerable.Range(0, hasFilms ? OPTIONS + 1 : OPTIONS).Select(buff.getBuffMetaByNum).OfType<ItemMeta>();
        // Sorted by duration when there are films, which puts the film among the others instead of
        // last.
        return [.. hasFilms ? options.OrderBy(item => item.timeActivation) : options];
    }

    public List<BuyBuffIconData> getBuyBuffIconData(BuffItemBase buff) => getAllBuffsOfType(buff).ConvertAll(item => new BuyBuffIconData(item));

    // ---- windows ----

    public void openBuyBuffWindow(BuffItemBase buff, bool needShowInListAfterClose, bool needDropBuffIconAfterClose)
    {
        // In these two states nothing is on offer, so there is nothing to show.
        if (buff.isInactiveState || buff.isOfferCallbackState)
            return;
        show(BUY_BUFF_WINDOW_NAME, new()
        {
            ["buff"] = buff, ["needShowInListAfterClose"] = needShowInListAfterClose, ["needDropBuffIconAfterClose"] = needDropBuffIconAfterClose,
        });
    }

    public void openBuffListWindow(string? kind = null) =>
        show(BUFF_LIST_WINDOW_NAME, kind is null ? null : new() { ["accentOnBuffType"] = kind });

    public void closeAllBuffWindows()
    {
        GameContext.windowsManager.closeAllOfType(BUY_BUFF_WINDOW_NAME);
        GameContext.windowsManager.closeAllOfType(BUFF_LIST_WINDOW_NAME);
    }

    public void showBuffInBuffList(ItemMeta item)
    {
        // Closed first, so that the message and the list it leads to don't open over the barn.
        GameContext.windowsManager.closeAllOfType(StorageManager.STORAGE_WINDOW_NAME);
        MessageBoxUtil.showMessage(
            StringHelper.Format(GameContext.text["buffActivate"], getBuffTypeAndEffect(item)), GameContext.text["btnOk"], () => openBuffListWindow(item.buffType));
    }

    private static void show(string window, ParametersCollection? parameters) => GameContext.windowsManager.windowProvider.showWindow(window, parameters);

    // ---- putting one to use ----

    /// <summary>On somebody else's farm the player is told that it waits for him at home.</summary>
    public static bool canUseHere()
    {
        // No owner at all counts as home. Only an owner known not to be the player makes it a
        // visit.
        bool isHome = GameContext.gameManager.userManager.sceneOwner is not { isPlayer: false };
        if (!isHome)
            GameContext.uiContext.showSingleNotification(GameContext.text["buffsWorkAtHome"]);
        return isHome;
    }

    public void tryBuffActivate(ItemMeta item)
    {
        if (!canUseHere())
            return;
        // The order matters: getCanProlong can also be true for a buff that isn't active, and
        // buffAddTime would refuse that one.
        if (getCanActivate(item))
            buffActivate(item);
        else if (getCanProlong(item))
            buffAddTime(item);
        else
        {
            MessageBoxUtil.showMessage(StringHelper.Format(
                GameContext.text["buffStillActive"], getBuffTypeAndEffect(item), recordOf(item)?.buffMeta is { } current ? getBuffTypeAndEffect(current) : ""));
        }
    }

    /// <summary>
    /// Checks the kind only. Whether another buff of it is active is asked in tryBuffActivate, so
    /// callers from elsewhere have to ask for themselves.
    /// </summary>
    public void buffActivate(ItemMeta item) => send(Command.BUFF_ACTIVATE, ITEM, item.itemName, isKind(item.buffType), "cantBuffActivate");
    public void buffAddTime(ItemMeta item) => send(Command.BUFF_ADD_TIME, ITEM, item.itemName, canAddTime(item), "cantBuffAddTime");
    public void buffRunOffer(ItemMeta item) => send(Command.BUFF_RUN_OFFER, KIND, item.buffType, canOffer(item.buffType), "cantBuffRunOffer");

    public void buffTick(BuffItemBase buff)
    {
        // Queued with the buff as its object, not the manager, because processLocalBuffTick takes
        // the record from action.target.
        if (isKind(buff.buffMeta?.buffType))
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(Command.BUFF_TICK, new() { [KIND] = buff.buffMeta!.buffType }, buff);
    }

    private void send(string command, string parameter, string? value, bool isAllowed, string refusal)
    {
        if (isAllowed)
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, new() { [parameter] = value }, this);
        else
            GameContext.uiContext.showErrorMessage(GameContext.text[refusal]);
    }

    private bool canAddTime(ItemMeta item) => isKind(item.buffType) && recordOf(item) is { isActiveState: true };
    /// <summary>
    /// Asked before queueing and again when the command runs. An offer is made only to an inactive
    /// kind, so one that is offered, active or completed isn't offered anew.
    /// </summary>
    private bool canOffer(string? kind) => isKind(kind) && buffItems.GetValueOrDefault(kind!) is { isInactiveState: true } && isLevelEnough(typeOf(kind));

    /// <summary>
    /// True when no such command of this manager is waiting, so a second click doesn't count while
    /// the first is queued. The tick isn't among them, being queued with its buff.
    /// </summary>
    public bool objectActionStatus(ActionsQueue queue, string commandName) => commandName is Command.BUFF_RUN_OFFER or Command.BUFF_ACTIVATE or Command.BUFF_ADD_TIME
        ? queue.getQuantityCmdCountWithObject(this, commandName) == 0
        : throw new ArgumentException("Unknown command: " + commandName);

    // ---- the commands here ----

    public void processLocalBuffRunOffer(GameAction action)
    {
        string kind = action.urlVars[KIND] ?? "";
        // Step 0 marks the first offer, and the item offered is the second entry of the kind's
        // list.
        if (canOffer(kind))
            change(action, kind, BuffItemBase.BUFF_STATE_OFFERED, BuffRules.seconds(typeOf(kind)!.offerWaitTime), 0, typeOf(kind)!.buffItems[OFFERED].asText());
        else
            action.skip();
    }

    public void processLocalBuffTick(GameAction action)
    {
        string kind = action.urlVars[KIND] ?? "";
        // Needs the record itself as target, with a meta to work from, and a kind that is known
        // and has a record, as change() looks it up by name.
        if (action.target is not BuffItemBase { buffMeta: { } item } buff || !isKind(kind) || !buffItems.ContainsKey(kind))
        {
            action.skip();
            return;
        }
        var next = buff.getLocalParamsOnTick(item);
        // The time was put in as an int and must be taken out as one: unboxing it straight to long
        // would throw. It widens to long in the call.
        change(action, kind, (string)next["state"]!, (int)next["buffStateTime"]!, (int)next["offerCallbackStep"]!, (string)next["buffItemName"]!);
    }

    public void processLocalBuffActivate(GameAction action)
    {
        // Asked again here, as the item may have been used up while the command waited.
        if (takes(action) is not { } item || !isKind(item.buffType))
        {
            action.skip();
            return;
        }
        putToUse(action, item, BuffRules.seconds(item.timeActivation));
        action.events.Add(new TaskEvent("activate_buff", ""));
        showBuffInBuffList(item);
    }

    public void processLocalBuffAddTime(GameAction action)
    {
        if (takes(action) is not { } item || !canAddTime(item))
        {
            action.skip();
            return;
        }
        // The rest of the time is read before change() overwrites it. With 600 seconds left and an
        // item of 3600 the buff runs 4200 from now.
        putToUse(action, item, recordOf(item)!.getTimeToFinish + BuffRules.seconds(item.timeActivation));
        showBuffInBuffList(item);
    }

    /// <summary>Nothing begins to work that isn't there to be used up.</summary>
    private static ItemMeta? takes(GameAction action) =>
        ObjectManager.getMetaByName(action.urlVars[ITEM]) is { } item && GameContext.gameManager.storageManager.getItemQuantity(item.id) > 0 ? item : null;

    private void putToUse(GameAction action, ItemMeta item, long seconds)
    {
        // An active buff has no offer step. The state is changed before the item's drops for this
        // change are worked out.
        change(action, item.buffType!, BuffItemBase.BUFF_STATE_ACTIVE, seconds, BuffRules.NO_STEP, item.itemName);
        GameContext.gameManager.rewardManager.processActionRewards(item, item.dropRoot(), BuffRules.CHANGE_STATE, action);
    }

    /// <summary>
    /// The seconds are a span from now and not a moment: loadFromLocalChangeState adds the server's
    /// time. The kind must have a record, or the lookup fails.
    /// </summary>
    private void change(GameAction action, string kind, string state, long seconds, int step, string item)
    {
        var parameters = action.urlVars;
        parameters[KIND] = kind;
        // Written without regard to the player's language, since the record reads it back in the
        // same way.
        parameters["buffStateTime"] = seconds.ToString(CultureInfo.InvariantCulture);
        parameters["buffState"] = state;
        parameters["offerCallbackStep"] = step.ToString(CultureInfo.InvariantCulture);
        parameters[ITEM] = item;
        buffItems[kind].loadFromLocalChangeState(parameters);
        // Comes last, so that whoever works out limits and speeds anew finds the record already
        // changed.
        whenChanged();
    }

    /// <summary>Limits and speeds are others now.</summary>
    protected virtual void whenChanged()
    {
    }
}
