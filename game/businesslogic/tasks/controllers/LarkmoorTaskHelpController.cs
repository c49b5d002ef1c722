/*
 * Leads the player to a goal by choosing who handles it. The constructor fills the inherited
 * handlers with those of the farm, and for events and fields there is a second pair for the park.
 * handle looks up the quest of the goal and where it belongs, then passes the goal to one of the
 * two, or shows the way to the other place instead.
 */
using larkmoor.businesslogic.firclicker.controllers.tasks;
using larkmoor.managers.location;
using larkmoor.ui;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>Who leads the player to his goals on the farm.</summary>
public sealed partial class LarkmoorTaskHelpController : TaskHelpController
{
    private const float TABLE_TIME = 2;

    private readonly FirTaskHelpEventHandler _parkEvents = new();
    private readonly FirTaskHelpFieldHandler _parkField = new();

    public LarkmoorTaskHelpController()
    {
        _eventHandler = new LarkmoorTaskHelpEventHandler();
        _fieldHandler = new TaskHelpFieldHandler();
        _taskHandler = new LarkmoorTaskHelpTaskHandler();
        _userHandler = new TaskHelpUserHandler();
        _barnHandler = new TaskHelpBarnHandler();
        _unlockHandler = new TaskHelpUnlockHandler();
        _locationHandler = new LarkmoorTaskHelpLocationHandler();
        // Takes the event handler, which therefore has to be set before this line.
        _customHandler = new LarkmoorTaskHelpCustomHandler(_eventHandler);
    }

    public static LarkmoorTaskHelpController instance => GameRoot.single<LarkmoorTaskHelpController>();

    public override void handleEvent(TaskGoal goal) => handle(goal, _eventHandler, _parkEvents);
    public override void handleField(TaskGoal goal) => handle(goal, _fieldHandler, _parkField);

    /// <summary>Quests of other places hang in the book, too, but what they ask for counts only there.</summary>
    private static void handle(TaskGoal goal, ITaskHelpHandler farm, ITaskHelpHandler park)
    {
        var quest = GameContext.gameManager.taskManager?.getTaskById(goal.parentTaskId);
        // The park is told apart first, as the way there leads over the games table, while quests
        // of other places point to the boat. A goal whose quest isn't found goes to the farm's
        // handler.
        bool isOfPark = quest?.getFirstAvailableLocationId() == LarkmoorGameLocations.FIR_TREE_LOCATION_ID;
        if (isOfPark && LarkmoorUIContext.isInPark)
            park.handle(goal);
        else if (isOfPark)
            LarkmoorTaskHelper.afterTip(GameContext.text["way_to_the_park"], pointAtGamesTable);
        else if (quest is { isAvailableForCurrentLocation: false })
            LarkmoorTaskHelpEventHandler.afterTip(goal, () => LarkmoorTaskHelper.showBoatBuilding(quest.getFirstAvailableLocationId()));
        else
            farm.handle(goal);
    }

    /// <summary>From there one goes to the park.</summary>
    public static void pointAtGamesTable() => TaskHelper.pointAt(GameContext.world.objects.getFirstByItemName("games_table"), TABLE_TIME);

    /// <summary>
    /// The goal's own tip comes first; hintOf steps in where that is null or empty.
    /// </summary>
    protected override void sayTip(TaskGoal goal) => LarkmoorTaskHelper.say(string.IsNullOrEmpty(goal.tip) ? hintOf(goal) : goal.tip);
}
