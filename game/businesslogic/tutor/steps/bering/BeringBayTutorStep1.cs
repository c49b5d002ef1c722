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

    /// <summary>Nobody talks on the boat, nor while a question about its load is open. Everything else closes for it.</summary>
    public override void startDialog(float deltaTime)
    {
        var windows = GameContext.windowsManager;
        if (windows.hasOpenedWindow(LarkmoorWindowProvider.FarmFriendLoaderWindow) || windows.hasOpenedWindow(LarkmoorWindowProvider.MessageWindow))
            return;
        if (!_isClear)
            windows.closeAll();
        _isClear = true;
        base.startDialog(deltaTime);
    }
}
