/*
 * Holds back readiness while a camera scene is on: waitGame then listens for the scene's end
 * instead of starting the base wait.
 */
namespace larkmoor.managers;

/// <summary>Here other scenes hold the player's eyes, too.</summary>
public class LarkmoorGameReadyManager : GameReadyManager
{
    private static CameraScenes scenes => CameraScenes.instance;

    public override bool isGameReady => base.isGameReady && !scenes.isOn;

    public override void waitGame()
    {
        if (!scenes.isOn)
        {
            base.waitGame();
            return;
        }
        // Unsubscribes before subscribing, so that repeated calls don't leave onWaitOver attached
        // twice.
        stopWaiting();
        scenes.onOver += onWaitOver;
    }

    protected override void stopWaiting()
    {
        base.stopWaiting();
        scenes.onOver -= onWaitOver;
    }
}
