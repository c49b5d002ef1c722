namespace larkmoor.tutor.steps.bering;

/// <summary>The first steps on the first island.</summary>
public sealed class BeringBayTutorStep1() : TalkStep("tutor_arch_step0_welcome", 230008)
{
    private bool _isClear;

    public override void onExecute()
    {
        _isClear = false;
        base.onExecute();
    }

    /// <summary>Whatever else is open closes for it.</summary>
    public override void startDialog(float deltaTime)
    {
        if (TutorStage.isLanding)
            return;
        if (!_isClear)
            GameContext.windowsManager.closeAll();
        _isClear = true;
        base.startDialog(deltaTime);
    }
}
