namespace larkmoor;

/// <summary>The farm.</summary>
public class LarkmoorGame : Game
{
    private const string LOADER_WINDOW = "LoaderWindow";

    protected override void stopGame()
    {
        var manager = GameContext.gameManager;
        var processor = manager.gameActionProcessor;
        if (!GameContext.windowsManager.hasOpenedWindow(LOADER_WINDOW))
        {
            GameContext.windowsManager.closeAll();
            if (!GameContext.apiManager.platform.externalSplashWindow)
                GameContext.scene.showSplash(null);
            GameContext.world.controller.setEnabledWorld(false, "reloadGame");
            businesslogic.avatar.controllers.AvatarManager.instance.currentAvatar?.forceStop();
        }
        processor.actionsQueue.enable = false;
        processor.forceStopGameAction();
        GameContext.world.actionManager.setDefaultAction();
        GameTicker.instance.clearAndStopTicks();
        processor.abortLastLoader();
        if (manager.userManager.player is { } player)
            manager.userManager.setupSceneOwnerInfo(player.farmID);
        GameContext.sound.stopAll();
        GameContext.world.destroyObjects();
        manager.onReload();
        GameContext.windowsManager.stopDisplayingWindows();
    }
}
