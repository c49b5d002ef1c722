/*
 * Runs research as a workshop whose line holds a single item, with its own commands for creating,
 * collecting and shortening by film. A request is checked and queued first, and the matching
 * processLocal method changes the line when the command is applied. The topics come from all build
 * steps together, less the one on the desk and those that ResearchRules rules out. Some members
 * hide those of the base instead of overriding them, so the type of the reference decides which
 * recipe list a caller gets.
 */
using engine.core.rules.craft;
using larkmoor.businesslogic.draftsman.models;
using larkmoor.businesslogic.draftsman.views;
using larkmoor.businesslogic.factory.models;
using larkmoor.utils;

namespace larkmoor.gameobjects.objects;

/// <summary>
/// A house in which somebody finds out one thing at a time. What he has found out opens other things for good; each step that
/// the house is built up to gives him more to think about.
/// </summary>
public class FactoryDraftsman(int typeId) : FactoryBase(typeId)
{
    private const string FILM = "speed_up_draftsman";

    /// <summary>Seconds that a film is worth.</summary>
    private const int FILM_TIME = 1800;

    /// <summary>From here on a level is only for things that nobody reaches.</summary>
    private const int UNREACHABLE_LEVEL = 999;

    /// <summary>
    /// Hides the rows of the base class. The rows are handed a house of the base type, hence the
    /// cast in the last one; for another kind of workshop that row does nothing.
    /// </summary>
    public static readonly new CommandRow[] commands =
    [
        deed(LarkmoorCommand.DRAFTSMAN_CREATE_PRODUCT, (house, action) => house.processLocalCreateProduct(action)),
        deed(LarkmoorCommand.DRAFTSMAN_COLLECT_PRODUCT, (house, action) => house.processLocalCollectProduct(action)),
        deed(LarkmoorCommand.DRAFTSMAN_SPEED_UP_BY_VIDEO, (house, action) => (house as FactoryDraftsman)?.processLocalDraftsmanSpeedUpByVideo(action), staysOnStop: true), // the film was seen
    ];

    public override string openingWindowName => LarkmoorWindowProvider.FactoryDraftsmanWindow;
    public override int currentBuildStep => meta.currentBuildStep;
    public override int finalBuildStep => meta.finalBuildStep;
    public bool isFinalBuildStep => currentBuildStep >= finalBuildStep;

    /// <summary>Who works here says so himself.</summary>
    private static void say(string text) =>
        GameContext.windowsManager?.windowProvider.showCharacterDialogWindow(LarkmoorCharactersHelper.TED_CHARACTER_ID, GameContext.text[text]);

    // ---- what is on his desk ----

    public override int maxCraftLineSize => 1;
    /// <summary>
    /// Neither free places nor offers are added, so the row has one entry or none.
    /// </summary>
    public override List<FactorySlotItem> factoryQueueItems => [.. items];
    public FactorySlotItem? singleItem => items.FirstOrDefault();
    public bool isSlotFinished => singleItem?.isFinished == true;
    public bool isSlotCrafting => singleItem?.isCrafting == true;

    /// <summary>Milliseconds; -1 when there is nothing.</summary>
    public long slotCraftableTime => singleItem is { itemMeta: { } item } ? getCraftableTime(item) : -1;

    // ---- what there is to find out ----

    public static List<string> getAllStepsProduceItems(int draftsmanId) => [.. ResearchRules.names(ObjectManager.getMetaById(draftsmanId))];

    /// <summary>
    /// Takes the names of all steps, whatever step the house has reached; getRequiredFactoryLevel
    /// tells which step an item belongs to.
    /// </summary>
    public List<ItemMeta> factoryCraftItemsAllStep =>
        [.. getAllStepsProduceItems(typeId).Select(name => ObjectManager.getMetaByName(name)).OfType<ItemMeta>().Where(isCraftItemAvailable)];

    /// <summary>
    /// The item on the desk is left out even when it is finished, until it has been collected.
    /// </summary>
    public bool isCraftItemAvailable(ItemMeta item) => singleItem?.itemMeta?.id != item.id && ResearchRules.isAvailable(farm, item);

    /// <summary>The step that first lists an item; -1 when none does.</summary>
    public int getRequiredFactoryLevel(string name)
    {
        // Steps count from 1 and their keys are the numbers as text. An item listed under both 2
        // and 3 gives 2, because the search goes upwards and stops at the first hit.
        for (int step = 1; step <= meta.allStepsCraftItems.count; step++)
        {
            if (meta.allStepsCraftItems[$"{step}"].Any(listed => listed.asText() == name))
                return step;
        }
        return -1;
    }

    /// <summary>All that the player's level allows, and the first thing above it.</summary>
    public new List<DraftsmanFactoryBaseRecipeData> factoryCraftItemsData
    {
        get
        {
            // This property hides the base one, so code that holds the house as a FactoryBase
            // still reads the base list.
            var known = factoryCraftItemsAllStep;
            known.Sort(sortFactoryRecipeHelper);
            return getItemsDataArray(known);
        }
    }

