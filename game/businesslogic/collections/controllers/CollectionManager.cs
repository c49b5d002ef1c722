/*
 * Lists the collections a player may see, tells whether one is complete, and hands it in for its
 * rewards. Handing in has two steps: exchangeCollection or completeFirCollection tests the
 * collection and queues a command, then processLocal tests it again and applies costs and rewards
 * to the action. The two kinds share this path and differ in the test they pass in: one looks for
 * the items in storage, the other for their unlocks. The window and the HUD button also depend on
 * a required level, read from settings that an A/B test may replace.
 */
using larkmoor.configs;

namespace larkmoor.businesslogic.collections.controllers;

/// <summary>
/// The collections and what belongs to them. Whether one is complete is asked of the barn each time; nothing is kept here.
/// </summary>
public sealed class CollectionManager
{
    public const string COLLECTION_ID_PARAM_NAME = "collection_id";
    public const string QUANTITY_PARAM_NAME = "quantity";

    private const string COMPLETE = "complete";
    private const string COMPLETE_REWARDS = "complete_rewards";
    private const string VISUAL_PARAMETERS = "completeVisualParams";

    public CollectionManager()
    {
        // Throws if the current root already holds a manager. The constructor does not register
        // the new object itself, so instances should be reached through the instance property.
        if (GameRoot.current.find<CollectionManager>() is { } existing)
            throw new InvalidOperationException(
                $"Unable to create more than one instance of CollectionManager. Use {existing} property instead of creating new instance of class.");
    }

    public static CollectionManager instance => GameRoot.single<CollectionManager>();

    private static RewardManager rewards => GameContext.gameManager.rewardManager;
    private static LarkmoorDynamicConfig config => LarkmoorDynamicConfig.instance;

    // ---- what there is ----

    /// <summary>Those that the player may see, in the order in which they are shown.</summary>
    public List<int> collections => [.. config.collectionItems.Select(id => id.asInt()).Where(isForPlayer)];

    /// <summary>
    /// The items of a collection are the costs, that is the negative rewards, under "complete" in
    /// its drop data. A cost whose item fails the show-if test is left out, and so is not needed
    /// for completeness either. Each cost is expected to have a meta.
    /// </summary>
    public List<int> collectionItems(int collectionId) =>
    [
        .. rewards.collectAllRequirements(ObjectManager.getMetaById(collectionId).dropRoot(), COMPLETE).getNegativeRewardsArray()
            .Select(cost => cost.meta!).Where(GameContext.gameShopUtils.getShowIfResult).Select(item => item.id),
    ];

    /// <summary>What the player gets for a whole one.</summary>
    public IReadOnlyList<RewardItem> rewardsOf(int collectionId) =>
        rewards.collectAllRequirements(ObjectManager.getMetaById(collectionId).dropRoot(), COMPLETE_REWARDS).getPositiveRewardsArray();

    /// <summary>
    /// At least one of each item must be in storage: amounts of 2, 1 and 0 do not make a whole.
    /// </summary>
    public bool canComplete(int collectionId) => isWhole(collectionId, id => GameContext.gameManager.storageManager.getItemQuantity(id) >= 1);

    /// <summary>The park's collections are of things that one learns to make.</summary>
    public bool canCompleteFirCollection(int collectionId) => isWhole(collectionId, id => GameContext.gameManager.unlocksManager.hasUnlock(id));

    /// <summary>
    /// isCollection is tested first, so the items of any other object are not looked up. TrueForAll
    /// is true for an empty list, so a collection without visible items counts as whole.
    /// </summary>
    private bool isWhole(int collectionId, Func<int, bool> has) => ObjectManager.getMetaById(collectionId).isCollection && collectionItems(collectionId).TrueForAll(id => has(id));

    /// <summary>
    /// An id without a meta is dropped, as is an item that is disabled on the network or fails its
    /// show-if test.
    /// </summary>
    private static bool isForPlayer(int id) =>
        ObjectManager.getMetaById(id) is { } item && !SocialNetworksHelper.isDisabledOnNetworks(item.disabledOnNetworks) && GameContext.gameShopUtils.getShowIfResult(item);

    // ---- handing one in ----

    public void exchangeCollection(int collectionId, Dictionary<string, object>? clientParams, int quantity) =>
        handIn(LarkmoorCommand.EXCHANGE_COLLECTION, canComplete(collectionId), collectionId, clientParams, quantity);

