using larkmoor.businesslogic.tasks.controllers;

namespace larkmoor.businesslogic.tasks;

public sealed class Quests : GameFeature
{
    public override void fill(GameFeatures book) => book.slot(game => game.taskManager = LarkmoorTaskManager.instance);
}