    /// <summary>
    /// Expects the items in ascending order of level, as sortFactoryRecipeHelper leaves them,
    /// because only the first one above the player is let through.
    /// </summary>
    public new List<DraftsmanFactoryBaseRecipeData> getItemsDataArray(List<ItemMeta> sorted)
    {
        bool knowsTheGame = GameContext.gameManager.tutorManager.isCompletedBaseTutor;
        int above = 0;
        var shown = new List<DraftsmanFactoryBaseRecipeData>();
        foreach (var item in sorted)
        {
            int level = GameContext.gameShopUtils.correctActiveEventLevel(item);
            bool isAbove = item.requiredLevel != 0 && farm.level < level;
            // At level 5, items of levels 3, 7, 7 and 9 give the 3 and the first 7 only; the base
            // class would show both 7s. Until the base tutorial is completed nothing above the
            // player's level appears. A required level of 0 is never treated as above.
            if (!isAbove || (above == 0 && knowsTheGame && item.requiredLevel < UNREACHABLE_LEVEL))
                shown.Add(new(this, item, getRewardsByCraftItem(item), getIngredientByCraftItem(item), getCraftableTime(item), level));
            // Items beyond reach are not counted, so they cannot use up the one place for a coming
            // item.
            if (isAbove && item.requiredLevel < UNREACHABLE_LEVEL)
                above++;
        }
        return shown;
    }

    // ---- finding out ----

    /// <param name="flights">One for each ingredient in view.</param>
    public override void startCreateProduct(ItemMeta product, List<DropParams> flights)
    {
        // A finished result that still lies on the desk blocks a new start as well, since any
        // entry in the line counts.
        if (items.Count > 0 || isItemLimitReached(product))
            say("cantStartTwoResearches");
        else if (isAffordable(product))
            enqueue(LarkmoorCommand.DRAFTSMAN_CREATE_PRODUCT, new Dictionary<string, object> { [DROP_PARAMS] = flights }, ("craftId", product.id), (QUANTITY, 1));
    }

    private bool isAffordable(ItemMeta product) => GameContext.gameShopUtils.isEnoughToBuy(product, get_craft_name, true);

    public override void processLocalCreateProduct(GameAction action)
    {
        // Checked again when the command is applied, because what the player owns may have changed
        // while it waited in the queue.
        if (ObjectManager.getMetaById(action.urlVars.getInt("craftId", -1)) is { } product && isAffordable(product))
            base.processLocalCreateProduct(action);
        else
            action.skip();
    }

    public override void collectProduct(FactorySlotItem slot, DropParams? visualParams)
    {
        // The line has one place, so the index is always 0.
        if (slot.isFinished)
            enqueue(LarkmoorCommand.DRAFTSMAN_COLLECT_PRODUCT, along(VISUAL_PARAMS, visualParams), ("collectIndex", 0));
    }

    // ---- hurrying ----

    public bool trySpeedUpSlot() => hurry(speedUpByPremium);
    public bool trySpeedUpSlotByVideo() => hurry(speedUpByVideo);

    /// <summary>
    /// True says only that there was an item to pass on; the chosen way may still decline, as
    /// speedUpByVideo does when nothing is being crafted.
    /// </summary>
    private bool hurry(Action<FactorySlotItem> way)
    {
        if (singleItem is not { } slot)
            return false;
        way(slot);
        return true;
    }

    public override void processLocalSpeedUpByPremium(GameAction action)
    {
        base.processLocalSpeedUpByPremium(action);
        // The base method may have skipped the action; then neither the window nor the character
        // may announce a result.
        if (action.shouldSkipRequest)
            return;
        (GameContext.windowsManager?.getOpenedWindowInstance(openingWindowName) as FactoryDraftsmanWindow)?.onCraftFinish();
        say("researchComplete");
    }

    public void speedUpByVideo(FactorySlotItem slot)
    {
        // Both conditions are tested before the film starts, so nobody watches one for an item
        // that is not in work.
        if (!slot.isCrafting || GameContext.gameManager.rewardedVideoManager is not { isAnyInterstitialAdvAvailable: true } films)
            return;
        films.viewInterstitialAd(FILM, false, () =>
        {
            // During the film an answer may have made the line anew.
            if (slot.current is { factory: FactoryDraftsman house } thought)
                house.enqueue(LarkmoorCommand.DRAFTSMAN_SPEED_UP_BY_VIDEO, ("itemIndex", house.items.IndexOf(thought)), ("time", FILM_TIME));
        });
    }

    public void processLocalDraftsmanSpeedUpByVideo(GameAction action)
    {
        // Seconds become negative milliseconds: a film's 1800 gives -1,800,000, which brings the
        // end half an hour nearer. A slot without a running timer is left alone.
        if (slotAt(action, "itemIndex") is { ticker: { isUndefined: false } ticker })
            ticker.appendToCurrentTick(-1000L * action.urlVars.getInt("time", -1));
    }

    // ---- a tap ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        // A finished result is collected straight from the map; in every other case, an empty desk
        // included, the window opens.
        if (singleItem is { isFinished: true } found)
            collectProduct(found, getTooltipVisualParams(false));
        else
            openWindow(parameters);
    }

    public override void completeBuild()
    {
        base.completeBuild();
        LarkmoorWindowProvider.instance.closeWindow(openingWindowName);
    }

    public override void openBuildWindow() =>
        LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.BuildingWindow, new() { ["target"] = this });
}
