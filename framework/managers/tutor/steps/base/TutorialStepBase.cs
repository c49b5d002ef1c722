namespace engine.core.managers.tutor.steps.@base;

/// <summary>What all steps share: how they begin and end, and the speech of the character who leads through them.</summary>
public abstract class TutorialStepBase : ITStep
{
    public const string TUTOR_WINDOW_NAME = "TutorialWindow";

    public abstract string id { get; }
    public string tutorType { get; set; } = TutorManager.BASE_TUTOR_TYPE;

    /// <summary>Whether there is anything to do. A step without counts as done at once.</summary>
    public virtual bool canExecute => true;

    public virtual void start()
    {
        if (canExecute)
            onExecute();
        else
            complete();
    }

    public virtual void restart()
    {
        release();
        onExecute();
    }

    public virtual void release()
    {
        GameEventManager.instance.OnWindowOpened -= _onTutorialWindowShown;
        GameEventManager.instance.OnWindowClosed -= _onTutorialWindowClosed;
        closeTutorWindow();
    }

    public abstract void onExecute();

    /// <summary>The step is over. The next one begins as soon as the command is at work.</summary>
    public virtual void complete()
    {
        release();
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.FINISH_TUTOR_STEP, new URLVariables { ["stepID"] = id, ["tutorType"] = tutorType });
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SAVE_GAME); // whoever leaves now goes on from here
    }

    // ---- speech ----

    public void showTutorialWindow(string text, ItemMeta? character, Align align = Align.LowerCenter, float shiftX = 0, float shiftY = 0)
    {
        GameContext.windowsManager.windowProvider.showWindow(TUTOR_WINDOW_NAME, new ParametersCollection
        {
            ["text"] = text, ["character"] = character, ["align"] = align, ["shiftX"] = shiftX, ["shiftY"] = shiftY,
        });
        GameEventManager.instance.OnWindowOpened -= _onTutorialWindowShown;
        GameEventManager.instance.OnWindowOpened += _onTutorialWindowShown;
    }

    public void closeTutorWindow() => GameContext.windowsManager.closeAllOfType(TUTOR_WINDOW_NAME);

    public bool isTutorWindowOpened => GameContext.windowsManager.hasOpenedWindow(TUTOR_WINDOW_NAME);

    public virtual void onTutorialWindowShown()
    {
    }

    public virtual void onTutorialWindowClosed()
    {
    }

    private void _onTutorialWindowShown(WindowEventArgs args, UIWindow window)
    {
        if (window.windowName != TUTOR_WINDOW_NAME)
            return;
        GameEventManager.instance.OnWindowOpened -= _onTutorialWindowShown;
        GameEventManager.instance.OnWindowClosed += _onTutorialWindowClosed;
        onTutorialWindowShown();
    }

    private void _onTutorialWindowClosed(WindowEventArgs args, UIWindow window)
    {
        if (window.windowName != TUTOR_WINDOW_NAME)
            return;
        GameEventManager.instance.OnWindowClosed -= _onTutorialWindowClosed;
        onTutorialWindowClosed();
    }
}
