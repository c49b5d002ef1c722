/*
 * Takes in the states of the campaigns and carries out their commands on the farm. loadEventsData
 * updates the known events and then tells the listeners. The processLocal methods look up an event
 * with findOrSkip, each under a condition of its own, and go on if one fits: a start puts
 * buildings, hands out gifts and may open a dialog, while a restart and a skipped timer come down
 * to paying a price.
 */
using engine.core.analytics;
using engine.core.managers.taskeventmanager;
using engine.core.xml;
using larkmoor.businesslogic.taskevents.models;

namespace larkmoor.businesslogic.taskevents.controller;

/// <summary>The farm's campaigns. Some of them can be begun anew.</summary>
public sealed class LarkmoorTaskEventManager : TaskEventManager
{
    public LarkmoorTaskEventManager() => GameRoot.onlyOne<LarkmoorTaskEventManager>();

    public static LarkmoorTaskEventManager instance => GameRoot.single<LarkmoorTaskEventManager>();

    /// <summary>Those that can be begun anew and of which the server has spoken.</summary>
    public Dictionary<string, LarkmoorTaskEventBase> rovaduChroniclesEvents { get; } = [];

    /// <summary>
    /// The type test in loadEventsData counts on this class; an event of another type would be
    /// passed over there.
    /// </summary>
    protected override TaskEventBase createTaskEventBaseItem(Json record) => new LarkmoorTaskEventBase(record);

    public override void loadEventsData(XmlElement element)
    {
        if (!element.hasAttribute("value"))
            return;
        foreach (var (name, state) in Json.parse(element.getAttribute("value").value ?? "").members)
        {
            if (getEventByName(name) is not LarkmoorTaskEventBase known)
                continue;
            known.loadData(state);
            if (known.isRovaduChronicles)
                rovaduChroniclesEvents[name] = known;
        }
        // Sent once after the loop, so that listeners find all the states loaded.
        GameEventManager.instance.dispatchOnTaskEventBaseUpdated();
    }

    public override void processLocalTaskStartEvent(GameAction action)
    {
        if (findOrSkip(action, it => it.isWaitToStart) is not { } begun)
            return;
        foreach (var place in begun.specialBuldings)
        {
            // At the second attempt it may stand there still.
            if (place.itemMeta is { } building && !GameContext.world.objects.getAllByTypeID(building.id).Exists(it => !it.inProcessRemoving && (it.x, it.y) == (place.x, place.y)))
                GameContext.world.put(action, building, place.x, place.y, place.z, place.rotationAngle);
        }
        if (begun.startRewardsRoot is { } gifts)
            pay(action, gifts, "start_event");
        if (begun is { startDialogId: > 0, startDialogByClick: false })
            GameContext.gameManager.dialogManager.startDialog(begun.startDialogId);
        if (begun.speedrun != "" && !GameContext.gameManager.taskManager!.tryStartSpeedrun(begun.speedrun))
            logger.warn("unknow speedrun to start in task event " + begun.eventName);
        GameContext.gameManager.locationManager.reopenLocationsOf(begun.eventName);
        Analytics.trackQuestEvent(begun.eventName, "start", null);
        // Comes last, as the steps above still read from the event.
        begun.resetEventData();
    }

    public void processLocalRovaduChroniclesStartEvent(GameAction action)
    {
        // rovaduEventStart made its checks before the command was queued, so readiness is tested
        // again here. The limit on restarts is asked of the manager, not of the single event.
        if (findOrSkip(action, it => it.isReadyToRestart && !isRestartedNumberExceeded) is { } again)
            pay(action, again.startPriceEventItems, again.activationPriceKey);
    }

    public void processLocalRovaduChroniclesSkipTimer(GameAction action)
    {
        // skipTimer queues its command without a check, so an event that isn't blocked is turned
        // away here. The price comes from the same items as that of a restart, under another key.
        if (findOrSkip(action, it => it.isBlocked) is { } resting)
            pay(action, resting.startPriceEventItems, TaskEventBase.SKIP_PRICE);
    }
}
