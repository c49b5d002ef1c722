using engine.core.managers.inventory;
using engine.core.managers.payments;
using engine.core.rules.cycle;

namespace engine.core.rewardmanager;

/// <summary>
/// Costs and gains of commands. What a command costs and yields stands in drop tables; the rules read them, for us and
/// for the server alike. This class ties them to the command at hand and to what the player has.
/// </summary>
public abstract class RewardManager
{
    private static readonly Logger logger = Log.getLogger(LogTag.COMMANDS);

    private readonly IFarmFacts _farm = FarmFacts.instance;
    private readonly DropRules<RewardItem> _drops;
    private readonly Dictionary<string, GameResource> _resources = [];

    protected RewardManager()
    {
        _drops = new DropRules<RewardItem>(_farm, static item => new RewardItem((ItemMeta)item, transType: Reward.ITEM_ACTION));
        register(new(ResourceNames.GAME_COINS) { read = () => player.game_coins, add = (_, quantity) => player.game_coins += quantity });
        register(new(ResourceNames.EXPERIENCE) { read = () => player.exp, add = (_, quantity) => player.exp += quantity });
        register(new(ResourceNames.PREMIUM_CURRENCY) { read = () => player.premium, add = addPremium });
        register(new(ResourceNames.DAY_IN_GAME) { read = () => player.daysInGame });
        register(new(ResourceNames.UNION_LIKE) { read = () => player.unionScore, add = static (_, quantity) => addUnionScore(quantity) });
        register(new(ResourceNames.SEASON_PASS_POINTS)
        {
            read = () => player.seasonPassPoints,
            add = static (_, quantity) =>
            {
                GameContext.gameManager.seasonPassManager?.onAddSeasonPassPointsSuccess(quantity);
                player.seasonPassPoints += quantity;
            },
        });
        register(new(ResourceNames.LEVEL) { read = () => player.level, add = (_, quantity) => player.level += Math.Max(quantity, 0) });
    }

    private static GameUser player => GameContext.gameManager.userManager.player;

    /// <summary>The drop tables of an item's state, as the player's variant has them while variants are tested.</summary>
    public Json dropRootOf(ItemMeta meta, int state = 0) =>
        (GameContext.gameManager.abtestManager?.abtestObjectStatesWrap(meta) ?? meta.objectStates)[Math.Max(state, 0)]["drop"];

    /// <summary>What a member earns, his clan has earned.</summary>
    private static void addUnionScore(int quantity)
    {
        player.unionScore += quantity;
        if (GameContext.gameManager.unionManager?.playerUnion is { } clan)
            clan.totalScore += quantity;
    }

    /// <summary>Every gem is accounted for.</summary>
    private void addPremium(RewardItem reward, int quantity)
    {
        player.premium += quantity;
        if (quantity > 0)
            PayerManager.instance.addPremiumHashValue(quantity, reward.trackLabelStatsItem, reward.trackActionSource, reward.money, reward.transactionType);
        else
            PayerManager.instance.removePremiumHashValue(quantity, reward.trackLabelStatsItem, reward.trackActionSource);
    }

    // ---- costs and gains of a command ----

    /// <summary>Adds what a command costs and yields to its rewards, and throws when the player can't pay or may not.</summary>
    /// <param name="producedItem">The item whose command it is; quests hear of it.</param>
    public ResourceRequirements processActionRewards(
        ItemMeta? producedItem, Json root, string dropAction, GameAction gameAction, bool revert = false, int state = 0, DropParams? dropParams = null)
    {
        long multiplier = gameAction.urlVars["quantity"] is { } quantity ? NumberHelper.IntParse(quantity) : 1;
        var requirements = collectAllRequirements(
            root, dropAction, producedItem, multiplier, true, gameAction, revert, state, dropParams);
        if (producedItem != null)
            gameAction.events.Add(new TaskEvent(gameAction.name, producedItem.itemName, state, (int)multiplier));
        return requirements;
    }

    public ResourceRequirements processActionRewardsWithDefaultRoot(ItemMeta producedItem, string dropAction, GameAction gameAction) =>
        processActionRewards(producedItem, dropRootOf(producedItem), dropAction, gameAction);

    /// <summary>
    /// What a command costs and yields. With a command at hand shortages are thrown; without one they are part of the answer.
    /// </summary>
    public ResourceRequirements collectAllRequirements(
        Json root, string action, ItemMeta? producedItem = null, long multiplier = 1, bool includeRandom = false, GameAction? gameAction = null,
        bool revert = false, int state = 0, DropParams? dropParams = null)
    {
        var request = new DropRequest(root, action)
        {
            producer = producedItem,
            multiplier = multiplier,
            includeRandom = includeRandom,
            revert = revert,
            state = state,
            goldFactor = gameAction?.urlVars["premium_multiplier"] is { } factor ? NumberHelper.FloatParse(factor) : 1,
        };
        var found = Requirements<RewardItem>.of(_farm, _drops, request, gameAction?.rewards, dress(dropParams), gameAction != null);
        var errors = found.errors.ConvertAll(shortage => new ResourceError(shortage));
        var unlocker = found.unlocker == null ? null : errors.Find(error => error.unlockerName != null);
        if (gameAction != null && unlocker != null)
            throw unlocker;
        if (gameAction != null && errors.Count > 0)
            throw new ResourceMultipleError(errors);
        return new ResourceRequirements(found.rewards, errors, unlocker);
    }

