using engine.core.managers.dialogs;

namespace engine.core.managers.tutor.steps.@base;

/// <summary>A step in which characters talk. It ends with them.</summary>
public abstract class TutorialDialogStepBase : TutorialStepBase
{
    private DialogBaseItem? _dialog;

    /// <summary>Counts the showings, so that a talk that was broken off ends nothing any more.</summary>
    private int _run;

    protected abstract int dialogID { get; }

    public DialogBaseItem? _dialogItem { get => _dialog ??= DialogBaseItem.find(dialogID); set => _dialog = value; }

    /// <summary>One bubble is large, several pile up.</summary>
    public virtual int dialogMode => _dialogItem is { messages.Count: > 1 } ? DialogMode.MODE_DIALOG : DialogMode.MODE_IMPORTANT_MES;

    public override bool canExecute => _dialogItem != null;

    public override void onExecute()
    {
        GameContext.framesListener.onUpdate -= startDialog;
        GameContext.framesListener.onUpdate += startDialog;
    }

    public override void release()
    {
        _run++;
        GameContext.framesListener.onUpdate -= startDialog;
        base.release();
    }

    public virtual void startDialog(float deltaTime)
    {
        if (GameContext.windowsManager.getOpenedWindowInstance(DialogManager.DIALOG_WINDOW_NAME) != null)
            return;
        GameContext.framesListener.onUpdate -= startDialog;
        int run = _run;
        GameContext.windowsManager.windowProvider.showWindow(DialogManager.DIALOG_WINDOW_NAME, new ParametersCollection
        {
            ["dialogID"] = dialogID,
            ["messages"] = _dialogItem!.messages,
            ["continueCallback"] = (Action)onContinueCallback,
            ["completeCallback"] = (Action<int>)(id =>
            {
                // A game that loads anew closes all windows, and nobody has read them.
                if (run == _run && GameContext.game is not { isRestartInited: true })
                    onFinishCallback(id);
            }),
            ["mode"] = dialogMode,
        });
    }

    public virtual void onContinueCallback()
    {
    }

    public virtual void onFinishCallback(int dialogID) => complete();
}
