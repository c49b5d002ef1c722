using engine.core.rules.craft;
using engine.core.xml;
using larkmoor.businesslogic.factory.models;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// A workshop: it makes products out of others, in a line that goes on by itself. What the player does to the line stands in the
/// files beside this one; the rules are those that the server follows, too.
/// </summary>
public partial class FactoryBase(int typeId) : WorkingBuilding(typeId), ICanProduce
{
    public const string CRAFT_INDICATOR = "craft_";
    public const string COLLECT_INDICATOR = "collect_";
    public const string IMPROVE_INDICATOR = WorkshopRules.IMPROVE_INDICATOR;
    public const string TIME_LIMITED_CRAFT_SLOTS = "tlcs";

    private const string CRAFT_LINE = "craft_line";

    private int _lastTickerID;

    /// <summary>The line. A product's place in it is what commands name.</summary>
    public List<FactorySlotItem> items { get; } = [];

    /// <summary>When the places end that the player has for a while, the last one first; in seconds of the server.</summary>
    public List<long> timeLimitedCraftSlots { get; private set; } = [];

    /// <summary>Places that the player has bought.</summary>
    public int improveState { get => extraIntData; set => extraIntData = value; }

    // ---- a tap ----

    public override string openingWindowName => "FactoryWindow";

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (factoryCraftItemsData.Count == 0 && !string.IsNullOrEmpty(meta.emptyFactoryDesc))
        {
            windows.showDidozoDialogWindow(GameContext.text[meta.emptyFactoryDesc]);
            return;
        }
        openWindow(parameters);
    }

    /// <param name="parameters">Of the tap: somebody may have been led here for one product.</param>
    protected void openWindow(ParametersCollection? parameters)
    {
        var asked = new ParametersCollection { ["target"] = this };
        if (parameters?.GetValueOrDefault("executedForClass") is { } wanted)
            asked["executedForClass"] = wanted;
        GameEventManager.instance.dispatchOpenWindow(new(openingWindowName, asked));
    }

    // ---- the line ----

    public override void loadObjectInfo(XmlElement element)
    {
        clearLine();
        if (element.attributes.find(CRAFT_LINE)?.value is { } line)
        {
            foreach (var info in Json.parse(line))
                addSlot(info);
        }
        timeLimitedCraftSlots = element.attributes.find(TIME_LIMITED_CRAFT_SLOTS)?.value is { Length: > 0 } ends
            ? [.. Json.parse(ends).Select(end => end.asLong()).OrderDescending()]
            : [];
        base.loadObjectInfo(element);
        if (items.Exists(slot => slot is { isCrafting: true, ticker.isEllapsed: true }))
            refreshCraftDataQueue();
    }

    /// <summary>No two places ever share the name of their timer.</summary>
    private void addSlot(Json info)
    {
        var slot = new FactorySlotItem(this, _lastTickerID++);
        items.Add(slot);
        slot.loadItemInfo(info);
    }

    private void removeSlot(FactorySlotItem slot)
    {
        slot.leave();
        items.Remove(slot);
        refreshCraftDataQueue();
    }

    private void clearLine()
    {
        for (int place = 0; place < items.Count; place++)
            items[place].leave(place);
        items.Clear();
    }

    public override void destroy(bool withLayerUpdate = true)
    {
        clearLine();
        base.destroy(withLayerUpdate);
    }

    /// <summary>What is due is done, and whoever waits may begin.</summary>
    public void refreshCraftDataQueue()
    {
        CraftLine.run(items, maxItemsInCraft, recipe => WorkshopRules.time(farm, recipe), GameRoot.current.clock.milliseconds);
        updateStatus();
    }

    // ---- places ----

    public int minQueueSize => meta.minQueue;
    public int maxItemsInCraft => meta.productsInCraft;
    public int timeLimitedQueueMaxSize => meta.timeLimitedQueueMaxSize;
    public virtual int maxCraftLineSize => WorkshopRules.lineSize(farm, meta, improveState, timeLimitedCraftSlots.Count);
    public bool canAddToCraft => items.Count < maxCraftLineSize;
    public bool hasSlotInProgress => items.Exists(slot => slot.isCrafting);

    /// <summary>A film pays for a place that stays for a while.</summary>
    public bool canAddTimeLimitedSlots =>
        timeLimitedCraftSlots.Count < timeLimitedQueueMaxSize && isInterstitialVideoEnable && defaultDropRoot.has(WorkshopRules.IMPROVE_BY_VIDEO);

    public bool canImprove => WorkshopRules.canImprove(farm, meta, improveState, timeLimitedCraftSlots.Count);
    public virtual string currentImproveCommand => WorkshopRules.improveKey(meta, improveState);
    public double getImproveCost => canImprove ? GameContext.gameShopUtils.getPremiumCurrencyCost(meta, currentImproveCommand) : 0;

    /// <summary>The line as its window shows it: the products, the free places, and offers of further ones.</summary>
    public virtual List<FactorySlotItem> factoryQueueItems
    {
        get
        {
            List<FactorySlotItem> row = [.. items];
            int size = maxCraftLineSize, lasting = size - timeLimitedCraftSlots.Count;
            while (row.Count < lasting)
                row.Add(new FactorySlotItem(this, FactorySlotItem.FREE));
            while (row.Count < size)
                row.Add(new FactorySlotItem(this, FactorySlotItem.FREE, timeLimitedCraftSlots[size - 1 - row.Count]));
            if (row.Count > size) // somebody who helped has left, and another place would be full at once
                return row;
            if (canAddTimeLimitedSlots)
                row.Add(new FactorySlotItem(this, FactorySlotItem.VIDEO));
            if (canImprove)
                row.Add(new FactorySlotItem(this, FactorySlotItem.IMPROVE));
            return row;
        }
    }
}
