/*
 * Hooks the campaigns into the game: fill puts their manager into its slot, has it read its part
 * of the answers, and ties the commands for a restart and for skipping the timer to its methods.
 * At the start it hands the quests and FarmFacts the functions with which they ask about
 * campaigns.
 */
using engine.core.managers.taskeventmanager;
using engine.core.managers.taskmanager.entities;
using larkmoor.businesslogic.taskevents.controller;

namespace larkmoor.businesslogic.taskevents;

/// <summary>Campaigns: quests that are bound to a time and stand on a map of their own.</summary>
public sealed class TaskEvents : GameFeature
{
    private static LarkmoorTaskEventManager campaigns => LarkmoorTaskEventManager.instance;

    public override void fill(GameFeatures book)
    {
        book.slot(game => game.taskEventManager = campaigns);
        book.reader(AnswerOrder.taskEvent, () => campaigns, TaskEventManager.ELEMENT);
        book.commands(
            new(LarkmoorCommand.ROVADU_CHRONICLES_EVENT_START, action => campaigns.processLocalRovaduChroniclesStartEvent(action)) { waits = true, once = true },
            new(LarkmoorCommand.ROVADU_CHRONICLES_SKIP_TIMER, action => campaigns.processLocalRovaduChroniclesSkipTimer(action)) { waits = true, once = true });
        book.start(game =>
        {
            // Quests fills this slot, which must have happened by the time this step runs.
            var quests = game.taskManager!;
            quests.getEventTitle = name => campaigns.getEventByName(name)?.eventTitle ?? "";
            quests.openEventWindowAfterDialog = campaigns.openEventWindowAfterDialog;
            // Worked out when the rows are asked for, not now. A campaign without an icon still
            // gets a row while it waits to be finished in the current place.
            quests.getEventRows = () => campaigns.taskEvents.Values.Where(it => it.needShowIcon || it is { isWaitForFinish: true, isTaskForCurrentLocation: true }).Select(TasksListItemData.createTaskEventItemData);
            quests.processTasksEvents = campaigns.processTasksEvents;
            FarmFacts.instance.eventActive = campaigns.isActiveEvent;
            FarmFacts.instance.eventCompleted = campaigns.isCompleteEvent;
            FarmFacts.instance.eventTimeIsNow = campaigns.isInEventTime;
        });
    }
}
