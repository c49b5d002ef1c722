using engine.core.managers.ads;
using engine.core.rules.cycle;
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using engine.core.world.display.visualEffects;
using engine.core.xml;

namespace larkmoor.gameobjects.objects;

/// <summary>A chest on the ground. One tap opens it, and when it has given what is in it, it goes.</summary>
public partial class DecorRewardBase(int typeId) : BuildingBase(typeId)
{
    public const string PREPARED_REWARDS = "prepared_rewards";

    /// <summary>What all chests of a game share.</summary>
    private sealed class Shared
    {
        public DecorRewardBase? paying;
        public int films;
    }

    private bool _decorOpened;
    private bool _isAnimated;
    private List<RewardItem>? _rewards;
    private ObjectBase? _successor;

    private static Shared shared => GameRoot.single<Shared>();
    private static RewardedVideoManager films => GameContext.gameManager.rewardedVideoManager;

    /// <summary>False while somebody opens one that costs something: another one might want the same coins.</summary>
    public static bool pickAvailable => shared.paying == null;

    /// <summary>Films that were begun for chests: every other one is one that comes in between.</summary>
    public static int percentValue => shared.films;
    public static bool isInterstitial => percentValue % 2 == 0;

    /// <summary>What is in it has been rolled already.</summary>
    public bool checkPreparedRewards => meta.preparedRewards && preparedRewards is { Count: > 0 };

    // ---- coming ----

    public override void onObjectCreated()
    {
        base.onObjectCreated();
        if (!meta.preparedRewards)
            return;
        preparedRewards = [];
        foreach (var request in ChestCycle.preparation(meta))
        {
            foreach (var reward in rewards.collectAllRequirements(request.root, request.key, request.producer as ItemMeta, includeRandom: request.includeRandom).rewards)
                prepare(reward.meta!.itemName, (int)reward.requiredQuantity);
        }
    }

    public override void loadObjectInfo(XmlElement element)
    {
        if (element.attributes.find(PREPARED_REWARDS)?.value is { } prepared)
        {
            preparedRewards = [];
            foreach (var (item, quantity) in Json.parse(prepared).members)
                prepare(item, quantity.asInt());
        }
        base.loadObjectInfo(element);
    }

    private void prepare(string item, int quantity) => preparedRewards![item] = preparedRewards.GetValueOrDefault(item) + quantity;

    // ---- a tap ----

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
        if (_decorOpened || _isAnimated || inProcessRemoving || !pickAvailable)
            return;
        if (price is { errors: { Count: > 0 } missing })
            GameContext.enoughResourceInfoHelper?.showResourceMessage(missing, this);
        else if (meta.needShowVideoButton && films.isAnyAdvAvailableAndConfigAllows(isVideoEnable))
            offerFilm();
        else
            pickObject();
    }

    public override void executeTooltipAction(TooltipItemInfo item) => executeSmartAction();

    private ResourceRequirements? price => GameContext.gameShopUtils.getResourceRequirements(meta, Command.PICK);
    private RewardItem? cost => price?.getNegativeRewardsArray().FirstOrDefault();

    public void pickObject()
    {
        _isAnimated = false;
        // From here on somebody tells when it is over, whatever becomes of it.
        if (cost != null)
            shared.paying = this;
        if (!enqueue(Command.PICK, ("no_drop", meta.needOpenAnimation)))
            letOthersPay();
    }

    private void letOthersPay()
    {
        if (shared.paying == this)
            shared.paying = null;
    }

    // ---- opening ----

    /// <summary>The server has forgotten an open one already; here it has still to go.</summary>
    public override bool objectActionStatus(ActionsQueue queue, string commandName) => !_decorOpened && base.objectActionStatus(queue, commandName);

    public override bool canBeMovedByTool => !_decorOpened && base.canBeMovedByTool;

    public override void processLocalPick(GameAction action)
    {
        if (_decorOpened || inProcessRemoving || !canPayPrepared())
        {
            action.skip();
            return;
        }
        if (checkPreparedRewards)
            givePrepared(action);
        else
            rewards.processOutcome(FarmCycle.of(meta)!.pick(FarmFacts.instance, self, new(Command.PICK))!, action);
        _decorOpened = true;
        _rewards = action.rewards.ConvertAll(reward => new RewardItem(reward.meta, (int)reward.requiredQuantity, reward.transactionType, reward.producedItem, reward.dropParams));
        if (meta.isChest)
            GameContext.sound?.playSoundOnObject(this, soundOpenChest);
        if (!meta.needOpenAnimation)
        {
            removeSelf(action);
            return;
        }
        // It stays until it has opened before the player's eyes. What takes its place has its number and its luck from this command, as at the server.
        action.events.Add(new TaskEvent("remove", itemName, state, 1));
        _successor = putSuccessor(action);
        _successor?.active = false;
    }

    /// <summary>What it costs is part of what was rolled, and may have been spent since the tap.</summary>
    private bool canPayPrepared() =>
        !checkPreparedRewards || preparedRewards!.All(reward => reward.Value >= 0 || ObjectManager.getMetaByName(reward.Key) is { } item && rewards.getResourceGetter(item) >= -reward.Value);

    private void givePrepared(GameAction action)
    {
        foreach (var (name, quantity) in preparedRewards!)
        {
            if (ObjectManager.getMetaByName(name) is { } item)
                action.rewards.Add(new RewardItem(item, quantity, Reward.ITEM_ACTION));
        }
        action.events.Add(new TaskEvent(Command.PICK, itemName, state, 1));
    }

    public override void onEndProcessAction(GameAction action)
    {
        if (action.name == Command.PICK)
        {
            letOthersPay();
            if (_rewards != null && meta.needOpenAnimation && !action.dropped && !action.shouldSkipRequest)
                playPickAnimation(action, () => empty(action));
        }
        base.onEndProcessAction(action);
    }

    /// <summary>It is open: out comes what the player has already, and it goes.</summary>
    private void empty(GameAction action)
    {
        if (destroyed)
            return;
        action.urlVars = []; // was told to wait with the drops
        (action.rewards, action.target) = (_rewards ?? [], this);
        GameContext.gameManager.dropManager?.loadState(action);
        (action.rewards, action.target, _rewards) = ([], null, null);
        removeSelf(action);
        if (_successor == null)
            playObjectEffect(VisualEffectNames.REMOVE);
        _successor?.active = true;
    }

    public override void removeSelf(GameAction action)
    {
        bool isHeardOf = action.events.Count > 0;
        base.removeSelf(action);
        if (!isHeardOf)
            action.events.Clear();
    }

    /// <summary>A film has paid for it. For quests it was opened nevertheless.</summary>
    public override void removeBuild()
    {
        GameContext.gameManager.taskManager?.generateFakeEventAction(Command.PICK, itemName);
        base.removeBuild();
    }
}
