using engine.core.actionProcessor.actions.bases;

namespace engine.core.managers.dialogs;

/// <summary>Talks that the server starts.</summary>
public abstract class DialogManager : IGameUpdatePipeline
{
    public virtual bool currentDialogInProgress => false;

    /// <summary>The class of what characters say, made from a text and the character's item.</summary>
    public virtual Type? messageClassType => null;
    public abstract void loadState(GameAction action);
}