    public void completeFirCollection(int collectionId, Dictionary<string, object>? clientParams, int quantity) =>
        handIn(LarkmoorCommand.COMPLETE_FIR_COLLECTION, canCompleteFirCollection(collectionId), collectionId, clientParams, quantity);

    public void processLocalExchangeCollection(GameAction action) => processLocal(action, canComplete);

    /// <summary>
    /// Besides the unlocks, this needs the trophy to be still missing. Once the item named by
    /// rewardItem is unlocked, a further action is skipped in processLocal.
    /// </summary>
    public void processLocalExchangeFirCollection(GameAction action) => processLocal(action, id => canCompleteFirCollection(id) && !hasTrophy(id));

    /// <summary>The park's collections stay with the player, so that each of them pays only once.</summary>
    private static bool hasTrophy(int collectionId) =>
        ObjectManager.getMetaByName(ObjectManager.getMetaById(collectionId).rewardItem) is { } trophy && GameContext.gameManager.unlocksManager.hasUnlock(trophy.id);

    /// <summary>
    /// The caller has already worked out isWhole. If it is false the player gets a message and
    /// nothing is queued.
    /// </summary>
    private static void handIn(string command, bool isWhole, int collectionId, Dictionary<string, object>? clientParams, int quantity)
    {
        if (!isWhole)
        {
            MessageBoxUtil.showMessage(GameContext.text["you_have_no_full_collection"], GameContext.text["btnOk"]);
            return;
        }
        // Numbers travel as text under the two public parameter names, and processLocal parses
        // them back, so both sides must use the same keys. The client parameters go beside them
        // and may carry the visual data.
        var parameters = new URLVariables { [COLLECTION_ID_PARAM_NAME] = $"{collectionId}", [QUANTITY_PARAM_NAME] = $"{quantity}" };
        GameActionProcessor.instance.actionsQueue.enqueueAction(command, parameters, clientParams: clientParams);
    }

    private static void processLocal(GameAction action, Func<int, bool> isWhole)
    {
        int id = NumberHelper.IntParse(action.urlVars[COLLECTION_ID_PARAM_NAME]!), quantity = NumberHelper.IntParse(action.urlVars[QUANTITY_PARAM_NAME]!);
        // Tested again because storage or unlocks may have changed while the action was queued. A
        // quantity of zero or less, or a collection no longer whole, skips the action before any
        // cost is taken.
        if (quantity <= 0 || !isWhole(id))
        {
            action.skip();
            return;
        }
        var collection = ObjectManager.getMetaById(id);
        // Applies the same "complete" branch from which collectionItems reads the needed items,
        // and then the rewards.
        rewards.processActionRewards(collection, collection.dropRoot(), COMPLETE, action);
        rewards.processActionRewards(collection, collection.dropRoot(), COMPLETE_REWARDS, action);
        // Costs and gains each say what has happened. It has happened once.
        action.events.RemoveAt(action.events.Count - 1);
        // The visual data is optional. Without it the rewards keep the drop parameters they have.
        if (action.clientParams.GetValueOrDefault(VISUAL_PARAMETERS) is not IReadOnlyDictionary<string, object> flights)
            return;
        foreach (var reward in action.rewards)
        {
            // Flights are keyed by the item id as text, so a reward with id 57 looks under "57". A
            // reward without an entry is left alone, and an entry of another type gives fresh
            // DropParams.
            if (flights.TryGetValue($"{reward.meta?.id}", out object? flight))
                reward.dropParams = flight as DropParams ?? new();
        }
    }

    // ---- who may see them ----

    /// <summary>Asked each time: the HUD looks before the server has told the player's variant.</summary>
    public Json abtestCollectionsConfig =>
        GameContext.gameManager.abtestManager?.abtestCollectionsWrap(config.CollectionsSettings) ?? config.CollectionsSettings;

    /// <summary>
    /// Goes through abtestCollectionsConfig at each read, so the level may change once a variant
    /// applies. Without an A/B manager, or if its wrap gives null, the plain settings decide.
    /// </summary>
    public int requiredLevel => abtestCollectionsConfig.getInt("required_level");

    /// <summary>
    /// The bound is inclusive: with a required level of 5, a player at 5 passes and one at 4 does
    /// not.
    /// </summary>
    public bool isEnoughLevel => GameContext.gameManager.userManager.player.level >= requiredLevel;

    public void showCollectionWindow()
    {
        if (isEnoughLevel)
            LarkmoorWindowProvider.instance.showWindow(LarkmoorWindowProvider.CollectionsWindow);
        else
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(StringHelper.Format(GameContext.text["not_enough_level"], $"{requiredLevel}"));
    }
}
