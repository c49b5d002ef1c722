namespace larkmoor.tutor.steps.bering;

/// <summary>The first steps on the first island.</summary>
public sealed class BeringBayTutorStep1() : TalkStep("tutor_arch_step0_welcome", 230008)
{
    /// <summary>Nobody talks on the boat, nor while a question about its load is open.</summary>
    public override void startDialog(float deltaTime)
    {
        if (GameContext.windowsManager.openedWindows.Count == 0)
            base.startDialog(deltaTime);
    }
}
