using larkmoor.businesslogic.rewards.controllers;
using larkmoor.businesslogic.tasks.controllers;

namespace larkmoor.businesslogic.tasks;

public sealed class Quests : GameFeature
{
    private static LarkmoorTaskManager quests => LarkmoorTaskManager.instance;

    public override void fill(GameFeatures book)
    {
        book.slot(game => game.taskManager = quests);
        book.reader(AnswerOrder.task, () => quests);
        book.listener(ChangeOrder.task, action => quests.loadState(action));
        book.start(_ =>
        {
            var facts = FarmFacts.instance;
            facts.questActive = quests.isTaskActive;
            facts.questCompleted = quests.isTaskCompletedSuccessfully;
            facts.questGroupActive = quests.hasTaskGroupItems;
            LarkmoorRewardManager.instance.registerItemType("pay_quest", (reward, action) => quests.applyTaskReward(reward.meta!, action));
        });
    }
}
