namespace engine.core.ai;

/// <summary>Nothing, until something comes up.</summary>
public sealed class AiTaskWaitForInterrupt : AiTask
{
    public override bool execute(AiContext context) => false;
}
