namespace engine.core.actionProcessor.actions.bases;

/// <summary>A command on a map object that may be gone when its turn comes; then it is skipped.</summary>
public abstract class TurboActionWithTarget : GameAction
{
    protected override bool needsObject => true;

    public override void processLocal()
    {
    }
}