    public List<RewardItem> getDropsBonusesRewards(
        ItemMeta? producedItem, Json root, string action, bool includeRandom = false, long multiplier = 1, bool withActionPreprocess = true,
        bool needMerge = true, List<RewardItem>? currentRewards = null, bool revert = false, int state = 0, DropParams? dropParams = null)
    {
        var request = new DropRequest(root, action)
        {
            producer = producedItem,
            multiplier = multiplier,
            includeRandom = includeRandom,
            revert = revert,
            state = state,
            resolveKey = withActionPreprocess,
            mergeCosts = needMerge,
        };
        return _drops.collect(request, currentRewards, dress(dropParams));
    }

    /// <summary>
    /// Draws the lists of an object's turn, in their order, and throws when the player can't pay. The object changes only
    /// after that. Those of <see cref="Outcome.collectAfter"/> are drawn when it has been replaced.
    /// </summary>
    public void processOutcome(Outcome outcome, GameAction gameAction)
    {
        if (outcome.refused != null)
            throw new ResourceError(outcome.refused);
        processLists(outcome.collect, gameAction);
    }

    public void processLists(IEnumerable<Collecting> lists, GameAction gameAction)
    {
        foreach (var list in lists)
        {
            // The command's own parameter is the multiplier, and quests count by it.
            if (list.multiplier != 1 || gameAction.urlVars.hasItem("quantity"))
                gameAction.urlVars["quantity"] = list.multiplier.ToString(CultureInfo.InvariantCulture);
            for (int i = 0; i < list.times; i++)
                processActionRewards(list.producer as ItemMeta, list.root, list.key, gameAction, state: list.state);
        }
    }

    /// <summary>What the player lacks to pay for several turns together. Nothing is rolled and nothing changes.</summary>
    public List<ResourceError> findShortages(IReadOnlyList<Outcome> turns)
    {
        if (turns.FirstOrDefault(turn => turn.refused != null)?.refused is { } refused)
            return [new ResourceError(refused)];
        var costs = new List<RewardItem>();
        List<ResourceError> missing = [];
        foreach (var list in turns.SelectMany(turn => turn.collect))
        {
            var request = new DropRequest(list.root, list.key)
            {
                producer = list.producer, state = list.state, multiplier = list.multiplier * list.times, includeRandom = false,
            };
            missing = Requirements<RewardItem>.of(_farm, _drops, request, costs).errors.ConvertAll(shortage => new ResourceError(shortage));
        }
        return missing;
    }

    // ---- drop tables ----

    /// <summary>The list that is used for an occasion: the most specific one for season, platform and number.</summary>
    public string getPreprocessedAction(Json root, string action, int quantityInstanceCount) =>
        DropKeys.resolve(root, action, quantityInstanceCount, _farm.season, _farm.platform);

    public string? getActionByGroupQuantity(Json root, string action, int quantityInstanceCount) =>
        DropKeys.byCount(root, action, quantityInstanceCount);

    public bool canProceedDrop(Json drop, ItemMeta? itemMeta = null) => Conditions.dropCounts(_farm, drop);

    /// <summary>None when the drop yields nothing.</summary>
    public List<RewardItem>? rollDrop(ItemMeta? producedItem, Json drop, long dropMultiplier, int quantityInstanceCount, int state)
    {
        var rolled = _drops.roll(drop, producedItem, dropMultiplier, quantityInstanceCount, state);
        return rolled.Count == 0 ? null : rolled;
    }

    // ---- what the player has ----

    /// <summary>Makes a resource known, or takes the place of the one that has its name.</summary>
    public void register(GameResource resource) => _resources[resource.name] = resource;

    /// <summary>The player's amount of any item; where it stands depends on the item's type.</summary>
    public long getResourceGetter(ItemMeta meta) => Quantities.owned(_farm, meta);

    /// <summary>The player's amount of something that is counted by name.</summary>
    public virtual long getUserResource(ItemMeta meta)
    {
        if (_resources.GetValueOrDefault(meta.itemName)?.read is { } read)
            return read();
        logger.info("Resource getter function not found for resource " + meta.itemName);
        return 0;
    }

    /// <summary>Applies a reward that is counted by name.</summary>
    public virtual void applyUserResource(RewardItem reward)
    {
        var resource = _resources.GetValueOrDefault(reward.meta!.itemName);
        if (resource?.add == null)
        {
            logger.info("Resource apply Function not found for resource " + reward.meta.itemName);
            return;
        }
        resource.add(reward, (int)reward.requiredQuantity);
    }

    /// <summary>Applies a reward by the type of its item.</summary>
    public abstract void applyResourceThrowGetter(RewardItem reward, GameAction action);

    private static Action<RewardItem>? dress(DropParams? dropParams) => dropParams == null ? null : reward => reward.dropParams = dropParams;
}
