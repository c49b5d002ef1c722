namespace larkmoor.managers;

/// <summary>Here a new VIP level holds the player's eyes too.</summary>
public class LarkmoorGameReadyManager : GameReadyManager
{
    private static bool isVipLevelUp => LarkmoorGameManager.instance.vipManager.isInProcess;

    public override bool isGameReady => base.isGameReady && !isVipLevelUp;

    public override void waitGame()
    {
        if (!isVipLevelUp)
        {
            base.waitGame();
            return;
        }
        stopWaiting();
        GameEventManager.instance.onVipLevelUpCompleted += onWaitOver;
    }

    protected override void stopWaiting()
    {
        base.stopWaiting();
        GameEventManager.instance.onVipLevelUpCompleted -= onWaitOver;
    }
}
