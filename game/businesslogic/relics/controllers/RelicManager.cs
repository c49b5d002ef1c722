/*
 * Records which one-time relic bonuses have been claimed and pays them out. loadState fills the
 * record from an action's state, takeReward queues a claim, and processLocalTakeReward, bound to
 * the same command in Relics, marks and pays it. RelicItem.canTakeReward reads the record, so a
 * processed claim also changes what the craft page offers.
 */
using engine.core.actionProcessor.interfaces;
using larkmoor.businesslogic.relics.models;
using larkmoor.configs;

namespace larkmoor.businesslogic.relics.controllers;

/// <summary>Which relics have paid already what they pay once.</summary>
public sealed class RelicManager : IGameUpdatePipeline, IQueuedActionObject
{
    public const int RELIC_TUTOR_TASK_ID = 1000009;
    public const string INFO_REWARDS_ATTR = "ra";

    private const string STATE = "relic_manager_data";
    private const string ITEM = "item_name";
    private const string ALIAS = "alias";
    private const string INSTANT_REWARD = "instant_reward";

    /// <summary>
    /// Keyed by the alias in the bonus record, not by the relic's name; relics whose bonuses share
    /// an alias share one claim.
    /// </summary>
    private readonly Dictionary<string, bool> _rewards = [];

    public RelicManager() => GameRoot.onlyOne<RelicManager>("Attempt to reinitialise singleton.");

    public static RelicManager instance => GameRoot.single<RelicManager>();

    private static Json bonuses => LarkmoorDynamicConfig.instance.RelicBonusesConfig;

    /// <summary>There is one that the player can begin with.</summary>
    public bool isOpen => LarkmoorDynamicConfig.instance.RelicsSetsOptions[0].getTextOrNull("main_relic") is { } main && new RelicItem(main, 0).isLevelEnough;

    /// <summary>
    /// Either the finished tutor or the finished task is enough. A null taskManager counts as not
    /// completed.
    /// </summary>
    public bool isRelicTutorCompleted =>
        GameContext.gameManager.tutorManager.isCompleted(LarkmoorTutorManager.RELIC_TUTOR_TYPE) || GameContext.gameManager.taskManager?.isTaskCompleted(RELIC_TUTOR_TASK_ID) == true;

    public void loadState(GameAction action)
    {
        // An action without this state, or a state without the rewards attribute, leaves the
        // record as it was; otherwise the new one replaces it whole.
        if (StateManager.findValue(action, STATE) is not { } state || !state.has(INFO_REWARDS_ATTR))
            return;
        _rewards.Clear();
        foreach (var (alias, taken) in state[INFO_REWARDS_ATTR].members)
            _rewards[alias] = taken.asBool();
    }

    /// <summary>
    /// True means that the bonus is already recorded as claimed, not that one is waiting. A relic
    /// without a bonus record gives false.
    /// </summary>
    public bool hasInstantReward(string relic) => bonuses.has(relic) && _rewards.ContainsKey(bonuses[relic].getText(ALIAS));

    public List<RelicRewardData> getInstantRewards(string relic) => RelicRewardData.listOf(bonuses[relic], INSTANT_REWARD);

    public void takeReward(string relic)
    {
        // Only queues the claim; the record changes when the command is processed.
        if (!hasInstantReward(relic))
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(LarkmoorCommand.RELIC_TAKE_INSTANT_REWARD, new() { [ITEM] = relic }, null);
    }

    public void processLocalTakeReward(GameAction action)
    {
        // Checked again here because two claims can be queued before the first is processed; the
        // second then finds the alias recorded and is skipped, so it pays nothing.
        if (action.urlVars[ITEM] is not { } relic || hasInstantReward(relic) || !bonuses.has(relic))
        {
            action.skip();
            return;
        }
        // Marked before the payout, so code that runs during it already sees the claim.
        _rewards[bonuses[relic].getText(ALIAS)] = true;
        GameContext.gameManager.rewardManager.processActionRewards(null, bonuses[relic], INSTANT_REWARD, action);
    }
}
