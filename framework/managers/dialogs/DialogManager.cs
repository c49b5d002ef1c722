using engine.core.actionProcessor.actions.bases;

namespace engine.core.managers.dialogs;

/// <summary>Talks that the server starts.</summary>
public abstract class DialogManager : IGameUpdatePipeline
{
    public virtual bool currentDialogInProgress => false;
    public abstract void loadState(GameAction action);
}
