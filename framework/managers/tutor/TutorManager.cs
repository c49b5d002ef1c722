using engine.core.managers.tutor.steps.@base;

namespace engine.core.managers.tutor;

/// <summary>
/// Leads a new player from step to step. The server remembers the last finished step of each tutorial, and a game that starts
/// goes on behind it.
/// </summary>
public abstract class TutorManager : IGameUpdatePipeline, IReloadable
{
    public const string BASE_TUTOR_TYPE = "btf";

    private const string FINAL_REWARDS = "rewards";

    /// <summary>A new level stops all commands, and must not stop the tutorial with them.</summary>
    public static readonly CommandRow finishCommand = new(
        Command.FINISH_TUTOR_STEP, static action => GameContext.gameManager.tutorManager.processCompleteTutorStep(action)) { staysOnStop = true, repeats = true };

    protected Dictionary<string, List<ITStep>> tutorStepsByType { get; } = [];

    /// <summary>For each tutorial the id of its last finished step.</summary>
    public Dictionary<string, string> tutorInfo { get; } = [];

    /// <summary>It is known how far the player is, and no tutorial runs.</summary>
    public virtual bool isLoaded { get; set; }
    public ITStep? currentActiveStep { get; private set; }
    public string? currentTutorInProgressType { get; private set; }

    public virtual bool enabled => !isMakingMaps && tutorIsEnabled(BASE_TUTOR_TYPE);

    /// <summary>A tutorial is running, or it isn't known yet: nothing is sent, nothing restarts.</summary>
    public bool tutorIsActive => enabled && (currentTutorInProgressType != null || tutorInfo.Count == 0);

    public abstract bool isCompletedBaseTutor { get; }
    protected static bool isMakingMaps => GameContext.dynamicConfig is { mapGenerationMode: true };

    public abstract bool isCompleted(string tutorName);
    public abstract bool isTutorForCurrentLocation(string tutorType);
    public abstract void loadState(GameAction action);

    public static bool tutorIsEnabled(string tutorType) =>
        GameContext.dynamicConfig?.tutorsSettings[tutorType] is not { isObject: true } settings || !settings.has("enabled") || settings.getBool("enabled");

    protected void initBaseTutor() => tutorStepsByType[BASE_TUTOR_TYPE] = GameContext.tutorStepsProvider.getBaseTutorSteps();

    /// <summary>The list may have changed since the server wrote the step down. Whoever stands behind it is through.</summary>
    protected bool isForgottenStep(string tutorType) => tutorInfo.TryGetValue(tutorType, out string? last)
        && tutorStepsByType.TryGetValue(tutorType, out var steps) && !steps.Exists(step => step.id == last);

    // ---- beginning ----

    public bool canStart(string tutorType) => enabled && currentTutorInProgressType == null && tutorStepsByType.GetValueOrDefault(tutorType) is { Count: > 0 }
        && !isCompleted(tutorType) && isTutorForCurrentLocation(tutorType) && tutorIsEnabled(tutorType);

    /// <summary>Runs a tutorial that something else brings along, when it may run now.</summary>
    public void tryStartTutor(string tutorType)
    {
        if (canStart(tutorType))
            executeTutor(tutorType);
    }

    public void executeTutor(string tutorType)
    {
        if (currentTutorInProgressType != null)
            throw new InvalidOperationException($"There is already one tutor in progress ({currentTutorInProgressType})");
        currentTutorInProgressType = tutorType;
        // A step looks at the map, which may come with the same answer.
        GameContext.gameManager.whenAllHaveRead(() =>
        {
            if (currentTutorInProgressType == tutorType)
                executeNewTutorStep(tutorType);
        });
    }

    public void executeNewTutorStep(string tutorType)
    {
        if (currentActiveStep != null || !enabled || tutorStepsByType.GetValueOrDefault(tutorType) is not { Count: > 0 } steps)
            return;
        currentActiveStep = getNextTutorStep(steps, tutorInfo.GetValueOrDefault(tutorType));
        if (currentActiveStep is not { } step)
            return;
        step.tutorType = tutorType;
        Analytics.trackTutor("start", step.id, null);
        step.start();
    }

    private static ITStep? getNextTutorStep(List<ITStep> steps, string? currentStep)
    {
        if (string.IsNullOrEmpty(currentStep))
            return steps[0];
        int last = steps.FindIndex(step => step.id == currentStep);
        return last < 0 ? null : steps.ElementAtOrDefault(last + 1);
    }

    /// <summary>From its first step again.</summary>
    public void restartTutor(string tutorType)
    {
        if (currentTutorInProgressType != null && currentTutorInProgressType != tutorType)
            return;
        stopStep();
        tutorInfo.Remove(tutorType);
        executeTutor(tutorType);
    }

    // ---- a finished step ----

    /// <summary>A command that comes late, for a step that no longer runs, does nothing.</summary>
    public void processCompleteTutorStep(GameAction action)
    {
        string id = action.urlVars["stepID"] ?? "";
        if (currentActiveStep?.id != id)
        {
            action.skip();
            return;
        }
        if (GameContext.dynamicConfig.tutorStepRewards[id] is { isArray: true, count: > 0 } rewards)
            GameContext.gameManager.rewardManager.processActionRewards(null, rewards[0]["drop"], FINAL_REWARDS, action);
        completeTutorStep(action.urlVars["tutorType"] ?? BASE_TUTOR_TYPE, id);
    }

    private void completeTutorStep(string tutorType, string step)
    {
        tutorInfo[tutorType] = step;
        Analytics.trackTutor("complete", step, null);
        currentActiveStep = null;
        executeNewTutorStep(tutorType);
        if (!isCompleted(tutorType) || currentActiveStep != null)
            return;
        if (isCompletedBaseTutor)
            GameEventManager.instance.dispatchOnBaseTutorFinished();
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SAVE_GAME);
        currentTutorInProgressType = null;
        GameEventManager.instance.dispatchOnTutorFinished(tutorType);
        onLoadTutor();
    }

    protected void onLoadTutor()
    {
        isLoaded = true;
        GameEventManager.instance.dispatchOnTutorLoaded();
    }

    // ---- loading anew ----

    private void stopStep()
    {
        var step = currentActiveStep;
        (currentActiveStep, currentTutorInProgressType) = (null, null);
        step?.release();
    }

    /// <summary>
    /// What the step waited for stays behind when the player travels. Until he is back nothing leads him, and what he does is kept
    /// and sent as ever.
    /// </summary>
    /// <returns>Whether there was a tutorial that belongs elsewhere.</returns>
    protected bool leaveTutorBehind()
    {
        if (currentTutorInProgressType is not { } running || isTutorForCurrentLocation(running))
            return false;
        stopStep();
        return true;
    }

    /// <summary>What the step waited for is gone with the farm. How far the player is says the next answer.</summary>
    public virtual void onReload()
    {
        stopStep();
        isLoaded = false;
        foreach (string unfinished in tutorInfo.Keys.Where(type => !isCompleted(type)).ToArray())
            tutorInfo.Remove(unfinished);
    }
}
