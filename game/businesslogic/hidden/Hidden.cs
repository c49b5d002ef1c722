/*
 * Enters the search for neighbours' decorations in the feature book: the reader of its state, the
 * resource that counts unique decorations, and its six commands. HiddenDecorGameManager both
 * queues these commands and carries them out in its processLocal methods. A command queued there
 * needs its entry here, and each one is marked for use on a friend's farm.
 */
using larkmoor.businesslogic.hidden.controllers;

namespace larkmoor.businesslogic.hidden;

/// <summary>Decorations to look for on the farms of neighbours.</summary>
public sealed class Hidden : GameFeature
{
    private static HiddenDecorGameManager game => HiddenDecorGameManager.instance;

    public override void fill(GameFeatures book)
    {
        book.reader(AnswerOrder.hiddenDecor, static () => game, HiddenDecorGameManager.ELEMENT);
        book.resource(new(LarkmoorResourceNames.HIDDEN_UNIQUE_DECORS) { read = static () => game.uniqueDecorCount, add = static (_, quantity) => game.addUniqueDecor(quantity) });
        // Naming a method here binds the instance that game returns while fill runs; the reader
        // and the resource ask for it at each call.
        book.commands(
            new(LarkmoorCommand.HIDDEN_CLICK_ON_DECOR, game.processLocalTakeInterimAward) { onFriendFarm = true },
            new(LarkmoorCommand.HIDDEN_COMPLETE_TASK, game.processLocalCompleteHiddenTask) { onFriendFarm = true },
            new(LarkmoorCommand.HIDDEN_COMPLETE_COMMON_TASK, game.processLocalGetCommonTaskReward) { onFriendFarm = true },
            new(LarkmoorCommand.HIDDEN_RESET_TASKS, game.processLocalResetTasks) { onFriendFarm = true, waits = true, once = true },
            new(LarkmoorCommand.HIDDEN_DAY_TICK, game.processLocalDayTick) { onFriendFarm = true, waits = true },
            new(LarkmoorCommand.HIDDEN_WEEK_TICK, game.processLocalWeekTick) { onFriendFarm = true, waits = true });
    }
}
