using engine.core.rules.craft;

namespace larkmoor.businesslogic.factory.models;

/// <summary>
/// A place in the line of a factory with its product. The factory's window shows free places and offers in the same row; they are
/// told by ids below 0.
/// </summary>
public sealed class FactorySlotItem : GameItemIconBaseDataEntity, ICraftSlot
{
    public const string TICKER_PREFIX = "factory_item_";
    public const string TICKER_TO_REMOVE_PREFIX = "factory_item_to_remove_";
    public const string CRAFT_ITEM_TIME_INFO = "t";
    public const string CRAFT_ITEM_QUANTITY_INFO = "q";
    public const string CRAFT_ITEM_FINISHED_FLAG = "f";
    public const string CRAFT_ITEM_ID_INFO = "id";

    // Places that only the window has.
    public const int FREE = -1;
    public const int IMPROVE = -2;
    public const int PLACEHOLDER = -3;
    public const int VIDEO = -4;

    private readonly int _tickerID;
    private int _lastPlace = -1;
    private int _quantity;
    private bool _finished;

    public FactorySlotItem()
    {
    }

    /// <param name="factory">Whose line it is.</param>
    /// <param name="tickerID">No other place of the factory has it, ever; or one of the ids below 0.</param>
    public FactorySlotItem(FactoryBase factory, int tickerID)
    {
        this.factory = factory;
        _tickerID = tickerID;
        if (tickerID >= 0)
            ticker = new EntityTick(onTick, $"{TICKER_PREFIX}{factory.objectDBID}_{tickerID}", -1);
    }

    /// <summary>A free place that the player has for a while.</summary>
    /// <param name="removeTime">Its end, in seconds of the server.</param>
    public FactorySlotItem(FactoryBase factory, int tickerID, long removeTime) : this(factory, tickerID)
    {
        this.removeTime = removeTime;
        tickerToRemove = new EntityTick(onTickToRemove, $"{TICKER_TO_REMOVE_PREFIX}{factory.objectDBID}_{removeTime}", -1);
        tickerToRemove.createTickFromServerTime(removeTime, 0, true);
    }

    private FactorySlotItem(int tickerID) => _tickerID = tickerID;

    public static FactorySlotItem createEmptyForUI() => new(PLACEHOLDER);

    public FactoryBase? factory { get; }
    public EntityTick? ticker { get; }
    public EntityTick? tickerToRemove { get; }
    public long removeTime { get; } = -1;

    /// <summary>As the server tells it, or as a new one begins. What is due by now waits until the whole line is there.</summary>
    public void loadItemInfo(Json info)
    {
        itemMeta = ObjectManager.getMetaById(info.getInt(CRAFT_ITEM_ID_INFO));
        _quantity = info.getInt(CRAFT_ITEM_QUANTITY_INFO);
        _finished = info.getBool(CRAFT_ITEM_FINISHED_FLAG, _finished);
        ticker?.follow(info[CRAFT_ITEM_TIME_INFO], 0, withForceUpdateTick: false);
    }

    /// <summary>
    /// Each answer of the server makes all slots anew. Whoever holds one for longer, such as a game that is played for its product, finds
    /// here the one that has taken its place: the same product at the same place of the same workshop. None when that is gone.
    /// </summary>
    public FactorySlotItem? current => factory is not { } workshop || workshop.items.Contains(this) ? this
        : (GameContext.world.objects.getById(workshop.objectDBID) as FactoryBase)?.items.ElementAtOrDefault(_lastPlace) is { } heir && heir.itemMeta?.id == itemMeta?.id ? heir : null;

    // ---- what it is ----

    /// <summary>The next loaf that moves up isn't the one that was taken, also when it is of the same kind.</summary>
    public override bool isSameThing(GameItemIconBaseDataEntity former) => base.isSameThing(former) && former is FactorySlotItem slot && slot.state == state;

    public FactorySlotState state => _tickerID switch
    {
        PLACEHOLDER => FactorySlotState.STATE_UI_EMPTY,
        IMPROVE => FactorySlotState.STATE_UI_IMPROVE,
        _ when ticker is { isUndefined: false } => FactorySlotState.STATE_CRAFTING,
        _ => _finished ? FactorySlotState.STATE_COMPLETED : FactorySlotState.STATE_QUEUE,
    };

    public bool isFinished => state == FactorySlotState.STATE_COMPLETED;
    public bool isCrafting => state == FactorySlotState.STATE_CRAFTING;
    public bool isWait => state == FactorySlotState.STATE_QUEUE;
    public bool isImproveButton => _tickerID == IMPROVE;
    public bool isEmptyForUI => _tickerID == PLACEHOLDER;
    public bool isEmpty => _tickerID == FREE;
    public bool isEmptyVideo => _tickerID == VIDEO;
    public bool isTimeLimitedSlot => tickerToRemove is { isUndefined: false };

    public Recipe recipe => factory!.recipeOf(itemMeta!);

    /// <summary>How much is collected. What is written is how often the recipe is made.</summary>
    public int quantity { get => WorkshopRules.quantity(FarmFacts.instance, factory!.meta, this); set => _quantity = value; }

    public bool allowSpeedUp => recipe.allowsSpeedUp;
    public bool allowRemoveFromQueue => recipe.allowsRemoval;

    /// <summary>Whole seconds until it is done.</summary>
    public long finishStatusTime => (ticker?.evalMillisecondsToFinish ?? 0) / 1000;

    // ---- as the rules of the line see it ----

    int ICraftSlot.times { get => _quantity; set => _quantity = value; }
    bool ICraftSlot.isFinished { get => _finished; set => _finished = value; }
    long? ICraftSlot.deadline
    {
        get => ticker is { isUndefined: false } ? ticker.milliseconds : null;
        set
        {
            if (value is { } moment)
                ticker!.updateTick(moment, withForceUpdateTick: false);
            else
                ticker!.reset();
        }
    }

    // ---- its time ----

    /// <summary>It is done at once.</summary>
    public void finish()
    {
        ticker?.reset();
        _finished = true;
        onTick();
    }

    public void onTick()
    {
        factory?.refreshCraftDataQueue();
        GameContext.windowsManager?.refreshOpened();
    }

    public void onTickToRemove()
    {
        tickerToRemove?.reset();
        factory?.removeTimeLimitedSlot(removeTime);
    }

    /// <summary>It is no longer in the line, and nothing is due.</summary>
    /// <param name="place">Where another one takes over.</param>
    public void leave(int place = -1)
    {
        ticker?.reset();
        _lastPlace = place;
    }
}
