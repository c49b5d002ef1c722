using larkmoor.businesslogic.taskevents.controller;

namespace larkmoor.sound;

/// <summary>A new quest, a goal that is reached and the end of something great are heard, whatever the player looks at.</summary>
public sealed class Hearing : GameFeature
{
    private const float SECOND_ROCKET = 0.7f;

    /// <summary>How many of its goals each quest had reached; none before the first look.</summary>
    private Dictionary<int, int>? _reached;

    public override void fill(GameFeatures book) => book.listener(ChangeOrder.hearing, hear);

    private void hear(GameAction action)
    {
        if (action.name == Command.TASK_COMPLETE && action.target is TaskBase ended && isFeast(ended))
            celebrate();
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
