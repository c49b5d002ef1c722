/*
 * Holds one stage of a race and guards its prize, so that it is taken once. receiveReward only
 * queues a command; when the queue runs it, processLocalReceiveReward hands out the prize from the
 * Json that loadConfig kept, and sets received. Stages that the loaded state lists as taken are
 * marked through markReceived. Progress and the viewed mark aren't stored here but read from the
 * quest behind taskID.
 */
using engine.core.actionProcessor.interfaces;

namespace larkmoor.businesslogic.speedrun.models;

/// <summary>A stage of a race: the quest at which it ends, and its prize.</summary>
public sealed class SpeedrunReward(string speedrunName, int taskID) : IQueuedActionObject
{
    private string _iconName = "";
    private string _tooltipKey = "";
    private Json _rewardsRoot = Json.empty;

    public bool received { get; private set; }
    public int taskID { get; } = taskID;
    public string speedrunName { get; } = speedrunName;
    public ResourceRequirements? requirements { get; private set; }

    /// <summary>Where on the way it ends, which is also its share of the progress.</summary>
    public int percent { get; private set; }

    public List<RewardItem>? rewards => requirements?.getPositiveRewardsArray();
    public string iconPath => ResourcePaths.getItemBundleSpecificUrl(_iconName)!;
    public string tooltipText => GameContext.text[_tooltipKey];

    private TaskBase? task => GameContext.gameManager.taskManager!.getTaskById(taskID);

    public void loadConfig(Json stage)
    {
        _rewardsRoot = stage;
        requirements = GameContext.gameManager.rewardManager.collectAllRequirements(stage, LarkmoorCommand.RECEIVE_SPEEDRUN_REWARD);
        (_iconName, _tooltipKey, percent) = (stage.getText("icon_path"), stage.getText("tooltip_key"), stage.getInt("percent"));
    }

    public void markReceived() => received = true;

    public bool canReceiveReward => GameContext.gameManager.taskManager!.isTaskCompletedSuccessfully(taskID) && !received;

    public void receiveReward()
    {
        if (canReceiveReward)
        {
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(
                LarkmoorCommand.RECEIVE_SPEEDRUN_REWARD, new URLVariables { ["speedrun"] = speedrunName, ["task"] = $"{taskID}" }, this);
        }
    }

    public void processLocalReceiveReward(GameAction action)
    {
        // Checked again because the action has waited in the queue: after two quick clicks the
        // first one sets received, and the second is skipped instead of paying twice.
        if (!canReceiveReward)
        {
            action.skip();
            return;
        }
        GameContext.gameManager.rewardManager.processActionRewards(null, _rewardsRoot, LarkmoorCommand.RECEIVE_SPEEDRUN_REWARD, action);
        received = true;
    }

    /// <summary>The player knows what the quest is about.</summary>
    public bool isViewedByPlayer
    {
        // Without a quest the pattern fails, so the stage counts as not viewed, and setting it has
        // no effect.
        get => task is { isNewTask: false };
        set => task?.isNewTask = !value;
    }

    public int currentTaskProgress => (int)currentTaskProgressClean;

    /// <summary>
    /// Only the first goal counts. With 3 of 4 done and a percent of 40 this gives 30; a goal that
    /// requires 0 gives 0 instead of a division by zero.
    /// </summary>
    public float currentTaskProgressClean => task switch
    {
        null => 0,
        { isTaskCompleted: true } => percent,
        var open => open.goalRequired(0) > 0 ? (float)open.goalCurrent(0) / open.goalRequired(0) * percent : 0,
    };
}
