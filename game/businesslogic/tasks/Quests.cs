/*
 * Hooks the quests into the game: fill puts their manager and the help controller into their
 * slots, lets the manager read answers and changes, and adds the button of the quest book. At the
 * start FarmFacts gets the functions with which it asks about quests.
 */
using larkmoor.businesslogic.rewards.controllers;

namespace larkmoor.businesslogic.tasks;

public sealed class Quests : GameFeature
{
    private static LarkmoorTaskManager quests => LarkmoorTaskManager.instance;

    public override void fill(GameFeatures book)
    {
        book.slot(game => game.taskManager = quests);
        book.slot(game => game.taskHelpController = LarkmoorTaskHelpController.instance);
        book.reader(AnswerOrder.task, () => quests);
        book.listener(ChangeOrder.task, action => quests.loadState(action));
        book.button(new("hud_quest_book_icon", () => quests.openTasksListWindow()) { label = "hudQuests", hint = "uiTask" });
        book.start(game =>
        {
            game.abtestManager.onAbTestsManagerStateLoad += quests.onAbTestsManagerStateLoad;
            var facts = FarmFacts.instance;
            facts.questActive = quests.isTaskActive;
            facts.questCompleted = quests.isTaskCompletedSuccessfully;
            facts.questGroupActive = quests.hasTaskGroupItems;
            // Lets rewards of this type be paid by the quest manager; they must carry a meta.
            LarkmoorRewardManager.instance.registerItemType("pay_quest", (reward, action) => quests.applyTaskReward(reward.meta!, action));
        });
    }
}
