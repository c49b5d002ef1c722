using engine.core.ui.controls;

namespace engine.core.managers.buffs;

/// <summary>
/// What the player knows of one kind of buff: whether it is offered, at work or over, and until when. There is one for each
/// kind as long as the program runs; answers of the server fill it anew.
/// </summary>
public abstract class BuffItemBase : BuffleItemBase, IQueuedActionObject
{
    // Kinds that other games know, and that change nothing here.
    public const string WORLD_ENERGY_MAX_BUFF = "world_energy_max_buff";
    public const string ALLIANCE_ENERGY_MAX_BUFF = "alliance_energy_max_buff";
    public const string ARENA_ENERGY_MAX_BUFF = "arena_energy_max_buff";

    /// <summary>The most offers that lie about the map until the program ends.</summary>
    public const int MAX_SESSION_BUFFS_DROPS = 2;

    private readonly EntityTick _buffStateTimeFinish;

    protected BuffItemBase(string buffTypeName)
    {
        this.buffTypeName = buffTypeName;
        buffMeta = ObjectManager.getMetaByName(buffTypeName);
        _buffStateTimeFinish = new EntityTick(onTick, "BuffItemBase_" + buffTypeName, -1) { goesOnVisits = true };
        resetData();
    }

    private static BuffManager manager => GameContext.gameManager.buffManager!;
    private static SessionDrops session => GameRoot.single<SessionDrops>();

    /// <summary>Offers that have appeared on the map since the program began, of all kinds.</summary>
    protected static int _currentSessionCount { get => session.count; set => session.count = value; }

    /// <summary>This kind has had its offer on the map.</summary>
    public bool hasBeenOffered => _triggerItemDropped;
    protected bool _triggerItemDropped { get; set; }

    /// <summary>What is offered or at work; the kind itself while nothing is.</summary>
    public string buffItemName { get; private set; } = "";

    /// <summary>0 for the first offer, one more for each that follows.</summary>
    public int offerCallbackStep { get; private set; } = BuffRules.NO_STEP;
    public string buffState { get; private set; } = BUFF_STATE_INACTIVE;
    public string buffTypeName { get; }
    public ItemMeta? buffMeta { get; private set; }

    public ItemMeta? typeMeta => ObjectManager.getMetaByName(buffTypeName);
    public string typeDescription => typeMeta?.description ?? "";
    public string typeDescriptionText => typeMeta?.descriptionText ?? "";
    public string description => buffMeta?.description ?? "";
    public string descriptionText => buffMeta?.descriptionText ?? "";
    public string effectText => buffMeta?.effectText ?? "";
    public float effect => buffMeta?.effect ?? 0;
    public long getTimeToFinish => _buffStateTimeFinish.evalSecondsToFinish;

    /// <summary>Counts down in a text field, which shows nothing more at the end.</summary>
    public void showTimeLeft(ITextFieldZephObject field, Action? onEnd = null, string format = "{0}") =>
        CountDown.start(field, _buffStateTimeFinish, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, format, onEnd ?? (() => field.text = ""));

    public string getIconPath => ResourcePaths.getItemUrl(buffMeta?.iconName, "BuffgetIconPath");

    public bool isInactiveState => buffState == BUFF_STATE_INACTIVE;
    public bool isOfferedState => buffState == BUFF_STATE_OFFERED;
    public bool isOfferCallbackState => buffState == BUFF_STATE_OFFER_CALLBACK;
    public bool isActiveState => buffState == BUFF_STATE_ACTIVE;
    public bool isCompletedState => buffState == BUFF_STATE_COMPLETED;

    /// <summary>Until its time is over. Where nobody sells any, that time means nothing to the player.</summary>
    public bool isForSale => (isOfferedState || isCompletedState) && manager.isSold;

    public ItemMeta? getBuffMetaByNum(int number) =>
        number < (buffMeta?.buffItems.count ?? 0) ? ObjectManager.getMetaByName(buffMeta!.buffItems[number].asText()) : null;

    public void resetData()
    {
        buffState = BUFF_STATE_INACTIVE;
        buffItemName = buffTypeName;
        offerCallbackStep = BuffRules.NO_STEP;
        _buffStateTimeFinish.reset();
    }

    public void loadData(Json record)
    {
        buffState = record.getText(BUFF_STATE_ATTR);
        buffItemName = record.getText(ITEM_NAME_ATTR);
        offerCallbackStep = record.getInt(OFFER_CALLBACK_STEP_ATTR);
        buffMeta = ObjectManager.getMetaByName(buffItemName);
        if (record.getLong(BUFF_STATE_TIME_FINISH_ATTR) < 1)
            _buffStateTimeFinish.reset();
        else
            _buffStateTimeFinish.createTickFromServerTime(record[BUFF_STATE_TIME_FINISH_ATTR], 0, withForceUpdateTick: true);
    }

    /// <summary>Takes over what a command has worked out here.</summary>
    public void loadFromLocalChangeState(URLVariables parameters)
    {
        long until = (long)decimal.Parse(parameters["buffStateTime"]!, CultureInfo.InvariantCulture) + TimeManager.instance.currentServerTimeInMilliseconds() / 1000;
        loadData(Json.obj(
            (BUFF_STATE_ATTR, parameters["buffState"]), (ITEM_NAME_ATTR, parameters["buffItemName"]),
            (OFFER_CALLBACK_STEP_ATTR, NumberHelper.IntParse(parameters["offerCallbackStep"]!)), (BUFF_STATE_TIME_FINISH_ATTR, until)));
        if (isActiveState || isOfferedState || isCompletedState)
            UIContext.currentTopHUD?.showBuffsNotificationIcon();
    }

    /// <summary>What follows now that the time of this state is over.</summary>
    public ParametersCollection getLocalParamsOnTick(ItemMeta? item)
    {
        var change = BuffRules.next(GameContext.dynamicConfig.BuffSettings, item, buffState, offerCallbackStep);
        if (!change.isKnown)
            GameContext.uiContext.showErrorMessage("unknown buff newState: " + change.state);
        return new()
        {
            ["state"] = change.state, ["offerCallbackStep"] = change.step, ["buffStateTime"] = (int)change.seconds, ["buffItemName"] = buffItemName,
        };
    }

    private void onTick()
    {
        if (!isInactiveState)
            manager.buffTick(this);
    }

    public abstract void dropBuffIconFromAvatar();
    public abstract void dropBuffIconFromObject(int objectId);
    public abstract void dropBuffIconToBuffPanel();

    private sealed class SessionDrops
    {
        public int count { get; set; }
    }
}
