/*
 * Takes a running farm down. stopGame sends waiting gifts, clears the screen, halts the world, the
 * command queue and the ticker, returns to the player's own farm, and then clears sound, objects
 * and managers. The order matters, because later steps tear down what earlier ones still use.
 */
namespace larkmoor;

/// <summary>The farm.</summary>
public class LarkmoorGame : Game
{
    private const string LOADER_WINDOW = "LoaderWindow";

    private static GameManager manager => GameContext.gameManager;
    private static GameActionProcessor processor => manager.gameActionProcessor;

    /// <summary>
    /// Asked outside StepGuard, so it has to bear a missing windows manager itself; that counts as
    /// no loader window.
    /// </summary>
    private static bool isLoaderOpen => GameContext.windowsManager is { } windows && windows.hasOpenedWindow(LOADER_WINDOW);

    protected override void stopGame()
    {
        // Goes first, while the world, the queue and the windows are still up. Here as below, the
        // lookup of the manager happens inside the guarded call, too.
        StepGuard.run(() => manager.giftManager?.sendAllWaiting());
        // With the loader window on screen, the windows stay open, no splash is laid over them and
        // the avatar isn't stopped.
        if (!isLoaderOpen)
        {
            StepGuard.run(() => GameContext.windowsManager.closeAll());
            StepGuard.run(showSplash);
            StepGuard.run(() => AvatarManager.instance.currentAvatar?.forceStop());
        }
        StepGuard.run(() => GameContext.world.shut());
        // The queue is switched off before the running command is broken off; the other way round
        // it would still be on when that command ends.
        StepGuard.run(() => processor.actionsQueue.enable = false);
        StepGuard.run(() => processor.forceStopGameAction());
        StepGuard.run(() => GameContext.world.actionManager.setDefaultAction());
        StepGuard.run(() => GameTicker.instance.clearAndStopTicks());
        StepGuard.run(() => processor.abortLastLoader());
        StepGuard.run(goHome);
        StepGuard.run(() => GameContext.sound.stopAll());
        StepGuard.run(() => GameContext.world.destroyObjects());
        StepGuard.run(() => manager.onReload());
        StepGuard.run(() => GameContext.windowsManager.stopDisplayingWindows());
    }

    private static void showSplash()
    {
        if (!GameContext.apiManager.platform.externalSplashWindow)
            GameContext.scene.showSplash(null);
    }

    private static void goHome()
    {
        GameTicker.instance.isActive = true; // a visit had switched it off
        // Without a player there is no farm id to return to, and the scene's owner stays as it
        // was.
        if (manager.userManager.player is { } player)
            manager.userManager.setupSceneOwnerInfo(player.farmID);
    }
}
