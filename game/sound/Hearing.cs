using larkmoor.businesslogic.taskevents.controller;

namespace larkmoor.sound;

/// <summary>A new quest, a goal that is reached, a prize that is taken and the end of something great are heard, whatever the player looks at.</summary>
public sealed class Hearing : GameFeature
{
    private const float SECOND_ROCKET = 0.7f;

    private static readonly HashSet<string> PRIZES =
    [
        Command.SEASON_PASS_TAKE_REWARD, LarkmoorCommand.RECEIVE_SPEEDRUN_REWARD, LarkmoorCommand.COMPLETE_EXPEDITION_ORDER, LarkmoorCommand.SHOOTING_RANGE_TAKE_REWARD,
        LarkmoorCommand.HIDDEN_COMPLETE_TASK, LarkmoorCommand.HIDDEN_COMPLETE_COMMON_TASK, LarkmoorCommand.BUBBLES_TAKE_REWARDS, LarkmoorCommand.DOUBLES_TAKE_REWARDS,
    ];

    /// <summary>How many of its goals each quest had reached; none before the first look.</summary>
    private Dictionary<int, int>? _reached;

    public override void fill(GameFeatures book) => book.listener(ChangeOrder.hearing, hear);

    private void hear(GameAction action)
    {
        var ended = action.name == Command.TASK_COMPLETE ? action.target as TaskBase : null;
        if (ended != null && isFeast(ended))
            celebrate();
        else if (PRIZES.Contains(action.name) || ended is { isHiddenTask: true, taskData.autoComplete: false }) // a deed, which isn't in the book
            GameContext.sound?.playSound(Sounds.coinsTradePostCollect);
        else if (action.name is Command.SEASON_PASS_COMPLETE_DAILY_TASK or Command.SEASON_PASS_COMPLETE_WEEKLY_TASK)
            GameContext.sound?.playSound(Sounds.taskDone);
        bool isFirstLook = _reached == null, isNew = false, isFurther = false;
        _reached ??= [];
        foreach (var quest in GameContext.gameManager.taskManager!.activeTasks.Values)
        {
            if (quest is not { isActiveTask: true, isTask: true, isHiddenTask: false, isDeed: false })
                continue;
            int reached = quest.completnessTask;
            if (!_reached.TryGetValue(quest.taskId, out int before))
                isNew |= quest.isNewTask;
            else
                isFurther |= reached > before;
            _reached[quest.taskId] = reached;
        }
        if (isFirstLook)
            return;
        if (isNew)
            GameContext.sound?.playSound(Sounds.someTaskStart);
        else if (isFurther)
            GameContext.sound?.playSound(Sounds.taskDone);
    }

    /// <summary>A great quest, or the last one of a campaign.</summary>
    private static bool isFeast(TaskBase ended) =>
        ended.isNeedShowFinalPromoWindow || (ended.taskData.activeOnEvent is { } campaign && LarkmoorTaskEventManager.instance.isCompleteEvent(campaign));

    /// <summary>Two rockets.</summary>
    public static void celebrate()
    {
        GameContext.sound?.playSound(Sounds.firework_confetti);
        TimerHelper.setTimeout(() => GameContext.sound?.playSound(Sounds.firework_confetti2), SECOND_ROCKET, 1);
    }
}
