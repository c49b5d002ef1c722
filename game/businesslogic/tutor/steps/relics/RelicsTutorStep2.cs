namespace larkmoor.tutor.steps.relics;

/// <summary>Somebody has found something at the door. Who comes back to the farm just then may have been greeted by other windows.</summary>
public sealed class RelicsTutorStep2() : TalkStep("tutor_relic_step1_dialog", 230005)
{
    private bool _isScreenFree;

    public override void onExecute()
    {
        _isScreenFree = false;
        base.onExecute();
    }

    public override void startDialog(float deltaTime)
    {
        if (!RelicsTutorStep1.areBarsThere)
            return;
        if (!_isScreenFree)
            GameContext.windowsManager.closeAll();
        _isScreenFree = true;
        base.startDialog(deltaTime);
    }
}
