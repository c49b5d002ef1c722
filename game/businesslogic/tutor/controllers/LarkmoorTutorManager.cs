/*
 * Holds the step lists of the tutorials by type and decides after a load which of them runs. The
 * constructor fills tutorStepsByType from GameContext.tutorStepsProvider, so that provider has to
 * be set before the manager is created. loadState then copies the saved step of each type into
 * tutorInfo, which the completion checks read. An unfinished base tutorial goes first; after it
 * comes the relic tutorial, then the one for the island.
 */
using engine.core.managers.tutor;
using larkmoor.managers.location;

namespace larkmoor.businesslogic.tutor.controllers;

/// <summary>The game's tutorials: one for new players, one for the relics, one for the first island.</summary>
public sealed class LarkmoorTutorManager : TutorManager
{
    public const string RELIC_TUTOR_TYPE = "rtt";
    public const string ARCHEOLOGY_LOCATION_TUTOR_TYPE = "altt";

    public const string BASE_TUTOR_IS_FINISHED_ID = TutorRules.LAST_STEP;
    /// <summary>
    /// Must equal the id of the last step in its list, here RelicsTutorFinalStep5, whose id counts
    /// one lower than its class name. If they differ, isCompleted no longer recognises the end.
    /// </summary>
    public const string RELIC_TUTOR_IS_FINISHED_ID = "tutor_relic_step4_window";
    public const string ARCHEOLOGY_TUTOR_IS_FINISHED_ID = "tutor_arch_step3_remove_grass";

    private const int FRAMES_FOR_QUESTS = 3;

    private static readonly string[] LAST_STEPS = [BASE_TUTOR_IS_FINISHED_ID, RELIC_TUTOR_IS_FINISHED_ID, ARCHEOLOGY_TUTOR_IS_FINISHED_ID];

    public LarkmoorTutorManager()
    {
        GameRoot.onlyOne<LarkmoorTutorManager>("Singleton reinitialize exception -> LarkmoorTutorManager");
        initBaseTutor();
        initRelicTutor();
        initArcheologyTutor();
    }

    public static LarkmoorTutorManager instance => GameRoot.single<LarkmoorTutorManager>();

    private void initRelicTutor() => tutorStepsByType[RELIC_TUTOR_TYPE] = GameContext.tutorStepsProvider.getRelicTutorSteps();

    private void initArcheologyTutor() => tutorStepsByType[ARCHEOLOGY_LOCATION_TUTOR_TYPE] = GameContext.tutorStepsProvider.getBeringTutorSteps();

    /// <summary>
    /// With tutorials disabled the base one counts as completed, so loadState goes straight on to
    /// the later ones.
    /// </summary>
    public override bool isCompletedBaseTutor =>
        !enabled || tutorInfo.GetValueOrDefault(BASE_TUTOR_TYPE) == BASE_TUTOR_IS_FINISHED_ID || isForgottenStep(BASE_TUTOR_TYPE);

    /// <summary>
    /// The saved step is compared with the last steps of all three tutorials, not just its own, so
    /// their ids must stay distinct from any step in the middle of another list.
    /// </summary>
    public override bool isCompleted(string tutorName) =>
        LAST_STEPS.Contains(tutorInfo.GetValueOrDefault(tutorName)) || isForgottenStep(tutorName) || isMakingMaps;

    /// <summary>On a friend's farm nobody is taught: no command counts there, and no step could end.</summary>
    public override bool isTutorForCurrentLocation(string tutorType) => tutorType switch
    {
        BASE_TUTOR_TYPE or RELIC_TUTOR_TYPE => GameContext.gameManager.locationManager.isAtHome,
        ARCHEOLOGY_LOCATION_TUTOR_TYPE => GameContext.gameManager.locationManager.currentLocation == LarkmoorGameLocations.ARCHEOLOGY_LOCATION,
        _ => false,
    };

    public override void loadState(GameAction action)
    {
        // Without the element nothing is touched, not even onLoadTutor; an element without a value
        // means there is nothing to resume, and onLoadTutor is called.
        if (StateManager.findElement(action, "tutor_data") is null)
            return;
        if (StateManager.findValue(action, "tutor_data") is not { } value)
        {
            onLoadTutor();
            return;
        }
        foreach (var (type, step) in value.members)
            tutorInfo[type] = step.asText();
        // Has to come after the loop, since the stage is struck before any tutorial is chosen from
        // the new tutorInfo.
        if (leaveTutorBehind())
            TutorStage.instance.strike();
        if (!isCompletedBaseTutor)
        {
            GameContext.sound?.stopMusic();
            // The farm that the steps lead through has to stand first, and its quests to have begun.
            GameContext.gameManager.whenAllHaveRead(() => GameContext.frameSheduler.executeAfterFrames(() => tryStartTutor(BASE_TUTOR_TYPE), FRAMES_FOR_QUESTS));
            return;
        }
        GameEventManager.instance.dispatchOnBaseTutorFinished();
        // A relic tutorial with a saved step is resumed, and one without starts if an active task
        // asks for it. Either way canStart must agree, or the island's turn comes.
        if ((tutorInfo.ContainsKey(RELIC_TUTOR_TYPE) || isDue(RELIC_TUTOR_TYPE)) && canStart(RELIC_TUTOR_TYPE))
            executeTutor(RELIC_TUTOR_TYPE);
        else if (canStart(ARCHEOLOGY_LOCATION_TUTOR_TYPE))
            executeTutor(ARCHEOLOGY_LOCATION_TUTOR_TYPE);
        else
            onLoadTutor();
    }

    /// <summary>Its quest began where the lesson couldn't: on an island.</summary>
    private static bool isDue(string tutorType) =>
        GameContext.gameManager.taskManager?.activeTasks.Values.Any(task => task.isActiveTask && task.startTutorial == tutorType) == true;
}
